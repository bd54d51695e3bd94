namespace Nightward.Game;

public static partial class EnumList
{
    /// <summary>Target of a show step.</summary>
    public enum TARGETTPYE
    {
        My, Target, Player
    }

    /// <summary>Cut-scene object keys.</summary>
    [Reads("moves what films are made of", "TargetType who moves")]
    public enum SHOWECUTSCENE
    {
        Link_On, Link_Off,
        [Reads("glides from one place to another", "v3_value1 from", "v3_value2 to", "end!")] Lerp
    }

    /// <summary>Show keys for the player.</summary>
    [Reads("always acts on the gunner, whoever plays the show")]
    public enum SHOWPCENTKEY
    {
        Pc_Idle,
        [Reads("changes what he does", "UnitAction! what", "BaseAnimation on: with the show that belongs to it", "Txt or with the show of this name")] Pc_MainChange,
        [Reads("lets him move again")] Pc_On,
        [Reads("holds him still")] Pc_Off,
        [Reads("speaks", "Value! row of Talk")] Pc_Speech,
        [Reads("changes how he falls", "Txt! name of a show")] Pc_SetDownShow,
        [Reads("glides", "v3_Value! from | to", "TargetType seen from whom", "end!")] Pc_Lerp,
        [Reads("lets his own shows go on, or holds them", "Value 1 or 0")] Pc_ShowActive,
        [Reads("glides along a curve", "v3_Value! from | direction | to | direction", "TargetType seen from whom", "end!")] Pc_Lerp_Bezier
    }

    /// <summary>Show keys for human units.</summary>
    [Reads("acts on a human", "TargetType whom")]
    public enum SHOWNPCEVENTKEY
    {
        Npc_Spawn,
        [Reads("changes what he does", "UnitAction! what", "BaseAnimation on: with the show that belongs to it")] Npc_MainChange,
        [Reads("the same, with the show idle01", "UnitAction what", "BaseAnimation on: with the show")] Npc_Idle,
        [Reads("turns", "Value! 1 left, 2 right")] Npc_Dir,
        [Reads("speaks", "Value! row of Talk")] Npc_Speech,
        [Reads("no longer attacks")] Npc_Attack_Off,
        [Reads("attacks again")] Npc_Attack_On,
        [Reads("walks", "Value! 1 left, 2 right")] Npc_Move,
        [Reads("waits until the gunner is near", "Value! how near, in tenths")] Npc_WatingPlayer_Dist = 10,
        [Reads("waits for a key of the stage", "Value! its number")] Npc_WatingPlayer_KeyNum,
        [Reads("walks on")] Npc_MoveOn,
        [Reads("stands still", "Value! the key of the stage that lets him go on")] Npc_MoveOff,
        Npc_LerpMove,
        [Reads("walks to a place", "Value its x in tenths", "Value2 its y in tenths")] Npc_Navi,
        [Reads("hands over his star, or hides it", "Value 1 or 0")] Npc_StarAction
    }

    /// <summary>Show keys for zombies.</summary>
    [Reads("acts on a zombie", "TargetType whom")]
    public enum SHOWZOMBIEEVENTKEY
    {
        Zombie_Spawn,
        [Reads("changes what it does", "UnitAction! what", "BaseAnimation on: with the show that belongs to it")] Zombie_MainChange,
        [Reads("changes how it falls", "Show! a show")] Zombie_SetDownShow,
        Zombie_Idle,
        [Reads("turns at once", "Value! 1 left, 2 right")] Zombie_Dir,
        Zombie_Mesh_On, Zombie_Mesh_Off,
        [Reads("the blow hits, from the step's beginning to its end, or what it throws flies off", "end!", "UnitAction DamageFly: throws the gunner",
            "Value how fast, in tenths of a unit a second; below 0 fetches him", "Value2 how high, in tenths")]
        Zombie_AttackHit,
        [Reads("runs ahead until the step's end, or to a wall, where the attack's Show_Sub follows", "Value! how fast, in tenths of a unit a second", "end!",
            "Value2 how far behind itself it looks for walls, in tenths", "Cuve0 its speed in the course of the step")]
        Zombie_Dash,
        [Reads("aims at where the gunner stands now")] Zombie_TargetPos_Update,
        [Reads("speaks", "Value! row of Talk")] Zombie_Speech,
        [Reads("walks to a place", "Value its x in tenths", "Value2 its y in tenths")] Zombie_Navi,
        [Reads("walks after the gunner")] Zombie_Navi_TargetPc,
        [Reads("whether a wall throws back who runs into it", "UnitAction! damageMove", "Value 1 or 0")] Zombie_DashStopAction,
        [Reads("turns round until the step's end", "end!")] Zombie_Turn,
        [Reads("leaps to where the gunner stands, and lands at the step's end", "end!")] Zombie_Dash_TargetPos,
        [Reads("walks to who is nearest")] Zombie_Navi_NearTarget,
        [Reads("hits stop it as they usually do")] Zombie_Stun_Reset,
        [Reads("whether hits stop it", "Value 1 or 0")] Zombie_Stun_Active,
        [Reads("bares its weak point, or covers it", "Value 1 or 0")] Zombie_WeakPointActive,
        [Reads("comes out of the background", "UnitAction what it does then", "end!")] Zombie_SpawnLerp,
        [Reads("leaves nothing behind, and has no bar of health")] Zombie_ItemDropOff
    }

