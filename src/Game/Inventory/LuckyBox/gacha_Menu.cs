using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The lucky box, a show for the developers' panel: an item that it hasn't shown yet, or a point of experience for one that it has.
/// It is opened for nothing and nothing of it reaches the bags; only a further point costs cash.</summary>
public sealed class gacha_Menu : Component, IHearsOfMoney
{
    const float RevealDelay = 1, BadgeDelay = 1;
    const int Gun = (int)EQUIPWEAPON.Gun_0, Armor = (int)EQUIPWEAPON.Armor, FirstNumber = 1;

    public gacha_ShowItemBar sc_ShowItemBar = null!;
    public SceneObject go_btn_Exit = null!, go_btn_Store = null!, go_GachaBox = null!, go_fx_Show = null!,
        go_NewItem = null!, go_img_ScreenBox = null!, go_UpgreadBar2 = null!, tm_Shake = null!;
    public Store_Main sc_Store_Main = null!;
    public Label Label_Money = null!, Label_DrawPrice = null!;

    readonly ObjectShake sc_ObjectShake = new();

    static Manager Game => Manager.Instance;

    public override void Step()
    {
        sc_ObjectShake.run_CameraShake();
        if (sc_Store_Main.Object.On) ui_Goods_Update();
    }

    public void Show()
    {
        sc_ShowItemBar.Hide();
        go_fx_Show.On = false;
        Object.On = go_img_ScreenBox.On = true;
        ui_Goods_Update();
        Sound.Instance.Play(Sound.SOUNDMENU.Gacha_Start);

        int kind = Rng.Int(1, 5);
        if (kind == 1) kind = Gun;
        int number = ZItem.GetItemNum(kind);
        if (!sc_ShowItemBar.Knows(Gun, FirstNumber)) (kind, number) = (Gun, FirstNumber);
        else if (!sc_ShowItemBar.Knows(Armor, FirstNumber)) (kind, number) = (Armor, FirstNumber);
        go_UpgreadBar2.On = kind != Armor;
        NewItemActive(!sc_ShowItemBar.Knows(kind, number));

        GachaBoxBtn_Hide();
        sc_ShowItemBar.SetEvent_Lv(CameraShake_Lv);
        sc_ShowItemBar.SetEventBtn(GachaBoxBtn_Show, GachaBoxBtn_Hide);
        ShowGachaItem(RevealDelay, Game.GetPlayerNum(), kind, number);
    }

    public void ShowGachaItem(float _delay, int _chrNum, int _invenNum, int _itemNum) => Run(IE_LvUp_ShowStat(_delay, _chrNum, _invenNum, _itemNum));

    IEnumerator<Wait> IE_LvUp_ShowStat(float _delay, int _chrNum, int _invenNum, int _itemNum)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet);
        go_img_ScreenBox.On = false;
        go_fx_Show.On = true;
        sc_ObjectShake.OnCameraShake_UI(CAMERASHAKE.strong, true, tm_Shake);
        sc_ShowItemBar.Init(_chrNum, _invenNum, _itemNum);
        ui_Goods_Update();
    }

    public void MoneyCame() => ui_Goods_Update();

    public void ui_Goods_Update()
    {
        Label_Money.Text = Num.Grouped(Game.GetBaseInfo(BASEINFOTYPE.Money));
        Label_DrawPrice.Text = Num.Grouped(Info.Gacha_1_Price);
        sc_ShowItemBar.ui_CashCount_Update();
    }

    public void btn_StoreOpen() => sc_Store_Main.OpenGacha();

    public void btn_Close()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Object.On = false;
    }

    public void GachaBoxBtn_Show()
    {
        go_btn_Exit.On = go_btn_Store.On = true;
        go_GachaBox.On = Game.GetGachaPrice(Game.GetPlayerNum());
        Game.SetAndroid_Back_Active(true);
    }

    /// <summary>The back key waits too, or it would close the panel behind the box.</summary>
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
