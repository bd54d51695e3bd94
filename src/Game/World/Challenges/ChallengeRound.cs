using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What both challenges share: the time limit when play begins, and the win when nobody is left.</summary>
public abstract class ChallengeRound : Component
{
    const float ResultDelay = 2;

    /// <summary>The start of play has been seen.</summary>
    [NotAuthored] public bool MissionInit;
    /// <summary>The round can still be won.</summary>
    [NotAuthored] public bool bCompleteCheck = true;

    /// <summary>Some enemy has stood.</summary>
    bool begun;

    /// <summary>True once, in the first frame of play.</summary>
    private protected bool Begin(int type, float seconds)
    {
        var manager = Manager.Instance;
        if (MissionInit || !manager.isGamePlay()) return false;
        MissionInit = true;
        manager.Display?.CtlBtn_Active(BTNLIST.btn_D, false);
        manager.OnQuestChallenge_Time(type, seconds);
        return true;
    }

    private protected void CheckWin(bool allCame)
    {
        var manager = Manager.Instance;
        begun |= manager.GetZombieCount() > 0;
        // who is still falling fell in time
        bool isFought = manager.ZombieList.Exists(static zombie => zombie.MainState != UNITACTION.death);
        if (!bCompleteCheck || !begun || !allCame || !manager.isGamePlay() || isFought) return;
        manager.GameStop();
        manager.StageComplete(ResultDelay);
        manager.EndMoveDir = DIR.None;
        bCompleteCheck = false;
        var data = Data_Manager.Instance;
        data.Save_Challenge(data.ChallengeRound, data.ChallengeType);
        csKey.SetInt(csKey.PP_COMPLETE_STATE, 0);
        manager.ShowChallengeWon();
    }
}
