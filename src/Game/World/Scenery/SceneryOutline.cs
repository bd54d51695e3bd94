using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How high a stage is walked on at each place along it.</summary>
sealed class SceneryOutline(StagePlan plan)
{
    /// <summary>The highest place to stand between two x.</summary>
    internal float Top(float left, float right)
    {
        float top = 0;
        foreach (var box in plan.Boxes)
            if (box.What is StageBox.Kind.Floor or StageBox.Kind.Mass && box.Left < right && box.Right > left) top = MathF.Max(top, box.Top);
        return top;
    }

    /// <summary>The highest ground that something can grow on, which planks are not; below 0 where there is none.</summary>
    internal float Soil(float x) =>
        plan.Boxes.Where(b => b.Left <= x && b.Right >= x && (b.What == StageBox.Kind.Mass || b.What == StageBox.Kind.Floor && b.Top < 1))
            .Max(b => (float?)b.Top) ?? -1;

    /// <summary>A wall that separates rooms, or the end of the stage, between two x.</summary>
    internal bool HasWall(float left, float right) => plan.Boxes.Any(b => b.What == StageBox.Kind.Wall && b.Left < right && b.Right > left);

    /// <summary>Beyond where he can go, or behind the lit arch of the stage's end.</summary>
    internal bool IsBeyond(float left, float right) => left < plan.Left - 0.5f || right > plan.Right + 0.5f
        || plan.Ends.Exists(e => e.At.X > left - 0.6f && e.At.X < right + 0.6f);

    internal bool HasLamp(float x, float y) => plan.Lamps.Any(l => MathF.Abs(l.X - x) < 0.45f && MathF.Abs(l.Y - y) < 0.8f);

    /// <summary>The floor below a point; far down when there is none.</summary>
    internal float FloorBelow(float x, float y)
    {
        float found = -10;
        foreach (var box in plan.Boxes)
            if (box.Left <= x && box.Right >= x && box.Top <= y + 0.01f) found = MathF.Max(found, box.Top);
        return found;
    }

    /// <summary>The underside of what hangs above a point; far up when there is nothing.</summary>
    internal float CeilingAbove(float x, float y)
    {
        float found = 100;
        foreach (var box in plan.Boxes)
            if (box.Left <= x && box.Right >= x && box.Bottom >= y - 0.01f) found = MathF.Min(found, box.Bottom);
        return found;
    }

    /// <summary>How far a wall goes on to the eye: that at the end of the stage has nothing behind it.</summary>
    internal float Until(StageBox wall) => wall.Right > plan.Right ? wall.Right + 6 : wall.Right;

    /// <summary>Inside one of the solid boxes.</summary>
    internal bool IsSolid(float x, float y) =>
        plan.Boxes.Any(b => b.What is StageBox.Kind.Mass or StageBox.Kind.Wall && b.Left - 0.1f < x && Until(b) + 0.1f > x && b.Bottom < y && b.Top > y);

    /// <summary>Nothing stands or hangs on the back wall here: no ladder, no bar, no prop.</summary>
    internal bool IsFree(float left, float right, float bottom, float top)
    {
        foreach (var ladder in plan.Ladders)
            if (ladder.X > left - 0.2f && ladder.X < right + 0.2f && ladder.Y < top && ladder.Z > bottom) return false;
        foreach (var bar in plan.Bars)
            if (bar.X < right && bar.Y > left && bar.Z > bottom - 0.2f && bar.Z < top + 0.2f) return false;
        foreach (var front in plan.Fronts)
            if (front.X < right && front.Z > left && front.Y < top && front.W > bottom) return false;
        return true;
    }

    /// <summary>An upper floor ends here: what hung on the wall beside it would look like its next piece.</summary>
    internal bool HasBrink(Vector3 low, Vector3 high)
    {
        const float Near = 0.15f;
        return plan.Boxes.Any(b => b.What == StageBox.Kind.Floor && b.Top > 1 && b.Top > low.Y - Near && b.Bottom < high.Y
            && (b.Left > low.X - Near && b.Left < high.X + Near || b.Right > low.X - Near && b.Right < high.X + Near));
    }

    /// <summary>A prop of the stage stands where a thing of these bounds would, or close behind it. What hangs above leaves room, and so does a post.</summary>
    internal bool HasProp(Vector3 low, Vector3 high)
    {
        const float Knee = 0.05f, Head = 0.7f, Before = 0.4f, Post = 0.15f;
        foreach (var prop in plan.Props)
        {
            if (Meshes.Find(prop.Mesh) is not { } mesh) continue;
            Vector3 one = prop.Object.ToLocal(low + new Vector3(0, Knee, 0)), other = prop.Object.ToLocal(new(high.X, low.Y + Head, high.Z + Before)),
                start = Vector3.Min(one, other), end = Vector3.Max(one, other);
            if (!Meet(mesh.Low, mesh.High)) continue;
            float from = end.X, to = start.X;
            var (corners, points) = (mesh.Body.Triangles, mesh.Body.Vertices);
            for (int i = 0; i < corners.Count; i += 3)
            {
                Vector3 a = points[corners[i]].At, b = points[corners[i + 1]].At, c = points[corners[i + 2]].At,
                    least = Vector3.Min(a, Vector3.Min(b, c)), most = Vector3.Max(a, Vector3.Max(b, c));
                if (!Meet(least, most)) continue;
                from = MathF.Min(from, MathF.Max(least.X, start.X));
                to = MathF.Max(to, MathF.Min(most.X, end.X));
            }
            if (to - from > Post) return true;

            bool Meet(Vector3 least, Vector3 most) =>
                least.X < end.X && most.X > start.X && least.Y < end.Y && most.Y > start.Y && least.Z < end.Z && most.Z > start.Z;
        }
        return false;
    }

    /// <summary>Something of the stage stands between two x and reaches up to the top, as the pole of a lantern.</summary>
    internal bool HasPost(float left, float right, float bottom, float top)
    {
        foreach (var prop in plan.Props)
        {
            if (Meshes.Find(prop.Mesh) is not { } mesh) continue;
            Vector3 one = prop.Object.ToLocal(new(left, bottom, 0.4f)), other = prop.Object.ToLocal(new(right, top, SceneryGround.Back)),
                least = Vector3.Min(one, other), most = Vector3.Max(one, other);
            if (mesh.High.X < least.X || mesh.Low.X > most.X || mesh.High.Y < most.Y - 0.5f) continue;
            foreach (var point in mesh.Body.Vertices)
                if (Vector3.Clamp(point.At, least, most) == point.At) return true;
        }
        return false;
    }

    /// <summary>Where the stretch without houses ends in which x lies.</summary>
    internal float? OpenUntil(float x) => plan.Open.Where(o => o.X <= x && x < o.Y).Max(o => (float?)o.Y);

    /// <summary>Where the next one begins; far off when there is none.</summary>
    internal float NextOpen(float x) => plan.Open.Where(o => o.X > x).Min(o => (float?)o.X) ?? float.MaxValue;

    /// <summary>One and a half pictures long. Two neighbours are built of one kit, but each has its own half of it, and its own colours.</summary>
    internal int Quarter(float x)
    {
        const float Long = 14;
        return Math.Max((int)((x - Left) / Long), 0);
    }

    internal float Left => plan.Left - 5;
    internal float Right => plan.Right + 6;
}
