using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A kind of item box in the shop: three items for cash, for a ticket or, once a day, for a video.
/// It takes the payment and tells the window, which opens the box.</summary>
public sealed class Store_GachaBtn : Component
{
    /// <summary>The number is also that of the bag into which the items go.</summary>
    public enum TYPE { Weapon, Armor, Rune }

    public const int ItemsInBox = 3, NoRoom = -1, NoCash = -2;

    const int PriceRow = 484, FreeText = 254;

    public TYPE Type;
    public Label Label_Lv = null!, Label_Cm = null!, Label_Info = null!, Label_Price = null!, Label_CardCount = null!, Label_AdTime = null!;
    public Button go_Btn = null!, img_CardBg = null!, go_BtnAd = null!;
    public SceneObject go_Alarm_Ad = null!;
    public ui_Shake Shake_Card_Cash = null!, Shake_Ad = null!;

    [NotAuthored] public Delegate_Void_SetInt? Event_Click;

    static Manager Game => Manager.Instance;

    static int Tickets => Wallet.Held(ETC_ITEMTYPE.Card_Cash);

    internal int Price => (int)Data_Manager.GetDataValue(PriceRow, Type == TYPE.Rune ? 1 : 0);

    int AdSlot => Info.AD_GACHA_WEAPON + (int)Type;

    public override void Shown()
    {
        ui_Label_Update();
        ui_LabelLv_Update();
        Run(IE_Card_Check());
    }

    public void SetClickEvent(Delegate_Void_SetInt _eventClick) => Event_Click = _eventClick;

    public void btn_Click()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet_New);
        go_Btn.Object.Replay();
        if (!Wallet.Has(ETC_ITEMTYPE.Cash, Price)) Event_Click?.Invoke(NoCash);
        else Buy(ETC_ITEMTYPE.Cash, Price);
    }

    public void btn_Card()
    {
        if (Tickets > 0) Buy(ETC_ITEMTYPE.Card_Cash, 1);
    }

    /// <summary>What is paid and what is won are saved with the same frame.</summary>
    void Buy(ETC_ITEMTYPE currency, int price)
    {
        if (GetBagEmpty_Check() && Wallet.Pay(currency, price)) Event_Click?.Invoke((int)Type);
    }

    public void btn_Ad()
    {
        if (!GetAd()) return;
        go_BtnAd.Object.Replay();
        if (!GetBagEmpty_Check()) return;
        // the day is spent as the video begins, watched to its end or not
        if (AdsHelper.Instance.Ready) DailyAd.Use(AdSlot);
        DailyAd.Show(EventState_Ad);
    }

    public void EventState_Ad(int _state)
    {
        ui_AdTime_Update();
        if (_state == 1) Event_Click?.Invoke((int)Type);
    }

    public bool GetAd() => DailyAd.IsDue(AdSlot);

    public bool GetBagEmpty_Check()
    {
        if (Wallet.FreeSlots((int)Type) >= ItemsInBox) return true;
        Event_Click?.Invoke(NoRoom);
        return false;
    }

    void ui_Label_Update()
    {
        Label_Cm.Text = SystemText(Type switch { TYPE.Weapon => 228, TYPE.Armor => 229, _ => 73 });
        Label_Info.Text = Type == TYPE.Rune ? "" : Store_View.GradesText;
        Label_Price.Text = Num.Grouped(Price);
    }

    void ui_LabelLv_Update()
    {
        var (min, max) = Store_View.BoxLevels(Type);
        Label_Lv.Text = $"{LevelText(min)} ~ {max}";
    }

    public void Card_Check()
    {
        Label_CardCount.Text = Tickets > 0 ? $"{Num.Grouped(Tickets)}/1" : "[FF0000]0[FFFFFF]/1";
        img_CardBg.Grey = Tickets <= 0;
    }

    public void ui_AdTime_Update()
    {
        go_Alarm_Ad.On = GetAd();
        go_BtnAd.Grey = !GetAd();
        Label_AdTime.Text = GetAd() ? SystemText(FreeText) : Game.TimeLeftToday;
    }

    IEnumerator<Wait> IE_Card_Check()
    {
        while (true)
        {
            Card_Check();
            ui_AdTime_Update();
            yield return Manager.WaitForSecondsIgnoreTimeScale(1);
            if (Tickets > 0) Shake_Card_Cash.OnShake();
            if (GetAd()) Shake_Ad.OnShake();
        }
    }
}
