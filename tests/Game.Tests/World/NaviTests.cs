using static Nightward.Game.EnumList.DIR;

namespace Nightward.Game.Tests;

public class NaviTests : WorldTest
{
    static readonly string[] twoFloors = ["R0,0", "LU5,0", "DR5,1.5", "L10,1.5"];

    [Fact]
    public void A_way_leads_over_the_ladder_and_is_told_step_by_step()
    {
        Nodes(Map(), twoFloors);
        var unit = At(1, 0);
        var navi = new Navi { Tm = unit };
        Assert.Equal(11.5f, navi.NavigationCalculator(new(9, 1.5f, 0)), 0.001);
        Assert.Equal(5, navi.CalculatorCount);
        Assert.Equal([1, 2, 3, -1], navi.BestNavi);
        Assert.Equal([Right, Up, Right, None], navi.BestNavi_Dir);

        foreach (var (x, y, dir) in new[] { (1f, 0f, Right), (4.9f, 0f, Up), (4.9f, 0.5f, Up), (5f, 1.5f, Right), (9.9f, 1.5f, Left) })
        {
            unit.Position = new(x, y, 0);
            Assert.Equal(dir, navi.GetTargetDir());
        }
        // arrived: the target lies on the upper floor
        unit.Position = new(9.1f, 1.5f, 0);
        Assert.Equal(Left, navi.GetTargetDir());
        Assert.Equal(None, navi.GetTargetDir());
        Assert.Equal(unit.Position, navi.GetNextNaviObjPos());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4.5f)]
    public void A_stage_without_nodes_still_lets_units_walk_straight_on(float height)
    {
        var map = Manager.Instance.sc_MapCombineCheck = StageLoader.Build("Flat", ["width 0.5 20", "floor -4 24 @0"]).Root.Get<MapCombineCheck>()!;
        map.OnNaviObj_Init();
        var navi = new Navi { Tm = At(8, height) };
        navi.NavigationCalculator(new(12, height, 0));
        Assert.Equal(Right, navi.GetTargetDir());
    }

    [Theory]
    [InlineData("jump nodes are crossed by a jump", "R0,0 JLR4,0 L8,0", 1, 0, 7, 0, "1:RightUp 2:RightUp -1:None")]
    [InlineData("a floor without nodes starts at node 0, above", "R3,1.5 L8,1.5", 1, 0, 8, 1.5, "0:RightUp 1:Right -1:None")]
    [InlineData("straight above", "R3,1.5 L8,1.5", 3, 0, 8, 1.5, "0:Up 1:Right -1:None")]
    [InlineData("on the goal's own node", "R0,0 L5,0", 5, 0, 6, 0, "-1:None")]
    [InlineData("no link back: no way", "R0,0 L5,0 R9,1.5", 1, 0, 9, 1.5, "")]
    public void Ways_of_small_graphs(string _, string nodes, float x, float y, float toX, float toY, string way)
    {
        Nodes(Map(), nodes.Split(' '));
        var navi = new Navi { Tm = At(x, y) };
        float cost = navi.NavigationCalculator(new(toX, toY, 0));
        Assert.Equal(way, string.Join(' ', navi.BestNavi.Zip(navi.BestNavi_Dir, (n, d) => $"{n}:{d}")));
        Assert.Equal(way == "", cost >= 99999);
    }

    [Fact]
    public void Nodes_link_to_the_nearest_that_answers()
    {
        var map = Map();
        // right of node 0: one that doesn't answer, one on another floor, two equally near, one farther
        Nodes(map, "R0,0", "R1,0", "L1,1.5", "L3,0", "L3,0", "L4,0");
        Assert.Equal((3, 3f), (map.sc_NaviObj_List[0].NextNaviNum[0], map.sc_NaviObj_List[0].Dist[0]));
        Assert.Equal(1, map.sc_NaviObj_List[3].NextNaviNum[0]);
        Assert.Equal(99999, map.sc_NaviObj_List[2].Dist[0]);
    }

    [Fact]
    public void A_stage_without_nodes_has_no_way()
    {
        Map();
        var navi = new Navi { Tm = At(1, 0) };
        Assert.Equal(99999, navi.NavigationCalculator(new(5, 0, 0)));
        Assert.Equal(None, navi.GetTargetDir());
    }
}
