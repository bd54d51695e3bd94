namespace Nightward.Game;

public static partial class EnumList
{
    /// Modes of the game singleton.
    public enum MENU
    {
        Map, GamePlay, StageComplete, Loading, YouDie, Upgread, Store, Cutscene, Gacha, Logo, GameReady, Bag_GamePlay,
        Bag_Menu, Skill, MiniGame_Timing, Login
    }

    /// Errors shown by the menu's error window.
    public enum ERROR
    {
        AccessToken, Internet, None = 9999
    }

    /// Input device.
    public enum CONTROLLERTYPE
    {
        GAMEPAD, KEYBOARD, TOUCH
    }

    /// Control scheme of the player unit.
    public enum CTLTYPE
    {
        None, Easy, Detail
    }

    /// In-stage control buttons.
    public enum BTNLIST
    {
        btn_attackL, btn_attackR, btn_MoveLeft, btn_MoveRight, btn_Attack, btn_Hammer, btn_Jump, btn_Prologue,
        btn_GunAttack0_AutoDir, btn_GunAttack1_AutoDir, btn_tuto_GunAttack2, btn_Item, btn_Push, btn_Bag, btn_D,
        btn_ClimbOff, btn_D_CreateTree, btn_ClimbJump_L, btn_ClimbJump_R, btn_tuto_GunAttack1, btn_tuto_Climb,
        btn_EtcItem_Chagne, btn_ClimbJump_None
    }

    /// Stage mini-games.
    public enum MINIGAME_TYPE
    {
        Timing
    }

    /// States of the menu map selection.
    public enum MAPSELECTSTATE
    {
        Start, Idle, End
    }

    /// How a world-attached interface element follows.
    public enum FOLLOWTYPE
    {
        Target, Pos, UiPos
    }

    /// Shake strengths.
    public enum CAMERASHAKE
    {
        weak, middle, strong, verystrong
    }

    /// Stage camera control.
    public enum CAMERACTL
    {
        Stop, Start
    }

    /// Speech-bubble shapes.
    public enum SPEECHBUBBLETYPE
    {
        Think, Talk, Angry
    }

    /// Speech-bubble pictures.
    public enum TALK
    {
        Daughter, Daddy, Help, Heal, Search, Arrow_Left, Hammer, Key, QuestionMark, Food, Smile, Arrow_Up, Woman
    }

    /// Tutorial steps; each is a position of the tutorial-flag file.
    public enum TUTOLIST
    {
        Prologue, Attack_L, Attack_R, Hammer, Jump, Reset, BaseGun, GetArmor, Equip_Gun_0, Move, Skill, GetShot_Laser,
        Review, GetItemBox_Hammer, Equip_Hammer, Climb_Jump_R, Disassemble, GetItemBox_Gun, Equip_Gun_1, GetD,
        CreateTree, GetShot_Laser_Lv2, Empty_0, Climb, Tuto_MoveEffect, None = 100
    }
}
