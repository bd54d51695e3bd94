using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The icons, bars and gauges over a stage, made from their real templates.</summary>
public sealed class IconTests : DisplayTest
{
    readonly IconList icons;
    readonly SceneObject zombie;

    public IconTests()
    {
        zombie = new("zombie") { Position = new(1, 0, 0) };
        icons = Content.Template("windows/Icons")!.Copy(Canvas).Get<IconList>()!;
        Manager.sc_IconList = icons;
        icons.Init();
        icons.Spawn_Init();
        Log.Clear();
    }

    [Fact]
    public void Every_kind_that_is_shown_has_its_icons()
    {
        for (var type = IconList.TYPE.Bullet; type <= IconList.TYPE.Text_Tuto_ClimbJump; type++)
        {
            if (type is IconList.TYPE.SpeechBubble or IconList.TYPE.Hint or IconList.TYPE.Empty1 or IconList.TYPE.Damage_WeakPoint
                or IconList.TYPE.Damage_Shadow or IconList.TYPE.Damage_WeakPoint_Shadow) continue;
            int n = icons.ShowIcon_Follow(type, zombie, 0.5f, -1);
            Assert.True(n == 0 && icons.GetIcon_SceneObject(type, n).Active, type.ToString());
        }
        Assert.Equal((5, 10), (icons.sc_SpeechBubble_List.Count, icons.sc_Hint_List.Count));
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void With_all_icons_shown_the_first_is_taken_over()
    {
        int[] taken = [.. Enumerable.Range(0, 6).Select(i => icons.ShowIcon(IconList.TYPE.Door_On, FOLLOWTYPE.Pos, new(i, 0, 0), -1))];
        Assert.Equal([0, 1, 2, 3, 4, 0], taken);
        icons.IconHide(IconList.TYPE.Door_On, 3, false);
        icons.IconHide(IconList.TYPE.Door_On, 99, false);
        Assert.Equal(3, icons.ShowIcon(IconList.TYPE.Door_On, FOLLOWTYPE.Pos, default, -1));
    }

    /// <summary>With the part of his health at which it opens, in every language, and only to who stops there in peace, until he has read it.</summary>
    [Fact]
    public void First_aid_says_from_when_he_can_have_it()
    {
        ShowFile.Install();
        var kit = Content.Template("templates/stage/FirstAid")!.Copy(new Vector3(5, 0, 0));
        Gunner.Hp = 100;
        bool Says(float x, int health, bool runs = false)
        {
            Gunner.CurrentHp = health;
            Gunner.SetUnitPos(new(x, 0, 0));
            Gunner.MainStateChange(runs ? UNITACTION.run : UNITACTION.idle, true, "");
            Frames(3);
            return icons.sc_NotYet!.Object.Active;
        }
        Assert.Equal([false, false, true, true, false, false],
            new[] { Says(4.5f, 100), Says(4.7f, 100, runs: true), Says(4.7f, 100), Says(4.7f, 81), Says(4.7f, 80), Says(3, 100) });
        var near = Range.NewZombie(6);
        Assert.True(Says(4.7f, 100));
        near.MainStateChange(UNITACTION.idle, true, "");
        Assert.False(Says(4.7f, 100));
        near.MainStateChange(UNITACTION.sleep, true, "");
        (Manager.StageMission, Manager.StageMission_Type, Manager.StageMission_TargetCount) = (true, Info.StageMission_HpDecrease, 40);
        Assert.False(Says(4.7f, 40));
        Manager.StageMission = false;
        Assert.True(Says(4.7f, 100));
        Run(3);
        Assert.False(Says(4.7f, 100));
        string part = $"{100 - kit.GetBelow<Trigger_PutShow>()!.Lacking}%";
        var word = icons.sc_NotYet!.Object.GetBelow<Caption>()!;
        for (int language = 0; language < Languages.All.Count; language++) Assert.Contains(part, word.In(language), StringComparison.Ordinal);
    }

    /// <summary>Looks: plain, second shot, weak point, both; and four for doubled damage.</summary>
    [Theory]
    [InlineData(IconList.TYPE.Damage, false, 0)]
    [InlineData(IconList.TYPE.Damage_Shadow, false, 1)]
    [InlineData(IconList.TYPE.Damage_WeakPoint, true, 6)]
    [InlineData(IconList.TYPE.Damage_WeakPoint_Shadow, true, 7)]
    [InlineData(IconList.TYPE.Mine, false, -1)]
    public void Damage_has_a_look_for_each_hit(IconList.TYPE type, bool doubled, int look)
    {
        icons.ShowIconDamage(type, zombie.Position, "12.5a", doubled);
        var shown = icons.DamageLabel_List.FirstOrDefault(d => d.Object.On);
        Assert.Equal(look >= 0, shown);
        if (!shown) return;
        Assert.Equal((look, "12.5a"), (Array.FindIndex(shown.go_Type, t => t.On), shown.Label_Damage[look].Text));
        Run(0.8f);
        Assert.False(shown.Object.On);
    }

    /// <summary>Not even all that there are at once.</summary>
    [Theory, InlineData(2, 10, 4), InlineData(20, 0, 20)]
    public void Numbers_of_one_place_never_cover_each_other(int hits, int then, int read)
    {
        for (int frame = 0; frame < 24; frame++)
        {
            if (frame is 0 or 5 or 10) for (int i = 0; i < hits; i++) icons.ShowIconDamage(IconList.TYPE.Damage, zombie.Position, i % 3 > 1 ? "46" : "4666", i % 2 > 0);
            Frames(1);
            Label[] seen = [.. icons.DamageLabel_List.Where(d => d.Object.On && d.Rise.MoveTime < 0.4f).Select(d => d.Label_Damage.First(l => l.Object.Active))];
            if (frame == then) Assert.Equal(read, seen.Length);
            foreach (var (a, b) in seen.SelectMany((a, i) => seen.Skip(i + 1).Select(b => (a, b))))
            {
                var apart = Canvas.ToLocal(a.Object.Position) - Canvas.ToLocal(b.Object.Position);
                Assert.True(MathF.Abs(apart.X) > (a.Width + b.Width) * 0.45f || MathF.Abs(apart.Y) > (a.Size + b.Size) * 0.4f, $"frame {frame}: {apart}");
            }
        }
    }

    static bool IsSeen(ui_HpBar bar) => bar.Object.On && bar.img_HpbarBg[0].Alpha > 0;

    /// <summary>Also when the blow throws him back, and when a neighbour's bar comes under the number.</summary>
    [Fact]
    public void Numbers_and_health_bars_of_a_crowd_never_cover_each_other()
    {
        var bars = Content.Template("windows/HealthBars")!.Copy(Canvas).Get<HpList>()!;
        SceneObject[] crowd = [zombie, new("second") { Position = new(1.12f, 0.04f, 0) }, new("third") { Position = new(1.3f, 0, 0) }];
        foreach (var one in crowd)
        {
            bars.GetHpBar(bars.HpInit(one, 0.25f)).HpUpdate(ui_HpBar.TYPE.LV, one, 0.25f, 0.4f, 8);
            icons.ShowIconDamage(IconList.TYPE.Damage, one.Position + new Vector3(-0.05f, 0.1f, 0), "466", false, new(one, 0.25f));
        }
        Run(0.05f);
        foreach (var one in crowd) one.Position += new Vector3(0.3f, 0, 0);
        Run(0.3f);
        (Vector3 At, float Wide, float High)[] seen =
        [
            .. bars.ui_HpBarList.Where(IsSeen).Select(b => (Canvas.ToLocal(b.img_HpbarBg[0].Object.Position), 46f, 10f)),
            .. icons.DamageLabel_List.Where(d => d.Object.On).Select(d => (Canvas.ToLocal(d.Label_Damage[0].Object.Position), 40f, 16f))
        ];
        // a bar stands right over its owner's head or not at all: any higher, and nobody knows whose it is
        var bar = Assert.Single(bars.ui_HpBarList, IsSeen);
        Assert.InRange(seen[0].At.Y - Canvas.ToLocal(bar.sc_Follow.GetAttacPos(bar.sc_Follow.Tm_Target!.Position + new Vector3(0, 0.25f, 0))).Y, -1, 19);
        Assert.Equal(4, seen.Length);
        foreach (var (a, b) in seen.SelectMany((a, i) => seen.Skip(i + 1).Select(b => (a, b))))
            Assert.True(MathF.Abs(a.At.X - b.At.X) > (a.Wide + b.Wide) / 2 || MathF.Abs(a.At.Y - b.At.Y) > (a.High + b.High) / 2, $"{a} {b}");
        Assert.Contains(seen[1..], number => MathF.Abs(number.At.X - seen[0].At.X) < 50);
    }

    /// <summary>Blows throw them through each other, and each blow shows the bar anew.</summary>
    [Fact]
    public void No_health_bar_lies_on_another_even_for_a_moment()
    {
        var bars = Content.Template("windows/HealthBars")!.Copy(Canvas).Get<HpList>()!;
        SceneObject[] crowd = [zombie, new("second"), new("third")];
        int[] lent = [.. crowd.Select(one => bars.HpInit(one, 0.25f))];
        int seen = 0;
        for (int frame = 0; frame < 120; frame++)
        {
            for (int i = 0; i < crowd.Length; i++)
            {
                crowd[i].Position = new(1 + 0.3f * MathF.Sin(frame * 0.11f * (i + 1)), 0.06f * MathF.Abs(MathF.Sin(frame * 0.2f + i)), 0);
                if (frame % 7 == 2 * i) bars.GetHpBar(lent[i]).HpUpdate(ui_HpBar.TYPE.LV, crowd[i], 0.25f, 0.4f, 8);
            }
            Frames(1);
            Vector3[] shown = [.. bars.ui_HpBarList.Where(IsSeen).Select(bar => Canvas.ToLocal(bar.img_HpbarBg[0].Object.Position))];
            seen += shown.Length;
            foreach (var (one, other) in shown.SelectMany((one, i) => shown.Skip(i + 1).Select(other => (one, other))))
                Assert.True(MathF.Abs(one.X - other.X) > 60 || MathF.Abs(one.Y - other.Y) > 11, $"{one} {other} in frame {frame}");
        }
        Assert.True(seen > 90, $"only {seen}");
    }

    [Fact]
    public void Who_has_to_live_keeps_his_health_bar_among_the_dead()
    {
        var bars = Content.Template("windows/HealthBars")!.Copy(Canvas).Get<HpList>()!;
        var friend = new SceneObject("friend") { Position = zombie.Position };
        var his = bars.GetNpcHpBar(bars.NpcHpInit(friend, 0.25f));
        his.HpUpdate(ui_HpBar.TYPE.LV, friend, 0.25f, 0.7f, 8);
        for (int i = 0; i < 3; i++)
        {
            SceneObject one = new("one") { Position = friend.Position + new Vector3(0.05f * (i - 1), 0.05f + 0.05f * i, 0) };
            bars.GetHpBar(bars.HpInit(one, 0.25f)).HpUpdate(ui_HpBar.TYPE.LV, one, 0.25f, 0.4f, 8);
        }
        for (int frame = 0; frame < 30; frame++)
        {
            Frames(1);
            Assert.True(IsSeen(his), $"gone in frame {frame}");
        }
    }

    /// <summary>Also when he falls from high up, and what is said of his neighbour stays.</summary>
    [Fact]
    public void Who_is_hit_has_one_number_over_his_head()
    {
        var neighbour = new SceneObject("neighbour") { Position = new(1.5f, 0, 0) };
        zombie.Position += new Vector3(0, 0.5f, 0);
        string[] Read() => [.. icons.DamageLabel_List.Where(d => d.Object.On && d.go_Type[0].Get<Panel>()!.Alpha > 0.5f).Select(d => d.Label_Damage[0].Text)];
        void Hit(SceneObject who, string damage) => icons.ShowIconDamage(IconList.TYPE.Damage, new(who.Position.X, 0.1f, 0), damage, false, new(who, 0.25f));
        Hit(neighbour, "300");
        Hit(zombie, "400");
        for (int i = 0; i < 4; i++)
        {
            Frames(1);
            var number = icons.DamageLabel_List.First(d => d.Label_Damage[0].Text == "400").Label_Damage[0].Object;
            float over = (Canvas.ToLocal(number.Position) - Canvas.ToLocal(icons.sc_NotYet!.GetAttacPos(zombie.Position))).Y;
            Assert.True(over is > 40 and < 180, $"{i}: {over}");
            zombie.Position -= new Vector3(0, 0.12f, 0);
        }
        Hit(zombie, "401");
        Run(0.1f);
        Assert.Equal(["300", "401"], Read().Order());
    }

    /// <summary>Neither the edge of the picture cuts it off, nor does it hang below a floor out of which somebody comes.</summary>
    [Theory, InlineData(2.95f, 0), InlineData(-2.95f, 0), InlineData(1, -0.6f)]
    public void A_number_is_seen_whole_where_the_floor_is(float x, float head)
    {
        var struck = Arena.NewUnit<UnitZombie>(UNITTYPE.Zombie, x, 0);
        var crown = new SceneObject("head", struck.Object) { LocalPosition = new(0, head, 0) };
        icons.ShowIconDamage(IconList.TYPE.Damage, struck.Object.Position, "123456", false, new(crown, 0.3f));
        Frames(2);
        var number = icons.DamageLabel_List.First(d => d.Object.On).Label_Damage[0];
        Vector3 place = Canvas.ToLocal(number.Object.Position), floor = Canvas.ToLocal(icons.sc_NotYet!.GetAttacPos(struck.Object.Position));
        Assert.InRange(MathF.Abs(place.X), 0, Interface.Width / 2 - 1.5f * number.Size);
        Assert.True(place.Y > floor.Y + 40, $"{place.Y - floor.Y}");
    }

    [Fact]
    public void A_number_stands_at_once_where_the_hit_was()
    {
        icons.ShowIconDamage(IconList.TYPE.Damage, new(2, 1, 0), "1", false);
        var place = icons.DamageLabel_List.First(d => d.Object.On).Object.LocalPosition;
        Assert.Equal(new Vector3(MathF.Floor(2 / 1.7f * 360), MathF.Floor(1 / 1.7f * 360), 0), place);
    }

    [Fact]
    public void A_hit_shows_its_number_on_the_spot_and_short()
    {
        var struck = Arena.NewUnit<UnitZombie>(UNITTYPE.Zombie, 1, 0);
        struck.CurrentHp.Set(new Kb_BicInt(1_000_000));
        struck.ZombieDamage(0, new(125_000), 0, IconList.TYPE.Damage, new(0.9f, 0.3f, 0), false);
        var number = icons.DamageLabel_List.First(d => d.Object.On);
        Assert.Equal((new Vector3(0.9f, 0.3f, 0), "12.50A"), (number.Get<AttachUi>()!.AttachPos, number.Label_Damage[0].Text));
    }

    [Fact]
    public void A_mission_without_bandages_refuses_them_aloud()
    {
        World.Put(0, 0, 0, 1);
        World.Row(379, 0, 0, 0, 0, 3).Put(2, 0, 6, 0);
        (Data.equipinfo[0], Data.equipinfo[6]) = (0, 0);
        World.Skills.SetSkill_Lv((int)Skill_Manager.SKILL.Bandage, 1);
        Content.Template("templates/Catalogue")!.Copy();
        Manager.SetStageMaxNum(0, 3);
        (Manager.StageMission, Manager.StageMission_Type) = (true, Info.StageMission_NoBandage);
        Manager.PlayerWeaponInfo_Init();
        Manager.ui_IngameBtnUpdate();
        int carried = Gunner.EtcItem_BandageCount;
        Assert.Equal((true, true), (carried > 0, Display.GetCtlBtn_Active(BTNLIST.btn_Item)));
        Manager.btn_Item();
        Assert.Equal((carried, true), (Gunner.EtcItem_BandageCount, icons.sc_SpeechBubble_List.Exists(bubble => bubble.GetActive())));
    }

    [Fact]
    public void A_bullet_pays_once_when_it_arrives()
    {
        int paid = 0;
        icons.ShowIconBullet(zombie.Position, Display.Label_BulletAmount[0].Object, () => paid++);
        Frames(2);
        Assert.Equal(0, paid);
        Run(2);
        Assert.Equal(1, paid);
    }

    [Theory, InlineData(IconList.TYPE.Money, "Money", 0), InlineData(IconList.TYPE.Stone_Red, "Stone_Red", 1), InlineData(IconList.TYPE.Cash, "Cash", 0)]
    public void Goods_land_on_the_picture_of_their_counter(IconList.TYPE type, string picture, int group)
    {
        Display.SetGoodsType(group);
        Frames(2);
        var counter = Engine.World.All<Sprite>().Single(sprite => sprite.Image == picture && sprite.Object.Name.StartsWith("img_GoodsIcon", StringComparison.Ordinal) && sprite.Object.Active);
        int n = icons.ShowIcon(type, FOLLOWTYPE.Pos, zombie.Position, -1);
        var flier = icons.GetIcon_SceneObject(type, n).GetBelow<MoveMoney>()!;
        Vector3 last = default;
        List<int> depths = [];
        for (int frame = 0; frame < 90 && flier.Object.Active; frame++)
        {
            last = flier.Object.Position;
            depths.Add(flier.Get<Sprite>()!.Depth);
            Frames(1);
        }
        Assert.True(depths[0] == 0 && depths[^1] > 0, "on its way it lies below speech bubbles, and then on the display");
        Assert.False(flier.Object.Active);
        Assert.InRange(Vector3.Distance(Canvas.ToLocal(last), Canvas.ToLocal(counter.Object.Position)), 0, 60);
    }

    /// <summary>The bag hides all icons, and of 60 coins at once ten take over the icons of others. What flew counts then, and never again.</summary>
    [Fact]
    public void Coins_cut_short_pay_once()
    {
        int before = Manager.GetBaseInfo(BASEINFOTYPE.Money);
        Manager.OneMoneyValue = 7;
        for (int i = 0; i < 60; i++) icons.ShowIcon(IconList.TYPE.Money, FOLLOWTYPE.Pos, zombie.Position, -1);
        Frames(2);
        for (int i = 0; i < 3; i++)
        {
            icons.Active(false);
            Frames(1);
            icons.Active(true);
            Run(1.5f);
        }
        Assert.Equal((before + 420, 420), (Manager.GetBaseInfo(BASEINFOTYPE.Money), Manager.GetObtatinGoods(0)));
        Assert.Equal((before + 420).ToString("#,##0"), Display.Label_MoneyCount.Text);
    }

    [Fact]
    public void The_gunner_s_gauge_follows_his_shots_for_a_moment()
    {
        var gauge = icons.sc_BulletCount!;
        icons.SetBulletAmount_Init(0, 20);
        icons.ShowIconBulletCount(Gunner.Tm, 0.5f, 0, 15);
        icons.ShowIconBulletCount(Gunner.Tm, 0.5f, 0, 10);
        Assert.Equal((0.5f, 2.5f), (gauge.img_CurrentAmount.Fill, gauge.LifeTime));
        // in a leap too
        Gunner.MainState = UNITACTION.jump;
        Frames(1);
        float plenty = gauge.img_Magazine.Alpha;
        icons.ShowIconBulletCount(Gunner.Tm, 0.5f, 0, 6);
        Frames(1);
        Assert.True(plenty is > 0.5f and < 0.8f && gauge.img_Magazine.Alpha == 1);
        icons.ShowIconBulletCount(Gunner.Tm, 0.5f, 0, 10);
        icons.ShowIconBulletCount(Gunner.Tm, 0.5f, -1, 3);   // the hammer's count is no gun's
        Assert.Equal(0.5f, gauge.img_CurrentAmount.Fill);
        icons.SetHammerGunLoad(8);
        Assert.Equal(0.5f, gauge.img_HammerGunLoadAmount.Fill);
        icons.SetHammerGunLoad(16);
        Assert.Equal(0, gauge.img_HammerGunLoadAmount.Fill);
        Run(2.6f);
        Assert.False(gauge.Object.On);
    }

    [Fact]
    public void A_countdown_tells_each_second()
    {
        icons.ShowTimer(zombie, 3, 1);
        var timer = icons.sc_ui_IngameTimer!;
        var told = new List<string>();
        float seconds = 0;
        for (; timer.Object.On; seconds += 0.05f)
        {
            if (told.LastOrDefault() != timer.Label_Time.Text) told.Add(timer.Label_Time.Text);
            Frames(1);
        }
        Assert.Equal(["3", "2", "1"], told);
        Assert.Equal(3.9f, seconds, 0.11f);
    }

    [Fact]
    public void Health_bars_are_lent_until_none_is_left()
    {
        var bars = Content.Template("windows/HealthBars")!.Copy(Canvas).Get<HpList>()!;
        int[] lent = [.. Enumerable.Range(0, 31).Select(_ => bars.HpInit(zombie, 0.1f))];
        Assert.Equal([.. Enumerable.Range(0, 30), -1], lent);
        var bar = bars.GetHpBar(4);
        bar.HpUpdate(ui_HpBar.TYPE.LV, zombie, 0.1f, 0.4f, 0);
        Assert.Equal((0.4f, "1"), (bar.img_Hpbar[0].Fill, bar.Label_Lv[0].Text));
        for (int second = 0; second < 8; second++)
        {
            Run(1);
            bar.HpUpdate(ui_HpBar.TYPE.LV, zombie, 0.1f, 0.4f, -1);
        }
        Assert.True(bar.Object.On);
        Assert.Equal("", bar.Label_Lv[0].Text);
        // nothing hangs over the fallen from the blow on, and the next one's bar is seen again
        bar.HpUpdate(ui_HpBar.TYPE.LV, zombie, 0.1f, 0, 0);
        Assert.Equal((0, 0), (bar.img_HpbarBg[0].Alpha, bar.Label_Lv[0].Alpha));
        bar.HpUpdate(ui_HpBar.TYPE.LV, zombie, 0.1f, 0.4f, 0);
        Assert.Equal(1, bar.img_HpbarBg[0].Alpha);
        Run(5.2f);
        Assert.False(bar.Object.On);
        Assert.True(bar.IsOf(zombie));
        var other = new SceneObject("other");
        Assert.Equal(0, bars.HpInit(other, 0.1f));   // all others were left alone for as long
        Assert.Equal((false, true), (bars.GetHpBar(0).IsOf(zombie), bars.GetHpBar(0).IsOf(other)));
    }

    [Fact]
    public void A_hint_borrows_one_bubble_that_turns_to_its_spot()
    {
        var (first, second) = (NewHint(new(1, 0, 0)), NewHint(new(0, -1, 0)));
        first.Show();
        first.Show();
        second.Show();
        Frames(2);
        Assert.Equal(2, icons.sc_Hint_List.Count(bubble => bubble.Object.Active));
        Assert.True(Vector3.Distance(Vector3.UnitX, Vector3.Transform(Vector3.UnitY, first.sc_ui_Hint!.tm_CircleBg.Rotation)) < 0.01f);
        Assert.True(Vector3.Distance(-Vector3.UnitY, Vector3.Transform(Vector3.UnitY, second.sc_ui_Hint!.tm_CircleBg.Rotation)) < 0.01f);

        // the bubble that it has given back is another's by now
        var third = NewHint(Vector3.One);
        first.Hide();
        third.Show();
        first.Hide();
        Assert.Equal((false, true), (first.go_Hint.On, third.sc_ui_Hint!.Object.Active));

        static Hint NewHint(Vector3 spot)
        {
            var hint = new SceneObject("hint").Add<Hint>();
            (hint.go_Hint, hint.tm_UiPos, hint.tm_HintPoint) = (new("mark") { On = false }, hint.Object, new("spot") { Position = spot });
            return hint;
        }
    }

    [Fact]
    public void Each_gun_has_a_ring_on_its_side_that_fills_and_goes()
    {
        icons.ShowIconGunLoad(0, zombie, 0.5f, 1);
        icons.ShowIconGunLoad(1, zombie, 0.5f, 2);
        Sprite left = icons.AttachUi_GunLoad[0].Get<Icon_GunLoad>()!.img_Amount, right = icons.AttachUi_GunLoad[1].Get<Icon_GunLoad>()!.img_Amount;
        Frames(10);
        Assert.Equal((0.5, 0.25), (Math.Round(left.Fill, 2), Math.Round(right.Fill, 2)));
        Assert.Equal(60, Widgets.CenterOf(right).X - Widgets.CenterOf(left).X, 0.1f);
        Frames(12);
        Assert.Equal((false, true), (left.Object.Active, right.Object.Active));
    }

    [Theory]
    [InlineData(42, "S305 in English\n42")]
    [InlineData(0, null)]
    public void A_checkpoint_shows_the_time_that_was_left_when_he_passed(int left, string? shown)
    {
        using (Engine.World.Build())
        {
            var mark = new SceneObject("checkpoint").Add<Trigger_Resurrection>();
            (mark.StartPos, mark.EndPos, mark.tm_UiPos) = (new(-1), new(1), mark.Object);
        }
        Manager.StageMission_Time = left;
        Frames(2);
        Manager.StageMission_Time = 7;
        Frames(2);
        Assert.Equal(shown, icons.Label_ResurrectionTime!.Object.Active ? icons.Label_ResurrectionTime.Text : null);
    }
}
