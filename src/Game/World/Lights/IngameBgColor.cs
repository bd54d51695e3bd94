/*
 * Gives a background its own copy of a material, so that its colours don't reach others that share
 * the source. Init builds the copy when shown, or GetMtl on demand.
 */
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The two colours of a stage's far background.</summary>
public sealed class IngameBgColor : Component
{
    public bool Set = true;
    public Color MainColor = Color.White, FogColor = Color.White;
    public Material? BaseMtl, InstantiateMtl;

    public override void Shown() => Init();

    public void Init()
    {
        if (GetBaseMtl() is not { } source) return;
        InstantiateMtl = source.Copy();
        if (Get<Renderer>() is { } renderer) renderer.Material = InstantiateMtl;
        SetColor();
    }

    public void SetColor()
    {
        // With Set off the copy keeps the colours of its source.
        if (!Set || InstantiateMtl is null) return;
        InstantiateMtl.Set("_Color", MainColor);
        InstantiateMtl.Set("_FogColor", FogColor);
    }

    /// <summary>
    /// Remembers the first material found, before Init puts the copy on the renderer; later calls
    /// so copy the source, not a copy.
    /// </summary>
    public Material? GetBaseMtl() => BaseMtl ??= Get<Renderer>()?.Material;

    public Material? GetMtl()
    {
        // Still null afterwards if there is no base material.
        if (InstantiateMtl is null) Init();
        return InstantiateMtl;
    }
}
