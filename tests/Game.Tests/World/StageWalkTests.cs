using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class StageWalkTests
{
    public StageWalkTests()
    {
        Content.AddTypes(typeof(Stages).Assembly);
        ShowFile.Install();
    }

    /// <summary>Without anybody in the way: whoever holds "right", jumps when he gets no farther, waits for lifts and opens what is closed must reach the end.
    /// That is all a beginner knows; later stages go up, down and back, and the bot walks them.</summary>
    [Theory, InlineData("NW2_Stage_0"), InlineData("NW2_Stage_1"), InlineData("Alley"), InlineData("TestStage_")]
    public void Holding_right_and_jumping_leads_to_the_end(string stage)
    {
        using var arena = new Arena(60);
        StageLoader built;
        using (World.Build())
        {
            built = StageLoader.Build(stage);
            built.Root.Keep(c => c.GetType().Assembly == typeof(Component).Assembly || c is Trigger_climb or PlatformWay or Trigger_Link);
        }
        arena.Manager.StageWidth = [built.Plan.Left, built.Plan.Right];
        arena.Gunner.SetUnitPos(new(built.marks.Start, 0));
        arena.Frames(1).Walk = DIR.Right;
        float end = built.marks.Ends.Max(e => e.Left), farthest = 0;
        int stuck = 0;
        while (arena.Place.X < end)
        {
            arena.Frames(1);
            if (arena.Place.X > farthest + 0.005f || arena.State is UNITACTION.moveLerp or UNITACTION.climb_end) stuck = 0;
            else stuck++;
            farthest = Math.Max(farthest, arena.Place.X);
            if (stuck is 3 or 30 or 60) arena.Gunner.OnJump(DIR.Right);
            if (stuck == 90) Open(built.Root, arena.Place.X);
            Assert.True(stuck < 900, $"stuck at {arena.Place}: {arena.State}");
        }
    }

    /// <summary>Whichever way he faces, wherever the hammer is seen to land on it. The sign isn't seen from farther than that.</summary>
    [Theory, InlineData(DIR.Left), InlineData(DIR.Right)]
    public void A_lever_shows_the_hammer_where_a_blow_strikes_it(DIR facing)
    {
        const float Arm = 0.48f;
        using var arena = new Arena();
        StageLoader built;
        using (World.Build())
        {
            built = StageLoader.Build("NW2_Stage_1");
            built.Root.Keep(c => c.GetType().Assembly == typeof(Component).Assembly || c is Trigger_EventKey or Obj_AttachUi);
        }
        var sign = built.Root.GetBelow<Obj_AttachUi>()!;
        arena.Manager.StageWidth = [built.Plan.Left, built.Plan.Right];
        float lever = sign.Object.Position.X, seen = 0;
        for (float x = lever - 1; x < lever + 1; x += 0.05f)
        {
            arena.Gunner.SetUnitPos(new(x, 0, 0));
            arena.Gunner.MainStateChange(UNITACTION.idle, false, "");
            arena.Frames(1).Gunner.SetDIr(facing);
            if (arena.Gunner.GetDist(lever) < sign.Icon_ShowDist) seen += 0.05f;
            if (arena.Gunner.GetDist(lever) < Arm) Assert.True(arena.Gunner.HammerAction(), $"{x - lever} from the lever");
        }
        Assert.InRange(seen, 0.4f, 0.8f);
        Assert.True(sign.Icon_ShowDist < Arm);
    }

    /// <summary>What stops a box at the end of its lane is nothing to who walks there.</summary>
    [Fact]
    public void Nobody_steps_over_the_ends_of_a_box_s_lane()
    {
        using var arena = new Arena();
        using (World.Build()) StageLoader.Build("Lane", ["width 0.5 20", "floor -4 24 @0", "push 6 @0 stops=4,8"]).Root.GetBelow<PushObj>()!.Object.Position = new(15, 0.1f, 0);
        arena.Manager.StageWidth = [0.5f, 20];
        arena.Gunner.SetUnitPos(new(2, 0, 0));
        arena.Frames(1).Walk = DIR.Right;
        arena.Track.Clear();
        arena.Until(() => arena.Place.X > 10, 9);
        Assert.Equal(0, arena.Track.Max(place => place.Y), 3);
    }

    static void Open(SceneObject o, float x)
    {
        if ((o.Name.StartsWith("go_HideColl", StringComparison.Ordinal) || o.Name is "Coll_WallBox" or "tm_Wall") && MathF.Abs(o.Position.X - x) < 1) o.On = false;
        for (int i = 0; i < o.ChildCount; i++) Open(o.Child(i), x);
    }
}
