/*
 * Gives the object a material copy of its own when shown, then writes its position into that copy
 * at each step.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Tells a thing's own material where the thing is.</summary>
[Agreed]
public sealed class MtlUpdate_MyPos : Component
{
    public Renderer? sc_Renderer;
    public Material? Mtl, InstantiateMtl;
    public SceneObject? Tm;

    public override void Shown()
    {
        if (!sc_Renderer) sc_Renderer = Object.GetBelow<Renderer>();
        if (!Tm) Tm = Object;
        // Copied only once, so a later showing reuses it; Step writes to the copy, not to Mtl.
        InstantiateMtl ??= Mtl?.Copy();
        if (sc_Renderer && InstantiateMtl is not null) sc_Renderer.Material = InstantiateMtl;
    }

    public override void Step()
    {
        if (InstantiateMtl is not null && Tm) InstantiateMtl.Set("_MyPos", new Vector4(Tm.Position, 0));
    }
}
