using System.Diagnostics;
using System.Numerics;

namespace Nightward.Engine.Tests;

public class RayTests : EngineTest
{
    static readonly Vector3 Right = Vector3.UnitX, Down = -Vector3.UnitY;

    [Fact]
    public void A_box_that_holds_the_start_is_not_hit_and_a_face_is_hit_at_distance_zero()
    {
        NewBox(new(0, 0, 0), new(2, 2, 2));
        var behind = NewBox(new(5, 0, 0), new(2, 2, 2));
        Assert.True(Rays.Cast(Vector3.Zero, Right, 10, Layers.All, out var hit));
        Assert.Same(behind, hit.Box);
        Assert.Equal(4, hit.Distance, 4);
        Assert.True(Rays.Cast(new(4, 0, 0), Right, 10, Layers.All, out hit));
        Assert.Equal(0, hit.Distance);
        Assert.False(Rays.Cast(new(6, 0, 0), Right, 10, Layers.All));
        Assert.False(Rays.Cast(new(5, 3, 0), Vector3.UnitY, float.PositiveInfinity, Layers.All));
    }

    [Fact]
    public void Switched_and_moved_boxes_count_for_the_very_next_ray()
    {
        var first = NewBox(new(2, 0, 0), Vector3.One, "Zombie");
        var second = NewBox(new(4, 0, 0), Vector3.One, "Zombie");
        Rays.Cast(Vector3.Zero, Right, 10, Layers.All, out var hit);
        Assert.Same(first, hit.Box);
        first.Object.On = false;
        Rays.Cast(Vector3.Zero, Right, 10, Layers.All, out hit);
        Assert.Same(second, hit.Box);
        first.Object.On = true;
        first.Enabled = false;
        Rays.Cast(Vector3.Zero, Right, 10, Layers.All, out hit);
        Assert.Same(second, hit.Box);
        second.Object.Position += new Vector3(40, 0, 0);
        Assert.False(Rays.Cast(Vector3.Zero, Right, 10, Layers.All));
        Assert.True(Rays.Cast(Vector3.Zero, Right, 60, Layers.All, out hit));
        Assert.Equal(43.5f, hit.Point.X, 3);
        second.Object.Destroy();
        Assert.False(Rays.Cast(Vector3.Zero, Right, 60, Layers.All));
    }

    [Fact]
    public void A_seam_has_no_gap_and_a_top_face_is_not_met_along_it()
    {
        NewBox(new(4, -0.5f, 0), new(8, 1, 4));
        NewBox(new(12, -0.5f, 0), new(8, 1, 4));
        Assert.True(Rays.Cast(new(8, 1, 0), Down, 5, Layers.All, out var hit));
        Assert.Equal(0, hit.Point.Y, 5);
        Assert.False(Rays.Cast(new(-2, 0, 0), Right, 30, Layers.All));
    }

    [Fact]
    public void Layers_decide_what_a_ray_meets()
    {
        var hint = NewBox(new(2, 0, 0), Vector3.One, "Hint", "sign");
        var zombie = NewBox(new(4, 0, 0), Vector3.One, "Zombie");
        Rays.Cast(Vector3.Zero, Right, 10, Layers.Mask("Zombie", "BG"), out var hit);
        Assert.Same(zombie, hit.Box);
        Rays.Cast(Vector3.Zero, Right, 10, Layers.Mask("Hint"), out hit);
        Assert.Same(hint, hit.Box);
        Assert.Equal("sign", hit.Tag);
        zombie.Object.Layer = hint.Object.Layer;
        hint.Object.Layer = Layers.Number("BG");
        Rays.Cast(Vector3.Zero, Right, 10, Layers.Mask("Hint"), out hit);
        Assert.Same(zombie, hit.Box);
        Assert.False(Rays.Cast(Vector3.Zero, Right, 10, Layers.Mask("Zombie")));
    }

    [Fact]
    public void A_full_stage_costs_a_ray_no_more_than_what_stands_around_it()
    {
        for (int i = 0; i < 20; i++) NewBox(new(i % 10, i % 3, 0), Vector3.One);
        long alone = Fastest();
        for (int i = 0; i < 4000; i++) NewBox(new(30 + i * 0.25f, i % 3, 0), Vector3.One);
        Assert.InRange(Fastest(), 0, alone * 15);

        static long Fastest()
        {
            long fastest = long.MaxValue;
            for (int run = 0; run < 50; run++)
            {
                long start = Stopwatch.GetTimestamp();
                for (int i = 0; i < 200; i++) Rays.Cast(new(i % 10, 8, 0), Down, 10, Layers.All);
                fastest = Math.Min(fastest, Stopwatch.GetTimestamp() - start);
            }
            return fastest;
        }
    }

    /// <summary>The filing in columns must never change an answer.</summary>
    [Fact]
    public void Finds_what_a_plain_search_finds()
    {
        var random = new Random(7);
        var boxes = new List<Box>();
        for (int i = 0; i < 400; i++)
            boxes.Add(NewBox(new(random.NextSingle() * 100 - 20, random.NextSingle() * 8, 0), new(random.NextSingle() * 9, random.NextSingle(), 1)));
        for (int i = 0; i < 2000; i++)
        {
            var start = new Vector3(random.NextSingle() * 110 - 25, random.NextSingle() * 8, 0);
            float angle = i % 3 == 0 ? random.Next(4) * MathF.PI / 2 : random.NextSingle() * MathF.Tau;
            var direction = new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0);
            float nearest = float.MaxValue;
            Rays.Cast(start, direction, 30, Layers.All, out var hit);
            foreach (var box in boxes)
                if (Plain(box, start, direction) is { } d && d <= 30) nearest = Math.Min(nearest, d);
            Assert.Equal(nearest == float.MaxValue ? -1 : nearest, hit.Box is null ? -1 : hit.Distance, 3);
        }

        static float? Plain(Box box, Vector3 start, Vector3 direction)
        {
            Vector3 low = box.WorldLow, high = box.WorldHigh;
            if (start.X > low.X && start.X < high.X && start.Y > low.Y && start.Y < high.Y) return null;
            float? best = null;
            for (int side = 0; side < 4; side++)
            {
                bool x = side < 2;
                float plane = side switch { 0 => low.X, 1 => high.X, 2 => low.Y, _ => high.Y };
                float d = x ? direction.X : direction.Y;
                if (MathF.Abs(d) < 1e-6f) continue;
                float t = (plane - (x ? start.X : start.Y)) / d;
                if (t < 0) continue;
                float across = x ? start.Y + t * direction.Y : start.X + t * direction.X;
                if (across >= (x ? low.Y : low.X) && across < (x ? high.Y : high.X) && (best is null || t < best)) best = t;
            }
            return best;
        }
    }
}
