using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>An on-screen action button.</summary>
[Runs(Step = RunsAttribute.Controls)]
public sealed class Ctl_Button : Component
{
    const float TutoHold = 2, TutoClimb = 1;

    public BTNLIST Type = BTNLIST.btn_MoveLeft;
    public Sc_Reset? sc_Reset;
    public SceneObject? go_Parent;
    [NotAuthored] public bool bPressed;
    public SceneObject? go_TutoBg;
    /// <summary>Game seconds that a button of the tutorial has been held.</summary>
    [NotAuthored] public float TutoTime;
    [NotAuthored] public bool bTuto_Attack;

    Button? button;
    bool wasHeld;

    internal bool Moves => Type is BTNLIST.btn_MoveLeft or BTNLIST.btn_MoveRight;
    bool Shoots => Type is BTNLIST.btn_attackL or BTNLIST.btn_attackR or BTNLIST.btn_GunAttack0_AutoDir or BTNLIST.btn_GunAttack1_AutoDir;

    /// <summary>The left button of the mouse leads him, so its right one has to do for both guns: for this one while the other reloads, or he has no other.</summary>
    static bool StandsIn => FiresBeside() && Manager.Instance is { Display: { } display } manager && manager.GetCtlActive()
        && (!display.GetCtlBtn_Active(BTNLIST.btn_GunAttack1_AutoDir) || manager.Reloads(1));

    /// <summary>A lesson wants a new press: who holds the button already would never read it.</summary>
    static bool FiresBeside() => PointerIsDown() && (Tuto.Teaches ? Input.WentDown(Key.RightClick) : Input.Held(Key.RightClick));

    int Slot => Type == BTNLIST.btn_GunAttack1_AutoDir ? 1 : 0;

    public override void Created()
    {
        button = Get<Button>();
        if (!button) return;
        button.Press.Add(() => OnPress(true));
        button.Release.Add(() => OnPress(false));
    }

    public override void Shown()
    {
        TutoTime = 0;
        if (Type == BTNLIST.btn_tuto_GunAttack1 && go_TutoBg) go_TutoBg.On = true;
    }

    public override void Hidden() => LetGo();

    /// <summary>Without the release's action, but nobody else would end a run.</summary>
    void LetGo()
    {
        if (bPressed && Moves && Manager.Living is { } manager && manager.sc_Player) manager.btn_PlayerIdle();
        bPressed = false;
    }

    public override void Step()
    {
        if (button && Moves)
        {
            bool held = Type == BTNLIST.btn_MoveLeft ? MoveKeys.Left : MoveKeys.Right;
            button.HearKey(held && Manager.Instance.GetCtlActive(), held);   // a key pressed during a scene counts when it ends
        }
        if (bPressed) Hold();
        else if (Type == BTNLIST.btn_GunAttack0_AutoDir && StandsIn)
        {
            wasHeld &= !Input.WentDown(Key.RightClick);
            Hold();
        }
        if (bTuto_Attack && !PointerIsDown()) OnPress(false);
    }

    /// <summary>While the game is forbidden to the player, a release still counts, but does nothing more.</summary>
    public void OnPress(bool pressed)
    {
        if (!Manager.Instance.GetCtlActive())
        {
            if (!pressed) LetGo();
            return;
        }
        // a touch pad's click comes and goes between two frames, and is a shot all the same
        if (!pressed && bPressed && !wasHeld && Shoots) Hold();
        bPressed = pressed;
        if (pressed)
        {
            wasHeld = false;
            ui_Select();
            Press();
        }
        else Release();
    }

    public void Init() => bPressed = bTuto_Attack = false;

    public void ui_Select()
    {
        if (sc_Reset) sc_Reset.OnReset();
        else if (go_Parent)
        {
            go_Parent.On = false;
            go_Parent.On = true;
        }
        else Log.Error("Ctl_Button go_Parent Null");
    }

    static bool PointerIsDown()
    {
        var pointers = Input.Pointers;
        for (int i = 0; i < pointers.Count; i++)
            if (pointers[i] is { Id: 0, IsHeld: true }) return true;
        return false;
    }

