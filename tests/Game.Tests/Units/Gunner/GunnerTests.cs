using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The gunner as authored, with his figure, clips and shows.</summary>
public class GunnerTests
{
    static (Arena Arena, UnitPlayer Gunner) Enter(int rate = 60)
    {
        Content.AddTypes(typeof(Manager).Assembly);
        ShowFile.Install();
        var arena = new Arena(rate);
        arena.Gunner.Object.Destroy();
        var template = Content.Template("templates/Gunner");
        Assert.True(template, Log.FirstError);
        var gunner = template!.Copy(Vector3.Zero).Get<UnitPlayer>()!;
        arena.Take(gunner);
        return (arena, gunner);
    }

    [Fact]
    public void Has_a_show_for_all_that_he_does_and_a_clip_for_each_of_them()
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        foreach (string name in Arena.Shows) Assert.True(gunner.GetShowListContainsKey(name), name);
        foreach (var state in Enum.GetValues<UNITACTION>()) gunner.MainStateChange(state, true, "");
        foreach (var (name, show) in gunner.ShowList)
            foreach (var step in show.AnimationList)
            {
                var clips = step.Layer ? gunner.sc_UnitAnimation!.AnimationLayerNum : gunner.sc_UnitAnimation!.AnimationNum;
                Assert.True(clips.ContainsKey(step.Ani_Name), $"{name}: {step.Ani_Name}");
            }
        foreach (var bone in Enum.GetValues<BIP>().Where(b => b < BIP.Pivot)) Assert.True(gunner.GetTm(bone), bone.ToString());
        Assert.Equal("", Log.FirstError ?? "");
    }

    [Theory]
    [InlineData(EQUIPWEAPON.Gun_0, "ready02", "idle01", "run01")]
    [InlineData(EQUIPWEAPON.Gun_1, "ready01", "idle01", "run01")]
    [InlineData(EQUIPWEAPON.Hammer, "hammer01_idle", "hammer01_idle", "run_hammer")]
    public void Waits_for_the_dead_with_his_weapon_up(EQUIPWEAPON held, string ready, string calm, string runs)
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 20);
        (gunner.GunNum[0], gunner.GunNum[1]) = (0, 1);
        gunner.sc_ItemAttach!.WeaponEquip_Change(held);
        var figure = gunner.sc_UnitAnimation!.sc_Ani!;
        arena.Seconds(1);
        Assert.Equal(calm, figure.Playing());
        var zombie = Range.NewZombie(2);
        zombie.MainState = UNITACTION.idle;
        arena.Frames(2);
        Assert.Equal(ready, figure.Playing());
        zombie.DamageKill();
        arena.Frames(2);
        Assert.Equal(calm, figure.Playing());
        arena.Seconds(0.1f).Walk = DIR.Left;
        arena.Seconds(0.3f);
        Assert.Equal(runs, figure.Playing());
    }

    [Fact]
    public void Strikes_down_and_up_in_turn_and_has_the_hammer_over_his_shoulder_when_he_takes_his_gun_again()
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 20);
        (gunner.GunNum[0], gunner.GunNum[1]) = (0, 1);
        gunner.HammerType = HAMMERTYPE.Base;
        var (hands, figure) = (gunner.sc_ItemAttach!, gunner.sc_UnitAnimation!.sc_Ani!);
        gunner.SetWeaponEquip(EQUIPWEAPON.Gun_1);
        arena.Seconds(0.5f);
        foreach (string blow in new[] { "idle_hammeratk01", "idle_hammeratk02", "idle_hammeratk01" })
        {
            gunner.SetWeaponEquip(EQUIPWEAPON.Hammer);
            gunner.OnHammer();
            arena.Frames(2);
            Assert.Equal(blow, figure.Playing());
            arena.Seconds(0.95f);
            Assert.Equal(EQUIPWEAPON.Hammer, hands.Equip);
            Vector3 head = Vector3.Transform(new(0, 0, 0.16f), gunner.GetTm(BIP.Hnad_R)!.Matrix) - gunner.UnitPos;
            Assert.True(head.X < 0 && head.Y > 0.3f, $"the hammer is at {head}");
            arena.Seconds(0.05f);
        }
        arena.Seconds(0.2f);
        Assert.Equal((EQUIPWEAPON.Gun_1, "idle01"), (hands.Equip, figure.Playing()));
        // before the next blow can come, he has shot and taken the hammer again
        gunner.SetWeaponEquip(EQUIPWEAPON.Hammer);
        gunner.OnHammer();
        arena.Seconds(0.3f);
        gunner.SetWeaponEquip(EQUIPWEAPON.Gun_1);
        arena.Seconds(0.1f);
        gunner.SetWeaponEquip(EQUIPWEAPON.Hammer);
        gunner.OnHammer();
        arena.Seconds(2);
        Assert.Equal(EQUIPWEAPON.Gun_1, hands.Equip);
        // in the air there is no blow
        gunner.OnJump("jump01");
        gunner.SetWeaponEquip(EQUIPWEAPON.Hammer);
        gunner.OnHammer();
        arena.Seconds(1.5f);
        Assert.Equal((EQUIPWEAPON.Gun_1, "idle01"), (hands.Equip, figure.Playing()));
    }

    /// <summary>His shots leave from where his shoulder is without all that.</summary>
    [Theory]
    [InlineData("Zombie_000_00", 0.3f)]
    [InlineData("Zombie_000_01", 0.45f)]
    [InlineData("Zombie_002", -0.3f)]
    [InlineData("Zombie_003", 0.4f)]
    public void Between_two_blows_the_dead_have_their_hands_on_him_and_not_their_heads_in_him_and_he_gives_way(string kind, float x)
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 20);
        (gunner.GunNum[0], gunner.GunNum[1]) = (0, 1);
        gunner.SetWeaponEquip(EQUIPWEAPON.Gun_0);
        gunner.SetDIr(DIR.Right);
        gunner.SetNoDamage(true, 100);
        var zombie = Content.Template("templates/Prefab/Chr/" + kind)!.Copy(new Vector3(x, 0, 0)).Get<UnitZombie>()!;
        zombie.AttackType = [];
        zombie.MainState = UNITACTION.idle;
        zombie.SetDIr_IgnoreAction(x > 0 ? DIR.Left : DIR.Right);
        arena.Seconds(1);
        var chest = gunner.GetTm(BIP.AimPoint)!;
        float nearest = 9, head = 9, gives = 0, side = MathF.Sign(x);
        for (int i = 0; i < 90; i++)
        {
            arena.Frames(1);
            foreach (var hand in new[] { BIP.Hnad_R, BIP.Hnad_L }) nearest = MathF.Min(nearest, (zombie.GetTm_Pos(hand).X - gunner.UnitPos.X) * side);
            head = MathF.Min(head, (zombie.GetTm_Pos(BIP.Head).X - gunner.UnitPos.X) * side);
            gives = MathF.Max(gives, (gunner.SteadyPos(BIP.AimPoint).X - chest.Position.X) * side);
        }
        Assert.InRange(nearest, -0.12f, 0.2f);
        Assert.True(head > 0.06f, $"its head is {head} from him");
        Assert.True(gives > 0.02f, $"he gives way by {gives}");
    }

    [Fact]
    public void Shows_what_he_does()
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 20);
        arena.Seconds(0.2f).Walk = DIR.Right;
        arena.Seconds(0.3f);
        Assert.Equal(("run01", true), (gunner.sc_UnitAnimation!.sc_Ani!.Playing(), gunner.go_fx_Move!.On));
        gunner.OnJump(DIR.Right);
        arena.Seconds(0.2f);
        Assert.Equal(("jump01_run", false), (gunner.sc_UnitAnimation.sc_Ani.Playing(), gunner.go_fx_Move.On));
        arena.Walk = DIR.None;
        arena.Until(UNITACTION.idle);
        arena.Frames(3);
        Assert.Equal("land", gunner.sc_UnitAnimation.sc_Ani.Playing());
        arena.Seconds(0.7f);
        Assert.Equal("idle01", gunner.sc_UnitAnimation.sc_Ani.Playing());
        Assert.Equal("", Log.FirstError ?? "");
    }

    /// <summary>Whoever asks for the show by its name finds it played, however it looks this time.</summary>
    [Theory]
    [InlineData(0.9f, "land", "land")]
    [InlineData(2, "land", "land_high")]
    [InlineData(0, "damagefly01", "damagefly01")]
    [InlineData(0, "damagefly01", "damagefly01_ahead", 1)]
    public void Lands_and_flies_in_one_show_with_clips_for_each_way(float height, string show, string clip, int blowFrom = -1)
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 20);
        gunner.SetDIr(DIR.Left);
        arena.Seconds(0.5f);
        if (height > 0)
        {
            gunner.SetUnitPos(new(0, height, 0));
            arena.Until(UNITACTION.fall);
            arena.Until(UNITACTION.idle);
        }
        else gunner.OnDamageFly(blowFrom, 1, 0.5f, false);
        arena.Frames(3);
        Assert.Equal((gunner.ShowList[show], clip), (gunner.sc_ShowPlay!.ShowData, gunner.sc_UnitAnimation!.sc_Ani!.Playing()));
        if (height > 0) return;
        arena.Until(() => !gunner.bDamageFly);
        arena.Frames(3);
        Assert.Equal((gunner.ShowList["down01"], clip.Replace("damagefly", "down")), (gunner.sc_ShowPlay.ShowData, gunner.sc_UnitAnimation.sc_Ani.Playing()));
    }

    [Fact]
    public void A_blow_is_seen_on_him_and_holds_up_neither_his_way_nor_his_shots()
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 20);
        gunner.Hp = gunner.CurrentHp = 1000;
        arena.Seconds(0.2f).Walk = DIR.Right;
        arena.Seconds(0.5f);
        float before = arena.Place.X;
        arena.Frames(6);
        float way = arena.Place.X - before, lean = gunner.GetTm_Pos(BIP.Head).X - arena.Place.X;
        gunner.Damage(10, DIR.Left, true);
        before = arena.Place.X;
        arena.Frames(6);
        Assert.True(gunner.CurrentHp < 1000);
        Assert.Equal(way, arena.Place.X - before, 0.001f);
        Assert.Equal((UNITACTION.run, "run01"), (arena.State, gunner.sc_UnitAnimation!.sc_Ani!.Playing()));
        Assert.True(gunner.GetTm_Pos(BIP.Head).X - arena.Place.X < lean - 0.05f);
        Assert.Equal("", Log.FirstError ?? "");
    }

    /// <summary>By a length of it, wherever the blow comes from, and never into a wall.</summary>
    [Theory, InlineData(DIR.Left, 5, true), InlineData(DIR.Right, 5, true), InlineData(DIR.Left, -4.6f, false)]
    public void A_giants_blow_carries_off_his_body_and_not_him(DIR way, float x, bool flies)
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 20);
        Arena.Box(-5.2f, 0, -5, 2);
        gunner.SetUnitPos(new(x, 0, 0));
        arena.Seconds(0.5f);
        float place = arena.Place.X, stood = gunner.GetTm_Pos(BIP.Head).X;
        gunner.Reel(way);
        arena.Seconds(0.3f);
        float carried = (gunner.GetTm_Pos(BIP.Head).X - stood) * (way == DIR.Left ? -1 : 1);
        Assert.True(flies ? carried > 0.35f : MathF.Abs(carried) < 0.05f, $"{carried}");
        Assert.Equal((place, UNITACTION.idle), (arena.Place.X, arena.State));
        arena.Seconds(0.8f);
        Assert.Equal(stood, gunner.GetTm_Pos(BIP.Head).X, 0.05f);
        Assert.Equal("", Log.FirstError ?? "");
    }

    [Fact]
    public void He_falls_dead_while_the_time_stands_still_and_rises_where_he_was()
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 20);
        gunner.SetUnitPos(new(0, 1.5f, 0));
        arena.Frames(2);
        gunner.Death();
        Clock.Scale = 0;
        float height = arena.Place.Y;
        arena.Seconds(1);
        Assert.Equal((height, 0), (arena.Place.Y, MathF.Round(gunner.tm_Chr!.Position.Y, 3)));
        Assert.True(gunner.GetTm_Pos(BIP.Head).Y < 0.25f);
        Clock.Scale = 1;
        gunner.MainStateChange(UNITACTION.idle, true, "");
        arena.Frames(1);
        Assert.Equal(0, gunner.tm_Chr.LocalPosition.Y);
        Assert.Equal(height, arena.Place.Y, 0.05f);

        // whoever gives up instead stands on his feet as the next stage begins
        gunner.SetUnitPos(new(0, 1.5f, 0));
        arena.Frames(2);
        gunner.Death();
        Clock.Scale = 0;
        arena.Seconds(1);
        gunner.MainState = UNITACTION.idle;
        gunner.Init();
        Assert.Equal((0, false), (gunner.tm_Chr.LocalPosition.Y, gunner.sc_UnitAnimation!.sc_Ani!.RealTime));
    }

    /// <summary>Both end an attack without its timer, which is what lowers the arms otherwise.</summary>
    [Theory, InlineData(UNITACTION.fall), InlineData(UNITACTION.death)]
    public void The_arms_come_down_when_a_shot_is_cut_off(UNITACTION by)
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 0.2f);
        Arena.Floor(-5, 20, -1);
        arena.Frames(2).Walk = DIR.Right;
        arena.Frames(2);
        gunner.SetAttackState(true, 5, 1, 1);
        gunner.OnShowLayerPlay("attack_gun03");
        arena.Frames(2);
        Assert.Equal(1, gunner.sc_UnitAnimation!.sc_Ani!.LayerWeight);
        if (by == UNITACTION.death) gunner.Death();
        arena.Until(by);
        arena.Seconds(0.6f);
        Assert.Equal(0, gunner.sc_UnitAnimation.sc_Ani.LayerWeight);
    }

    [Fact]
    public void Running_and_jumping_leaves_nothing_to_collect()
    {
        var (arena, gunner) = Enter();
        using var _ = arena;
        Arena.Floor(-5, 90);
        arena.Track.Capacity = 4000;
        arena.Frames(2).Walk = DIR.Right;
        Round();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Round();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Round()
        {
            for (int i = 0; i < 5; i++)
            {
                gunner.OnJump(DIR.Right);
                arena.Frames(80);
            }
        }
    }
}
