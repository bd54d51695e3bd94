using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lets zombies come in when a show asks for it.</summary>
public sealed partial class ZombieSpawnObj : Component
{
    const int MostZombies = 100;

    public ShowPlay? sc_ShowPlay;
    /// <summary>How each of them comes in.</summary>
    public Info_ShowInfo? info_Show;
    /// <summary>One zombie a point, each of the kind in the second list.</summary>
    public SceneObject[] tm_SpawnPoint = [];
    public int[] SpawnZombieNum = [];
    public float SpawnDelay = 0.1f;
    [NotAuthored] public int FloorNum, BlockNum;
    /// <summary>Closed for good.</summary>
    public bool bSpawn;
    /// <summary>Answers the first call only, as one must that hangs on a lever.</summary>
    public bool Once;

    public override void Shown() => FloorNum = Info.GetFloorNum(Object.Position.Y);

    /// <summary>Whether a call from there is for this one.</summary>
    public bool GetSpawn(Vector3 _pos, float _dist)
    {
        var manager = Manager.Instance;
        Vector3 place = Object.Position;
        if (Info.GetFloorNum(_pos.Y) != FloorNum) return false;
        BlockNum = manager.GetBlockNum(FloorNum, place.X);
        return manager.GetBlockNum(FloorNum, _pos.X) == BlockNum
            && Vector2.Distance(new(place.X, place.Y), new(_pos.X, _pos.Y)) <= _dist
            && manager.GetZombieCount() <= MostZombies;
    }

    public void Spawn()
    {
        if (bSpawn) return;
        bSpawn = Once;
        for (int i = 0; i < tm_SpawnPoint.Length; i++) Run(IE_Spawn(i * SpawnDelay, i));
    }

    public IEnumerator<Wait> IE_Spawn(float _delay, int _n)
    {
        if (_delay > 0) yield return Wait.Seconds(_delay);
        if (PoolManager.Instance.Show_ObjectPool_Go(Info.GetZombieName(SpawnZombieNum[_n]), tm_SpawnPoint[_n].Position) is not { } spawned
            || spawned.Get<UnitZombie>() is not { } zombie) yield break;
        if (info_Show != null) zombie.OnShowPlay(info_Show);
        else zombie.MainStateChange(EnumList.UNITACTION.idle, true, "idle01");
    }
}
