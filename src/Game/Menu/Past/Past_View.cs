using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A series of five earlier stages, drawn by chance and played one after the other. Lists of two hold normal stars first, then rare ones.</summary>
public sealed class Past_View : MenuWindow
{
    public const int StageCount = 5;

    /// <summary>By then the player has left enough stages behind to fill a series.</summary>
    const int OfferedFrom = 10;
    const int FirstDrawn = 2, Draws = 951, FallbackStage = 3, Shuffles = 10;
    /// <summary>Values of the record's `CompleteTime` that are no quarter of a day.</summary>
    const int Closed = -1, LongAgo = 0;
    const float SelectScale = 1.5f;

    static readonly Color unfinished = new(0.5f, 0.5f, 0.5f);

    public Past_Stage[] sc_Past_Stage = null!;
    public Label[] Label_StarCount = null!;
    public Sprite[] img_StarCount_Bg = null!;
    public SceneObject[] go_alarm = null!;
    public SceneObject go_btn_Start = null!, go_btn_Reset = null!;
    public Label Label_ResetTime = null!;
    /// <summary>The series with its buttons; what stands there until the service has sent it; the line with the time.</summary>
    public SceneObject go_Series = null!, go_Waiting = null!, go_Clock = null!;
    /// <summary>The chosen place, and the last one that may be chosen.</summary>
    [NotAuthored] public int SelectNum, MaxNum;
    [NotAuthored] public int[] StarCount = new int[2], StarMaxCount = new int[2];
    /// <summary>The service's time when the window opened, counted on by the window.</summary>
    [NotAuthored] public DateTime ServerTime;

    Sequence? co_ResetTime;

    static Past_Data Series => Data_Manager.Instance.Info_Past;
    static BackEnd_Manager Link => BackEnd_Manager.Instance;
    static int Progress => Manager.Instance.GetMaxStageNum(0);
    static bool IsComplete => Series.MaxStage >= StageCount;

    public override bool IsOffered => Progress >= OfferedFrom;

    public override void Shown()
    {
        go_Series.On = false;
        go_Waiting.On = true;
        Link.Past_Fetch();
        Run(IE_Open());
    }

    IEnumerator<Wait> IE_Open()
    {
        while (!Link.isPast()) yield return Wait.Frame;
        go_Waiting.On = false;
        if (Series.StageStarType.All(type => type == 0)) PastStage_Reset();
        ShowSeries();
    }

    void ShowSeries()
    {
        go_Series.Replay();
        for (int kind = 0; kind < go_alarm.Length; kind++)
        {
            go_alarm[kind].On = IsComplete;
            img_StarCount_Bg[kind].Tint = IsComplete ? Color.White : unfinished;
        }
        bool closed = Series.CompleteTime == Closed;
        for (int i = 0; i < StageCount; i++)
        {
            sc_Past_Stage[i].SetState(closed || Series.MaxStage < i ? Past_Stage.STATE.Lock : Past_Stage.STATE.Open, Series.StageStarType[i]);
            sc_Past_Stage[i].ShowPlayed(Series.StageNum[i], Series.StageInfo[i], i < Series.MaxStage);
        }
        SelectNum = MaxNum = closed ? -1 : Math.Min(Series.MaxStage, StageCount - 1);
        go_btn_Start.On = !closed;
        ui_Count_Update();
        ui_SelectMeshUpdate();
        ServerTime = BackEnd_Manager.GetCurrentTime();
        Stop(co_ResetTime);
        co_ResetTime = Run(IE_ResetTime());
    }

    /// <summary>A place of rare stars turns the two kinds round.</summary>
    public void ui_Count_Update()
    {
        Array.Clear(StarCount);
        Array.Clear(StarMaxCount);
        for (int i = 0; i < StageCount; i++)
        {
            if (Series.StageStarType[i] is not (Past_Stage.NormalStars or Past_Stage.RareStars)) continue;
            int common = Series.StageStarType[i] == Past_Stage.RareStars ? 1 : 0, special = 1 - common;
            StarCount[common] += Info.GetStarNormal_int_Count(Series.StageInfo[i]);
            StarCount[special] += Info.GetStarRare_int_Count(Series.StageInfo[i]);
            StarMaxCount[common] += 3;
            StarMaxCount[special] += 1;
        }
        for (int kind = 0; kind < StarCount.Length; kind++)
        {
            string gained = Num.Text(StarCount[kind]);
            Label_StarCount[kind].Text = $"{(StarCount[kind] < StarMaxCount[kind] ? $"[FF0000]{gained}[FFFFFF]" : gained)}/{Num.Text(StarMaxCount[kind])}";
        }
    }

