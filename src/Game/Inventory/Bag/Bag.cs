using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The bag window: three bags of up to four pages, over a stage or over the menu. It holds no items itself, only what is chosen.</summary>
public sealed partial class Bag : Component
{
    public enum MODE { ItemSelect, Socket_Skill, Disassemble, Merge }

    const float CloseDelay = 1, Blurred = 1.2f, ClearSeconds = 0.25f, ShakeTime = 0.4f, TabsIn = 0.2f, TabsOut = 0.1f, ItemTurn = 30, TabTurn = 50;
    internal const int Weapons = (int)EnumList.BAGMENU.Weapon, Armour = (int)EnumList.BAGMENU.Armor, Etc = (int)EnumList.BAGMENU.Etc;

    /// <summary>Of a button that can do nothing now.</summary>
    internal static readonly Color Grey = new(0.5f, 0.5f, 0.5f);
    static readonly Color openPage = new(0.25f, 0.62f, 0.3f), otherPage = new(0.29f, 0.35f, 0.53f);
    static readonly string[] newItemKeys = [csKey.PP_BAGALARM_WEAPON, csKey.PP_BAGALARM_ARMOR, csKey.PP_BAGALARM_ETC];

    [NotAuthored] public MODE Mode;
    /// <summary>The bag that is shown.</summary>
    [NotAuthored] public int MenuSelectNum;
    /// <summary>The chosen box of this page, -1 for none.</summary>
    [NotAuthored] public int ItemSelectNum = -1;
    [NotAuthored] public int MenuPage;
    public Color NoSelect = new(0.7f, 0.7f, 0.7f);
    /// <summary>Of the skill that opens more slots.</summary>
    [NotAuthored] public int Lv;

    public ui_Shake Shake_BagUi = null!;
    public Blur sc_Blur = null!;
    /// <summary>They slide in and out: the boxes and the gunner, the tabs and the marks below them, and the column of the chosen item.</summary>
    public Menu_TweenPos[] sc_TweenPos_LR = null!, sc_TweenPos_MenuBtn = null!, sc_TweenPos_MenuSelectPos = null!;
    public Menu_TweenPos sc_TweenPos_ItemInfo = null!;
    public SceneObject[] tm_Menu = null!, tm_MeshUi_InvenType = null!, go_PageLock = null!;
    public Button[] img_Menu = null!, btn_Page = null!;
    public SceneObject go_btn_Close = null!, go_btn_OptionRoot = null!;
    /// <summary>Stands in the item panel's place while nothing is chosen.</summary>
    public SceneObject go_NoItem = null!;
    public Bag_ItemBox[] sc_Bag_ItemBox = null!;
    public Bag_ChrInfo sc_Bag_ChrInfo = null!;
    public Bag_ItemInfo sc_Bag_ItemInfo = null!;

    /// <summary>Seconds for which the models of the chosen box and of the open tab have been turning.</summary>
    float itemTime, tabTime;

    static Manager Game => Manager.Instance;

    public void Open_GamePlay()
    {
        sc_Blur.Enabled = true;
        sc_Blur.Size = Blurred;
        Open();
    }

    public void Open_Menu() => Open();

    public void Open()
    {
        Get<Panel>()!.Closing = false;
        Object.On = true;
        // a stage leaves used-up stacks lying: the first save would move the items under the player's choice
        Data_Manager.Instance.Inventory_Sort_Empty();
        foreach (var box in sc_Bag_ItemBox)
        {
            box.SetEvent_Click(ItemSelect);
            box.Event_Reach = ItemReach;
        }
        sc_Bag_ItemInfo.SetEvent_LockUpdate(Event_SelectItemBox_LockUpdate);
        go_fx_Disassemble.On = go_fx_Rune.On = go_NoRoom_Rune.On = false;
        HideWindows();
        Lv = Manager.BagLevel;
        MenuPage = 0;
        SetMode(MODE.ItemSelect);
        MenuSelect(Weapons);
        GoToSpare();
        GoToAdvised();
        Tabs_Slide(true);
        sc_Bag_ChrInfo.Equip_Update();
        Loop_Alarm_ItemLvUp_Shake();
        ui_Alarm_Equip_Shake();
    }

    public override void Step()
    {
        Boards_Update();
        First_Update();
        // time stands still until the bag is gone, but he sees at once what awaits him
        if (Get<Panel>()!.Closing) sc_Blur.Size = MathF.Max(0, sc_Blur.Size - Blurred * Clock.RealDelta / ClearSeconds);
        ItemPicture.Spin(tm_MeshUi_InvenType[MenuSelectNum], TabTurn * (tabTime += Clock.RealDelta));
        if (ItemSelectNum >= 0) ItemPicture.Spin(sc_Bag_ItemBox[ItemSelectNum].sc_Picture.tm_ItemPos, ItemTurn * (itemTime += Clock.RealDelta));
    }

    public void btn_Close()
    {
        if (!Object.Active || Get<Panel>()!.Closing) return;
        MarksBetter = false;
        Menu.Uncover(this);
        Click();
        HideWindows();
        Tuto_Check();
        if (Mode != MODE.ItemSelect) SetMode(MODE.ItemSelect);
        go_btn_Close.On = false;
        foreach (var panel in sc_TweenPos_LR) panel.OnTween(Menu_TweenPos.TWEENDIR.Start, 0);
        sc_TweenPos_ItemInfo.OnTween(Menu_TweenPos.TWEENDIR.Start, 0);
        Tabs_Slide(false);
        Skill_Manager.Instance.EquipSkill_Update();
        Run(IE_Close(CloseDelay));
    }

