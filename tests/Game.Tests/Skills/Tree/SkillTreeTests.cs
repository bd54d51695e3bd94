using Nightward.Engine;
using static Nightward.Game.EnumList;
using BONUS = Nightward.Game.Skill_Bonus.SKILLBONUS;
using SKILL = Nightward.Game.Skill_Manager.SKILL;

namespace Nightward.Game.Tests;

/// <summary>The skill tree as a player uses it, from the hint that leads to it on.</summary>
public sealed class SkillTreeTests : MenuTest
{
    const string Open = "go_btn_MenuList@1", Reset = "go_Ui_List@0", ForStones = "img_ResetBg@0", ForVideo = "img_ResetBg@1";
    const int Shotgun = Info.GUNNUM_SHOTGUN;

    static Skill_View Tree => Skill_Manager.Instance.sc_Skill_View!;
    static (string, string) Stars => (Tree.Label_NorStar.Text, Tree.Label_RearStar.Text);

    static int Level(SKILL skill) => Skill_Manager.GetSkill_Lv(skill);

    static void Learn(params (SKILL Skill, int Level)[] levels)
    {
        foreach (var (skill, level) in levels) Skill_Manager.Instance.SetSkill_Lv((int)skill, level);
        Skill_Manager.Instance.Save();
    }

    static void Press(Component piece)
    {
        GameRun.Tap(piece.Get<Widget>()!);
        GameRun.Run(0.6f);
    }

    static Widget_btn_Skill Button(SKILL skill) => Tree.sc_Widget_btn_Skill_List.Single(button => button.SkillType_Int == (int)skill);

    static int Health()
    {
        Game.Reequip();
        return Game.Gunner.Hp;
    }

    [Fact]
    public void Stars_buy_levels_that_count_and_last_as_long_as_there_are_enough()
    {
        Reach(2, taught: false);
        BagSteps.WearArmour();
        int weak = Health();

        // the map waits, with the options too, and the first visit buys the bag's first level
        Hit(Key.Escape);
        Assert.Equal((true, false), (Menu.go_TutoList[0].On, Menu.bStageClickState));
        Press("btn_HintSkill", "btn_TutoBag");
        Hit(Key.Space);
        Assert.Equal(("5 / 6", "2 / 2"), Stars);
        Assert.Equal(28, ZItem.GetBag_Inventory_ItemCount(Skill_Manager.GetTotalLv((int)SKILL.Bag)));
        // the hand and the rays call for the same skill
        Assert.Equal((true, true), (Tree.go_Alarm_Bandage.On, Button(SKILL.Bandage).go_Next.On));

        // nothing hangs under a skill without a level
        Press("Def", "btn_Upgrade");
        Assert.False(Tree.go_win_Upgrade.On);
        Press("Hp");
        Hit(Key.Space);
        Hit(Key.Space);
        Press("Hp", "btn_Buy");
        Assert.Equal(("0 / 6", "2 / 2"), Stars);
        // with none left, the question says how many are missing
        Press("btn_Upgrade");
        Assert.Contains(Skill_Manager.GetUpgradePrice(SKILL.Hp, (int)SKILL.Hp, 2).ToString(), Tree.Label_MissingStars.Text);
        Assert.True(Tree.Label_MissingStars.Object.Active);
        Press("btn_Buy");
        Press("Def", "btn_Upgrade", "btn_Buy");
        Assert.Equal((2, 0), (Level(SKILL.Hp), Level(SKILL.Def)));
        GameRun.Back();
        GameRun.WaitForMenu();
        int strong = Health();
        Assert.True(strong > weak, $"{strong} after {weak}");

        Restart();
        Assert.Equal(strong, Health());
        Press(Open);
        Assert.Equal(("0 / 6", "2 / 2"), Stars);
    }

    [Fact]
    public void Who_has_no_star_at_the_lesson_s_place_goes_on_without_it()
    {
        Game.SetStageMaxNum(0, 2);
        Scenes.Load("1_Menu");
        GameRun.WaitForMenu();
        Assert.False(ShowsHint);
        Reach(3, taught: false);
        Assert.Equal((false, true), (ShowsHint, Menu.bStageClickState));
    }

