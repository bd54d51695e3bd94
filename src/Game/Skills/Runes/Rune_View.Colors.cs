using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Drawing new colours for the open sockets, for red stones or, once a day, for a video.</summary>
public sealed partial class Rune_View
{
    const int WeightRow = 472, PriceRow = 474, Columns = 8, Grades = 3;

    public SceneObject go_win_RuneChange = null!, go_Alarm_RuneViewChange = null!, go_MeshUi_RuneViewChange_Ad = null!;
    public Label Label_RuneViewChangePrice = null!, Label_goods = null!, Label_RuneViewChange_AdTimer = null!, Label_RuneViewChange_Cm = null!;
    public ui_Shake sc_Shake_RuneViewChange_RedStone = null!;
    public Button img_RuneViewChangeBg = null!;

    [NotAuthored] public bool bRuneViewChange_Ad;

    Sequence? co_RuneViewChange_AdTime;

    public void btn_win_RuneViewChange_Open()
    {
        Click();
        go_win_RuneChange.On = true;
        win_RuneViewChange_Update();
        RuneViewChange_Ad_Loop();
    }

    void RuneViewChange_Ad_Loop()
    {
        Stop(co_RuneViewChange_AdTime);
        co_RuneViewChange_AdTime = Run(IE_RuneViewChange_Ad_Update(1));
    }

    public void btn_win_RuneViewChange_Close()
    {
        Click();
        sc_Store_Mini.Active(false);
        go_win_RuneChange.On = false;
    }

    void win_RuneViewChange_Update()
    {
        ui_RuneViewChange_Goods_Update();
        ui_RuneViewChnage_Price_Update();
    }

    void ui_RuneViewChange_Goods_Update() => Label_goods.Text = Num.Grouped(RedStones.Held);

    void ui_RuneViewChnage_Price_Update()
    {
        int price = GetRuneViewChnage_Price();
        Skill_View.ShowPrice(Label_RuneViewChangePrice, Num.Grouped(price), price <= RedStones.Held);
    }

    public void EventState_MiniStore(int _state)
    {
        win_RuneViewChange_Update();
        Init();
    }

    /// <summary>By the number of sockets before the first locked one.</summary>
    public static int GetRuneViewChnage_Price()
    {
        int open = Enumerable.Range(0, SocketCount - 1).TakeWhile(GetUnLock).Count();
        return (int)Data_Manager.GetDataValue(PriceRow + open / Columns, open % Columns);
    }

    [Agreed]
    public static Point2 GetRuneView_SocketCount(int type, int lv)
    {
        int row = type == 1 ? 469 : 471;
        return new((int)Data_Manager.GetDataValue(row, lv), (int)Data_Manager.GetDataValue(row + 1, lv));
    }

    /// <summary>Up to the first locked socket; at least one comes out better than plain.</summary>
    public static void OnRuneView_Change()
    {
        var deck = new Kb_Random();
        for (int grade = 0; grade < Grades; grade++) deck.AddProbability(grade, (int)Data_Manager.GetDataValue(WeightRow, grade));
        int count = 0, sum = 0;
        for (; count < SocketCount && InUse(count) && GetUnLock(count); count++) sum += Runes.RuneInfo[count, Info.RUNEINFO_Grade] = deck.GetRandom();
        if (sum == 0 && count > 0) Runes.RuneInfo[Rng.Int(0, count), Info.RUNEINFO_Grade] = 1;
    }

    public void btn_Change()
    {
        if (RedStones.Pay(GetRuneViewChnage_Price(), "Rune_Change", sc_Store_Mini, EventState_MiniStore, sc_Shake_RuneViewChange_RedStone)) Change();
    }

    public void btn_RuneViewChange_Ad()
    {
        if (bRuneViewChange_Ad) DailyAd.Show(Ad_Complete);
    }

    public void Ad_Complete(int _state)
    {
        if (_state != 1 || !DailyAd.IsDue(Info.AD_RUNECHANGE)) return;
        DailyAd.Use(Info.AD_RUNECHANGE);
        Change();
    }

    void Change()
    {
        OnRuneView_Change();
        Runes.RuneValue_Init();
        Runes.Save();
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.RuneChange, 0, 1, true);
        btn_win_RuneViewChange_Close();
        Sound.Instance.Play(Sound.SOUNDMENU.Gacha_Start);
        fx_RunsSocketChange_Active(true);
        Init();
        ui_Choice_Info();
    }

    void fx_RunsSocketChange_Active(bool state)
    {
        for (int socket = 0; socket < SocketCount; socket++) sc_Rune_Socket[socket].OnFxChangeActive(state && GetUnLock(socket));
    }

    IEnumerator<Wait> IE_RuneViewChange_Ad_Update(float delay)
    {
        for (ui_RuneViewChange_Ad_Update(); !bRuneViewChange_Ad; ui_RuneViewChange_Ad_Update()) yield return Wait.Real(delay);
    }

    void ui_RuneViewChange_Ad_Update()
    {
        bRuneViewChange_Ad = DailyAd.IsDue(Info.AD_RUNECHANGE);
        go_MeshUi_RuneViewChange_Ad.On = img_RuneViewChangeBg.CanClick = bRuneViewChange_Ad;
        Label_RuneViewChange_AdTimer.Text = bRuneViewChange_Ad ? "" : Game.TimeLeftToday;
    }

    void ui_Alarm_RuneViewChange_Update() => go_Alarm_RuneViewChange.On = DailyAd.IsDue(Info.AD_RUNECHANGE) || RedStones.Held >= GetRuneViewChnage_Price();
}
