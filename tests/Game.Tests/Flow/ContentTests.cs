using System.Xml;
using System.Xml.Linq;
using nietras.SeparatedValues;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>Authors hear of a mistake here, not in play.</summary>
public sealed class ContentTests : IDisposable
{
    public ContentTests()
    {
        Loop.Reset();
        Log.Clear();
        Content.Forget();
        Session.UseContent();
    }

    [Fact]
    public void Everything_under_content_can_be_read()
    {
        var mistakes = new List<string>();
        Log.Written = line =>
        {
            if (line.StartsWith("error: ", StringComparison.Ordinal)) mistakes.Add(line);
        };
        foreach (string file in Directory.EnumerateFiles(Content.Folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(Content.Folder, file).Replace('\\', '/');
            try
            {
                if (Path.GetExtension(path) != ".md" && !Read(path)) mistakes.Add($"content/{path} can't be read");
            }
            catch (ContentError error) { mistakes.Add(error.Message); }
        }
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    /// <summary>In the game a text that isn't there yet is English.</summary>
    [Fact]
    public void Captions_and_texts_of_the_start_up_have_all_languages()
    {
        var missing = new List<string>();
        foreach (string file in Directory.EnumerateFiles(Content.Folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            foreach (var caption in XDocument.Load(file, LoadOptions.SetLineInfo).Descendants().Where(e => e.Name.LocalName is "Caption" or "With.Caption"))
                Check(Path.GetRelativePath(Content.Folder, file), ((IXmlLineInfo)caption).LineNumber, l => l.Code, l => caption.Attribute(l.Code)?.Value);
        int line = 1;
        foreach (var (_, texts) in AuthoredTexts.Rows("texts/Start.csv")) Check("texts/Start.csv", ++line, l => l.Column, l => l.InRow(texts));
        Assert.True(missing.Count == 0, string.Join('\n', missing));

        void Check(string file, int line, Func<Language, string> name, Func<Language, string?> text)
        {
            string[] empty = [.. Languages.All.Where(language => string.IsNullOrWhiteSpace(text(language))).Select(name)];
            if (empty.Length > 0) missing.Add($"content/{file}:{line}: no text for {string.Join(", ", empty)}");
        }
    }

    [Theory]
    [InlineData(Text_Localization.TYPE.System, 2, null)]
    [InlineData(Text_Localization.TYPE.System, 1, "no text 1 in content/charts/System_New.csv")]
    [InlineData(Text_Localization.TYPE.Talk, 99999, "no text 99999 in content/charts/Talk.csv")]
    public void A_label_cannot_name_a_text_that_no_chart_has(Text_Localization.TYPE type, int row, string? reason) =>
        Assert.Equal(reason, new ui_WidgetText_Localization { Type = type, TextNum = row }.Unresolved());

    static bool Read(string path)
    {
        string name = Path.ChangeExtension(path, null);
        string[] folders = name.Split('/');
        switch (folders[0])
        {
            case "assets" or "figures" or "clips" or "shows": return Content.Asset<DataAsset>(name) is not null;
            // parts of windows, and what the menu is made of, are read with what they belong to
            case "windows": return folders.Length > 2 || Content.Preview(name, new SceneObject("window"), _ => false);
            case "scenes": return Content.Template(name) is not null;
            case "templates": return folders[1] == "menu" || Content.Template(name) is not null;
            case "stages": return Stages.Check(folders[^1]) is [var mistake, ..] ? throw mistake : true;
            case "scenery": return SceneryTheme.Read(folders[^1]) is not null;
            case "charts" or "texts" or "service":
                using (var rows = Sep.New(',').Reader(o => o with { Unescape = true }).FromFile(Content.PathOf(path)))
                    while (rows.MoveNext()) { }
                return true;
            // only a graphics device can read them: the tests with a window do
            case "shaders": return true;
            default: return EngineForms.Read(path);
        }
    }

    public void Dispose()
    {
        Log.Written = null;
        Loop.Reset();
    }
}
