using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>How running, jumping, falling and climbing feel must not depend on the frame rate.</summary>
public class GunnerMovementTests
{
    public static TheoryData<int> Rates => [30, 60, 144];

    [Theory, MemberData(nameof(Rates))]
    public void Runs_at_its_speed_from_the_first_frame_and_stands_in_the_frame_of_the_release(int rate)
    {
        using var arena = new Arena(rate);
        Arena.Floor(-5, 20);
        arena.Frames(1).Walk = DIR.Right;
        arena.Frames(1);
        Assert.Equal(1.4f / rate, arena.Place.X, 4);
        arena.Frames(2 * rate - 1);
        Assert.Equal(2.8f, arena.Place.X, 3);
        Assert.Equal(0, arena.Place.Y);
        arena.Walk = DIR.None;
        arena.Seconds(0.2f);
        Assert.Equal(2.8f, arena.Place.X, 3);
        Assert.Equal(UNITACTION.idle, arena.State);
    }

    [Theory, MemberData(nameof(Rates))]
    public void A_jump_has_one_height_one_length_and_one_duration(int rate)
    {
        using var arena = new Arena(rate);
        Arena.Floor(-5, 20);
        arena.Frames(1).Walk = DIR.Right;
        arena.Gunner.OnJump(DIR.Right);
        float time = arena.Until(UNITACTION.run);
        Assert.InRange(time, 0.64f, 0.64f + 3.1f / rate);
        Assert.InRange(arena.Track.Max(p => p.Y), 0.69f, 0.7f);
        Assert.Equal(time * 1.4f, arena.Place.X, 2);
        Assert.Equal(0, arena.Place.Y);
    }

    [Theory, MemberData(nameof(Rates))]
    public void A_fall_takes_its_time_and_ends_exactly_on_the_floor(int rate)
    {
        using var arena = new Arena(rate, 3);
        Arena.Floor(-5, 20);
        arena.Until(UNITACTION.fall);
        // 2 t + 1.5 t² = 3
        Assert.InRange(arena.Until(UNITACTION.idle), 0.89f - 3f / rate, 0.89f + 2f / rate);
        Assert.Equal(0, arena.Place.Y);
        Assert.Equal(0, arena.Gunner.FloorNum);
    }

    [Theory]
    [InlineData(30, 0.03f, true), InlineData(60, 0.07f, true), InlineData(144, 0.08f, true), InlineData(60, 0.12f, false)]
    public void A_press_just_behind_a_ledge_still_jumps(int rate, float late, bool jumps)
    {
        using var arena = new Arena(rate, 3);
        Arena.Floor(-5, 0.3f, 3);
        Arena.Floor(-5, 20);
        arena.Frames(1).Walk = DIR.Right;
        arena.Until(UNITACTION.fall);
        arena.Seconds(late);
        arena.Gunner.OnJump(DIR.Right);
        Assert.Equal(jumps, arena.State == UNITACTION.jump);
        arena.Seconds(0.2f);
        Assert.Equal(jumps, arena.Place.Y > 3);
        arena.Until(UNITACTION.fall);
        arena.Gunner.OnJump(DIR.Right);
        Assert.Equal(UNITACTION.fall, arena.State);
    }

    [Theory]
    [InlineData(30, 0.56f, true), InlineData(60, 0.56f, true), InlineData(144, 0.6f, true), InlineData(60, 0.4f, false)]
    public void A_press_just_before_the_landing_jumps_again(int rate, float at, bool again)
    {
        using var arena = new Arena(rate);
        Arena.Floor(-5, 20);
        arena.Frames(1).Gunner.OnJump(DIR.Right);
        arena.Seconds(at);
        arena.Gunner.OnJump(DIR.Right);
        arena.Seconds(0.9f - at);
        Assert.Equal(again, arena.State == UNITACTION.jump);
        arena.Seconds(1);
        Assert.Equal(UNITACTION.idle, arena.State);
    }

