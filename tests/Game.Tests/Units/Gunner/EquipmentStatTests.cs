using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>A whole pass over the equipment, as a stage starts with it.</summary>
public class EquipmentStatTests
{
    sealed class Wardrobe : IDisposable
    {
        public readonly Arena Arena = Range.New();
        public readonly UnitPlayer Gunner;

        public Wardrobe()
        {
            Gunner = Arena.Gunner;
            Arena.Manager.bGamePlay = false;
        }

        public (int Least, int Most) Power(int slot) => (Gunner.Power_Min[slot].GetInt(), Gunner.Power_Max[slot].GetInt());

        /// <summary>A gun of -1 leaves its slot empty.</summary>
        public Wardrobe Dress(int gun0, int gun1, int hammer, bool set, params int[][] armor)
        {
            Gunner.StatMul_Init();
            if (gun0 >= 0) Gunner.SetGunStat(0, Range.Item(0, gun0));
            if (gun1 >= 0) Gunner.SetGunStat(1, Range.Item(0, gun1));
            Gunner.SetHammerStat(hammer < 0 ? [-1, -2, -3, -4, -5] : Range.Item(2, hammer));
            Gunner.Armor_Init();
            foreach (int[] piece in armor) Gunner.SetArmorStat(piece, set);
            Gunner.StatMul_Update();
            return this;
        }

        public void Dispose() => Arena.Dispose();
    }

    [Fact]
    public void The_hammer_strengthens_the_guns_of_its_number()
    {
        using var wardrobe = new Wardrobe();
        var gunner = wardrobe.Gunner;
        var bare = wardrobe.Dress(1, 1, -1, false).Power(1);
        Assert.Equal((HAMMERTYPE.None, -1, 1), (gunner.HammerType, gunner.HammerNum, gunner.HammerDoorPower));

        Data_Manager.Instance.ItemUpgradeInfo[0, (int)Bag_Upgrade_New.TYPE.Hammer] = 20;
        wardrobe.Dress(1, 1, 1, false);
        Assert.Equal(1.2f, gunner.Hammer_PowerMul, 4);
        var added = ZItem.GetHammerPower_Base(1, 0, 0, 0, []);
        // the second of two guns alike is strengthened once more
        var (once, twice) = (added * 1.2f, added * 1.44f);
        Assert.Equal((bare.Least + (int)once.X, bare.Most + (int)once.Y), wardrobe.Power(0));
        Assert.Equal((bare.Least + (int)twice.X, bare.Most + (int)twice.Y), wardrobe.Power(1));
        Assert.Equal((HAMMERTYPE.Base, 4), (gunner.HammerType, gunner.HammerDoorPower));

        Assert.Equal(bare, wardrobe.Dress(1, 1, 3, false).Power(0));
    }

    /// <summary>He finds both in the first crates, and their power is small.</summary>
    [Fact]
    public void Each_level_of_hammer_power_strengthens_the_first_gun_with_the_first_hammer()
    {
        using var wardrobe = new Wardrobe();
        int[] sums = [.. Enumerable.Range(0, 11).Select(level =>
        {
            Skill_Manager.Instance.SetSkill_Lv((int)Skill_Manager.SKILL.Hammer_Power, level);
            var (least, most) = wardrobe.Dress(Info.GUNNUM_SMG, -1, Info.GUNNUM_SMG, false).Power(0);
            return least + most;
        })];
        Assert.Equal(sums.Distinct().Order(), sums);
    }

    [Fact]
    public void A_whole_set_counts_for_health_and_its_gun()
    {
        using var wardrobe = new Wardrobe();
        var gunner = wardrobe.Gunner;
        int shirt = wardrobe.Dress(1, 4, -1, false).Gunner.Hp;
        var bare = wardrobe.Power(1);
        int[][] pieces = [.. new[] { 3, 4, 5 }.Select(type =>
        {
            int[] piece = Range.Item(type, 4);
            piece[Info.ITEMINFO_Ability_Hp] = 10;
            piece[Info.ITEMINFO_Ability_Power] = 20;
            return piece;
        })];
        int mixed = wardrobe.Dress(1, 4, -1, false, pieces).Gunner.Hp;
        Assert.True(mixed > shirt);
        Assert.Equal(bare, wardrobe.Power(1));
        int whole = wardrobe.Dress(1, 4, -1, true, pieces).Gunner.Hp;
        Assert.InRange(whole, (int)(mixed * 1.3f) - 1, (int)(mixed * 1.3f) + 1);
        Assert.InRange(wardrobe.Power(1).Least, (int)(bare.Least * 1.6f) - 1, (int)(bare.Least * 1.6f) + 1);
        Assert.Equal(gunner.Hp, gunner.CurrentHp);
    }

