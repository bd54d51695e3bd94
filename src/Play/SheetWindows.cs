using System.Numerics;
using Nightward.Engine;
using SkiaSharp;

namespace Nightward.Play;

/// <summary>All windows in one picture. Says which texts nobody could read.</summary>
static class SheetWindows
{
    /// <summary>Asked for in place of a window: every picture of content/icons with its name.</summary>
    const string Icons = "Icons";

    internal static int Draw(string only, string file, int language, int width, int height)
    {
        var preview = new WindowPreview { Language = language };
        Window.Open(width, height, "Nightward", devices: false);
        var pictures = new List<SKImage>();
        int problems = 0;
        if (only == Icons)
        {
            ShowIcons(preview.Root);
            pictures.Add(Sheet.Take());
        }
        else
            foreach (string name in only == "" ? WindowPreview.All : [only])
            {
                try { preview.Show(name); }
                catch (ContentError error)
                {
                    Console.WriteLine(error.Message);
                    problems++;
                    continue;
                }
                foreach (string problem in TextCheck.Problems())
                {
                    Console.WriteLine($"{name}: {problem}");
                    problems++;
                }
                pictures.Add(Sheet.Take());
            }
        Window.Close();
        if (pictures.Count > 0) Sheet.Save(pictures, file);
        return problems == 0 ? 0 : 1;
    }

    static void ShowIcons(SceneObject root)
    {
        string[] names = [.. Artworks.Names];
        int across = (int)MathF.Ceiling(MathF.Sqrt(names.Length * 1.9f));
        float cell = 1240f / across;
        for (int i = 0; i < names.Length; i++)
        {
            var at = new Vector3((i % across + 0.5f) * cell - 620, 350 - (i / across + 0.4f) * cell, 0);
            var picture = new SceneObject(names[i], root) { Layer = root.Layer, LocalPosition = at }.Add<Sprite>();
            (picture.Image, picture.Width, picture.Height) = (names[i], cell * 0.66f, cell * 0.66f);
            var name = new SceneObject("name", root) { Layer = root.Layer, LocalPosition = at - new Vector3(0, cell * 0.44f, 0) }.Add<Label>();
            (name.Text, name.Size, name.MaxWidth, name.Lines) = (names[i], 11, cell - 4, 1);
        }
        Loop.Frame(0);
    }
}
