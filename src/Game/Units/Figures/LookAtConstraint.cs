using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Turns its object so that one of its axes points at a target and another one upward.</summary>
[Agreed]
public sealed class LookAtConstraint : Component
{
    public enum lookType { Camera, Nodes }
    public enum upType { Camera, Node, World }
    public enum axisType { X, Y, Z }
    public enum upCtrType { LootAt, AxisAlignment }

    const float Nothing = 1e-6f;

    public lookType lookAtType;
    /// <summary>Their middle is looked at.</summary>
    public List<SceneObject> lookAtNodeList = [];
    public axisType lookAtAxis = axisType.Z;
    /// <summary>Looks away from the target.</summary>
    public bool lookAtFilp;
    public upType upAxisType = upType.World;
    public SceneObject? upNode;
    public upCtrType upControl = upCtrType.AxisAlignment;
    public axisType sourceAxis = axisType.Y;
    /// <summary>Stands on its head.</summary>
    public bool sourceFilp;
    public axisType alignedToUpnodeAxis = axisType.Y;

    /// <summary>After everything that it may look at has moved.</summary>
    public override void LateStep()
    {
        if (!FindTarget(out Vector3 target)) return;
        Vector3 ahead = target - Object.Position;
        Vector3 side = Vector3.Cross(GetUpVector(), ahead);
        // no direction, or one along "up": the last rotation is as good as any
        if (ahead.LengthSquared() < Nothing || side.LengthSquared() < Nothing) return;
        ahead = Vector3.Normalize(ahead);
        side = Vector3.Normalize(side);
        Vector3 up = Vector3.Cross(ahead, side);
        if (lookAtFilp) (ahead, side) = (-ahead, -side);
        var (x, y, z) = (lookAtAxis, sourceAxis) switch
        {
            (axisType.Z, axisType.X) => (up, -side, ahead),
            (axisType.Z, axisType.Y) => (side, up, ahead),
            (axisType.Y, axisType.X) => (up, ahead, side),
            (axisType.Y, axisType.Z) => (-side, ahead, up),
            (axisType.X, axisType.Y) => (ahead, up, -side),
            (axisType.X, axisType.Z) => (ahead, side, up),
            _ => default
        };
        if (sourceFilp)
        {
            if (lookAtAxis != axisType.X) x = -x;
            if (lookAtAxis != axisType.Y) y = -y;
            if (lookAtAxis != axisType.Z) z = -z;
        }
        LookAtQuat(x, y, z);
    }

    bool FindTarget(out Vector3 target)
    {
        target = default;
        if (lookAtType == lookType.Camera)
        {
            if (MainCamera is not { } camera) return false;
            target = camera.Position;
            return true;
        }
        int count = 0;
        foreach (var node in lookAtNodeList)
        {
            if (!node) continue;
            target += node.Position;
            count++;
        }
        target /= Math.Max(count, 1);
        return count > 0;
    }

    /// <summary>The one that shows the world just now.</summary>
    static SceneObject? MainCamera
    {
        get
        {
            foreach (var camera in Manager.Instance.go_Camera)
                if (camera && camera.Object.Active) return camera.Object;
            return null;
        }
    }

    public Vector3 GetUpVector()
    {
        switch (upAxisType)
        {
            case upType.World:
                return alignedToUpnodeAxis switch { axisType.X => Vector3.UnitX, axisType.Y => Vector3.UnitY, _ => Vector3.UnitZ };
            case upType.Camera:
                return MainCamera is { } camera ? camera.Position - Object.Position : Vector3.Zero;
            case upType.Node when upNode && upControl == upCtrType.LootAt:
                return upNode.Position - Object.Position;
            case upType.Node when upNode:
                return alignedToUpnodeAxis switch { axisType.X => upNode.Right, axisType.Y => upNode.Up, _ => upNode.Forward };
            default:
                return Vector3.Zero;
        }
    }

    /// <summary>Takes the rotation that has these axes; anything else than three axes at right angles changes nothing.</summary>
    public void LookAtQuat(Vector3 xvec, Vector3 yvec, Vector3 zvec)
    {
        if (Vector3.Dot(Vector3.Cross(xvec, yvec), zvec) > 0.5f) Object.Rotation = Info.LookAtQuat(xvec, yvec, zvec);
    }
}
