using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Places effects around itself, each at its time, and removes itself at the end of its life.</summary>
public sealed class ShowFx : Component
{
    /// <summary>Lends the effects from the pools instead of making them.</summary>
    public bool ObjPool;
    /// <summary>Whose children are hidden at the end: its own unless told otherwise.</summary>
    public SceneObject? Tm_Child;
    public string[] PoolName = ["", "", "", "", "", ""];
    public FxData[] FxList = [];
    /// <summary>Seconds.</summary>
    public float LifeTime;
    [NotAuthored] public float FxSpawnTime;

    public override void Started()
    {
        if (!Tm_Child) Tm_Child = Object;
        if (ObjPool && PoolName.Length < FxList.Length) PoolName = new string[FxList.Length];
        for (int i = 0; i < FxList.Length; i++)
        {
            FxList[i].Init();
            if (ObjPool) PoolName[i] = FxList[i].SpawnFx is { } fx ? fx.Name : "";
        }
    }

    public override void Hidden() => Child_Hide();

    public override void Step()
    {
        LifeTime -= Clock.Delta;
        FxSpawnTime += Clock.Delta;
        SpawnFx();
        if (LifeTime > 0) return;
        Child_Hide();
        Object.Destroy();
    }

    public void SpawnFx()
    {
        for (int i = 0; i < FxList.Length; i++)
        {
            var effect = FxList[i];
            if (effect.bSpawn || effect.SpawnTime > FxSpawnTime) continue;
            effect.bSpawn = true;
            var spawned = ObjPool ? PoolManager.Instance.Show_ObjectPool_Go(PoolName[i], Vector3.Zero)
                : effect.SpawnFx ? effect.SpawnFx.Copy(effect.GetSpawnPos()) : null;
            if (!spawned) continue;
            var place = new SceneObject("place", Object) { LocalPosition = effect.GetSpawnPos() };
            spawned.Position = place.Position;
            spawned.Rotation = place.Rotation;
            spawned.On = true;
        }
    }

    public void Child_Hide()
    {
        if (!Tm_Child) return;
        for (int i = 0; i < Tm_Child.ChildCount; i++) Tm_Child.Child(i).On = false;
    }
}
