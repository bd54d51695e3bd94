using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The tab of the challenge rounds. Each round has two kinds, the named zombie and the hundred; a kind is won once and then pays every day.</summary>
public sealed class Quest_Challenge : Component
{
    public const int Time_Challenge_0 = 25, Time_Challenge_1 = 60;

    const int Kinds = 2, LastRound = 14, MiddleRound = 7, StoredRound = 100, DaySeconds = 86400;
    const int FirstQuestion = 145, FirstName = 201, Names = 30;

    static readonly string[] scenes = ["Challenge_SceneKill_Named", "Challenge_SceneKill_100"];
    static readonly int[] goals = [1, 100];
    static readonly Color green = new(0.38f, 0.82f, 0.44f), grey = new(0.72f, 0.77f, 0.87f);

    /// <summary>One of each for a round.</summary>
    public Label[] Label_RoundArray = null!;
    public SceneObject[] go_RoundLock_Array = null!, go_Alarm_Round = null!, go_Named_Array = null!;
    public SceneObject tm_img_SelectBg = null!;
    public Label Label_NamedName = null!;
    public Info_ShowInfo show_Named_Idle = null!;

    /// <summary>One of each for a kind, and two rewards.</summary>
    public SceneObject[] go_Root = null!, Root_Reward = null!, go_Start = null!, go_Alarm = null!, go_Alarm_Start = null!, go_fx_Get = null!, go_Won = null!;
    public Label[] Label_ChallengeLv = null!, Label_Reward = null!, Label_RewardNextTime = null!;
    public Button[] img_RewardBg = null!;

    public SceneObject go_ChallengeStart_Check = null!, go_NoRoom = null!;
    public Label Label_Alarm_ChallengeStart = null!;

    [NotAuthored] public int ChallengeTypeNum, CurrentRound, DayofSec;
    /// <summary>The kind can be started; its reward can be claimed.</summary>
    [NotAuthored] public bool[] bStage = new bool[Kinds], bGetReward = new bool[Kinds];
    [NotAuthored] public Delegate_Void? Event_GetReward;
    [NotAuthored] public float NextReward_CheckTime;

    static Manager Game => Manager.Instance;
    static Data_Manager Data => Data_Manager.Instance;

    QuestChallengeInfo Round => Data.Info_QuestChallenge[CurrentRound];

    /// <summary>The chart comes from the service, which may know fewer rounds than the strip has.</summary>
    static int HighestRound => Math.Min(LastRound, Data.Info_QuestChallenge.Length - 1);

    public override void Shown()
    {
        go_ChallengeStart_Check.On = false;
        foreach (var effect in go_fx_Get) effect.On = false;
        NextRewardTime_Init();
        OnChangeRound_Update(Data.ChallengeRound < 0 ? GetChallengeNum() : Data.ChallengeRound);
    }

    public override void Step()
    {
        ui_ChallengeUseTime_Update();
        run_NextReward_Update();
    }

    /// <summary>Keys stand on what this kind offers: after a fight on its reward or another try, after a claim on the other kind,
    /// and once nothing is left in this round on the next one that pays.</summary>
    public void GoOnWith(int kind)
    {
        if (kind < 0) return;
        int next = Enumerable.Range(0, GetChallengeNum() + 1).FirstOrDefault(Pays, CurrentRound);
        Button? offer = bStage[kind] ? go_Start[kind].Get<Button>() : bGetReward[kind] ? img_RewardBg[kind] : Label_RoundArray[next].Object.GetAbove<Button>();
        offer!.TakeKeys();
    }

    public void SetRewardEvent(Delegate_Void _event) => Event_GetReward = _event;

    // the records
    public void SetChallengeNum(int _num)
    {
        Data.SetBaseInfo(BASEINFOTYPE.ChallengeNum, _num + StoredRound, false);
        Data.Save_BaseInfo();
    }

    /// <summary>The highest open round.</summary>
    public int GetChallengeNum() => Math.Max(Math.Min(Data.GetBaseInfo(BASEINFOTYPE.ChallengeNum) - StoredRound, HighestRound), 0);

    public static int GetTimeNum() => Manager.Instance.Today;

    public static string GetEnemyName(int _round) => _round < Names ? SystemText(FirstName + _round) : "";

