using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>All that he wears side by side: on one page each item's skills, on the other what it adds to a gun or to a set.</summary>
public sealed class Bag_Skill_Socket_View : Component
{
    const int Places = (int)EQUIPWEAPON.Bag;
    const float Stagger = 0.1f;

    /// <summary>One of each for every place.</summary>
    public SceneObject[] go_btn_Select = null!;
    public ItemPicture[] img_ItemBox = null!;
    public Sprite[] img_SocketBox_0 = null!, img_SocketBox_1 = null!, img_SkillBox_0 = null!, img_SkillBox_1 = null!;
    public SceneObject[] tm_Socket_MeshUiPos0 = null!, tm_Socket_MeshUiPos1 = null!, tm_Skill_MeshUiPos0 = null!, tm_Skill_MeshUiPos1 = null!;
    /// <summary>The pages, and their tabs.</summary>
    public SceneObject[] go_ViewType = null!;
    public Button[] btn_View = null!;
    /// <summary>Shown while a place is chosen.</summary>
    public SceneObject[] go_Info = null!;
    public SceneObject go_NoInfo = null!;
    public Label Label_Name = null!, Label_Info = null!;
    public Caption Text_Empty = null!;
    public Menu_TweenPos[] sc_TweenPos = null!;
    [NotAuthored] public int Type;

    static Manager Game => Manager.Instance;

    static int SlotOf(int place) => Game.GetItemEquipInfo(0, place);

    /// <summary>Of what he wears there; -1 for an empty place.</summary>
    static int Worn(int place, int field) => SlotOf(place) < 0 ? -1 : Game.GetInventory(ZItem.GetItemInvenType(place), SlotOf(place), field);

    public void Open()
    {
        Bag.Click();
        Object.On = true;
        ui_ChangeView(0);
        Select(-1);
        Meshui_Item_Show();
        Meshui_Skill_Show();
        Meshui_Socket_Show();
        ui_SkillBoxActive_Update();
        ui_SocketBoxActive_Update();
        for (int i = 0; i < sc_TweenPos.Length; i++) sc_TweenPos[i].OnTween(Menu_TweenPos.TWEENDIR.End, true, i * Stagger);
    }

    public void btn_Hide() => Object.On = false;

    public void Meshui_Item_Show()
    {
        for (int place = 0; place < Places; place++)
            img_ItemBox[place].Show(SpawnPfList.Instance.GetItemModel(place, Worn(place, Info.ITEMINFO_ItemNum)), Worn(place, Info.ITEMINFO_Grade));
    }

    public void Meshui_Skill_Show()
    {
        for (int place = 0; place < Places; place++)
            Bag.MeshUi_Socket_Skill_Update(ZItem.GetItemInvenType(place), SlotOf(place), [], [tm_Skill_MeshUiPos0[place], tm_Skill_MeshUiPos1[place]]);
    }

    /// <summary>Hammer and armour strengthen the gun of their number; armour adds health too.</summary>
    public void Meshui_Socket_Show()
    {
        var pictures = SpawnPfList.Instance;
        for (int place = 0; place < Places; place++)
        {
            int number = place is >= (int)EQUIPWEAPON.Hammer and < (int)EQUIPWEAPON.Etc ? Worn(place, Info.ITEMINFO_ItemNum) : -1;
            ItemPicture.Place(pictures.GetItemModel((int)EQUIPWEAPON.Gun_0, number), tm_Socket_MeshUiPos0[place]);
            ItemPicture.Place(number >= 0 && place != (int)EQUIPWEAPON.Hammer
                ? pictures.GetSkillPf(Skill_Manager.SKILL.Hp)
                : null, tm_Socket_MeshUiPos1[place]);
        }
    }

    public void ui_SkillBoxActive_Update()
    {
        for (int place = 0; place < Places; place++)
        {
            int skills = Worn(place, Info.ITEMINFO_SkillCount);
            (img_SkillBox_0[place].Object.On, img_SkillBox_1[place].Object.On) = (skills >= 1, skills >= 2);
        }
    }

    public void ui_SocketBoxActive_Update()
    {
        foreach (var box in img_SocketBox_0.Concat(img_SocketBox_1)) box.Object.Replay();
    }

    public void btn_Select(SceneObject _go)
    {
        Bag.Click();
        Select(Info.GetSceneObjectNametoNum(_go.Name));
    }

    /// <summary>-1 chooses none.</summary>
    public void Select(int _num)
    {
        ui_Info_Active(_num >= 0);
        Info.SceneObjectArray_Active(_num, go_btn_Select);
        for (int place = 0; place < Places; place++)
            img_SocketBox_0[place].Tint = img_SocketBox_1[place].Tint = img_SkillBox_0[place].Tint = img_SkillBox_1[place].Tint = place == _num
                ? Color.White
                : Bag.Grey;
        if (_num < 0) return;
        var (level, name, lines) = SlotOf(_num) < 0 ? ("", Text_Empty.Text, []) : BagWords.Describe(Game.GetInventory(ZItem.GetItemInvenType(_num), SlotOf(_num)), true);
        Label_Name.Text = $"{name}\n[FFC23C]{level}";
        StatSigns.Write(Label_Info, lines, inColumns: false);
    }

    public void ui_Info_Active(bool _state)
    {
        foreach (var info in go_Info) info.On = _state;
        go_NoInfo.On = !_state;
    }

    public void btn_ChangeView(SceneObject _go)
    {
        Bag.Click();
        ui_ChangeView(Info.GetSceneObjectNametoNum(_go.Name));
    }

    public void ui_ChangeView(int _num)
    {
        if (_num != Type) Select(-1);
        Type = _num;
        Info.SceneObjectArray_Active(_num, go_ViewType);
        for (int page = 0; page < btn_View.Length; page++) btn_View[page].Tint = page == _num ? Color.White : Bag.Grey;
    }
}
