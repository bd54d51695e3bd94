using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The calendar of daily rewards. It moves on by claims, not by dates, and closes by itself after one.</summary>
public sealed class Attendance_View : Component
{
    const float CloseAfter = 1;

    public SceneObject win_Attendance = null!, tm_ScrollView = null!, go_btn_Close = null!, go_NoRoom = null!;
    /// <summary>Says when the next reward comes.</summary>
    public SceneObject go_Tomorrow = null!;
    public Attendance_Box[] Attendance_Boxes = null!;
    public ScrollPanel sc_UiPenal = null!;

    [NotAuthored] public Delegate_Void? Event_Close;
    [NotAuthored] public bool bLoop_CloseCheck;
    [NotAuthored] public float CloseTime;

    /// <summary>Today's reward hasn't been taken.</summary>
    public bool Check() => !Manager.Instance.IsPaid(Data_Manager.Instance.SecretData.Check_DayNum);

    public override void Step()
    {
        if (!bLoop_CloseCheck) return;
        go_btn_Close.On = false;
        CloseTime += Clock.RealDelta;
        if (CloseTime > CloseAfter) btn_Close();
    }

    public void Open(Delegate_Void _close)
    {
        Event_Close = _close;
        (bLoop_CloseCheck, CloseTime) = (false, 0);
        go_NoRoom.On = false;
        go_Tomorrow.On = !Check();
        for (int i = 0; i < Attendance_Boxes.Length; i++) Attendance_Boxes[i].Open(i, Data_Manager.Instance.SecretData.AttendanceNum, !Check(), Event_Get);
        win_Attendance.On = go_btn_Close.On = true;
        // the boxes stand around the next one to claim: all can be dragged into view, and the last claimed one begins the row
        float before = -Attendance_Boxes[0].Object.LocalPosition.X;
        tm_ScrollView.LocalPosition = new(before, 0, 0);
        sc_UiPenal.Reset();
        sc_UiPenal.Offset = before - Attendance_Box.Pitch;
    }

    public void Event_Get() => bLoop_CloseCheck = true;

    public void btn_Close()
    {
        bLoop_CloseCheck = false;
        Event_Close?.Invoke();
        win_Attendance.On = false;
    }
}
