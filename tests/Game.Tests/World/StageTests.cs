using Nightward.Engine;

namespace Nightward.Game.Tests;

public class StageTests : WorldTest
{
    const string Small = """
        width 0.5 40.5
        start 2 @0
        end   36 39 @0
        floor -4 44 @0
        solid 40.5 41.5 -0.1 9
        star  5 @0
        star  8 @0
        star  11 @0
        star  14 @0 rare
        """;

    public static TheoryData<string> All => new(Stages.Names);

    [Theory, MemberData(nameof(All))]
    public void A_stage_has_no_mistakes(string stage) => Assert.Empty(Stages.Check(stage).Select(m => m.Message));

    [Fact]
    public void The_map_shows_a_skull_where_a_boss_waits()
    {
        var list = Content.Asset<info_StageType>("assets/Info_StageType")!;
        var skulls = list.Boss.Where((_, mark) => list.Type[mark] == Menu_MeshStageNum.TYPE.Stage).ToList();
        Assert.Equal(skulls.Select((_, scene) => Stages.Survey($"NW2_Stage_{scene}").Marks.HasBoss), skulls);
    }

    [Fact]
    public void The_chart_knows_how_many_zombies_a_stage_holds()
    {
        var chart = File.ReadAllLines(Content.PathOf("charts/ZombieCount.csv")).Skip(1).Select(l => l.Split(',')).ToDictionary(c => $"NW2_Stage_{c[0]}", c => int.Parse(c[1]));
        foreach (string stage in Stages.Names.Where(chart.ContainsKey)) Assert.Equal((stage, chart[stage]), (stage, Stages.ZombieCount(stage)));
    }

    [Fact]
    public void A_stage_of_the_map_needs_its_name_in_all_languages_and_a_picture()
    {
        const string stage = "NW2_Stage_0";
        var lines = File.ReadAllLines(Content.PathOf($"stages/{stage}.stage"))
            .Where(line => !line.StartsWith("view", StringComparison.Ordinal)).Select(line => line.Replace(" ja=\"九番埠頭\"", ""));
        Assert.Collection(Stages.Check(stage, [.. lines]).Select(m => m.Message),
            name => Assert.Contains("the stage's name is missing in ja", name), view => Assert.Contains("\"view\"", view));
    }

    [Fact]
    public void A_stage_has_its_one_cash_box_in_the_same_place_at_each_visit()
    {
        Assert.Single(Enumerable.Range(0, 8).Select(visit => Drawn("NW2_Stage_23", visit)).Distinct());
        // it is drawn for each, and not the first in all files
        int[] drawn = [.. new[] { 4, 5, 12, 22, 23, 24, 28 }.Select(stage => Drawn($"NW2_Stage_{stage}", 0))];
        Assert.NotEqual(0, drawn.Max());

        static int Drawn(string stage, int chance)
        {
            Rng.Seed(chance);
            using var building = World.Build();
            var root = StageLoader.Build(stage).Root;
            var boxes = root.Get<MapCombineCheck>()!.CashBoxList;
            root.Destroy();
            return boxes.IndexOf(Assert.Single(boxes, box => box.Show));
        }
    }

    static string[] Check(string more, string without = "")
    {
        var lines = Small.Split('\n').Where(l => without == "" || !l.StartsWith(without, StringComparison.Ordinal)).Concat(more.Split('|').Select(l => l.Trim()));
        return [.. Stages.Check("Test", [.. lines]).Select(m => m.Message)];
    }

    [Theory]
    [InlineData("ladder 20 @0 top=@1+0.5 | floor 20.4 30 @1 | star 25 @1", "star  8", "a ladder leads up")]
    [InlineData("climb 20 @0-1 | mass 20.3 25 @0-1 | climb 25 @0-1 | block 30 30.3 @0 0.5 | block 32 33 @0+0.25 1", "", "walls to climb, things to jump over and to duck under")]
    [InlineData("floor 18 20 @1 | ladder 17.7 @0 top=@1+0.5 | bar 20.5 26 @1+0.8 | floor 26.5 30 @1 | star 28 @1", "star  5", "a bar leads over a gap")]
    [InlineData("ladder 17.7 @0 top=@2+0.5 | floor 18 20 @2 | floor 21 23 @1 | star 22 @1", "star  5", "a jump down carries farther")]
    [InlineData("ladder 17.7 @0 top=@1+0.5 | floor 18 20 @1 | ladder 20.3 @1 top=@2+0.5 | floor 20.6 23 @2 | star 22 @2", "star  5", "a ladder is caught from beside")]
    [InlineData("block 20 20.3 @0 1.25 | platform 18 19 @0 to=18.5,@1 | floor 19.2 21 @1 | star 20 @1", "star  5", "a platform lifts over a wall")]
    [InlineData("wall 20 @0 key=a | switch 18 @0 keys=a | wall 25 @0 key=b | key 22 23 @0 keys=b | door 30 @0 Gate key=c | key 31 32 @0 keys=c who=Npc", "", "each gate's key lies before it")]
    [InlineData("thing Barricade 20 @0 Hp=5 IconType=Push name=\"old crates\"", "", "any field has its name")]
    [InlineData("block 20 21 @0 0.35 | star 20.5 @0+0.7 | star 25 @0+0.8 | star 28 @0 | star 30 @0 rare", "star  ", "stars to run through on a block, and to jump for")]
    [InlineData("wall 25 @0 key=a | switch 18 @0 keys=a | ambush 20 21 @0 key=a points=19.4:0 wait=zombie/wait01 attack=zombie/wake01", "", "who sleeps until the lever is struck may lie beside it")]
    [InlineData("spawner 20 @0 points=22:15 | wall 25 @0 key=30 | star 14 @0 rare", "star ", "a boss's death sets his key, and his timer gives the normal stars")]
    public void What_can_be_played_is_taken(string lines, string without, string _) => Assert.Empty(Check(lines, without));

