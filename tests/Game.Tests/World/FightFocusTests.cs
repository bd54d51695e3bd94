using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public sealed class FightFocusTests : TheDead
{
    readonly Camera camera;

    public FightFocusTests()
    {
        Screen.Resize(1280, 720);
        Content.AddTypes(typeof(Manager).Assembly);
        var eye = Content.Template("templates/StageCamera")!.Copy(null).Get<NW_Camera>()!.tm_Camer;
        eye.On = true;
        camera = eye.Get<Camera>()!;
        arena.Seconds(2);
    }

    bool IsClose => camera.Size < 1.5f;

    [Theory]
    [InlineData(-2.4f, 0.4f, false, true)]   // has to come into the picture before he can strike
    [InlineData(-2.4f, 4, false, false)]     // throws from beyond the edge
    [InlineData(2.4f, 4, false, true)]       // throws from where he is seen
    [InlineData(-6, 4, false, true)]         // too far away to throw
    [InlineData(1, 0.4f, true, false)]
    public void It_stands_close_unless_that_hides_who_can_strike_him(float x, float reach, bool boss, bool close)
    {
        Assert.True(IsClose);
        var zombie = Standing(x, reach);
        zombie.bBoss = boss;
        arena.Seconds(0.5f);
        Assert.Equal(close, IsClose);
        Assert.InRange(camera.ToViewport(zombie.Tm.Position).X, close ? -1 : 0, 1);
        zombie.Object.On = false;
        arena.Seconds(2);
        Assert.Equal(close, IsClose);
        arena.Seconds(2.5f);
        Assert.True(IsClose);
    }

    [Theory]
    [InlineData(1.5f, 0.5f, false, 50)]
    [InlineData(1.5f, 0.8f, false, 50)]   // a tall one
    [InlineData(0.6f, 1.25f, true, 86)]   // a boss in a leap
    public void Heads_high_up_stay_below_the_displays(float y, float tall, bool boss, float displays)
    {
        var zombie = New(1, y, zombie => (zombie.MoveSpeed_Run, zombie.Size, zombie.bBoss) = (default, new(0.3f, tall), boss));
        zombie.Enabled = false;
        arena.Seconds(2.5f);
        Assert.InRange(camera.ToViewport(new(1, y + tall, 0)).Y, 0.5f, 1 - displays / Interface.Height);
    }

    [Theory, InlineData(2.5f), InlineData(-2.4f)]
    public void From_close_by_it_shows_who_comes_from_either_side(float x)
    {
        var zombie = Standing(x, 0.4f);
        arena.Seconds(1.2f);
        Assert.True(IsClose);
        Assert.InRange(camera.ToViewport(zombie.Tm.Position).X, 0.02f, 0.98f);
    }

    [Theory]
    [InlineData(-3.4f, true)]
    [InlineData(3.6f, true)]
    [InlineData(-6, false)]
    public void A_boss_who_falls_near_the_gunner_does_so_in_the_picture(float x, bool seen)
    {
        var boss = Standing(x, 0.4f);
        boss.bBoss = true;
        arena.Seconds(0.5f);
        float before = camera.ToViewport(arena.Gunner.Tm.Position).X;
        boss.DamageKill();
        arena.Seconds(0.6f);
        float now = camera.ToViewport(arena.Gunner.Tm.Position).X;
        Assert.Equal(seen, camera.ToViewport(boss.Tm.Position).X is > 0.1f and < 0.9f);
        Assert.InRange(now, seen ? 0.15f : before - 0.01f, seen ? 0.85f : before + 0.01f);
        boss.Object.On = false;
        arena.Seconds(2);
        Assert.Equal(before, camera.ToViewport(arena.Gunner.Tm.Position).X, 0.01f);
    }

    [Theory, InlineData(-1), InlineData(1)]
    public void The_gunner_keeps_his_place_in_the_picture_while_a_hurt_boss_is_left_behind(int side)
    {
        var boss = Standing(side * 2, 0.4f);
        boss.bBoss = true;
        boss.CurrentHp.SubCount(new Kb_BicInt(boss.CurrentHp.GetHp() / 2));
        arena.Seconds(2);
        float place = camera.ToViewport(arena.Gunner.Tm.Position).X;
        for (float away = 2; away < 4.2f; away += 0.03f)
        {
            boss.Tm.Position = new(side * away, 0, 0);
            arena.Frames(1);
            Assert.Equal(place, camera.ToViewport(arena.Gunner.Tm.Position).X, 0.01f);
        }
    }

    [Fact]
    public void A_stage_that_is_left_while_its_boss_falls_leaves_nothing_to_the_next()
    {
        Vector3 before = Begin();
        arena.Seconds(2);
        var boss = Standing(3.6f, 0.4f);
        boss.bBoss = true;
        arena.Seconds(2);
        boss.DamageKill();
        arena.Seconds(0.6f);
        boss.Object.On = false;
        Vector3 next = Begin();
        Assert.Equal((before.X, before.Y), (next.X, next.Y));

        Vector3 Begin()
        {
            camera.Object.On = false;
            camera.Object.GetAbove<NW_Camera>()!.Init(arena.Gunner.Tm.Position);
            camera.Object.On = true;
            arena.Seconds(0.1f);
            return camera.ToViewport(arena.Gunner.Tm.Position);
        }
    }

    [Fact]
    public void The_wider_picture_keeps_the_floor_s_place_in_a_fight_and_shows_what_is_below_in_a_fall()
    {
        float Floor() => camera.ToViewport(default).Y;
        float before = Floor();
        var thrower = Standing(-2.4f, 4);
        for (int frame = 0; frame < 60; frame++)
        {
            arena.Frames(1);
            Assert.Equal(before, Floor(), 0.005f);
        }
        Assert.False(IsClose);
        thrower.Object.On = false;
        arena.Seconds(5);
        Assert.True(IsClose);
        arena.Gunner.Enabled = false;
        arena.Gunner.MainState = UNITACTION.fall;
        foreach (float height in new[] { 1.2f, 0 })
        {
            arena.Gunner.Tm.Position = new(0, height, 0);
            arena.Seconds(0.5f);
        }
        Assert.False(IsClose);
        Assert.True(Floor() > before + 0.08f, $"{before} {Floor()}");
    }

    [Fact]
    public void A_window_that_opens_makes_the_picture_not_jump()
    {
        camera.Object.On = false;
        camera.Size = Info.CameraSize;
        camera.Object.On = true;
        arena.Frames(1);
        Assert.True(IsClose);
    }

    [Fact]
    public void Outside_play_the_picture_is_whole_and_the_town_recedes_only_in_a_fight()
    {
        Assert.Equal(0, ShaderGlobals.GetFloat(ShaderGlobals.Recede));
        Standing(1.5f, 0.4f);
        arena.Seconds(1);
        Assert.InRange(ShaderGlobals.GetFloat(ShaderGlobals.Recede), 0.3f, 0.9f);
        arena.Seconds(1);
        Assert.Equal(1, ShaderGlobals.GetFloat(ShaderGlobals.Recede));
        New(1.5f, 0, zombie => (zombie.bBoss, zombie.MoveSpeed_Run) = (true, default));
        arena.Seconds(2);
        Assert.True(ShaderGlobals.GetFloat(ShaderGlobals.Recede) > 1.5f, "a boss's landmark sinks farther");
        Game.SetGamePlayActive(false);
        arena.Seconds(0.5f);
        Assert.Equal(1.7f, camera.Size, 0.01f);
        camera.Object.On = false;
        Assert.Equal(0, ShaderGlobals.GetFloat(ShaderGlobals.Recede));
    }

    [Fact]
    public void The_town_behind_a_boss_is_calm_until_he_has_fallen_and_a_little_less_so_behind_a_crowd()
    {
        float After(float seconds)
        {
            arena.Seconds(seconds);
            return ShaderGlobals.GetFloat("_Hush");
        }
        var first = Standing(1.5f, 0.4f);
        Assert.Equal(0, After(1));
        UnitZombie[] others = [.. new[] { 0.9f, 1.1f, 1.3f, 1.8f }.Select(x => Standing(x, 0.4f))];
        Assert.InRange(After(0.5f), 0.05f, 0.4f);
        float crowd = After(1.5f);
        Assert.InRange(crowd, 0.6f, 0.99f);
        Assert.False(FightFocus.IsBossAbout);
        foreach (var other in others) other.Object.On = false;
        // the next may come soon: no room flickers with a fight
        Assert.Equal(crowd, After(2.8f));
        Assert.Equal(0, After(2));
        first.bBoss = true;
        Assert.Equal(1, After(2));
        Assert.True(FightFocus.IsBossAbout);
        // while he talks play stands
        Game.SetGamePlayActive(false);
        Assert.Equal(1, After(1));
        Game.SetGamePlayActive(true);
        first.DamageKill();
        Assert.Equal(0, After(5));
    }

    [Fact]
    public void The_light_behind_a_boss_comes_softly_even_out_of_a_crowd_and_follows_slowly()
    {
        (float X, float Much) Light() => (ShaderGlobals.GetFloats("_Lit")[0], ShaderGlobals.GetFloats("_Lit")[2]);
        UnitZombie[] crowd = [.. new[] { 0.9f, 1.1f, 1.3f, 1.8f }.Select(x => Standing(x, 0.4f))];
        arena.Seconds(1);
        Assert.Equal(0, Light().Much);
        crowd[0].bBoss = true;
        arena.Seconds(0.1f);
        Assert.InRange(Light().Much, 0.001f, 0.2f);
        arena.Seconds(2);
        Assert.Equal(1, Light().Much);
        float before = Light().X;
        // another place of the boss, as after a leap
        (crowd[0].bBoss, crowd[3].bBoss) = (false, true);
        arena.Seconds(0.1f);
        Assert.InRange(Light().X - before, 0.01f, 0.4f);
        crowd[3].DamageKill();
        arena.Seconds(2);
        Assert.Equal(0, Light().Much);
    }

    [Fact]
    public void What_passes_before_the_viewer_makes_way_for_who_is_behind_it_for_the_keys_and_for_a_boss()
    {
        Game.sc_Camera = camera.Object.GetAbove<NW_Camera>()!;
        var layer = new SceneObject("Near").Add<NearLayer>();
        const float Aside = 1.6f;
        layer.Add("near_grass", camera.Object.Position.X + Aside, 1);
        layer.Add("near_grass", camera.Object.Position.X, 1);
        var all = new List<Model>();
        layer.Object.AllBelow(all);
        var (grass, middle) = (all[0], all[1]);
        arena.Seconds(1);
        float up = Up(grass);
        Assert.InRange(up, 0.1f, 0.3f);
        Assert.InRange(Up(middle), -0.01f, 0.01f);
        var zombie = Standing(0.5f, 0.4f);
        arena.Seconds(1);
        Assert.Equal(up, Up(grass), 0.01f);
        var climber = New(Aside, -0.8f, zombie => zombie.MoveSpeed_Run = default);
        climber.Enabled = false;
        arena.Seconds(1);
        Assert.InRange(Up(grass), -0.01f, 0.01f);
        Assert.Equal(1, grass.Tint.A);
        climber.Object.On = false;
        zombie.bBoss = true;
        arena.Seconds(1);
        Assert.False(grass.Object.On);

        // how much of the picture it reaches into from below
        float Up(Model model) => camera.ToViewport(model.Object.Position + new Vector3(0, model.Data!.High.Y * model.Object.LocalScale.Y, 0)).Y;
    }

    static UnitZombie Standing(float x, float reach) =>
        New(x, 0, zombie => (zombie.AttackType, zombie.MoveSpeed_Run) = ([Attack(far: reach)], default));

    [Fact]
    public void What_lies_about_dims_while_the_dead_are_near()
    {
        var coin = Content.Template("templates/stage/Coin")!.Copy(new Vector3(5, 0, 0));
        coin.On = true;
        var look = coin.GetBelow<Model>()!;
        arena.Seconds(0.1f);
        Assert.Equal(1, look.Tint.R);
        var zombie = Standing(1, 0.4f);
        arena.Seconds(1);
        Assert.InRange(look.Tint.R, 0.3f, 0.9f);
        zombie.Object.On = false;
        arena.Seconds(5);
        Assert.Equal(1, look.Tint.R);
    }

    [Theory, InlineData(1), InlineData(-1)]
    public void A_burst_flies_away_from_the_gunner(int side)
    {
        var burst = new SceneObject("burst") { Position = new(side, 0, 0) };
        burst.Add<FromGunner>();
        arena.Seconds(0.1f);
        Assert.Equal(side, burst.Right.X, 0.01f);
    }
}
