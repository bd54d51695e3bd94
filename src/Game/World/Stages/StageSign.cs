using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What is told of a stage before anybody plays it: its name in all languages, and where it looks best.</summary>
public sealed class StageSign
{
    readonly string?[] names = new string?[Languages.All.Count];
    bool hasView;

    /// <summary>The ground in the middle of its picture.</summary>
    public Vector2 View { get; private set; }

    /// <summary>Read without building the stage.</summary>
    public static StageSign Of(string scene)
    {
        string file = StageLoader.FileOf(scene);
        var sign = new StageSign();
        string[] own = [.. File.ReadLines(Content.PathOf(file)).Where(text => text.Split(' ')[0] is "stage" or "view")];
        foreach (var line in StageLine.Read(file, own, []))
            if (line.Keyword == "stage") sign.TakeNames(line);
            else sign.TakeView(line);
        return sign;
    }

    /// <summary>In English where the author has written no other.</summary>
    public string In(int language) => names[Languages.Has(language) ? language : Info.LANGUAGE_ENGLISH] ?? names[Info.LANGUAGE_ENGLISH] ?? "";

    internal void TakeNames(StageLine line)
    {
        names[Info.LANGUAGE_ENGLISH] = line.Text("a title");
        for (int i = 0; i < names.Length; i++) names[i] = line.Take(Languages.All[i].Code) ?? names[i];
    }

    internal void TakeView(StageLine line) => (View, hasView) = (new(line.X("a place"), line.Y()), true);

    /// <summary>What a player would miss in the window before the stage.</summary>
    internal IEnumerable<string> Gaps
    {
        get
        {
            string[] missing = [.. Languages.All.Where((_, i) => string.IsNullOrEmpty(names[i])).Select(language => language.Code)];
            if (missing.Length > 0) yield return $"the stage's name is missing in {string.Join(", ", missing)}: write stage \"Pier nine\" {missing[0]}=\"…\"";
            if (!hasView) yield return "a line \"view\" has to tell where the stage looks best";
        }
    }
}
