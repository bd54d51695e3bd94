using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>What zombies say in an ambush, to a player who runs up and never stops shooting.</summary>
public sealed class WakeTests : IDisposable
{
    readonly GameRun game = new();

    public void Dispose() => game.Dispose();

    [Theory, InlineData("NW2_Stage_15", 18, 0, 351), InlineData("NW2_Stage_18", 7, 0, 66), InlineData("NW2_Stage_20", 11, 3, 68)]
    public void They_are_heard_before_they_fall(string scene, float x, float y, int talk)
    {
        GameRun.LogIn(false);
        StageVisit.Enter(scene);
        GameRun.Until(() => Scenes.Current == scene && Manager.Instance.isGamePlay(), 20, "the stage");
        StageVisit.Stand(x, y);
        string line = Text_Localization.GetLocalizationText(Text_Localization.TYPE.Talk, talk, -1);
        Input.Feed.KeyDown(Actions.MoveRight.Key);
        Input.Feed.KeyDown(Actions.LeftGun.Key);
        GameRun.Until(IsShown, 10, line);
        GameRun.Run(1.5f);
        Assert.True(IsShown(), $"\"{line}\" was cut short");

        bool IsShown() => Manager.Instance.sc_IconList!.sc_SpeechBubble_List.Any(bubble => bubble.Object.Active && bubble.Label_Speech.Text == line);
    }
}
