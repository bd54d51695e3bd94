using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>An actor of a stage: gunner, human or zombie. It keeps the place of its feet itself,
/// finds floors and walls by rays and writes its object's position once a frame.</summary>
[Runs(Step = RunsAttribute.Units)]
public abstract partial class UnitBase : Component
{
    public const float NoLimit = 1000;

    // the body, as authored
    public UNITTYPE Type;
    public DIR Dir = DIR.Left;
    public SceneObject? tm_Chr;
    /// <summary>Width and height of the body's box.</summary>
    public Vector2 Size = new(0.1f, 0.5f);
    public int Def = 1;
    public float DefPercent = 1;
    public Vector2 MoveSpeed_Run = Vector2.One;
    public float MoveSpeed_Walk = 1, AttackMoveSpeed = 1;
    public UnitAnimation? sc_UnitAnimation;
    /// <summary>Where the rays for floor and ceiling start; their height is also the highest step that the unit takes.</summary>
    public SceneObject[] tm_Ray = [];
    /// <summary>The first one: height over seconds since take-off.</summary>
    public Curve[] Curve_Array = [];
    /// <summary>Off while the unit sleeps.</summary>
    public SceneObject[] go_CollBox = [];
    public bool Action_Jump = true;
    public float FallSpeed = 2;
    public float NaviUpdateTime = 0.2f;

    // shows
    public ShowPlay? sc_ShowPlay;
    public Info_ShowConnect? ShowConnect;
    /// <summary>Replace shows of the connected table or add to it.</summary>
    public List<string> Virtual_ShowName_List = [];
    public List<Info_ShowInfo> Virtual_Show_List = [];
    [NotAuthored] public Dictionary<string, Info_ShowInfo> ShowList = [];
    [NotAuthored] public Info_ShowInfo? NextPlayShow, DownShow;
    public bool bShowInit, bNextPlayShow, bDownShow;

    // state
    public UNITACTION MainState = UNITACTION.idle, SubState;
    public bool bAttack, bStun, bInvincible, bDown;
    public float AttackDelayTime;
    /// <summary>An attack has raised a layer of the animation.</summary>
    public bool bSetLayer;
    public FLOORSTATE FloorState;
    [NotAuthored] public Sequence? co_StunActive, co_MainChange, co_Attack, co_Invincible, co_Layer, co_AddSpeed;
    [NotAuthored] public Delegate_Void? event_AttackStateEnd;
    public bool bRay = true;
    public float RayCheckTime;

    // place
    [NotAuthored] public SceneObject? tm;
    /// <summary>The feet, without the height of a jump.</summary>
    public Vector3 UnitPos;
    public float H_jumpHeight, JumpTime;
    public int FloorNum, BlockNum;
    public Vector2 SizeHalf = new(0.05f, 0.25f);
    /// <summary>Heights above the feet at which walls are looked for.</summary>
    public float[] FrontRayList = new float[5];
    /// <summary>Left and right.</summary>
    public Vector2 MovePosX_Limit;
    public float PositionUpdate_LimitX;
    public Vector3 NewPos;
    public int FrontCheckNum;
    public Vector3 FrontCheck_CurrentPos;
    [NotAuthored] public Hit RayHit3D, RayHit3D_1;

    // speed
    public float H_MoveSpeed, H_MoveAddSpeed;

    // a platform that carries the unit
    public bool bLink;
    [NotAuthored] public SceneObject? tm_Link;
    public Vector3 v3_LinkAttackPos;

    // falling
    public float H_fallSpeedAdd = 0.1f, FallEndPosY, Fall_Check_Point;
    public bool bJump_Floor_Check;

    // bones
    [NotAuthored] public SceneObject?[]? Tm_List;
    [NotAuthored] public SceneObject? Tm_StunPos;

    // the way across floors
    [NotAuthored] public Navi? sc_Navi = new();
    public Vector3 Navi_TargetPos;
    public bool bNavi, bNavi_Tm_Target;
    [NotAuthored] public SceneObject? Tm_Navi_Target;
    public float H_naviUpdate;

    // speech
    public int Speech_UiNum = -1;
    public float SpeechTime;

    // climbing
    [NotAuthored] public Trigger_climb? sc_Trigger_climb;
    /// <summary>Walls can't be caught for a moment.</summary>
    public bool bClimbLock;
    public int ClimbEndState;
    public float ClimbTime, ClimbEndTimeMul = 2;
    public Vector3 ClimbEnd_StartPos, ClimbEnd_NextPos, ClimbEnd_EndPos;
    public string ClimbEnd_ShowName = "";
    public UNITACTION ClimbEnd_NextAction;

    // knock-back
    public bool bDamageMove;
    public float DamageMoveSpeed, DamageMoveTime;
    public DIR DamageMoveDir;
    /// <summary>Left and right.</summary>
    public Vector2 DamageMoveStopPosX;
    [NotAuthored] public Delegate_Void? Event_DamageMoveEnd;

    // scripted moves
    public UNITACTION MoveLerp_NextState = UNITACTION.idle;
    public float MoveLerpMul, MoveLerpTime, MoveLerpTime_Bezier;
    public bool bMoveLerp, bMoveLerp_Bezier, bMoveLerpEndShow;
    public string MoveLerpEndShow = "";
    public Vector3 MoveLerp_StartPos, MoveLerp_EndPos, MoveLerp_Beizer_StartDir, MoveLerp_Beizer_EndDir;

    public float MoveSpeed
    {
        get => MathF.Max(H_MoveSpeed + H_MoveAddSpeed, 0);
        set => H_MoveSpeed = value;
    }

    public float MoveAddSpeed { get => H_MoveAddSpeed; set => H_MoveAddSpeed = value; }
    public float JumpHeight { get => H_jumpHeight; set => H_jumpHeight = value; }
    public bool Invincible { get => bInvincible; set => bInvincible = value; }
    public float FallSpeedAdd { get => H_fallSpeedAdd; set => H_fallSpeedAdd = MathF.Min(value, 5); }

    /// <summary>Only zombies are knocked down.</summary>
    public bool Down
    {
        get => bDown;
        set
        {
            if (Type == UNITTYPE.Zombie) bDown = value;
        }
    }

    public SceneObject Tm
    {
        get => tm ? tm : tm = Object;
        set => tm = value;
    }
}
