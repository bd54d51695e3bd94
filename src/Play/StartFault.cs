using Nightward.Engine;
using Nightward.Game;

namespace Nightward.Play;

/// <summary>The message is for a console; a player reads the text of content/texts/Start.csv in his language, about this folder or other thing.</summary>
sealed class StartFault(string message, string text, string about = "") : IOException(message)
{
    internal string In(int language)
    {
        try { return Languages.Fill(StartText.Find(text, language), about); }
        catch (Exception unreadable) when (unreadable is ContentError or IOException) { return Message; }
    }
}
