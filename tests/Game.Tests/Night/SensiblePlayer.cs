using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.MenuTest;

namespace Nightward.Game.Tests;

/// <summary>Somebody between two stages: he takes what the game offers, wears the better thing and spends what he has, all by taps.
/// He reads the records where a person reads the screen. Each of his habits tells whether it found something to do.</summary>
/// <param name="watchesVideos">For the day's free boxes; no others.</param>
sealed partial class SensiblePlayer(bool watchesVideos = true)
{
    const string Shop = "go_btn_MenuList@0", Skills = "go_btn_MenuList@1", Bags = "go_btn_MenuList@2", Runes = "go_btn_MenuList@3", Quests = "go_btn_MenuList@4";
    const int KeysInHand = 2 * Info.StageKey_OnePlay, MostDeeds = 200;

    /// <summary>Steps, levels, skills and boxes that he has paid for.</summary>
    public int Bought { get; private set; }

    static Manager Game => Manager.Instance;
    static Menu Menu => Game.sc_Menu!;
    static int Keys => Held(ETC_ITEMTYPE.StageKey);
    static int Money => MenuTest.Money;

    public void Prepare()
    {
        Func<bool>[] habits =
        [
            TakeDailyReward, FollowHints, WatchFilm, Claim, GetKeys, OpenBoxes, Wear, Merge, Dismantle, Learn, JoinRunes, SetRune, RaiseLevel, Upgrade, Exchange, UpgradeAccount
        ];
        for (int deeds = 0; Array.Find(habits, habit => habit()) is { } done; deeds++) Assert.True(deeds < MostDeeds, $"{done.Method.Name} leads nowhere");
    }

    /// <summary>What a newcomer does between two stages: he follows the hints and wears what he has found, unless he doesn't even do that.</summary>
    public static void PrepareLittle(bool wears)
    {
        while (TakeDailyReward() || FollowHints() || WatchFilm() || GetKeys() || wears && Wear()) { }
    }

    /// <summary>Starts the newest stage of the story or of hell, and watches the films on the way to it.</summary>
    public static void Start(bool hell)
    {
        if (Menu.CurrentGroupNum == 1 != hell) Press("go_btn_StageModeChange");
        if (Menu.go_TutoList[3].Active) Press("btn_HintFirstHell");
        while (Menu.GetCutscene(Menu.CurrentNum, 0)) Watch("go_btn_Cutscene@1");
        Assert.Equal(Game.GetMaxStageNum(hell ? 1 : 0), Menu.CurrentNum);
        Press("btn_Start");
        if (Widgets.FindShown("go_btn_CardStart")) Press(Held(ETC_ITEMTYPE.Card_1) > 0 ? "btn_Card@1" : "btn_Card@0", "go_btn_CardStart");
        else if (Widgets.FindShown("btn_StartStage")) Press("btn_StartStage");
        GameRun.Until(Game.isGamePlay, 40, "the stage");
    }

    public static void Watch(string end)
    {
        Press("btn_Start");
        GameRun.Until(() => Widgets.FindShown(end), 80, "the end of the film");
        GameRun.Run(1);
        Press(end);
        GameRun.WaitForMenu();
    }

    /// <summary>The one at the end of a chapter, where its marker bears the sign.</summary>
    static bool WatchFilm()
    {
        if (Array.Find(Menu.ChapterFilms, film => film.go_New!.On) is not { } film) return false;
        Menu.SetStage(film);
        Watch("go_btn_Cutscene@1");
        return true;
    }

    static void Leave()
    {
        for (int tries = 0; Game.GetMode() != MENU.Map || !Menu.go_ui_Menu.Active; tries++)
        {
            Assert.True(tries < 6, $"the back key doesn't lead out of {Game.GetMode()}");
            GameRun.Back();
            GameRun.Run(1.2f);
        }
    }

    static bool TakeDailyReward()
    {
        if (Menu.sc_Attendance_View is not { win_Attendance.On: true } calendar) return false;
        Press("go_btn_GetItem");
        GameRun.Until(() => !calendar.win_Attendance.On, 3, "the end of the calendar");
        GameRun.Run(0.5f);
        return true;
    }

    static bool FollowHints()
    {
        // a lesson lets his stars fly in first
        if (Menu.go_TutoList[0].Active || Menu.go_TutoList[1].Active)
            GameRun.Until(() => Widgets.FindShown("btn_HintSkill") || Widgets.FindShown("btn_HintBag"), 5, "the lesson");
        if (Menu.go_TutoList[0].Active) Press("btn_HintSkill", "btn_TutoBag", "btn_TutoUpgrade");
        else if (Menu.go_TutoList[1].Active)
        {
            Press(Menu.go_TutoList[1].GetBelow<Button>()!);
            GameRun.Run(1);
            while (Array.Find(Game.sc_Bag!.go_Tuto_Array, hint => hint.Active) is { } hint) Press(hint.GetBelow<Button>()!);
        }
        else return false;
        Leave();
        return true;
    }

    static bool Claim()
    {
        Quest_View view = Menu.sc_Quest_View!;
        int tab = Array.FindIndex([0, 1, 2], view.Alarm_Complete);
        if (tab < 0 || !Widgets.FindShown(Quests)) return false;
        Press(Quests, $"btn_QuestType@{tab}");
        Press(tab == 0 ? view.sc_Mission.img_btn_Bg[Quest_Mission.IsDone(0) ? 0 : 1]
            : (tab == 1 ? view.Quest_Hunter : view.Quest_Collect).First(row => row.IsDone).btn_GetBtn);
        Leave();
        return true;
    }
}
