namespace Nightward.Game;

public static partial class EnumList
{
    /// Target of a show step.
    public enum TARGETTPYE
    {
        My, Target, Player
    }

    /// Cut-scene object keys.
    public enum SHOWECUTSCENE
    {
        Link_On, Link_Off, Lerp
    }

    /// Show keys for the player.
    public enum SHOWPCENTKEY
    {
        Pc_Idle, Pc_MainChange, Pc_On, Pc_Off, Pc_Speech, Pc_SetDownShow, Pc_Lerp, Pc_ShowActive, Pc_Lerp_Bezier
    }

    /// Show keys for human units.
    public enum SHOWNPCEVENTKEY
    {
        Npc_Spawn, Npc_MainChange, Npc_Idle, Npc_Dir, Npc_Speech, Npc_Attack_Off, Npc_Attack_On, Npc_Move,
        Npc_WatingPlayer_Dist = 10, Npc_WatingPlayer_KeyNum, Npc_MoveOn, Npc_MoveOff, Npc_LerpMove, Npc_Navi,
        Npc_StarAction
    }

    /// Show keys for zombies.
    public enum SHOWZOMBIEEVENTKEY
    {
        Zombie_Spawn, Zombie_MainChange, Zombie_SetDownShow, Zombie_Idle, Zombie_Dir, Zombie_Mesh_On, Zombie_Mesh_Off,
        Zombie_AttackHit, Zombie_Dash, Zombie_TargetPos_Update, Zombie_Speech, Zombie_Navi, Zombie_Navi_TargetPc,
        Zombie_DashStopAction, Zombie_Turn, Zombie_Dash_TargetPos, Zombie_Navi_NearTarget, Zombie_Stun_Reset,
        Zombie_Stun_Active, Zombie_WeakPointActive, Zombie_SpawnLerp, Zombie_ItemDropOff
    }

    /// General show event keys.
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
