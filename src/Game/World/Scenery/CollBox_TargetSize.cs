using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Stretches a box so that it reaches from here to marks that may move.</summary>
[Agreed]
public sealed class CollBox_TargetSize : Component
{
    public SceneObject? Tm;

    /// <summary>The axes along which the box follows its mark, with its size and with its middle.</summary>
    public bool SizeX, SizeY, SizeZ, CenterX, CenterY, CenterZ;
    public SceneObject? tm_SizeX, tm_SizeY, tm_SizeZ;
    public Box? BoxColl;
    public float CollSizeX = 1, CollSizeY = 1, CollSizeZ = 1;
    public float CollSizeOffsetX, CollSizeOffsetY, CollSizeOffsetZ;

    public override void Shown()
    {
        Tm = Object;
        if (!BoxColl) return;
        (CollSizeX, CollSizeY, CollSizeZ) = (BoxColl.Size.X, BoxColl.Size.Y, BoxColl.Size.Z);
        (CollSizeOffsetX, CollSizeOffsetY, CollSizeOffsetZ) = (BoxColl.Center.X, BoxColl.Center.Y, BoxColl.Center.Z);
        Follow();
    }

    public override void Step()
    {
        if (!BoxColl) return;
        Vector3 way = Way();
        if (SizeX && way.X != CollSizeX || SizeY && way.Y != CollSizeY || SizeZ && way.Z != CollSizeZ) Follow();
    }

    void Follow()
    {
        runSize_Update();
        runCenter_Udpate();
        SizeUpdate();
    }

    public void runSize_Update()
    {
        Vector3 way = Way();
        if (SizeX) CollSizeX = way.X;
        if (SizeY) CollSizeY = way.Y;
        if (SizeZ) CollSizeZ = way.Z;
    }

    public void runCenter_Udpate()
    {
        Vector3 way = Way();
        if (CenterX) CollSizeOffsetX = way.X * 0.5f;
        if (CenterY) CollSizeOffsetY = way.Y * 0.5f;
        if (CenterZ) CollSizeOffsetZ = way.Z * 0.5f;
    }

    public void SizeUpdate()
    {
        BoxColl!.Center = new(CollSizeOffsetX, CollSizeOffsetY, CollSizeOffsetZ);
        // a mark may lie to the left or below
        BoxColl.Size = Vector3.Abs(new(CollSizeX, CollSizeY, CollSizeZ));
    }

    Vector3 Way()
    {
        Vector3 here = Object.Position;
        return new((tm_SizeX ? tm_SizeX.Position.X : here.X) - here.X, (tm_SizeY ? tm_SizeY.Position.Y : here.Y) - here.Y,
            (tm_SizeZ ? tm_SizeZ.Position.Z : here.Z) - here.Z);
    }
}
