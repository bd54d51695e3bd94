using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A text that one window alone needs, written in its file in all languages. A label on the same object shows it.</summary>
public sealed class Caption : Component, INamesContent
{
    public string En = "", Zh = "", Ja = "", Ru = "", Ko = "", Tw = "";

    /// <summary>In the player's language.</summary>
    public string Text => In(Manager.Instance.Text_LanguageNum);

    public override void Shown()
    {
        if (Get<Label>() is { } label) label.Text = Text;
    }

    public string In(int language) => Languages.Text(this, language, l => l.InCaption);

    public string? Unresolved() => En.Length > 0 ? null : "a caption needs its English text: write en=\"…\"";
}