    void Press()
    {
        var manager = Manager.Instance;
        switch (Type)
        {
            case BTNLIST.btn_MoveLeft or BTNLIST.btn_MoveRight: manager.OnClimbJump_Move(DIR.None); break;
            case BTNLIST.btn_Hammer: manager.btn_Hammer(); break;
            case BTNLIST.btn_Jump: manager.btn_Jump(); break;
            case BTNLIST.btn_Prologue: manager.NextPrologue(); break;
            case BTNLIST.btn_Item: manager.btn_Item(); break;
            case BTNLIST.btn_Bag: manager.btn_Open_Bag(); break;
            case BTNLIST.btn_D: manager.btn_D(); break;
            case BTNLIST.btn_ClimbOff: manager.Gunner.OnClimb_Off(); break;
            case BTNLIST.btn_D_CreateTree: manager.btn_D_CreateTree(go_Parent ? go_Parent : Object); break;
            case BTNLIST.btn_ClimbJump_L: manager.ClimbJump_LR(DIR.Left); break;
            case BTNLIST.btn_ClimbJump_R: manager.ClimbJump_LR(DIR.Right); break;
            case BTNLIST.btn_ClimbJump_None: manager.ClimbJump_LR(DIR.None); break;
            case BTNLIST.btn_EtcItem_Chagne: manager.btn_EtcItem_Change(); break;
        }
    }

    void Hold()
    {
        var manager = Manager.Instance;
        // a new press lets go of a wall, or hears that the gun reloads; a trigger that is still held waits until he can shoot again
        if (Shoots && wasHeld && (manager.Gunner.isClimb() || manager.Reloads(Slot))) return;
        wasHeld = true;
        switch (Type)
        {
            case BTNLIST.btn_attackL: manager.btn_GunAttack(DIR.Left, 0); break;
            case BTNLIST.btn_attackR: manager.btn_GunAttack(DIR.Right, 0); break;
            // a jump that goes on by itself was asked for later
            case BTNLIST.btn_MoveLeft or BTNLIST.btn_MoveRight when manager.bClimbJumpMove: break;
            case BTNLIST.btn_MoveLeft: manager.btn_Move(DIR.Left); break;
            case BTNLIST.btn_MoveRight: manager.btn_Move(DIR.Right); break;
            case BTNLIST.btn_Hammer: manager.btn_Hammer(); break;
            case BTNLIST.btn_GunAttack0_AutoDir: manager.btn_GunAttack(DIR.None, 0); break;
            case BTNLIST.btn_GunAttack1_AutoDir: manager.btn_GunAttack(DIR.None, 1); break;
            case BTNLIST.btn_tuto_GunAttack2:
                manager.btn_GunAttack(DIR.None, 1);
                if (manager.sc_Tuto) manager.sc_Tuto.btn_CloseTuto_2();
                break;
            case BTNLIST.btn_tuto_GunAttack1:
                GoOn();
                manager.btn_GunAttack(DIR.Left, 0);
                break;
            case BTNLIST.btn_tuto_Climb: Tuto_Climb(manager); break;
        }
    }

    void Release()
    {
        switch (Type)
        {
            case BTNLIST.btn_MoveLeft or BTNLIST.btn_MoveRight:
                Manager.Instance.NoteLead();
                Manager.Instance.btn_PlayerIdle();
                break;
            case BTNLIST.btn_Attack: Manager.Instance.AttackStop(); break;
            case BTNLIST.btn_tuto_GunAttack2: Clock.Scale = 0; break;
            case BTNLIST.btn_tuto_GunAttack1 or BTNLIST.btn_tuto_Climb when TutoTime < TutoHold:
                Clock.Scale = 0;
                if (go_TutoBg) go_TutoBg.On = true;
                break;
        }
    }

    void Tuto_Climb(Manager manager)
    {
        if (go_Parent && go_Parent.LocalPosition.X > 0.4f)
        {
            GoOn();
            manager.Climb_Up();
            if (TutoTime >= TutoClimb)
            {
                manager.ShowTuto_Hide();
                FileSaveLoad.SetTuto(TUTOLIST.Attack_L, true);
            }
        }
        if (!manager.Gunner.isClimb()) manager.ShowTuto_Hide();
    }

    /// <summary>The stage runs only while the player does what he learns.</summary>
    void GoOn()
    {
        Clock.Scale = 1;
        TutoTime += Clock.Delta;
        if (go_TutoBg) go_TutoBg.On = false;
    }
}
