/*
 * Declares the calls by which a unit walks, jumps, climbs, fights, speaks and plays its shows;
 * each body here throws what Soon builds, before it reads an argument or changes any state.
 * UnitNpc.Step drives them in a fixed order: speech first, then Walk with its climb, lerp and
 * navigation checks, then jump, fall, floor, lerp, climb end and attack state, and PositionUpdate
 * after these. A subclass can override the virtual ones; the others it can only hide with `new`,
 * and a call through UnitBase doesn't reach a hiding method.
 */
using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

public abstract partial class UnitBase
{
    /// <summary>
    /// Returns the exception instead of throwing it, so that `throw Soon()` can be the whole body
    /// of a method with any return type.
    /// </summary>
    static Exception Soon() => new NotImplementedException();

    public override void Created() => throw Soon();
    /// <summary>
    /// UnitNpc.Shown calls SetUnitPos with the object's position just before this, so the unit is
    /// already placed when it starts.
    /// </summary>
    public void Init() => throw Soon();

    /// <summary>
    /// Comes after the moves of a step and before run_Hidden and run_Shade, which compare the
    /// unit's place with the dead and with the gunner. While a human waits for the gunner it is the
    /// last call.
    /// </summary>
    public virtual void PositionUpdate() => throw Soon();
    public virtual void SetDIr(DIR _dir) => throw Soon();
    public virtual void SetDIr(DIR _dir, Quaternion _rotation) => throw Soon();
    public virtual void SubStateChange(UNITACTION _type) => throw Soon();
    /// <summary>
    /// When GetNpcActive is false, Step calls MoveStop and then this with idle, true and an empty
    /// show name, and ends there.
    /// </summary>
    public virtual void MainStateChange(UNITACTION _type, bool _showPlay, string _playShow) => throw Soon();
    public virtual void OnDamageMove(float _targetPosX, float _speed, bool _attackState, bool _ignoreIsAttack) => throw Soon();
    /// <summary>
    /// `_endEvent` stands before the last flag, not after it, so the shorter call can't be extended
    /// by adding an argument at its end.
    /// </summary>
    public virtual void OnDamageMove(float _targetPosX, float _speed, bool _attackState, Delegate_Void _endEvent, bool _ignoreIsAttack) => throw Soon();
    public virtual void run_DamageMove() => throw Soon();
    /// <summary>
    /// Of the two OnJump overloads only this one, by show name, can be overridden; the one that
    /// takes a DIR is not virtual.
    /// </summary>
    public virtual void OnJump(string _showName) => throw Soon();

    public Sequence? KB_StartCoroutine(IEnumerator<Wait> _routine) => throw Soon();
    /// <summary>
    /// Null has to be allowed: UnitNpc.Shown passes co_FIreDamage and co_CreateTree without asking
    /// whether either was ever started.
    /// </summary>
    public void KB_StopCoroutine(Sequence? _sequence) => throw Soon();
    public void OnStopCoroutine(Sequence? _sequence) => throw Soon();
    /// <summary>
    /// Without a `yield` this is no iterator, so the exception comes at the call itself and not at
    /// the first MoveNext. The same holds for the other IE_ methods here.
    /// </summary>
    public IEnumerator<Wait> IE_MainStateChange(UNITACTION _type, bool _aniPlay, float _delay) => throw Soon();

    /// <summary>
    /// Walk calls it when a running human's X hasn't changed though Clock.Delta isn't zero, so a
    /// blocked one doesn't go on running on the spot.
    /// </summary>
    public void MoveStop() => throw Soon();
    public void Death() => throw Soon();
    /// <summary>
    /// Asked of the gunner as well: while he jumps or runs, UnitNpc.Aside keeps the old goal if
    /// that is still free, so a companion doesn't change sides with each of his steps.
    /// </summary>
    public bool isJump() => throw Soon();
    public bool isClimb() => throw Soon();
    /// <summary>
    /// While this is true Walk returns at once, before it sets the heading or moves.
    /// </summary>
    public bool isClimb_LR() => throw Soon();
    /// <summary>
    /// FreePlace asks it of the gunner, and then keeps room beside him even when he is on another
    /// level.
    /// </summary>
    public bool isClimb_Front() => throw Soon();
    public bool isClimb_Front_LR() => throw Soon();

