using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The move stick of control type 1: a slider across, or up and down while climbing.</summary>
public sealed class UIJoystick : MoveStick
{
    public enum DIR { L_R, Up }

    [NotAuthored] public DIR MoveDir;
    [NotAuthored] public int ModeNum;
    /// <summary>What is seen of each mode.</summary>
    public SceneObject[] go_MoveMode = [];
    /// <summary>Takes the touches.</summary>
    public Button Coll_TouchArea = null!;
    public SceneObject[] Joystick_MeshUi = [];
    /// <summary>Degrees a second that the knob turns.</summary>
    public float Joystick_MeshUi_RotValue = 50;
    public SceneObject[] tm_Length = [], tm_Height = [];

    Sequence? co_CollArea_Active;
    /// <summary>He has learnt to climb, and not yet to jump off a wall.</summary>
    bool owesWallJump;

    private protected override bool Walks => MoveDir == DIR.L_R;

    public override void Created()
    {
        base.Created();
        foreach (SceneObject knob in Joystick_MeshUi) knob.LocalPosition = Vector3.Zero;
    }

    public override void Shown()
    {
        base.Shown();
        Coll_TouchArea.CanClick = true;
    }

    public override void OnPress(bool pressed)
    {
        if (pressed) EndClimbJump();
        base.OnPress(pressed);
    }

    public override void Step()
    {
        if (!Manager.Instance.sc_Player) return;
        run_IgnoreBtn();
        run_Tuto_Land();
        var knob = Joystick_MeshUi[ModeNum];
        knob.LocalRotation *= Turn.Degrees(0, 0, Joystick_MeshUi_RotValue * Clock.Delta);
        if (!GetHold(out var hold))
        {
            knob.LocalPosition = Vector3.Zero;
            return;
        }
        if (bIgnoreBtn) return;
        if (MoveDir == DIR.Up) Climb(knob, hold.Y);
        else if (!EndClimbJump())
        {
            TakeLadder(hold);
            if (Walking(hold)) Walk(knob, hold.X);
        }
    }

    void Climb(SceneObject knob, float y)
    {
        TeachWallJump();
        y = Math.Clamp(y, tm_Height[0].LocalPosition.Y, tm_Height[1].LocalPosition.Y);
        if (y > ClimbHeight && (Player.isClimb() || Player.GetMoveLerpActive())) ClimbUp();
        knob.Position = Object.ToWorld(new(0, y, 0));
    }

    void Walk(SceneObject knob, float x)
    {
        x = Math.Clamp(x, tm_Length[0].LocalPosition.X, tm_Length[1].LocalPosition.X);
        Manager.Instance.btn_Move(x > 0 ? EnumList.DIR.Right : EnumList.DIR.Left);
        knob.Position = Object.ToWorld(new(x, 0, 0));
    }

    /// <summary>Off any other wall, a jump to the right leads nowhere.</summary>
    void TeachWallJump()
    {
        if (!owesWallJump || Player.Dir != EnumList.DIR.Left || Player.MainState is not (UNITACTION.dangle or UNITACTION.climb_ing)) return;
        owesWallJump = false;
        Manager.Instance.ShowTuto(TUTOLIST.Climb_Jump_R);
    }

    private protected override void ClimbLearnt() => owesWallJump = !FileSaveLoad.GetTuto(TUTOLIST.Climb_Jump_R);

    /// <summary>Back on the ground the finger must touch again.</summary>
    public void SetMode(DIR dir)
    {
        MoveDir = dir;
        ModeNum = (int)dir;
        if (dir == DIR.L_R)
        {
            isPressed = false;
            HideClimbHint();
        }
        for (int i = 0; i < go_MoveMode.Length; i++) go_MoveMode[i].On = i == ModeNum;
    }

    /// <summary>Opens or closes the touch area after real seconds.</summary>
    [Agreed]
    public void OnCollArea_Active(bool state, float delay)
    {
        Stop(co_CollArea_Active);
        co_CollArea_Active = Run(IE_CollArea_Active(state, delay));
    }

    IEnumerator<Wait> IE_CollArea_Active(bool state, float delay)
    {
        yield return Wait.Real(delay);
        Coll_TouchArea.CanClick = state;
    }
}
