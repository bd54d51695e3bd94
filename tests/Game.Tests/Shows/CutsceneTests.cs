using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The films of the menu, watched to their end and left before it.</summary>
public sealed class CutsceneTests : MenuTest
{
    static void Choose(int place)
    {
        Manager.Instance.SetStageMaxNum(0, place);
        Menu.SelectStage(place, 0);
        Menu.btn_GamePlayStart();
        GameRun.Run(0.2f);
    }

    static void AssertMap(int next, int progress)
    {
        GameRun.Run(0.5f);
        Assert.Equal((1, true, true, false), (Clock.Scale, Menu.MenuRay_Camera.Object.Active, Menu.go_ui_Menu.On, Menu.sc_ct_CutsceneList!.Object.On));
        Assert.Equal((next, progress), (Menu.CurrentNum, Manager.Instance.GetMaxStageNum(0)));
        Assert.DoesNotContain(Manager.Instance.sc_IconList!.sc_SpeechBubble_List, b => b.GetActive());
        Assert.Null(Log.FirstError);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_first_stage_follows_the_prologue(bool skipped)
    {
        Menu.btn_GamePlayStart();
        GameRun.Run(0.2f);
        Assert.True(Menu.sc_ct_CutsceneList!.go_Start.Active);
        if (skipped) GameRun.Tap("go_btn_Skip");
        GameRun.Until(() => Scenes.Current == "NW2_Stage_0", skipped ? 2 : 25, "the first stage");
        GameRun.Run(0.5f);
        Assert.Equal(1, Clock.Scale);
        Assert.Equal(57, Manager.Instance.GetBaseInfo(BASEINFOTYPE.StageKey));
    }

    [Fact]
    public void Hell_begins_with_the_prologue_too()
    {
        Menu.CurrentGroupNum = 1;
        Menu.btn_GamePlayStart();
        GameRun.Run(0.2f);
        Assert.True(Menu.sc_ct_CutsceneList!.go_Start.Active);
        GameRun.Tap("go_btn_Skip");
        GameRun.Until(() => Scenes.Current == "NW2_Stage_0", 2, "the first stage");
        Assert.Equal(1, Game.GetGroupNum());
    }

    [Theory, InlineData(2, false), InlineData(6, false), InlineData(6, true)]
    public void A_cutscene_opens_the_stage_behind_it(int place, bool skipped)
    {
        Choose(place);
        Assert.False(Menu.MenuRay_Camera.Object.Active);
        if (skipped) GameRun.Back();
        else
        {
            GameRun.Until(() => Widgets.FindShown("go_btn_Cutscene@1"), 30, "the end of the cutscene");
            GameRun.Run(1);
            GameRun.Tap("go_btn_Cutscene@1");
        }
        AssertMap(place + 1, place + 1);
    }

    /// <summary>Its marker shows it whenever he likes, and bears a sign until he has seen it.</summary>
    [Theory, InlineData(7, 10, 2, false), InlineData(14, 17, 3, false), InlineData(21, 24, 4, false), InlineData(7, 10, 2, true)]
    public void A_chapter_s_film_waits_at_its_marker_once_its_boss_is_beaten(int boss, int next, int film, bool hell)
    {
        int group = hell ? 1 : 0;
        Visit(boss + 3);
        csKey.SetInt(csKey.PP_STAGEMODE, group);
        Game.SetGroupNum(group);
        Game.SetStageMaxNum(group, next - 1);
        Game.SetCurrentStageNum(next - 1);
        Scenes.Load($"NW2_Stage_{boss}");
        GameRun.Until(Game.isGamePlay, 20, "the boss");
        for (int star = 0; star < 3; star++) Game.AddStar(star);
        Game.StageComplete(0);
        GameRun.LeaveResult();
        GameRun.Run(6);
        var marker = Menu.ChapterFilms[film - 2];
        Assert.Equal((false, true), (Menu.sc_ct_CutsceneList!.Object.On, marker.go_New!.On));

        foreach (bool again in new[] { false, true })
        {
            Menu.SetStage(marker);
            Assert.Equal((again, !again, false), (Menu.go_WatchAgain.Active, Menu.Label_Start.Object.Active, Menu.go_StartCost.Active));
            string announced = Menu.Label_ChosenFilm.Text;
            GameRun.Tap("btn_Start");
            GameRun.Run(0.2f);
            Assert.True(Menu.sc_ct_CutsceneList.go_List[film].Active);
            Assert.Equal(Menu.sc_ct_CutsceneList.Label_CutsceneNum.Text, announced);
            if (again) GameRun.Back();
            else
            {
                GameRun.Until(() => Widgets.FindShown("go_btn_Cutscene@1"), 30, "its end");
                GameRun.Run(1);
                GameRun.Tap("go_btn_Cutscene@1");
            }
            GameRun.Run(0.5f);
            Assert.Equal((next, group, next, false), (Menu.CurrentNum, Menu.CurrentGroupNum, Game.GetMaxStageNum(group), marker.go_New.On));
            Assert.Equal(Menu_MeshStageNum.STATE.None, marker.State);
        }
    }

    [Fact]
    public void A_new_film_that_he_watches_first_leaves_the_older_one_its_sign_even_after_a_log_out()
    {
        Reach(17);
        Assert.Equal([10, 17], NewFilms);
        Menu.SetStage(Menu.ChapterFilms[1]);
        GameRun.Tap("btn_Start");
        GameRun.Back();
        GameRun.Run(0.5f);
        Assert.Equal([10], NewFilms);
        Press("btn_Options", "btn_AccessInfo", "tm_Logout", "btn_Yes");
        GameRun.LogIn(takesDailyReward: false);
        Assert.Equal([10], NewFilms);
    }

    static IEnumerable<int> NewFilms => Menu.ChapterFilms.Where(film => film.go_New!.On).Select(film => film.Num);

    /// <summary>Written when films played by themselves. A newest place was remembered until a film that stood there had played.</summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(12, 0, 12)]
    [InlineData(17, 0, 0)]
    [InlineData(17, 0, 17, 17)]
    [InlineData(12, 17, 17, 17)]
    [InlineData(33, 4, 4)]
    [InlineData(33, 10, 10)]
    public void An_old_save_has_a_sign_only_at_the_film_that_was_still_to_come(int progress, int hell, int newest, params int[] signs)
    {
        Game.SetStageMaxNum(0, progress);
        Game.SetStageMaxNum(1, hell);
        csKey.SetInt(csKey.PP_STAGEMODE, hell > progress ? 1 : 0);
        csKey.SetInt(csKey.PP_FILM, newest);
        Game.SetBaseInfo(EnumList.BASEINFOTYPE.FilmsSeen, 0, false);
        Scenes.Load("1_Menu");
        GameRun.WaitForMenu();
        Assert.Equal(signs, NewFilms);
    }

    /// <summary>Written before the chapters had films. Records name stages by their place on the map.</summary>
    [Fact]
    public void An_old_save_finds_its_stage_and_its_stars_where_it_left_them()
    {
        SaveRecord.MaxStage.Write("24/17/0/0/0");
        SaveRecord.StageStar.Write("15/15/0/15/15/15/0/15/15/11/15/15/15/15/15/15/5/15/15/15", SaveRecord.StarFile(0, 0));
        SaveRecord.StageStar.Write("15/15/15/1/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0/0", SaveRecord.StarFile(0, 1));
        Restart();
        Assert.Equal(("Stage 23", 24, 22), (Menu.Label_ChosenStage.Text, Menu.CurrentNum, Menu.GetPlayStageSceneNum(Menu.CurrentNum, 0)));
        var starred = Menu.MeshStageNum.Where(marker => marker.Boss && marker.Num < 24);
        Assert.Equal([(7, 11), (14, 5), (16, 15), (21, 1)], starred.Select(marker => (Menu.GetPlayStageSceneNum(marker.Num, 0), Game.GetStageStar(0, marker.Num))));
        Assert.Equal(63, Data.GetStageStarNormal_Total(false));
        Menu.btn_ModeChange(Menu.go_btn_StageModeChange);
        Assert.Equal("Stage 16", Menu.Label_ChosenStage.Text);
        GameRun.Run(4);
        Assert.False(Menu.sc_ct_CutsceneList!.Object.On);
    }

    /// <summary>Its last half second slows the game down.</summary>
    [Theory, InlineData(0), InlineData(2), InlineData(32)]
    public void A_film_can_be_left_while_it_comes_to_rest(int place)
    {
        Choose(place);
        GameRun.Until(() => Clock.Scale < 0.85f, 70, "the slowing down");
        GameRun.Back();
        GameRun.Run(2);
        Assert.Equal((1, place == 0 ? "NW2_Stage_0" : "1_Menu"), (Clock.Scale, Scenes.Current));
        if (place > 0) AssertMap(Math.Min(place + 1, 32), place + 1);
    }

    [Fact]
    public void The_ending_leads_back_to_the_map()
    {
        Data.Local_Save_StageStar(0, 0, Info.GetStar_Int([true, true, false, true]));
        Choose(32);
        Assert.Equal("Morning", Audio.Track);
        GameRun.Until(() => Widgets.FindShown("Label_Stars"), 40, "his stars");
        var titles = World.First<EndingTitles>()!;
        // in all the stages that he has walked
        string dead = Num.Grouped(Data.Info_StageZombieCount[..30].Sum());
        Assert.Equal(("30", dead, "3"), (titles.Label_Stages.Text, titles.Label_Dead.Text, titles.Label_Stars.Text));
        GameRun.Until(() => Widgets.FindShown("btn_EndingClose"), 40, "the end of the story");
        GameRun.Tap("btn_EndingClose");
        AssertMap(32, 33);
        Assert.Equal(("Menu", false), (Audio.Track, titles.Object.On));
    }

    [Fact]
    public void The_mayor_leads_to_the_ending_and_the_night_is_over_from_then_on()
    {
        Visit(29);
        Game.SetStageMaxNum(1, 31);
        // nothing that a stage has taught counts as told
        foreach (var lesson in Enum.GetValues<TUTOLIST>().Where(lesson => lesson < TUTOLIST.FirstHell && lesson != TUTOLIST.AfterStory)) FileSaveLoad.SetTuto(lesson, true);
        StageVisit.Enter("NW2_Stage_29");
        GameRun.Until(Game.isGamePlay, 20, "the last stage");
        StageVisit.Stand(51, 7.5f);
        GameRun.Run(3);
        GameRun.LeaveResult();
        GameRun.Run(1);
        Assert.Equal((32, false, false), (Menu.CurrentNum, LighthouseBurns, Menu.go_Morning.On));

        GameRun.Tap("btn_Start");
        GameRun.Until(() => Widgets.FindShown("btn_EndingClose"), 70, "the end of the story");
        GameRun.Tap("btn_EndingClose");
        Assert.Equal((true, true, false), (Menu.go_Morning.On, Menu.go_WatchAgain.Active, Menu.Label_Start.Object.Active));

        // he is told what is left, in the morning even if he has left the game meanwhile
        Restart();
        GameRun.Run(0.5f);
        Assert.Equal((true, true, true), (Menu.go_Morning.On, Menu.go_TutoList[2].On, Menu.bStageClickState));
        GameRun.Tap("btn_HintHell");
        GameRun.Run(0.5f);
        Assert.Equal((1, 31, true, false), (Menu.CurrentGroupNum, Menu.CurrentNum, Menu.go_Mode_MeshUi[1].On, Menu.go_TutoList[2].On));
        Restart();
        AssertMap(32, 33);
        Assert.Equal((true, true, false), (LighthouseBurns, Menu.go_WatchAgain.Active, Menu.Label_Start.Object.Active));
        foreach (bool hell in new[] { true, false })
        {
            Menu.btn_ModeChange(Menu.go_btn_StageModeChange);
            GameRun.Run(0.3f);
            Assert.Equal(hell ? "Hell, → Story" : "Story, → Hell", $"{Menu.Label_Mode.Text}, {Menu.Label_OtherMode.Text}");
            Assert.Equal((hell, !hell, hell, true), (Menu.go_Mode_MeshUi[1].On, Menu.go_Morning.On, !Menu.sc_TreeMeshCtl.sc_Mesh_AniCtl_List_0[0].Object.GetBelow<Model>()!.Dark, LighthouseBurns));
        }

        // nothing lies behind the last mark, and every window has to bear that
        for (int slot = 0; slot < 6; slot++)
        {
            GameRun.Tap($"go_btn_MenuList@{slot}");
            GameRun.Run(1);
            GameRun.Back();
            GameRun.Run(1);
        }
        Menu.SelectStage(31, 0);
        GameRun.Tap("btn_Start");
        GameRun.Until(() => Menu.go_win_Alarm_NoEquipAnCard.On, 5, "the last stage once more");
    }
}