    [Fact]
    public void The_last_free_slot_is_enough_for_one_consumable_only()
    {
        Reach(30);
        foreach (var skill in new[] { SKILL.Bag, SKILL.Bandage }) Skill_Manager.Instance.SetSkill_Lv((int)skill, 1);
        Skill_Manager.Instance.OnSkillItem_Update();
        for (int level = 0; Wallet.FreeSlots((int)BAGMENU.Etc) > 1; level++) Give(ETC_ITEMTYPE.Rune_Hp, 1, level);
        Press(Open, "Magazine", "btn_Upgrade", "btn_Buy");
        GameRun.Run(2);
        Press("Mine", "btn_Upgrade");
        Assert.Equal((1, 0, true), (Level(SKILL.EtcItem_Magazine), Level(SKILL.EtcItem_Mine), Tree.go_win_Warning_BagCount.On));

        // a reset takes back the thing with its skill, and its slot is free at once
        GivePass();
        Hit(Key.Escape);
        Press(Reset, "Magazine", ForVideo, "Magazine", "btn_Upgrade");
        Assert.Equal((0, true), (Level(SKILL.EtcItem_Magazine), Tree.go_win_Upgrade.On));
    }

    [Fact]
    public void Keys_alone_buy_a_bandage_once_there_is_room_and_no_level_beyond_ten()
    {
        Reach(30);
        Learn((SKILL.Bag, 10));
        for (int level = 0; level < 64; level++) Give(ETC_ITEMTYPE.Rune_Hp, 1, level);
        Press(Open);
        Hit(Key.Enter, Key.Enter);
        Assert.Equal(("MAX", false), (Tree.Label_Upgrade.Text, Tree.go_win_Upgrade.On));

        // what the keys come to is shown, and the first press asks for its level
        Hit(Key.Down);
        Assert.Equal(Button(SKILL.Bandage), Tree.SelectSkillBtn);
        Hit(Key.Enter);
        Assert.Equal((true, 0), (Tree.go_win_Warning_BagCount.On, Level(SKILL.Bandage)));
        Give(ETC_ITEMTYPE.Rune_Hp, -1, 5);
        // one press asks, the next readies the price, and only the third pays it
        Hit(Key.Escape, Key.Enter, Key.Enter);
        Assert.Equal((true, 0), (Tree.go_win_Upgrade.On, Level(SKILL.Bandage)));
        Hit(Key.Enter);
        Assert.Equal(1, Level(SKILL.Bandage));
        Assert.Equal((int)ETC_ITEMTYPE.Bandage, Game.GetInventory((int)BAGMENU.Etc, Data.GetItemEquipInfo(EQUIPWEAPON.Etc), Info.ITEMINFO_ItemNum));

        // by a click too, the keys stay with what was bought
        GameRun.Run(2);
        Press("Hp", "btn_Upgrade", "btn_Buy");
        GameRun.Run(2);
        int health = Level(SKILL.Hp);
        Hit(Key.Enter, Key.Space);
        Assert.Equal((1, 2), (health, Level(SKILL.Hp)));

        // every skill can be reached from one that is open at the start
        var buttons = Tree.sc_Widget_btn_Skill_List;
        var reached = buttons.Where(button => Skill_Manager.GetFirseOpen(button.SkillType)).ToList();
        for (int i = 0; i < reached.Count; i++) reached.AddRange(reached[i].sc_Widget_btn_Skill_Target.Except(reached).ToList());
        Assert.Equal(buttons.Count, reached.DistinctBy(button => button.SkillType_Int).Count());
    }

