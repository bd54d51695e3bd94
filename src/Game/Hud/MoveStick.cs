using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What both move sticks share: whose finger or key holds them, and the hints of the climbing lesson.</summary>
[Runs(Step = RunsAttribute.Controls)]
public abstract class MoveStick : Component
{
    private protected const int NoTouch = -10;
    const int MoveHint = 12;
    /// <summary>How far a key bends a stick, in interface units.</summary>
    const float KeyReach = 110;

    public Camera? cm_UICamera;
    public SceneObject tm_ClimbUpPoint = null!;
    public SceneObject? go_Tuto_Climb;
    [NotAuthored] public int touchId = NoTouch;
    [NotAuthored] public bool isPressed;
    [NotAuthored] public bool bTuto_Climb, bTuto_ClimbLand;
    /// <summary>Real seconds that the player has climbed by the stick.</summary>
    [NotAuthored] public float Tuto_ClimbTime;
    /// <summary>While set, the stick neither moves the gunner nor lets go.</summary>
    [NotAuthored] public bool bIgnoreBtn;
    [NotAuthored] public float IgnoreBtn_Time;

    bool keyed;
    /// <summary>The finger has led up a wall.</summary>
    bool climbs;

    private protected static UnitPlayer Player => Manager.Instance.Gunner;

    /// <summary>Only then a stick that is hidden ends the run.</summary>
    private protected abstract bool Walks { get; }

    public override void Created()
    {
        if (Get<Button>() is not { } area) return;
        area.Press.Add(() => OnPress(true));
        area.Release.Add(() => OnPress(false));
    }

    public override void Shown()
    {
        IgnoreBtn_Time = 0;
        // a pause on his wall changes nothing
        if (Manager.Instance.CurrentTuto == TUTOLIST.Climb) return;
        bTuto_ClimbLand = bTuto_Climb = false;
        if (go_Tuto_Climb) go_Tuto_Climb.On = false;
    }

    public override void Hidden()
    {
        if (Walks && Manager.Living is { } manager && manager.sc_Player) Stop();
        isPressed = keyed = false;
        touchId = NoTouch;
    }

    /// <summary>A second finger takes the stick over.</summary>
    public virtual void OnPress(bool pressed)
    {
        int id = Widgets.Pointer?.Id ?? 0;
        if (pressed)
        {
            touchId = id;
            isPressed = true;
            climbs = false;
        }
        else if (!bIgnoreBtn && id == touchId)
        {
            Manager.Instance.NoteLead();
            Stop();
        }
    }

    public void Stop()
    {
        touchId = NoTouch;
        isPressed = false;
        Manager.Instance.btn_PlayerIdle();
        Manager.Instance.MoveJostickDir_Init();
    }

    public void ShowTuto_Climb()
    {
        // the way on is shown once, not after each fall
        bTuto_ClimbLand |= !bTuto_Climb;
        bTuto_Climb = true;
        if (go_Tuto_Climb) go_Tuto_Climb.On = true;
    }

    [Agreed]
    public void OnIgnoreBtnTime(float duration)
    {
        bIgnoreBtn = true;
        IgnoreBtn_Time = duration;
    }

    /// <summary>Where the stick is held, from its middle in interface units; keys hold it at its rim. False while nobody does.</summary>
    private protected bool GetHold(out Vector2 hold)
    {
        hold = default;
        if (isPressed && PointerOf(touchId) is { } pointer && Camera is { } camera)
        {
            var finger = Object.ToLocal(camera.ToWorld(pointer.Position));
            hold = new(finger.X, finger.Y);
            return true;
        }
        bool left = MoveKeys.Left, right = MoveKeys.Right, up = MoveKeys.Up;
        if (left || right || up)
        {
            keyed = true;
            hold = new(left ? -KeyReach : right ? KeyReach : 0, up ? KeyReach : 0);
            return true;
        }
        if (!keyed) return false;
        keyed = false;
        Stop();
        return false;
    }

