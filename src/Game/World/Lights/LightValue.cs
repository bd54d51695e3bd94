using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Tells a thing's own material where the gunner and his light are.</summary>
[Agreed]
public sealed class LightValue : Component
{
    /// <summary>The thing is lit.</summary>
    public bool Light;
    public Vector3 PlayerPos;
    public Material? BaseMtl, InstantiateMtl;

    public override void Shown() => Init();

    /// <summary>A material of its own, copied from the authored one or from that of all scenery.</summary>
    public void Init()
    {
        BaseMtl ??= Content.Asset<Material>("assets/Color_bg_Obj");
        InstantiateMtl = BaseMtl?.Copy();
        if (InstantiateMtl is null) return;
        if (Get<Renderer>() is { } renderer) renderer.Material = InstantiateMtl;
        SetValue();
    }

    public void SetValue()
    {
        if (InstantiateMtl is null) return;
        InstantiateMtl.Set("_Light", Light ? 1 : 0);
        InstantiateMtl.Set("_LightSizeX", Manager.Instance.GetLightSizeX());
        InstantiateMtl.Set("_LightSizeY", Manager.Instance.GetLightSizeY());
        InstantiateMtl.Set("_PosX", PlayerPos.X);
        InstantiateMtl.Set("_PosY", PlayerPos.Y + 1);
    }

    public override void Step()
    {
        if (InstantiateMtl is null || !Manager.Instance.sc_Player) return;
        PlayerPos = Manager.Instance.GetPlayerPos();
        InstantiateMtl.Set("_PosX", PlayerPos.X);
        InstantiateMtl.Set("_PosY", PlayerPos.Y + 0.5f);
    }

    public Material? GetBaseMtl()
    {
        if (BaseMtl is null) Init();
        return BaseMtl;
    }

    public Material? GetMtl()
    {
        if (InstantiateMtl is null) Init();
        return InstantiateMtl;
    }
}
