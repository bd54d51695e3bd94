using System.Numerics;

namespace Nightward.Game;

/// <summary>Where something starts and ends.</summary>
[Agreed]
public sealed class DoubleVector3
{
    public Vector3 Start, End;
}