    public void ShowList_Init() => throw Soon();
    public Dictionary<string, Info_ShowInfo> GetDic(Info_ShowConnect _connect) => throw Soon();
    public int GetConnect_VirtualShow(string _name) => throw Soon();
    public void OnShowPlay(string _name, bool _reStart) => throw Soon();
    public void OnShowPlay(Info_ShowInfo? _info_Show) => throw Soon();
    public void OnShowPlay(Info_ShowInfo _info_Show, float _delay) => throw Soon();
    public void NextShowPlay() => throw Soon();
    public void Show_Clear() => throw Soon();
    public void SetDownShow(Info_ShowInfo? _show) => throw Soon();
    /// <summary>
    /// A bare null fits both SetDownShow overloads and doesn't compile; cast it to the one that is
    /// meant.
    /// </summary>
    public void SetDownShow(string _showName) => throw Soon();
    public bool GetShowListContainsKey(string _name) => throw Soon();
    public float GetShowLength(string _name) => throw Soon();

    public SceneObject? GetTm(BIP _bone) => throw Soon();
    public Vector3 GetTm_Pos(BIP _bone) => throw Soon();
    public void SetFloorState(FLOORSTATE _state) => throw Soon();
    public void ShowFx_FloorState(UNITACTION _action) => throw Soon();
    public void run_RayCheckTime() => throw Soon();
    public bool GetRayActive() => throw Soon();

    public void SetUnitPos(Vector3 _pos) => throw Soon();
    /// <summary>
    /// UnitNpc.SeenAt adds `aside` to its X: at X 4 with aside -0.78 the figure is seen at 3.22,
    /// while the unit itself stays at 4.
    /// </summary>
    public Vector3 GetPosition() => throw Soon();
    public float GetPosition_X() => throw Soon();
    public float GetPosition_Y() => throw Soon();
    public void PosX_Attach(float _x) => throw Soon();
    public void Move(DIR _dir, float _speed) => throw Soon();
    public int GetUse_Dir(DIR _dir, bool _reverse) => throw Soon();
    public void MovePosX_Limit_Init() => throw Soon();
    public float GetMovePosX_Limit(DIR _dir) => throw Soon();
    public void SetMovePosX_Limit(DIR _dir, float _posX) => throw Soon();
    public UNITACTION Front_Check(DIR _dir, int _layerMask) => throw Soon();
    public UNITACTION Front_Check(DIR _dir, float _offsetX, int _layerMask) => throw Soon();
    public Vector3 GetFrontRayPos(DIR _dir, int _i) => throw Soon();
    public float GetCeilingPos(DIR _dir) => throw Soon();
    public float GetFrontX(DIR _dir, Vector3 _start) => throw Soon();
    /// Left, bottom, right, top.
    public Vector4 GetCollBoxSize() => throw Soon();
    public bool GetPlayerEnter(float _x, float _y) => throw Soon();
    public float GetDist(float _x) => throw Soon();
    /// A squared distance in which height counts double.
    public float GetDist(float _x, float _y) => throw Soon();
    public void OnLink(SceneObject _tm) => throw Soon();
    public void OnLink_Off() => throw Soon();
    public bool isLink() => throw Soon();
    public bool isLink(SceneObject _tm) => throw Soon();
    public Vector3 GetLinkPos() => throw Soon();
    public void run_Link_Check() => throw Soon();

    public UNITACTION Fall_Check() => throw Soon();
    public void FloorAttach(UNITACTION _action) => throw Soon();
    public void FloorAttach(float _y, UNITACTION _action) => throw Soon();
    /// <summary>
    /// Step and run_WatingPlayer both call run_Jump, then this, then run_Floor_Check. Step leaves
    /// out all three while MainState is stop and calls run_DamageFly instead.
    /// </summary>
    public void run_Fall() => throw Soon();
    public void run_Floor_Check() => throw Soon();
    public void OnLand() => throw Soon();
    public void run_Jump() => throw Soon();
    public UNITACTION Up_Check() => throw Soon();
    public bool GetSit_Check(Vector3 _pos) => throw Soon();
    public bool run_SIt_Check() => throw Soon();

