using Nightward.Engine;

namespace Nightward.Game.Tests;

public class StageTests
{
    public StageTests()
    {
        Loop.Reset();
        Content.AddTypes(typeof(Stages).Assembly);
    }

    public static TheoryData<string> All => new(Stages.Names);

    [Theory, MemberData(nameof(All))]
    public void StageHasNoMistakes(string stage) => Assert.Empty(Stages.Check(stage).Select(m => m.Message));
}
