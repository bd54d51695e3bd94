using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Ladders and bars on the wall behind the gunner.</summary>
public class FrontWallTests
{
    /// <summary>The box stands in the depth; its parent carries the wall.</summary>
    internal static Trigger_climb Wall(Trigger_climb.TYPE type, float x, float width, float bottom, float top)
    {
        using var building = World.Build();
        var o = new SceneObject("wall") { Tag = "CLIMB_FRONT", Position = new(x, (bottom + top) / 2, 0) };
        var area = o.Add<Trigger_climb>();
        area.Type = type;
        var box = Arena.Box(x - width / 2, bottom, x + width / 2, top, "", "Trigger", o);
        box.LocalPosition = new(0, 0, 1);
        area.BoxColl = box.Get<Box>()!;
        area.BoxColl.Size = area.BoxColl.Size with { Z = 0.5f };
        if (type == Trigger_climb.TYPE.ClimbFront2) area.tm_Length = [new("left") { Position = new(x - width / 2, 0, 0) }, new("right") { Position = new(x + width / 2, 0, 0) }];
        return area;
    }

    [Theory, InlineData(30), InlineData(60), InlineData(144)]
    public void A_jump_catches_a_ladder_that_leads_up_step_by_step(int rate)
    {
        using var arena = new Arena(rate);
        Arena.Floor(-5, 5);
        Wall(Trigger_climb.TYPE.ClimbFront1, 1, 0.2f, 0, 3);
        arena.Frames(1).Walk = DIR.Right;
        arena.Until(() => arena.Place.X > 0.85f);
        arena.Gunner.OnJump(DIR.Right);
        arena.Until(UNITACTION.climbFront_dangle);
        arena.Walk = DIR.None;
        arena.Frames(1);
        Assert.Equal(1, arena.Place.X);
        Assert.Equal(DIR.None, arena.Gunner.Dir);
        float height = arena.Place.Y;
        arena.Gunner.OnJump(DIR.Up);
        Assert.True(arena.Gunner.isClimb_Front());
        Assert.InRange(arena.Until(UNITACTION.climbFront_ing), 0.5f, 0.5f + 2f / rate);
        Assert.Equal(height + 0.5f, arena.Place.Y, 3);
        for (int i = 0; i < 5; i++)
        {
            arena.Gunner.OnJump(DIR.Up);
            arena.Until(UNITACTION.climbFront_ing);
        }
        Assert.Equal(3 - 0.02f - 0.3f, arena.Frames(1).Place.Y, 3);
        arena.Gunner.OnJump(DIR.Up);
        Assert.False(arena.Gunner.GetMoveLerpActive());
        arena.Gunner.OnJump(DIR.Left);
        Assert.Equal(UNITACTION.jump, arena.State);
        Assert.False(arena.Gunner.isClimb());
    }

    /// <summary>As anybody expects who sees a ladder: up at its foot, and sideways where a floor begins.</summary>
    [Fact]
    public void A_ladder_is_taken_from_the_floor_and_left_onto_the_next()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 5);
        Arena.Floor(1.3f, 5, 1.5f);
        Wall(Trigger_climb.TYPE.ClimbFront1, 1, 0.2f, 0, 2);
        arena.Frames(1).Gunner.ClimbFromFloor();
        Assert.Equal(UNITACTION.idle, arena.State);
        arena.Gunner.PosX_Attach(0.85f);
        arena.Frames(1).Gunner.ClimbFromFloor();
        Assert.Equal(UNITACTION.climbFront_dangle, arena.State);
        arena.Frames(1);
        for (int i = 0; i < 2; i++)
        {
            arena.Gunner.OnJump(DIR.Up);
            arena.Until(UNITACTION.climbFront_ing);
        }
        arena.Walk = DIR.Right;
        arena.Seconds(0.3f);
        Assert.True(arena.Gunner.isClimb());
        arena.Walk = DIR.None;
        arena.Gunner.OnJump(DIR.Up);
        arena.Until(UNITACTION.climbFront_ing);
        arena.Walk = DIR.Right;
        arena.Until(UNITACTION.run);
        Assert.Equal(1.5f, arena.Place.Y);
    }

    /// <summary>From the first moment on, while the next stage still waits to begin.</summary>
    [Fact]
    public void Who_ended_a_stage_on_a_ladder_faces_the_next()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 5);
        Wall(Trigger_climb.TYPE.ClimbFront1, 0, 0.2f, 0, 3);
        var figure = arena.Gunner.tm_Chr = new("figure", arena.Gunner.Object);
        arena.Frames(1).Gunner.ClimbFromFloor();
        arena.Frames(5);
        Assert.NotEqual(Quaternion.Identity, figure.LocalRotation);
        arena.Gunner.MainState = UNITACTION.idle;
        arena.Gunner.SetDIr(DIR.Right);
        arena.Gunner.Init();
        Assert.Equal((Quaternion.Identity, 0), (figure.LocalRotation, figure.LocalPosition.Z));
    }

    [Fact]
    public void Who_lets_go_or_loses_the_wall_falls()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 5);
        var area = Wall(Trigger_climb.TYPE.ClimbFront1, 0, 0.2f, 0, 3);
        arena.Frames(1);
        arena.Gunner.OnJump(DIR.Up);
        arena.Until(UNITACTION.climbFront_dangle);
        arena.Gunner.OnJump(DIR.Up);
        arena.Until(UNITACTION.climbFront_ing);
        arena.Gunner.OnClimb_Off();
        Assert.Equal(UNITACTION.down, arena.State);
        Assert.False(arena.Gunner.isClimb());
        arena.Until(UNITACTION.idle);
        Assert.Equal(0, arena.Place.Y);
        arena.Seconds(0.5f);
        arena.Gunner.PosX_Attach(0);
        arena.Frames(1).Gunner.OnJump(DIR.Up);
        arena.Until(UNITACTION.climbFront_dangle);
        arena.Gunner.OnJump(DIR.Up);
        arena.Until(UNITACTION.climbFront_ing);
        area.Object.On = false;
        arena.Until(UNITACTION.fall);
        arena.Until(UNITACTION.idle);
        Assert.Equal(0, arena.Place.Y);
    }

    [Fact]
    public void Hops_along_a_bar_up_to_its_end_and_then_off_it()
    {
        using var arena = new Arena();
        Arena.Floor(-5, 9);
        Wall(Trigger_climb.TYPE.ClimbFront2, 2, 2, 0.85f, 1.15f);
        arena.Frames(1).Gunner.PosX_Attach(2.4f);
        arena.Frames(1).Gunner.OnJump(DIR.Right);
        arena.Until(UNITACTION.climbFront_LR_dangle);
        arena.Frames(1);
        Assert.Equal(1 - 0.55f, arena.Place.Y, 3);
        arena.Gunner.OnJump(DIR.Right);
        arena.Until(UNITACTION.climbFront_LR_dangle);
        arena.Frames(1);
        Assert.Equal(3, arena.Place.X, 3);
        arena.Walk = DIR.Left;
        arena.Seconds(1);
        Assert.Equal(2.3f, arena.Place.X, 2);
        arena.Seconds(3);
        Assert.Equal(1, arena.Place.X, 3);
        arena.Walk = DIR.None;
        arena.Gunner.OnJump(DIR.Left);
        Assert.Equal(UNITACTION.jump, arena.State);
        arena.Walk = DIR.Left;
        arena.Until(UNITACTION.run);
        Assert.Equal(0, arena.Place.Y);
    }
}
