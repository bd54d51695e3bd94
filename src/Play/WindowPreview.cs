using System.Numerics;
using Nightward.Engine;
using Nightward.Game;
using Nightward.Service;

namespace Nightward.Play;

/// Shows windows of content/windows as their authors wrote them, one at a time and without their code.
sealed class WindowPreview
{
    static readonly string[] languages = ["en", "zh", "ja", "ru", "ko", "tw"];
    static readonly string[] columns = ["English", "ChineseSimplified", "Japan", "Russian", "Korea", "ChineseTraditional"];
    static readonly (Text_Localization.TYPE Type, string Chart)[] charts =
        [(Text_Localization.TYPE.System, "System_New"), (Text_Localization.TYPE.Talk, "Talk"), (Text_Localization.TYPE.Item, "ItemInfo")];

    readonly Dictionary<(Text_Localization.TYPE, int), string[]> texts = ReadTexts();
    SceneObject? shown;
    int language;

    public WindowPreview()
    {
        Loop.Reset();
        Content.AddTypes(typeof(Manager).Assembly);
        int layer = Layers.Number("UI");
        var eye = new SceneObject("eye") { LocalPosition = new(0, 1000, 0) }.Add<Camera>();
        (eye.Interface, eye.Size, eye.Layers) = (true, 1, 1 << layer);
        Root = new SceneObject("interface") { Layer = layer, LocalPosition = new(0, 1000, 1) };
        Root.Add<Canvas>();
        var night = new SceneObject("night", Root) { Layer = layer }.Add<Sprite>();
        (night.Image, night.Width, night.Height, night.Depth) = ("Scene", 2600, 1200, -1000);
    }

    public static IEnumerable<string> All =>
        Directory.GetFiles(Content.PathOf("windows"), "*.xml").Select(path => Path.GetFileNameWithoutExtension(path)).Order(StringComparer.Ordinal);

    public SceneObject Root { get; }

    /// 0 to 5, as everywhere in the game.
    public int Language
    {
        get => language;
        set => Fonts.Language = languages[language = value];
    }

    /// The window after its appearance, in place of the one before. Throws ContentError.
    public void Show(string name)
    {
        if (shown) shown.Destroy();
        shown = Content.Preview("windows/" + name, Root, IsWanted);
        for (int i = 0; i < 60; i++) Loop.Frame(1 / 60f);
    }

    /// Widgets only. Texts that are the same in every game are filled in here, all others are the author's samples.
    bool IsWanted(Component c)
    {
        if (c is ui_WidgetText_Localization t && (t.Label_Text ? t.Label_Text : t.Get<Label>()) is { } label)
            label.Text = texts.TryGetValue((t.Type, t.TextNum), out var known) ? known[language] : $"no text {t.TextNum}";
        return c.GetType().Assembly == typeof(Component).Assembly;
    }

    static Dictionary<(Text_Localization.TYPE, int), string[]> ReadTexts()
    {
        string folder = Directory.CreateTempSubdirectory("nightward-texts").FullName;
        var texts = new Dictionary<(Text_Localization.TYPE, int), string[]>();
        using (var service = new EmbeddedService(folder, Content.Folder))
        {
            service.Start();
            var all = service.GetCharts().Body.GetProperty("charts");
            foreach (var (type, chart) in charts)
            {
                int row = 2;
                foreach (var cells in all.GetProperty(chart).GetProperty("rows").EnumerateArray())
                    texts[(type, row++)] = [.. columns.Select(column => cells.TryGetProperty(column, out var cell) ? cell.EnumerateObject().First().Value.ToString() : "")];
            }
        }
        Directory.Delete(folder, true);
        return texts;
    }
}
