using Nightward.Engine;

namespace Nightward.Game;

/// The bag window: three bags of up to four pages, over a stage or over the menu. It holds no items itself, only what is chosen.
public sealed partial class Bag : Component
{
    public enum MODE { ItemSelect, Socket_Skill, Disassemble, Merge }

    const float CloseDelay = 1, ShakeTime = 0.4f;
    const int Weapons = (int)EnumList.BAGMENU.Weapon, Armour = (int)EnumList.BAGMENU.Armor, Etc = (int)EnumList.BAGMENU.Etc;

    static readonly string[] newItemKeys = [csKey.PP_BAGALARM_WEAPON, csKey.PP_BAGALARM_ARMOR, csKey.PP_BAGALARM_ETC];

    [NotAuthored] public MODE Mode;
    /// The bag that is shown.
    [NotAuthored] public int MenuSelectNum;
    /// The chosen box of this page, -1 for none.
    [NotAuthored] public int ItemSelectNum = -1;
    [NotAuthored] public int MenuPage;
    public Color NoSelect = new(0.7f, 0.7f, 0.7f);
    /// Of the skill that opens more slots.
    [NotAuthored] public int Lv;

    public ui_Shake Shake_BagUi = null!;
    public Blur sc_Blur = null!;
    /// They slide in and out: the gunner and the boxes.
    public Slide[] sc_TweenPos_LR = null!;
    public Button[] img_Menu = null!, btn_Page = null!;
    public SceneObject[] go_PageLock = null!;
    public SceneObject go_btn_Close = null!, go_btn_OptionRoot = null!;
    public Bag_ItemBox[] sc_Bag_ItemBox = null!;
    public Bag_ChrInfo sc_Bag_ChrInfo = null!;
    public Bag_ItemInfo sc_Bag_ItemInfo = null!;
    public Bag_Upgrade sc_Bag_Upgrade = null!;
    public Bag_ItemUp sc_Bag_ItemUp = null!;

    bool closing;

    static Manager Game => Manager.Instance;

    public void Open_GamePlay()
    {
        sc_Blur.Enabled = true;
        Open();
    }

    public void Open_Menu() => Open();

    public void Open()
    {
        closing = false;
        Mode = MODE.ItemSelect;
        Object.On = true;
        foreach (var box in sc_Bag_ItemBox) box.SetEvent_Click(ItemSelect);
        sc_Bag_ItemInfo.SetEvent_LockUpdate(Event_SelectItemBox_LockUpdate);
        go_fx_Disassemble.On = go_win_Disassemble.On = false;
        sc_Bag_Upgrade.Hide();
        sc_Bag_ItemUp.btn_Close();
        go_btn_Close.On = true;
        Lv = Manager.BagLevel;
        MenuPage = 0;
        MenuSelect(Weapons);
        sc_Bag_ChrInfo.Health_Init();
        sc_Bag_ChrInfo.Equip_Update();
        Run(IE_Alarm_Disassable_Shake());
    }

    public void btn_Close()
    {
        if (!Object.Active || closing) return;
        closing = true;
        Click();
        go_btn_Close.On = go_win_Disassemble.On = false;
        sc_Bag_Upgrade.Hide();
        sc_Bag_ItemUp.btn_Close();
        sc_Bag_ItemInfo.Active(false);
        foreach (var panel in sc_TweenPos_LR) panel.Go(false);
        Skill_Manager.Instance.EquipSkill_Update();
        Run(IE_Close(CloseDelay));
    }

    IEnumerator<Wait> IE_Close(float _delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        sc_Blur.Enabled = false;
        var mode = Game.GetMode();
        if (mode == EnumList.MENU.Bag_GamePlay) Game.btn_Close_Bag();
        else if (mode == EnumList.MENU.Bag_Menu) Game.btn_Close_Bag_Menu();
        Object.On = false;
    }

    public void btn_MenuSelect(SceneObject _go)
    {
        Click();
        if (Mode == MODE.Disassemble) Win_Disassemble_Close();
        MenuPage = 0;
        MenuSelect(Info.GetSceneObjectNametoNum(_go.Name));
    }

    /// Shows the bag anew, with nothing chosen.
    public void MenuSelect(int _num)
    {
        MenuSelectNum = _num;
        ItemSelectNum = -1;
        Disassemble_Clear();
        HideTuto();
        sc_Bag_ItemInfo.Active(false);
        if (Mode == MODE.ItemSelect)
        {
            sc_Bag_ChrInfo.Active(true);
            sc_Bag_ChrInfo.Select_Equip(-1, -1);
            go_btn_OptionRoot.On = true;
        }
        for (int tab = 0; tab < img_Menu.Length; tab++) img_Menu[tab].Tint = tab == _num ? Color.White : NoSelect;
        Grid_Update();
        Page_Update();
        Alarm_Update();
        if (csKey.GetInt(newItemKeys[_num]) != 1) return;
        csKey.SetInt(newItemKeys[_num], 0);
        go_Alarm[_num].On = false;
    }

    public void btn_NextPage() => ShowPage(MenuPage < GetPageCount(Lv) ? MenuPage + 1 : 0);
    public void btn_BackPage() => ShowPage(MenuPage > 0 ? MenuPage - 1 : GetPageCount(Lv));
    public void btn_ChangePage(SceneObject _go) => ShowPage(Info.GetSceneObjectNametoNum(_go.Name));

    void ShowPage(int page)
    {
        Click();
        MenuPage = page;
        MenuSelect(MenuSelectNum);
    }

    /// The last page with slots that can be used.
    public static int GetPageCount(int _bagLv) => (ZItem.GetBag_Inventory_ItemCount(_bagLv) - 1) / Info.ItemCount;

    void Page_Update()
    {
        for (int page = 0; page < btn_Page.Length; page++)
        {
            bool open = page <= GetPageCount(Lv);
            btn_Page[page].Object.On = open;
            go_PageLock[page].On = !open;
            btn_Page[page].Tint = page == MenuPage ? Color.White : NoSelect;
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

    static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);

    /// In a stage too, what he changes is his at once: the bags and what he wears from them.
    internal static void Save(int bag) => Data_Manager.Instance.Save_Inventory(bag, Game.isGamePlay());
}