    [Fact]
    public void A_reset_gives_back_the_stars_that_it_names_for_red_stones()
    {
        Reach(20);
        Learn((SKILL.Bag, 3), (SKILL.Hp, 2), (SKILL.Def, 1), (SKILL.Gun_Power + Shotgun, 1));
        Press(Open, Reset, ForStones, "Hp");
        Assert.Equal((2 + 3 + 2 + 3, 3, 8), (Tree.ResetStar_Nor, Tree.ResetStar_Rare, Tree.GetResetPrice()));
        Give(ETC_ITEMTYPE.Ston_Red, 7);
        Press(ForStones);
        LeaveShop(Tree.sc_Store_Mini);
        Assert.Equal((7, 2), (Red, Level(SKILL.Hp)));

        // more than 24 things in a bag keep its skill out; a second tap lets the group go
        for (int level = 0; level < 24; level++) Give(ETC_ITEMTYPE.Rune_Hp, 1, level);
        Press("Def");
        Assert.Equal(0, Tree.GetResetPrice());
        Press("Def");
        Assert.Equal((true, false, 2 + 3), (Tree.go_Alarm_BagReset.On, Tree.go_BagKeepsOne.On, Tree.ResetStar_Nor));
        Give(ETC_ITEMTYPE.Rune_Hp, -1);
        Give(ETC_ITEMTYPE.Ston_Red, 3);
        Press("Def", "Def");
        Assert.Equal((false, true), (Tree.go_Alarm_BagReset.On, Tree.go_BagKeepsOne.On));
        Press(ForStones);
        Assert.Equal((false, "51 / 54", "20 / 20"), (Tree.bResetMode, Stars.Item1, Stars.Item2));

        Restart();
        Assert.Equal((2, 1, 0, 0, 1), (Red, Level(SKILL.Bag), Level(SKILL.Hp), Level(SKILL.Def), Level(SKILL.Gun_Power + Shotgun)));
    }

    [Fact]
    public void A_skill_that_stars_can_t_raise_any_more_says_what_a_level_from_gear_adds()
    {
        Reach(30);
        Learn((SKILL.Bag, 10), (SKILL.Hp, 10));
        Press(Open, "Hp");
        Assert.Equal(("MAX", true, Skill_Manager.GetSkillText_Value(SKILL.Hp, (int)SKILL.Hp, 11)),
            (Tree.Label_Upgrade.Text, Tree.Label_NextExplain.Object.On, Tree.Label_NextExplain.Text));
        Assert.NotEqual(Tree.Label_Explain.Text, Tree.Label_NextExplain.Text);
        // no gear makes the bag larger than ten levels do
        Press("Bag");
        Assert.False(Tree.Label_NextExplain.Object.On);
    }

