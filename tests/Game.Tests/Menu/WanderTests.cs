using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>A player who presses whatever the menu and its windows offer.</summary>
public sealed class WanderTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static Manager Manager => Manager.Instance;

    static bool IsOnTop(Widget? widget) => widget && Widgets.CenterOf(widget) is var at && Widgets.At(at.X, at.Y) == widget;

    static bool IsOnMap => Manager.sc_Menu!.bStageClickState && IsOnTop(Widgets.FindShown("btn_Start"));

    static List<Button> Offered() => [.. World.All<Button>().Where(b => b.Object.Active && IsOnTop(b) && !LeadsOut(b.Object.Name) && b.Object != Manager.sc_Menu!.sc_Past_View!.go_btn_Start)];

    /// <summary>A beginner's stages start without the window before them.</summary>
    static bool LeadsOut(string button) => button is "btn_StartStage" or "tm_Logout" || button == "btn_Start" && (Manager.GetMaxStageNum(0) <= 4 || Manager.sc_Menu!.CurrentNum == 0);

    /// <summary>Nothing is called for him: hints, cutscenes and windows stand in his way as in
    /// anybody's. He looks at what he owns only when he has died.</summary>
    [Fact]
    public void A_new_player_comes_through_the_first_chapter_by_the_buttons_that_he_is_shown()
    {
        string[] wanted = ["btn_HintSkill", "btn_HintBag", "go_btn_Cutscene@1", "btn_StartStage", "btn_Start"];
        GameRun.LogIn(takesDailyReward: false);
        for (int presses = 0; Manager.GetMaxStageNum(0) < 7; presses++)
        {
            GameRun.Run(1);
            Assert.True(presses < 200, $"he gets no farther than mark {Manager.GetMaxStageNum(0)}; {Log.FirstError}");
            if (Scenes.Current != "1_Menu")
            {
                GameRun.Clear(mayDie: true);
                bool died = Manager.GetMode() == MENU.YouDie;
                GameRun.LeaveResult();
                if (!died) continue;
                GameRun.WaitForMenu();
                new SensiblePlayer().Prepare();
            }
            else if (wanted.Select(Widgets.FindShown).FirstOrDefault(IsOnTop) is { } button) GameRun.Tap(button);
            else if (Offered() is [var only]) GameRun.Tap(only);
            else GameRun.Back();
        }
        Assert.Equal((true, true, 0), (FileSaveLoad.GetTuto(TUTOLIST.Skill), FileSaveLoad.GetTuto(TUTOLIST.Equip_Gun_1), Log.Errors));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(13)]
    public void Nothing_breaks_and_every_window_leads_back_to_the_map(int progress)
    {
        GameRun.LogIn(takesDailyReward: false);
        if (progress > 0) TypicalPlayer.At(Menu.GetPlayStageSceneNum(progress, 0)).Equip();
        Manager.SetStageMaxNum(0, progress);
        Manager.SetCurrentStageNum(progress);
        Data_Manager.Instance.stage[0, progress] = 15;
        Manager.SetBaseInfo(BASEINFOTYPE.CashCount, 500, false);
        Scenes.Load("1_Menu");
        GameRun.Run(1);

        var chance = new Random(progress);
        var pressed = new List<string>();
        for (int walk = 0; walk < 25; walk++)
        {
            pressed.Clear();
            for (int press = 0; press < 12; press++) PressAny();
            // a hint may insist on its button
            for (int tries = 0; !IsOnMap; tries++)
            {
                Assert.True(tries < 60, $"no way back after {string.Join(", ", pressed)}");
                if (tries % 6 == 5) PressAny();
                else GameRun.Back();
                GameRun.Run(0.3f);
            }
            Assert.True(Log.Errors == 0, $"{Log.FirstError} after {string.Join(", ", pressed)}");
        }

        void PressAny()
        {
            if (Offered() is { Count: > 0 } buttons)
            {
                Button button = buttons[chance.Next(buttons.Count)];
                pressed.Add(button.Object.Name);
                GameRun.Tap(button);
            }
            GameRun.Run(0.3f);
        }
    }
}
