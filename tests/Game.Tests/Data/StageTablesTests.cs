using Nightward.Engine;

namespace Nightward.Game.Tests;

public class StageTablesTests
{
    [Fact]
    public void The_tutorial_and_the_last_open_stage_are_where_the_map_has_them()
    {
        Content.AddTypes(typeof(info_StageType).Assembly);
        var list = Content.Asset<info_StageType>("assets/Info_StageType")!;
        // the tutorial hands out its rewards when the progress after scenes 1, 2 and 6 is 2, 4 and 9
        Assert.Equal((1, 2, 6), (Scene(1), Scene(3), Scene(8)));
        Assert.All([1, 3, 8], index => Assert.Equal(Menu_MeshStageNum.TYPE.Stage, list.Type[index]));

        Assert.InRange(int.Parse(Charts.Rows("Active")[1]["Active"]), 1, Scene(list.Type.Count));

        int Scene(int index) => list.Type.Take(index).Count(type => type == Menu_MeshStageNum.TYPE.Stage);
    }

    /// <summary>Only the calendar gives bags: one without a day would stand in the wardrobe locked for ever.</summary>
    [Fact]
    public void Every_bag_of_the_wardrobe_has_its_day() => Assert.Equal(
        Charts.Rows("Attendance_New").Where(day => day["Bag"] == "1").Select(day => int.Parse(day["Day"])),
        Charts.Rows("CostumeBag").Skip(1).Where(bag => bag["Show"] != "0").Select(bag => int.Parse(bag["Attendance"])).Order());
}
