using Nightward.Engine;

namespace Nightward.Game;

/// Sends the waves of a challenge.
public sealed partial class Ingame_ChallengeSpawn : Component
{
    public SceneObject[] SpawnPoint = [];
    public List<Ingame_ChallengeSpawn_SpawnInfo> Spawn_ZombieNum = [];
    public Info_ShowInfo? Show_SpawnStart;
    public float SpawnDelay = 0.2f;
    public int SpawnMax = 30;
    public PoolManager_Sub? sc_PoolManger_Sub;

    public void OnCreateEnemy() { }
}
