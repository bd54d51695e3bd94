using System.Numerics;

namespace Nightward.Game.Tests;

public class ZItemTests
{
    [Fact]
    public void A_rare_gun_is_a_record_with_two_skills()
    {
        // the first value of a draw keeps one outcome, whatever its weight
        const int sure = 1_000_000;
        var world = new RulesWorld().Row(383, 0, 0, 0, 0, 0, 0, 0, sure).Row(486, 0, sure).Row(451, 0, 0, 0, sure);
        Manager.Instance.ServerTime = new DateTime(2018, 1, 2);
        int[] item = ZItem.GetNewItem(0, 3, 12, 2);
        Assert.Equal(
            [0, 7, 0, (int)Skill_Manager.SKILL.Hp, (int)Skill_Manager.SKILL.Hp, -1, -1, 1, 2, -1, 3, -1, -1, -1, -1, -1, -1, 2, 1, 1],
            item.Take(20));
        Assert.InRange(item[Info.ITEMINFO_Ability_Hp], 6, 17);
        Assert.InRange(item[Info.ITEMINFO_Ability_Power], 4, 17);
        Assert.Equal([2, 2, 2, 86400 + 6 * 86400 + (15 + 12) * 21600, 4, 0, 0, 0], item.Skip(22));
    }

    [Fact]
    public void Materials_keep_grade_zero_and_leave_the_deck_alone()
    {
        _ = new RulesWorld();
        Manager.Instance.Grade_ItemDropNum = 5;
        int[] item = ZItem.GetNewItem(6, 3, 0, -1);
        Assert.Equal((0, 0, 0, 5), (item[Info.ITEMINFO_Grade], item[Info.ITEMINFO_SkillCount], item[Info.ITEMINFO_AttackType], Manager.Instance.Grade_ItemDropNum));
    }

    [Fact]
    public void The_third_skill_level_is_not_found_in_stages()
    {
        _ = new RulesWorld().Row(486, 1, 1, 1000);
        int Highest() => Enumerable.Range(0, 100).Max(_ => ZItem.GetNewItem(2, 1, 0, 0).Skip(Info.ITEMINFO_Skill0_Lv).Take(3).Max());
        Assert.Equal(3, Highest());
        Manager.Instance.bGamePlay = true;
        Assert.Equal(2, Highest());
    }

    [Fact]
    public void Grades_come_from_the_shuffled_deck()
    {
        _ = new RulesWorld().Row(463, 6, 3, 1);
        var grades = Enumerable.Range(0, 20).Select(_ => ZItem.GetNewItem(0, 1, 0, -1)[Info.ITEMINFO_Grade]).Order();
        Assert.Equal("00000000000011111122", string.Concat(grades));
        Assert.Equal("1112", string.Concat(Enumerable.Range(0, 4).Select(_ => NextFromFresh()).Order()));

        static int NextFromFresh()
        {
            if (Manager.Instance.Grade_ItemDropNum >= 10) Manager.Instance.GradeInfo_Init();
            return Manager.Instance.GetGrade(false, true, true, true);
        }
    }

