using System.Globalization;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The scenes that are written as stages: one text file below content/stages for each.</summary>
public static class Stages
{
    const string OfTheMap = "NW2_Stage_";

    static readonly string[] beginnings = [OfTheMap, "TestStage_", "Challenge_SceneKill_"];

    /// <summary>All stages there are, by the names of their scenes.</summary>
    public static IEnumerable<string> Names =>
        Directory.GetFiles(Content.PathOf("stages"), "*.stage").Select(path => Path.GetFileNameWithoutExtension(path)).Order(StringComparer.Ordinal);

    /// <summary>Which one of its kind it is, as its name ends: 13 of NW2_Stage_13, and none of those that are alone.</summary>
    internal static int? NumberOf(string scene) => int.TryParse(scene.AsSpan(scene.LastIndexOf('_') + 1), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;

    /// <summary>Lets scenes of these names, and whatever else has a stage file, be built from it.</summary>
    public static void Install()
    {
        foreach (string beginning in beginnings.Concat(Names)) Scenes.AddMaker(beginning, Load);
    }

    /// <summary>All mistakes of a stage, and what the map misses of it. With those alone it can be played.</summary>
    public static List<ContentError> Check(string scene) => Check(scene, File.ReadAllLines(Content.PathOf(StageLoader.FileOf(scene))));

    internal static List<ContentError> Check(string scene, string[] texts)
    {
        using var building = World.Build();
        var stage = StageLoader.Build(scene, texts, _ => true, hell: false);
        stage.Root.Destroy();
        if (stage.Mistakes.Count == 0)
        {
            stage = StageLoader.Build(scene, texts, _ => true, hell: true);
            stage.Root.Destroy();
        }
        if (scene.StartsWith(OfTheMap, StringComparison.Ordinal)) stage.Mistakes.AddRange(stage.Plan.Sign.Gaps.Select(gap => new ContentError(StageLoader.FileOf(scene), 0, gap)));
        return stage.Mistakes;
    }

    /// <summary>How many zombies wait in a stage or are called into it: a speed clear pays for so many.</summary>
    public static int ZombieCount(string scene)
    {
        using var building = World.Build();
        var stage = StageLoader.Build(scene);
        int count = stage.Root.Get<MapCombineCheck>()!.ZombieCount + stage.Called.Count;
        stage.Root.Destroy();
        return count;
    }

    /// <summary>The ground of a stage and what stands on it.</summary>
    internal static (StagePlan Plan, StageMarks Marks) Survey(string scene)
    {
        using var building = World.Build();
        var stage = StageLoader.Build(scene);
        stage.Root.Destroy();
        return (stage.Plan, stage.marks);
    }

    /// <summary>Brings a stage into the world for a look at it: all of its blocks, without anything
    /// that plays. Its mistakes are none of the viewer's business.</summary>
    public static (SceneObject Root, StagePlan Plan) Preview(string scene) => Preview(scene, File.ReadAllLines(Content.PathOf(StageLoader.FileOf(scene))));

    /// <summary>The same for a stage that is in no file.</summary>
    public static (SceneObject Root, StagePlan Plan) Preview(string scene, string[] texts)
    {
        using var building = World.Build();
        var stage = StageLoader.Build(scene, texts);
        Scenery.Dress(stage.Plan, stage.Root.Get<MapCombineCheck>()!);
        stage.Root.Keep(static c => c.GetType().Assembly == typeof(Component).Assembly);
        return (stage.Root, stage.Plan);
    }

    /// <summary>A stage with mistakes is refused, and the player is back in the menu.</summary>
    static void Load(string scene)
    {
        if (!Content.Exists(StageLoader.FileOf(scene)))
        {
            Refuse([new(StageLoader.FileOf(scene), 0, "the file is missing")]);
            return;
        }
        var stage = StageLoader.Build(scene);
        if (stage.Mistakes.Count > 0)
        {
            stage.Root.Destroy();
            Refuse(stage.Mistakes);
        }
        // without a window nobody sees it
        else if (Window.IsOpen) Scenery.Dress(stage.Plan, stage.Root.Get<MapCombineCheck>()!);
    }

    static void Refuse(List<ContentError> mistakes)
    {
        foreach (var mistake in mistakes) Log.Error(mistake.Message);
        Scenes.Load("1_Menu");
    }
}
