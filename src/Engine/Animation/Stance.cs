using System.Numerics;

namespace Nightward.Engine;

/// <summary>How a body as a whole stands at a moment of a clip:
/// the hips' place, how much it is stretched, how far back in the depth of the picture it is, by how many degrees it turns to the viewer,
/// and how much longer the eye sees what the right hand swings.</summary>
record struct Stance(Vector3 Pelvis, float Squash, float Back, float Face, float Smear)
{
    public static Stance operator +(Stance a, Stance b) => new(a.Pelvis + b.Pelvis, a.Squash + b.Squash, a.Back + b.Back, a.Face + b.Face, a.Smear + b.Smear);
    public static Stance operator -(Stance a, Stance b) => a + b * -1;
    public static Stance operator *(Stance a, float f) => new(a.Pelvis * f, a.Squash * f, a.Back * f, a.Face * f, a.Smear * f);
}
