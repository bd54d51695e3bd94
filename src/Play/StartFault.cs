using Nightward.Game;

namespace Nightward.Play;

/// <summary>The message is for a console; a player reads the text of content/texts/Start.csv in his language, about this folder or other thing.</summary>
sealed class StartFault(string message, string text, string about = "") : IOException(message)
{
    internal string In(int language) => Languages.Fill(StartText.FindBuiltIn(text, language), about);
}
