using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// What both challenges share: the time limit when play begins, and the win when nobody is left.
public abstract class ChallengeRound : Component
{
    const float ResultDelay = 2;

    /// The start of play has been seen.
    [NotAuthored] public bool MissionInit;
    /// The round can still be won.
    [NotAuthored] public bool bCompleteCheck = true;

    /// Some enemy has stood.
    bool begun;

    /// True once, in the first frame of play.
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
        if (!bCompleteCheck || !begun || !allCame || !manager.isGamePlay() || manager.GetZombieCount() > 0) return;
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