    /// <summary>General show event keys.</summary>
    [Reads("happens in the game")]
    public enum SHOWEVENTKEY
    {
        None,
        [Reads("a zombie comes, asleep until its show wakes it", "Value1 its kind", "Show! a show", "Value2 how far aside at most, in tenths", "v3_Value from here")] ZombieSpawn,
        [Reads("the picture shakes", "Value1! how far, in hundredths", "end!")] CamaraShake,
        [Reads("a card fills the screen", "Value1 which")] Logo,
        [Reads("who plays this takes no further show")] ShowOff,
        ShowOn,
        [Reads("shows an object, or hides it", "Value1 1 or 0", "TargetType which")] SceneObj_Active,
        [Reads("the same, later", "Value1 1 or 0", "Value2! how much, in tenths of a second", "TargetType which")] SceneObj_ActiveDeley,
        [Reads("sets a key of the stage", "Value1! its number", "Value2 what to")] SetEventKey,
        [Reads("the gunner gets a thing", "Value1 its kind", "Value2 its number", "Value3 its level")] GetItem,
        [Reads("who plays this speaks; `say` is the short form", "Value1! row of Talk", "Value2 how high above him, in tenths", "Value3 1: above his neck, 2: Dee, from her picture", "end!")] Speech,
        [Reads("a lesson begins", "Value1 which, of TUTOLIST")] Tuto,
        [Reads("whether the gunner can be moved", "Value1 1 or 0")] CtlActive,
        [Reads("the stage is won")] StageEnd,
        [Reads("shows a part of the display, or hides it", "Value1 which", "Value2 1 or 0")] GamePlay_Ui_Active,
        GamePlay_MiniGame, Lerp,
        [Reads("the timing game begins or ends", "Value1 1 or 0", "Value2 its group of spots")] MiniGame_Timing,
        [Reads("its prize", "Value1 which, of REWARD", "Value2 for how many hits", "Value3 how much")] MiniGame_Timing_Reward,
        [Reads("heals the gunner", "Value1 0: health, 1: rounds", "Value2 how much, in percent")] Heal,
        [Reads("a blast hits zombies", "Value1! how far, in tenths", "Value2! its power", "Value3 times this", "v3_Value from here")] Boom,
        [Reads("the map's picture shakes", "Value1! how far, in hundredths; below 0 as usual", "end!")] CameraShake_Menu,
        [Reads("as ZombieSpawn, for the green ones", "Value1 its kind", "Show! a show", "Value2 how far aside at most, in tenths", "v3_Value from here")] GreenSpawn,
        [Reads("joins the ground left and right, or parts it", "Value1 0 or 1", "Value2 how many floors above", "Value3! how far left and right, in tenths")] BlockCombine,
        [Reads("all of its group play the group's show")] ZombieGroup_ShowPlay,
        [Reads("all of its group play a show", "Show! a show")] ZombieGroup_PutShow,
        [Reads("shows its group of objects, or hides it", "Value1 1 or 0")] ObjectGroup_Active,
        [Reads("time runs slower or faster", "Value1 from, in tenths", "Value2 to, in tenths", "end!")] TimeScale,
        [Reads("the stage goes on, or stands still", "Value1 1 or 0")] GamePlay_State,
        [Reads("changes to another mode", "Value1! which, of MENU")] GameMode,
        [Reads("a boss's name appears", "Value1 which, of BOSSNAME", "v3_Value from there", "TargetType above whom")] BossName,
        [Reads("the button that ends the stage", "Value1 how high, in tenths", "TargetType above whom")] ui_StageEndShow,
        [Reads("humans act")] Npc_On,
        [Reads("humans stand still")] Npc_Off,
        [Reads("shows its hint, or hides it", "Value1 1 or 0")] Hint,
        [Reads("a cube with a thing, if the gunner is near", "Value1 its kind; -1 any, -2 and -3 any, with one of the two drop cards only", "Value2 its number", "Value3 its grade", "TargetType at whom")] ShowItemCube,
        [Reads("a puppet walks", "v3_Value! how far", "TargetType which", "end!")] Lerp_Ma,
        [Reads("a cube with a thing falls", "Value1 its kind", "Value2 its number", "Value3 its grade", "v3_Value from there", "TargetType at whom")] ShowItemCubeDown,
        [Reads("money, in hell red stones", "Value1! how much", "Value2 how soon after each other, in tenths of a second", "v3_Value from there", "TargetType at whom")] SpawnMoney,
        [Reads("calls those who wait at spawners", "Value1! from how far, in tenths", "TargetType to whom")] ZombieSpawnObj_On,
        [Reads("mends it")] LifeObj_Resurrection,
        [Reads("throws all who stand near", "Value1! how near, in tenths", "Value2! how fast, in tenths")] LifeObj_Boom,
        [Reads("moves from where its parent stands", "v3_Value! to", "TargetType who", "end!")] Local_Lerp,
        [Reads("whether a trap hurts", "Value1 1 or 0")] Trigger_Damage_Time_ChackActive,
        [Reads("the picture moves; `camera` is the short form", "v3_Value how far", "end!")] InGame_CameOffSet
    }
}
