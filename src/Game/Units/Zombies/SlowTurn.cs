using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How a heavy one is seen to turn round: he looks there, a foot crosses, and the body follows. The unit itself has turned at once.</summary>
sealed class SlowTurn(SceneObject unit, FigureAnimator animator)
{
    /// <summary>Over before the first of his blows can land.</summary>
    const float Seconds = 0.46f;
    const float Cover = 0.1f, Fade = 0.12f, Aside = 0.99f, CatchUp = 0.2f, Least = 0.001f;

    /// <summary>From -1, left, by way of the viewer's side to 1, right; 0 before it is known.</summary>
    float goal, from, shown;
    float time = Seconds, aboveTime;
    /// <summary>The clip that moves his legs, and the one that his arms go on with.</summary>
    string legs = "", above = "";
    float place;

    /// <summary>Along x: feet that turn don't walk yet, while the unit goes on.</summary>
    internal float Behind { get; private set; }

    /// <summary>What is still to be turned.</summary>
    internal Quaternion Left => Turns ? Turn.Degrees(0, 90 * (goal - shown), 0) : Quaternion.Identity;

    internal bool Turns => time < Seconds;

    internal static SlowTurn? Of(SceneObject unit, FigureAnimator? animator) => animator && animator.Has("turn_right") ? new(unit, animator) : null;

    /// <summary>Who lies dead, falls, climbs or is turned by a show stands as the unit does.</summary>
    internal void Follow(bool free)
    {
        Stay();
        float faces = Vector3.Transform(Vector3.UnitX, unit.Rotation).X;
        if (!free || MathF.Abs(faces) < Aside)
        {
            if (Turns) End();
            goal = 0;
            return;
        }
        faces = MathF.Sign(faces);
        if (goal == 0) goal = shown = faces;
        else if (faces != goal) Begin(faces);
        if (!Turns) return;
        time += Clock.Delta;
        if (!Turns)
        {
            End();
            return;
        }
        shown = Blend.Lerp(from, goal, Soft(time / Seconds));
        Step();
    }

    void Stay()
    {
        const float Most = 0.03f;
        float now = unit.Position.X, way = now - place;
        place = now;
        if (Turns && MathF.Abs(way) < Most) Behind -= way * (1 - time / Seconds);
        Behind = MathF.Abs(Behind) < Least ? 0 : Behind * MathF.Exp(-Clock.Delta / CatchUp);
    }

    void Begin(float way)
    {
        (goal, from, time, above, aboveTime) = (way, shown, 0, Turns ? above : "", Turns ? aboveTime : 0);
        legs = way < 0 ? "turn_right" : "turn_left";
        animator.Jolt(legs);
    }

    /// <summary>Whatever he begins meanwhile, his legs finish the turn first.</summary>
    void Step()
    {
        string now = animator.Playing();
        if (now != legs)
        {
            if (now != above && now is not ("turn_right" or "turn_left"))
            {
                (above, aboveTime) = (now, 0);
                animator.Play(now, 1, Part(now, Fade));
            }
            animator.Play(legs, 0, Part(legs, Fade), time / Seconds);
        }
        aboveTime += Clock.Delta;
        animator.LayerWeight = MathF.Min(time / Cover, 1);
    }

    void End()
    {
        (time, shown) = (Seconds, goal);
        animator.LayerWeight = 0;
        // a walk that ran on above would be heard and felt for good
        animator.Play(legs, 1, Part(legs, Fade), 1);
        if (animator.Playing() == legs) animator.Play(above, 0, Part(above, Fade), MathF.Min(Part(above, aboveTime), 1));
    }

    float Part(string clip, float seconds) => seconds / MathF.Max(animator.Length(clip), Fade);

    /// <summary>Sets off and arrives softly, without haste between.</summary>
    static float Soft(float t) => Blend.Lerp(t, Blend.Soft(t), 0.6f);
}