    [Fact]
    public void Every_skill_and_every_bonus_can_be_read_in_every_language()
    {
        Reach(20);
        Press(Open);
        var bonus = Tree.sc_Skill_Bonus[1];
        List<string> faults = [];
        for (int language = 0; language < Languages.All.Count; language++)
        {
            Game.Text_LanguageNum = language;
            foreach (var button in Tree.sc_Widget_btn_Skill_List)
            {
                Skill_Manager.Instance.SetSkill_Lv(button.SkillType_Int, 1);
                Tree.SkillSelect(button);
                Check(Tree.Label_NextExplain);
                Tree.btn_win_UpgradeOpen();
                Check(Tree.Label_Question);
                Tree.btn_win_UpgradeClose();
            }
            Press(bonus.img_Bar);
            for (int kind = 0; kind < Skill_Bonus.SkillBonusCount; kind++)
                foreach (int gun in new[] { Info.GUNNUM_SMG, Shotgun, Info.GUNNUM_LAZER })
                {
                    bonus.Label_Name[4].Text = Skill_Manager.GetSkillBonusText((BONUS)kind, 1, 4, gun);
                    Check(bonus.Label_Name[4]);
                }
            Press(bonus.img_Bar);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        void Check(Label label)
        {
            Assert.NotEmpty(label.Text);
            GameRun.Run(0.05f);
            faults.AddRange(TextCheck.Problems().Where(fault => fault.Contains(label.Object.Name)));
        }
    }

    [Fact]
    public void A_video_resets_one_group_a_day()
    {
        Reach(20);
        GivePass();
        Learn((SKILL.Hp, 2), (SKILL.Gun_Power + Shotgun, 1));
        Press(Open, Reset, "Hp");
        Press(Button(SKILL.Gun_Power + Shotgun));
        Press(ForVideo);
        Assert.Equal(2, Level(SKILL.Hp));
        Press(Button(SKILL.Gun_Power + Shotgun));
        Tree.Ad_Complete(-1);
        Assert.Equal(2, Level(SKILL.Hp));
        Press(ForVideo);
        Assert.Equal((0, 0), (Level(SKILL.Hp), Level(SKILL.Bag)));

        Game.ServerTime = Game.ServerTime.Date + new TimeSpan(23, 59, 30);
        Press(Reset);
        Press(Button(SKILL.Gun_Power + Shotgun));
        Press(ForVideo);
        Assert.StartsWith("0:00:2", Tree.Label_AdTime.Text);
        Assert.Equal(1, Level(SKILL.Gun_Power + Shotgun));
        Data.AdTime[Info.AD_SKILLRESET]--;
        GameRun.Until(() => Tree.bResetAd, 1.1f, "the next day's video");
        Press(ForVideo);
        Assert.Equal(0, Level(SKILL.Gun_Power + Shotgun));
    }

    [Fact]
    public void Bonuses_open_with_the_levels_of_their_group_and_are_drawn_anew_for_red_stones()
    {
        Reach(30);
        BONUS[] slots = [BONUS.LvUp_Rune_Attack, BONUS.Gun_Power, BONUS.BandageCount, BONUS.None, BONUS.None];
        for (int slot = 0; slot < slots.Length; slot++)
            (Data.SkillBonus[slot * 30 + Shotgun], Data.SkillBonusNum[slot * 30 + Shotgun]) = ((int)slots[slot], Info.GUNNUM_SMG);
        Data.Save_SkillBonus();
        (Rune_Manager.Instance.RuneInfo[0, Info.RUNEINFO_Num], Rune_Manager.Instance.RuneInfo[0, Info.RUNEINFO_Lv]) = (Info.RuneNum_Attack, 0);
        Rune_Manager.Instance.Save();
        Learn((SKILL.Gun_Power + Shotgun, 7), (SKILL.JumpShot_Shotgun, 2));
        Restart();
        Assert.Equal(Rune_Manager.GetRunePower(Info.RuneNum_Attack, 1), Rune_Manager.Instance.GetRuneTotalValue(Info.RuneNum_Attack));
        Assert.Equal(0, Skill_Manager.GetSkillBonus_ItemPower(0, Shotgun, true));

        Press(Open);
        Press(Button(SKILL.Gun_Power + Shotgun));
        Press("btn_Upgrade", "btn_Buy");
        var bonus = Tree.sc_Skill_Bonus.Single(group => group.DataNum == Shotgun);
        Assert.Equal("Shotgun \nGun power 3%", bonus.Label_Name[1].Text);
        Assert.Equal((3, 0), (Skill_Manager.GetSkillBonus_ItemPower(0, Shotgun, true), Skill_Manager.GetSkillBoune_Etc(BONUS.BandageCount)));
        // the closed list tells its group's level, and each end of a line what it gets from the other, be it nothing
        var line = bonus.sc_Skill_View_Grop.Object.GetBelow<Widget_PowerUpLine>()!;
        Assert.Equal(["Total Lv 10", "+0", "+8"], ((Label[])[bonus.Label_TotalLv, .. line.Label_AddLv]).Where(label => label.Object.Active).Select(label => label.Text));

        int[] before = [.. Data.SkillBonus];
        Assert.True(bonus.go_Alarm.On);
        Press(bonus.img_Bar);
        Assert.False(bonus.go_Alarm.On);
        Give(ETC_ITEMTYPE.Ston_Red, 70);
        Press("go_btn_Change", "img_SkillBonusChangeBg");
        int[] drawn = [.. Data.SkillBonus];
        Press("img_SkillBonusChangeBg");
        LeaveShop(Tree.sc_Store_Mini);

        // who has left before the shop opens doesn't get it
        GameRun.Tap("img_SkillBonusChangeBg");
        Press("btn_BonusClose");
        GameRun.Run(0.5f);
        Assert.False(Tree.sc_Store_Mini.Object.On);

        Restart();
        Assert.Equal(20, Red);
        Assert.Equal(drawn, Data.SkillBonus);
        Assert.DoesNotContain((int)BONUS.None, drawn);
        Assert.Equal(before.Where((_, place) => place % 30 != Shotgun), drawn.Where((_, place) => place % 30 != Shotgun));
    }
}