    /// <summary>The end of the jump must not brake the gunner in the air.</summary>
    [Theory, MemberData(nameof(Rates))]
    public void A_jump_off_a_ledge_goes_on_as_a_fall_without_a_break(int rate)
    {
        using var arena = new Arena(rate, 3);
        Arena.Floor(-5, 0.3f, 3);
        Arena.Floor(-5, 20);
        arena.Frames(1).Walk = DIR.Right;
        arena.Gunner.OnJump(DIR.Right);
        arena.Until(UNITACTION.fall);
        arena.Until(() => arena.State != UNITACTION.fall);
        var heights = arena.Track.Select(p => p.Y).ToList();
        int below = heights.FindIndex(2, y => y < 2.9f), last = heights.Count - 3;
        for (int i = below; i < last; i++) Assert.InRange((heights[i - 1] - heights[i]) * rate, 3, 7.1f);
        Assert.Equal(0, arena.Place.Y);
    }

    [Theory, MemberData(nameof(Rates))]
    public void A_wall_stops_the_gunner_on_the_ground_and_in_the_air(int rate)
    {
        using var arena = new Arena(rate);
        Arena.Floor(-5, 20);
        Arena.Box(1, 0, 1.5f, 3);
        arena.Frames(1).Walk = DIR.Right;
        arena.Seconds(1.5f);
        Assert.InRange(arena.Place.X, 0.77f, 0.9f);
        Assert.Equal(UNITACTION.idle, arena.State);
        float stop = arena.Place.X;
        arena.Gunner.OnJump(DIR.Right);
        arena.Seconds(1);
        Assert.Equal(stop, arena.Place.X, 3);
        arena.Walk = DIR.Left;
        arena.Frames(1);
        Assert.True(arena.Place.X < stop);
    }

    [Theory, MemberData(nameof(Rates))]
    public void A_low_block_is_jumped_onto_and_over(int rate)
    {
        using var arena = new Arena(rate);
        Arena.Floor(-5, 20);
        Arena.Box(1, 0, 1.6f, 0.45f);
        arena.Frames(1).Walk = DIR.Right;
        arena.Until(() => arena.Place.X > 0.6f);
        arena.Gunner.OnJump(DIR.Right);
        arena.Until(() => arena.State is UNITACTION.idle or UNITACTION.run);
        Assert.Equal(0.45f, arena.Place.Y, 3);
        arena.Until(() => arena.Place.X > 2.5f);
        Assert.Equal(0, arena.Place.Y);
    }

    [Theory, MemberData(nameof(Rates))]
    public void Crouches_under_something_low_and_stands_up_behind_it(int rate)
    {
        using var arena = new Arena(rate);
        Arena.Floor(-5, 20);
        Arena.Box(1, 0.3f, 2, 2);
        arena.Frames(1).Walk = DIR.Right;
        arena.Until(UNITACTION.sit_move);
        Assert.InRange(arena.Place.X, 0.75f, 1);
        float before = arena.Place.X;
        arena.Seconds(0.5f);
        Assert.Equal(before + 0.35f, arena.Place.X, 2);
        arena.Walk = DIR.None;
        arena.Frames(2);
        Assert.Equal(UNITACTION.sit_idle, arena.State);
        arena.Gunner.OnJump(DIR.Right);
        Assert.Equal(UNITACTION.sit_idle, arena.State);
        arena.Walk = DIR.Right;
        arena.Until(UNITACTION.run);
        Assert.InRange(arena.Place.X, 2, 2.4f);
    }