    /// <summary>Raised ground is three boxes, but only its two sides end a room.</summary>
    [Fact]
    public void A_floor_has_nine_walls_at_most()
    {
        string nine = string.Join('|', Enumerable.Range(0, 4).Select(i => 16 + 4 * i).Select(x => $"climb {x} @0-1 | mass {x}.3 {x + 2} @0-1 | climb {x + 2} @0-1")) + "| door 32 @0 Barricade";
        Assert.Empty(Check(nine));
        Assert.Equal(["content/stages/Test.stage:23: floor 0 has more than 9 walls that separate rooms"], Check(nine + "| door 34 @0 Barricade"));
    }

    /// <summary>The words of the challenges are at home in their rooms.</summary>
    [Fact]
    public void The_workshop_shows_every_keyword()
    {
        var shown = File.ReadLines(Content.PathOf("stages/TestStage_.stage")).Select(l => l.Split(' ')[0]);
        using var building = World.Build();
        Assert.Equal(["waves", "named", "round"], StageLoader.Build("TestStage_").Keywords.Except(shown));
    }

    [Theory]
    [InlineData("solid 20 20.3 -0.1 1.25", "", ":3: the gunner can't get here from the start")]
    [InlineData("floor 20 24 @1 | star 22 @1", "star  5", ":10: the star can't be reached")]
    [InlineData("climb 17 @0-1 | mass 17.3 20 @0-1 | mass 23 26 @0-1 | bar 20.2 22.8 @1+0.8", "", ":4: who stands here, between 20 and 23, can't get to the end any more")]
    [InlineData("floor -4 20 @0 | floor 23 44 @0", "floor", ":3: the gunner can't get here from the start")]
    [InlineData("zombie 20 @2", "", ":10: there is no ground under the zombie at 20 3")]
    [InlineData("zombie 20 @2 hell", "", ":10: there is no ground under the zombie at 20 3")]
    [InlineData("", "star  5", ":0: a stage has three normal stars, not 2")]
    [InlineData("zombie 20 @0 kind=15", "", ":6: the boss's timer gives the three normal stars")]
    [InlineData("star 20 @0 rare", "", ":10: a stage has one rare star, not 2")]
    [InlineData("star 20 @0+0.5", "star  5", ":9: the star hangs at his cap")]
    [InlineData("wall 25 @0 key=a | switch 18 @0 keys=a | zombie 18.8 @0", "", ":11: a crowd takes the blows")]
    [InlineData("wall 25 @0 key=a | switch 18 @0 keys=a | spawner 17 @0 points=16:0", "", ":11: a crowd takes the blows")]
    [InlineData("star 40 @0", "star  5", ":9: the star can't be reached")]
    [InlineData("block 20 21 @0 0.5 | star 20.2 @0", "star  5", ":10: the star can't be reached")]
    [InlineData("solid 1 1.3 -0.1 9 | star 0.8 @0", "star  5", ":10: the star can't be reached")]
    [InlineData("ladder 20 @0 top=@1+0.5 | floor 15 30 @1 | star 25 @1", "star  5", ":11: the star can't be reached")]
    [InlineData("floor 18 20 @1 | ladder 17.7 @0 top=@1+0.5 | bar 20.5 26 @1+0.8 | solid 23 23.3 @1 9 | floor 26.5 30 @1 | star 28 @1", "star  5", ":14: the star can't be reached")]
    [InlineData("star prize | timing 20 @0", "star  14", ":9: no show gives the prize")]
    [InlineData("star prize | timing 20 @1 | show 25 26 @0 show=things/timing_ends", "star  14", ":9: the prize takes 1 hits, but he can get to 0 spots")]
    [InlineData("unit 20 @0 num=1 star=rare", "star  14", ":9: no show lets him hand his star over")]
    [InlineData("floor 20 24 0.1", "", ":10: a floor lies at one of @0 to @5")]
    [InlineData("floor 20 24 @1 | key 21 22 @1-0.4 keys=a", "", ":11: the height 1.1 belongs to floor 0")]
    [InlineData("wall 20 @0 key=30", "", ":10: nothing sets the key \"30\"")]
    [InlineData("wall 20 @0 key=a | key 16 17 @0 keys=a:off", "", ":10: nothing sets the key \"a\"")]
    [InlineData("door 20 @0 Gate", "", ":10: blows do nothing to this door")]
    [InlineData("door 20 @0 Barricade key=a | switch 18 @0 keys=a", "", ":10: this door has no lock")]
    [InlineData("push 20 @0 stops=19,22 | pushbreak 24 24.5 @0 Boards", "", ":11: no box can be pushed through here from the left")]
    [InlineData("key 20 21 @0 keys=a,b EventKeyValue=true", "", ":10: lists that go together have 2, 1 entries")]
    [InlineData("spawner 20 @0 points=21:0,22:0 SpawnZombieNum=1", "", ":10: lists that go together have 2, 1 entries")]
    [InlineData("fx fx_nothing 20 @0", "", ":10: no effect \"fx_nothing\"")]
    [InlineData("say 20 21 @0 talk=99999", "", ":10: content/charts/Talk.csv has no row 99999")]
    [InlineData("say 20 21 @0 who=Zombie talk=60", "", ":10: nobody hears this")]
    [InlineData("zombie 20 @0 kind=-3", "", ":10: no unit")]
    [InlineData("waves 4 12 | round kinds=0,1", "", ":10: the quests offer")]
    [InlineData("", "end", ":0: the stage has no end")]
    [InlineData("", "solid", ":0: nothing closes floor 0 at the right end")]
    [InlineData("start 3 @0", "", ":10: a stage has one start, not 2")]
    [InlineData("door 20 @0 Gate key=gate", "", ":10: nothing sets the key \"gate\"")]
    [InlineData("wall 20 @0 key=a | switch 25 @0 keys=a", "", ":10: the gunner can't get to what sets the key \"a\" while this is closed")]
    [InlineData("wall 20 @0 key=a | switch 22 @0 keys=b | door 25 @0 Gate key=b | switch 30 @0 keys=a", "", ":12: the gunner can't get to what sets the key \"b\"")]
    [InlineData("zombie 20 @0 speed=3", "", ":10: unknown key \"speed\" of zombie")]
    [InlineData("zombie 20 @0 knid=3", "", ":10: unknown key \"knid\" of zombie (kind?)")]
    [InlineData("zombie 20 @0 kind=two", "", ":10: \"two\" is no whole number")]
    [InlineData("zombie 20 @0 kind=0 show=nothing", "", ":10: no asset \"shows/nothing\"")]
    [InlineData("zombie 20 @0 7", "", ":10: \"7\" is too much for zombie")]
    [InlineData("zombie 20 @8", "", ":10: \"@8\" is no height")]
    [InlineData("zombi 20 @0", "", ":10: unknown keyword \"zombi\" (zombie?)")]
    [InlineData("thing Sofa 20 @0", "", ":10: no thing \"Sofa\"")]
    [InlineData("ambush 20 22 @0 points=21 wait=a attack=b", "", ":10: \"21\" is no place with a kind")]
    [InlineData("hazard 20 22 @0 kind=Electric", "", ":10: a hazard needs kind=")]
    [InlineData("keyhide crate key=1", "", ":10: no thing named \"crate\"")]
    [InlineData("nav 3 @0 R | nav 20 @0 LU | nav 30 @0 L", "", ":11: nothing answers the node's way Up")]
    [InlineData("nav 3 @0 R | nav 20 @0 R", "", ":3: no nodes lead here from node 0")]
    public void Mistakes_are_named_with_their_line(string lines, string without, string mistake)
    {
        var found = Check(lines, without);
        Assert.Contains(found, m => m.StartsWith("content/stages/Test.stage:", StringComparison.Ordinal) && m.Contains(mistake, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("door 20 @0 Gate key=store | say 4 5 @0 talk=60 off=store | say 6 7 @0 talk=60 off=store | key 16 17 @0 keys=stroe", ":13: nothing waits for the key \"stroe\", and nothing sets \"store\" of line 10")]
    [InlineData("door 20 @0 Gate key=store | thing Plough 24 @0 awake Key=stroe Until=30 | key 16 17 @0 keys=store", ":11: nothing sets the key \"stroe\" (store?)")]
    public void A_slip_in_the_name_of_a_key_is_told_once_and_where_it_stands(string lines, string mistake) =>
        Assert.EndsWith(mistake, Assert.Single(Check(lines)));
}
