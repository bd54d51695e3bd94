namespace Nightward.Game;

/// <summary>The moves that lead from one stretch to another.</summary>
sealed partial class StageWays
{
    /// <summary>How much farther a jump carries for each unit that it ends lower.</summary>
    const float Glide = 0.2f;

    IEnumerable<(By By, float X)> Between(Place a, Place b) => Steps(a, b).Concat(Drops(a, b)).Concat(Climbs(a, b)).Concat(Ladders(a, b)).Concat(Bars(a, b));

    /// <summary>Walking, stepping or jumping over.</summary>
    IEnumerable<(By, float)> Steps(Place a, Place b)
    {
        float up = b.Y - a.Y, gap = Math.Max(b.Left - a.Right, a.Left - b.Right);
        if (up > JumpHeight || gap > JumpWidth + Math.Clamp(-up, 0, 3) * Glide) yield break;
        if (gap >= -0.01f)
        {
            float high = Math.Max(a.Y, b.Y), edge = a.Right < b.Right ? a.Right : a.Left, landing = b.Into(edge, 0.05f);
            if (Clear(a.Into(edge, 0.05f), landing, high + 0.01f, high + Crouch) && (gap <= JumpWidth || Clear(landing, landing, b.Y + 0.01f, high + Stand)))
                yield return (gap < 0.05f && up < 0.02f ? By.Walk : By.Jump, edge);
        }
        else if (MathF.Abs(up) < 0.02f)
        {
            // the stop of a platform that lies in a floor: onto it, or off it to either side
            if (a.Platform < 0) yield return (By.Walk, a.Into(b.Middle, 0));
            else
                foreach (float x in (float[])[a.Left - 0.3f, a.Right + 0.3f])
                    if (b.Holds(x)) yield return (By.Walk, x);
        }
        else if (up > 0)
            // one above the other: up beside an edge
            foreach (float x in Beside(b, 0.15f))
                if (a.Holds(x) && Clear(x, b.Into(x, 0), a.Y + 0.01f, b.Y + Stand)) yield return (By.Jump, x);
    }

    /// <summary>Off an edge, onto the first thing below.</summary>
    IEnumerable<(By, float)> Drops(Place a, Place b)
    {
        if (b.Y >= a.Y) yield break;
        foreach (float x in Beside(a, 0.15f))
            if (x > plan.Left && x < plan.Right && x > b.Left && x < b.Right && Clear(x - 0.05f, x + 0.05f, b.Y + 0.01f, a.Y + Stand))
                yield return (By.Drop, x);
    }

    /// <summary>A side wall, caught in a jump from the left or from the right.</summary>
    IEnumerable<(By, float)> Climbs(Place a, Place b)
    {
        foreach (var wall in plan.Boxes)
        {
            if (wall.What != StageBox.Kind.Climb || MathF.Abs(b.Y - wall.Top) > 0.01f || a.Y < wall.Bottom - 0.1f || a.Y >= wall.Top) continue;
            if (a.Right > wall.Left - JumpWidth && a.Left < wall.Left - 0.2f && b.Left < wall.Left + 0.35f && b.Right > wall.Left + 0.2f
                && Clear(wall.Left - 0.4f, wall.Left - 0.02f, a.Y + 0.05f, wall.Top + Stand) && Crosses(a, wall.Left - 0.02f))
                yield return (By.Wall, wall.Left);
            if (a.Left < wall.Right + JumpWidth && a.Right > wall.Right + 0.2f && b.Right > wall.Right - 0.35f && b.Left < wall.Right - 0.2f
                && Clear(wall.Right + 0.02f, wall.Right + 0.4f, a.Y + 0.05f, wall.Top + Stand) && Crosses(a, wall.Right + 0.02f))
                yield return (By.Wall, wall.Right);
        }
    }

    IEnumerable<(By, float)> Ladders(Place a, Place b)
    {
        foreach (var (x, foot, top) in plan.Ladders.Select(ladder => (ladder.X, ladder.Y, ladder.Z)))
            if (Near(a, x, 0.5f) && a.Y > foot - JumpHeight && a.Y < top - (Near(a, x, 0.1f) ? 0 : 1)
                && Near(b, x, 0.5f) && b.Y < top - 0.3f && b.Y > foot - 0.1f
                && Clear(x - 0.05f, x + 0.05f, Math.Min(a.Y, b.Y) + 0.05f, Math.Max(a.Y, b.Y) + Crouch) && Crosses(a, x) && Crosses(b, x))
                yield return (By.Ladder, x);
    }

    IEnumerable<(By, float)> Bars(Place a, Place b)
    {
        foreach (var bar in plan.Bars)
        {
            float feet = bar.Z - 0.55f;
            bool grabs = a.Right > bar.X - JumpWidth && a.Left < bar.Y + JumpWidth && a.Y > feet - JumpHeight && a.Y < feet + 0.3f
                && Clear(bar.X, bar.Y, feet + 0.1f, bar.Z - 0.1f);
            if (grabs && (Near(b, bar.X, JumpWidth) || Near(b, bar.Y, JumpWidth)) && b.Y < feet + JumpHeight)
                yield return (By.Bar, Math.Clamp(a.Into(b.Middle, 0.3f), bar.X + 0.1f, Math.Max(bar.Y - 0.1f, bar.X + 0.1f)));
        }
    }

    static float[] Beside(Place p, float far) => [p.Left - far, p.Right + far];

    static bool Near(Place p, float x, float reach) => x > p.Left - reach && x < p.Right + reach;

    /// <summary>No wall stands between a stretch and an x beside it.</summary>
    bool Crosses(Place p, float x) => Clear(p.Into(x, 0.02f), x, p.Y + 0.05f, p.Y + Crouch);
}
