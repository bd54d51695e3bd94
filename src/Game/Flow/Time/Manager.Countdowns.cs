using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The time limits of stage missions and quest challenges. They run in game time and only in play.</summary>
public sealed partial class Manager
{
    const int TimeLimitRow = 492, TimeLimitNormal = 4, TimeLimitHell = 5;

    public Sequence? co_StageMission_Time, co_Quest_Challenge_Time;
    /// <summary>The stage is played as the mission of this type.</summary>
    public bool StageMission;
    public int StageMission_Type, StageMission_TargetCount;
    /// <summary>Seconds left.</summary>
    public int StageMission_Time;
    /// <summary>How many lines the display writes about the mission.</summary>
    public int StageMission_Count = 1;
    public bool QuestChallenge;
    /// <summary>Seconds left.</summary>
    public float QuestChallenge_Duration;

    bool StageIsOver => !bGamePlay && Mode != EnumList.MENU.GamePlay;

    /// <summary>The camera shows him something, or he has fallen and may rise again.</summary>
    bool IsInterrupted => !bGamePlay || Mode == EnumList.MENU.YouDie;

    public void SetStageMission(bool _state)
    {
        StageMission = _state;
        StageMission_Count = _state ? 2 : 1;
    }

    /// <summary>Which time limit the stage has, if any.</summary>
    void StageMission_Init(int group, int stage)
    {
        int lines = StageMission_Count;
        StageMission_Time = 0;
        if (QuestChallenge) lines = 0;
        else if (StageMission && StageMission_Type == Info.StageMission_Timeattack)
        {
            // the clock is the whole mission: a name below it would go with the first tick
            lines = StageMission_Count = 1;
            OnStageMission_Time(StageMission_TargetCount);
        }
        else if (!IsBossStage(stage) && GetMaxStageNum(0) > 1)
        {
            bool normal = group is 0 or 2;
            if (IsSwitchedOn(normal ? TimeLimitNormal : TimeLimitHell)) OnStageMission_Time((int)Data_Manager.GetDataValue(TimeLimitRow, normal ? 0 : 1));
            else if (StageMission) StageMission_Count = 1;
        }
        else lines = 0;
        Display?.StageMission_Active(true);
        Display?.ui_StageMission_Update(lines);
    }

    /// <summary>The service switches some features for everybody.</summary>
    internal static bool IsSwitchedOn(int feature)
    {
        int[] switches = Data_Manager.Instance.Info_Active_Data;
        return feature < switches.Length && switches[feature] == 1;
    }

    internal bool IsBossStage(int stage) => stage < Info_StageType.Boss.Count && Info_StageType.Boss[stage];

    public void OnStageMission_Time(int _time)
    {
        Stop(co_StageMission_Time);
        StageMission_Time = _time;
        co_StageMission_Time = Run(IE_StageMission_Time(1));
        Display?.ui_StageMission_Update(StageMission_Count);
    }

    IEnumerator<Wait> IE_StageMission_Time(float delay)
    {
        while (true)
        {
            yield return Wait.Seconds(delay);
            if (StageIsOver) yield break;
            if (IsInterrupted) continue;
            StageMission_Time--;
            Display?.ui_StageMission_Update(StageMission_Count);
            if (StageMission_Time > 0) continue;
            ResurrectionState = false;
            TimeIsOut();
            yield break;
        }
    }

    /// <summary>The window after his death says why he fell.</summary>
    internal void TimeIsOut()
    {
        DiedOfTime = true;
        Gunner.Death();
        DiedOfTime = false;
    }

    /// <summary>Nobody rises again from there.</summary>
    internal void Drown(UnitPlayer who)
    {
        ResurrectionState = false;
        DiedInSea = true;
        who.Death();
        DiedInSea = false;
    }

    public void OnStageMission_TimeStop()
    {
        Stop(co_StageMission_Time);
        Display?.StageMission_Active(false);
    }

    public void OnQuestChallenge_Time(int _type, float _duration)
    {
        QuestChallenge = true;
        QuestChallenge_Duration = _duration;
        OnQuestChallenge_Time_Loop();
        Display?.QuestChallenge_Active(true);
        Display?.QuestChallenge_Init(_type);
        ui_QuestChallenge_Update();
    }

    public void OnQuestChallenge_Time_Loop()
    {
        Stop(co_Quest_Challenge_Time);
        co_Quest_Challenge_Time = Run(IE_QuestChallenge_Time(1));
    }

    IEnumerator<Wait> IE_QuestChallenge_Time(float delay)
    {
        while (true)
        {
            yield return Wait.Seconds(delay);
            if (StageIsOver) yield break;
            if (IsInterrupted) continue;
            QuestChallenge_Duration -= 1;
            ui_QuestChallenge_Update();
            if (QuestChallenge_Duration > 0) continue;
            if (QuestChallenge) TimeIsOut();
            yield break;
        }
    }

    public void OnQuestChallenge_TimeStop()
    {
        Stop(co_Quest_Challenge_Time);
        QuestChallenge = false;
        Display?.QuestChallenge_Active(false);
    }

    /// <summary>The time left and, where a wave is fought, how many zombies still stand.</summary>
    public void ui_QuestChallenge_Update()
    {
        var data = Data_Manager.Instance;
        if (data.ChallengeType == 0) Display?.ui_QuestChallenge_Update(QuestChallenge_Duration);
        else Display?.ui_QuestChallenge_Update(QuestChallenge_Duration, 100 - data.ChallengeValue[data.ChallengeRound * 2 + 1]);
    }
}
