using System.Xml;
using System.Xml.Linq;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>Reads all that authors write without starting the game, and gathers what is wrong with it, each with its file and line.</summary>
public static class ContentCheck
{
    /// <summary>Ends whatever is running.</summary>
    public static List<string> Everything() =>
        Look(Directory.EnumerateFiles(Content.Folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(Content.Folder, file).Replace('\\', '/')), () =>
        {
            AttackCheck.Run();
            MapCheck.Run();
        });

    /// <summary>The same of some files, by their paths below content/.</summary>
    internal static List<string> Files(params IEnumerable<string> paths) => Look(paths, () => { });

    /// <summary>`together` looks for what no file shows by itself.</summary>
    internal static List<string> Look(IEnumerable<string> paths, Action together)
    {
        const string Mark = "error: ";
        var mistakes = new List<string>();
        var listening = Log.Written;
        Loop.Reset();
        Log.Clear();
        Content.Forget();
        AuthoredTexts.Forget();
        Content.IsChecked = true;
        Log.Written = line =>
        {
            if (line.StartsWith(Mark, StringComparison.Ordinal)) mistakes.Add(line[Mark.Length..]);
        };
        Session.UseContent();
        try
        {
            foreach (string path in paths.Where(path => Path.GetExtension(path) != ".md").Order(StringComparer.Ordinal))
                foreach (var look in new[] { Read, FindGaps })
                    try { look(path); }
                    catch (ContentError error) { mistakes.Add(error.Message); }
                    // the service names whole paths
                    catch (InvalidDataException error) { mistakes.Add(error.Message.Replace(Content.Folder, "content").Replace('\\', '/')); }
                    // one file must not hide the others
                    catch (Exception error) { mistakes.Add($"content/{path}: {error.Message}"); }
            // a file that can't be read names nothing
            if (mistakes.Count == 0) together();
        }
        finally
        {
            Log.Written = listening;
            Content.IsChecked = false;
            Loop.Reset();
            Content.Forget();
        }
        var causes = mistakes.Distinct().Where(mistake => !mistake.Contains(Spelling.Broken)).ToList();
        return causes.Count > 0 ? causes : mistakes;
    }

    static void Read(string path)
    {
        string name = Path.ChangeExtension(path, null);
        string[] folders = name.Split('/');
        switch (folders[0])
        {
            case "assets" or "figures" or "clips" or "shows": Content.Asset<DataAsset>(name); break;
            // parts of windows, and what the menu is made of, are read with what they belong to
            case "windows" when folders.Length > 2: break;
            case "windows": Content.Preview(name, new SceneObject("window"), _ => false); break;
            case "templates" when folders[1] == "menu": break;
            case "templates" when name == ConsumableCheck.Catalogue: ConsumableCheck.Read(); break;
            case "templates" or "scenes": Content.Template(name); break;
            case "stages":
                foreach (var mistake in Stages.Check(folders[^1])) Log.Error(mistake.Message);
                break;
            case "scenery": SceneryTheme.Read(folders[^1]); break;
            case "texts": AuthoredTexts.Rows(path); break;
            case "charts": ChartCheck.Read(folders[^1]); break;
            case "service": EmbeddedService.CheckSheet(Content.Folder, Path.GetFileName(path)); break;
            // only a graphics device can read them: the tests with a window do
            case "shaders": break;
            default:
                if (!EngineForms.Read(path)) Log.Error($"content/{path}: nobody reads such a file");
                break;
        }
    }

    /// <summary>In the game a text that isn't there yet is English.</summary>
    static void FindGaps(string path)
    {
        if (path.StartsWith("texts/", StringComparison.Ordinal))
        {
            int line = Chart.FirstRow;
            foreach (var (_, texts) in AuthoredTexts.Rows(path)) Tell(line++, l => l.Column, l => l.InRow(texts));
        }
        if (Path.GetExtension(path) != ".xml") return;
        try
        {
            foreach (var caption in XDocument.Load(Content.PathOf(path), LoadOptions.SetLineInfo).Descendants().Where(e => e.Name.LocalName is "Caption" or "With.Caption"))
                Tell(((IXmlLineInfo)caption).LineNumber, l => l.Code, l => caption.Attribute(l.Code)?.Value);
        }
        catch (XmlException error) { throw new ContentError(path, error.LineNumber, error.Message); }

        void Tell(int line, Func<Language, string> name, Func<Language, string?> text)
        {
            foreach (string fault in Languages.Faults(name, text)) Log.Error(new ContentError(path, line, fault).Message);
        }
    }
}
