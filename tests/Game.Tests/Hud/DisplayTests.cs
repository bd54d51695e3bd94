using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public sealed class DisplayTests : DisplayTest
{
    [Fact]
    public void A_gun_that_reloads_shows_it_after_a_look_into_the_bag_too()
    {
        int[] gun = new int[Info.ItemInfoCount];
        gun[Info.ITEMINFO_ItemNum] = Info.GUNNUM_SMG;
        (Gunner.BulletCount[Info.GUNNUM_SMG], Gunner.CurrentBulletCount[Info.GUNNUM_SMG]) = (30, 0);
        Gunner.SetGunStat(0, gun);
        Assert.Equal((true, false), (Gunner.GunBulletRechargeState[0], Display.img_BulletEnergy[0].Tint == Color.White));
    }

    string BossStars => string.Concat(Display.go_BossStar_Nor.Select(star => star.On ? '*' : '-'));

    [Theory]
    [InlineData(DIR.Right, 10, "*--")]
    [InlineData(DIR.Left, 10, "-*-")]
    [InlineData(DIR.None, 10, "**-")]
    [InlineData(DIR.Left, 80, "--*")]
    public void A_blow_shows_at_the_side_it_came_from_and_all_around_who_is_nearly_dead(DIR way, int damage, string seen)
    {
        Gunner.bResurrection_NoDamage = false;
        (Gunner.Hp, Gunner.CurrentHp, Gunner.Def, Gunner.DefPercent) = (100, 100, 0, 1);
        Gunner.Damage(damage, way, false);
        Frames(1);
        Assert.Equal(seen, string.Concat(Display.go_Hurt.Select(piece => piece.Active ? '*' : '-')));
        Run(0.6f);
        Assert.DoesNotContain(Display.go_Hurt, piece => piece.Active);
    }

    [Fact]
    public void Boss_stars_melt_with_the_time_and_its_end_kills()
    {
        Display.OnBossTimer_Init(10);
        foreach (var (second, stars) in new[] { (3.9f, "***"), (4.2f, "**-"), (6.2f, "*--"), (8.2f, "---") })
        {
            Run(second - (1 - Display.BossTimer_Timer) * 10);
            Assert.Equal((stars, stars.Count('*')), (BossStars, Display.BossStar_Obtain));
        }
        Assert.NotEqual(UNITACTION.death, Gunner.MainState);
        Run(2);
        Assert.Equal((UNITACTION.death, false), (Gunner.MainState, Display.bBossTimer));
    }

    [Fact]
    public void The_last_twenty_seconds_of_a_boss_are_counted()
    {
        Display.OnBossTimer_Init(60);
        string[] seen = new string[4];
        foreach (var (i, second) in new[] { 39.5f, 40.5f, 59.5f, 61 }.Index())
        {
            Run(second - (1 - Display.BossTimer_Timer) * 60);
            seen[i] = Display.Label_BossSeconds.Text;
        }
        Assert.Equal(["", "20", "1", ""], seen);
    }

    [Fact]
    public void Beating_the_boss_awards_the_stars_still_held()
    {
        Data.CurrentStar_Init(0, 0);
        Display.OnBossTimer_Init(1);
        Run(0.5f);
        Display.OnBossTimer_Obtain();
        Display.OnBossTimer_Stop();
        Assert.Equal((true, true, false), (Manager.GetStageTmpStar(0), Manager.GetStageTmpStar(1), Manager.GetStageTmpStar(2)));
        Run(1);
        Assert.NotEqual(UNITACTION.death, Gunner.MainState);
    }

    [Fact]
    public void A_boss_shows_his_health_until_it_is_gone()
    {
        var total = new Kb_BicInt(400);
        Display.OnBossHp_Init(true, total);
        Display.BossHp_Update(new Kb_BicInt(100));
        Assert.Equal((true, 0.25f, "100 / 400"), (Display.go_BossHp.On, Display.img_BossHp.Fill, Display.Label_BossHpAmount.Text));
        Display.BossHp_Update(new Kb_BicInt(0));
        Assert.False(Display.go_BossHp.On);
    }

    [Theory]
    [InlineData(0, "money 1,234,567")]
    [InlineData(1, "red 12")]
    [InlineData(2, "money 1,234,567")]
    [InlineData(3, "red 12")]
    [InlineData(4, "")]
    public void The_stage_s_goods_are_counted(int group, string shown)
    {
        Manager.SetGroupNum(group);
        Manager.SetBaseInfo(BASEINFOTYPE.Money, 1234567, false);
        Manager.CurrentStoneRedCount = 5;
        Manager.AddObtainGoods(1, 7);
        Manager.ui_IngameGoodsType(group);
        Manager.ui_IngameGoodsUpdate();
        string text = Display.go_GoodsType[0].On ? "money " + Display.Label_MoneyCount.Text : Display.go_GoodsType[1].On ? "red " + Display.Label_StoneRed.Text : "";
        Assert.Equal(shown, text);
    }

    /// <summary>What the player has reached, wears and has learnt decides which buttons there are.</summary>
    [Theory]
    [InlineData(0, 0, "", "", "")]
    [InlineData(0, 0, "gun0 gun1 hammer", "", "gun0")]
    [InlineData(1, 1, "gun0 gun1 hammer", "", "gun0 gun1 hammer jump")]
    [InlineData(3, 3, "gun1 etc", "", "gun1 hammer item jump")]
    [InlineData(3, 3, "gun0 etc", "bandage", "gun0 hammer item jump")]
    [InlineData(3, 3, "gun0 etc", "bandage mine", "gun0 hammer item jump change")]
    [InlineData(10, 2, "gun0", "", "gun0 hammer jump")]
    [InlineData(11, 2, "gun0", "", "gun0 hammer companion jump")]
    public void Buttons_come_with_progress(int highest, int stage, string worn, string learnt, string shown)
    {
        string[] places = ["gun0", "gun1", "hammer", "", "", "", "etc"], slots = ["gun0", "gun1", "hammer", "item", "companion", "jump", "tree", "change"];
        Manager.bGamePlay = false;
        Manager.SetStageMaxNum(0, highest);
        Manager.SetCurrentStageNum(stage);
        foreach (string thing in worn.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int place = Array.IndexOf(places, thing);
            if (place < 3) World.Put(0, place, place == 2 ? 2 : 0, 1);
            Data.equipinfo[place] = place;
        }
        foreach (string skill in learnt.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var kind = skill == "mine" ? Skill_Manager.SKILL.EtcItem_Mine : Skill_Manager.SKILL.Bandage;
            World.Skills.SetSkill_Lv((int)kind, 1);
            Gunner.EtcItem_List.Add(kind);
            Gunner.EtcItem_Time_List.Add(0);
        }
        Content.Template("templates/Catalogue")!.Copy();
        Manager.ui_IngameBtnUpdate();
        Assert.Equal(shown, string.Join(' ', slots.Where((_, slot) => Display.go_Btn_Array[slot].On)));
        Assert.Equal(0, Log.Errors);
    }

    /// <summary>Closing the bag looks through the buttons again.</summary>
    [Fact]
    public void A_look_into_the_bag_keeps_what_the_first_stage_has_taught()
    {
        Content.Template("templates/Catalogue")!.Copy();
        Manager.bGamePlay = false;
        Manager.ui_IngameBtnUpdate();
        Manager.bGamePlay = true;
        Display.CtlBtn_Active(BTNLIST.btn_GunAttack0_AutoDir, true);
        Display.CtlBtn_Active(BTNLIST.btn_Jump, true);
        Manager.ui_IngameBtnUpdate();
        Assert.Equal((true, true, false, true), (Display.go_Btn_Array[0].On, Display.go_Btn_Array[5].On, Display.go_Btn_Array[2].On, Display.Label_BulletAmount[0].Object.On));
    }

    [Fact]
    public void Nobody_helps_in_a_challenge()
    {
        Manager.SetStageMaxNum(0, 12);
        Manager.QuestChallenge = true;
        Manager.ui_IngameBtnUpdate();
        Assert.False(Display.GetCtlBtn_Active(BTNLIST.btn_D));
    }

    [Fact]
    public void A_stage_mission_with_one_gun_hides_the_second()
    {
        Manager.SetStageMaxNum(0, 3);
        World.Put(0, 0, 0, 1);
        World.Put(0, 1, 0, 3);
        (Data.equipinfo[0], Data.equipinfo[1]) = (0, 1);
        (Manager.StageMission, Manager.StageMission_Type) = (true, Info.StageMission_OneGun);
        Manager.ui_IngameBtnUpdate();
        Assert.Equal((true, false), (Display.go_Btn_Array[0].On, Display.go_Btn_Array[1].On));
        // unless it is the only one that he wears
        Data.equipinfo[0] = -1;
        Manager.ui_IngameBtnUpdate();
        Assert.Equal((false, true), (Display.go_Btn_Array[0].On, Display.go_Btn_Array[1].On));
    }

    [Fact]
    public void The_bag_has_a_button_once_there_is_a_bag_to_open()
    {
        Manager.ui_IngameBtnUpdate();
        Assert.False(Display.go_btn_Bag.On);
        Manager.sc_Bag = new SceneObject("bag").Add<Bag>();
        Manager.ui_IngameBtnUpdate();
        Assert.True(Display.go_btn_Bag.On);
    }

    [Fact]
    public void The_selected_consumable_shows_its_count_and_its_wait()
    {
        Gunner.EtcItem_List = [Skill_Manager.SKILL.Bandage, Skill_Manager.SKILL.EtcItem_Mine];
        Gunner.EtcItem_Time_List = [2.5f, 0];
        (Gunner.EtcItem_BandageCount, Gunner.EtcItem_MineCount, Gunner.EtcItem) = (2, 7, -1);
        Manager.btn_EtcItem_Change();
        Assert.Equal(("2", "2.5"), (Display.Label_EtcItemCount.Text, Display.Label_ItemTimer.Text));
        Manager.btn_EtcItem_Change();
        Assert.Equal(("7", ""), (Display.Label_EtcItemCount.Text, Display.Label_ItemTimer.Text));
        Display.SetItemTimer(0, 2.46f);
        Assert.Equal("2.5", Display.Label_ItemTimer.Text);
        Manager.btn_EtcItem_Change();
        Assert.Equal(0, Gunner.EtcItem);
        Gunner.EtcItem_List.Clear();
        Manager.btn_EtcItem_Change();
    }

    [Fact]
    public void The_companion_s_wait_ends_once()
    {
        Manager.bBtnD_Active = false;
        Display.OnDTimer(1);
        Run(0.5f);
        Display.OnDTimer(11);
        Assert.Equal("0.5", Display.Label_D_Timer.Text);
        Run(0.6f);
        Assert.Equal((true, "", true), (Manager.bBtnD_Active, Display.Label_D_Timer.Text, Display.go_MeshUi_D.On));
    }

    [Fact]
    public void Stars_won_before_appear_one_after_the_other()
    {
        Display.ui_StageStar_Init(Info.GetStar_Int([true, false, true, true]));
        string Shown() => string.Concat(Display.go_img_StarList.Select(star => star.On ? '*' : '-'));
        Run(0.2f);
        Assert.Equal("----", Shown());
        Run(0.2f);
        Assert.Equal("*---", Shown());
        Run(0.2f);
        Assert.Equal("*-*-", Shown());
        Run(0.2f);
        Assert.Equal("*-**", Shown());
    }

    [Fact]
    public void A_star_won_in_play_flashes_once()
    {
        Data.CurrentStar_Init(0, 0);
        Display.HideStageStar();
        Display.ui_StageStarFx_Active(true);
        Manager.AddStar(0);
        Manager.AddStar(1);
        Assert.Equal([1, 1, 0, 0], Display.go_img_StarList.Select(Flashes));
        Run(1);
        Assert.All(Display.go_img_StarList, star => Assert.Equal(0, Flashes(star)));

        static int Flashes(SceneObject star) => Enumerable.Range(0, star.ChildCount).Count(n => star.Child(n).On);
    }

    [Fact]
    public void The_bag_has_one_badge_at_a_time()
    {
        Display.ui_BagItemGet_Active(true);
        Display.ui_BagFull_Active(true);
        Assert.Equal((false, true), (Display.go_ui_Bag_ItemGet.On, Display.go_ui_BagFull.On));
        Display.ui_BagItemGet_Active(true);
        Assert.Equal((true, false), (Display.go_ui_Bag_ItemGet.On, Display.go_ui_BagFull.On));
    }

    [Fact]
    public void One_thing_shakes_at_a_time_and_rests_where_it_was()
    {
        Manager.OnBulletShake();
        Manager.OnHpShake();
        Frames(2);
        Assert.Equal((true, false), (Display.tm_img_Gun.LocalPosition != default, Display.tm_img_Hp.LocalPosition != default));
        Display.OnShake(Display.tm_img_Hp, 5, 0.3f, true);
        Frames(2);
        Assert.Equal((false, true), (Display.tm_img_Gun.LocalPosition != default, Display.tm_img_Hp.LocalPosition != default));
        Run(1);
        Assert.Equal(default, Display.tm_img_Hp.LocalPosition);
    }

    [Theory]
    [InlineData(0, 30, "", "")]
    [InlineData(1, 30, "S305 in English : 30", "")]
    [InlineData(1, 0, "", "")]
    public void Only_a_running_time_is_written(int lines, int time, string first, string second)
    {
        Manager.StageMission_Time = time;
        Display.ui_StageMission_Update(lines);
        Assert.Equal((first, second), (Display.Label_StageMissionName[0].Text, Display.Label_StageMissionName[1].Text));
    }

    [Theory]
    [InlineData(0, 0, "Easy")]
    [InlineData(0, 8, "Normal")]
    [InlineData(2, 29, "Hard")]
    [InlineData(1, 0, "Hell")]
    [InlineData(3, 29, "Hell")]
    public void Only_the_first_chapter_is_called_easy(int group, int scene, string word)
    {
        csKey.SetInt(csKey.PP_SCENENUM, scene);
        Manager.SetGroupNum(group);
        Manager.GameStart_Loading();
        Manager.ui_InGameInfo_Init();
        Assert.Equal((word, word), (Display.sc_ui_Screen_FadeInOut.Label_FadeOut_Lv[0].Text, Display.Label_StageLevel.Text));
    }

    /// <summary>It waits for the play and fades within its first second.</summary>
    [Fact]
    public void The_stage_s_name_fades_as_play_begins()
    {
        Manager.bGamePlay = false;
        Display.OnFade_OutandIn(2, 4);
        Run(1);
        var name = Display.sc_ui_Screen_FadeInOut;
        Assert.Equal(("Hard", "5", 1f), (name.Label_FadeOut_Lv[0].Text, name.Label_FadeOut_Stage[0].Text, name.Label_FadeOut_Lv[0].Alpha));
        Manager.bGamePlay = true;
        Run(0.5f);
        Assert.Equal(0.5f, name.Label_FadeOut_Lv[0].Alpha, 0.06f);
        Run(0.6f);
        Assert.Equal((false, true), (name.Object.On, Display.bStageStarFx));

        // a pause ends it early
        Display.ui_StageStarFx_Active(false);
        Display.OnFade_OutandIn(2, 4);
        Display.Hide_Fade_OutandIn();
        Assert.Equal((false, true), (name.Object.On, Display.bStageStarFx));
    }

    /// <summary>A stage without a mission shows the place of one, empty.</summary>
    [Fact]
    public void The_gems_make_room_for_a_mission_alone_and_the_stage_s_name_for_a_boss()
    {
        Panel gems = Display.Label_CashCount.Object.GetAbove<StepsBack>()!.Get<Panel>()!;
        Display.StageMission_Active(true);
        Display.ui_StageMission_Update(0);
        Assert.Equal(1, Seen());
        Display.Label_StageMissionName[1].Text = "Hurry";
        Assert.Equal(0, Seen());
        Display.StageMission_Active(false);
        Assert.Equal(1, Seen());
        Display.OnBossHp_Init(true, new Kb_BicInt(400));
        Panel boss = Display.go_BossHp.Get<Panel>()!, stage = Display.Label_StageNum.Object.GetAbove<StepsBack>()!.Get<Panel>()!;
        for (int step = 0; step < 8; step++)
        {
            Run(0.05f);
            Assert.True(MathF.Min(stage.Alpha, boss.Alpha) < 0.1f, $"the stage's name {stage.Alpha} lies across the boss's life {boss.Alpha}");
        }
        Assert.Equal((1, 0, 1), (Seen(), stage.Alpha, boss.Alpha));

        float Seen()
        {
            Run(1);
            return gems.Alpha;
        }
    }

    /// <summary>They are read in the middle of a fight; who stands behind them, on the floor above, is seen through the ground of their plates.</summary>
    [Fact]
    public void All_displays_stay_readable_whoever_is_behind_them()
    {
        Run(2);
        var camera = Manager.go_Camera[0]!;
        var zombie = Arena.NewUnit<UnitZombie>(UNITTYPE.Zombie, 0, 0);
        (zombie.Enabled, zombie.Size) = (false, new(0.2f, 0.5f));
        zombie.CurrentHp.Set(new Kb_BicInt(5));
        if (Manager.GetZombieCount() == 0) Manager.AddZombie(zombie);
        Vector3 from = camera.ToViewport(default), to = camera.ToViewport(new(1, 1, 0));
        foreach (SceneObject display in new[] { Display.Label_HpAmount.Object, Display.Label_StageNum.Object, Display.Label_CashCount.Object, Display.Label_MoneyCount.Object, Display.go_btn_Pause })
        {
            Vector3 at = Canvas.ToLocal(display.Position) / new Vector3(Interface.Width, Interface.Height, 1) + new Vector3(0.5f);
            zombie.UnitPos = new((at.X - from.X) / (to.X - from.X), (at.Y - 0.08f - from.Y) / (to.Y - from.Y), 0);
            Run(1);
            float seen = 1;
            for (var o = display; o; o = o.Parent) seen *= (o.Get<Panel>()?.Alpha ?? 1) * (o.Get<Sprite>()?.Alpha ?? 1);
            Assert.Equal((display.Name, 1), (display.Name, seen));
            // his health has a ground that tells how much is lost
            if (display != Display.Label_HpAmount.Object) Assert.All(display.GetAbove<SeeThrough>()!.Plates, plate => Assert.InRange(plate.Sheer, 0.5f, 0.9f));
        }
        zombie.CurrentHp.Set(new Kb_BicInt(0));
        Run(2);
        Assert.All(Display.Label_CashCount.Object.GetAbove<SeeThrough>()!.Plates, plate => Assert.Equal(0, plate.Sheer));
    }

    [Fact]
    public void His_remark_ends_with_the_first_shot_at_a_boss_and_not_before_others()
    {
        foreach (bool boss in new[] { false, true })
        {
            Display.OnBossHp_Init(boss, new Kb_BicInt(400));
            (Gunner.Speech_UiNum, Gunner.SpeechTime) = (0, 3);
            (Gunner.GunNum[0], Gunner.CurrentBulletCount[0], Gunner.bAttack) = (0, 10, false);
            Gunner.Attack(0, DIR.Right);
            Assert.Equal(!boss, Gunner.isSpeech());
        }
    }
}
