/*
 * Holds the settings by which a human walks, follows and sees, and the calls that steer it.
 * SetMoveType stores its direction; the other methods throw. UnitNpcInfo.SetStat calls SetNpcState
 * first, then SetGunStat if Attack is set, and SetArmorStat last.
 */
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

public sealed partial class UnitNpc
{
    public DIR MoveType = DIR.Right;
    /// <summary>
    /// With StopDist 5 and the gunner at X 10, run_UpdateCheck lets a human rest from X 15 on.
    /// </summary>
    public float FollowDist = 1, StopDist = 5, Sight = 1, RandomAttackDist = 5;
    public bool AttackMove = true;
    public bool SkillNpc;
    public UnitNpcInfo? sc_UnitNpcInfo;
    [NotAuthored] public Star? sc_Star;
    public int ui_CreateBtnNum = -1;

    public void SetMoveActive(bool _state, int _keyNum) => throw new NotImplementedException();
    public void SetAttackActive(bool _state) => throw new NotImplementedException();
    public void SetNpcState(bool _attack, bool _hammer, bool _jump, bool _climb) => throw new NotImplementedException();
    public void SetMoveType(DIR _dir) => MoveType = _dir;
    public void SetWatingPlayer(SHOWNPCEVENTKEY _type, int _value) => throw new NotImplementedException();
    public void SetNpcOption(NPCOPTION _option) => throw new NotImplementedException();
    /// <summary>
    /// SetGun cuts both powers to whole numbers first, so 12.9 arrives as 12.
    /// </summary>
    public void SetGunStat(int _gunNum, Kb_BicInt _min, Kb_BicInt _max, float _delay) => throw new NotImplementedException();
    /// <summary>
    /// Defence is 0 unless HpDef_PlayerCopy is set.
    /// </summary>
    public void SetArmorStat(int _hp, int _def) => throw new NotImplementedException();
    public void SpawnDuration(int _time) => throw new NotImplementedException();
    public void OnFireDamage(int _power, float _delay) => throw new NotImplementedException();
    public void btn_Create_LadderUp(float _delay) => throw new NotImplementedException();
    public void OnStarAction(int _action) => throw new NotImplementedException();
    public void ui_HpUpdate() => throw new NotImplementedException();
}