    [Theory]
    [InlineData(4, 3)]
    [InlineData(5, 0)]
    public void Beginners_find_no_weapons(int maxStage, int lowest)
    {
        var world = new RulesWorld();
        world.Data.stagemaxnum[0] = maxStage;
        Assert.Equal((lowest, 6), Range(() => ZItem.GetRandomItemType(false)));
        Assert.Equal((lowest, 5), Range(() => ZItem.GetRandomItemType(true)));
    }

    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(17, 0, 1)]
    [InlineData(18, 0, 2)]
    [InlineData(41, 0, 2)]
    [InlineData(42, 0, 3)]
    [InlineData(120, 1, 5)]
    public void Item_levels_follow_the_stage(int stage, int from, int below)
    {
        Assert.Equal((from, below), (ZItem.GetItemLvRandomMin(stage), ZItem.GetItemLvRandomMax(stage)));
        Assert.Equal((from, below - 1), Range(() => ZItem.GetItemLv(stage)));
    }

    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(1, 0, 2)]
    [InlineData(0, 1, 12)]
    [InlineData(1, 1, 18)]
    [InlineData(2, 1, 24)]
    [InlineData(0, 2, 31)]
    [InlineData(2, 3, 2 * 24 + 9 * 6)]
    [InlineData(3, 0, 0)]
    public void Hours_until_the_free_level_up(int grade, int level, int hours) => Assert.Equal(hours * 3600, ZItem.GetAddUpTime(grade, level));

    [Fact]
    public void Runes_drop_by_weight_and_never_the_critical_one()
    {
        _ = new RulesWorld().Row(496, 1, 1, 1, 50, 50, 50, 50, 1).Row(497, 1, 1);
        var runes = Enumerable.Range(0, 500).Select(_ => ZItem.GetRune_Random()).ToList();
        Assert.Equal([100, 101, 102, 104, 105, 106], runes.Select(r => r.x).Distinct().Order());
        Assert.InRange(runes.Count(r => r.y == 0), 400, 490);
    }

    [Theory]
    [InlineData(-5, 24)]
    [InlineData(0, 24)]
    [InlineData(3, 36)]
    [InlineData(25, 64)]
    public void Bags_grow_with_their_skill(int level, int slots) => Assert.Equal(slots, ZItem.GetBag_Inventory_ItemCount(level));

    [Theory]
    // base 10..20 with growth 1 and 2, level 2: 30 + 3 + 3 and 60 + 3 + 6, times grade + 2
    [InlineData(0, 0, 0, 72, 138)]
    [InlineData(0, 0, 2, 72 * 1.6f, 138 * 1.6f)]
    [InlineData(0, 1, 3, 108 * 2.55f, 207 * 2.55f)]
    [InlineData(0, 2, 1, 144 * 3.6f, 276 * 3.6f)]
    [InlineData(3, 0, 0, 72 + 150, 138 + 150)]
    public void Gun_power(int gun, int grade, int steps, float min, float max)
    {
        _ = new RulesWorld().Row(2 + gun, 10, 20, 1, 2).Row(22 + gun, 0, 0, 0.5f);
        Near(new(min, max), ZItem.GetGunPower_Base(gun, grade, 2, steps, [2, 2, 2]));
        Near(new Vector2(min, max) / 2, ZItem.GetHammerPower_Base(gun, grade, 2, steps, []));
        Assert.Equal(Vector2.Zero, ZItem.GetGunPower(8, 2) + ZItem.GetGunPower(gun, -1));
    }

    [Theory]
    // 100 a level and 1 + 1.5 + 2.25 on top: 304, times grade + 2
    [InlineData(3, 0, 0, 608)]
    [InlineData(4, 1, 2, 2006)]
    [InlineData(5, 2, 1, 4377)]
    [InlineData(2, 0, 0, 0)]
    public void Armour_health(int type, int grade, int steps, float hp)
    {
        _ = new RulesWorld().Row(33, 100, 1.5f).Row(43, 100, 1.5f).Row(53, 100, 1.5f);
        Assert.Equal(hp, ZItem.GetArmorHp_Base(type, 1, grade, 2, steps, []));
    }

    [Fact]
    public void Guns_shoot_no_faster_than_their_limit()
    {
        _ = new RulesWorld().Row(3, 0, 0, 0, 0, 0.5f, 0.3f).Row(321, 0.1f).Row(13, 0, 0, 0, 12).Row(311, 1.5f);
        Assert.Equal([0.5f, 0.4f, 0.3f], new[] { 0, 2, 9 }.Select(lv => ZItem.GetGunSpeed(1, lv)));
        Assert.Equal(16, ZItem.GetGunBulletCount(1, 3));
    }

    [Theory]
    [InlineData(0, 0, 0, 0, 400, 7)]
    [InlineData(1, 2, 0, 3, 3000, 30)]
    [InlineData(2, 0, 2, 1, 7200, 12)]
    [InlineData(5, 0, 0, 0, 400, 7)]
    [InlineData(6, 1, 1, 1, 0, 20)]
    [InlineData(0, 2, 900, 6, int.MaxValue, 3 * 1813)]
    public void Upgrade_prices(int type, int grade, int level, int done, int money, int bolts)
    {
        _ = new RulesWorld().Row(13, 100, 7).Row(23, 100).Row(53, 0, 0, 0, 0, 100);
        Assert.Equal([money, bolts], ZItem.GetPrice(type, 1, grade, level, done));
    }

    [Fact]
    public void Account_upgrades_raise_item_skills()
    {
        var world = new RulesWorld();
        var item = new int[30];
        (item[Info.ITEMINFO_Skill0_Lv], item[Info.ITEMINFO_Skill1_Lv]) = (1, 2);
        Assert.Equal((1, 2), (ZItem.GetItemSkillLv(item, 0), ZItem.GetItemSkillLv(item, 1)));
        (world.Data.ItemUpgradeInfo[0, 0], world.Data.ItemUpgradeInfo[0, 4]) = (100, 94);
        world.Data.ItemUpgradeInfo[1, 2] = 193;
        Assert.Equal((2, 2), (ZItem.GetItemSkillLv(item, 0), ZItem.GetItemSkillLv(item, 1)));
        world.Data.ItemUpgradeInfo[2, 1] = 394;
        Assert.Equal((4, 4), (ZItem.GetItemSkillLv(item, 0), ZItem.GetItemSkillLv(item, 1)));
    }

    [Fact]
    public void Counts_cover_the_usable_slots_only()
    {
        var world = new RulesWorld();
        world.Put(0, 0, 0, 1);
        world.Put(0, 1, 1, 1);
        world.Put(0, 2, 0, 0);
        world.Put(0, 3, 2, 1);
        world.Put(0, 24, 0, 1);
        world.Put(2, 0, 6, 6, 0, 99999);
        world.Put(2, 1, 6, 6, 0, 5);
        world.Put(2, 2, 6, 6, 1, 7);
        world.Put(2, 3, 6, 101, 0, 3);
        world.Put(2, 4, 6, 3, 0, 40);
        Assert.Equal((3, 2, 1, 1, 0), (ZItem.GetGunCount(), ZItem.GetGunCount(1), ZItem.GetBaseGunCount(), ZItem.GetHammerCount(), ZItem.GetHammerCount(3)));
        Assert.Equal((1, 3, 40), (ZItem.GetRuneCount(), ZItem.GetRuneTotalCount(), ZItem.GetBoltCount()));
        Assert.Equal(100004, ZItem.GetItemKeepCount(6, 6, 0, false));

        world.Data.equipinfo[1] = 1;
        Assert.Equal((2, 1, 0), (ZItem.GetItemKeepCount(0, 1, 0, false), ZItem.GetItemKeepCount(0, 1, 0, true), ZItem.GetItemKeepCount(1, 1, 0, false)));
        Assert.Equal([(0, 0), (0, 1)], ZItem.GetItemKeep_InvenNumList(0, 1, 0).Select(p => (p.x, p.y)));

        world.Data.Skill[0] = 1;
        Assert.Equal(3, ZItem.GetGunCount(1));
    }

    [Theory]
    [InlineData(-3, "000000")]
    [InlineData(5, "000101")]
    [InlineData(6, "000011")]
    [InlineData(63, "111111")]
    [InlineData(64, "000001")]
    public void Rare_flags(int number, string flags) => Assert.Equal(flags, string.Concat(ZItem.GetRareInfo(number).Select(f => f ? 1 : 0)));

    static (int, int) Range(Func<int> draw)
    {
        var drawn = Enumerable.Range(0, 300).Select(_ => draw()).ToList();
        return (drawn.Min(), drawn.Max());
    }

    static void Near(Vector2 expected, Vector2 actual) => Assert.Equal(0, Vector2.Distance(expected, actual), 0.01f);
}
