using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Nightward.Engine;

/// <summary>A corner of a rigid mesh: where it is, which way its surface looks, how far the wind
/// moves it (below 0: how much its light pulses), its colour and how much of that shines by itself.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Vertex
{
    public readonly Vector3 At;
    readonly sbyte nx, ny, nz, sway;
    public readonly byte R, G, B, Glow;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vertex(Vector3 at, Vector3 normal, float sway, byte r, byte g, byte b, byte glow)
    {
        At = at;
        nx = Pack(normal.X);
        ny = Pack(normal.Y);
        nz = Pack(normal.Z);
        this.sway = Pack(sway);
        R = r;
        G = g;
        B = b;
        Glow = glow;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public Vertex(Vector3 at, Vector3 normal, Color color, float glow = 0, float sway = 0)
        : this(at, normal, sway, Color.Byte(color.R), Color.Byte(color.G), Color.Byte(color.B), Color.Byte(glow)) { }

    public Vector3 Normal => new(nx / 127f, ny / 127f, nz / 127f);
    public float Sway => sway / 127f;
    public Color Color => new(R / 255f, G / 255f, B / 255f);

    /// <summary>Quicker than the record's own.</summary>
    internal uint Hash
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => (BitConverter.SingleToUInt32Bits(At.X + 0) * 0x9E3779B1 + BitConverter.SingleToUInt32Bits(At.Y + 0) * 0x85EBCA77
            + BitConverter.SingleToUInt32Bits(At.Z + 0) * 0xC2B2AE3D + (uint)(nx + (ny << 8) + (nz << 16)) * 0x27D4EB2F) >> 16;
    }

    static sbyte Pack(float f) => (sbyte)MathF.Round(Math.Clamp(f, -1, 1) * 127);
}
