using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// The lucky box: it holds an item that the player lacks, or a point of experience for one that he has.
public sealed class gacha_Menu : Component
{
    const float RevealDelay = 1, BadgeDelay = 1;
    const int Gun = (int)EQUIPWEAPON.Gun_0, Armor = (int)EQUIPWEAPON.Armor, FirstNumber = 1;

    public gacha_ShowItemBar sc_ShowItemBar = null!;
    public SceneObject go_btn_Exit = null!, go_btn_Store = null!, go_GachaBox = null!, go_fx_Show = null!,
        go_NewItem = null!, go_img_ScreenBox = null!, go_UpgreadBar2 = null!, tm_Shake = null!;
    /// The closed box with what it is about, before the first one is bought.
    public SceneObject go_Offer = null!;
    public SceneObject go_Alarm_BagFull = null!;
    public Store_Main sc_Store_Main = null!;
    public Label Label_Money = null!, Label_DrawPrice = null!;

    readonly ObjectShake sc_ObjectShake = new();
    /// Taken in the frame in which the item is given.
    int price;

    static Manager Game => Manager.Instance;

    /// Whatever the box holds finds a place.
    public static bool HasRoom => Game.GetEmpty(0, (int)BAGMENU.Weapon) && Game.GetEmpty(0, (int)BAGMENU.Armor);

    public override void Step()
    {
        sc_ObjectShake.run_CameraShake();
        if (sc_Store_Main.Object.On) ui_Goods_Update();
    }

    public override void Hidden() => price = 0;

    public void Open()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Clear(offer: true);
        GachaBoxBtn_Show();
    }

    void Clear(bool offer)
    {
        sc_ShowItemBar.Hide();
        go_fx_Show.On = go_Alarm_BagFull.On = go_img_ScreenBox.On = false;
        go_Offer.On = offer;
        Object.On = true;
        ui_Goods_Update();
    }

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
        Clear(offer: false);
        go_img_ScreenBox.On = true;
        Sound.Instance.Play(Sound.SOUNDMENU.Gacha_Start);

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
        Wallet.Pay(ETC_ITEMTYPE.Money, price);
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

    public void btn_StoreOpen() => sc_Store_Main.OpenGacha();

    public void btn_Close()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Object.On = false;
        Object.GetAbove<Store_View>()!.ui_Money_Update();
    }

    public void GachaBoxBtn_Show()
    {
        go_btn_Exit.On = go_btn_Store.On = go_GachaBox.On = true;
        go_GachaBox.Get<Button>()!.CanClick = Game.GetGachaPrice(Game.GetPlayerNum());
        Game.SetAndroid_Back_Active(true);
    }

    /// The back key waits too, or it would close the shop behind the box.
    public void GachaBoxBtn_Hide()
    {
        go_btn_Exit.On = go_btn_Store.On = go_GachaBox.On = false;
        Game.SetAndroid_Back_Active(false);
    }

    public void NewItemActive(bool _state)
    {
        go_NewItem.On = false;
        if (_state) Game.SceneObjectActive(go_NewItem, true, BadgeDelay);
    }

    public void CameraShake_Lv() => sc_ObjectShake.OnCameraShake_UI(CAMERASHAKE.middle, true, tm_Shake);
}
