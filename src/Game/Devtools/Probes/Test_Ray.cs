using Nightward.Engine;

namespace Nightward.Game;

/// A bench for trying out rays. It does nothing by itself.
public sealed class Test_Ray : Component
{
    [NotAuthored] public Hit RayHit3D;
}
