using Nightward.Engine;
using static Nightward.Game.Menu_MeshStageNum;

namespace Nightward.Game.Tests;

public sealed class MarkerTests
{
    [Theory]
    [InlineData(7, true, TYPE.Stage, false, "007\n Boss", 0, 0)]
    [InlineData(7, true, TYPE.Stage, true, "007", 0, 0)]
    [InlineData(42, false, TYPE.Cutscene, false, "042-Cut", 0, 0)]
    [InlineData(1203, false, TYPE.Stage, false, "002_3", 2, 3)]
    public void Authors_read_a_marker_s_place_in_its_name(int num, bool boss, TYPE type, bool plain, string name, int group, int sub)
    {
        var marker = new Menu_MeshStageNum { Num = num, Boss = boss, Type = type };
        Assert.Equal((name, group, sub), (marker.EDIT_GetNumtoName(plain), marker.GroupNum, marker.SubNum));
    }
}
