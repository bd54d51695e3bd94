using Nightward.Engine;

namespace Nightward.Game;

/// Keeps a box where another object is.
public sealed partial class Attach_CollBox : Component
{
    public SceneObject tm_Target = null!;
    public bool bPos = true, bRotation = true, bPos_Look = true;
    public float Pos_Z;
}
