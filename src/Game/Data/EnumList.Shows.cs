namespace Nightward.Game;

public static partial class EnumList
{
    /// <summary>Target of a show step.</summary>
    public enum TARGETTPYE
    {
        My, Target, Player
    }

    /// <summary>Cut-scene object keys.</summary>
    public enum SHOWECUTSCENE
    {
        Link_On, Link_Off, Lerp
    }

    /// <summary>Show keys for the player.</summary>
    public enum SHOWPCENTKEY
    {
        Pc_Idle, Pc_MainChange, Pc_On, Pc_Off, Pc_Speech, Pc_SetDownShow, Pc_Lerp, Pc_ShowActive, Pc_Lerp_Bezier
    }

    /// <summary>Show keys for human units.</summary>
    public enum SHOWNPCEVENTKEY
    {
        Npc_Spawn, Npc_MainChange, Npc_Idle, Npc_Dir, Npc_Speech, Npc_Attack_Off, Npc_Attack_On, Npc_Move,
        Npc_WatingPlayer_Dist = 10, Npc_WatingPlayer_KeyNum, Npc_MoveOn, Npc_MoveOff, Npc_LerpMove, Npc_Navi,
        Npc_StarAction
    }

    /// <summary>Show keys for zombies.</summary>
    public enum SHOWZOMBIEEVENTKEY
    {
        Zombie_Spawn, Zombie_MainChange, Zombie_SetDownShow, Zombie_Idle, Zombie_Dir, Zombie_Mesh_On, Zombie_Mesh_Off,
        Zombie_AttackHit, Zombie_Dash, Zombie_TargetPos_Update, Zombie_Speech, Zombie_Navi, Zombie_Navi_TargetPc,
        Zombie_DashStopAction, Zombie_Turn, Zombie_Dash_TargetPos, Zombie_Navi_NearTarget, Zombie_Stun_Reset,
        Zombie_Stun_Active, Zombie_WeakPointActive, Zombie_SpawnLerp, Zombie_ItemDropOff
    }

    /// <summary>General show event keys.</summary>
    public enum SHOWEVENTKEY
    {
        None, ZombieSpawn, CamaraShake, Logo, ShowOff, ShowOn, SceneObj_Active, SceneObj_ActiveDeley, SetEventKey,
        GetItem, Speech, Tuto, CtlActive, StageEnd, GamePlay_Ui_Active, GamePlay_MiniGame, Lerp, MiniGame_Timing,
        MiniGame_Timing_Reward, Heal, Boom, CameraShake_Menu, GreenSpawn, BlockCombine, ZombieGroup_ShowPlay,
        ZombieGroup_PutShow, ObjectGroup_Active, TimeScale, GamePlay_State, GameMode, BossName, ui_StageEndShow, Npc_On,
        Npc_Off, Hint, ShowItemCube, Lerp_Ma, ShowItemCubeDown, SpawnMoney, ZombieSpawnObj_On, LifeObj_Resurrection,
        LifeObj_Boom, Local_Lerp, Trigger_Damage_Time_ChackActive, InGame_CameOffSet
    }
}
