using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The short way to what the bag's windows write.</summary>
static class BagWords
{
    const int PowerWord = 12, SlotsWord = 209, GunLegend = 210, HammerLegend = 211, SetLegend = 212;

    public static string SystemText(int number) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, number, -1);

    public static string ItemText(int number) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.Item, number, -1);

    public static string LevelWord => SystemText(48);

    /// <summary>Levels are stored from 0 and shown from 1.</summary>
    public static string LevelText(int stored) => $"{LevelWord} {stored + 1}";

    /// <summary>In the one colour that this word has everywhere.</summary>
    public static string GradeText(int grade) => $"{grade switch { 1 => "[00FFD5]", 2 => "[FFAA3E]", _ => "" }}{ItemText(55 + grade)}";

    public static string SlotsText(int[] item) => $"{ItemText(SlotsWord)} {item[Info.ITEMINFO_UserLvUp]}/{item[Info.ITEMINFO_UpgradeMax]}";

    /// <summary>Cash, stones and supplies have none that could rise.</summary>
    public static bool HasLevel(int type, int number) => type < (int)EnumList.EQUIPWEAPON.Etc || ZItem.GetRune(number);

    /// <summary>In one line: "Submachine gun Lv 12 Rare", "Power rune Lv 2 × 50".</summary>
    public static string Name(int[] item)
    {
        int grade = item[Info.ITEMINFO_Grade], count = item[Info.ITEMINFO_ItemCount];
        string name = ZItem.GetItemInfo_Total(item, true)[1];
        if (HasLevel(item[Info.ITEMINFO_ItemType], item[Info.ITEMINFO_ItemNum])) name += $" {LevelText(item[Info.ITEMINFO_ItemLv])}";
        if (grade > 0) name += $" {ItemText(55 + grade)}";
        return count > 1 ? $"{name} × {Num.Grouped(count)}" : name;
    }

    public static string[] Describe(int bag, int slot) => Describe(Manager.Instance.GetInventory(bag, slot), true);

    /// <summary>A description whose numbers stand in a column at the right, each behind a tab. They keep their colours; what they count is written in a quiet one.</summary>
    public static string InColumns(string text)
    {
        const string Quiet = "[C9C6D2]";
        string[] lines = text.Split('\n');
        string color = "[FFFFFF]";
        for (int i = 0; i < lines.Length; i++)
        {
            string line = lines[i];
            int at = ValueOf(line);
            if (at > 0) lines[i] = $"{Quiet}{ColorCode.Strip(line[..at])}\t{LastColor(line[..at], color)}{line[at..]}";
            color = LastColor(line, color);
        }
        return string.Join('\n', lines);
    }

    /// <summary>For the card of what he has just won: the one number that counts, such as its damage, and what else its description tells. How a set works is told in the bag.</summary>
    public static (string Worth, string Other) WorthApart(string text)
    {
        const string WeakPoint = "[00FFD5](";
        string[] lines = text.Split('\n');
        int at = ValueOf(lines[0]);
        if (at < 0) return ("", text);
        string worth = lines[0][at..], share = "";
        // what a gun does to a weak point stands in its legend
        int weak = worth.IndexOf(WeakPoint, StringComparison.Ordinal);
        if (weak >= 0) (worth, share) = (worth[..weak], ColorCode.Strip(worth[weak..]).Trim('(', ')'));
        var others = lines.Skip(1).Where(line => !line.EndsWith(ItemText(SetLegend), StringComparison.Ordinal)).Select(line => share.Length > 0 ? line.Replace("(%)", share) : line);
        string other = string.Join('\n', others).TrimEnd('\n');
        // a rune has no other line: then that one tells what the number is of
        return (worth, other.Length > 0 ? other : lines[0][..lines[0].LastIndexOf(Languages.Colon, StringComparison.Ordinal)]);
    }

    /// <summary>The last colour code of a text, or what held before it.</summary>
    static string LastColor(string text, string before)
    {
        for (int end = text.LastIndexOf(']'); end > 0; end = text.LastIndexOf(']', end - 1))
        {
            int start = text.LastIndexOf('[', end);
            if (start >= 0 && ColorCode.Strip(text[start..(end + 1)]).Length == 0) return text[start..(end + 1)];
        }
        return before;
    }

    /// <summary>Where a line's value begins: its level, else its first number, else whatever its colon is followed by.</summary>
    static int ValueOf(string line)
    {
        int colon = line.LastIndexOf(Languages.Colon, StringComparison.Ordinal);
        if (colon < 0) return -1;
        int level = line.IndexOf($"{LevelWord}\u00a0+", colon, StringComparison.Ordinal), from = colon + Languages.Colon.Length;
        if (level >= 0) return level;
        // its colour belongs to it, and has digits too
        const int ColorLength = 8;
        for (int i = from, color = -1; i < line.Length;)
            if (line[i] == '[' && line.IndexOf(']', i) == i + ColorLength - 1)
            {
                if (color < 0) color = i;
                i += ColorLength;
            }
            else if (char.IsAsciiDigit(line[i])) return color < 0 ? i : color;
            else (i, color) = (i + 1, -1);
        return from;
    }

    /// <summary>Level, name and description as every card shows them: in colours that can be read on a dark frame, with a legend, and without a number torn from its word at a line's end.</summary>
    public static string[] Describe(int[] item, bool mine)
    {
        int type = item[Info.ITEMINFO_ItemType];
        string[] info = ZItem.GetItemInfo_Total(item, mine);
        string text = info[2].TrimEnd('\n').Replace("[7A2A78]", "[C3A2E0]").Replace("[FF00F8]", "[FF8AFB]")
            .Replace($"{LevelWord} +", $"{LevelWord}\u00a0+").Replace(" ~ ", "\u00a0~\u00a0")
            .Replace($"{SystemText(PowerWord)} ", $"{SystemText(PowerWord)}\u00a0").Replace($"\u00a0{Languages.Colon.TrimStart()}", Languages.Colon);
        int legend = type switch { 0 or 1 => GunLegend, 2 => HammerLegend, 3 or 4 or 5 => SetLegend, _ => 0 };
        if (legend > 0) text += $"{(text.EndsWith("\n[FFFFFF]") ? "" : "\n")}[C9C6D2]{ItemText(legend)}";
        return [HasLevel(type, item[Info.ITEMINFO_ItemNum]) ? info[0] : "", info[1], text];
    }
}