    public void OnJump(DIR _dir) => throw Soon();
    public void OnClimbUp(DIR _dir) => throw Soon();
    public void OnClimbJump_LR_Check(DIR _dir) => throw Soon();
    public void ClimbJump_LR(DIR _dir) => throw Soon();
    public void OnClimb_Off() => throw Soon();
    public UNITACTION ClimbUp_Check(out float _x, out float _y) => throw Soon();
    public void OnClimbUp(float _y) => throw Soon();
    public float GetClimbEndY(float _rayStartPosX, float _rayStartPosY) => throw Soon();
    public void OnClimbEnd(float _startY, float _endY, float _time, float _delay, float _wallPosX, float _moveX, string _playShow, string _endShow, UNITACTION _nextState) => throw Soon();
    public void run_ClimbEnd() => throw Soon();
    /// <summary>
    /// Step skips it for a SkillNpc, as it does run_DamageMove.
    /// </summary>
    public void run_ClimbFront_Check() => throw Soon();
    public UNITACTION SetClimbFrontState(UNITACTION _climbType, bool[] _check, int _checkCount, float _collX) => throw Soon();
    public void run_FrontClimbOb_ActiveCheck() => throw Soon();
    public UNITACTION ClimbFrontUp_Check(out float _y) => throw Soon();
    public void OnClimbFrontUp(float _y) => throw Soon();
    public void OnClimbFront_Horizontal_Jump_LR(DIR _dir) => throw Soon();
    public void OnClimbFront_LR_Idle() => throw Soon();
    public void OnClimbLock(float _duration) => throw Soon();

    public Vector2 GetDamageStopPosX(DIR _dir) => throw Soon();
    public void OnMoveLerp(Vector3 _startPos, Vector3 _endPos, float _endTime, UNITACTION _mainState) => throw Soon();
    /// <summary>
    /// `_endTime` is the fifth argument here but the third in the shorter overload.
    /// </summary>
    public void OnMoveLerp(Vector3 _startPos, Vector3 _endPos, string _playShow, string _endShow, float _endTime, UNITACTION _nextState) => throw Soon();
    public void OnMoveLerp_Bezier(Vector3 _startPos, Vector3 _startDir, Vector3 _endPos, Vector3 _endDir, float _endTime) => throw Soon();
    public void run_MoveLerp() => throw Soon();
    public void run_MoveLerp_Bezier() => throw Soon();
    public void LerpStop() => throw Soon();
    /// <summary>
    /// Walk does nothing while this is true, so steps aren't added to a move that run_MoveLerp
    /// makes.
    /// </summary>
    public bool GetMoveLerpActive() => throw Soon();

    public void OnNavigation(Vector3 _pos) => throw Soon();
    public void OnNavigation(SceneObject _tm) => throw Soon();
    public void OnNavigation_NearTarget() => throw Soon();
    public void NavigationStop() => throw Soon();
    public bool isNavi() => throw Soon();
    /// <summary>
    /// Walk calls it only while the human isn't attacking, and before EnemyMove or NpcMove.
    /// </summary>
    public void run_Navigation() => throw Soon();

    public void OnStun(float _stunDuration, bool _ignoreIsAttack, bool _baseShowPlay) => throw Soon();
    public IEnumerator<Wait> IE_StunActive(float _delay, bool _state) => throw Soon();
    public bool isStun() => throw Soon();
    public void OnInvincible(float _duration) => throw Soon();
    public IEnumerator<Wait> IE_Invincible(float _duration) => throw Soon();
    public void SetAttackState(bool _state, float _delayTime) => throw Soon();
    public void SetAttackState(bool _state, float _delayTime, int _layerNum, float _layerWeight) => throw Soon();
    /// <summary>
    /// Weight comes before delay here, but delay before weight in SetAttackState. Both are floats,
    /// so the compiler doesn't notice a swap.
    /// </summary>
    public IEnumerator<Wait> IE_AttackState(bool _state, float _layerWeight, float _delay) => throw Soon();
    public void run_AttackState_Update() => throw Soon();
    /// <summary>
    /// While true, Walk skips navigation, and only a human with AttackMove goes on walking. A
    /// waiting one looks for a new target only when this is false.
    /// </summary>
    public bool isAttack() => throw Soon();
    public void Attack_Off() => throw Soon();
    public void SetLayerWeight(int _layerNum, float _weight) => throw Soon();
    public void SetLayerWeight(int _layerNum, float _weight, float _delay) => throw Soon();
    public void OnSpeedDown(float _percent, float _duration) => throw Soon();
    public IEnumerator<Wait> IE_AddSpeed(int _power, float _delay) => throw Soon();
    public void ShowSpeech(int _speechNum, float _sizeY, float _lifeTime) => throw Soon();
    public void ShowSpeech(Color _bgColor, int _speechNum, float _speechSize, float _sizeY, float _lifeTime) => throw Soon();
    public void Hide_Speech() => throw Soon();
    /// <summary>
    /// Step calls it before the checks for waiting and for being too far ahead, so a human that
    /// rests can still speak.
    /// </summary>
    public void run_SpeechNum_Check() => throw Soon();
    public bool isSpeech() => throw Soon();
    public IEnumerator<Wait> IE_Hide(float _delay) => throw Soon();
    public void CollBox_Active(bool _state) => throw Soon();
}
