using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Tells a thing's own material where the gunner and his light are.
public sealed class LightValue : Component
{
    /// The thing is lit.
    public bool Light;
    public Vector3 PlayerPos;
    public Material? BaseMtl, InstantiateMtl;

    public void Init() => throw new NotImplementedException();
    public void SetValue() => throw new NotImplementedException();
    public Material GetBaseMtl() => throw new NotImplementedException();
    public Material GetMtl() => throw new NotImplementedException();
}
