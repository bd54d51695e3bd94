using Nightward.Engine;
using Nightward.Game;
using SkiaSharp;

namespace Nightward.Play;

/// <summary>A stage from its left to its right end, two floors and a half high, as it is lit in play.</summary>
static class SheetStages
{
    const float Size = 2.5f;

    internal static int Draw(string stage, string file)
    {
        Loop.Reset();
        Session.UseContent();
        if (!Stages.Names.Contains(stage)) throw new ArgumentException($"there is no stage \"{stage}\"");
        foreach (var mistake in Stages.Check(stage)) Console.WriteLine(mistake.Message);
        Window.Open(1280, 720, "Nightward", devices: false);
        var plan = Stages.Preview(stage).Plan;
        Lights.Gather += plan.Shine;
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.Size, camera.EyeDistance, camera.EyeHeight) = (Size, 12, 1.5f);
        var pictures = new List<SKImage>();
        float step = 2 * Size * camera.Aspect;
        for (float x = plan.Left - 1 + step / 2; x - step / 2 < plan.Right; x += step)
        {
            camera.Object.Position = new(x, Size - 0.8f, -20);
            for (int i = 0; i < 3; i++) Loop.Frame(1 / 60f);
            pictures.Add(Sheet.Take());
        }
        Window.Close();
        Sheet.Save(pictures, file);
        return 0;
    }

    /// <summary>What a player sees of each stage of the map before it starts.</summary>
    internal static int DrawPlaces(string file)
    {
        Loop.Reset();
        Session.UseContent();
        Window.Open(640, 360, "Nightward", devices: false);
        var place = Content.Template("templates/PlacePicture")!.Copy().Get<PlacePicture>()!;
        var pictures = new List<SKImage>();
        for (int i = 0; Stages.Names.Contains($"NW2_Stage_{i}"); i++)
        {
            place.Open($"NW2_Stage_{i}");
            for (int frame = 0; frame < 30; frame++) Loop.Frame(1 / 60f);
            pictures.Add(Sheet.Take());
        }
        Window.Close();
        Sheet.Save(pictures, file);
        return 0;
    }
}