    /// <summary>The day of the last claim; below 1 when there was none.</summary>
    static int ClaimDay(int round, int kind) => Data.ChallengeTime[round * Kinds + kind];

    static bool IsPaid(int round, int kind) => Game.IsPaid(ClaimDay(round, kind));

    internal static bool IsReady(int round, int kind) =>
        ClaimDay(round, kind) >= 1 ? !IsPaid(round, kind) : Data.ChallengeValue[round * Kinds + kind] >= goals[kind];

    static bool Pays(int round) => IsReady(round, 0) || IsReady(round, 1);

    /// <summary>A round behind the highest open one has something to claim.</summary>
    public bool GetAlarm_Tap() => Enumerable.Range(0, GetChallengeNum()).Any(Pays);

    // the rounds
    public void btn_ChangeLv_Back(SceneObject _go) => Choose(_go, CurrentRound - 1);
    public void btn_ChangeLv_Next(SceneObject _go) => Choose(_go, CurrentRound + 1);
    public void btn_ChangeLv(SceneObject _go) => Choose(_go, Info.GetSceneObjectNametoNum(_go.Name) + MiddleRound);

    void Choose(SceneObject button, int round)
    {
        Rewards.Click();
        button.Replay();
        OnChangeRound_Update(round);
    }

    public void OnChangeRound_Update(int _round)
    {
        if (_round < 0 || _round > Math.Min(GetChallengeNum(), HighestRound)) return;
        Data.ChallengeRound = CurrentRound = _round;
        foreach (var card in go_Root) card.Replay();
        Refresh();
    }

    void Refresh()
    {
        ui_Round_Update();
        ui_ChallengeUseTime_Update();
        ui_RewardUpdate();
    }

    public void ui_Round_Update()
    {
        int open = GetChallengeNum();
        if (open < HighestRound && ClaimDay(open, 0) >= 1 && ClaimDay(open, 1) >= 1)
        {
            SetChallengeNum(++open);
            Sound.Instance.Play(Sound.SOUNDMENU.UnLock);
        }
        ui_Named_Update();
        Label_ChallengeLv[0].Text = LevelText(Round.Lv_0);
        Label_ChallengeLv[1].Text = LevelText(Round.Lv_1);
        Label_NamedName.Text = GetEnemyName(CurrentRound);
        for (int round = 0; round < Label_RoundArray.Length; round++)
        {
            Label label = Label_RoundArray[round];
            label.Object.On = round <= open;
            go_RoundLock_Array[round].On = round > open;
            go_Alarm_Round[round].On = round <= open && !(IsPaid(round, 0) && IsPaid(round, 1));
            label.Text = $"{round + 1}";
            label.Tint = round == CurrentRound ? green : Color.White;
            label.Object.LocalScale = new Vector3(round == CurrentRound ? 1.5f : 1);
        }
        tm_img_SelectBg.Position = Label_RoundArray[CurrentRound].Object.Position;
        tm_img_SelectBg.Replay();
    }

    public void ui_Named_Update()
    {
        int shown = Math.Min(CurrentRound, go_Named_Array.Length - 1);
        Info.SceneObjectArray_Active(shown, go_Named_Array);
        ShowPlay player = go_Named_Array[shown].Get<ShowPlay>()!;
        player.ShowStop(true);
        player.OnShowPlay(show_Named_Idle);
    }

    // the two kinds: to be played, to be claimed, or done for today
    public void ui_ChallengeUseTime_Update()
    {
        for (int kind = 0; kind < Kinds; kind++)
        {
            bool ready = IsReady(CurrentRound, kind), done = IsPaid(CurrentRound, kind);
            // what a lost attempt has counted
            if (!ready) Data.ChallengeValue[CurrentRound * Kinds + kind] = 0;
            bGetReward[kind] = go_Alarm[kind].On = img_RewardBg[kind].Object.On = ready;
            bStage[kind] = go_Alarm_Start[kind].On = go_Start[kind].On = !ready && !done;
            go_Won[kind].On = ready && ClaimDay(CurrentRound, kind) < 1;
            Root_Reward[kind].On = !done;
            Label_RewardNextTime[kind].Object.On = done;
            Label_Reward[kind * 2].Tint = Label_Reward[kind * 2 + 1].Tint = ready ? Color.White : grey;
        }
    }

