/*
 * Moves a unit between its action states and keeps the table of bones that effects and aiming
 * read. Created fills that table and the sizes taken from the body's box, and Init clears what an
 * earlier life left behind. State changes go through MainStateChange, which plays a show, lets
 * Enter apply the side effects of the new state and only then stores it in MainState. SubState is
 * kept beside it and can outlast a change of MainState, which the climbing queries rely on.
 * Delayed changes take the same path, unless the unit has died by then.
 */
using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Life, state machine and bones.</summary>
public abstract partial class UnitBase
{
    /// <summary>
    /// Tm_List is indexed by the number of a BIP value, so each bone passed to SetBone must be
    /// below this count or Created throws.
    /// </summary>
    const int BoneCount = 8;

    public override void Created()
    {
        tm = Object;
        if (sc_Navi != null) sc_Navi.Tm = Object;
        Tm_List = new SceneObject?[BoneCount];
        SetBone(BIP.Head, "Rig Neck");
        SetBone(BIP.Hnad_R, "Rig R Hand");
        SetBone(BIP.Hnad_L, "Rig L Hand");
        SetBone(BIP.Pelvis, "Rig Pelvis");
        // crossed over: effects are authored for it
        SetBone(BIP.Foot_R, "Rig L Foot");
        SetBone(BIP.Foot_L, "Rig R Foot");
        SetBone(BIP.CastPoint_0, "CastPoint_0");
        // A zombie's aim point stays null, so GetTm gives null for it and GetTm_Pos gives the
        // world's origin.
        if (Type != UNITTYPE.Zombie) SetBone(BIP.AimPoint, "Rig R Clavicle");
        UnitPos = Object.Position;
        // a dozen kinds may come into a stage in the same frame
        Object.GetBelow<FigureAnimator>()?.Prepare();
        SizeHalf = Size * 0.5f;
        // Spreads the wall rays evenly from just above the feet to just above the head: a height
        // of 0.5 gives 0.05, 0.175, 0.3, 0.425 and 0.55.
        for (int i = 0; i < FrontRayList.Length; i++) FrontRayList[i] = Size.Y * 0.25f * i + 0.05f;
        // Reads the table, so it has to come after the head has been set.
        Tm_StunPos = GetTm(BIP.Head);
        ShowList_Init();
    }

    void SetBone(BIP bone, string name) => Tm_List![(int)bone] = Info.GetFindTm(name, Object);

    /// <summary>Before each use, also of a unit from the pool.</summary>
    public void Init()
    {
        // Neither MainState nor SubState is reset here; a reused unit keeps both until a state
        // change.
        if (sc_ShowPlay) sc_ShowPlay.Enabled = true;
        if (sc_UnitAnimation) sc_UnitAnimation.Init();
        MovePosX_Limit_Init();
        bDamageMove = bLink = bAttack = bStun = bMoveLerp = bMoveLerp_Bezier = bClimbLock = bInvincible = false;
        KB_StopCoroutine(co_StunActive);
        KB_StopCoroutine(co_MainChange);
        KB_StopCoroutine(co_Attack);
        KB_StopCoroutine(co_Invincible);
        KB_StopCoroutine(co_Layer);
        // Drops the listener, so that a knock-back in the next life can't call back into the last
        // one.
        Event_DamageMoveEnd = null;
    }

    /// <summary>
    /// Passes through the other overload, so overriding that one covers both ways of turning.
    /// </summary>
    public virtual void SetDIr(DIR _dir) => SetDIr(_dir, Info.GetRotationDir(_dir));

    public virtual void SetDIr(DIR _dir, Quaternion _rotation)
    {
        Tm.Rotation = _rotation;
        Dir = _dir;
    }

    public virtual void SubStateChange(UNITACTION _type) => SubState = _type;