    public void ui_SelectMeshUpdate()
    {
        for (int i = 0; i < StageCount; i++)
        {
            sc_Past_Stage[i].Object.LocalScale = new Vector3(i == SelectNum ? SelectScale : 1);
            sc_Past_Stage[i].go_Chosen.On = i == SelectNum;
        }
    }

    /// <summary>One new series for each quarter of a day.</summary>
    IEnumerator<Wait> IE_ResetTime()
    {
        while (true)
        {
            if (Series.CompleteTime != Quarter(ServerTime)) Series.CompleteTime = LongAgo;
            go_btn_Reset.On = IsComplete && Series.CompleteTime == LongAgo;
            go_Clock.On = Series.CompleteTime != LongAgo;
            int left = (Info.GetQuarterTimeCheck_Hour(ServerTime.Hour) + 1) * 3600 - 1 - (int)ServerTime.TimeOfDay.TotalSeconds;
            Label_ResetTime.Text = $"{Num.Text(left / 3600)}:{Num.Text(left / 60 % 60, "00")}:{Num.Text(left % 60, "00")}";
            yield return Manager.WaitForSecondsIgnoreTimeScale(1);
            ServerTime = ServerTime.AddSeconds(1);
        }
    }

    static int Quarter(DateTime time) => Info.GetQuarterTime_TotalNum(time.Year, time.DayOfYear, time.Hour);

    public void btn_Select(SceneObject _go)
    {
        int place = Info.GetSceneObjectNametoNum(_go.Name);
        if (place > MaxNum) return;
        Sound.Instance.Play(Sound.SOUNDMENU.StageSelect);
        SelectNum = place;
        ui_SelectMeshUpdate();
    }

    public void btn_Start()
    {
        if (Series.StageNum[SelectNum] <= 0)
        {
            Series.StageNum[SelectNum] = DrawStage();
            Link.SaveData_Past(null);
        }
        sc_Menu.OnPastPlay(SelectNum);
    }

    /// <summary>An ordinary stage behind the player that the series doesn't have yet.</summary>
    public static int DrawStage()
    {
        for (int i = 0; i < Draws; i++)
        {
            int stage = Rng.Int(FirstDrawn, Math.Min(Progress, sc_Menu.MeshStageNum.Length));
            var marker = sc_Menu.MeshStageNum[sc_Menu.GetMeshStageNum(stage, 0)];
            if (!Series.StageNum.Contains(stage) && !marker.Boss && marker.Type != Menu_MeshStageNum.TYPE.Cutscene && Menu.HasScene(stage)) return stage;
        }
        Log.Error("Data_Manager.Instance.Info_Past.StageNum over");
        return FallbackStage;
    }

    /// <summary>Ends a series that is complete, and begins the next.</summary>
    public void GetStar()
    {
        if (!IsComplete) return;
        Sound.Instance.Play(Sound.SOUNDMENU.GetStar_0);
        PastStage_Reset();
        ShowSeries();
    }

    /// <summary>Its stages stay, and one or two places, anywhere, have rare stars.</summary>
    public static void PastStage_Reset()
    {
        int rare = Rng.Int(0, 3) == 0 ? 2 : 1;
        int[] types = Series.StageStarType;
        Series.MaxStage = 0;
        Series.CompleteTime = Quarter(BackEnd_Manager.GetCurrentTime());
        Array.Clear(Series.StageInfo);
        for (int i = 0; i < StageCount; i++) types[i] = i < rare ? Past_Stage.RareStars : Past_Stage.NormalStars;
        for (int i = 0; i < Shuffles; i++)
        {
            int one = Rng.Int(0, StageCount), other = Rng.Int(0, StageCount);
            (types[one], types[other]) = (types[other], types[one]);
        }
        Link.SaveData_Past(null);
    }
}
