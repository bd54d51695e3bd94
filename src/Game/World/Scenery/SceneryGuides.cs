using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What shines so that the player finds his way: the edges of what stands in the dark, the cable from a gate to its lever, and the way from a lock to its key.</summary>
sealed class SceneryGuides(StagePlan plan, SceneryTheme theme, SceneObject root)
{
    const float Line = 0.075f, Kerb = SceneryGround.Front - 0.125f, Lever = 0.6f, Thick = 0.011f, Gap = 0.5f;

    static readonly Color Live = new(0.9f, 0.3f, 0.12f), Done = new(0.14f, 0.5f, 0.26f), Golden = new(0.95f, 0.68f, 0.16f);

    internal void Draw()
    {
        foreach (var dark in plan.Dark) Outline(dark);
        foreach (var (gate, lever, key) in plan.Cables)
        {
            Vector3[] way = Way(gate, lever);
            Lamps(way, Done, 0, 0, 0, Thick * 0.8f);
            Lamps(way, Live, 0.1f, 0.03f, 0.004f, Thick).Add<EventKey_Hide>().EventKey = new() { EventKeyNum = key };
        }
        foreach (var (gate, key) in plan.Trails)
        {
            Vector3[] way = Way(new(gate.Object.Position.X, gate.Object.Position.Y), key);
            var trail = new SceneObject("KeyTrail", root).Add<KeyTrail>();
            (trail.Gate, trail.ToKey) = (gate, Lamps(way, Golden, 0.11f, 0.036f, 0));
            Array.Reverse(way);
            trail.ToGate = Lamps(way, Golden, 0.11f, 0.036f, 0);
            trail.ToGate.On = false;
        }
    }

    void Outline(Well_Black_Alpha cover)
    {
        Vector3 at = cover.Object.Position, size = cover.Object.LocalScale;
        float left = at.X - size.X / 2, right = at.X + size.X / 2, bottom = at.Y, top = at.Y + size.Y;
        var to = new MeshBuilder(new MeshData("Outline")) { Paint = EdgeLight() };
        void Edge(Vector3 a, Vector3 b) => to.Gleam(a, b, Line, Lit);
        foreach (var box in plan.Boxes)
        {
            float from = MathF.Max(box.Left, left), until = MathF.Min(box.Right, right);
            if (from >= until || box.Top < bottom - 0.01f || box.Bottom > top) continue;
            float z = box.What == StageBox.Kind.Obstacle ? -0.38f : Kerb;
            if (box.Top < top + 0.3f) Edge(new(from, box.Top, z), new(until, box.Top, z));
            if (box.What == StageBox.Kind.Floor) continue;
            foreach (float x in new[] { box.Left, box.Right })
                if (x >= left && x <= right) Edge(new(x, MathF.Max(box.Bottom, bottom), z), new(x, MathF.Min(box.Top, top), z));
        }
        foreach (var ladder in plan.Ladders)
            for (float y = ladder.Y + 0.1f; y < ladder.Z && ladder.X > left && ladder.X < right; y += 0.125f)
                if (y > bottom && y < top) Edge(new(ladder.X - 0.12f, y, 0.52f), new(ladder.X + 0.12f, y, 0.52f));
        cover.Outline = new SceneObject("Outline", root).Add<Model>();
        cover.Outline.Data = to.Mesh.Close();
    }

    /// <summary>Of the room's own light, never so dim that a ledge is missed.</summary>
    Color EdgeLight()
    {
        const float Bright = 0.6f;
        var air = new Atmosphere();
        theme.SetAir(air);
        if (plan.Hell) SceneryHell.SetAir(air, theme);
        return SceneryPen.Times(air.Rim, Bright / MathF.Max(air.Rim.R, MathF.Max(air.Rim.G, air.Rim.B)));
    }

    /// <summary>Worn edges catch some light, and more of it below a lamp.</summary>
    float Lit(Vector3 at)
    {
        const float Least = 0.08f, Worn = 0.07f, Lamp = 0.12f, Reach = 1.8f;
        float light = Least + Worn * (1 + MathF.Sin(at.X * 2.9f + at.Y) * MathF.Sin(at.X * 1.13f + 1));
        foreach (var lamp in plan.Lamps) light += Near(lamp.X, lamp.Y);
        foreach (var prop in plan.Props)
            if (prop.Data is { Lights.Count: > 0 }) light += Near(prop.Object.Position.X, prop.Object.Position.Y);
        return MathF.Min(light, 0.3f);

        float Near(float x, float y) => MathF.Abs(y - at.Y) > Info.FloorHeight + 0.5f ? 0 : Lamp * MathF.Pow(MathF.Max(1 - MathF.Abs(x - at.X) / Reach, 0), 2);
    }

    /// <summary>Along the front of the floor, then across it and up or down.</summary>
    Vector3[] Way(Vector2 gate, Vector2 lever)
    {
        float low = gate.Y - 0.07f, flat = gate.Y + 0.015f, post = gate.X + 0.27f, front = Face(gate.Y, post, lever.X) - Thick;
        return
        [
            new(post, flat, -0.7f), new(post, flat, front), new(post, low, front), new(lever.X, low, front),
            new(lever.X, flat, front), new(lever.X, flat, Lever), new(lever.X, lever.Y + 0.4f, Lever)
        ];
    }

    /// <summary>A grating ends farther back than a street; what lies along both goes by the nearer.</summary>
    float Face(float floor, float a, float b) => plan.Boxes
        .Where(box => MathF.Abs(box.Top - floor) < 0.05f && box.Left < MathF.Max(a, b) && box.Right > MathF.Min(a, b))
        .Select(SceneryGround.Edge).DefaultIfEmpty(SceneryGround.Front - 0.05f).Min();

    /// <summary>Arrows that point along the way, on a thin line if it has a `line`.</summary>
    SceneObject Lamps(Vector3[] way, Color paint, float size, float radius, float tip, float line = 0)
    {
        var to = new MeshBuilder(new MeshData("Lamps")) { Paint = paint, Glow = 0.8f };
        for (int i = 1; i < way.Length; i++)
        {
            // darker than its arrows
            to.Paint = SceneryPen.Times(paint, 0.6f);
            if (line > 0) to.Tube(way[i - 1], way[i], line, line, 6);
            to.Paint = paint;
            if (size > 0) Arrows(way[i - 1], way[i]);
        }
        var o = new SceneObject("Lamps", root);
        o.Add<Model>().Data = to.Mesh.Close();
        return o;

        void Arrows(Vector3 from, Vector3 until)
        {
            foreach (var (at, step) in Along(from, until, Gap / 2))
                // seen from its tip an arrowhead is a blob
                if (MathF.Abs(step.Z) < 0.5f) to.Tube(at, at + step * size, radius, tip, 8);
        }
    }

    static IEnumerable<(Vector3 At, Vector3 Step)> Along(Vector3 from, Vector3 to, float first)
    {
        float length = (to - from).Length();
        for (float along = first; along < length - 0.05f; along += Gap) yield return (from + (to - from) * (along / length), (to - from) / length);
    }
}
