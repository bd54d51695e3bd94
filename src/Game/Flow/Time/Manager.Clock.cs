using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The game's now, and what follows it in real time. It comes from the server, never from the device.</summary>
public sealed partial class Manager
{
    /// <summary>The slack, in seconds, is for the server's answers, which set the game's clock back a little.</summary>
    const int MostDaysAhead = 7, ClockSlack = 60;
    internal const int StageKeyPoll = 150;
    const float ServerPoll = 0.2f;

    public DateTime ServerTime;
    public Sequence? co_ServerTime, co_ServerTime_Update, co_StageKey_Refill;

    public DateTime GetCurrentTime() => ServerTime;

    public int GetCurrentTime_Second() => Info.GetTime_DateTimeToSecond(ServerTime);

    /// <summary>The number of the server's day.</summary>
    public int Today => Info.GetTime_TotalNum(ServerTime.Year, ServerTime.DayOfYear, ServerTime.Hour);

    /// <summary>"1:54:50" until the last second of the server's day.</summary>
    public string TimeLeftToday => $"{Info.GetTimeCheck_Hour(ServerTime.Hour) - ServerTime.Hour}:{59 - ServerTime.Minute:00}:{59 - ServerTime.Second:00}";

    /// <summary>Whether a record of this day still bars today's reward: a clock that goes back pays no day twice,
    /// and one that was once far ahead locks nothing.</summary>
    public bool IsPaid(int day) => day >= Today && day <= Today + MostDaysAhead;

    /// <summary>The seconds until a wait of this length ends.</summary>
    public int SecondsUntil(int end, int length) => WaitLeft(end - GetCurrentTime_Second(), length);

    /// <summary>A wait that is longer than its own length began by a wrong clock, and is over.</summary>
    public static int WaitLeft(int left, int length) => left > length + ClockSlack ? 0 : Math.Max(left, 0);

    public void SetCurrentTime(DateTime _time)
    {
        ServerTime = _time;
        CurrentTime_Update(1);
    }

    /// <summary>One tick runs at a time.</summary>
    public void CurrentTime_Update(float _delay)
    {
        Stop(co_ServerTime);
        co_ServerTime = Run(IE_CurrentTime_Update(_delay));
    }

    /// <summary>A frame that hangs still counts as one second: the server's time mends it.</summary>
    IEnumerator<Wait> IE_CurrentTime_Update(float delay)
    {
        yield return WaitForSecondsIgnoreTimeScale(delay);
        while (true)
        {
            ServerTime = ServerTime.AddSeconds(1);
            yield return WaitForSecondsIgnoreTimeScale(1);
        }
    }

    /// <summary>Asks for a fresh time and takes it as soon as it is there.</summary>
    public void BackEnd_ServerTime_Update()
    {
        BackEnd_ServerTime_Update(ServerPoll);
        BackEnd_Manager.Instance.CurrentTime_Update();
    }

    public void BackEnd_ServerTime_Update(float _delay)
    {
        Stop(co_ServerTime_Update);
        co_ServerTime_Update = Run(IE_BackEnd_ServerTime_Update(_delay));
    }

    IEnumerator<Wait> IE_BackEnd_ServerTime_Update(float delay)
    {
        do
        {
            yield return WaitForSecondsIgnoreTimeScale(delay);
            if (bGamePlay) yield break;
        }
        while (!TakeServerTime());
    }

    /// <summary>For as long as the game runs. In play nothing is asked and nothing taken.</summary>
    public void BackEnd_ServerTime_Update_Loop(float _delay)
    {
        AskServerTime();
        Run(IE_BackEnd_ServerTime_Update_Loop(_delay));
    }

    IEnumerator<Wait> IE_BackEnd_ServerTime_Update_Loop(float delay)
    {
        while (true)
        {
            // an answer from before a stage would set the clock back by all of its length
            bool asked = !bGamePlay;
            yield return WaitForSecondsIgnoreTimeScale(delay);
            if (asked && !bGamePlay) TakeServerTime();
            AskServerTime();
        }
    }

    void AskServerTime()
    {
        if (!bGamePlay) BackEnd_Manager.Instance.CurrentTime_Update();
        Stop(co_ServerTime_Update);
    }

    bool TakeServerTime()
    {
        var server = BackEnd_Manager.Instance;
        if (!server.CurrentTimeUpdate) return false;
        bool hasSlept = server.CurrentTime > ServerTime.AddSeconds(ClockSlack);
        ServerTime = server.CurrentTime;
        // who comes out of a stage in which the machine slept has ordered his reminders by the hour before that
        if (hasSlept && sc_Menu) sc_Menu.LocalPush_Init();
        return true;
    }

    [Agreed] public void OnStopCoroutine(Sequence? _co) => Stop(_co);

    /// <summary>Looks every 150 seconds whether a stage key is due, and writes how many there are.</summary>
    public void OnStageKeyRefill()
    {
        Stop(co_StageKey_Refill);
        co_StageKey_Refill = Run(IE_StageKey_Refill(StageKeyPoll));
        ui_StageKey_Update();
    }

    IEnumerator<Wait> IE_StageKey_Refill(float delay)
    {
        while (true)
        {
            yield return WaitForSecondsIgnoreTimeScale(delay);
            if (!bGamePlay) BackEnd_Manager.Instance.OnStageKeyRefill_Check();
            ui_StageKey_Update();
        }
    }

    void ui_StageKey_Update()
    {
        if (Mode != EnumList.MENU.Map) return;
        if (!sc_Menu) sc_Menu = World.First<Menu>();
        if (sc_Menu) sc_Menu.ui_StageKeyCount_Update();
    }
}
