using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// A player who presses whatever the menu and its windows offer.
public sealed class WanderTests : IDisposable
{
    /// These lead out of the menu.
    static readonly string[] exits = ["btn_Start", "btn_StartStage", "tm_Logout"];

    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    static Manager Manager => Manager.Instance;

    static bool IsOnTop(Widget? widget) => widget && Widgets.CenterOf(widget) is var at && Widgets.At(at.X, at.Y) == widget;

    static bool IsOnMap => Manager.sc_Menu!.bStageClickState && IsOnTop(Widgets.FindShown("btn_Start"));

    static List<Button> Offered() => [.. World.All<Button>().Where(b => b.Object.Active && IsOnTop(b) && !exits.Contains(b.Object.Name))];

    [Theory, Trait("Speed", "Slow")]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(13)]
    public void Nothing_breaks_and_every_window_leads_back_to_the_map(int progress)
    {
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Manager.GetMode() == MENU.Map, 60, "the menu");
        if (progress > 0) TypicalPlayer.At(Menu.GetPlayStageSceneNum(progress, 0)).Equip();
        Manager.SetStageMaxNum(0, progress);
        Manager.SetCurrentStageNum(progress);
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
