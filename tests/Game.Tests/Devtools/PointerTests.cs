using Nightward.Engine;
using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// <summary>Without a keyboard, by pressing only what the screen shows, with each kind of move control.</summary>
public sealed class PointerTests(ITestOutputHelper output) : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(BotHands.Mouse, 0)]
    [InlineData(BotHands.Finger, 0), InlineData(BotHands.Finger, 1), InlineData(BotHands.Finger, 2)]
    [InlineData(BotHands.Thumbs, 0), InlineData(BotHands.Thumbs, 1), InlineData(BotHands.Thumbs, 2)]
    public void The_first_five_stages_are_cleared(BotHands hands, int controls)
    {
        GameRun.LogIn(false);
        Manager.Instance.Ctl_Num = controls;
        Rng.Seed(1);
        for (int stage = 0; stage < 5; stage++)
        {
            StageVisit.Enter($"NW2_Stage_{stage}");
            var bot = new Bot(hands: hands);
            GameRun.Clear(frame: 1 / 30f, bot: bot);
            output.WriteLine(bot.ToString());
            GameRun.LeaveResult();
        }
    }
}
