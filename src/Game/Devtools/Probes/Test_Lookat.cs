/*
 * Turns its object towards tm_target in each step, with the rotation that Info works out from the
 * two positions.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Points its object's x at another object.</summary>
[Agreed]
public sealed class Test_Lookat : Component
{
    public SceneObject? up, tm_target;

    public override void Step()
    {
        // Without a target the object keeps the rotation it has.
        if (tm_target) Object.Rotation = LookAt_AxisX(tm_target.Position);
    }

    public Quaternion LookAt_AxisX(Vector3 _targetPos) => Info.LookAt_AxisX(Object.Position, _targetPos);

    public static Quaternion LookAtQuat(Vector3 _x, Vector3 _y, Vector3 _z) => Info.LookAtQuat(_x, _y, _z);
}
