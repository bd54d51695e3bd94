using Nightward.Engine;

namespace Nightward.Game;

/// The challenge rounds.
public sealed partial class Quest_Challenge : Component
{
    public void SetChallengeNum(int _num) => throw new NotImplementedException();
    public int GetChallengeNum() => Data_Manager.Instance.GetBaseInfo(EnumList.BASEINFOTYPE.ChallengeNum) - 100;
    public void btn_ChallengeStart(SceneObject _go) => throw new NotImplementedException();
    public bool GetAlarm_Tap() => false;
}
