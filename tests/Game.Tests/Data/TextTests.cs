using System.Text.Json;
using System.Text.RegularExpressions;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game.Tests;

/// <summary>The authored texts, as the service hands them out.</summary>
public class TextTests
{
    static readonly string[] Columns = [.. Languages.All.Select(language => language.Column)];

    [Theory]
    [InlineData("System_New")]
    [InlineData("ItemInfo")]
    [InlineData("Talk")]
    public void All_languages_of_a_text_agree(string chart)
    {
        var wrong = new List<string>();
        int row = 1;
        foreach (var cells in Rows(chart))
        {
            row++;
            var texts = Columns.Select(column => cells.GetValueOrDefault(column, "")).ToArray();
            if (texts.All(text => text == "")) continue;
            if (texts.Select(Marks).Distinct().Count() > 1) wrong.Add($"{row}: placeholders or colours differ");
            int limit = chart == "Talk" ? 46 : cells.GetValueOrDefault("Use", "").Contains("button") ? 14 : int.MaxValue;
            wrong.AddRange(texts.Where(text => Width(text) > limit).Select(text => $"{row}: too long: {text}"));
        }
        Assert.True(wrong.Count == 0, $"{chart}.csv\n{string.Join('\n', wrong)}");
    }

    /// <summary>Numbers that the game looks up itself; a row that moved away would leave a label empty.</summary>
    [Theory]
    [InlineData("System_New", "2 3 5 6 12 13 15 17 22 26 31-34 45 48 67 71-74 80 81 84 86 89 92 94 98 108-110 116-118 121-123 129 141 143-146 180-191 201-215 222 228 229 235-237 248 250 251 254 262-284 296 298 305 307 308 316 318")]
    [InlineData("ItemInfo", "2-19 21 22 29-33 35 37-43 47-57 59-95 100 105-107 200-208")]
    [InlineData("Talk", "52 59 100")]
    public void The_game_finds_the_texts_it_asks_for(string chart, string numbers)
    {
        var texts = Rows(chart);
        var missing = Numbers(numbers).Where(number => texts.Count < number - 1 || !texts[number - 2].ContainsKey("English"));
        Assert.Empty(missing);
    }

    [Fact]
    public void Every_quest_has_a_name() =>
        Assert.All(Rows("Quest_New"), quest => Assert.Contains("English", Rows("System_New")[int.Parse(quest["QuestTextNum"]) - 2].Keys));

    /// <summary>Names stand in square brackets, where six or eight hexadecimal letters would be taken for a colour.</summary>
    [Fact]
    public void No_item_name_is_a_colour() =>
        Assert.DoesNotContain(Rows("ItemInfo"), row => Columns.Any(column => Regex.IsMatch(row.GetValueOrDefault(column, ""), "^([0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})$")));

    static string Marks(string text) => string.Join(' ', Regex.Matches(text, @"\{\d+\}|\[[0-9A-Fa-f]{6,8}\]").Select(mark => mark.Value).Order());

    /// <summary>Signs of Chinese, Japanese and Korean are twice as wide as letters.</summary>
    static int Width(string text) => text.Sum(sign => sign > 0x2e80 ? 2 : 1);

    static IEnumerable<int> Numbers(string ranges)
    {
        foreach (string range in ranges.Split(' '))
        {
            int[] ends = [.. range.Split('-').Select(int.Parse)];
            for (int number = ends[0]; number <= ends[^1]; number++) yield return number;
        }
    }

    static List<Dictionary<string, string>> Rows(string chart) => Charts.Rows(chart);
}
