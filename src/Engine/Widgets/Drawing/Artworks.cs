using System.Xml;
using System.Xml.Linq;

namespace Nightward.Engine;

/// <summary>All pictures of content/icons by name: each symbol of each sheet is one.</summary>
public static class Artworks
{
    record struct Source(ArtSheet Sheet, XElement Symbol);

    static readonly Dictionary<string, Artwork> made = [];
    static Dictionary<string, Source>? sources;

    public static IEnumerable<string> Names => Sources.Keys;

    internal static bool Has(string name) => Sources.ContainsKey(name);

    /// <summary>A missing one gives none and a log line.</summary>
    internal static Artwork? Find(string name)
    {
        if (made.TryGetValue(name, out var known)) return known;
        if (!Sources.TryGetValue(name, out var source))
        {
            Log.Once($"no picture \"{name}\" in content/icons");
            return null;
        }
        return made[name] = source.Sheet.Make(source.Symbol);
    }

    internal static void Forget()
    {
        made.Clear();
        sources = null;
    }

    static Dictionary<string, Source> Sources => sources ??= ReadSheets();

    static Dictionary<string, Source> ReadSheets()
    {
        var found = new Dictionary<string, Source>();
        string folder = Content.PathOf("icons");
        if (!Directory.Exists(folder)) return found;
        foreach (string path in Directory.GetFiles(folder, "*.svg").Order(StringComparer.Ordinal))
        {
            string file = "icons/" + Path.GetFileName(path);
            XElement root;
            try { root = XDocument.Load(path, LoadOptions.SetLineInfo).Root!; }
            catch (XmlException error) { throw new ContentError(file, error.LineNumber, error.Message); }
            var sheet = new ArtSheet(file, root);
            foreach (var symbol in root.Elements().Where(e => e.Name.LocalName == "symbol"))
            {
                string name = symbol.Attribute("id")?.Value ?? throw sheet.Error(symbol, "a symbol needs an id");
                if (!found.TryAdd(name, new(sheet, symbol))) throw sheet.Error(symbol, $"the picture \"{name}\" exists already in {found[name].Sheet.File}");
            }
        }
        return found;
    }
}
