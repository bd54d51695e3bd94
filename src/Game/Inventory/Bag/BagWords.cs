using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How the bag's windows write about items.</summary>
static class BagWords
{
    const string Quiet = "[C9C6D2]", Plain = "[FFFFFF]";
    const int SlotsWord = 209, GunLegend = 210, HammerLegend = 211, SetLegend = 212;

    /// <summary>In the one colour that this word has everywhere.</summary>
    public static string GradeText(int grade) => $"{grade switch { 1 => "[00FFD5]", 2 => "[FFAA3E]", _ => "" }}{ItemText(55 + grade)}";

    public static string SlotsText(int[] item) => $"{ItemText(SlotsWord)} {item[Info.ITEMINFO_UserLvUp]}/{item[Info.ITEMINFO_UpgradeMax]}";

    /// <summary>Cash and stones have none that could rise, and a bandage's card tells what it heals.</summary>
    public static bool HasLevel(int type, int number) => type < (int)EnumList.EQUIPWEAPON.Etc || ZItem.GetRune(number)
        || number is (int)EnumList.ETC_ITEMTYPE.Magazine or (int)EnumList.ETC_ITEMTYPE.Mine;

    /// <summary>In one line: "Submachine gun Lv 12 Rare", "Power rune Lv 2 × 50".</summary>
    public static string Name(int[] item)
    {
        int grade = item[Info.ITEMINFO_Grade], count = item[Info.ITEMINFO_ItemCount];
        int type = item[Info.ITEMINFO_ItemType], number = item[Info.ITEMINFO_ItemNum];
        string name = ZItem.GetItemName(type, number);
        if (HasLevel(type, number)) name += $" {LevelText(item[Info.ITEMINFO_ItemLv])}";
        if (grade > 0) name += $" {ItemText(55 + grade)}";
        return count > 1 ? $"{name} × {Num.Grouped(count)}" : name;
    }

    /// <summary>Level, name and description as every card shows them: in colours that can be read on a dark frame, with a legend, and without a number torn apart at a line's end.</summary>
    public static (string Level, string Name, ItemLine[] Lines) Describe(int[] item, bool mine)
    {
        int type = item[Info.ITEMINFO_ItemType], number = item[Info.ITEMINFO_ItemNum];
        int legend = type switch { 0 or 1 => GunLegend, 2 => HammerLegend, 3 or 4 or 5 => SetLegend, _ => 0 };
        var lines = ZItem.GetLines(item, mine).Select(line => line with
        {
            Value = line.Value.TrimEnd('\n').Replace(" ~ ", "\u00a0~\u00a0").Replace(" +", "\u00a0+"),
            Color = line.Color switch { "[7A2A78]" => "[C3A2E0]", "[FF00F8]" => "[FF8AFB]", var color => color }
        });
        if (legend > 0) lines = lines.Append(new(ItemLine.KIND.About, ItemText(legend), Color: Quiet));
        return (HasLevel(type, number) ? LevelText(item[Info.ITEMINFO_ItemLv]) : "", ZItem.GetItemName(type, number), [.. lines]);
    }

    /// <summary>The values stand in a column at the right, each behind a tab. They keep their colours; what they count is written in a quiet one.</summary>
    public static string InColumns(ItemLine[] lines) => string.Join('\n', lines.Select(line =>
        line.Value == "" ? $"{line}" : $"{Quiet}{line.Label}{line.Joint}\t{(line.Color == "" ? Plain : line.Color)}{line.Value}"));

    /// <summary>For the card of what he has just won: the one number that counts, such as its damage, and what else its description tells. How a set works is told in the bag.</summary>
    public static (string Worth, ItemLine[] Other) WorthApart(ItemLine[] lines)
    {
        const string WeakPoint = "[00FFD5](";
        if (lines is not [{ Value: { Length: > 0 } worth } first, .. var others]) return ("", lines);
        // a rune has no other line: then that one tells what the number is of
        if (others.Length == 0) return (worth, [first with { Value = "" }]);
        // what a gun does to a weak point stands in its legend
        int weak = worth.IndexOf(WeakPoint, StringComparison.Ordinal);
        string share = weak < 0 ? "(%)" : ColorCode.Strip(worth[weak..]).Trim('(', ')');
        return (weak < 0 ? worth : worth[..weak],
            [.. others.Where(line => line.Label != ItemText(SetLegend)).Select(line => line with { Label = line.Label.Replace("(%)", share) })]);
    }
}
