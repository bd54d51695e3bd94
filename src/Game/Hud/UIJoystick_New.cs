using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The move stick of control type 0: an arrow that points at the finger, for walking and climbing alike.</summary>
public sealed class UIJoystick_New : MoveStick
{
    public enum DIR { L_R, Up }

    const float ShortArrow = 36, LongArrow = 180;

    [NotAuthored] public DIR MoveDir;
    /// <summary>Turns towards the finger; the arrow hangs below it.</summary>
    public SceneObject tm_Pivot = null!, tm_Arrow = null!;
    public SceneObject go_img_ArrowUp = null!;

    private protected override bool Walks => MoveDir == DIR.L_R;

    public override void Shown()
    {
        base.Shown();
        go_img_ArrowUp.On = false;
        tm_Pivot.LocalRotation = Quaternion.Identity;
    }

    public override void Step()
    {
        if (!Manager.Instance.sc_Player) return;
        run_IgnoreBtn();
        run_Tuto_Land();
        if (!GetHold(out var hold))
        {
            tm_Arrow.LocalPosition = new(0, -ShortArrow, 0);
            return;
        }
        if (bIgnoreBtn) return;
        tm_Arrow.LocalPosition = new(0, -Math.Clamp(hold.Length(), ShortArrow, LongArrow), 0);
        tm_Pivot.LocalRotation = Turn.Degrees(0, 0, MathF.Atan2(hold.X, -hold.Y) * 180 / MathF.PI);
        if (EndClimbJump()) return;
        TakeLadder(hold);
        if (Walking(hold)) Manager.Instance.btn_Move(hold.X > 0 ? EnumList.DIR.Right : EnumList.DIR.Left);
        if (hold.Y > ClimbHeight && (Player.isClimb_LR() || Player.isClimb_Front() || Player.GetMoveLerpActive())) ClimbUp();
    }

    public void SetMode(DIR dir)
    {
        MoveDir = dir;
        if (dir == DIR.L_R) HideClimbHint();
        go_img_ArrowUp.On = dir == DIR.Up;
    }
}
