using Nightward.Engine;
using Nightward.Service;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public sealed class PastTests() : MenuTest(10)
{
    static Past_View View => Menu.sc_Past_View!;
    static Past_Data Series => Data.Info_Past;

    static void Open()
    {
        GameRun.Tap(View.go_MenuButton!.Get<Button>()!);
        GameRun.Until(() => View.go_Series.Active, 5, "the series");
        GameRun.Run(0.5f);
    }

    [Fact]
    public void A_won_replay_opens_the_next_place_and_leaves_the_map_as_it_was()
    {
        int reached = Game.GetMaxStageNum(0), keys = Of(BASEINFOTYPE.StageKey);
        int[] stars = [.. Data.stage.Cast<int>()];
        Open();
        Series.StageStarType[0] = Past_Stage.NormalStars;
        GameRun.Tap("sc_Past_Stage@1");
        Assert.Equal(0, View.SelectNum);
        GameRun.Tap("go_btn_Start");
        GameRun.Back();
        GameRun.Until(Game.isGamePlay, 20, "the play");
        int stage = Series.StageNum[0];
        Assert.Equal(($"NW2_Stage_{Menu.GetPlayStageSceneNum(stage, 0)}", 10, 0), (Scenes.Current, csKey.GetInt(csKey.PP_SCENENUM), Game.GetCurrentStageStar()));
        Assert.Equal([false, true], Game.Display!.go_img_EndStarList.Select(place => place.Active));
        Assert.Equal(Info.GetMoneyValue(stage), Game.GetMoneyValue());

        Game.AddStar(1);
        Game.StageComplete(0);
        GameRun.LeaveResult();
        GameRun.Until(() => View.go_Series.Active, 5, "the series");
        Assert.Equal((1, reached, reached, keys), (View.SelectNum, Game.GetMaxStageNum(0), Menu.CurrentNum, Of(BASEINFOTYPE.StageKey)));
        Assert.Equal(stars, Data.stage.Cast<int>());
        Assert.Equal((15, 0), (Game.GetStageStar(0, stage), Log.Errors));
        Assert.Null(Data.PastPlace);

        int[] types = Series.StageStarType;
        Restart();
        Open();
        Assert.Equal((1, stage), (Series.MaxStage, Series.StageNum[0]));
        Assert.Equal([false, true, false, false], Info.GetStar_bool(Series.StageInfo[0]));
        Assert.Equal(types, Series.StageStarType);
    }

    [Fact]
    public void A_complete_series_counts_its_stars_and_is_renewed_in_the_next_quarter_of_the_day()
    {
        Open();
        GameRun.Back();
        (Series.MaxStage, Series.StageStarType, Series.StageInfo, Series.StageNum) = (5, [1, 2, 1, 1, 1], [15, 11, 15, 15, 15], [3, 4, 5, 7, 8]);
        Open();
        Assert.Equal(["[FF0000]12[FFFFFF]/13", "7/7"], View.Label_StarCount.Select(label => label.Text));
        Assert.False(View.go_btn_Reset.On);

        View.ServerTime = View.ServerTime.Date + new TimeSpan(17, 59, 58);
        GameRun.Until(() => View.Label_ResetTime.Text == "0:00:00", 2, "the last second");
        Assert.False(View.go_btn_Reset.On);
        GameRun.Until(() => View.Label_ResetTime.Text == "5:59:59", 2, "the next quarter");
        GameRun.Tap("go_btn_Reset");
        Assert.Equal((0, 0, 0, false), (Series.MaxStage, Series.StageInfo.Sum(), View.SelectNum, View.go_btn_Reset.On));
        Assert.Equal([3, 4, 5, 7, 8], Series.StageNum);

        int[] rare = [.. Enumerable.Range(0, 60).Select(_ =>
        {
            Past_View.PastStage_Reset();
            return Series.StageStarType.Count(type => type == Past_Stage.RareStars);
        })];
        Assert.Equal([1, 2], rare.Distinct().Order());
    }

    [Fact]
    public void A_clock_that_was_ahead_once_holds_no_series_back()
    {
        Open();
        GameRun.Back();
        (Series.MaxStage, Series.CompleteTime) = (5, Info.GetQuarterTime_TotalNum(View.ServerTime.Year + 2, 1, 0));
        Open();
        Assert.True(View.go_btn_Reset.On);
    }

    [Fact]
    public void What_the_service_did_not_get_is_sent_after_the_next_start()
    {
        Open();
        Line.Fails = operation => operation == "UpdateRow" ? 503 : null;
        BackEnd_Manager.Instance.SaveData_Past(null);
        Restart();
        GameRun.Run(2);
        Assert.True(BackEnd_Manager.Instance.SendAll());
    }

    [Fact]
    public void A_past_stage_costs_no_keys()
    {
        Game.SetBaseInfo(BASEINFOTYPE.StageKey, 2, false);
        Open();
        GameRun.Tap("go_btn_Start");
        GameRun.Until(Game.isGamePlay, 20, "the play");
        Assert.Equal(2, Of(BASEINFOTYPE.StageKey));
    }

    [Fact]
    public void After_the_ending_past_stages_are_as_hard_as_the_last_one()
    {
        Game.SetStageMaxNum(0, Game.Info_StageType.Type.Count);
        Open();
        Series.StageStarType[0] = Past_Stage.RareStars;
        GameRun.Tap("go_btn_Start");
        GameRun.Until(Game.isGamePlay, 20, "the play");
        Assert.Equal("Hard", Game.Display!.Label_StageLevel.Text);
        Assert.Equal([false, true], Game.Display.go_img_EndStarList.Select(place => place.Active));
    }

    [Fact]
    public void Bosses_cutscenes_and_stages_of_the_series_are_never_drawn()
    {
        Series.StageNum = [4, 10, 0, 0, 0];
        Assert.Equal([3, 5, 7, 8, 11], Enumerable.Range(0, 200).Select(_ => Past_View.DrawStage()).Distinct().Order());
        Game.SetStageMaxNum(0, 3);
        Assert.Equal((3, 1), (Past_View.DrawStage(), Log.Errors));
        Log.Clear();
        Visit(7);
        Assert.False(View.go_MenuButton!.Active);
    }

    [Fact]
    public void Nothing_is_begun_until_the_service_has_answered()
    {
        var line = game.RestartOnLine();
        GameRun.WaitForMenu();
        line.Fails = operation => operation == nameof(IGameService.InsertRow) ? 500 : null;
        View.Open();
        View.Close();
        View.Open();
        GameRun.Run(0.2f);
        Assert.Equal((true, false), (View.go_Waiting.Active, View.go_Series.Active));
        line.Fails = _ => null;
        line.Calls.Clear();
        GameRun.Until(() => View.go_Series.Active, 5, "the series");
        GameRun.Run(2);
        Assert.Single(line.Calls, call => call is (nameof(IGameService.InsertRow), ["Past", ..]));
    }
}