    static bool IsUp(Vector2 hold) => hold.Y > 2 * MathF.Abs(hold.X);

    /// <summary>A finger always leads left or right. Only straight up on a wall it would lead off it, and
    /// at its end over the edge again. The key for up leads to no side.</summary>
    private protected bool Walking(Vector2 hold)
    {
        climbs = IsUp(hold) && (climbs || Player.isClimb() || Player.GetMoveLerpActive());
        return !IsUp(hold) || isPressed && !climbs;
    }

    private protected void TakeLadder(Vector2 hold)
    {
        if (hold.Y <= ClimbHeight || hold.Y < MathF.Abs(hold.X)) return;
        Manager.Instance.Climb_FromFloor(IsUp(hold) ? EnumList.DIR.None : hold.X > 0 ? EnumList.DIR.Right : EnumList.DIR.Left);
    }

    Camera? Camera => cm_UICamera ? cm_UICamera : Manager.Instance.go_Camera is [_, { } interfaceCamera, ..] ? interfaceCamera : null;

    static Pointer? PointerOf(int id)
    {
        var pointers = Input.Pointers;
        for (int i = 0; i < pointers.Count; i++)
            if (pointers[i].Id == id) return pointers[i];
        return null;
    }

    private protected float ClimbHeight => Object.ToLocal(tm_ClimbUpPoint.Position).Y;

    /// <summary>A jump off a wall carries on by itself; the first frame of a new hold only ends that.</summary>
    private protected static bool EndClimbJump()
    {
        var manager = Manager.Instance;
        bool ran = manager.bClimbJumpMove;
        manager.bClimbJumpMove = false;
        return ran;
    }

    private protected void ClimbUp()
    {
        run_Tuto_Climb();
        if (Player.MainState is UNITACTION.climbFront_ing or UNITACTION.climbFront_dangle
            or UNITACTION.climb_ing or UNITACTION.dangle or UNITACTION.climbFront_LR_dangle)
            Manager.Instance.Climb_Up();
    }

    void run_Tuto_Climb()
    {
        if (!bTuto_Climb) return;
        Tuto_ClimbTime += Clock.RealDelta;
        if (Tuto_ClimbTime <= 1) return;
        HideClimbHint();
        bTuto_Climb = false;
        Manager.Instance.ShowTuto_Hide();
        FileSaveLoad.SetTuto(TUTOLIST.Climb, true);
        ClimbLearnt();
    }

    private protected virtual void ClimbLearnt() { }

    private protected void run_IgnoreBtn()
    {
        if (!bIgnoreBtn) return;
        if (Player.isJump()) IgnoreBtn_Time -= Clock.RealDelta;
        else IgnoreBtn_Time = -1;
        bIgnoreBtn = IgnoreBtn_Time >= 0;
    }

    /// <summary>After the climbing lesson the way to walk on is shown as soon as he stands.</summary>
    private protected void run_Tuto_Land()
    {
        if (!bTuto_ClimbLand) return;
        if (Player.isJump() || Player.isClimb()) ShowMoveHint(false);
        else if (Player.MainState is UNITACTION.idle or UNITACTION.run)
        {
            bTuto_ClimbLand = false;
            ShowMoveHint(true);
        }
    }

    static void ShowMoveHint(bool state)
    {
        if (Manager.Instance.sc_Tuto is { } tuto && tuto && tuto.go_TutoList.Length > MoveHint) tuto.go_TutoList[MoveHint].On = state;
    }

    /// <summary>The next wall shows it again, until he has climbed.</summary>
    private protected void HideClimbHint()
    {
        if (!bTuto_Climb) return;
        if (go_Tuto_Climb) go_Tuto_Climb.On = false;
        if (Manager.Instance.CurrentTuto == TUTOLIST.Climb) Manager.Instance.CurrentTuto = TUTOLIST.None;
    }
}
