using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>His head as the interface sees it. However many crowd around him, no number and no bar covers it.</summary>
static class GunnerHead
{
    /// <summary>From his neck to the middle of his head with its cap, and from there to its edges.</summary>
    const float Middle = 0.1f, Wide = 0.12f, High = 0.13f;

    /// <summary>In the space of an element of the interface: the way to its middle, and its size from there.</summary>
    internal static bool Find(AttachUi viewer, Vector3 from, out Vector3 way, out Vector2 half)
    {
        (way, half) = (default, default);
        var manager = Manager.Instance;
        if (!manager.sc_Player || !manager.Gunner.Object.Active || manager.Gunner.GetTm(EnumList.BIP.Head) is not { } neck) return false;
        Vector3 middle = neck.Position + new Vector3(0, Middle, 0), at = viewer.GetAttacPos(middle), edge = viewer.GetAttacPos(middle + new Vector3(Wide, High, 0));
        Vector3 scale = viewer.Object.Scale, size = (edge - at) / scale;
        (way, half) = ((at - from) / scale, new(size.X, size.Y));
        return true;
    }
}