    /// <summary>Enters a state. With `_showPlay` it plays the named show or, without a name, the state's own one.</summary>
    public virtual void MainStateChange(UNITACTION _type, bool _showPlay, string _playShow)
    {
        // Comes before the early returns: a run asked for in mid-jump is refused as MainState but
        // still recorded here. It also ends a front climb that was held only by SubState.
        if (_type is UNITACTION.run or UNITACTION.idle) SubState = _type;
        if (_type == MainState)
        {
            // Sleep asked for twice switches the colliders off again, in case something has
            // switched them on since.
            if (_type == UNITACTION.sleep) CollBox_Active(false);
            return;
        }
        if (_type == UNITACTION.run && MainState is (UNITACTION.fall or UNITACTION.jump)) return;
        // Undoes what Enter did for sleep; this is the counterpart to keep in step with it.
        if (MainState == UNITACTION.sleep) CollBox_Active(true);
        if (_showPlay)
        {
            // A name of a single character counts as no name, and the state's own show is played.
            if (_playShow.Length > 1) OnShowPlay(_playShow, false);
            else if (ShowOf(_type) is { } show) OnShowPlay(show, _type == UNITACTION.death);
        }
        // Must run before MainState is written, because Enter still asks for the state that is
        // being left.
        Enter(_type);
        MainState = _type;
    }

    /// <summary>
    /// States without an entry, such as sleep, moveLerp and climb_up, give null, and then no new
    /// show is started.
    /// </summary>
    static string? ShowOf(UNITACTION state) => state switch
    {
        UNITACTION.idle or UNITACTION.stop => "idle01",
        UNITACTION.run => "run01",
        UNITACTION.death => "death01",
        UNITACTION.fall or UNITACTION.down => "fall",
        UNITACTION.jump => "jump01",
        UNITACTION.damage or UNITACTION.damageMove => "damage01",
        UNITACTION.dangle => "dangle01",
        UNITACTION.climb_start => "climb_start01",
        UNITACTION.climb_ing => "climb_ing01",
        UNITACTION.climb_end => "climb_end01",
        UNITACTION.push => "push01_move",
        UNITACTION.sit_move => "sit01_move",
        UNITACTION.sit_idle => "sit01_idle",
        UNITACTION.climbFront_start or UNITACTION.climbFront_LR_start => "climbfront_start",
        UNITACTION.climbFront_ing => "climbfront_ing",
        UNITACTION.climbFront_up or UNITACTION.climbFront_LR_up => "climbfront_up",
        UNITACTION.climbFront_dangle or UNITACTION.climbFront_LR_dangle => "climbfront_dangle",
        _ => null
    };

    void Enter(UNITACTION state)
    {
        switch (state)
        {
            case UNITACTION.fall or UNITACTION.down:
                bAttack = false;
                // Each fall starts without the extra speed gathered in an earlier one.
                H_fallSpeedAdd = 0;
                fellFrom = GetPosition_Y();
                break;
            // isClimb still sees the old state here, so the buttons are cleared only by a jump off
            // a wall, not by one from the ground.
            case UNITACTION.jump when isClimb():
                ClimbButtons(DIR.None, DIR.None);
                break;
            case UNITACTION.dangle or UNITACTION.climb_start or UNITACTION.climb_ing or UNITACTION.climb_up:
                ClimbButtons(DIR.Up, Dir);
                break;
            case UNITACTION.climbFront_start or UNITACTION.climbFront_ing or UNITACTION.climbFront_up or UNITACTION.climbFront_dangle:
                ClimbButtons(DIR.Up, DIR.Up);
                // Keeps the climb known in SubState, so that isClimb_Front can still hold after
                // MainState has moved on to moveLerp.
                if (Type == UNITTYPE.Player) SubState = state;
                break;
            case UNITACTION.climbFront_LR_start or UNITACTION.climbFront_LR_up or UNITACTION.climbFront_LR_dangle:
                ClimbButtons(DIR.None, DIR.Up);
                break;
            case UNITACTION.moveLerp:
                bAttack = false;
                break;
            case UNITACTION.sleep:
                CollBox_Active(false);
                break;
        }
    }

    /// <summary>The gunner's buttons follow its climbing.</summary>
    private protected void ClimbButtons(DIR move, DIR button)
    {
        if (Type == UNITTYPE.Player) Manager.Instance.ui_btn_ClimbActive(move, button);
    }

    public Sequence IE_MainStateChange(UNITACTION _type, bool _aniPlay, float _delay) => Run(_delay, _aniPlay ? changeAndPlay : change, (int)_type);

    /// <summary>
    /// The unit and the state come in as arguments, so these shared delegates capture nothing and
    /// none is created per call.
    /// </summary>
    static readonly Action<Component, int> changeAndPlay = static (unit, type) => ((UnitBase)unit).ChangeUnlessDead((UNITACTION)type, true),
        change = static (unit, type) => ((UnitBase)unit).ChangeUnlessDead((UNITACTION)type, false);

