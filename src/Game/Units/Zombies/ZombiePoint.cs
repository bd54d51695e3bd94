using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Where a zombie of the stage waits. It comes when this part of the stage is shown, and goes with it if it has noticed nobody.</summary>
public sealed partial class ZombiePoint : Component
{
    public enum TYPE { Zombie, Green }

    const float PollTime = 0.1f;
    const int BlocksAhead = 3;

    public TYPE Type;
    public Info_ShowInfo? StartShow;
    public int ZombieNum;
    public SceneObject tm_SpawnPoint = null!;
    [NotAuthored] public bool Spawn, bInit;
    /// <summary>The next one carries the star of this number.</summary>
    [NotAuthored] public bool bShowStar = true;
    [NotAuthored] public int StarNum;
    [NotAuthored] public Vector3 StarOffset;
    [NotAuthored] public SceneObject? go_ChildZombie;
    [NotAuthored] public UnitZombie? sc_Zombie;

    /// <summary>The star that its zombie will carry, made before the fight.</summary>
    SceneObject? carried;

    public override void Created()
    {
        if (Get<Star>() is not null) carried = CopyStar();
    }

    static SceneObject? CopyStar() => PoolManager.Instance.go_SpawnStar is { } template ? template.CopyAsleep(null) : null;

    public override void Shown()
    {
        bInit = false;
        OnScStart();
    }

    /// <summary>Pools lend their zombies again: the one that came from here may long be another's.</summary>
    bool HasZombie => go_ChildZombie && go_ChildZombie.Active && sc_Zombie && sc_Zombie.Home == this;

    public override void Hidden()
    {
        // one that waits in a queue stands idle too, but is on its way
        if (!HasZombie || sc_Zombie!.MainState != EnumList.UNITACTION.idle || sc_Zombie.isNavi()) return;
        go_ChildZombie!.On = false;
        go_ChildZombie = null;
        sc_Zombie = null;
    }

    public void OnScStart() => Run(IE_ScStart(PollTime));

    /// <summary>Waits until play has begun.</summary>
    public IEnumerator<Wait> IE_ScStart(float _delay)
    {
        while (!bInit)
        {
            yield return Wait.Real(_delay);
            if (!Manager.Instance.isGamePlay()) continue;
            bInit = true;
            if (HasZombie) continue;
            Star_Check();
            ZombieSpawn();
        }
    }

    public void ZombieSpawn()
    {
        if ((int)(Object.Position.X * 0.125f) - BlocksAhead >= Manager.Instance.GetPlayerBlockNum()) return;
        string name = Type == TYPE.Green ? Info.GetGreenName(ZombieNum) : Info.GetZombieName(ZombieNum);
        Vector3 place = tm_SpawnPoint.Position with { Z = 0 };
        if (PoolManager.Instance.Show_ObjectPool_Go(bShowStar ? name + "_Star" : name, place) is not { } spawned
            || spawned.Get<UnitZombie>() is not { } zombie) return;
        go_ChildZombie = spawned;
        sc_Zombie = zombie;
        zombie.Home = this;
        if (StartShow != null) zombie.OnShowPlay(StartShow);
        else zombie.MainStateChange(EnumList.UNITACTION.idle, true, "idle01");
        if (bShowStar) HandOverStar(zombie);
        Spawn = true;
    }

    void HandOverStar(UnitZombie zombie)
    {
        bShowStar = false;
        if (!carried) carried = CopyStar();
        if (carried is not { } star) return;
        carried = null;
        star.Position = Object.Position;
        star.On = true;
        star.Get<Star>()!.OnFollow(StarNum, zombie.Object);
        star.Get<Star>()!.AttachOffset = StarOffset;
        zombie.go_Star = star;
    }

    /// <summary>A star that was taken in this play doesn't come again.</summary>
    public void Star_Check()
    {
        bShowStar = false;
        if (Get<Star>() is not { IsOff: false } star) return;
        StarNum = star.StarNum;
        StarOffset = star.AttachOffset;
        bShowStar = !Manager.Instance.GetStageTmpStar(StarNum);
    }
}