    /// <summary>From the ground a climbable wall only stops; a jump catches it, each press steps up, the last one pulls over the ledge. His figure passes before the edge, not through it.</summary>
    [Theory]
    [InlineData(30, DIR.Right), InlineData(60, DIR.Right), InlineData(144, DIR.Right), InlineData(60, DIR.Left)]
    public void Climbs_a_side_wall(int rate, DIR way)
    {
        int sign = way == DIR.Right ? 1 : -1;
        using var arena = new Arena(rate);
        Arena.Floor(-5, 5);
        Wall(sign, 0.5f, 0.8f, 1.5f, "CLIMB");
        Wall(sign, 0.8f, 4, 1.5f, "BG_COLL");
        var figure = arena.Gunner.tm_Chr = new SceneObject("tm_Chr", arena.Gunner.Object);
        arena.Frames(1).Walk = way;
        arena.Seconds(1);
        Assert.Equal(UNITACTION.idle, arena.State);
        arena.Gunner.OnJump(way);
        arena.Until(() => arena.State is UNITACTION.climb_ing or UNITACTION.dangle);
        arena.Walk = DIR.None;
        arena.Frames(1);
        Assert.Equal(0.48f, arena.Place.X * sign, 2);
        int steps = 0;
        while (arena.State != UNITACTION.climb_end)
        {
            Assert.True(++steps < 6, $"{arena.State} at {arena.Place}");
            float height = arena.Place.Y;
            arena.Gunner.OnClimbUp(way);
            if (arena.State != UNITACTION.moveLerp) continue;
            Assert.InRange(arena.Until(UNITACTION.climb_ing), 0.5f, 0.5f + 2f / rate);
            Assert.InRange(arena.Place.Y, height, 1.3f);
        }
        Assert.InRange(arena.Until(() =>
        {
            Assert.True(figure.Position.X * sign < 0.46f || arena.Place.Y > 1.49f, $"{figure.Position} is in the wall");
            return arena.State == UNITACTION.idle;
        }), 0.5f, 0.5f + 3f / rate);
        Assert.InRange(MathF.Abs(figure.Position.X - arena.Place.X), 0, 0.03f);
        arena.Seconds(0.5f);
        Assert.Equal(UNITACTION.idle, arena.State);
        Assert.Equal(1.5f, arena.Place.Y, 3);
        Assert.Equal(0.65f, arena.Place.X * sign, 2);
        Assert.Equal(1, arena.Gunner.FloorNum);
    }

    static void Wall(int sign, float near, float far, float top, string tag) =>
        Arena.Box(MathF.Min(sign * near, sign * far), 0, MathF.Max(sign * near, sign * far), top, tag);

    /// <summary>A jump that gets only the feet to the wall's edge still ends on top.</summary>
    [Theory, MemberData(nameof(Rates))]
    public void Pulls_over_a_ledge_that_the_jump_just_reaches(int rate)
    {
        using var arena = new Arena(rate);
        Arena.Floor(-5, 5);
        Arena.Box(0.6f, 0, 3, 0.85f, "CLIMB");
        arena.Frames(1).Walk = DIR.Right;
        arena.Until(UNITACTION.idle);
        arena.Gunner.OnJump(DIR.Right);
        arena.Until(() => arena.Gunner.H_jumpHeight > 0.6f || arena.Gunner.isClimb());
        arena.Until(() => arena.State is UNITACTION.climb_end or UNITACTION.climb_ing or UNITACTION.dangle);
        if (arena.State != UNITACTION.climb_end) arena.Gunner.OnClimbUp(DIR.Right);
        arena.Until(() => arena.State is UNITACTION.idle or UNITACTION.run);
        Assert.Equal(0.85f, arena.Place.Y, 3);
    }

    [Fact]
    public void Over_a_wall_with_nothing_behind_it_nobody_is_pulled()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 0.55f);
        Arena.Box(0.5f, 0, 0.6f, 1.2f, "CLIMB");
        arena.Frames(1).Walk = DIR.Right;
        arena.Seconds(0.5f);
        arena.Gunner.OnJump(DIR.Right);
        arena.Until(() => arena.Gunner.isClimb_LR());
        arena.Walk = DIR.None;
        for (int i = 0; i < 5; i++)
        {
            arena.Gunner.OnClimbUp(DIR.Right);
            arena.Until(() => arena.Gunner.isClimb_LR());
        }
        Assert.Equal(UNITACTION.climb_ing, arena.State);
        Assert.InRange(arena.Place.Y, 0.3f, 1.2f);
    }
}
