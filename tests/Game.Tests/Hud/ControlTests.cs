using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Buttons, sticks and keys, as a player's hands use them.</summary>
public sealed class ControlTests : DisplayTest
{
    const float StickX = -528, StickY = -248;

    Ctl_Button Jump => Display.go_Btn_Array[5].Get<Ctl_Button>()!;

    [Theory]
    [InlineData("run", "MoveLeft MoveRight")]
    [InlineData("climb, leave a ledge", "Climb LetGo")]
    [InlineData("jump", "Jump")]
    [InlineData("left gun, right gun", "LeftGun RightGun")]
    [InlineData("hammer", "Hammer")]
    [InlineData("use an item, choose another", "UseItem NextItem")]
    [InlineData("call the companion", "Companion")]
    [InlineData("have her build a ladder", "Ladder")]
    [InlineData("open the bag", "Bag")]
    [InlineData("pause, back", "Pause Back")]
    public void The_readme_tells_the_keys_as_they_are(string deed, string names)
    {
        string readme = Path.Combine(Path.GetDirectoryName(Path.GetFullPath(Content.Folder))!, "README.md");
        string[] cells = File.ReadLines(readme).Single(line => line.StartsWith($"| {deed} |", StringComparison.Ordinal)).Split(" | ");
        InputAction[] actions = [.. names.Split(' ').Select(InputAction.Named)];
        string[] keys = cells[1].Replace(" or arrows", "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(string.Join(", ", actions.Select(action => action.Key).Where(key => key != Key.None)), string.Join(", ", keys.Select(Input.KeyNamed)));
        Assert.Equal(actions[0].Pad < Key.PadA ? "stick" : string.Join(", ", actions.Select(action => $"{action.Pad}"["Pad".Length..])), cells[2].TrimEnd('|', ' '));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_stick_walks_to_the_side_of_the_finger(int type)
    {
        Show(type);
        Down(StickX + 50, StickY);
        Frames(10);
        Assert.Equal((DIR.Right, UNITACTION.run), (Gunner.Dir, Gunner.MainState));
        float x = Gunner.Object.Position.X;
        Assert.InRange(x, 0.5f, 1);
        Move(StickX - 400, StickY + 20);
        Frames(10);
        Assert.True(Gunner.Object.Position.X < x, "he goes back");
        Up();
        Assert.Equal(UNITACTION.idle, Gunner.MainState);
    }

    [Theory]
    [InlineData(0, Key.Right, DIR.Right)]
    [InlineData(1, Key.Left, DIR.Left)]
    [InlineData(2, Key.Left, DIR.Left)]
    [InlineData(2, Key.PadRight, DIR.Right)]
    public void Keys_walk_with_every_control_type(int type, Key key, DIR dir)
    {
        Show(type);
        Press(key);
        Frames(5);
        Assert.Equal((dir, UNITACTION.run), (Gunner.Dir, Gunner.MainState));
        Release(key);
        Assert.Equal(UNITACTION.idle, Gunner.MainState);
        Press(Actions.Climb.Key);
        Frames(3);
        Assert.Equal(UNITACTION.idle, Gunner.MainState);
    }

    /// <summary>Who turns round presses the other key before he lets go of the first.</summary>
    [Theory]
    [InlineData(0, Key.D, Key.A)]
    [InlineData(1, Key.D, Key.Left)]
    [InlineData(2, Key.D, Key.A)]
    [InlineData(2, Key.A, Key.D)]
    public void Of_two_keys_that_lead_apart_the_newer_one_counts(int type, Key first, Key second)
    {
        DIR there = first == Key.D ? DIR.Right : DIR.Left, back = first == Key.D ? DIR.Left : DIR.Right;
        Show(type);
        Press(first);
        Frames(3);
        Press(second);
        Frames(3);
        Assert.Equal((back, UNITACTION.run), (Gunner.Dir, Gunner.MainState));
        Release(second);
        Frames(3);
        Assert.Equal((there, UNITACTION.run), (Gunner.Dir, Gunner.MainState));
        Release(first);
        Assert.Equal(UNITACTION.idle, Gunner.MainState);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_stick_has_no_dead_zone(int type)
    {
        Show(type);
        Down(StickX, StickY + 60);
        Assert.Equal((DIR.Left, UNITACTION.run), (Gunner.Dir, Gunner.MainState));
        Move(StickX + 4, StickY + 60);
        Assert.Equal(DIR.Right, Gunner.Dir);
    }

    [Theory]
    [InlineData(0, Key.Down, 0)]
    [InlineData(1, Key.Down, 0)]
    [InlineData(1, Key.Left, -1)]
    [InlineData(1, Key.PadRight, 1)]
    [InlineData(2, Key.Right, 1)]
    public void Keys_alone_lead_up_a_ladder_and_off_it(int type, Key off, int side)
    {
        ShowLadder(type);
        Press(Actions.Climb.Key);
        Frames(20);
        Release(Actions.Climb.Key);
        Frames(10);
        Assert.True(Gunner.isClimb() && Gunner.Object.Position.Y > 0.9f, $"{Gunner.MainState} at {Gunner.Object.Position}");
        Press(off);
        Release(off);
        Frames(50);
        Assert.Equal((UNITACTION.idle, true, side), (Gunner.MainState, Display.go_Btn_Root[0].On, Math.Sign((int)(Gunner.Object.Position.X / 0.3f))));
    }

    /// <summary>There is no wall on that side that he could mean, and the floor on which he stands isn't where he wants to get off.</summary>
    [Theory, InlineData(0, Key.D), InlineData(1, Key.A), InlineData(2, Key.D)]
    public void Up_takes_the_ladder_also_while_he_is_led_to_a_side(int type, Key side)
    {
        ShowLadder(type);
        Press(side);
        Press(Actions.Climb.Key);
        Frames(30);
        Assert.True(Gunner.isClimb() && Gunner.Object.Position.Y > 0.9f, $"{Gunner.MainState} at {Gunner.Object.Position}");
    }

    /// <summary>He may still run against it, and look away from it if he doesn't.</summary>
    [Theory]
    [InlineData(0, 1, false)]
    [InlineData(0, 1, true)]
    [InlineData(1, -1, true)]
    [InlineData(2, 1, false)]
    [InlineData(2, -1, true)]
    public void Up_at_the_foot_of_a_wall_leads_onto_it(int type, int side, bool runs)
    {
        Arena.Box(side > 0 ? 0.3f : -3, 0, side > 0 ? 3 : -0.3f, 1.5f, "CLIMB");
        Show(type);
        Key there = side > 0 ? Key.D : Key.A;
        Press(there);
        Frames(10);
        Assert.Equal(0, Gunner.Object.Position.Y);
        if (!runs)
        {
            Release(there);
            Gunner.SetDIr(side > 0 ? DIR.Left : DIR.Right);
        }
        Press(Actions.Climb.Key);
        Run(3);
        Release(Actions.Climb.Key);
        Release(there);
        Assert.Equal((UNITACTION.idle, 1.5f, side), (Gunner.MainState, Gunner.Object.Position.Y, Math.Sign(Gunner.Object.Position.X)));
    }

    /// <summary>Held on the way, or pressed at the edge; on the ladder a new press lets go.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(0, false)]
    [InlineData(2, false)]
    public void Down_leads_from_a_floor_onto_its_ladder_and_to_its_foot(int type, bool onTheWay)
    {
        ShowLadderThroughFloor(type);
        StandAt(-0.9f);
        if (onTheWay) Press(Actions.LetGo.Key);
        Press(Key.D);
        for (int i = 0; i < 20 && Gunner.Object.Position.X < -0.4f; i++) Frames(1);
        if (!onTheWay)
        {
            Release(Key.D);
            Press(Actions.LetGo.Key);
        }
        Frames(12);
        Assert.True(Gunner.isClimb() && Gunner.Object.Position is { X: 0, Y: > 0.5f and < 1.5f }, $"{Gunner.MainState} at {Gunner.Object.Position}");
        Release(Key.D);
        Run(2);
        Assert.Equal((UNITACTION.idle, 0), (Gunner.MainState, Gunner.Object.Position.Y));
        Release(Actions.LetGo.Key);

        StandAt(-0.4f);
        Press(Actions.LetGo.Key);
        Release(Actions.LetGo.Key);
        Frames(10);
        Assert.Equal((UNITACTION.climbFront_ing, 1.5f), (Gunner.MainState, Gunner.Object.Position.Y));
        Press(Actions.LetGo.Key);
        Assert.Equal(UNITACTION.down, Gunner.MainState);
    }

    /// <summary>Its key for the left gun is the ordinary one for down.</summary>
    [Fact]
    public void While_play_is_recorded_the_ordinary_key_for_down_leads_nowhere()
    {
        ShowLadderThroughFloor(0);
        var recorder = Display.Object.GetBelow<TestVideoGamePlay>()!;
        recorder.Object.On = true;
        StandAt(-0.4f);
        Press(Actions.LetGo.Key);
        Frames(12);
        Assert.Equal((true, false, 1.5f), (recorder.sc_btn_Gun0.bPressed, Gunner.isClimb(), Gunner.Object.Position.Y));
        Release(Actions.LetGo.Key);
    }

    void ShowLadderThroughFloor(int type)
    {
        Arena.Box(-5, 1.4f, -0.3f, 1.5f);
        Arena.Box(0.3f, 1.4f, 5, 1.5f);
        FrontWallTests.Wall(Trigger_climb.TYPE.ClimbFront1, 0, 0.2f, 0, 2);
        Show(type);
    }

    void StandAt(float x)
    {
        Gunner.SetUnitPos(new(x, 1.5f, 0));
        Gunner.Object.Position = new(x, 1.5f, 0);
        Frames(2);
    }

    /// <summary>The lesson brings the button, and with it the key.</summary>
    [Fact]
    public void In_the_first_stage_a_key_waits_for_the_lesson_of_its_button()
    {
        Manager.SetStageMaxNum(0, 0);
        Manager.SetCurrentStageNum(0);
        Manager.Tuto_PlayerWeaponInfo_Init();
        Manager.bGamePlay = false;
        Manager.ui_IngameBtnUpdate();
        Manager.bGamePlay = true;
        Manager.ui_Ctl_Init();
        Frames(1);
        foreach (bool taught in new[] { false, true })
        {
            Manager.Display!.CtlBtn_Active(BTNLIST.btn_Jump, taught);
            Manager.Display.CtlBtn_Active(BTNLIST.btn_Hammer, taught);
            Manager.Display.CtlBtn_Active(BTNLIST.btn_GunAttack0_AutoDir, taught);
            Frames(1);
            Hit(Actions.Jump);
            Assert.Equal(taught, Gunner.MainState == UNITACTION.jump);
            Run(1.5f);
            Hit(Actions.Hammer);
            Assert.Equal(taught, Gunner.bHammer);
            Run(1.5f);
            Manager.AttackStop();
            Hit(Actions.LeftGun);
            Assert.Equal(taught, Gunner.bBtnAttack);
            Run(1.5f);
        }

        void Hit(InputAction action)
        {
            Press(action.Key);
            Release(action.Key);
        }
    }

    /// <summary>At the ladder's foot a step to the side would lead off it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_finger_held_up_climbs_a_ladder(int type)
    {
        ShowLadder(type);
        Down(StickX + 5, StickY + 60);
        Frames(20);
        Assert.True(Gunner.Object.Position is { X: 0, Y: > 0.9f }, $"{Gunner.MainState} at {Gunner.Object.Position}");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void After_a_scene_he_runs_only_while_his_key_is_held(int type)
    {
        Show(type);
        Manager.SetCtlActive(false);
        Press(Actions.MoveRight.Key);
        Manager.SetCtlActive(true);
        Frames(2);
        Assert.Equal(UNITACTION.run, Gunner.MainState);
        Manager.SetCtlActive(false);
        Release(Actions.MoveRight.Key);
        Manager.SetCtlActive(true);
        Frames(2);
        Assert.Equal(UNITACTION.idle, Gunner.MainState);
    }

    [Fact]
    public void A_second_finger_takes_the_stick_over()
    {
        Show(0);
        Down(StickX + 50, StickY, 0);
        Down(StickX - 50, StickY, 1);
        Assert.Equal(DIR.Left, Gunner.Dir);
        Up(0);
        Assert.Equal(UNITACTION.run, Gunner.MainState);
        Up(1);
        Assert.Equal(UNITACTION.idle, Gunner.MainState);
    }

    /// <summary>Opening the bag hides the stick: afterwards it must not follow the finger of before.</summary>
    [Theory]
    [InlineData(UIJoystick.DIR.L_R)]
    [InlineData(UIJoystick.DIR.Up)]
    public void A_hidden_stick_forgets_its_finger(UIJoystick.DIR mode)
    {
        Show(1);
        Display.sc_Joystick.SetMode(mode);
        Down(StickX + 50, StickY);
        Display.Object.On = false;
        Frames(1);
        Display.Object.On = true;
        Assert.Equal((false, -10), (Display.sc_Joystick.isPressed, Display.sc_Joystick.touchId));
        Frames(3);
        Assert.NotEqual(UNITACTION.run, Gunner.MainState);
    }

    [Fact]
    public void A_new_hold_only_ends_the_jump_off_a_wall()
    {
        Show(0);
        Gunner.MainState = UNITACTION.jump;
        Manager.OnClimbJump_Move(DIR.Left);
        Display.sc_Joystick_New.OnPress(true);
        Down(StickX + 50, StickY);
        Assert.False(Manager.bClimbJumpMove);
        Assert.NotEqual(DIR.Right, Manager.MoveJoystickDir);
        Frames(1);
        Assert.Equal(DIR.Right, Manager.MoveJoystickDir);
    }

    [Fact]
    public void A_button_and_its_key_do_the_same()
    {
        Show(0);
        var at = Middle("go_Btn_Array@5");
        Down(at.X, at.Y);
        Assert.Equal(UNITACTION.jump, Gunner.MainState);
        Up();
        Run(1.5f);
        Assert.Equal(UNITACTION.idle, Gunner.MainState);
        Press(Actions.Jump.Key);
        Assert.Equal(UNITACTION.jump, Gunner.MainState);
        Run(1.5f);
        Assert.Equal(UNITACTION.idle, Gunner.MainState);   // one press, one jump
        Release(Actions.Jump.Key);
    }

    [Fact]
    public void A_click_between_two_frames_is_a_shot()
    {
        Show(0);
        Gunner.GunNum[0] = Info.GUNNUM_SMG;
        Data.equipinfo[0] = 0;
        var gun = Display.go_Btn_Array[0].Get<Ctl_Button>()!;
        gun.OnPress(true);
        gun.OnPress(false);
        Assert.True(Gunner.bBtnAttack);
    }

    [Fact]
    public void What_covers_a_button_keeps_its_key_off()
    {
        Show(0);
        var window = new SceneObject("window", Canvas) { Layer = Canvas.Layer }.Add<Sprite>();
        (window.Image, window.Width, window.Height, window.Solid) = ("White", 4000, 2000, true);
        Press(Actions.Jump.Key);
        Assert.Equal(UNITACTION.idle, Gunner.MainState);
    }

    /// <summary>It can't hold a move control and press a button. Who has stood for a while jumps up, but before a wall he still means to get over it.</summary>
    [Theory]
    [InlineData(0, 0.1f, false, true)]
    [InlineData(1, 0.1f, false, true)]
    [InlineData(2, 0.1f, false, true)]
    [InlineData(0, 2, false, false)]
    [InlineData(2, 2, false, false)]
    [InlineData(0, 5, true, true)]
    [InlineData(2, 5, true, true)]
    public void A_mouse_alone_jumps_on_where_it_just_ran(int type, float wait, bool wall, bool goesOn)
    {
        if (wall) Arena.Box(0.6f, 0, 3, 0.35f);
        Show(type);
        var jump = Middle("go_Btn_Array@5");
        Down(type == 2 ? Middle("btn_MoveRight").X : StickX + 50, StickY);
        Frames(10);
        Up();
        Run(wait);
        float x = Gunner.Object.Position.X;
        Down(jump.X, jump.Y);
        Up();
        Frames(20);
        Assert.Equal(goesOn, Gunner.Object.Position.X > x + 0.5f);
    }

    /// <summary>Its other buttons and the wheel work while the left button holds the stick, and the right one fires the left gun too, while its own reloads or he has no other.</summary>
    [Fact]
    public void A_mouse_alone_runs_shoots_strikes_and_jumps_at_once()
    {
        Show(0);
        (Gunner.GunNum[0], Gunner.GunNum[1]) = (Info.GUNNUM_SMG, Info.GUNNUM_SHOTGUN);
        (Data.equipinfo[0], Data.equipinfo[1]) = (0, 1);
        Ctl_Button right = Display.go_Btn_Array[1].Get<Ctl_Button>()!, hammer = Display.go_Btn_Array[2].Get<Ctl_Button>()!;
        Manager.SetStageMaxNum(0, 3);
        Array.Fill(Gunner.CurrentBulletCount, 50);
        Display.go_Btn_Array[0].On = right.Object.On = hammer.Object.On = true;
        Down(StickX + 50, StickY);
        Frames(5);
        Press(Key.RightClick);
        Frames(1);
        Assert.Equal((true, true, UNITACTION.run), (right.bPressed, Gunner.bBtnAttack, Gunner.MainState));
        Gunner.GunBulletRechargeState[1] = true;
        Gunner.bBtnAttack = false;
        Frames(1);
        Assert.True(Gunner.bBtnAttack, "the left gun stands in");
        (Gunner.GunBulletRechargeState[1], Gunner.bBtnAttack, right.Object.On) = (false, false, false);
        Frames(1);
        Assert.True(Gunner.bBtnAttack, "the only gun");
        (Gunner.GunBulletRechargeState[0], Gunner.bBtnAttack) = (true, false);
        Frames(1);
        Assert.False(Gunner.bBtnAttack, "held, it waits for the magazine");
        Release(Key.RightClick);
        Press(Key.RightClick);
        Frames(1);
        Assert.True(Gunner.bBtnAttack, "who presses anew hears why");
        Gunner.GunBulletRechargeState[0] = false;
        right.Object.On = true;
        Release(Key.RightClick);
        Input.Feed.Wheel(-1);
        Frames(1);
        Assert.True(hammer.bPressed);
        Frames(1);
        Assert.False(hammer.bPressed, "a notch is a short press");
        Press(Key.WheelClick);
        Assert.Equal((UNITACTION.jump, true), (Gunner.MainState, Input.UsesPointer));
    }

    [Fact]
    public void A_trigger_that_is_held_waits_for_the_magazine_and_complains_of_nothing()
    {
        Show(0);
        Gunner.GunNum[0] = Info.GUNNUM_SMG;
        Data.equipinfo[0] = 0;
        Display.go_Btn_Array[0].On = true;
        Press(Actions.LeftGun.Key);
        Frames(2);
        Assert.True(Gunner.bBtnAttack);
        (Gunner.GunBulletRechargeState[0], Gunner.bBtnAttack) = (true, false);
        Frames(3);
        Assert.False(Gunner.bBtnAttack);
        Release(Actions.LeftGun.Key);
        Press(Actions.LeftGun.Key);
        Frames(2);
        Assert.True(Gunner.bBtnAttack, "who presses anew hears why");
    }

    [Fact]
    public void A_mouse_alone_jumps_off_a_ladder_where_it_led()
    {
        ShowLadder(0);
        Down(StickX + 2, StickY + 60);
        Frames(20);
        Move(StickX + 60, StickY);
        Up();
        var jump = Middle("btn_ClimbJump");
        Down(jump.X, jump.Y);
        Up();
        Run(2);
        Assert.Equal((UNITACTION.idle, true), (Gunner.MainState, Gunner.Object.Position.X > 0.5f));
    }

    /// <summary>Off a wall he still holds the button that led to it.</summary>
    [Fact]
    public void In_a_jump_that_goes_on_by_itself_only_a_new_press_leads_elsewhere()
    {
        Show(2);
        var right = Middle("btn_MoveRight");
        Down(right.X, right.Y);
        Gunner.OnJump(DIR.Right);
        Manager.OnClimbJump_Move(DIR.Left);
        float x = Gunner.Object.Position.X;
        Frames(5);
        Assert.True(Gunner.Object.Position.X < x - 0.2f);
        Up();
        Down(right.X, right.Y);
        Frames(2);
        Assert.Equal((UNITACTION.jump, DIR.Right), (Gunner.MainState, Gunner.Dir));
    }

    /// <summary>Nobody means to fall down again who holds the stick up to the end.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_finger_held_up_leads_onto_a_wall_and_not_off_it(int type)
    {
        CatchWall(type, 1, 1.5f);
        Run(4);
        Assert.Equal((UNITACTION.idle, DIR.Right, 1.5f), (Gunner.MainState, Gunner.Dir, Gunner.Object.Position.Y));
        Up();
        Down(StickX + 50, StickY);
        Assert.Equal(UNITACTION.run, Gunner.MainState);
    }

    [Fact]
    public void Who_fires_on_as_he_takes_hold_of_a_wall_climbs_it()
    {
        Gunner.GunNum[0] = Info.GUNNUM_SMG;
        CatchWall(0, 1, 1.5f, fires: true);
        Run(4);
        Assert.Equal((DIR.Right, 1.5f), (Gunner.Dir, Gunner.Object.Position.Y));
        Assert.True(Display.go_Btn_Array[0].Get<Ctl_Button>()!.bPressed);
    }

    /// <summary>The lesson tells him to jump to the right: off a wall on that side he would jump into it.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(-1, true)]
    public void The_slider_teaches_the_wall_jump_where_it_leads_on(int side, bool teaches)
    {
        Manager.sc_Tuto = Content.Template("windows/Tuto_View")!.Copy(Canvas).Get<Tuto>();
        CatchWall(1, side, 4);
        Display.sc_Joystick.ShowTuto_Climb();
        bool taught = false;
        for (int i = 0; i < 60; i++)
        {
            Frames(1);
            taught |= Manager.CurrentTuto == TUTOLIST.Climb_Jump_R;
        }
        Assert.Equal(teaches, taught);
    }

    [Fact]
    public void The_climbing_hint_comes_at_each_wall_until_he_has_climbed()
    {
        Manager.sc_Tuto = Content.Template("windows/Tuto_View")!.Copy(Canvas).Get<Tuto>();
        Manager.SetStageMaxNum(0, 1);
        Manager.SetCurrentStageNum(1);
        CatchWall(0, 1, 4);
        var hint = Display.sc_Joystick_New.go_Tuto_Climb!;
        Pause();
        Assert.True(hint.On);
        Up();
        Gunner.OnClimb_Off();
        Run(2);
        Assert.False(hint.On);
        Down(StickX + 50, StickY);
        Frames(3);
        Gunner.OnJump("jump01");
        Frames(6);
        Assert.Equal((true, true), (Gunner.isClimb(), hint.On));
        // he gives the stage up, and the next one begins on its ground
        Manager.ShowTuto_Hide();
        Pause();
        Assert.False(hint.On);

        void Pause()
        {
            Display.Object.On = false;
            Frames(1);
            Display.Object.On = true;
            Frames(1);
        }
    }

    /// <summary>Runs and jumps against it, and holds the stick up.</summary>
    void CatchWall(int type, int side, float top, bool fires = false)
    {
        Arena.Box(side > 0 ? 0.6f : -3, 0, side > 0 ? 3 : -0.6f, top, "CLIMB");
        Show(type);
        if (fires) Display.go_Btn_Array[0].Get<Ctl_Button>()!.OnPress(true);
        Down(StickX + side * 50, StickY);
        Frames(10);
        var jump = Middle("go_Btn_Array@5");
        Down(jump.X, jump.Y, 1);
        Up(1);
        Frames(3);
        Assert.True(Gunner.isClimb(), $"{Gunner.MainState}");
        Move(StickX - side * 2, StickY + 60);
    }

    /// <summary>A scripted scene may take the controls while a finger is down: letting go still counts.</summary>
    [Fact]
    public void A_release_during_a_scene_is_not_lost()
    {
        Show(2);
        var right = Display.Object.Find("btn_MoveRight")!.Get<Ctl_Button>()!;
        right.OnPress(true);
        Manager.SetCtlActive(false);
        right.OnPress(false);
        Manager.SetCtlActive(true);
        Assert.False(right.bPressed);
        Manager.SetCtlActive(false);
        right.OnPress(true);
        Assert.False(right.bPressed);
    }

    [Fact]
    public void Guns_need_a_gun_except_in_the_opening()
    {
        Manager.SetStageMaxNum(0, 3);
        Manager.SetCurrentStageNum(2);
        Manager.btn_GunAttack(DIR.None, 0);
        Assert.False(Gunner.bBtnAttack);
        Manager.SetStageMaxNum(0, 1);
        Manager.SetCurrentStageNum(0);
        Manager.btn_GunAttack(DIR.None, 1);
        Assert.True(Gunner.bBtnAttack);
    }

    [Theory]
    [InlineData(UNITACTION.UpdateOff)]
    [InlineData(UNITACTION.stop)]
    [InlineData(UNITACTION.death)]
    public void Who_is_stopped_hears_nothing(UNITACTION state)
    {
        Gunner.MainState = state;
        Manager.btn_GunAttack(DIR.None, 0);
        Manager.btn_Hammer();
        Manager.btn_Item();
        Manager.btn_Jump();
        Manager.Climb_Up();
        Assert.Equal((state, false), (Gunner.MainState, Gunner.bBtnAttack));
    }

    [Fact]
    public void On_a_path_only_the_direction_is_noted()
    {
        Gunner.OnMoveLerp(Vector3.Zero, new(0, 1, 0), "", "", 1, UNITACTION.idle);
        Manager.btn_Move(DIR.Left);
        Assert.Equal((DIR.Left, DIR.Right), (Manager.MoveJoystickDir, Gunner.Dir));
    }

    [Theory]
    [InlineData(0, 1, 51)]
    [InlineData(0, 10, 60)]
    [InlineData(2, 50, 50)]
    public void Healing_gives_a_part_of_the_whole_and_at_least_one(int type, int amount, int health)
    {
        (Gunner.Hp, Gunner.CurrentHp) = (100, 50);
        Manager.Heal(type, amount);
        Assert.Equal(health, Gunner.CurrentHp);
    }

    /// <summary>Climbing rows by control type.</summary>
    [Theory]
    [InlineData(0, DIR.Up, 4)]
    [InlineData(0, DIR.None, 0)]
    [InlineData(1, DIR.Up, 1)]
    [InlineData(1, DIR.Right, 2)]
    [InlineData(2, DIR.Left, 3)]
    [InlineData(2, DIR.Down, 0)]
    public void Climbing_changes_the_row_of_buttons(int type, DIR dir, int row)
    {
        Show(type);
        Manager.ui_btn_ClimbActive(DIR.None, dir);
        Assert.Equal(row, Array.FindIndex(Display.go_Btn_Root, r => r.On));
        Assert.Single(Display.go_Btn_Root, r => r.On);
    }

    [Fact]
    public void Closing_the_bag_puts_nothing_on()
    {
        World.Put(0, 0, 0, 1);
        Manager.btn_Close_Bag();
        Assert.Equal(-1, Manager.GetItemEquipInfo(EQUIPWEAPON.Gun_0));
    }

    /// <summary>The bag rebuilds what he wears: that must not fill up what he used.</summary>
    [Fact]
    public void A_look_into_the_bag_refills_no_bandage()
    {
        World.Put(0, 0, 0, 1);
        World.Row(379, 0, 0, 0, 0, 3).Put(2, 0, 6, 0);
        (Data.equipinfo[0], Data.equipinfo[6]) = (0, 0);
        World.Skills.SetSkill_Lv((int)Skill_Manager.SKILL.Bandage, 1);
        Content.Template("templates/Catalogue")!.Copy();
        Manager.PlayerWeaponInfo_Init();
        int full = Gunner.EtcItem_BandageCount;
        Assert.True(full > 0);
        (Gunner.EtcItem_BandageCount, Gunner.EtcItem_Time_List[0]) = (full - 1, 4);
        Manager.btn_Close_Bag();
        Assert.Equal((full - 1, 4f, 1f), (Gunner.EtcItem_BandageCount, Gunner.EtcItem_Time_List[0], Clock.Scale));
    }

    [Theory]
    [InlineData(false, 100)]
    [InlineData(true, 40)]
    public void The_health_shown_is_the_gunner_s_own(bool mission, int percent)
    {
        World.Row(499, 1000).Put(0, 0, 0, 1);
        Data.equipinfo[0] = 0;
        (Manager.StageMission, Manager.StageMission_Type, Manager.StageMission_TargetCount) = (mission, Info.StageMission_HpDecrease, percent);
        Manager.bGamePlay = false;
        Manager.PlayerWeaponInfo_Init();
        int all = Gunner.Hp;
        Assert.Equal($"{all * percent / 100:#,##0} / {all:#,##0}", Display.Label_HpAmount.Text);
        Assert.Equal(percent * 0.01f, Display.img_Hp.Fill, 0.01f);
        Manager.bGamePlay = true;
        Gunner.CurrentHp = all / 4;
        Manager.btn_Close_Bag();
        Assert.Equal($"{all / 4} / {all:#,##0}", Display.Label_HpAmount.Text);
    }

    /// <summary>Every swing of the hammer makes a new effect.</summary>
    [Fact]
    public void One_shot_effects_remove_themselves()
    {
        int before = Gunner.Tm.ChildCount;
        Manager.Show_Fx("ShowFx_hammer03", Gunner.Tm);
        Frames(2);
        Assert.Equal(before + 1, Gunner.Tm.ChildCount);
        Run(0.6f);
        Assert.Equal(before, Gunner.Tm.ChildCount);
    }

    void ShowLadder(int type)
    {
        FrontWallTests.Wall(Trigger_climb.TYPE.ClimbFront1, 0, 0.2f, 0, 4);
        Show(type);
    }

    void Show(int type)
    {
        Manager.Ctl_Num = type;
        Manager.SetStageMaxNum(0, 1);
        Manager.SetCurrentStageNum(1);
        Manager.ui_IngameBtnUpdate();
        Manager.ui_Ctl_Init();
        Frames(1);
    }
}
