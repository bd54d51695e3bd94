using System.Text.RegularExpressions;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>Authors hear of a mistake here, not in play.</summary>
public sealed class ContentTests(ContentTests.Copy copy) : IClassFixture<ContentTests.Copy>, IDisposable
{
    const string Stage = "stages/TestStage_.stage", Theme = "scenery/harbour.theme", Show = "shows/zombie.show", Window = "windows/Option_View.xml",
        Zombie = "templates/Prefab/Chr/Zombie_019.xml";

    /// <summary>All of content/ once more, to make mistakes in.</summary>
    public sealed class Copy : IDisposable
    {
        public readonly string Shipped = Content.Folder, Folder = Directory.CreateTempSubdirectory("content").FullName;

        public Copy()
        {
            foreach (string file in Directory.EnumerateFiles(Shipped, "*", SearchOption.AllDirectories))
            {
                string to = Path.Combine(Folder, Path.GetRelativePath(Shipped, file));
                Directory.CreateDirectory(Path.GetDirectoryName(to)!);
                File.Copy(file, to);
            }
        }

        public void Dispose() => Directory.Delete(Folder, true);
    }

    [Fact]
    public void Everything_under_content_can_be_read()
    {
        var mistakes = ContentCheck.Everything();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    /// <summary>What stands in the file, what somebody writes in its place, and what he is told of that line.</summary>
    [Theory]
    [InlineData("charts/Data_New.csv", "Submachine gun,7,", "Submachine gun,O.5,", "Value_0: \"O.5\" is no number (0.5?)")]
    [InlineData("charts/Data_New.csv", "Row,Name,Value_0", "Row,Name,Valeu_0", "no column \"Value_0\" (Valeu_0?)")]
    [InlineData("charts/Data_New.csv", "3,Gun:", "\n3,Gun:", "an empty line moves up all below it")]
    [InlineData("charts/Data_New.csv", "bandage,1,20,2,", "bandage,1,20,-1,", "Value_2: \"stars for the second level\" is 1 or more, not -1")]
    [InlineData("charts/Data_New.csv", "price in cash,90,150,", "price in cash,90,,", "Value_1: \"rune box\" is 1 or more, not empty")]
    [InlineData("charts/Data_New.csv", "Skill: health,0.04,", "Skill: health,4,", "Value_0: \"share for each level\" is 0 to 1, not 4")]
    [InlineData("charts/Data_New.csv", "Grade draw,70,25,", "Grade draw,70,2.5,", "Value_1: \"magic\" is a whole number from 0, not 2.5")]
    [InlineData("charts/Data_New.csv", "524,,,", "524,New price,5,", "Value_0: Columns doesn't say what 5 stands for")]
    [InlineData("charts/Data_New.csv", "3,Gun:", ",,,,,,,,,,\n3,Gun:", "row 3 is numbered \"\": fill in empty rows")]
    [InlineData("charts/ItemInfo.csv", "地雷,Мина,", "地雷,,", "no text for Russian")]
    [InlineData("charts/System_New.csv", "From stage {0}", "From stage {1}", "Russian has {0} where English has {1}")]
    [InlineData("texts/Start.csv", "Подождите {0}", "Подождите", "Russian has nothing where English has {0}")]
    [InlineData("windows/Store_View.xml", "свободно {1}", "свободно {0}", "ru has {0} {2} where en has {0} {1} {2}")]
    [InlineData("charts/Quest_New.csv", "kill zombies,80,0,", "kill zombies,,0,", "nothing stands in TargetCount")]
    [InlineData("charts/Quest_New.csv", "kill zombies,80,0,", "kill zombies,80,8,", "MoneyType: 8 is none of 0 Money, 1 Cash, ")]
    [InlineData("charts/System_New.csv", "336,title,", "336,title,,", "9 cells under 8 columns")]
    [InlineData("charts/ZombieCount.csv", "0,24", "0,2.4", "\"2.4\" is no whole number")]
    [InlineData("charts/Costume.csv", "2018-1-1,", "2018-13-1,", "\"2018-13-1\" is no day")]
    [InlineData("charts/Costume.csv", ",180,60", ",-180,60", "Price_Cash: -180 is less than nothing")]
    [InlineData("charts/Quest_Mission.csv", "gun worn,10,", "gun worn,999,", "Quest: 999 is none of 0 Item_Disassemble, ")]
    [InlineData("charts/Quest_New.csv", ",60,400", ",60,99400", "QuestTextNum: no text 99400 in content/charts/System_New.csv")]
    [InlineData("controls.keys", "PadSelect", "PadSlect", "unknown key \"PadSlect\" (PadSelect?)")]
    [InlineData("controls.keys", "Jump ", "Jmup ", "no action \"Jmup\" (Jump?)")]
    [InlineData("texts/Start.csv", "English", "Englihs", "no column \"English\" (Englihs?)")]
    [InlineData("service/posts.csv", ",4,100", ",4x,100", "\"4x\" is no whole number")]
    [InlineData("service/rankers.csv", "smg magic 6,", "smg magik 6,", "no gear named smg magik 6")]
    [InlineData(Stage, "every=1 ", "every=500 ", "500 seconds are 8.3 minutes (0.5?)")]
    [InlineData(Stage, "delay=0.5", "delay=500", "500 seconds are 8.3 minutes (0.5?)")]
    [InlineData(Stage, "time=3 ", "time=3000 ", "3000 seconds are 50 minutes (3?)")]
    [InlineData(Stage, "to=79.75,@1", "to=79.75,@4", "on a slow machine it rises through its rider: time=3.3 is the least")]
    [InlineData(Stage, "percent=10 ", "percent=1000 ", "1000 percent are more than his health")]
    [InlineData(Stage, "n=3 ", "n=30000 ", "n=30000 is more than 500")]
    [InlineData(Stage, "seed=4", "sede=4", "unknown key \"sede\" of scenery (seed?)")]
    [InlineData(Stage, "show=zombie/spawn03", "show=zombie/spwan03", "no asset \"shows/zombie/spwan03\" (spawn03?)")]
    [InlineData(Theme, "style=planks", "style=plankz", "\"plankz\" means nothing here (planks?)")]
    [InlineData(Theme, "house metal", "house mettal", "\"mettal\" means nothing here (metal?)")]
    [InlineData(Theme, "afloat trawler", "afloat trawlre", "no mesh \"trawlre\" (trawler?)")]
    [InlineData(Theme, "trawler every=11", "trawler every=0", "every= needs at least 0.1")]
    [InlineData(Theme, "wide=3,5.5", "wide=0,5.5", "wide= needs at least 0.1")]
    [InlineData(Theme, "chance=0.85", "chance=0,85x", "\"0,85x\" is no number (0.85?)")]
    [InlineData("meshes/ship.mesh", "mesh ", "mehs ", "write \"mesh\" and its name first")]
    [InlineData("meshes/tram.mesh", "paint ", "paint 1234 ", "\"1234\" is no colour")]
    [InlineData(Show, "fx fx_land", "fx fx_lnad", "nothing can appear that is called \"fx_lnad\" (fx_land?)")]
    [InlineData(Show, "0 fx fx_land", "200 fx fx_land", "nobody sees what begins at 200: the show is over after 0.5 s")]
    [InlineData(Show, "fx fx_land Bone=Pivot", "say 9999", "no text 9999 in content/charts/Talk.csv")]
    [InlineData(Show, "show idle01 2.6", "show idle01 2600", "2600 seconds are 43.3 minutes (2.6?)")]
    [InlineData(Window, "width=\"560\"", "width=\"56O\"", "\"56O\" is no number (560?)")]
    [InlineData("windows/Pause_View.xml", "click=\"btn_Play", "click=\"btn_Paly", "no operation \"btn_Paly\" (btn_Play?)", "scenes/0_Loading.xml")]
    [InlineData("windows/Menu/NickName_View.xml", " click=\"btn_SetNickname\"", "", "nobody hears the button \"btn_Yes\": it needs click=", "scenes/1_Menu.xml")]
    [InlineData(Window, "layer=\"UI\"", "layer=\"UL\"", "no layer \"UL\" (UI?)")]
    [InlineData(Window, "TextNum=\"327\"", "TextNum=\"9327\"", "no text 9327 in content/charts/System_New.csv")]
    [InlineData("windows/Menu_View.xml", " ja=\"", " jp=\"", "no text for ja")]
    [InlineData("scenes/1_Menu.xml", "sc_Blur=\"MenuRay_Camera\"", "sc_Blur=\"MenuRay_Camrea\"", "no object named \"MenuRay_Camrea\" (MenuRay_Camera?)")]
    [InlineData(Zombie, "Voice_Angler", "Voice_Anglr", "no sound \"Voice_Anglr\" (Voice_Angler?)")]
    [InlineData(Zombie, "0.8 2.4", "0.8 240", "no attack is 20 units wide")]
    [InlineData("assets/Info_StageType.xml", "<info_StageType", "<info_StageTpye", "unknown kind of asset \"info_StageTpye\" (info_StageType?)")]
    [InlineData("figures/zombie_003.figure", "clips zombie fat", "clips zombie fatt", "no file of clips \"fatt\" (fat?)")]
    [InlineData("figures/zombie_003.figure", "colour skin ", "colour skinn ", "nothing has the colour \"skinn\" (skin?)")]
    [InlineData("figures/zombie_002.figure", "Spine2 .42", "Spne2 .42", "no bone \"Spne2\" (Spine2?)")]
    [InlineData("assets/Color_bg_Back.xml", "WORN", "WRON", "the shader \"scenery\" asks for no \"WRON\" (WORN?)")]
    [InlineData("templates/Prefab/Shot/Shot_Hook.xml", "fx_weapon0_hit", "fx_weapon0_hti", "nothing can appear that is called \"fx_weapon0_hti\" (fx_weapon0_hit?)")]
    [InlineData("clips/zombie.clip", "hips 6 3 8", "hips 6 3 S", "no body has a bone \"S\"")]
    [InlineData("clips/zombie.clip", "armR 34", "amrR 34", "unknown control \"amrR\" (armR?)")]
    [InlineData("clips/works.moves", "Arm turn", "Amr turn", "has nothing named \"Amr\" below it", "templates/stage/Switch.xml")]
    [InlineData("effects/fx_Boom_0.effect", "emit glow", "emit glwo", "no shape \"glwo\" (glow?)")]
    [InlineData("effects/fx_Boom_0.effect", "emit glow", "emit glow count=140000", "count=140000 is more than 1000")]
    [InlineData("effects/fx_Boom_0.effect", "emit glow", "emit glow count=14 count=15", "\"count\" is written twice")]
    [InlineData("icons/bag.svg", "stroke-width", "stroke-widht", "nobody reads \"stroke-widht\" (stroke-width?)")]
    [InlineData("sounds/Voice_Angler.sound", "rough 0.15", "ruogh 0.15", "\"voice\" knows no \"ruogh\" (rough?)")]
    [InlineData("sounds/Voice_Angler.sound", "rough 0.15", "rough O.15", "\"O.15\" is no number (0.15?)")]
    [InlineData("sounds/music/Bettle.music", "tempo 116", "tempo 1160", "must lie within 30 and 240")]
    [InlineData("controls.keys", "  Space ", "  Spcae ", "unknown key \"Spcae\" (Space?)")]
    public void A_slip_is_told_with_its_line_and_what_was_likely_meant(string file, string written, string slip, string told, string? readIn = null)
    {
        string path = Path.Combine(copy.Folder, file), text = File.ReadAllText(path);
        int at = text.IndexOf(written, StringComparison.Ordinal), line = text.AsSpan(0, at).Count('\n') + 1;
        Content.Folder = copy.Folder;
        File.WriteAllText(path, text[..at] + slip + text[(at + written.Length)..]);
        var mistakes = ContentCheck.Files(readIn ?? file);
        File.WriteAllText(path, text);
        Assert.True(mistakes.Exists(m => m.StartsWith($"content/{file}:{line}: ", StringComparison.Ordinal) && m.Contains(told)), string.Join('\n', mistakes));
    }

    [Theory]
    [InlineData("templates/Catalogue/Items.xml", "go_Model_Etc@2", "Mine", "SpawnPfList doesn't find \"go_Model_Etc@3\": \"go_Model_Etc@2\" is missing before it")]
    [InlineData("templates/Catalogue/Pictures.xml", "img_item2", "img_item1", "/Pictures.xml: the consumable Mine has no picture of its own: go_MeshUi_Etc@2")]
    [InlineData("windows/Skills/Common.xml", "EtcItem_Mine", "Hp", "/Common.xml: the consumable Mine has no button in the skill tree: SkillType=\"EtcItem_Mine\"")]
    [InlineData("charts/Data_New.csv", "mine (rare stars),0,,4", "mine (rare stars),0,,", "/Data_New.csv:390: the consumable Mine has no price in stars: Value_2")]
    [InlineData("charts/ItemInfo.csv", "Mines per stage (they need the laser gun)", "", "/ItemInfo.csv:87: the consumable Mine has no text")]
    [InlineData("charts/Quest_New.csv", "22,150 minutes", "21,150 minutes", "/Quest_New.csv: the quest Time150 has no row: its Quest is 22", "charts/Quest_New.csv")]
    [InlineData("windows/Menu/Quest_View.xml", " Quest=\"Card5\"", "", "/Quest_New.csv:9: Quest: content/windows/Menu/Quest_View.xml doesn't show it: Quest=\"Card5\"", "charts/Quest_New.csv")]
    [InlineData("windows/Menu/Quest_View.xml", "Quest_Hunter@9", "Quest_Hunter@12", "Quest_View doesn't find \"Quest_Hunter@12\": \"Quest_Hunter@9\" is missing before it", "scenes/1_Menu.xml")]
    [InlineData("windows/Menu/Quest_View.xml", "Quest_Hunter@9", "Quest_Hunter@8", "\"Quest_Hunter@8\" is there twice, and Quest_View takes the first only", "scenes/1_Menu.xml")]
    public void What_is_missing_is_asked_for_by_its_name(string file, string written, string slip, string told, string readIn = "templates/Catalogue.xml")
    {
        string path = Path.Combine(copy.Folder, file), text = File.ReadAllText(path);
        Assert.Contains(written, text);
        Content.Folder = copy.Folder;
        File.WriteAllText(path, text.Replace(written, slip));
        var mistakes = ContentCheck.Files(readIn);
        File.WriteAllText(path, text);
        Assert.True(mistakes.Exists(mistake => mistake.EndsWith(told, StringComparison.Ordinal)), string.Join('\n', mistakes));
    }

    [Fact]
    public void A_further_stage_of_the_map_is_asked_for_in_every_file_that_lists_them()
    {
        Content.Folder = copy.Folder;
        string map = Content.PathOf("assets/Info_StageType.xml"), text = File.ReadAllText(map);
        File.WriteAllText(map, text.Replace("Cutscene\"", "Cutscene Stage\""));
        var mistakes = ContentCheck.Look([], MapCheck.Run);
        File.WriteAllText(map, text);
        Assert.Equal(["assets/Info_StageType.xml", "scenes/1_Menu.xml", "templates/menu/World.xml", "stages", "assets/Info_Star.xml", "assets/StageLevel_0.xml",
            "charts/Stage_Mission.csv", "charts/ZombieCount.csv"],
            mistakes.Select(mistake => mistake.Split(':')[0]["content/".Length..]).Distinct());
        Assert.Contains("content/charts/ZombieCount.csv: 30 rows, but Type= of content/assets/Info_StageType.xml asks for 31", mistakes);
    }

    /// <summary>A boss's dash as the page for authors has it, and what he is told who forgets a part of it: +1 is the first line after the boss's own.</summary>
    [Theory]
    [InlineData("", null)]
    [InlineData(" Value=20", "shows/foreman.show:+3: Zombie_Dash lacks Value: ")]
    [InlineData("-.9", "shows/foreman.show:+3: Zombie_Dash needs its end")]
    [InlineData("  .5-.9   zombie Zombie_AttackHit UnitAction=DamageFly Value=16 Value2=5", "assets/zombie/foreman_rush.xml:1: this attack hits nobody: its show shows/foreman/attack13 needs a step")]
    [InlineData(" HitBoxOffset=\"0.45 0.5\" HitBoxSize=\"0.7 1\"", "assets/zombie/foreman_rush.xml:1: this attack hits nobody: it needs HitBoxOffset=")]
    [InlineData(" Dist=\"0.7 2\"", "assets/zombie/foreman_rush.xml:1: this attack is never chosen: it needs Dist=")]
    [InlineData(" Rank=\"1\"", "assets/zombie/foreman_rush.xml:1: this attack is chosen before all others, again and again: it needs Rank=")]
    [InlineData("ActionType=\"TargetDist\" ", "assets/zombie/foreman_rush.xml:1: this attack is never chosen: it needs ActionType=")]
    [InlineData("Show_Main=\"shows/foreman/attack13\" ", "assets/zombie/foreman_rush.xml:1: an attack needs the show that plays it")]
    [InlineData("show attack13 2", "assets/zombie/foreman_rush.xml:1: ")]
    [InlineData("k01", "shows/foreman.show:+2: \"zombie_012\" has no clip \"attac\"")]
    [InlineData("file", "shows/foreman.show:+1: no attack plays \"attack13\"")]
    [InlineData("name", "assets/zombie/foreman_rush.xml:1: no zombie has this attack")]
    public void Who_forgets_a_part_of_an_attack_is_told_once(string forgotten, string? told)
    {
        const string Boss = "templates/Prefab/Chr/Zombie_012.xml", Shows = "shows/foreman.show", Attack = "assets/zombie/foreman_rush.xml";
        Content.Folder = copy.Folder;
        string shows = File.ReadAllText(Content.PathOf(Shows)), boss = File.ReadAllText(Content.PathOf(Boss));
        string page = File.ReadAllText(Content.PathOf("templates/Prefab/Chr/README.md"));
        string[] blocks = page[page.IndexOf("# An attack", StringComparison.Ordinal)..].Split("```");
        string Without(string text) => forgotten != "" && text.IndexOf(forgotten, StringComparison.Ordinal) is >= 0 and var at ? text.Remove(at, forgotten.Length) : text;
        try
        {
            File.WriteAllText(Content.PathOf(Shows), shows.TrimEnd() + Without(blocks[1]));
            if (forgotten != "file") File.WriteAllText(Content.PathOf(Attack), Without(blocks[3]["xml\n".Length..]));
            if (forgotten is not ("file" or "name")) File.WriteAllText(Content.PathOf(Boss), boss.Replace("AttackType=\"", "AttackType=\"assets/zombie/foreman_rush "));
            var mistakes = ContentCheck.Look([Shows, Boss, .. File.Exists(Content.PathOf(Attack)) ? [Attack] : Array.Empty<string>()], AttackCheck.Run);
            if (told is null) Assert.Empty(mistakes);
            else Assert.StartsWith("content/" + Regex.Replace(told, @":\+(\d)", at => $":{shows.TrimEnd().Split('\n').Length + int.Parse(at.Groups[1].Value)}"), Assert.Single(mistakes));
        }
        finally
        {
            File.WriteAllText(Content.PathOf(Shows), shows);
            File.WriteAllText(Content.PathOf(Boss), boss);
            File.Delete(Content.PathOf(Attack));
        }
    }

    [Fact]
    public void One_mistake_hides_no_other_and_none_that_can_be_played_with_keeps_a_player_out()
    {
        Content.Folder = copy.Folder;
        string Path(string file) => Content.PathOf(file);
        File.WriteAllText(Path("windows/Slips.xml"), "<Object name=\"a\">\n<Sprite widht=\"3\" />\n<Lable />\n<Label size=\"1O\" />\n</Object>");
        File.WriteAllText(Path("scenery/slips.theme"), "house mettal\nstreet style=plankz\nfoot barrle\nway square way_steps");
        Assert.Equal([1, 2, 3, 2, 3, 4], ContentCheck.Files("scenery/slips.theme", "windows/Slips.xml").Select(m => int.Parse(m.Split(':')[1])));

        // nor is it told again of all that needs what it has spoilt
        string clips = File.ReadAllText(Path("clips/man.clip"));
        File.WriteAllText(Path("clips/man.clip"), "clpi " + clips);
        Assert.StartsWith("content/clips/man.clip:1: ", Assert.Single(ContentCheck.Files("clips/zombie.clip", "scenes/1_Menu.xml", "stages/NW2_Stage_0.stage", "templates/Companion.xml")));
        File.WriteAllText(Path("clips/man.clip"), clips);
        string talk = File.ReadAllText(Path("charts/Talk.csv"));
        File.WriteAllText(Path("charts/Talk.csv"), talk.Replace("3,\"opening, Finn\"", "3,opening, Finn"));
        Assert.All(ContentCheck.Files("shows/mayor.show", "stages/NW2_Stage_15.stage"), mistake => Assert.StartsWith("content/charts/Talk.csv:3: ", mistake));
        File.WriteAllText(Path("charts/Talk.csv"), talk);

        File.WriteAllText(Path("scenery/slips.theme"), "house mettal\nstreet style=plankz\nway square way_steps");
        Log.Clear();
        Assert.Equal("plankz", SceneryTheme.Read("slips").StreetStyle);
        Assert.Empty(Stages.Check("TestStage_", [.. File.ReadLines(Path(Stage)).Select(line => line.Replace("every=1 ", "every=500 "))]));
        Assert.Null(Log.FirstError);
    }

    [Theory]
    [InlineData(Text_Localization.TYPE.System, 2, null)]
    [InlineData(Text_Localization.TYPE.System, 1, "no text 1 in content/charts/System_New.csv")]
    [InlineData(Text_Localization.TYPE.Talk, 99999, "no text 99999 in content/charts/Talk.csv")]
    public void A_label_cannot_name_a_text_that_no_chart_has(Text_Localization.TYPE type, int row, string? reason) =>
        Assert.Equal(reason, new ui_WidgetText_Localization { Type = type, TextNum = row }.Unresolved());

    public void Dispose()
    {
        Content.Folder = copy.Shipped;
        Content.Forget();
        Loop.Reset();
    }
}
