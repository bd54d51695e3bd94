using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Lets zombies come in when a show asks for it.
public sealed partial class ZombieSpawnObj : Component
{
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? info_Show;
    public SceneObject[] tm_SpawnPoint = [];
    public int[] SpawnZombieNum = [];
    public float SpawnDelay = 0.1f;
    [NotAuthored] public int FloorNum, BlockNum;
    public bool bSpawn;

    public bool GetSpawn(Vector3 _pos, float _dist) => throw new NotImplementedException();
    public void Spawn() => throw new NotImplementedException();
}
