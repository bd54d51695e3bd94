using nietras.SeparatedValues;
using Nightward.Engine;

namespace Nightward.Game;

/// A label of the start-up in the player's language. These texts are there before the service has sent any.
public sealed class StartText : Component, INamesContent
{
    static Dictionary<string, string[]>? texts;

    /// Its name in content/texts/Start.csv.
    public string Text = "";

    public override void Shown()
    {
        if (Get<Label>() is { } label) label.Text = Find(Text);
    }

    public string? Unresolved() =>
        Text.Length == 0 || (texts ??= Read()).ContainsKey(Text) ? null : $"no text \"{Text}\"{Spelling.Hint(Text, texts.Keys)} in content/texts/Start.csv";

    public static string Find(string name) => Find(name, Manager.Instance.Text_LanguageNum);

    public static string Find(string name, int language)
    {
        texts ??= Read();
        if (texts.TryGetValue(name, out string[]? languages)) return languages[language];
        Log.Once($"content/texts/Start.csv has no text \"{name}\"");
        return name;
    }

    static Dictionary<string, string[]> Read()
    {
        var read = new Dictionary<string, string[]>();
        using SepReader rows = Sep.New(',').Reader(o => o with { Unescape = true }).FromFile(Content.PathOf("texts/Start.csv"));
        foreach (var row in rows)
            read[row["Name"].ToString()] = [row["English"].ToString(), row["ChineseSimplified"].ToString(), row["Japan"].ToString(),
                row["Russian"].ToString(), row["Korea"].ToString(), row["ChineseTraditional"].ToString()];
        return read;
    }
}
