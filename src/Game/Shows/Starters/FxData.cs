using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// One effect of a ShowFx.
public sealed class FxData
{
    [NotAuthored] public bool bSpawn;
    /// Its name is that of its pool.
    public SceneObject? SpawnFx;
    /// Seconds from the start.
    public float SpawnTime;
    public EnumList.AXISTYPE SpawnPosType = EnumList.AXISTYPE.World;
    /// Takes the place of SpawnPos.
    public SceneObject? tm_SpawnPos;
    public Vector3 SpawnPos;

    public void Init()
    {
        bSpawn = false;
        if (tm_SpawnPos) SpawnPos = tm_SpawnPos.LocalPosition;
    }

    public Vector3 GetSpawnPos() => SpawnPos;
}
