using Nightward.Engine;

namespace Nightward.Game;

/// The shop window: item boxes for cash or tickets, and small ones for blue stones.
public sealed partial class Store_View : Component
{
    /// What a box with one item costs in blue stones.
    public const int FreePrice = 10;

    const float CloseDelay = 0.5f;

    public Slide sc_TweenPos = null!;
    public SceneObject go_btn_Close = null!, go_Alarm_Lack = null!, go_Alarm_BagInven = null!;
    public Label Label_CashCount = null!, Label_StoneBlueCount = null!;
    [NotAuthored] public Delegate_Void? Event_Close;

    static Manager Game => Manager.Instance;

    static int StoneBlueHeld => ZItem.GetItemKeepCount((int)EnumList.EQUIPWEAPON.Etc, (int)EnumList.ETC_ITEMTYPE.Ston_Blue, 0, false);

    public void Open(Delegate_Void _closeEvent)
    {
        Event_Close = _closeEvent;
        SceneObject_Hide();
        Object.On = go_btn_Close.On = true;
        foreach (var box in sc_Store_GachaBtn) box.SetClickEvent(OnGacha);
        foreach (var box in sc_Store_FreeBtn) box.SetClickEvent(OnFreeItem_Click);
        ui_Money_Update();
    }

    public void btn_Close()
    {
        if (!go_btn_Close.On) return;
        go_btn_Close.On = false;
        sc_TweenPos.Go(false);
        Game.Mode_Loading(true);
        Run(IE_Hide());
    }

    IEnumerator<Wait> IE_Hide()
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(CloseDelay);
        Game.Mode_Loading(false);
        Object.On = false;
        Event_Close?.Invoke();
    }

    public void ui_Money_Update()
    {
        int stones = StoneBlueHeld;
        Label_CashCount.Text = Num.Text(Game.GetBaseInfo(EnumList.BASEINFOTYPE.CashCount), "#,##0");
        Label_StoneBlueCount.Text = Num.Text(stones, "#,##0");
        foreach (var box in sc_Store_FreeBtn) box.ui_Alarm_Active(stones >= FreePrice);
    }

    public void Show_Alarm_Lack() => ShowAlarm(go_Alarm_Lack);

    static void ShowAlarm(SceneObject alarm)
    {
        Click();
        alarm.On = true;
    }

    /// Closes whatever lies over the shop.
    public void btn_SceneObject_Hide()
    {
        Click();
        SceneObject_Hide();
    }

    void SceneObject_Hide()
    {
        go_Alarm_Lack.On = go_Alarm_BagInven.On = go_FreeItem_Get.On = go_CashItem_Get.On = false;
        Game.SetAndroid_Back_Active(true);
    }

    static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);

    public bool Alarm_Tap_Exchange_Money_Update() => false;
    public bool Pachage_Costume_DeadLine() => false;
}
