using Nightward.Engine;

namespace Nightward.Game;

/// The short way to what the bag's windows write.
static class BagWords
{
    public static string SystemText(int number) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, number, -1);

    public static string ItemText(int number) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.Item, number, -1);

    public static string LevelWord => SystemText(48);

    /// Levels are stored from 0 and shown from 1.
    public static string LevelText(int stored) => $"{LevelWord} {stored + 1}";

    public static string GradeText(int grade) => ItemText(55 + grade);

    /// Level, name and description. A set bonus that doesn't count yet is dull, but can be read on a dark frame.
    public static string[] Describe(int bag, int slot) =>
        [.. ZItem.GetItemInfo_Total(bag, slot).Select(text => text.TrimEnd('\n').Replace("[7A2A78]", "[9C86B0]"))];

    public static string Grouped(int value) => Num.Text(value, "#,##0");
}
