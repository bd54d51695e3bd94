using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Displays that always stay. While somebody of the dead is behind one, high up, its plate and the picture on it get thin: he is seen through them, and what is written there stays as it is.</summary>
public sealed class ThinGlass : Component
{
    /// <summary>What is left of a plate, and of a bar on it, which has to be read.</summary>
    const float Thin = 0.3f, ThinBar = 0.62f, Seconds = 0.2f;
    /// <summary>Many a one stoops: so far up is his forehead.</summary>
    const float Forehead = 0.85f;

    /// <summary>Nothing stands on them: that would get thin as well.</summary>
    public Sprite[] Plates = [];

    public override void Step()
    {
        float step = Clock.RealDelta / Seconds;
        foreach (var plate in Plates)
        {
            if (!plate.Object.Active) continue;
            float to = !HidesSomebody(plate) ? 1 : plate.FillKind == FillKind.Whole ? Thin : ThinBar;
            if (plate.Alpha != to) plate.Alpha = Math.Clamp(to, plate.Alpha - step, plate.Alpha + step);
        }
    }

    static bool HidesSomebody(Sprite plate)
    {
        Vector3 middle = plate.Object.Position, half = new Vector3(plate.Width, plate.Height, 0) / 2 * plate.Object.Scale;
        return StepsBack.HidesSomebody(middle - half, middle + half, Forehead);
    }
}
