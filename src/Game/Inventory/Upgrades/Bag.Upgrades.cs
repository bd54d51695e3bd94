using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The ways from the bag to the windows that make things stronger, and back.</summary>
public sealed partial class Bag
{
    static readonly Color free = new(0.35f, 0.4f, 0.5f);

    public Bag_Upgrade sc_Bag_Upgrade = null!;
    public Bag_ItemUp sc_Bag_ItemUp = null!;
    public Bag_UpgradeReset sc_Bag_UpgradeReset = null!;
    public Bag_StatChange sc_Bag_StatChange = null!;
    public Bag_Upgrade_New sc_Bag_Upgrade_New = null!;
    public Bag_Skill_Socket_View sc_Bag_Skill_Socket_View = null!;
    public Create_View sc_Create_View = null!;
    /// <summary>Beside the runes that it takes, and only on the map.</summary>
    public SceneObject go_btn_Crafting = null!;

    /// <summary>All that the bag itself consists of. It is away while a larger window stands in its place: there one sees the town behind, and no slices of the bag.</summary>
    public Widget[] Boards = null!;

    void Boards_Update()
    {
        float seen = sc_Bag_Upgrade.Object.On || sc_Bag_ItemUp.Object.On ? 0 : 1;
        foreach (var board in Boards) board.Alpha = seen;
    }

    /// <summary>Without telling anybody.</summary>
    void HideWindows()
    {
        foreach (var window in (ReadOnlySpan<Component>)[sc_Bag_Upgrade, sc_Bag_ItemUp, sc_Bag_UpgradeReset,
            sc_Bag_StatChange, sc_Bag_Upgrade_New, sc_Bag_Skill_Socket_View, sc_Create_View])
            window.Object.On = false;
    }

    /// <summary>A window may open for the chosen item.</summary>
    bool Leave()
    {
        if (ItemSelectNum < 0) return false;
        Click();
        Tuto_Check();
        return true;
    }

    /// <summary>Shows what a window has changed. The item stays chosen.</summary>
    void EventState_ItemUp(int bag)
    {
        int box = ItemSelectNum;
        sc_Bag_ChrInfo.Equip_Update();
        MenuSelect(bag);
        // paying can use up a stack of the third bag, and the others move up
        if (bag != Etc) Choose(box);
    }

    void Return()
    {
        Click();
        EventState_ItemUp(MenuSelectNum);
    }

    public void btn_Upgrade()
    {
        sc_Bag_ItemInfo.go_Btn[1].Object.Replay();
        btn_Win_Upgrade_Open();
    }

    public void btn_Win_Upgrade_Open()
    {
        if (Leave()) sc_Bag_Upgrade.Open(MenuSelectNum, GetItemSelectNum(), false);
    }

    public void btn_Win_Upgrade_Close()
    {
        sc_Bag_Upgrade.Hide();
        Return();
    }

    public void btn_Bag_ItemUp_Open()
    {
        if (Leave()) sc_Bag_ItemUp.btn_Open(MenuSelectNum, GetItemSelectNum(), EventState_ItemUp);
    }

    public void btn_Bag_ItemUp_Close()
    {
        sc_Bag_ItemUp.btn_Close();
        Return();
    }

    public void btn_Bag_StatChange_Open()
    {
        if (Leave()) sc_Bag_StatChange.Show(MenuSelectNum, GetItemSelectNum(), EventState_ItemUp);
    }

    public void btn_Bag_UpgradeReset_Open()
    {
        if (Leave()) sc_Bag_UpgradeReset.Open(MenuSelectNum, GetItemSelectNum(), EventState_ItemUp);
    }

    public void btn_Bag_UpgradeReset_Close()
    {
        Click();
        sc_Bag_UpgradeReset.Close();
    }

    public void btn_Bag_Upgrade_New_Open()
    {
        Click();
        Tuto_Check();
        sc_Bag_Upgrade_New.Open(EnumList.ETC_ITEMTYPE.Money);
    }

    public void btn_Bag_Upgrade_New_Close()
    {
        sc_Bag_Upgrade_New.Close();
        Return();
    }

    public void btn_Crafting_Open()
    {
        Tuto_Check();
        sc_Create_View.Open();
    }

    public void btn_Crafting_Close()
    {
        sc_Create_View.Close();
        Return();
    }

    public static void ui_GradValue_Update(int _invenType, int _invenNum, Sprite[] _img) => ui_GradValue_Update(Game.GetInventory(_invenType, _invenNum), _img);

    /// <summary>Filled slots shine.</summary>
    public static void ui_GradValue_Update(int[] _itemInfo, Sprite[] _img)
    {
        for (int step = 0; step < _img.Length; step++) _img[step].Tint = step < _itemInfo[Info.ITEMINFO_UserLvUp] ? Info.GradeValue0 : free;
    }

    public static void ui_ItemUpValue_Update(int _count, Sprite[] _img)
    {
        for (int step = 0; step < _img.Length; step++) _img[step].Object.On = step < _count;
    }
}
