using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A label of the start-up in the player's language. These texts are there before the service has sent any.</summary>
public sealed class StartText : Component, INamesContent
{
    const string File = "texts/Start.csv";

    /// <summary>Its name in content/texts/Start.csv.</summary>
    public string Text = "";

    public override void Shown()
    {
        if (Get<Label>() is { } label) label.Text = Find(Text);
    }

    public string? Unresolved() => Text.Length == 0 || Texts(Text) != null
        ? null : $"no text \"{Text}\"{Spelling.Hint(Text, AuthoredTexts.Rows(File).Select(row => row.Name))} in content/{File}";

    public static string Find(string name) => Find(name, Manager.Instance.Text_LanguageNum);

    public static string Find(string name, int language)
    {
        if (Texts(name) is { } texts) return texts.In(language);
        Log.Once($"content/{File} has no text \"{name}\"");
        return name;
    }

    /// <summary>From the copy in the program itself, for when content/ can't be read or trusted.</summary>
    public static string FindBuiltIn(string name, int language) =>
        AuthoredTexts.Read(File, typeof(StartText).Assembly.GetManifestResourceStream("Start.csv")!).Find(row => row.Name == name).Texts.In(language);

    static Nightward2_TextList.LanguageList? Texts(string name) => AuthoredTexts.Rows(File).Find(row => row.Name == name).Texts;
}
