using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Stays where another object is, at a depth of its own.</summary>
[Runs(Late = RunsAttribute.Attached)]
[Agreed]
public sealed class Attach_CollBox : Component
{
    public SceneObject tm_Target = null!;
    public bool bPos = true, bRotation = true, bPos_Look = true;
    public float Pos_Z;
    /// <summary>Held while the place isn't followed.</summary>
    public Vector3 Pos;

    public override void LateStep()
    {
        if (!tm_Target) return;
        if (bPos)
        {
            Pos = tm_Target.Position;
            if (bPos_Look) Pos.Z = Pos_Z;
        }
        Object.Rotation = bRotation ? tm_Target.Rotation : Quaternion.Identity;
        Object.Position = Pos;
    }
}
