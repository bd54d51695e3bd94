namespace Nightward.Game;

public static partial class EnumList
{
    /// <summary>Modes of the game singleton.</summary>
    public enum MENU
    {
        Map, GamePlay, StageComplete, Loading, YouDie, Upgread, Store, Cutscene, Gacha, Logo, GameReady, Bag_GamePlay,
        Bag_Menu, Skill, MiniGame_Timing, Login
    }

    /// <summary>Errors shown by the menu's error window.</summary>
    public enum ERROR
    {
        AccessToken, Internet, None = 9999
    }

    /// <summary>Input device.</summary>
    public enum CONTROLLERTYPE
    {
        GAMEPAD, KEYBOARD, TOUCH
    }

    /// <summary>Control scheme of the player unit.</summary>
    public enum CTLTYPE
    {
        None, Easy, Detail
    }

    /// <summary>In-stage control buttons.</summary>
    public enum BTNLIST
    {
        btn_attackL, btn_attackR, btn_MoveLeft, btn_MoveRight, btn_Attack, btn_Hammer, btn_Jump, btn_Prologue,
        btn_GunAttack0_AutoDir, btn_GunAttack1_AutoDir, btn_tuto_GunAttack2, btn_Item, btn_Push, btn_Bag, btn_D,
        btn_ClimbOff, btn_D_CreateTree, btn_ClimbJump_L, btn_ClimbJump_R, btn_tuto_GunAttack1, btn_tuto_Climb,
        btn_EtcItem_Chagne, btn_ClimbJump_None
    }

    /// <summary>Stage mini-games.</summary>
    public enum MINIGAME_TYPE
    {
        Timing
    }

    /// <summary>States of the menu map selection.</summary>
    public enum MAPSELECTSTATE
    {
        Start, Idle, End
    }

    /// <summary>How a world-attached interface element follows.</summary>
    public enum FOLLOWTYPE
    {
        Target, Pos, UiPos
    }

    /// <summary>Shake strengths.</summary>
    public enum CAMERASHAKE
    {
        weak, middle, strong, verystrong
    }

    /// <summary>Stage camera control.</summary>
    public enum CAMERACTL
    {
        Stop, Start
    }

    /// <summary>Speech-bubble shapes.</summary>
    public enum SPEECHBUBBLETYPE
    {
        Think, Talk, Angry
    }

    /// <summary>Speech-bubble pictures.</summary>
    public enum TALK
    {
        Daughter, Daddy, Help, Heal, Search, Arrow_Left, Hammer, Key, QuestionMark, Food, Smile, Arrow_Up, Woman
    }

    /// <summary>Tutorial steps; each is a position of the tutorial-flag file.</summary>
    public enum TUTOLIST
    {
        Prologue, Attack_L, Attack_R, Hammer, Jump, Reset, BaseGun, GetArmor, Equip_Gun_0, Move, Skill, GetShot_Laser,
        Review, GetItemBox_Hammer, Equip_Hammer, Climb_Jump_R, Disassemble, GetItemBox_Gun, Equip_Gun_1, GetD,
        CreateTree, GetShot_Laser_Lv2, Empty_0, Climb, Tuto_MoveEffect, AfterStory, WeakPoint, FirstHell, PlayByKeys, None = 100
    }
}
