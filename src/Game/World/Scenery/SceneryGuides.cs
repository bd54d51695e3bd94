using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What shines so that the player finds his way: the edges of what stands in the dark, the cable from a gate to its lever, and the way from a lock to its key.</summary>
sealed class SceneryGuides(StagePlan plan, SceneObject root)
{
    const float Line = 0.012f, Kerb = SceneryGround.Front - 0.125f, Lever = 0.6f;

    static readonly Color Pale = new(0.26f, 0.44f, 0.52f), Live = new(0.9f, 0.3f, 0.12f), Done = new(0.14f, 0.5f, 0.26f), Golden = new(0.95f, 0.68f, 0.16f);

    internal void Draw()
    {
        foreach (var dark in plan.Dark) Outline(dark);
        foreach (var (gate, lever, key) in plan.Cables)
        {
            Vector3[] way = Way(gate, lever);
            Cable(way, Done, 0.009f, false);
            Cable(way, Live, 0.014f, true).Add<EventKey_Hide>().EventKey = new() { EventKeyNum = key };
        }
        foreach (var (gate, key) in plan.Trails)
        {
            Vector3[] way = Way(new(gate.Object.Position.X, gate.Object.Position.Y), key);
            var trail = new SceneObject("KeyTrail", root).Add<KeyTrail>();
            (trail.Gate, trail.ToKey) = (gate, Cable(way, Golden, 0.007f, true));
            Array.Reverse(way);
            trail.ToGate = Cable(way, Golden, 0.007f, true);
            trail.ToGate.On = false;
        }
    }

    void Outline(Well_Black_Alpha cover)
    {
        Vector3 at = cover.Object.Position, size = cover.Object.LocalScale;
        float left = at.X - size.X / 2, right = at.X + size.X / 2, bottom = at.Y, top = at.Y + size.Y;
        var to = new MeshBuilder(new MeshData("Outline")) { Paint = Pale, Glow = 1 };
        foreach (var box in plan.Boxes)
        {
            float from = MathF.Max(box.Left, left), until = MathF.Min(box.Right, right);
            if (from >= until || box.Top < bottom - 0.01f || box.Bottom > top) continue;
            float z = box.What == StageBox.Kind.Obstacle ? -0.38f : Kerb;
            if (box.Top < top + 0.3f) to.Tube(new(from, box.Top, z), new(until, box.Top, z), Line, Line, 4);
            if (box.What == StageBox.Kind.Floor) continue;
            foreach (float x in new[] { box.Left, box.Right })
                if (x >= left && x <= right) to.Tube(new(x, MathF.Max(box.Bottom, bottom), z), new(x, MathF.Min(box.Top, top), z), Line, Line, 4);
        }
        foreach (var ladder in plan.Ladders)
            for (float y = ladder.Y + 0.1f; y < ladder.Z && ladder.X > left && ladder.X < right; y += 0.125f)
                if (y > bottom && y < top) to.Tube(new(ladder.X - 0.12f, y, 0.52f), new(ladder.X + 0.12f, y, 0.52f), Line, Line, 4);
        cover.Outline = new SceneObject("Outline", root).Add<Model>();
        cover.Outline.Data = to.Mesh.Close();
    }

    /// <summary>Along the kerb, where nobody stands before it, then across the floor and up or down.</summary>
    static Vector3[] Way(Vector2 gate, Vector2 lever)
    {
        float low = gate.Y - 0.07f, flat = gate.Y + 0.015f, post = gate.X + 0.42f;
        return
        [
            new(post, flat, -0.7f), new(post, flat, Kerb), new(post, low, Kerb), new(lever.X, low, Kerb),
            new(lever.X, flat, Kerb), new(lever.X, flat, Lever), new(lever.X, lever.Y + 0.4f, Lever)
        ];
    }

    /// <summary>One with arrows covers one without.</summary>
    SceneObject Cable(Vector3[] way, Color paint, float radius, bool arrows)
    {
        var to = new MeshBuilder(new MeshData("Cable")) { Paint = paint, Glow = 0.8f };
        for (int i = 1; i < way.Length; i++)
        {
            Vector3 step = way[i] - way[i - 1];
            float length = step.Length();
            if (length < 0.01f) continue;
            to.Tube(way[i - 1], way[i], radius, radius, 5);
            step /= length;
            // seen from its tip an arrowhead is a blob
            for (float along = 0.35f; arrows && MathF.Abs(step.Z) < 0.5f && along < length - 0.3f; along += 0.7f)
                to.Tube(way[i - 1] + step * along, way[i - 1] + step * (along + 0.15f), 0.058f, 0, 6);
        }
        var o = new SceneObject("Cable", root);
        o.Add<Model>().Data = to.Mesh.Close();
        return o;
    }
}
