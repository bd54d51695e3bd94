using Nightward.Engine;

namespace Nightward.Game;

/// A text that one window alone needs, written in its file in all six languages. A label on the same object shows it.
public sealed class Caption : Component, INamesContent
{
    public string En = "", Zh = "", Ja = "", Ru = "", Ko = "", Tw = "";

    /// In the player's language.
    public string Text => In(Manager.Instance.Text_LanguageNum);

    public override void Shown()
    {
        if (Get<Label>() is { } label) label.Text = Text;
    }

    public string In(int language) => language switch
    {
        Info.LANGUAGE_CHINESE_SIMPLIFIED => Zh,
        Info.LANGUAGE_JAPAN => Ja,
        Info.LANGUAGE_RUSSIAN => Ru,
        Info.LANGUAGE_KOREA => Ko,
        Info.LANGUAGE_CHINES_TRADITIONAL => Tw,
        _ => En
    };

    public string? Unresolved()
    {
        string[] missing = [.. Fonts.Languages.Where((_, language) => In(language).Length == 0)];
        return missing.Length == 0 ? null : $"a caption needs all six languages: write {string.Join(' ', missing.Select(name => name + "=\"…\""))}";
    }
}
