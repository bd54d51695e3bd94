using System.Numerics;

namespace Nightward.Engine;

/// <summary>Rotations of a left-handed world: no turn faces +x, up is +y, +z leads away from the viewer.</summary>
public static class Turn
{
    const float Degree = MathF.PI / 180;

    public static Quaternion Degrees(float x, float y, float z) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, y * Degree)
        * Quaternion.CreateFromAxisAngle(Vector3.UnitX, x * Degree)
        * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, z * Degree);

    public static Quaternion Degrees(Vector3 angles) => Degrees(angles.X, angles.Y, angles.Z);

    /// <summary>The rotation whose +z axis points along the direction; a direction along "up" keeps a valid rotation.</summary>
    public static Quaternion Look(Vector3 direction, Vector3 up)
    {
        if (direction.LengthSquared() < 1e-12f) return Quaternion.Identity;
        Vector3 z = Vector3.Normalize(direction);
        Vector3 x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-10f) x = Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY, z);
        x = Vector3.Normalize(x);
        Vector3 y = Vector3.Cross(z, x);
        var m = new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(m));
    }
}
