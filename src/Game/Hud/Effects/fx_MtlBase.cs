using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The material of an effect. It gets a copy of its own only where something on the same object animates it.</summary>
public sealed class fx_MtlBase : Component
{
    /// <summary>Lays a colour over the effect.</summary>
    public bool Add;
    public Color AddColor = Color.White;
    /// <summary>None: that of the renderer.</summary>
    public Material? BaseMtl;
    public float HDR = 1;
    [NotAuthored] public Material? InstantiateMtl;
    public Renderer? Renderer;

    bool bInit;

    public override void Created() => Init();

    void Init()
    {
        if (bInit) return;
        bInit = true;
        if (!Renderer) Renderer = Get<Renderer>();
        if (!Renderer) return;
        BaseMtl ??= Renderer.Material ??= new Material();
        if (Get<fx_TexMove>() is null && Get<fx_AlphaValue>() is null)
        {
            Renderer.Material = BaseMtl;
            return;
        }
        Renderer.Material = InstantiateMtl = BaseMtl.Copy();
        InstantiateMtl.Set("_HDR", HDR);
        InstantiateMtl.Set("_Add", Add ? 1 : 0);
        if (Add) InstantiateMtl.Set("_HighLightColor", AddColor);
    }

    public override void Hidden() => BaseMtl?.Set("_HDR", 1);

    public Material? GetMtl()
    {
        Init();
        return InstantiateMtl;
    }

    public Material? GetBaseMtl()
    {
        Init();
        return BaseMtl;
    }
}
