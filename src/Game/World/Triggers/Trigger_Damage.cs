using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Poison, spikes, swarms and glue: hurts the gunner at intervals and slows zombies.</summary>
public partial class Trigger_Damage : Component
{
    const float ZombieSlow = 0.5f, GunnerSlow = 0.3f;

    public DAMAGETYPE Type = DAMAGETYPE.Electric;
    public UNITTYPE TargetType;
    /// <summary>Gone once its story event key is set.</summary>
    public bool EventKey_Hide;
    public int EventKeyNum;
    /// <summary>For areas that move.</summary>
    public bool RealtimeAreaUpdate;
    public Box? Coll_DamageArea;
    /// <summary>Pool of what shows at the gunner.</summary>
    public string Fx_DamageName = "";
    /// <summary>Left, bottom, right, top.</summary>
    [NotAuthored] public Vector4 Area;
    /// <summary>Least seconds between two hits.</summary>
    public float DamageTime = 0.1f;
    [NotAuthored] public float damageTime_H;
    [NotAuthored] public int FloorNum;
    /// <summary>Of the gunner's full health.</summary>
    public int DamagePercent = 30;
    [NotAuthored] public float Percent;
    [NotAuthored] public Vector3 MyPos;

    public SceneObject Tm => Object;

    public void Area_Init()
    {
        MyPos = Tm.Position;
        if (!Coll_DamageArea) return;
        Info.GetAreaPos(Coll_DamageArea, Tm, out Vector2 low, out Vector2 high);
        Area = new(low, high.X, high.Y);
    }

    public override void Shown()
    {
        Area_Init();
        damageTime_H = 0;
        Percent = DamagePercent * 0.0101f;
        FloorNum = Info.GetFloorNum(Tm.Position.Y);
    }

    public override void FixedStep()
    {
        if (RealtimeAreaUpdate && Vector3.DistanceSquared(Tm.Position, MyPos) >= 1e-10f) Area_Init();
        run_Check();
    }

    private protected void run_Check()
    {
        damageTime_H += Clock.FixedDelta;
        var manager = Manager.Instance;
        if (EventKey_Hide && manager.GetEventKey(EventKeyNum) > 0) Object.On = false;
        if (TargetType is UNITTYPE.All or UNITTYPE.Player && manager.sc_Player) CheckGunner(manager);
        if (TargetType is UNITTYPE.All or UNITTYPE.Zombie) CheckZombies(manager);
    }

    void CheckGunner(Manager manager)
    {
        if (damageTime_H <= DamageTime || manager.GetPlayerFloorNum() != FloorNum || !Info.GetBoxColl(manager.GetPlayerCollBoxSize(), Area)) return;
        damageTime_H = 0;
        int hell = manager.GetBaseInfo(BASEINFOTYPE.Current_GroupNum) == 1 ? 2 : 1;
        if (Type == DAMAGETYPE.Trap_Sticky) manager.Gunner.OnSpeedDown(GunnerSlow, hell);
        if (Type is not (DAMAGETYPE.Oneshot or DAMAGETYPE.Electric)) Hit(manager, hell);
        if (Type is DAMAGETYPE.Poison or DAMAGETYPE.Trap_Spine or DAMAGETYPE.Trap_Bug && Fx_DamageName != "")
            PoolManager.Instance.Show_ObjectPool(Fx_DamageName, manager.GetPlayerPos());
    }

    /// <summary>The gunner's defence is added since it will be taken off again: nothing shields from a trap.</summary>
    void Hit(Manager manager, int hell)
    {
        int amount = manager.Gunner.Def + (int)(hell * (manager.GetPlayerHpMax() * Percent));
        manager.Damage(amount, DIR.Right, true);
        if (Type == DAMAGETYPE.Poison) manager.DotDamage(DAMAGETYPE.Poison, (int)(amount * 0.1f), 1, 4);
        else if (Type == DAMAGETYPE.Trap_Sticky) manager.DotDamage(DAMAGETYPE.Trap_Sticky, 0, 1, hell);
    }

    void CheckZombies(Manager manager)
    {
        float speed = Type switch { DAMAGETYPE.Trap_Spine or DAMAGETYPE.Trap_Sticky => 0.4f, DAMAGETYPE.Trap_Bug => 0.2f, _ => 1 };
        if (speed == 1) return;
        for (int i = 0; i < manager.GetZombieCount(); i++)
            if (manager.GetZombieFloor(i) == FloorNum && Info.GetBoxColl(manager.GetZombieCollBoxSize(i), Area))
                manager.GetZombie(i).OnSpeedDown(speed, ZombieSlow);
    }
}
