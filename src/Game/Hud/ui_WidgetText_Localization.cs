using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows an authored text in the player's language on a label.</summary>
public sealed class ui_WidgetText_Localization : Component, INamesContent
{
    /// <summary>None: the label on the same object.</summary>
    public Label? Label_Text;
    public Text_Localization.TYPE Type;
    public int TextNum;
    /// <summary>What is said in hell instead, if anything.</summary>
    public int InHell;

    public override void Shown()
    {
        if (!Label_Text) Label_Text = Get<Label>();
        var manager = Manager.Instance;
        if (Label_Text) Label_Text.Text = Text_Localization.GetLocalizationText(Type, InHell != 0 && manager.InHell ? InHell : TextNum, manager.Text_LanguageNum);
    }

    public string? Unresolved() => Lacks(TextNum) ?? Lacks(InHell);

    string? Lacks(int number) => number == 0 ? null : AuthoredTexts.Lacks(Type, number);
}
