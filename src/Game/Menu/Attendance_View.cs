using Nightward.Engine;

namespace Nightward.Game;

/// The calendar of daily rewards.
public sealed partial class Attendance_View : Component
{
    /// Today's reward hasn't been taken.
    public bool Check()
    {
        DateTime now = Manager.Instance.GetCurrentTime();
        return Info.GetTime_TotalNum(now.Year, now.DayOfYear, now.Hour) != Data_Manager.Instance.SecretData.Check_DayNum;
    }

    public void Open(Delegate_Void _close) => throw new NotImplementedException();
}
