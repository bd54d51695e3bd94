using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>An ambush: zombies wait at their places until somebody walks in or a key is set.</summary>
public sealed partial class Trigger_Ready : TriggerBase
{
    public enum TYPE { Coll, EventKey, None = 999 }

    public TYPE Type = TYPE.None;
    public EventKey_Check? EventKey;
    public UNITTYPE UnitType;
    public SceneObject[] tm_SpawnPoint = [];
    public int[] SpawnZombieNum = [];
    /// <summary>Of each zombie: while it waits, and as it comes.</summary>
    public Info_ShowInfo[] SpawnZombie_StartShow = [], SpawnZombie_PlaySpawn = [];
    public Info_ShowInfo? Obj_PlayShow;
    public ShowPlay? sc_ShowPlay;
    /// <summary>Those who wait.</summary>
    [NotAuthored] public List<UnitZombie> SpawnZombie = [];
    readonly List<Info_ShowInfo> comings = [];
    /// <summary>Not sprung yet.</summary>
    public bool bState = true;

    public override void Shown()
    {
        if (Type == TYPE.Coll) Area_Init();
        FloorNum = Info.GetFloorNum(Tm.Position.Y);
        Spawn();
    }

    public override void Hidden() => TakeBack();

    void Spawn()
    {
        if (!bState) return;
        TakeBack();
        for (int i = 0; i < tm_SpawnPoint.Length; i++)
        {
            var point = tm_SpawnPoint[i];
            if (PoolManager.Instance.Show_ObjectPool_Go(Info.GetZombieName(SpawnZombieNum[i]), point.Position) is not { } spawned
                || spawned.Get<UnitZombie>() is not { } zombie) continue;
            spawned.Rotation = point.Rotation;
            zombie.OnShowPlay(SpawnZombie_StartShow[i], 0);
            SpawnZombie.Add(zombie);
            comings.Add(SpawnZombie_PlaySpawn[i]);
        }
    }

    void TakeBack()
    {
        foreach (var zombie in SpawnZombie)
            if (zombie) zombie.Object.On = false;
        Forget();
    }

    void Forget()
    {
        SpawnZombie.Clear();
        comings.Clear();
    }

    /// <summary>Who fell while he waited may soon come again somewhere else.</summary>
    void ForgetFallen()
    {
        for (int i = SpawnZombie.Count - 1; i >= 0; i--)
        {
            if (SpawnZombie[i] is var zombie && zombie && zombie.Object.On && !zombie.CurrentHp.GetZero()) continue;
            SpawnZombie.RemoveAt(i);
            comings.RemoveAt(i);
        }
    }

    public override void Step()
    {
        ForgetFallen();
        var manager = Manager.Instance;
        if (!manager.isGamePlay() || !bState) return;
        if (Type == TYPE.EventKey)
        {
            if (UnitType == UNITTYPE.Player && EventKey != null && EventKey.Get_Bool()) Release();
            return;
        }
        if (Type != TYPE.Coll) return;
        switch (UnitType)
        {
            case UNITTYPE.Player:
                if (IsIn(manager.Gunner)) Release();
                break;
            case UNITTYPE.Npc:
                for (int i = 0; i < manager.GetNpcCount(NPCTYPE.Human); i++)
                    if (manager.GetNpc(NPCTYPE.Human, i) is { SkillNpc: false } human && IsIn(human)) Release();
                break;
            case UNITTYPE.Zombie:
                for (int i = 0; i < manager.GetZombieCount(); i++)
                    if (IsIn(manager.GetZombie(i))) Release();
                break;
        }
    }

    /// <summary>Only the gunner wakes them; for others just the scene's own show plays.</summary>
    void Release()
    {
        bState = false;
        if (UnitType == UNITTYPE.Player)
            for (int i = 0; i < SpawnZombie.Count; i++) SpawnZombie[i].OnShowPlay(comings[i], 0);
        if (sc_ShowPlay && Obj_PlayShow != null) sc_ShowPlay.OnShowPlay(Obj_PlayShow);
        Forget();
    }
}
