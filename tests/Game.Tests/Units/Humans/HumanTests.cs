using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class HumanTests
{
    static Arena NewArena()
    {
        var arena = Range.New();
        arena.Manager.bNpcActive = true;
        return arena;
    }

    static UnitNpc NewHuman(float x, DIR move, bool enemy = false, bool jump = true)
    {
        UnitNpc human;
        using (World.Build())
        {
            human = Arena.NewUnit<UnitNpc>(UNITTYPE.Npc, x, 0);
            (human.MoveType, human.bEnemy, human.CtlType) = (move, enemy, CTLTYPE.None);
        }
        human.bJump = jump;
        human.SetArmorStat(100, 10);
        return human;
    }

    [Fact]
    public void A_companion_follows_and_rests_far_ahead()
    {
        using var arena = NewArena();
        var behind = NewHuman(-4, DIR.Follow);
        var ahead = NewHuman(7, DIR.Left);
        arena.Seconds(5);
        Assert.InRange(behind.Object.Position.X, -1.1f, -0.9f);
        Assert.Equal((7, false), (ahead.Object.Position.X, ahead.bUpdate));
        ahead.Damage(50, DIR.Left, true);
        Assert.Equal(100, ahead.CurrentHp);

        arena.Manager.SetNpcActive(false);
        arena.Gunner.SetUnitPos(new(3, 0, 0));
        arena.Seconds(1);
        Assert.InRange(behind.Object.Position.X, -1.1f, -0.9f);
        arena.Manager.SetNpcActive(true);
        arena.Seconds(3);
        Assert.InRange(behind.Object.Position.X, 1.9f, 2.1f);
        Assert.True(ahead.Object.Position.X < 7);
    }

    /// <summary>Whichever way he looks, also while he turns.</summary>
    [Fact]
    public void A_companion_is_seen_behind_the_gunner_and_the_dead()
    {
        using var arena = NewArena();
        var human = NewHuman(-4, DIR.Follow);
        human.tm_Chr = new SceneObject("tm_Chr", human.Object);
        human.Init();
        foreach (float gunner in new[] { 0f, -4, 0 })
        {
            arena.Gunner.SetUnitPos(new(gunner, 0, 0));
            for (int i = 0; i < 30; i++)
            {
                Assert.InRange(human.tm_Chr.Position.Z, 0.25f, 0.4f);
                arena.Seconds(0.1f);
            }
            Assert.Equal(gunner < 0 ? DIR.Left : DIR.Right, human.Dir);
        }
    }

    /// <summary>As long as one of them stands where it does, and not in the gunner's way.</summary>
    [Fact]
    public void Whom_the_dead_would_hide_steps_out_before_them()
    {
        using var arena = NewArena();
        var human = NewHuman(2, DIR.None);
        human.tm_Chr = new SceneObject("tm_Chr", human.Object);
        human.Init();
        var zombie = Range.NewZombie(2.1f);
        zombie.Sleep = true;
        arena.Seconds(1.5f);
        Assert.True(human.tm_Chr.Position.Z < zombie.Object.Position.Z + zombie.Figure.Aside.Z, $"seen at {human.tm_Chr.Position.Z}");
        Assert.Equal(2, human.UnitPos.X, 3);
        zombie.Object.On = false;
        arena.Seconds(2.5f);
        Assert.InRange(human.tm_Chr.Position.Z, 0.25f, 0.4f);
    }

    [Theory, InlineData(0), InlineData(-0.2f), InlineData(0.1f)]
    public void Friends_who_stop_on_one_spot_are_seen_side_by_side(float between)
    {
        using var arena = NewArena();
        UnitNpc[] friends = [NewHuman(2, DIR.None), NewHuman(2 + between, DIR.None)];
        foreach (var friend in friends)
        {
            friend.tm_Chr = new SceneObject("tm_Chr", friend.Object);
            friend.Init();
        }
        arena.Seconds(2);
        Assert.True(MathF.Abs(friends[0].tm_Chr!.Position.X - friends[1].tm_Chr!.Position.X) > 0.4f);
        Assert.Equal((2, 2 + between), (friends[0].UnitPos.X, friends[1].UnitPos.X));
    }

    /// <summary>Its unit stays where it stopped, whichever way it looks.</summary>
    [Theory, InlineData(0.1f, 0.78f), InlineData(-0.1f, -0.78f), InlineData(0, 0.78f), InlineData(0.1f, -0.78f, 0.4f), InlineData(0.9f, 0.9f)]
    public void A_companion_gives_the_gunner_no_second_head(float stands, float seen, float wall = 9)
    {
        using var arena = NewArena();
        Arena.Box(wall, 0, wall + 0.2f, 2);
        var human = NewHuman(stands, DIR.Follow);
        human.tm_Chr = new SceneObject("tm_Chr", human.Object);
        human.Init();
        foreach (var way in new[] { DIR.Left, DIR.Right })
        {
            human.SetDIr(way, Info.GetRotationDir(way));
            arena.Seconds(2);
            Assert.Equal(stands, human.UnitPos.X, 3);
            Assert.Equal(seen, human.tm_Chr.Position.X, 3);
        }
    }

    /// <summary>Nor does it stand between the two, or go back to its place while he is there.</summary>
    [Theory, InlineData(1.4f, 1.4f), InlineData(0.5f, 1.2f), InlineData(-0.5f, 0.8f), InlineData(0.1f, 4)]
    public void A_companion_is_not_seen_in_a_boss(float stands, float boss)
    {
        using var arena = NewArena();
        var human = NewHuman(stands, DIR.None);
        human.tm_Chr = new SceneObject("tm_Chr", human.Object);
        human.Init();
        human.SetDIr(DIR.Right, Info.GetRotationDir(DIR.Right));
        var giant = Range.NewZombie(boss);
        (giant.bBoss, giant.Size) = (true, new(0.6f, 1.2f));
        for (int i = 0; i < 4; i++)
        {
            arena.Seconds(1);
            float seen = human.tm_Chr.Position.X, his = arena.Gunner.UnitPos.X, its = giant.UnitPos.X;
            if (i == 0) continue;
            Assert.Equal(stands, human.UnitPos.X, 3);
            Assert.True(MathF.Abs(seen - its) > 0.4f && MathF.Abs(seen - his) > 0.7f, $"he at {his}, the boss at {its}, she at {seen}");
            if (MathF.Abs(its - his) < 1.5f) Assert.False(seen > MathF.Min(his, its) && seen < MathF.Max(his, its), $"he at {his}, the boss at {its}, she at {seen}");
        }
    }

    /// <summary>Its figure has stepped out of a boss: it shoots, and the dead see it, from where it stands itself.</summary>
    [Theory, InlineData(0.5f, 1.2f), InlineData(0.9f, 1.2f)]
    public void Where_a_companion_is_seen_changes_no_fight(float stands, float boss)
    {
        using var arena = NewArena();
        var human = NewHuman(stands, DIR.None);
        human.tm_Chr = new SceneObject("tm_Chr", human.Object);
        foreach (var bone in new[] { BIP.AimPoint, BIP.Pelvis })
            human.Tm_List![(int)bone] = new SceneObject(bone.ToString(), human.tm_Chr) { LocalPosition = new(0, 0.3f, 0) };
        human.Init();
        human.SetGunStat(0, new(100), new(100), 0.3f);
        human.SetAttackActive(false);
        human.SetDIr(DIR.Right);
        var giant = Range.NewZombie(boss);
        (giant.bBoss, giant.Size) = (true, new(0.6f, 1.2f));
        arena.Seconds(2);
        Assert.True(MathF.Abs(human.tm_Chr.Position.X - stands) > 0.2f);
        human.Attack(0, DIR.None);
        Assert.Equal(Range.Health - 100, giant.CurrentHp.GetInt());

        Arena.Box(stands - 0.1f, 0.05f, stands + 0.1f, 0.45f, "Human", "Ignore Raycast", human.Object);
        giant.SetDIr(DIR.Left);
        arena.Gunner.BlockNum = giant.BlockNum + 1;
        Assert.True(giant.GetAttackActive_Ray(ENEMYATTACK.Short));
    }

    [Fact]
    public void Humans_jump_over_low_walls_and_gaps_or_stop_there()
    {
        using var arena = Range.New(-20, -3);
        arena.Manager.bNpcActive = true;
        Arena.Floor(-2.4f, 20);
        Arena.Box(-5.1f, 0, -5, 0.25f);
        var jumper = NewHuman(-6, DIR.Right);
        var walker = NewHuman(-4, DIR.Right, jump: false);
        arena.Seconds(5);
        Assert.True(jumper.Object.Position.X > -2, $"{jumper.MainState} at {jumper.Object.Position}");
        Assert.InRange(walker.Object.Position.X, -3.5f, -2.9f);
    }

    /// <summary>With either of the player's control schemes.</summary>
    [Theory, InlineData(0), InlineData(1)]
    public void A_human_climbs_a_side_wall_and_pulls_itself_over(int controls)
    {
        using var arena = NewArena();
        arena.Manager.Ctl_Num = controls;
        Arena.Box(-4, 0, -3.7f, 1.5f, "CLIMB");
        Arena.Box(-3.7f, 0, -1, 1.5f);
        var human = NewHuman(-5, DIR.Right);
        arena.Until(() => human.Object.Position.X > -3);
        Assert.Equal((1.5f, UNITACTION.run), (human.Object.Position.Y, human.MainState));
    }

    [Theory]
    [InlineData(Trigger_climb.TYPE.ClimbFront1, 0.2f, 0, 3)]
    [InlineData(Trigger_climb.TYPE.ClimbFront2, 1, 0.85f, 1.15f)]
    public void A_human_whose_jump_catches_a_front_wall_goes_on(Trigger_climb.TYPE type, float width, float bottom, float top)
    {
        using var arena = NewArena();
        FrontWallTests.Wall(type, -4, width, bottom, top);
        Arena.Box(-4, 0, -3.9f, 0.25f);
        var human = NewHuman(-5, DIR.Right);
        arena.Until(human.isClimb);
        arena.Until(() => human.Object.Position.X > -2);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_human_who_is_held_back_does_not_run_on_the_spot(bool waits)
    {
        using var arena = NewArena();
        var human = NewHuman(-5, DIR.Right);
        arena.Until(() => human.MainState == UNITACTION.run);
        if (waits) human.SetWatingPlayer(SHOWNPCEVENTKEY.Npc_WatingPlayer_KeyNum, 15);
        else human.SetMoveActive(false, 15);
        arena.Frames(2);
        Assert.Equal(UNITACTION.idle, human.MainState);
    }

    [Fact]
    public void A_companion_turns_back_from_a_wall()
    {
        using var arena = NewArena();
        Arena.Box(0, 0, 0.5f, 4);
        arena.Gunner.SetUnitPos(new(3, 0, 0));
        var human = NewHuman(-2, DIR.Follow, jump: false);
        arena.Seconds(3);
        Assert.InRange(human.Object.Position.X, -0.5f, 0);
        arena.Gunner.SetUnitPos(new(-5, 0, 0));
        arena.Seconds(4);
        Assert.InRange(human.Object.Position.X, -4.1f, -3.9f);
    }

    [Fact]
    public void Waits_end_by_distance_or_story_key()
    {
        using var arena = NewArena();
        var near = NewHuman(-3, DIR.Right);
        var keyed = NewHuman(-3, DIR.Right);
        near.SetWatingPlayer(SHOWNPCEVENTKEY.Npc_WatingPlayer_Dist, 15);
        keyed.SetWatingPlayer(SHOWNPCEVENTKEY.Npc_WatingPlayer_KeyNum, 15);
        arena.Seconds(1);
        Assert.Equal((-3, -3), (near.Object.Position.X, keyed.Object.Position.X));
        arena.Gunner.SetUnitPos(new(-1.6f, 0, 0));
        arena.Seconds(0.2f);
        Assert.Equal((false, true), (near.bWatingPlayer, keyed.bWatingPlayer));
        arena.Manager.SetEventKey(15, 1);
        arena.Seconds(0.2f);
        Assert.False(keyed.bWatingPlayer);
    }

    /// <summary>Without his companion the gunner gives up; a hostile human just dies.</summary>
    [Theory]
    [InlineData(true, MENU.Loading)]
    [InlineData(false, MENU.YouDie)]
    public void Hits_hurt_and_kill(bool enemy, MENU mode)
    {
        using var arena = NewArena();
        var human = NewHuman(-3, DIR.None, enemy);
        arena.Frames(2);
        human.Damage(5, DIR.Left, true);
        human.Damage(50, DIR.Left, true);
        Assert.Equal(100, human.CurrentHp);
        arena.Seconds(0.15f);
        human.Damage(50, DIR.Left, true);
        Assert.Equal(60, human.CurrentHp);
        arena.Seconds(0.15f);
        human.Damage(500, DIR.Left, true);
        Assert.Equal((UNITACTION.death, mode), (human.MainState, arena.Manager.Mode));
        Assert.Equal(UNITACTION.idle, arena.State);
    }

    /// <summary>The smaller offer, too, buys back whose fall ended the game. The gunner loses
    /// neither health nor his controls, even in the middle of a step up.</summary>
    [Fact]
    public void A_fallen_companion_gets_up_when_the_gunner_goes_on()
    {
        using var arena = NewArena();
        var human = NewHuman(-3, DIR.None);
        arena.Gunner.OnClimbUp(-1f);
        arena.Frames(2);
        human.Damage(500, DIR.Left, true);
        new SceneObject("window").Add<YouDie>().OnResurrection(0);
        Assert.Equal((50, UNITACTION.idle, 100), (human.CurrentHp, human.MainState, arena.Gunner.CurrentHp));
        arena.Seconds(1);
        Assert.Equal((false, UNITACTION.climb_ing), (arena.Gunner.GetMoveLerpActive(), arena.State));
    }

    [Theory]
    [InlineData(-5, 5, -0.42f)]       // in the open: behind him
    [InlineData(-0.3f, 5, 0.42f)]     // a pit behind him
    [InlineData(-0.3f, 0.3f, 0)]      // one on either side
    [InlineData(-5, 5, 0.42f, -0.4f)]     // a wall behind him
    [InlineData(-5, 0.3f, 0, -0.4f)]
    public void The_companion_comes_beside_who_calls_her(float left, float right, float beside, float wall = -9)
    {
        using var arena = new Arena();
        Arena.Floor(left, right);
        Arena.Box(wall - 0.2f, 0, wall, 2);
        var companion = arena.Manager.sc_D = NewHuman(3, DIR.None);
        companion.ComeTo(default, DIR.Right);
        Assert.Equal(beside, companion.UnitPos.X, 3);
        Assert.Equal(companion.UnitPos.X, companion.Beside);
    }

    /// <summary>In a stage whose zombies hit for 1 to 5, beside a gunner with 60.</summary>
    [Theory]
    [InlineData(false, false, 20)]
    [InlineData(false, true, 200)]
    [InlineData(true, false, 120)]
    [InlineData(true, true, 120)]
    public void Health_goes_by_the_gunner_or_by_the_zombies(bool gunner, bool zombies, int health)
    {
        using var arena = NewArena();
        arena.Gunner.Hp = 60;
        var info = NewHuman(1, DIR.None).Object.Add<UnitNpcInfo>();
        (info.HpDef_PlayerCopy, info.HpDef_ZombiePowerMul) = (gunner, zombies);
        info.SetStat();
        Assert.Equal((health, health), (info.sc_UnitNpc!.Hp, info.sc_UnitNpc.CurrentHp));
    }

    /// <summary>As she comes, hops and builds, whichever way he looks and she looked before.</summary>
    [Theory]
    [InlineData(DIR.Right, DIR.Left)]
    [InlineData(DIR.Left, DIR.Left)]
    [InlineData(DIR.Right, DIR.Right)]
    [InlineData(DIR.Left, DIR.Right)]
    public void The_called_companion_is_never_seen_in_the_gunner(DIR his, DIR hers)
    {
        using var arena = NewArena();
        var dee = Content.Template("templates/Companion")!.Copy(new System.Numerics.Vector3(5, 0, 0)).Get<UnitNpc>()!;
        arena.Manager.sc_D = dee;
        dee.SetDIr(hers);
        arena.Gunner.SetDIr(his);
        dee.ComeTo(arena.Place, his);
        dee.MainStateChange(UNITACTION.idle, true, "");
        dee.SetArmorStat(1000, 0);
        dee.SpawnDuration(10);
        dee.Object.On = true;
        dee.OnJump(his);
        dee.btn_Create_LadderUp(0);
        int back = his == DIR.Left ? 1 : -1;
        for (int i = 0; i < 150; i++)
        {
            arena.Frames(1);
            float away = (dee.tm_Chr!.Position.X - arena.Place.X) * back;
            Assert.True(away > 0.6f, $"{away} behind him after {i} frames, her unit at {dee.UnitPos.X}, {dee.MainState}");
        }
    }

    /// <summary>However little health it has.</summary>
    [Theory]
    [InlineData(1000)]
    [InlineData(20)]
    public void The_called_companion_leaves_by_itself(int hp)
    {
        using var arena = NewArena();
        var companion = NewHuman(1, DIR.None);
        companion.SkillNpc = true;
        arena.Manager.sc_D = companion;
        companion.SetArmorStat(hp, 0);
        companion.SpawnDuration(5);
        arena.Seconds(1.5f);
        Assert.True(companion.Object.On);
        arena.Seconds(4);
        Assert.False(companion.Object.On);
    }

    /// <summary>The figure of a show: it walks after the gunner, and a show may move it.</summary>
    [Fact]
    public void A_figure_follows_and_is_moved()
    {
        using var arena = NewArena();
        UnitManequin figure;
        using (World.Build())
        {
            var o = new SceneObject("figure") { LocalPosition = new(-4, 0, 0) };
            figure = o.Add<UnitManequin>();
            figure.sc_ShowPlay = o.Add<ShowPlay>();
            figure.Option = [UnitManequin.OPTION.Follow_Pc];
        }
        arena.Seconds(1);
        Assert.Equal((UNITACTION.run, -2.5f), (figure.Action, MathF.Round(figure.Object.Position.X, 2)));
        arena.Seconds(2);
        Assert.Equal(UNITACTION.idle, figure.Action);
        Assert.InRange(figure.Object.Position.X, -1.03f, -0.97f);
        figure.OnMoveLerp(new(0, 2, 0), 2);
        arena.Seconds(1);
        Assert.Equal(1, figure.Object.Position.Y, 1);
        arena.Seconds(1.5f);
        Assert.Equal(2, figure.Object.Position.Y);
    }

    /// <summary>Only her body does: she herself stands as she came.</summary>
    [Theory, InlineData(-3), InlineData(-1)]
    public void The_companion_faces_danger_ducks_under_shots_and_cheers_at_the_end(float danger)
    {
        Content.AddTypes(typeof(Manager).Assembly);
        ShowFile.Install();
        using var arena = NewArena();
        var dee = Content.Template("templates/Companion")!.Copy(new System.Numerics.Vector3(-2, 0, 0)).Get<UnitNpc>()!;
        dee.Object.On = true;
        dee.SetArmorStat(100, 0);
        dee.MainStateChange(UNITACTION.idle, true, "");
        arena.Seconds(0.5f);
        var (place, turn, dir) = (dee.Tm.Position, dee.Tm.Rotation, dee.Dir);
        var animator = dee.Object.GetBelow<FigureAnimator>()!;
        Assert.Equal("idle01", animator.Playing());
        Content.Template("windows/HealthBars")!.Copy();
        float standing = HealthBar();

        var zombie = Range.NewZombie(danger);
        zombie.MainState = UNITACTION.idle;
        arena.Frames(2);
        Assert.Equal("alert01", animator.Playing());
        Assert.True(dee.tm_Chr!.Right.X * (danger + 2) > 0);

        arena.Gunner.SetDIr(DIR.Left);
        arena.Gunner.Attack(0, DIR.None);
        arena.Frames(2);
        Assert.Equal("duck01", animator.Playing());
        arena.Seconds(0.2f);
        Assert.InRange(HealthBar(), 0.3f, standing - 0.08f);
        arena.Seconds(1.3f);
        Assert.Equal("alert01", animator.Playing());

        zombie.DamageKill();
        arena.Frames(2);
        Assert.Equal("pose_cheer", animator.Playing());
        arena.Seconds(2);
        Assert.Equal("idle01", animator.Playing());
        Assert.Equal((place, turn, dir), (dee.Tm.Position, dee.Tm.Rotation, dee.Dir));

        float HealthBar()
        {
            dee.ui_HpUpdate();
            var follow = dee.sc_HpBar!.sc_Follow;
            follow.TargetPosUpdate();
            return follow.AttachPos.Y;
        }
    }

    /// <summary>Everybody as authored: with a figure, a gun in the hand and shows for all they do.</summary>
    [Fact]
    public void Authored_humans_have_what_they_need()
    {
        Content.AddTypes(typeof(Manager).Assembly);
        ShowFile.Install();
        using var arena = NewArena();
        Content.Template("templates/Catalogue")!.Copy(default(System.Numerics.Vector3));
        string[] names = [.. Enumerable.Range(1, 6).Select(n => $"templates/Prefab/Chr/Npc_{n:000}"), "templates/Companion"];
        foreach (string name in names)
        {
            var template = Content.Template(name);
            Assert.True(template, Log.FirstError);
            var human = template!.Copy(new System.Numerics.Vector3(-2, 0, 0)).Get<UnitNpc>()!;
            human.Object.On = true;
            human.Get<UnitNpcInfo>()!.SetStat();
            Assert.True(human.Hp > 0);
            Assert.Equal(human.Get<UnitNpcInfo>()!.Attack, (bool)human.sc_ItemAttach!.GetEquipItem_Dummy()!);
            if (human.Get<UnitNpcInfo>()!.Attack)
            {
                // tall or short, they meet the same bodies
                arena.Seconds(0.3f);
                human.Attack(0, DIR.None);
                Assert.InRange(human.GetTm(BIP.CastPoint_0)!.Position.Y - human.GetPosition().Y, 0.27f, 0.3f);
            }
            human.MainStateChange(UNITACTION.run, true, "");
            foreach (string show in new[] { "jump01", "climbfront_dangle", "climbfront2_move_l", "climbfront2_move_r", "push01_move", "sit01_move", "sit01_idle" })
                human.OnShowPlay(show, false);
            if (human.SkillNpc) human.OnShowPlay("create01", false);
            arena.Seconds(0.3f);
            Assert.Equal("", Log.FirstError ?? "");
            human.Object.Destroy();
        }
    }
}
