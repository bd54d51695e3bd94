using System.Numerics;

namespace Nightward.Game;

/// Where something starts and ends.
public sealed class DoubleVector3
{
    public Vector3 Start, End;
}
