using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Shakes an interface object.
public sealed partial class ui_Shake : Component
{
    public bool AutoPlay;
    public float Duration, Power;
    public Vector3 LocalPos;

    public void OnShake() => OnShake(Duration, Power);
    /// A power below 0 stands for the component's own.
    public void OnShake(float time, float power) { }
}
