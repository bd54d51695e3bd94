/*
 * Turns keys into the calls that the display's controls would cause. In each step it first eases
 * the two knobs towards MoveBtnPosX and MoveBtnPosY, then reads the keys, which set new goals for
 * the next step. Walking and climbing go to Manager and the gunner directly, the rest through
 * OnPress of the buttons. Being shown switches the display's move controls and key hints off, and
 * being hidden switches them on again.
 */
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>For recording play: keys press the display's buttons and lead two knobs, as if
/// fingers did. While it is shown, its keys are the only ones.</summary>
[Runs(Step = RunsAttribute.Controls)]
public sealed class TestVideoGamePlay : Component
{
    const float SlowMotion = 0.1f, Sideways = 3.5f, SidewaysShare = 0.1f, Upwards = 0.35f, Easing = 0.3f;

    /// <summary>Steps in each frame.</summary>
    public int MoveSpeed = 1;
    public Ctl_Button sc_btn_Gun0 = null!, sc_btn_Gun1 = null!, sc_btn_Jump = null!, sc_btn_Hammer = null!,
        sc_btn_Item = null!, sc_btn_Bag = null!, sc_btn_Down = null!;
    /// <summary>Both knobs move along their own x.</summary>
    public SceneObject tm_btn_Move = null!, tm_btn_MoveY = null!;
    public UIJoystick sc_btn_Move = null!;
    public Ctl_Button sc_Btn_D = null!, sc_Btn_CreateTree = null!;
    [NotAuthored] public float MoveBtnPosX, MoveBtnPosY;
    /// <summary>The display's own move controls.</summary>
    public SceneObject go_Moves = null!;

    static Manager Game => Manager.Instance;
    /// <summary>
    /// Read anew at each use, so a climbing call early in a step can change what a later key does
    /// in it.
    /// </summary>
    static bool Climbs => Game.Gunner.isClimb();

    public override void Shown() => OrdinaryKeys(false);

    public override void Hidden() => OrdinaryKeys(true);

    void OrdinaryKeys(bool state)
    {
        if (!go_Moves) return;
        go_Moves.On = state;
        List<KeyHint> hints = [];
        Object.Parent!.AllBelow(hints);
        // Only hints that sit directly on a Ctl_Button are switched; others below the same parent
        // stay as they are.
        foreach (var hint in hints)
            if (hint.Object.Parent!.Get<Ctl_Button>()) hint.Object.On = state;
    }

    public override void Step()
    {
        run_MoveBtn();
        if (Input.WentDown(Key.Z)) Clock.Scale = SlowMotion;
        if (Input.WentDown(Key.X)) Clock.Scale = 1;
        Walk(Key.A, DIR.Left, -Sideways);
        Walk(Key.D, DIR.Right, Sideways);
        ClimbOrFight();
        Press(sc_Btn_D, Key.N);
        // The release goes through even if the button has vanished while M was held, so that it
        // doesn't stay pressed.
        if (sc_Btn_CreateTree.Object.Active || Input.WentUp(Key.M)) Press(sc_Btn_CreateTree, Key.M);
        Press(sc_btn_Hammer, Key.L, Key.R);
        Press(sc_btn_Item, Key.J);
        Press(sc_btn_Bag, Key.B);
        Press(sc_btn_Down, Key.G);
    }

    public void run_MoveBtn()
    {
        // 3.5 * 0.1 gives 0.35, the same reach as the other knob has upwards.
        Ease(tm_btn_Move, MoveBtnPosX * SidewaysShare);
        Ease(tm_btn_MoveY, MoveBtnPosY);
    }

    /// <summary>
    /// Covers 30% of the remaining way in each step, whatever the frame time: towards 0.35 from 0
    /// it reaches 0.105, then 0.1785.
    /// </summary>
    static void Ease(SceneObject knob, float goal) => knob.LocalPosition = new(float.Lerp(knob.LocalPosition.X, goal, Easing), 0, 0);

    void Walk(Key key, DIR way, float knob)
    {
        if (Input.Held(key))
        {
            Game.OnClimbJump_Move(DIR.None);
            MoveBtnPosX = knob;
            // Each pass is one more btn_Move in the same frame, so 0 stops the walking though the
            // knob still leans.
            for (int i = 0; i < MoveSpeed; i++) Game.btn_Move(way);
        }
        if (!Input.WentUp(key)) return;
        MoveBtnPosX = 0;
        sc_btn_Move.Stop();
    }

    /// <summary>The keys that do one thing on a wall and another on the ground.</summary>
    void ClimbOrFight()
    {
        if (Down(Key.Q) && Climbs) Game.ClimbJump_LR(DIR.Left);
        if (Down(Key.I, Key.E))
        {
            if (Climbs) Game.ClimbJump_LR(DIR.Right);
            else sc_btn_Gun1.OnPress(true);
        }
        // Sent on a wall too, so a gun pressed on the ground is let go there; after a wall jump it
        // comes without a press before it.
        if (Up(Key.I, Key.E)) sc_btn_Gun1.OnPress(false);

        // W climbs on in every step while held, O once for each press.
        if (Climbs && (Down(Key.O, Key.W) || Input.Held(Key.W)))
        {
            MoveBtnPosY = Upwards;
            Game.Climb_Up();
        }
        else if (Down(Key.O, Key.W)) sc_btn_Jump.OnPress(true);
        if (Up(Key.O, Key.W))
        {
            MoveBtnPosY = 0;
            if (!Climbs) sc_btn_Jump.OnPress(false);
        }

        // On a wall both the press and the release let go of it; only off the wall does the press
        // reach the gun.
        if (Climbs && (Down(Key.K, Key.S) || Up(Key.K, Key.S))) Game.Gunner.OnClimb_Off();
        else if (Down(Key.K, Key.S)) sc_btn_Gun0.OnPress(true);
        // also on a wall, or a gun that was held when he reached it would fire for ever
        if (Up(Key.K, Key.S)) sc_btn_Gun0.OnPress(false);
    }

    static void Press(Ctl_Button button, Key key, Key other = Key.None)
    {
        // Press comes before release, so a button that gets both in one step ends up released.
        if (Down(key, other)) button.OnPress(true);
        if (Up(key, other)) button.OnPress(false);
    }

    static bool Down(Key key, Key other = Key.None) => Input.WentDown(key) || Input.WentDown(other);
    static bool Up(Key key, Key other) => Input.WentUp(key) || Input.WentUp(other);
}
