using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class GizmoTests
{
    [Theory, InlineData(true), InlineData(false)]
    public void Only_developers_see_the_sign_of_an_unseen_object(bool developer)
    {
        using var game = new GameRun(developer);
        GameRun.Run(0.1f);
        var unseen = new SceneObject("unseen") { Position = new(3, 1, 5) }.Add<DrawGizmos>();
        unseen.ImgName = "map_bollard";
        GameRun.Run(0.1f);
        List<Model> signs = [];
        unseen.Object.AllBelow(signs);
        Assert.Equal(developer ? [new(3, 1, -2)] : [], signs.Select(sign => sign.Object.Position));
    }
}
