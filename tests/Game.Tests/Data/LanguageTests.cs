using System.Text.Json;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>A content folder in which each text is the code of its language.</summary>
public sealed class LanguageTests : IDisposable
{
    readonly string shipped = Content.Folder;
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("content");
    readonly List<string> errors = [];

    public LanguageTests()
    {
        Session.UseContent();
        Content.Folder = folder.FullName;
        Content.Forget();
        Log.Written = errors.Add;
        foreach (string name in new[] { "charts", "texts", "templates" }) folder.CreateSubdirectory(name);
    }

    /// <summary>Whoever adds a language to the list hears here which reader leaves it out.</summary>
    [Fact]
    public void Every_reader_serves_every_language_with_english_behind_it()
    {
        Write("charts/System_New.csv", Languages.All);
        Write("texts/Start.csv", Languages.All);
        File.WriteAllText(Content.PathOf("templates/All.xml"),
            $"<Object><With.Caption {string.Join(' ', Languages.All.Select(language => $"{language.Code}=\"{language.Code}\""))} /></Object>");
        File.WriteAllText(Content.PathOf("templates/Bare.xml"), "<Object><With.Caption en=\"en\" /></Object>");
        var data = new RulesWorld().Data;
        Dictionary<string, string>[] sheet = [Languages.All.ToDictionary(language => language.Column, language => language.Code), new() { ["English"] = "en" }];
        var imported = GT_SheetJsonHelper.JsonArray<Nightward2_TextList.LanguageList>(JsonSerializer.Serialize(sheet))!;
        csKey.SetString("Words", JsonSerializer.Serialize(new { rows = sheet.Select(row => row.ToDictionary(cell => cell.Key, cell => new { S = cell.Value })) }));
        new SceneObject("service").Add<BackEnd_Manager>().ChartPaser_Text("Words", ref data.Text_System);

        for (int number = 0; number < Languages.All.Count; number++)
        {
            string code = Languages.All[number].Code;
            Manager.Instance.Text_LanguageNum = number;
            Assert.Equal([code, code, code, code, code], Shown("All", 2));
            Assert.Equal(["en", "en", "en", "en", "en"], Shown("Bare", 3));
        }

        string[] Shown(string name, int row) =>
        [
            Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, row, -1),
            AuthoredTexts.Find(Text_Localization.TYPE.System, row)!.In(Manager.Instance.Text_LanguageNum),
            imported[row - 2].In(Manager.Instance.Text_LanguageNum),
            StartText.Find(name),
            Content.Template("templates/" + name)!.Get<Caption>()!.Text
        ];
    }

    [Fact]
    public void A_mistyped_place_in_a_text_stays_and_breaks_no_window() =>
        Assert.Equal("3 of 5, {2} {}", Languages.Fill("{1} of {0}, {2} {}", "5", "3"));

    [Fact]
    public void A_missing_column_is_told_once_and_read_in_english()
    {
        Write("texts/Start.csv", Languages.All.Where(language => language.Code != "ko"));
        Assert.Equal(["en", "en", "ru"], new[] { Info.LANGUAGE_KOREA, Info.LANGUAGE_KOREA, Info.LANGUAGE_RUSSIAN }.Select(language => StartText.Find("All", language)));
        Assert.Equal(["error: content/texts/Start.csv:1: no column \"Korea\""], errors);
    }

    /// <summary>A row with every text and one with English alone.</summary>
    static void Write(string file, IEnumerable<Language> languages) => File.WriteAllLines(Content.PathOf(file),
    [
        "Name," + string.Join(',', languages.Select(language => language.Column)),
        "All," + string.Join(',', languages.Select(language => language.Code)),
        "Bare,en" + new string(',', languages.Count() - 1)
    ]);

    public void Dispose()
    {
        Log.Written = null;
        Log.Clear();
        Fonts.Language = "en";
        Content.Folder = shipped;
        Content.Forget();
        Loop.Reset();
        folder.Delete(true);
    }
}
