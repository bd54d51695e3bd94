using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// The lucky box: it holds an item that the player lacks, or a point of experience for one that he has.
public sealed class gacha_Menu : Component
{
    const float RevealDelay = 1, BadgeDelay = 1, DrawAgainDelay = 3.7f;
    const int Gun = (int)EQUIPWEAPON.Gun_0, Armor = (int)EQUIPWEAPON.Armor, FirstNumber = 1;

    public gacha_ShowItemBar sc_ShowItemBar = null!;
    public SceneObject go_btn_Exit = null!, go_btn_Store = null!, go_GachaBox = null!, go_fx_Show = null!, go_NewItem = null!, go_img_ScreenBox = null!, go_UpgreadBar2 = null!, tm_Shake = null!;
    public SceneObject go_Alarm_BagFull = null!;
    public Label Label_Money = null!, Label_DrawPrice = null!;

    readonly ObjectShake sc_ObjectShake = new();
    /// Taken in the frame in which the item is given.
    int price;
    Sequence? co_Badge, co_DrawAgain;

    static Manager Game => Manager.Instance;

    /// Whatever the box holds finds a place.
    public static bool HasRoom => Game.GetEmpty(0, (int)BAGMENU.Weapon) && Game.GetEmpty(0, (int)BAGMENU.Armor);

    public override void Step() => sc_ObjectShake.run_CameraShake();

    public override void Hidden() => price = 0;

    /// A box for money. False when he can't pay it, or has no room.
    public bool Buy()
    {
        if (!Game.GetGachaPrice(Game.GetPlayerNum()) || !HasRoom) return false;
        Show();
        price = Info.Gacha_1_Price;
        return true;
    }

    public void btn_GachaBox()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        if (!Buy() && !HasRoom) go_Alarm_BagFull.Replay();
    }

    public void Show()
    {
        sc_ShowItemBar.Hide();
        go_fx_Show.On = go_Alarm_BagFull.On = false;
        Object.On = true;
        go_img_ScreenBox.Replay();
        Sound.Instance.Play(Sound.SOUNDMENU.Gacha_Start);
        ui_Goods_Update();

        int kind = Rng.Int(1, 5);
        if (kind == 1) kind = Gun;
        int number = ZItem.GetItemNum(kind);
        if (ZItem.GetBestSlot(Gun, FirstNumber) < 0) (kind, number) = (Gun, FirstNumber);
        else if (ZItem.GetBestSlot(Armor, FirstNumber) < 0) (kind, number) = (Armor, FirstNumber);
        // only guns have a second stat
        go_UpgreadBar2.On = kind == Gun;
        NewItemActive(ZItem.GetBestSlot(kind, number) < 0);

        GachaBoxBtn_Hide();
        sc_ShowItemBar.SetEvent_Lv(CameraShake_Lv);
        sc_ShowItemBar.SetEventBtn(GachaBoxBtn_Show, GachaBoxBtn_Hide);
        ShowGachaItem(RevealDelay, Game.GetPlayerNum(), kind, number);
    }

    public void ShowGachaItem(float _delay, int _chrNum, int _invenNum, int _itemNum) => Run(IE_LvUp_ShowStat(_delay, _chrNum, _invenNum, _itemNum));

    IEnumerator<Wait> IE_LvUp_ShowStat(float _delay, int _chrNum, int _invenNum, int _itemNum)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        Wallet.Pay(BASEINFOTYPE.Money, price);
        price = 0;
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet);
        go_img_ScreenBox.On = false;
        go_fx_Show.On = true;
        sc_ObjectShake.OnCameraShake_UI(CAMERASHAKE.strong, true, tm_Shake);
        sc_ShowItemBar.Init(_chrNum, _invenNum, _itemNum);
        ui_Goods_Update();
    }

    public void ui_Goods_Update()
    {
        Label_Money.Text = Num.Text(Game.GetBaseInfo(BASEINFOTYPE.Money), "#,##0");
        Label_DrawPrice.Text = Num.Text(Info.Gacha_1_Price, "#,##0");
        sc_ShowItemBar.ui_CashCount_Update();
    }

    public void btn_StoreOpen() => sc_ShowItemBar.sc_CashExp.OpenStore();

    public void btn_Close()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Object.On = false;
        if (Game.sc_Menu is { sc_Store_View: { } shop }) shop.ui_Money_Update();
    }

    public void GachaBoxBtn_Show()
    {
        go_btn_Exit.On = go_btn_Store.On = true;
        go_GachaBox.On = Game.GetGachaPrice(Game.GetPlayerNum());
    }

    public void GachaBoxBtn_Hide()
    {
        Stop(co_DrawAgain);
        go_btn_Exit.On = go_btn_Store.On = go_GachaBox.On = false;
    }

    public void GachaBoxBtn_Update() => ShowLater(ref co_DrawAgain, go_GachaBox, Game.GetGachaPrice(Game.GetPlayerNum()), DrawAgainDelay);

    public void NewItemActive(bool _state) => ShowLater(ref co_Badge, go_NewItem, _state, BadgeDelay);

    public void CameraShake_Lv() => sc_ObjectShake.OnCameraShake_UI(CAMERASHAKE.middle, true, tm_Shake);

    /// The wait ends with the screen, and with the next box.
    void ShowLater(ref Sequence? waiting, SceneObject thing, bool state, float delay)
    {
        Stop(waiting);
        thing.On = false;
        if (state) waiting = Run(IE_Show(thing, delay));
    }

    static IEnumerator<Wait> IE_Show(SceneObject thing, float delay)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(delay);
        thing.On = true;
    }
}