    [Fact]
    public void A_costumes_health_counts_once_whatever_is_worn_below()
    {
        using var wardrobe = new Wardrobe();
        int[][] pieces = [Range.Item(3, 4), Range.Item(4, 4), Range.Item(5, 4)];
        foreach (var (set, armor) in new[] { (false, (int[][])[]), (false, pieces[..1]), (false, pieces), (true, pieces) })
        {
            Data_Manager.Instance.Costume_Ability[Costume_Manager.Ability_Hp] = 0;
            int plain = wardrobe.Dress(1, 4, -1, set, armor).Gunner.Hp;
            Data_Manager.Instance.Costume_Ability[Costume_Manager.Ability_Hp] = 0.5f;
            Assert.Equal(plain * 3 / 2, wardrobe.Dress(1, 4, -1, set, armor).Gunner.Hp);
        }
    }

    /// <summary>What an item allows is no strength yet: only the steps that the player paid for are.</summary>
    [Fact]
    public void Paid_upgrades_count()
    {
        using var wardrobe = new Wardrobe();
        var gunner = wardrobe.Gunner;
        var (none, paid) = (Stats(0, 1), Stats(3, 6));
        Assert.Equal(none, Stats(0, 6));
        Assert.True(paid.Gun > none.Gun && paid.Hammer > none.Hammer && paid.Hp > none.Hp, $"{none} {paid}");

        (int Gun, int Hammer, int Hp) Stats(int done, int most)
        {
            gunner.StatMul_Init();
            gunner.SetGunStat(0, Item(0));
            int gun = gunner.Power_Min[0].GetInt();
            gunner.SetHammerStat(Item(2));
            gunner.Armor_Init();
            gunner.SetArmorStat(Item(4), false);
            return (gun, gunner.HammerAdd_Power_Min.GetInt(), gunner.Hp);

            int[] Item(int type)
            {
                int[] item = Range.Item(type, 1);
                (item[Info.ITEMINFO_UserLvUp], item[Info.ITEMINFO_UpgradeMax]) = (done, most);
                return item;
            }
        }
    }

    /// <summary>But without any armour he dodges as he did with it.</summary>
    [Fact]
    public void No_gun_stays_that_is_not_worn_any_more()
    {
        using var wardrobe = new Wardrobe();
        var gunner = wardrobe.Gunner;
        var skills = Data_Manager.Instance.Skill;
        skills[(int)Skill_Manager.SKILL.Dodge] = 5;
        wardrobe.Dress(1, 3, -1, false, Range.Item(3, 0));
        Assert.Equal((5, 1, 3), (gunner.DodgePercent, gunner.GunNum[0], gunner.GunNum[1]));
        skills[(int)Skill_Manager.SKILL.Dodge] = 0;
        wardrobe.Dress(1, -1, -1, false);
        Assert.Equal((5, 1, -1), (gunner.DodgePercent, gunner.GunNum[0], gunner.GunNum[1]));
        Assert.Equal(0, wardrobe.Dress(1, -1, -1, false, Range.Item(3, 0)).Gunner.DodgePercent);
    }

    /// <summary>However far the skill is learnt.</summary>
    [Fact]
    public void A_magazine_always_fills_in_a_finite_time()
    {
        using var wardrobe = new Wardrobe();
        for (int level = 0; level <= 200; level += 20)
        {
            Data_Manager.Instance.Skill[(int)Skill_Manager.SKILL.Gun_Bullet_AutoCharge + 1] = level;
            wardrobe.Dress(1, -1, -1, false);
            Assert.InRange(wardrobe.Gunner.GunBulletRechargeTimeMul[0], 0.1f, 5);
        }
    }

    [Fact]
    public void Missions_change_the_guns()
    {
        using var wardrobe = new Wardrobe();
        var (gunner, manager) = (wardrobe.Gunner, wardrobe.Arena.Manager);
        (manager.StageMission, manager.StageMission_Type, manager.StageMission_TargetCount) = (true, Info.StageMission_BulletMul, 3);
        wardrobe.Dress(1, 4, -1, false);
        Assert.Equal((3, false), (gunner.ShotCount, gunner.GunBulletRechargeLock[0]));
        manager.StageMission_Type = Info.StageMission_NoAutuRecharge;
        wardrobe.Dress(1, 4, -1, false);
        Assert.Equal((1, true, true), (gunner.ShotCount, gunner.GunBulletRechargeLock[0], gunner.GunBulletRechargeLock[1]));

        manager.StageMission = false;
        wardrobe.Dress(1, 4, -1, false);
        gunner.SetItemStat(Range.Item(6, 2));
        Assert.Equal(gunner.Power_Min[1].GetInt() * 10, gunner.EtcItem_Mine_PowerMin.GetInt());
    }
}
