using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The wave challenge: a hundred zombies come one by one, and the last must fall in time.</summary>
public sealed partial class Ingame_ChallengeSpawn : ChallengeRound
{
    const int Total = 100;
    const float PanelDelay = 0.1f;
    /// <summary>Kinds 0 and 1 have several looks and pools of their own.</summary>
    const int FirstOwnKind = 2;

    /// <summary>Used in turn.</summary>
    public SceneObject[] SpawnPoint = [];
    /// <summary>The kinds of zombies of each round, used in turn.</summary>
    public List<Ingame_ChallengeSpawn_SpawnInfo> Spawn_ZombieNum = [];
    /// <summary>Still to come.</summary>
    [NotAuthored] public int SpawnCount = Total;
    public Info_ShowInfo? Show_SpawnStart;
    public float SpawnDelay = 0.2f;
    /// <summary>None comes while so many stand.</summary>
    public int SpawnMax = 30;
    [NotAuthored] public int SpawnNum, SpawnPointNum;
    [NotAuthored] public Sequence? co_Spawn;
    [NotAuthored] public float AmountTime;
    [NotAuthored] public int RoundNum;
    public PoolManager_Sub? sc_PoolManger_Sub;

    int[] Kinds => Spawn_ZombieNum[RoundNum].SpawnNum;

    public override void Started()
    {
        RoundNum = Data_Manager.Instance.ChallengeRound;
        // the chart of rounds comes from the service, which may know more of them
        if (RoundNum >= Spawn_ZombieNum.Count) return;
        OnCreateEnemy();
        Spawn();
    }

    public override void Step()
    {
        Mission_Init();
        ZombieCheck();
        ui_Amount_Update();
    }

    /// <summary>Makes as many zombies of each kind as a hundred need, so that none is made in play.</summary>
    public void OnCreateEnemy()
    {
        if (!sc_PoolManger_Sub) return;
        sc_PoolManger_Sub.PoolName.Clear();
        sc_PoolManger_Sub.PoolObj.Clear();
        for (int i = 0; i < Total; i++)
        {
            int kind = Kinds[i % Kinds.Length];
            string name = Info.GetZombieName(kind);
            if (kind < FirstOwnKind || Content.Template("templates/Prefab/Chr/" + name) is not { } template) continue;
            int pool = sc_PoolManger_Sub.GetContains(name);
            if (pool < 0)
            {
                pool = sc_PoolManger_Sub.PoolName.Count;
                sc_PoolManger_Sub.PoolName.Add(name);
                sc_PoolManger_Sub.PoolObj.Add(new ObjectPool());
            }
            var copy = template.CopyAsleep(sc_PoolManger_Sub.Object);
            if (copy.Get<UnitZombie>() is { } zombie) zombie.MainState = EnumList.UNITACTION.sleep;
            sc_PoolManger_Sub.PoolObj[pool].Add(copy);
        }
    }

    public void Spawn() => co_Spawn = Run(IE_Spawn(SpawnDelay));

    public IEnumerator<Wait> IE_Spawn(float _delay)
    {
        var manager = Manager.Instance;
        do
        {
            yield return Wait.Seconds(_delay);
            // not before the count is set: play may have begun in this very frame
            if (MissionInit && manager.isGamePlay() && manager.ZombieList.Count < SpawnMax) Spawn_Zombie();
        }
        while (SpawnCount > 0);
    }

    public void Spawn_Zombie()
    {
        var spawned = PoolManager.Instance.Show_ObjectPool_Go(Info.GetZombieName(Kinds[SpawnNum]), SpawnPoint[SpawnPointNum].Position);
        if (spawned && spawned.Get<UnitZombie>() is { } zombie && Show_SpawnStart != null) zombie.OnShowPlay(Show_SpawnStart, 0);
        SpawnNum = (SpawnNum + 1) % Kinds.Length;
        SpawnPointNum = (SpawnPointNum + 1) % SpawnPoint.Length;
        SpawnCount--;
    }

    public void Mission_Init()
    {
        if (Begin(1, Quest_Challenge.Time_Challenge_1)) SpawnCount = Total;
    }

    public void ZombieCheck() => CheckWin(SpawnCount <= 0);

    public void ui_Amount_Update()
    {
        AmountTime += Clock.Delta;
        if (AmountTime > PanelDelay) Manager.Instance.ui_QuestChallenge_Update();
    }
}
