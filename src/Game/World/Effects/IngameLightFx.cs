using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Borrows one of the light effects while it is shown.</summary>
[Agreed]
public sealed class IngameLightFx : Component
{
    /// <summary>Which of them, 0 to 3.</summary>
    public int LightNum;
    public SceneObject tm_AttachPoint = null!;
    [NotAuthored] public SceneObject? go_SpawnLight;
    public string[] SpawnLightName = ["fx_Light_0", "fx_Light_1", "fx_Light_2", "fx_Light_3"];

    public override void Shown()
    {
        GiveBack();
        if ((uint)LightNum < (uint)SpawnLightName.Length)
            go_SpawnLight = PoolManager.Instance.Show_ObjectPool_Go(SpawnLightName[LightNum], tm_AttachPoint.Position);
        else Log.Error($"\"{Object.Path}\" asks for light {LightNum}");
    }

    public override void Hidden() => GiveBack();

    void GiveBack()
    {
        if (go_SpawnLight) go_SpawnLight.On = false;
        go_SpawnLight = null;
    }
}
