using System.Numerics;
using System.Text.Json;
using Nightward.Engine;
using Nightward.Game;
using Nightward.Service;
using SkiaSharp;

namespace Nightward.Play;

/// Every window of content/windows as its author wrote it, without its code. Says which texts nobody could read.
static class SheetWindows
{
    const int Columns = 3, Gap = 12;
    /// Asked for in place of a window: every picture of content/icons with its name.
    const string Signs = "Icons";

    static readonly string[] languages = ["en", "zh", "ja", "ru", "ko", "tw"];
    static readonly string[] columns = ["English", "ChineseSimplified", "Japan", "Russian", "Korea", "ChineseTraditional"];
    static readonly Dictionary<Text_Localization.TYPE, string> charts = new()
    {
        [Text_Localization.TYPE.System] = "System_New",
        [Text_Localization.TYPE.Talk] = "Talk",
        [Text_Localization.TYPE.Item] = "ItemInfo",
    };

    internal static int Draw(string only, string file, int language, int width, int height)
    {
        Loop.Reset();
        Content.AddTypes(typeof(Manager).Assembly);
        Fonts.Language = languages[language];
        Window.Open(width, height, "Nightward", devices: false);
        var texts = ReadTexts(columns[language]);
        var canvas = MakeInterface();
        var pictures = new List<SKImage>();
        int problems = 0;
        if (only == Signs)
        {
            MakeSigns(canvas);
            Loop.Frame(0);
            Loop.Frame(0);
            pictures.Add(Take());
        }
        foreach (string name in Names(only))
        {
            SceneObject window;
            try { window = Content.Preview("windows/" + name, canvas, c => IsWanted(c, texts)); }
            catch (ContentError error)
            {
                Console.WriteLine(error.Message);
                problems++;
                continue;
            }
            for (int i = 0; i < 60; i++) Loop.Frame(1 / 60f);
            foreach (string problem in TextCheck.Problems())
            {
                Console.WriteLine($"{name}: {problem}");
                problems++;
            }
            pictures.Add(Take());
            window.Destroy();
        }
        Window.Close();
        if (pictures.Count > 0) Save(pictures, file);
        return problems == 0 ? 0 : 1;
    }

    static IEnumerable<string> Names(string only) => only switch
    {
        Signs => [],
        "" => Directory.GetFiles(Content.PathOf("windows"), "*.xml").Select(path => Path.GetFileNameWithoutExtension(path)).Order(StringComparer.Ordinal),
        _ => [only],
    };

    /// Widgets only. Texts that are the same in every game are filled in here, all others are the author's samples.
    static bool IsWanted(Component c, Dictionary<(Text_Localization.TYPE, int), string> texts)
    {
        if (c is ui_WidgetText_Localization t && (t.Label_Text ? t.Label_Text : t.Get<Label>()) is { } label) label.Text = texts.GetValueOrDefault((t.Type, t.TextNum), $"no text {t.TextNum}");
        return c.GetType().Assembly == typeof(Component).Assembly;
    }

    static SceneObject MakeInterface()
    {
        int layer = Layers.Number("UI");
        var eye = new SceneObject("eye") { LocalPosition = new(0, 1000, 0) }.Add<Camera>();
        (eye.Interface, eye.Size, eye.Layers) = (true, 1, 1 << layer);
        var root = new SceneObject("interface") { Layer = layer, LocalPosition = new(0, 1000, 1) };
        root.Add<Canvas>();
        var back = new SceneObject("back", root) { Layer = layer }.Add<Sprite>();
        (back.Image, back.Width, back.Height, back.Depth, back.Tint) = ("Scene", 2600, 1200, -1000, Color.White);
        return root;
    }

    static void MakeSigns(SceneObject canvas)
    {
        string[] names = [.. Artworks.Names];
        int across = (int)MathF.Ceiling(MathF.Sqrt(names.Length * 1.9f));
        float cell = 1240f / across;
        for (int i = 0; i < names.Length; i++)
        {
            var at = new Vector3((i % across + 0.5f) * cell - 620, 350 - (i / across + 0.4f) * cell, 0);
            var picture = new SceneObject(names[i], canvas) { Layer = canvas.Layer, LocalPosition = at }.Add<Sprite>();
            (picture.Image, picture.Width, picture.Height) = (names[i], cell * 0.66f, cell * 0.66f);
            var name = new SceneObject("name", canvas) { Layer = canvas.Layer, LocalPosition = at - new Vector3(0, cell * 0.44f, 0) }.Add<Label>();
            (name.Text, name.Size, name.MaxWidth, name.Lines) = (names[i], 11, cell - 4, 1);
        }
    }

    static Dictionary<(Text_Localization.TYPE, int), string> ReadTexts(string column)
    {
        string folder = Directory.CreateTempSubdirectory("nightward-sheet").FullName;
        var texts = new Dictionary<(Text_Localization.TYPE, int), string>();
        using (var service = new EmbeddedService(folder, Content.Folder))
        {
            service.Start();
            var all = service.GetCharts().Body.GetProperty("charts");
            foreach (var (type, chart) in charts)
            {
                int row = 2;
                foreach (var cells in all.GetProperty(chart).GetProperty("rows").EnumerateArray())
                    texts[(type, row++)] = cells.TryGetProperty(column, out var cell) ? cell.EnumerateObject().First().Value.ToString() : "";
            }
        }
        Directory.Delete(folder, true);
        return texts;
    }

    static SKImage Take()
    {
        string path = Path.GetTempFileName() + ".png";
        Window.Shot(path);
        var image = SKImage.FromEncodedData(path);
        File.Delete(path);
        return image;
    }

    static void Save(List<SKImage> pictures, string file)
    {
        int across = Math.Min(pictures.Count, Columns), down = (pictures.Count + across - 1) / across;
        int width = pictures[0].Width, height = pictures[0].Height;
        using var surface = SKSurface.Create(new SKImageInfo(across * (width + Gap) - Gap, down * (height + Gap) - Gap));
        surface.Canvas.Clear(SKColors.Black);
        for (int i = 0; i < pictures.Count; i++) surface.Canvas.DrawImage(pictures[i], i % across * (width + Gap), i / across * (height + Gap));
        using var data = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        using var to = File.Create(file);
        data.SaveTo(to);
    }
}
