using System.Numerics;
using Nightward.Engine;
using Nightward.Game;
using SkiaSharp;

namespace Nightward.Play;

/// <summary>Every theme of content/scenery on the same short stage, with somebody in it.</summary>
static class SheetScenery
{
    static readonly string[] street =
    [
        "stage \"Sheet\"", "width 0.5 30", "floor -4 36 @0", "floor 7 11 @1", "ladder 11.3 @0 top=@1+0.5", "block 4 4.5 @0 0.4", "block 4.5 5.3 @0 0.7",
        "climb 14 @0-1", "mass 14.3 20.7 @0-1", "climb 20.7 @0-1", "solid 30 31 -0.1 9",
        "light 2 1.3", "light 6.2 1.35", "light 9.5 1.1", "light 12.8 1.35", "light 17 2.8", "light 22.3 1.4", "light 26 1.3",
    ];

    static readonly float[] places = [3.2f, 9, 16.5f];

    internal static int Draw(string only, string file)
    {
        Window.Open(1280, 720, "Nightward", devices: false);
        var pictures = new List<SKImage>();
        foreach (string theme in Names(only))
        {
            Loop.Reset();
            Session.UseContent();
            var plan = Stages.Preview("Sheet", [.. street, $"scenery {theme} seed=3"]).Plan;
            Lights.Gather += plan.Shine;
            var camera = new SceneObject("camera").Add<Camera>();
            (camera.EyeDistance, camera.EyeHeight) = (12, 1.5f);
            new SceneObject("rain").Add<Rain>();
            foreach (float x in places)
            {
                float floor = x > 14 ? Info.FloorHeight : 0;
                Stand("gunner_0", x, floor, 90);
                Stand("zombie_000_00", x + 1.6f, floor, -90);
                Stand("zombie_001_02", x + 2.2f, floor, -90);
                camera.Object.Position = new(x + 0.38f, floor + 0.56f, -20);
                for (int i = 0; i < 20; i++) Loop.Frame(1 / 60f);
                pictures.Add(Sheet.Take());
            }
            Lights.Gather -= plan.Shine;
        }
        Window.Close();
        Sheet.Save(pictures, file);
        return 0;
    }

    static IEnumerable<string> Names(string only) =>
        only.Length > 0
            ? [only]
            : Directory.GetFiles(Content.PathOf("scenery"), "*.theme").Select(path => Path.GetFileNameWithoutExtension(path)).Order(StringComparer.Ordinal);

    static void Stand(string body, float x, float y, float turn)
    {
        var o = new SceneObject(body) { Position = new(x, y, 0), Rotation = Turn.Degrees(0, turn, 0) };
        o.Add<Shadow>().Floors = "BG";
        o.Add<Figure>().Body = body;
        o.Add<FigureAnimator>().Play(turn > 0 ? "idle" : "walk", 0, 0, x * 0.37f % 1);
    }
}
