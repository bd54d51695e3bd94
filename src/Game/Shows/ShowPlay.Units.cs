using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What shows do to the gunner, to zombies and to humans. Whole numbers stand for tenths where the unit wants fractions.</summary>
public sealed partial class ShowPlay
{
    const float SpeechTime = 3;

    /// <summary>Always the gunner, whoever plays the show; the target only says from where moves are counted.</summary>
    public void OnPcEventKey(SHOWPCENTKEY _key, int _num)
    {
        var step = ShowData!.PcEventKey[_num];
        var gunner = Manager.Instance.sc_Player;
        if (!gunner) return;
        switch (_key)
        {
            case SHOWPCENTKEY.Pc_MainChange:
                gunner.MainStateChange(step.UnitAction, step.BaseAnimation || step.Txt.Length > 1, step.BaseAnimation ? "" : step.Txt);
                break;
            case SHOWPCENTKEY.Pc_On or SHOWPCENTKEY.Pc_Off:
                gunner.SetUpdateActive(_key == SHOWPCENTKEY.Pc_On);
                break;
            case SHOWPCENTKEY.Pc_Speech:
                gunner.ShowSpeech(step.Value, gunner.Size.Y, SpeechTime);
                break;
            case SHOWPCENTKEY.Pc_SetDownShow:
                gunner.SetDownShow(step.Txt);
                break;
            case SHOWPCENTKEY.Pc_Lerp when step.v3_Value.Length > 1 && GetGo(step.TargetType) is { } origin:
                gunner.OnMoveLerp(origin.Position + step.v3_Value[0], origin.Position + step.v3_Value[1], step.Duration, UNITACTION.moveLerp);
                break;
            case SHOWPCENTKEY.Pc_Lerp_Bezier when step.v3_Value.Length > 3 && GetGo(step.TargetType) is { } origin:
                gunner.OnMoveLerp_Bezier(origin.Position + step.v3_Value[0], step.v3_Value[1],
                    origin.Position + step.v3_Value[2], step.v3_Value[3], step.Duration);
                break;
            case SHOWPCENTKEY.Pc_ShowActive when gunner.sc_ShowPlay:
                gunner.sc_ShowPlay.Enabled = step.Value != 0;
                break;
        }
    }

    public void OnZombieEventKey(SHOWZOMBIEEVENTKEY _key, int _num)
    {
        var step = ShowData!.ZombieEventKey[_num];
        var target = GetTm(step.TargetType);
        if (!target || target.Get<UnitZombie>() is not { } zombie)
        {
            Log.Error("zombie_ Null : " + Object.Name);
            return;
        }
        float tenths = step.Value * 0.1f, tenths2 = step.Value2 * 0.1f;
        switch (_key)
        {
            case SHOWZOMBIEEVENTKEY.Zombie_MainChange:
                zombie.MainStateChange(step.UnitAction, step.BaseAnimation, "");
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_SetDownShow when step.Show != null:
                zombie.SetDownShow(step.Show);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Dir:
                zombie.SetDIr((DIR)step.Value);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Mesh_On or SHOWZOMBIEEVENTKEY.Zombie_Mesh_Off:
                zombie.SetMeshActive(_key == SHOWZOMBIEEVENTKEY.Zombie_Mesh_On);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_AttackHit:
                zombie.SetAttackTime(step.Duration);
                zombie.SetAttack_TargetDamageType(tenths, tenths2, step.UnitAction);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Dash:
                zombie.SetDashState(step.Duration, tenths, tenths2, step.Cuve0);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_TargetPos_Update:
                zombie.OnTargetPos_Update();
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Speech:
                LeaveWordTo(zombie);
                zombie.ShowSpeech(step.Value, zombie.Size.Y, SpeechTime);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Navi:
                zombie.OnNavigation(new Vector3(tenths, tenths2, 0));
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Navi_TargetPc when GetTm(TARGETTPYE.Player) is { } gunner:
                zombie.OnNavigation(gunner);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_DashStopAction:
                zombie.SetDashStopAction(step.UnitAction, step.Value != 0);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Turn:
                zombie.bTurn = true;
                zombie.TurnTime = 0;
                zombie.TurnTimMul = 1 / MathF.Max(step.Duration, 1e-3f);
                zombie.TurnStartDir = zombie.Dir;
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Dash_TargetPos:
                zombie.SetDashTargetPos(step.Duration);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Navi_NearTarget:
                zombie.OnNavigation_NearTarget();
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Stun_Reset:
                zombie.StunActive_Reset();
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_Stun_Active:
                zombie.SetStunActive(step.Value != 0);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_WeakPointActive:
                zombie.SetWeakPointActive(step.Value != 0);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_SpawnLerp:
                Vector3 place = zombie.Tm.Position;
                zombie.OnMoveLerp(place, place with { Z = 0 }, step.Duration, step.UnitAction);
                break;
            case SHOWZOMBIEEVENTKEY.Zombie_ItemDropOff:
                zombie.SetItemDropActive(false);
                break;
        }
    }

    public void OnNpcEventKey(SHOWNPCEVENTKEY _key, int _num)
    {
        var step = ShowData!.NpcEventKey[_num];
        var target = GetTm(step.TargetType);
        if (!target || target.Get<UnitNpc>() is not { } human)
        {
            Log.Error("UnitNpc Null : " + Object.Name);
            return;
        }
        switch (_key)
        {
            case SHOWNPCEVENTKEY.Npc_MainChange:
                human.MainStateChange(step.UnitAction, step.BaseAnimation, "");
                break;
            case SHOWNPCEVENTKEY.Npc_Idle:
                human.MainStateChange(step.UnitAction, step.BaseAnimation, step.BaseAnimation ? "idle01" : "");
                break;
            case SHOWNPCEVENTKEY.Npc_Dir:
                human.SetDIr((DIR)step.Value);
                break;
            case SHOWNPCEVENTKEY.Npc_Speech:
                human.ShowSpeech(step.Value, human.Size.Y, SpeechTime);
                break;
            case SHOWNPCEVENTKEY.Npc_Attack_Off or SHOWNPCEVENTKEY.Npc_Attack_On:
                human.SetAttackActive(_key == SHOWNPCEVENTKEY.Npc_Attack_On);
                break;
            case SHOWNPCEVENTKEY.Npc_Move:
                human.SetMoveType((DIR)step.Value);
                break;
            case SHOWNPCEVENTKEY.Npc_WatingPlayer_Dist or SHOWNPCEVENTKEY.Npc_WatingPlayer_KeyNum:
                human.SetWatingPlayer(_key, step.Value);
                break;
            case SHOWNPCEVENTKEY.Npc_MoveOn:
                human.SetMoveActive(true, -1);
                break;
            case SHOWNPCEVENTKEY.Npc_MoveOff:
                human.SetMoveActive(false, step.Value);
                break;
            case SHOWNPCEVENTKEY.Npc_Navi:
                human.OnNavigation(new Vector3(step.Value * 0.1f, step.Value2 * 0.1f, 0));
                break;
            case SHOWNPCEVENTKEY.Npc_StarAction:
                human.OnStarAction(step.Value);
                break;
        }
    }
}
