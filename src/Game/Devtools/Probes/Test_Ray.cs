using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A bench for trying out rays. It does nothing by itself.</summary>
[Agreed]
public sealed class Test_Ray : Component
{
    [NotAuthored] public Hit RayHit3D;
}
