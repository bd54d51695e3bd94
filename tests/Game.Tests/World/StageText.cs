using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>What stands in the files of stages.</summary>
static class StageText
{
    public static IEnumerable<string> OfTheMap => Stages.Names.Where(name => name.StartsWith("NW2_Stage_", StringComparison.Ordinal));

    public static List<StageLine> Of(string scene) => StageLine.Read(scene, File.ReadAllLines(Content.PathOf(StageLoader.FileOf(scene))), []);
}
