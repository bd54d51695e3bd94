/*
 * Checks the static helpers of Info against fixed values: star codes, game clock, day slots,
 * floors, box overlap, rotation, curves, and numbers and lists held in text. The tests share no
 * state and hand their inputs straight to the helper. Only the last one builds scene objects, and
 * it resets Loop before doing so.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

public class InfoTests
{
    [Fact]
    public void Every_star_code_stands_for_one_set()
    {
        // Runs every code through flags and back, so two codes that gave the same flags would
        // fail. The first three flags are the normal stars and the fourth the rare one.
        for (int code = 0; code < 16; code++)
        {
            bool[] stars = Info.GetStar_bool(code);
            Assert.Equal(code, Info.GetStar_Int(stars));
            Assert.Equal(stars.Take(3).Count(s => s), Info.GetStarNormal_int_Count(code));
            Assert.Equal(stars[3] ? 1 : 0, Info.GetStarRare_int_Count(code));
        }
        // The numbering is no bit mask: 7 is the first star with the rare one, while 8 is the
        // second with the third.
        Assert.Equal(7, Info.GetStar_Int([true, false, false, true]));
        Assert.Equal(8, Info.GetStar_Int([false, true, true, false]));
        Assert.Equal(11, Info.GetStar_Int([true, true, true, false]));
        // Codes just outside 0 to 15 give four cleared flags, not an exception.
        Assert.All([-1, 16], code => Assert.Equal(new bool[4], Info.GetStar_bool(code)));
    }

    /// <summary>
    /// Seconds run from the start of 2018. The leap day of 2020 is not kept: 2020-12-31 and
    /// 2021-01-01 both give 3 * 365 = 1095 days. That of 2028 is, so 2029-01-01 gives 11 * 365 + 1
    /// = 4016. Fractions of a second are cut, slashed dates put the month first, and an empty text
    /// gives 0.
    /// </summary>
    [Theory]
    [InlineData("2018-01-01 00:00:00", 0)]
    [InlineData("2019-01-02 00:00:01", 366 * 86400 + 1)]
    [InlineData("2020-12-31", 1095 * 86400)]
    [InlineData("2021-01-01", 1095 * 86400)]
    [InlineData("2026-12-27", 3280 * 86400)]
    [InlineData("2028-12-31", 4015 * 86400)]
    [InlineData("2029-01-01", 4016 * 86400)]
    [InlineData("2033-01-01", 5477 * 86400)]
    [InlineData("2018-01-01T01:00:00.750Z", 3600)]
    [InlineData("01/02/2018 00:00:00", 86400)]
    [InlineData("", 0)]
    public void Game_time_counts_leap_days_from_2028_on(string time, int seconds) => Assert.Equal(seconds, Info.GetTime_StringToSecond(time));

    /// <summary>
    /// Slot numbers start at 1 on the first day of 2018, and the last three columns are the final
    /// hour of the slot that holds the hour. Hour 6 is in the second quarter, which ends at 11.
    /// Hour 24 belongs to no slot and gives 0 throughout.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1, 1, 23, 11, 5)]
    [InlineData(5, 1, 1, 1, 23, 11, 5)]
    [InlineData(6, 1, 1, 2, 23, 11, 11)]
    [InlineData(12, 1, 2, 3, 23, 23, 17)]
    [InlineData(23, 1, 2, 4, 23, 23, 23)]
    [InlineData(24, 0, 0, 0, 0, 0, 0)]
    public void Slots_of_a_day(int hour, int day, int half, int quarter, int dayEnd, int halfEnd, int quarterEnd)
    {
        Assert.Equal((day, half, quarter), (Info.GetTime_TotalNum(2018, 1, hour), Info.GetHalfTime_TotalNum(2018, 1, hour), Info.GetQuarterTime_TotalNum(2018, 1, hour)));
        Assert.Equal((dayEnd, halfEnd, quarterEnd), (Info.GetTimeCheck_Hour(hour), Info.GetHalfTimeCheck_Hour(hour), Info.GetQuarterTimeCheck_Hour(hour)));
        // The plain hour count does not reject hour 24: a year of 8760 hours and one day of 24
        // come first, then the hour is added as it is.
        Assert.Equal(8760 + 24 + hour, Info.GetTime_HourNum(2019, 2, hour));
    }

    /// <summary>
    /// Hours do not wrap at a day, so 172799 gives 47. Without the hours they are dropped, not
    /// turned into minutes: 3725 seconds read 02:05. Negative time shows as zero.
    /// </summary>
    [Theory]
    [InlineData(59, true, "00:00:59")]
    [InlineData(3725, true, "01:02:05")]
    [InlineData(3725, false, "02:05")]
    [InlineData(172799, true, "47:59:59")]
    [InlineData(-5, false, "00:00")]
    public void Countdowns(int seconds, bool hours, string text) => Assert.Equal(text, Info.GetTime_SecondToTimeTxt(seconds, hours));

    /// <summary>
    /// A border belongs to the floor above it: 1.2 is already floor 1, and 1.19 is still 0.
    /// </summary>
    [Theory]
    [InlineData(-3, 0)]
    [InlineData(1.19f, 0)]
    [InlineData(1.2f, 1)]
    [InlineData(2.6f, 2)]
    [InlineData(4.2f, 3)]
    [InlineData(5.6f, 4)]
    [InlineData(7.2f, 5)]
    public void Floors(float y, int floor) => Assert.Equal(floor, Info.GetFloorNum(y));

    [Fact]
    public void Boxes_touch_but_points_must_be_inside()
    {
        Vector2 a = Vector2.Zero, b = Vector2.One, c = new(2, 2);
        // Two boxes that share only the corner (1, 1) count as touching, while a point on the edge
        // of a box, as in the last check, is outside.
        Assert.True(Info.GetBoxColl(a, b, b, c));
        Assert.False(Info.GetBoxColl(a, b, new(1.01f, 0), c));
        Assert.True(Info.GetBoxColl(new Vector4(0, 0, 3, 3), new Vector4(1, 1, 2, 2)));
        Assert.True(Info.GetBoxColl(a, b, new Vector2(0.5f)));
        Assert.False(Info.GetBoxColl(a, b, new Vector2(1, 0.5f)));
    }

    /// <summary>
    /// Includes directions along and against each axis in the plane, where a rotation built from a
    /// cross product can break down. The vectors have length 1, because the turned unit axis is
    /// compared with them directly.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(-1, 0, 0)]
    [InlineData(0, 1, 0)]
    [InlineData(0, -1, 0)]
    [InlineData(0, 0, 1)]
    [InlineData(-0.6f, 0.8f, 0)]
    [InlineData(0.48f, 0.6f, -0.64f)]
    public void Looking_at_a_point_turns_the_x_axis_there(float x, float y, float z)
    {
        var way = new Vector3(x, y, z);
        var from = new Vector3(3, -2, 5);
        Assert.Equal(0, Vector3.Distance(way, Vector3.Transform(Vector3.UnitX, Info.LookAt_AxisX(from, from + 4 * way))), 1e-5f);
    }

    [Fact]
    public void Curves_keep_their_ends_and_follow_their_handles()
    {
        Vector2 start = new(1, 1), end = new(5, 1), up = new(0, 4);
        // Positions outside 0 to 1 are held at the nearer end.
        Assert.Equal(start, Info.GetBezier_Dir(start, up, end, up, -1));
        Assert.Equal(end, Info.GetBezier_Dir(start, up, end, up, 2));
        // Handles are offsets from their own end, so the control points are (1, 5) and (5, 5).
        // Halfway, y is (1 + 3 * 5 + 3 * 5 + 1) / 8 = 4.
        Assert.Equal(new Vector2(3, 4), Info.GetBezier_Dir(start, up, end, up, 0.5f));
        Assert.Equal(new Vector3(3, 4, 2), Info.GetBezier_Dir_Vec3(new(start, 2), new(up, 0), new(end, 2), new(up, 0), 0.5f));
    }

    [Theory]
    [InlineData("slot@3", 3)]
    [InlineData("slot@-1", -1)]
    [InlineData("slot@12@rest", 12)]
    public void Names_carry_numbers(string name, int number) => Assert.Equal(number, Info.GetSceneObjectNametoNum(name));

    [Fact]
    public void Lists_go_through_text()
    {
        Assert.Equal("", Info.GetArrayToString([]));
        Assert.Equal("5", Info.GetArrayToString([5]));
        Assert.Equal("5#-1", Info.GetArrayToString([5, -1], "#"));
        // A part that is no number becomes 0 and keeps its place, so later entries do not shift.
        Assert.Equal([5, -1, 0, 7], Info.GetStringToArray("5/-1/x/7", '/'));
    }

    [Fact]
    public void One_object_of_a_row_is_shown()
    {
        Loop.Reset();
        var row = new SceneObject("row");
        SceneObject[] objects = [new("a", row), new("b", row), new("c", row)];
        Info.SceneObjectArray_Active(1, objects);
        Assert.Equal([false, true, false], objects.Select(o => o.On));
        // An index that matches no object switches the whole row off.
        Info.SceneObjectArray_Active(-1, objects);
        Assert.DoesNotContain(objects, o => o.On);
        // Asking for a child that exists returns it, even while it is switched off. Only an
        // unknown name creates one, so on the next line the creating call has to run before the
        // search.
        Assert.Same(objects[1], Info.CreateChildGo(row, "b"));
        Assert.Same(Info.CreateChildGo(row, "d"), Info.GetFindTm("d", row));
    }
}
