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
    public void AStageHasNoMistakes(string stage) => Assert.Empty(Stages.Check(stage).Select(m => m.Message));

    [Fact]
    public void TheChartKnowsHowManyZombiesAStageHolds()
    {
        var chart = File.ReadAllLines(Content.PathOf("charts/ZombieCount.csv")).Skip(1).Select(l => l.Split(',')).ToDictionary(c => $"NW2_Stage_{c[0]}", c => int.Parse(c[1]));
        foreach (string stage in Stages.Names.Where(chart.ContainsKey)) Assert.Equal((stage, chart[stage]), (stage, Stages.ZombieCount(stage)));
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
    [InlineData("block 20 20.3 @0 1.25 | platform 18 19 @0 to=18.5,@1 | floor 19.2 21 @1 | star 20 @1", "star  5", "a platform lifts over a wall")]
    [InlineData("wall 20 @0 key=a | switch 18 @0 keys=a | wall 25 @0 key=b | key 22 23 @0 keys=b | door 30 @0 Gate key=c | key 31 32 @0 keys=c who=Npc", "", "each gate's key lies before it")]
    [InlineData("thing Barricade 20 @0 Hp=5 IconType=Push name=\"old crates\"", "", "any field has its name")]
    public void WhatCanBePlayedIsTaken(string lines, string without, string _) => Assert.Empty(Check(lines, without));

    [Theory]
    [InlineData("solid 20 20.3 -0.1 1.25", "", ":3: the gunner can't get here from the start")]
    [InlineData("floor 20 24 @1 | star 22 @1", "star  5", ":10: the star can't be reached")]
    [InlineData("climb 17 @0-1 | mass 17.3 20 @0-1 | mass 23 26 @0-1 | bar 20.2 22.8 @1+0.8", "", ":4: who stands here, between 20 and 23, can't get to the end any more")]
    [InlineData("floor -4 20 @0 | floor 23 44 @0", "floor", ":3: the gunner can't get here from the start")]
    [InlineData("zombie 20 @2", "", ":10: there is no ground under the zombie at 20 3")]
    [InlineData("", "star  5", ":0: a stage has three normal stars and a rare one, not 2 and 1")]
    [InlineData("", "end", ":0: the stage has no end")]
    [InlineData("", "solid", ":0: nothing closes floor 0 at the right end")]
    [InlineData("start 3 @0", "", ":0: a stage has one start, not 2")]
    [InlineData("door 20 @0 Barricade key=gate", "", ":10: nothing sets the key \"gate\"")]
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
    public void MistakesAreNamedWithTheirLine(string lines, string without, string mistake)
    {
        var found = Check(lines, without);
        Assert.Contains(found, m => m.StartsWith("content/stages/Test.stage:", StringComparison.Ordinal) && m.Contains(mistake, StringComparison.Ordinal));
    }
}
