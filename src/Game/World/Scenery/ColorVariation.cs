using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Gives a piece of scenery one of several materials by chance.</summary>
[Agreed]
public sealed class ColorVariation : Component
{
    public Renderer? sc_Renderer;
    public Material? BaseMtl;
    public Material[] MtlList = [];

    public override void Shown() => Init();

    public void Init()
    {
        if (!sc_Renderer) return;
        BaseMtl ??= sc_Renderer.Material;
        sc_Renderer.Material = MtlList.Length > 0 ? MtlList[Rng.Int(0, MtlList.Length)] : BaseMtl;
    }

    public Material? GetBaseMtl()
    {
        if (BaseMtl is null) Init();
        return BaseMtl;
    }
}