    void ChangeUnlessDead(UNITACTION type, bool plays)
    {
        // Tested when the delay has run out, not when the change was asked for, so a unit that
        // died meanwhile isn't brought back to another state.
        if (MainState != UNITACTION.death) MainStateChange(type, plays, "");
    }

    /// <summary>On a hidden unit nothing runs.</summary>
    public Sequence KB_StartCoroutine(IEnumerator<Wait> _routine) => Run(_routine);

    public void KB_StopCoroutine(Sequence? _sequence) => Stop(_sequence);

    [Agreed] public void OnStopCoroutine(Sequence? _sequence) => Stop(_sequence);

    /// <summary>Ends walking.</summary>
    public void MoveStop()
    {
        switch (MainState)
        {
            case UNITACTION.idle or UNITACTION.fall or UNITACTION.jump or UNITACTION.stop:
                // Already standing, or in the air, where walking's end must not cut the fall or
                // jump short.
                break;
            case UNITACTION.sit_move or UNITACTION.sit_idle:
                MainStateChange(UNITACTION.sit_idle, true, "");
                break;
            default:
                OnShowPlay("idle01", false);
                MainStateChange(UNITACTION.idle, false, "");
                break;
        }
    }

    /// <summary>
    /// A second call finds the state unchanged and returns early, so the show of dying doesn't
    /// start over.
    /// </summary>
    public void Death() => MainStateChange(UNITACTION.death, true, "");

    public bool isJump() => MainState is UNITACTION.fall or UNITACTION.down or UNITACTION.jump;

    public bool isClimb() => isClimb_LR() || isClimb_Front() || isClimb_Front_LR();

    /// <summary>On a side wall or ladder.</summary>
    public bool isClimb_LR() => MainState is >= UNITACTION.dangle and <= UNITACTION.climb_end;

    /// <summary>On a front wall, also while a step carries the unit up.</summary>
    public bool isClimb_Front() => MainState is >= UNITACTION.climbFront_start and <= UNITACTION.climbFront_dangle || HangsInFront;

    /// <summary>On a front wall that leads sideways.</summary>
    public bool isClimb_Front_LR() => MainState is >= UNITACTION.climbFront_LR_start and <= UNITACTION.climbFront_LR_dangle;

    /// <summary>
    /// Reads SubState alone, so it can be true whatever MainState is, until SubState is
    /// overwritten, for instance by idle or run.
    /// </summary>
    bool HangsInFront => SubState is UNITACTION.climbFront_ing or UNITACTION.climbFront_dangle;

    /// <summary>
    /// Null before Created has run, and also for a bone that wasn't set or found.
    /// </summary>
    public SceneObject? GetTm(BIP _bone) => Tm_List is null ? null : Tm_List[(int)_bone];

    /// <summary>Far outside the stage until the unit has been created.</summary>
    public Vector3 GetTm_Pos(BIP _bone)
    {
        if (Tm_List is null) return new(-100, 100, 0);
        var bone = Tm_List[(int)_bone];
        return bone ? bone.Position : Vector3.Zero;
    }

    /// <summary>Where the bone would be had no blow shaken the figure, and had it stayed where the unit is.</summary>
    internal Vector3 SteadyPos(BIP _bone) => (sc_UnitAnimation && GetTm(_bone) is { } bone && bone ? sc_UnitAnimation.SteadyPlace(bone) : GetTm_Pos(_bone)) - Strays;

    /// <summary>How far from its unit the figure is seen.</summary>
    private protected virtual Vector3 Strays => default;

    [Agreed] public void SetFloorState(FLOORSTATE _state) => FloorState = _state;

    /// <summary>Floors have no effects of their own.</summary>
    [Agreed] public void ShowFx_FloorState(UNITACTION _action) { }

    [Agreed]
    public void run_RayCheckTime()
    {
        RayCheckTime += Clock.Delta;
        // With frames of 0.02 seconds the sum reaches 0.06 on the third one, so bRay flips every
        // third frame.
        if (RayCheckTime <= 0.05f) return;
        bRay = !bRay;
        // The excess over the limit is dropped, so a long frame flips bRay once and not several
        // times.
        RayCheckTime = 0;
    }

    [Agreed] public bool GetRayActive() => bRay;
}
