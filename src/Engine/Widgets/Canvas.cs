using System.Numerics;

namespace Nightward.Engine;

/// <summary>Turns interface units into the world's, for an interface camera with the size 1. All windows hang below one.</summary>
public sealed class Canvas : Component
{
    public override void Shown()
    {
        Screen.Changed += Place;
        Place();
    }

    public override void Hidden() => Screen.Changed -= Place;

    void Place() => Object.LocalScale = new Vector3(2 / Interface.Height);
}
