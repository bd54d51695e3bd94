using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Crafting, over the bag of the map: weapons, armour and runes from spare runes, as high as the crafting level allows.</summary>
public sealed class Create_View : Component
{
    /// <summary>No new item is higher than one that is found.</summary>
    public const int HighestLv = Info.ItemDropLv_Max - 1;

    const int PriceRow = 480, PricesInRow = 7;

    static readonly Color otherBox = new(0.36f, 0.42f, 0.58f), otherTab = new(0.6f, 0.6f, 0.6f);

    public Create_ItemBox[] sc_Create_ItemBox = null!;
    public Create_MaterialBox[] sc_Material = null!;
    public Sprite[] img_Menu = null!;
    public SceneObject go_Preview = null!, go_NoChoice = null!, tm_Preview = null!, go_btn_LvBack = null!,
        go_btn_LvNext = null!, go_Alarm_LvBack = null!, go_Alarm_LvNext = null!;
    public SceneObject go_Alarm_Create = null!, go_Alarm_BagFull = null!, go_Made = null!,
        go_btn_Upgrade = null!, go_win_Upgrade = null!, go_Alarm_Bolt = null!;
    public Label Label_Name = null!, Label_PreviewLv = null!, Label_PreviewInfo = null!,
        Label_CreateLv = null!, Label_UpgradePrice = null!, Label_BoltCount = null!;
    public Button img_btn_Create = null!, btn_LevelOk = null!;
    public Shortage sc_Shortage = null!;

    [NotAuthored] public int SelectMenuNum = -1, SelectItem = -1, SelectLv;

    public static int CreateLv => Math.Clamp(Manager.Instance.GetBaseInfo(BASEINFOTYPE.CreateLv), 0, HighestLv);

    static int UpgradePrice => (int)Data_Manager.GetDataValue(PriceRow + CreateLv / PricesInRow, CreateLv % PricesInRow);

    static Create_Manager Crafts => Create_Manager.Instance;

    public override void Created()
    {
        foreach (var (number, box) in sc_Create_ItemBox.Index()) box.SetSelectEvent(number, ItemClick);
    }

    public void Open()
    {
        Bag.Click();
        SelectLv = 0;
        Object.On = true;
        go_win_Upgrade.On = false;
        MesnOpen((int)BAGMENU.Weapon);
        Label_CreateLv.Text = LevelText(CreateLv);
        Label_BoltCount.Text = Num.Grouped(Wallet.Held(ETC_ITEMTYPE.Bolt));
        go_btn_Upgrade.On = CreateLv < HighestLv;
    }

    public void Close() => Object.On = false;

    public void btn_Menu(SceneObject _go)
    {
        Bag.Click();
        int menu = Info.GetSceneObjectNametoNum(_go.Name);
        if (menu != SelectMenuNum) MesnOpen(menu);
    }

    void MesnOpen(int menu)
    {
        (SelectMenuNum, SelectItem) = (menu, -1);
        foreach (var (number, tab) in img_Menu.Index()) tab.Tint = number == menu ? Color.White : otherTab;
        foreach (var (number, box) in sc_Create_ItemBox.Index())
        {
            box.Active(number < Crafts.GetCreateItemCount(menu));
            Info.HangCopy(box.tm_MeshUi, Crafts.GetMeshUiPf(menu, number));
        }
        Alarm_Update();
        OnPrivew_Update();
    }

    void Alarm_Update()
    {
        foreach (var box in sc_Create_ItemBox)
            box.Alarm_Active(Enumerable.Range(0, CreateLv + 1).Any(level => Crafts.GetCreate_Active(SelectMenuNum, box.Num, level)));
    }

    bool CanCraft(int level) => Crafts.GetCreate_Active(SelectMenuNum, SelectItem, level);

    public void ItemClick(int _n)
    {
        Bag.Click();
        Select(_n);
    }

    /// <summary>At the highest level below the crafting level that he has the materials for, else at the crafting level itself.</summary>
    void Select(int box)
    {
        SelectItem = box;
        SelectLv = Enumerable.Range(0, CreateLv).LastOrDefault(CanCraft, CreateLv);
        OnPrivew_Update();
    }

    public void btn_PreviewLvNext() => ChangeLevel(1);

    public void btn_PriviewLvBack() => ChangeLevel(-1);

    void ChangeLevel(int by)
    {
        Bag.Click();
        SelectLv = Math.Clamp(SelectLv + by, 0, CreateLv);
        OnPrivew_Update();
    }

    void OnPrivew_Update()
    {
        foreach (var box in sc_Create_ItemBox) box.ui_Color(box.Num == SelectItem ? Color.White : otherBox);
        go_Preview.On = go_Alarm_BagFull.On = go_Made.On = false;
        go_NoChoice.On = SelectItem < 0;
        if (SelectItem < 0) return;
        go_Preview.On = true;
        var item = Crafts.GetItemTypeAndNum(SelectMenuNum, SelectItem);
        Info.HangCopy(tm_Preview, Crafts.GetMeshUiPf(SelectMenuNum, SelectItem));
        Label_Name.Text = ZItem.GetItemName(item.x, item.y);
        Label_PreviewLv.Text = LevelText(Crafts.GetCreateLv(SelectLv));
        Label_PreviewInfo.Text = Crafts.GetItemInfo(SelectMenuNum, SelectItem, Crafts.GetCreateLv(SelectLv));
        go_btn_LvBack.On = SelectLv > 0;
        go_btn_LvNext.On = SelectLv < CreateLv;
        go_Alarm_LvBack.On = Enumerable.Range(0, CreateLv).Any(level => level < SelectLv && CanCraft(level));
        go_Alarm_LvNext.On = Enumerable.Range(0, CreateLv).Any(level => level > SelectLv && CanCraft(level));
        ui_CreateMaterial_Update();
        go_Alarm_Create.On = img_btn_Create.CanClick = CanCraft(SelectLv);
    }

    void ui_CreateMaterial_Update()
    {
        foreach (var box in sc_Material) box.Object.On = false;
        foreach (var (box, material) in sc_Material.Zip(Create_Manager.Materials(SelectLv)))
            box.Show(material.Type, material.Number, material.Level, material.Count);
    }

    public void btn_Create()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Create);
        bool made = Crafts.Create(SelectMenuNum, SelectItem, SelectLv);
        Alarm_Update();
        Select(SelectItem);
        (made ? go_Made : go_Alarm_BagFull).On = true;
    }

    public void btn_Upgrade()
    {
        Bag.Click();
        Label_UpgradePrice.Text = Num.Grouped(UpgradePrice);
        sc_Shortage.Show(ETC_ITEMTYPE.Bolt, UpgradePrice);
        btn_LevelOk.Grey = !Wallet.Has(ETC_ITEMTYPE.Bolt, UpgradePrice);
        go_Alarm_Bolt.On = false;
        go_win_Upgrade.On = true;
    }

    public void btn_Win_Upgrade_Ok()
    {
        if (!Wallet.Pay(ETC_ITEMTYPE.Bolt, UpgradePrice))
        {
            Bag.Click();
            go_Alarm_Bolt.Replay();
            return;
        }
        Manager.Instance.SetBaseInfo(BASEINFOTYPE.CreateLv, CreateLv + 1, false);
        Data_Manager.Instance.Save_BaseInfo();
        Sound.Instance.Play(Sound.SOUNDMENU.UnLock);
        Open();
        Label_CreateLv.Object.Replay();
    }

    public void btn_Win_Upgade_No()
    {
        Bag.Click();
        go_win_Upgrade.On = false;
    }
}
