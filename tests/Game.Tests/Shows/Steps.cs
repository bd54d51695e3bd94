using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>Shows from the words of their authors.</summary>
static class Steps
{
    /// <summary>Lines are parted by semicolons.</summary>
    public static Info_ShowInfo Read(string text)
    {
        List<ContentError> mistakes = [];
        var lines = StageLine.Read("test.show", ["length 3", .. text.Split(';')], mistakes);
        Assert.Empty(mistakes);
        return ShowFile.ReadShow(lines);
    }

    /// <summary>Something beside the units that plays shows.</summary>
    public static ShowPlay NewPlayer(float x = 0)
    {
        var player = new SceneObject("player") { Position = new(x, 0, 0) }.Add<ShowPlay>();
        player.AnimationType = ShowPlay.ANITYPE.None;
        return player;
    }
}
