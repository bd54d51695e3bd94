using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One effect of a ShowFx.</summary>
public sealed class FxData
{
    [NotAuthored] public bool bSpawn;
    /// <summary>Its name is that of its pool.</summary>
    public SceneObject? SpawnFx;
    /// <summary>Seconds from the start.</summary>
    public float SpawnTime;
    [Agreed] public EnumList.AXISTYPE SpawnPosType = EnumList.AXISTYPE.World;
    /// <summary>Takes the place of SpawnPos.</summary>
    public SceneObject? tm_SpawnPos;
    public Vector3 SpawnPos;

    public void Init()
    {
        bSpawn = false;
        if (tm_SpawnPos) SpawnPos = tm_SpawnPos.LocalPosition;
    }

    public Vector3 GetSpawnPos() => SpawnPos;
}