    IEnumerator<Wait> IE_Close(float _delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        var mode = Game.GetMode();
        if (mode == EnumList.MENU.Bag_GamePlay) Game.btn_Close_Bag();
        else if (mode == EnumList.MENU.Bag_Menu) Game.btn_Close_Bag_Menu();
        Object.On = false;
    }

    /// <summary>A shot that was under way can win the stage meanwhile: then nobody closes the bag.</summary>
    public override void Hidden() => sc_Blur.Enabled = false;

    void Tabs_Slide(bool show)
    {
        var to = show ? Menu_TweenPos.TWEENDIR.End : Menu_TweenPos.TWEENDIR.Start;
        for (int tab = 0; tab < sc_TweenPos_MenuBtn.Length; tab++) sc_TweenPos_MenuBtn[tab].OnTween(to, show, (tab + 1) * (show ? TabsIn : TabsOut));
    }

    /// <summary>Every mode has its own panels beside the boxes, and begins with nothing chosen.</summary>
    void SetMode(MODE mode)
    {
        Mode = mode;
        bool plain = mode == MODE.ItemSelect;
        DisassembleNumList.Clear();
        DisassembleItemCountList.Clear();
        MergetemCountList.Clear();
        Tuto_Check();
        sc_Bag_ChrInfo.Active(plain);
        go_btn_OptionRoot.On = go_btn_Close.On = plain;
        go_win_Disassemble.On = mode == MODE.Disassemble;
        go_win_Socket.On = mode == MODE.Socket_Skill;
        if (mode != MODE.Merge) sc_Bag_Merge.Hide();
        foreach (var tab in tm_Menu) tab.On = mode != MODE.Socket_Skill;
        Choose(-1);
        if (mode is MODE.Disassemble or MODE.Merge) sc_Bag_ItemBox[0].Get<Button>()!.TakeKeys();
    }

    public void btn_MenuSelect(SceneObject _go)
    {
        Click();
        if (Mode == MODE.Disassemble) Win_Disassemble_Close();
        else if (Mode == MODE.Merge) Merge_Close();
        MenuPage = 0;
        MenuSelect(Info.GetSceneObjectNametoNum(_go.Name));
        GoToSpare();
    }

    /// <summary>Shows the bag anew, with nothing chosen but what waits to be merged or dismantled.</summary>
    public void MenuSelect(int _num)
    {
        MenuSelectNum = _num;
        Tuto_Check();
        tabTime = 0;
        for (int tab = 0; tab < img_Menu.Length; tab++)
        {
            img_Menu[tab].Tint = tab == _num ? Color.White : NoSelect;
            sc_TweenPos_MenuSelectPos[tab].Object.On = tab == _num;
            ItemPicture.Spin(tm_MeshUi_InvenType[tab], 0);
        }
        go_btn_Merge.On = _num != Etc;
        go_btn_Crafting.On = _num == Etc && Game.GetMode() == EnumList.MENU.Bag_Menu && Menu.HasRunes;
        Grid_Update();
        Choose(-1);
        Page_Update();
        Alarm_Update();
        Loop_Alarm_Disassable_Shake();
        if (csKey.GetInt(newItemKeys[_num]) != 1) return;
        csKey.SetInt(newItemKeys[_num], 0);
        go_Alarm[_num].On = false;
    }

    public void btn_NextPage() => ShowPage(MenuPage < GetPageCount(Lv) ? MenuPage + 1 : 0);
    public void btn_BackPage() => ShowPage(MenuPage > 0 ? MenuPage - 1 : GetPageCount(Lv));
    public void btn_ChangePage_0() => ShowPage(0);
    public void btn_ChangePage_1() => ShowPage(1);
    public void btn_ChangePage_2() => ShowPage(2);
    public void btn_ChangePage_3() => ShowPage(3);

    void ShowPage(int page)
    {
        Click();
        MenuPage = page;
        MenuSelect(MenuSelectNum);
        btn_Page[page].Object.Replay();
    }

    /// <summary>The last page with slots that can be used.</summary>
    public static int GetPageCount(int _bagLv) => (ZItem.GetBag_Inventory_ItemCount(_bagLv) - 1) / Info.ItemCount;

    void Page_Update()
    {
        for (int page = 0; page < btn_Page.Length; page++)
        {
            bool open = page <= GetPageCount(Lv);
            btn_Page[page].Object.On = open;
            go_PageLock[page].On = !open;
            btn_Page[page].Tint = page == MenuPage ? openPage : otherPage;
        }
    }

    public void btn_InvenItem_Sort()
    {
        Click();
        Data_Manager.Instance.Inventory_Sort_Lv(MenuSelectNum);
        Save(MenuSelectNum);
        sc_Bag_ChrInfo.Equip_Update();
        MenuSelect(MenuSelectNum);
    }

    public void OnShake_BagUi(float _time, float _power) => Shake_BagUi.OnShake(_time, _power);

    internal static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);

    /// <summary>In a stage too, what he changes is his at once: the bags and what he wears from them.</summary>
    internal static void Save(int bag) => Data_Manager.Instance.Save_Inventory(bag, Game.isGamePlay());

    /// <summary>Writes an item back and saves it.</summary>
    internal static void Save(int bag, int slot, int[] item)
    {
        Game.SetInventoryItem(bag, slot, item);
        Save(bag);
    }

    /// <summary>Destroys these items for good.</summary>
    internal static void Remove(int bag, List<int> slots)
    {
        int[] nothing = new int[Info.ItemInfoCount];
        nothing[Info.ITEMINFO_ItemType] = -1;
        // the bag closes up after each: from behind, the numbers of the others stay true
        foreach (int slot in slots.OrderDescending()) Game.SetInventoryItem(bag, slot, nothing);
        Save(bag);
    }
}
