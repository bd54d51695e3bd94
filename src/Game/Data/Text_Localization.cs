namespace Nightward.Game;

/// <summary>Looks up the texts that the player reads.</summary>
public static class Text_Localization
{
    public enum TYPE { System, Talk, Item }

    // these can be called from anywhere in the game by their names alone

    public static string SystemText(int number) => GetLocalizationText(TYPE.System, number, -1);

    /// <summary>None for 0.</summary>
    public static string ItemText(int number) => number == 0 ? "" : GetLocalizationText(TYPE.Item, number, -1);

    public static string LevelWord => SystemText(48);

    /// <summary>Levels are stored from 0 and shown from 1.</summary>
    public static string LevelText(int stored) => $"{LevelWord} {stored + 1}";

    /// <summary>The text of a row in the player's language, else in English; empty when there is none.
    /// Rows are numbered as in a spreadsheet: the first text is row 2.</summary>
    public static string GetLocalizationText(TYPE _type, int _textNum, int _languageNum)
    {
        var data = Data_Manager.Instance;
        if (!data) return "";
        var table = _type switch
        {
            TYPE.System => data.Text_System,
            TYPE.Talk => data.Text_Talk,
            TYPE.Item => data.Text_Item,
            _ => null
        };
        int row = Math.Max(_textNum - 2, 0);
        int language = Manager.Instance.Text_LanguageNum;
        return table != null && row < table.Length && Languages.Has(language) ? table[row].In(language) : "";
    }
}
