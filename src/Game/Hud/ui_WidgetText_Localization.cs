using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows an authored text in the player's language on a label.</summary>
public sealed class ui_WidgetText_Localization : Component, INamesContent
{
    /// <summary>None: the label on the same object.</summary>
    public Label? Label_Text;
    public Text_Localization.TYPE Type;
    public int TextNum;

    public override void Shown()
    {
        if (!Label_Text) Label_Text = Get<Label>();
        if (Label_Text) Label_Text.Text = Text_Localization.GetLocalizationText(Type, TextNum, Manager.Instance.Text_LanguageNum);
    }

    public string? Unresolved() => TextNum == 0 ? null : AuthoredTexts.Lacks(Type, TextNum);
}