    /// <summary>Red stones, and cash for the named zombie or money for the hundred. To the stones comes what one drop of his highest hell stage holds.</summary>
    (int Stones, ETC_ITEMTYPE Currency, int Amount) RewardOf(int kind)
    {
        int drop = Info.GetStoneRedValue(Game.GetMaxStageNum(1));
        return kind == 0
            ? (Round.Reward_0 + drop, ETC_ITEMTYPE.Cash, Round.Reward_1)
            : (Round.Reward_2 + drop, ETC_ITEMTYPE.Money, Rewards.Money(Round.Reward_3));
    }

    public void ui_RewardUpdate()
    {
        for (int kind = 0; kind < Kinds; kind++)
        {
            var (stones, _, amount) = RewardOf(kind);
            (Label_Reward[kind * 2].Text, Label_Reward[kind * 2 + 1].Text) = (Num.Grouped(stones), Num.Grouped(amount));
        }
    }

    public void btn_GetReward(SceneObject _go)
    {
        int kind = Info.GetSceneObjectNametoNum(_go.Name);
        var (stones, currency, amount) = RewardOf(kind);
        if (!bGetReward[kind] || !Rewards.Fits(ETC_ITEMTYPE.Ston_Red, stones, go_NoRoom)) return;
        Sound.Instance.Play(Sound.SOUNDMENU.GetMoney_0);
        Wallet.Grant(new Lot(ETC_ITEMTYPE.Ston_Red, stones), new Lot(currency, amount));
        Data.ChallengeValue[CurrentRound * Kinds + kind] = 0;
        Data.Save_Challenge();
        Data.Save_ChallengeTime(CurrentRound, kind, GetTimeNum());
        go_Root[kind].Replay();
        go_fx_Get[kind].Replay();
        Refresh();
        GoOnWith(Kinds - 1 - kind);
        Game.Menu.OnShake(0.2f, 15);
        Event_GetReward?.Invoke();
    }

    public void NextRewardTime_Init()
    {
        DayofSec = Rewards.DayStart + DaySeconds;
        NextReward_CheckTime = 1.1f;
        run_NextReward_Update();
    }

    public void run_NextReward_Update()
    {
        NextReward_CheckTime += Clock.RealDelta;
        if (NextReward_CheckTime <= 1) return;
        NextReward_CheckTime--;
        int left = DayofSec - Game.GetCurrentTime_Second();
        if (left > 0)
        {
            foreach (var label in Label_RewardNextTime) label.Text = Info.GetTime_SecondToTimeTxt(left, true);
            return;
        }
        NextRewardTime_Init();
        // the badges of a new day
        ui_Round_Update();
        Event_GetReward?.Invoke();
    }

    // the start
    public void btn_Alarm_ChallengeStat_Open(SceneObject _go)
    {
        int kind = Info.GetSceneObjectNametoNum(_go.Name);
        if (!bStage[kind]) return;
        Rewards.Click();
        ChallengeTypeNum = kind;
        Label_Alarm_ChallengeStart.Text = SystemText(FirstQuestion + kind);
        go_ChallengeStart_Check.On = true;
    }

    public void btn_Alarm_ChallengeStart_Close()
    {
        Rewards.Click();
        go_ChallengeStart_Check.On = false;
    }

    public void btn_ChallengeStart(SceneObject _go)
    {
        // the window is closing, or this is a second press
        if (Game.GetMode() == MENU.Loading) return;
        Rewards.Click();
        csKey.SetInt(csKey.PP_STAGEMODE, csKey.STAGEMODE_CHALLENGE);
        Game.QuestChallenge = true;
        (Data.ChallengeRound, Data.ChallengeType) = (CurrentRound, ChallengeTypeNum);
        Data.ChallengeValue[CurrentRound * Kinds + ChallengeTypeNum] = 0;
        // nothing may choose another round while the scene comes
        Game.Android_Back_Init();
        Game.ModeChange(MENU.Loading);
        Game.SceneLoad(scenes[ChallengeTypeNum], 0.5f);
        Game.SceneObjectActive(Game.Menu.go_ScreenBlack, true, 0.2f);
    }
}
