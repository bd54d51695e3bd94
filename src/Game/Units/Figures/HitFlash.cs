using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lights up a body for the blink of an eye, so that one sees whom a hit has found.</summary>
public sealed class HitFlash : Component
{
    /// <summary>Under steady fire a body lights up less: one wants to see whom one is fighting.</summary>
    const float UsedTo = 0.5f, Forgets = 0.8f;

    public readonly record struct Kind(Color Color, float Seconds);

    /// <summary>A beam strikes so often that everybody in it would be of its colour, if it lasted longer.</summary>
    public static readonly Kind Struck = new(new(1, 0.5f, 0.32f, 0.6f), 0.11f), Hurt = new(new(1, 0.2f, 0.12f, 7), 0.24f), Beamed = new(new(0.25f, 0.8f, 1.3f, 1.7f), 0.06f);
    /// <summary>What is left of a fire, or of a beam, along the edges of who died by it.</summary>
    public static readonly Kind Embers = new(new(5, 1.7f, 0.4f, 1.8f), 1.9f), Ashes = new(new(1.2f, 4.6f, 7, 1.8f), 1.2f);

    Figure body = null!;
    Color color;
    float left, used, seconds, late;

    /// <summary>Round the place of the hit, if that is told, and when that is seen.</summary>
    public static void Show(SceneObject unit, Kind kind, Vector3? at = null, float late = 0)
    {
        if (Of(unit) is not { } flash) return;
        Vector3 from = at is { } place ? place - flash.body.Object.Position : default;
        flash.body.FlashAt = new(from.X, from.Y);
        flash.color = kind.Color.WithAlpha(kind.Color.A * (1 - UsedTo * flash.used));
        (flash.left, flash.used, flash.seconds, flash.Enabled) = (1, 1, kind.Seconds, true);
        flash.late = late;
        if (late <= 0) flash.body.Flash = flash.color;
    }

    /// <summary>The unit's own, which it gets when it is made or first hurt.</summary>
    public static HitFlash? Of(SceneObject unit)
    {
        if (unit.GetBelow<Figure>() is not { } body) return null;
        if (body.Get<HitFlash>() is { } known) return known;
        var flash = body.Object.Add<HitFlash>();
        (flash.body, flash.Enabled) = (body, false);
        return flash;
    }

    /// <summary>In real time: neither a hit stop nor the slow end of a game holds it.</summary>
    public override void LateStep()
    {
        if (late > 0 && (late -= Clock.RealDelta) > 0) return;
        body.Flash = color.WithAlpha(color.A * left * left);
        Enabled = used > 0;
        left = MathF.Max(left - Clock.RealDelta / seconds, 0);
        used = MathF.Max(used - Clock.RealDelta / Forgets, 0);
    }

    public override void Hidden()
    {
        used = 0;
        body.Flash = Color.Clear;
    }
}
