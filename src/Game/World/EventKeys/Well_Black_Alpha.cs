using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Darkness over a room. It clears while a story event key is on.</summary>
public sealed partial class Well_Black_Alpha : Component
{
    public EventKey_Check EventKeyNum = null!;
    public Model[] MeshRender = [];
    public Figure[] SkinnedMeshRender = [];
    /// <summary>How dark it is while the key is on, and while it is off.</summary>
    public float EventKey_TrueValue, EventKey_FalseValue = 1;
    /// <summary>Ways from one to the other in a second.</summary>
    public float ChangeSpeed = 2;
    public Material? Mtl;
    [NotAuthored] public Material UseMtl = null!;
    /// <summary>The edges of what stands in it: they come and go with the dark.</summary>
    [NotAuthored] public Model? Outline;
    /// <summary>0 where the key is on, 1 where it is off.</summary>
    [NotAuthored] public float ChangeTime;

    public override void Created()
    {
        UseMtl = Mtl?.Copy() ?? new Material();
        UseMtl.Color = Color.White;
        foreach (var model in MeshRender) model.Material = UseMtl;
        foreach (var figure in SkinnedMeshRender) figure.Material = UseMtl;
    }

    public override void Step()
    {
        if (Outline) Outline.Tint = Color.White.WithAlpha(Math.Clamp(ChangeTime, 0, 1));
        bool on = EventKeyNum.Get_Bool();
        if (on ? ChangeTime <= 0 : ChangeTime > 1) return;
        ChangeTime += (on ? -1 : 1) * Clock.Delta * ChangeSpeed;
        float alpha = Blend.Lerp(EventKey_TrueValue, EventKey_FalseValue, ChangeTime);
        UseMtl.Set("_Alpha", alpha);
        foreach (var model in MeshRender) model.Tint = model.Tint.WithAlpha(alpha);
        foreach (var figure in SkinnedMeshRender) figure.Tint = figure.Tint.WithAlpha(alpha);
    }
}
