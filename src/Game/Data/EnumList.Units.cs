namespace Nightward.Game;

public static partial class EnumList
{
    /// <summary>Unit kinds, also as targets of damage boxes, triggers and effects.</summary>
    public enum UNITTYPE
    {
        Player, Zombie, Npc, None = 99, All
    }

    /// <summary>Kinds of human units.</summary>
    public enum NPCTYPE
    {
        Human, Enemy, None = 4, All
    }

    /// <summary>Options of a human unit.</summary>
    public enum NPCOPTION
    {
        PosZ_Lock_15
    }

    /// <summary>Directions and facing.</summary>
    public enum DIR
    {
        None, Left, Right, Up, Down, LeftUp = 8, RightUp, Follow, WeakPoint
    }

    /// <summary>What a unit stands on.</summary>
    public enum FLOORSTATE
    {
        None, Water
    }

    /// <summary>Gun attack poses.</summary>
    public enum GUNATTACKTYPE
    {
        Idle, Front, Back
    }

    /// <summary>Sub-states.</summary>
    [Agreed]
    public enum UNITSTATESUB
    {
        none, jump, attack_0 = 20, attack_1, attack_2
    }

    /// <summary>Ray heights of a unit.</summary>
    [Agreed]
    public enum UNITRAY
    {
        vertF, vertB, foot, knee, chest, head, dangle
    }

    /// <summary>Climbing check heights.</summary>
    [Agreed]
    public enum CLIMBCHECK
    {
        foot, knee, chest, head, dangle
    }

    /// <summary>Ray heights of a zombie.</summary>
    [Agreed]
    public enum ZOMBIERAY
    {
        foot, pelvis, head
    }

    /// <summary>Attach points of a unit's skeleton.</summary>
    public enum BIP
    {
        Head, Hnad_R, Hnad_L, Pelvis, Foot_R, Foot_L, CastPoint_0, AimPoint, Pivot = 98, World, Name
    }

    /// <summary>Zombie attack kinds.</summary>
    public enum ENEMYATTACK
    {
        Short, TargetMove, Jump, Dash = 4, Dash_Dash = 7, Magic
    }

    /// <summary>What decides when a zombie attack is used.</summary>
    public enum ENEMYACTION
    {
        MyHp, TargetDist
    }

    /// <summary>Kinds of damage over time and traps.</summary>
    public enum DAMAGETYPE
    {
        Oneshot, Electric, Poison, Trap_Spine, Trap_Bug, Trap_Sticky
    }

    /// <summary>Items a zombie can carry.</summary>
    public enum ITEMLIST
    {
        siren
    }

    /// <summary>How a human unit waits for the player.</summary>
    public enum WatingPlayerType
    {
        Dist, KeyNum
    }

    /// <summary>The unit states.</summary>
    public enum UNITACTION
    {
        none, idle, run, runLoop, walk, attack, death, fall, down, jump, land, stop, damage, dangle, climb_start,
        climb_ing, climb_up, climb_end, climb_end_sit, OrderMove, front_Hammer, down_Hammer, damageMove, damageMoveFall,
        push, AutoMove, sit_move, sit_idle, Event, climbFront_start, climbFront_ing, climbFront_up, climbFront_dangle,
        climbFront_LR_start, climbFront_LR_jump_LR, climbFront_LR_up, climbFront_LR_dangle, climbFront_LR_jump,
        moveLerp, sleep, UpdateOff, DamageFly
    }

    /// <summary>Animation clip names.</summary>
    public enum ANIMATIONLIST
    {
        None, baseAni, hammer01, hammer02, hammer03, idle_hammer01, land, fall, climb_start01, climb_ing01, climb_ing02,
        climb_end01, climb_up01, dangle01, death01, attack01, attackback01, idle_attack01, idle_attack02, idle, run,
        runLoop, walk, walk_back, run0, run1, run2, damage, spawn01, spawn02, spawn03, spawn04, spawn05, push01_idle,
        push01_move, down01, event0, event1, event2, event3, finish01_start, finish01_ing, finish01_end
    }

    /// <summary>Traits that a zombie's list of traits may hold.</summary>
    public enum ZOMBIETYPE
    {
        Hp_0_1, Hp_1_0, Hp_2_0, Hp_4_0, Hp_10_0, Hp_15_0, Hp_20_0, Hp_30_0, Hp_50_0, Hp_70_0, Power_1_2, Power_1_5,
        Power_1_7, Power_2_0, Power_3_0, Power_4_0, Power_5_0, Speed_1_0 = 20, Speed_2_0, Speed_3_0, Sight_1_0 = 30,
        Sight_2_0, Sight_3_0, Sight_4_0, WeakPoint_Hammer_0 = 40, WeakPoint_Hammer_1, WeakPoint_AddDamage_2 = 45,
        WeakPoint_AddDamage_4, WeakPoint_AddDamage_8, WeakPoint_Def_2, WeakPoint_Def_5, FinshMode_0, FinshMode_1,
        ClimbOnlyEnd = 60, ClimbStart_End, ClimbAll, Jump = 65, Stun, PosionPower_0_5, PosionPower_1_0, CantGo = 90,
        Hint, Weakpoint_StartHide, DamageStopDelay_Off, BossTime_30 = 996, BossTime_60, BossTime_120, Boss,
        Invincibility, Tree, None = 99999
    }
}
