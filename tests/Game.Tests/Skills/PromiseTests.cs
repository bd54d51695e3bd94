using System.Globalization;
using System.Text.RegularExpressions;
using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Skill_Manager;
using static Nightward.Game.Tests.Proving;
using BONUS = Nightward.Game.Skill_Bonus.SKILLBONUS;

namespace Nightward.Game.Tests;

/// <summary>Each level of a skill, each bonus and each rune changes what its text says, by what it says, measured where it acts.</summary>
public sealed class PromiseTests : MenuTest
{
    const int Smg = Info.GUNNUM_SMG, Tries = 400;

    /// <summary>The skills whose number is a chance are counted in a sample; all else is exact but for whole numbers and frames.</summary>
    const double Chance = 6, Exact = 0.6;

    readonly List<string> broken = [];

    static double Said(string text) => double.Parse(Regex.Matches(text, @"\d[\d,]*(\.\d+)?")[^1].Value, CultureInfo.InvariantCulture);

    static double Gain(double now, double before) => 100 * (now / before - 1);

    void Check(string what, double said, double measured, double within)
    {
        if (!(Math.Abs(said - measured) <= within)) broken.Add($"{what}: says {said:0.##}, does {measured:0.##}");
    }

    /// <summary>`measure` is called at each level, and first at none; `read` makes the text's number of both.</summary>
    void Levels(Widget_btn_Skill button, Func<double> measure, Func<double, double, double>? read = null, double within = Exact)
    {
        int skill = button.SkillType_Int;
        double none = measure(), before = double.NaN;
        for (int level = 1; level <= 10; level++)
        {
            Instance.SetSkill_Lv(skill, level);
            string text = GetSkillText_Value(button.SkillType, skill, level);
            double now = measure();
            Check($"{button.SkillType} {skill}, level {level}, \"{text}\"", Said(text), read is null ? now : read(now, none), within);
            if (now == before) broken.Add($"{button.SkillType} {skill}: level {level} changes nothing");
            before = now;
        }
    }

    static Widget_btn_Skill[] Tree => [.. Instance.sc_Skill_View!.sc_Widget_btn_Skill_List];

    static bool ActsInTheMenu(Widget_btn_Skill button) => button.SkillType is SKILL.Bag or SKILL.BlueStone or SKILL.RedStone;

    [Fact]
    public void Every_skill_of_the_fight()
    {
        var ground = new Proving();
        foreach (var button in Tree.Where(button => !ActsInTheMenu(button)))
        {
            Forget();
            Prove(button, ground);
        }
        Assert.True(broken.Count == 0, string.Join('\n', broken));
    }

    void Prove(Widget_btn_Skill button, Proving ground)
    {
        int gun = button.GroupNum is Info.GUNNUM_SHOTGUN or Info.GUNNUM_LAZER ? button.GroupNum : Smg;
        Proving Armed(params int[][] things) => ground.Wear(gun, things);
        // always a second shot
        if (button.SkillType is SKILL.Bullet_Slow or SKILL.Bullet_ThreeAttack or SKILL.Bullet_ShadowPower_1)
            Instance.SetSkill_Lv(GetSkillNum(SKILL.DoubleAttack, gun), 40);
        if (button.SkillType is SKILL.BandagePower) Instance.SetSkill_Lv((int)SKILL.Bandage, 1);

        switch (button.SkillType)
        {
            case SKILL.Gun_Power or SKILL.Gun_Power2: Levels(button, () => Armed().Hit, Gain); break;
            case SKILL.Gun_WeakPointPower: Levels(button, () => 100 * Armed().Hits(weakPoint: true)[0] / ground.Hit); break;
            case SKILL.Gun_Bullet: Levels(button, () => With(Armed(), () => ShotsUntilEmpty()), (now, none) => now - none); break;
            case SKILL.Gun_Speed: Levels(button, () => With(Armed(), BetweenShots), (now, none) => -Gain(now, none), within: 1.1); break;
            case SKILL.Gun_Bullet_AutoCharge: Levels(button, () => With(Armed(), Refill), within: 0.035); break;
            case SKILL.Gun_LvUp: Levels(button, () => ground.Wear([Skilled(gun)]).Hit, (now, none) => (now - none) / (0.05 * none / 1.05), within: 0.15); break;
            case SKILL.DoubleAttack: Levels(button, () => With(Armed(), () => Share(Tries, n => ground.Hits(n, later: true).Count > 1)), within: Chance); break;
            case SKILL.Bullet_ThreeAttack:
                Levels(button,
                () => With(Armed(), () => Share(Tries, n => ground.Hits(n, later: true).Count > 2)), within: Chance); break;
            case SKILL.Bullet_Slow: Levels(button, () => With(Armed(), () => Share(Tries, n => Slows(ground, n))), within: Chance); break;
            case SKILL.Bullet_ShadowPower_1: Levels(button, () => Armed().Hits(later: true)[1], Gain); break;
            case SKILL.JumpShot_Smg or SKILL.JumpShot_Shotgun
                or SKILL.JumpShot_Laser:
                Levels(button, () => InTheAir(Armed()), (now, none) => 100 * now / none);
                Check($"bullets of {button.SkillType}", Said(GetSkillText__Info(button.SkillType, 0)), Gunner.OneShot_BulletCount, within: 0);
                break;
            case SKILL.Hammer_Power: Levels(button, () => Armed(Item(EQUIPWEAPON.Hammer, gun)).Hit - Armed().Hit, Gain, within: 1); break;
            case SKILL.Hp: Levels(button, () => HealthOf(Armed(Item(EQUIPWEAPON.Armor, gun))) - HealthOf(Armed()), Gain); break;
            case SKILL.Def: Levels(button, () => With(Armed(), () => 100 - Suffered())); break;
            case SKILL.Dodge: Levels(button, () => With(Armed(Item(EQUIPWEAPON.Armor, gun)), () => Share(5 * Tries, n => Suffered(n) == 0)), within: 2); break;
            case SKILL.Bandage: Levels(button, () => With(Armed(), () => Uses() ? Seconds(Uses, 0.1f) : 0), within: 0.45); break;
            case SKILL.BandagePower: Levels(button, () => With(Armed(), Bandaged)); break;
            case SKILL.EtcItem_Magazine or SKILL.EtcItem_Mine: Levels(button, () => With(Armed(), () => UsesUntilNone()), within: 0); break;
            case SKILL.Money: Levels(button, AddedMoney); break;
            case SKILL.Rune_Heal:
                Socket(Info.RuneNum_Heal_Hit, 0);
                Levels(button, () => Armed().Healing(kills: false), Gain, within: 2.6);
                break;
            case SKILL.Rune_DoublePower:
                Socket(Info.RuneNum_DoublePower, 1);
                Levels(button, () => Armed().Criticals(5 * Tries), Gain, within: 30);
                break;
            case SKILL.Rune_Attack_Hp:
                double bare = Armed().Hit;
                Socket(Info.RuneNum_Attack, 20);
                Levels(button, () => Armed().Hit - bare, Gain);
                break;
            default: broken.Add($"nothing measures {button.SkillType}"); break;
        }
    }

    static double With(Proving dressed, Func<double> measure) => measure();

    static double HealthOf(Proving dressed) => Gunner.Hp;

    /// <summary>A gun whose own skill is one level of its power.</summary>
    static int[] Skilled(int gun)
    {
        int[] item = Item(EQUIPWEAPON.Gun_0, gun);
        (item[Info.ITEMINFO_SkillCount], item[Info.ITEMINFO_Skill0], item[Info.ITEMINFO_Skill0_Lv]) = (1, (int)SKILL.Gun_Power, 1);
        return item;
    }

    static double BetweenShots()
    {
        Gunner.bAttack = false;
        Fires();
        return Seconds(Fires, ZItem.GetGunSpeed(Gunner.GunNum[0], 0) / 100);
    }

    static double Refill()
    {
        ShotsUntilEmpty();
        return Seconds(Fires, 0.025f);
    }

    static bool Slows(Proving ground, int seed)
    {
        bool slowed = false;
        ground.Hits(seed, later: true, look: dummy => (slowed, dummy.H_MoveAddSpeed) = (slowed || dummy.H_MoveAddSpeed < 0, 0));
        return slowed;
    }

    static double InTheAir(Proving ground)
    {
        Gunner.MainState = UNITACTION.fall;
        double hit = ground.Hit;
        Gunner.MainState = UNITACTION.idle;
        return hit;
    }

    static double Bandaged()
    {
        (Gunner.Hp, Gunner.CurrentHp) = (100_000, 1);
        Uses();
        return Gunner.h_CurrentHp / 1000.0;
    }

    static double AddedMoney()
    {
        int before = Money;
        Game.ObtainMoney = [10_000, 0, 0, 0, 0];
        Game.sc_StageComplete!.ShowAddMoney(10_000, 100);
        return (Money - before) / 100.0;
    }

    [Fact]
    public void Every_skill_of_the_bag()
    {
        // more magic pieces than the highest level gives red stones
        int[] pile = [.. Enumerable.Repeat(1, Info.SkillUpMax + 2)];
        BagSteps.OpenInMenu();
        foreach (var button in Tree.Where(ActsInTheMenu))
        {
            Forget();
            if (button.SkillType == SKILL.Bag) Levels(button, Stacks, within: 0);
            else if (button.SkillType == SKILL.BlueStone) Levels(button, () => BagSteps.Dismantled(0, 1).Blue, within: 0);
            else Levels(button, () => Enumerable.Range(0, 60).Max(seed => BagSteps.Dismantled(seed, pile).Red), within: 0);
        }
        Assert.True(broken.Count == 0, string.Join('\n', broken));
    }

    static double Stacks()
    {
        Data.Inventory_Init();
        return Enumerable.Range(0, 100).Count(level => Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Rune_Hp, level, 1));
    }

    /// <summary>What the gunner has of two such runes, in the unit of their text.</summary>
    static double OfRunes(Proving ground, int rune, int level)
    {
        int[] armour = Item(EQUIPWEAPON.Armor, Smg);
        Socket(-1, -1);
        double hit = ground.Wear(Smg).Hit, shirt = Gunner.Hp, health = HealthOf(ground.Wear(Smg, armour)) - shirt;
        Socket(rune, level);
        ground.Wear(Smg, armour);
        return rune switch
        {
            Info.RuneNum_Attack => Gain(ground.Hit, hit),
            Info.RuneNum_Hp => Gain(Gunner.Hp - shirt, health),
            Info.RuneNum_Def => 100 - Suffered(),
            Info.RuneNum_DoublePower => ground.Criticals(5 * Tries),
            _ => ground.Healing(kills: rune == Info.RuneNum_Heal_Death)
        };
    }

    static readonly int[] runes =
        [Info.RuneNum_Attack, Info.RuneNum_Hp, Info.RuneNum_DoublePower, Info.RuneNum_Heal_Death, Info.RuneNum_Heal_Hit, Info.RuneNum_Def];

    [Fact]
    public void Every_rune_and_every_bonus()
    {
        var ground = new Proving();
        Forget();
        foreach (int rune in runes)
            for (int level = 0; level < 5; level++)
            {
                string[] text = Rune_Manager.GetRuneInfo(rune, level);
                Check($"{text[0]}, level {level}", 2 * Said(text[2]), OfRunes(ground, rune, level), rune == Info.RuneNum_DoublePower ? 1.9 : Exact);
            }
        foreach (var bonus in Enum.GetValues<BONUS>().Where(bonus => bonus != BONUS.None))
            foreach (int slot in new[] { 0, 4 })
            {
                Forget();
                string text = GetSkillBonusText(bonus, 0, slot, Smg);
                Check($"{bonus} in slot {slot}, \"{text}\"", Said(text), OfBonus(ground, bonus, () => SetSkillBonusLv(bonus, Smg, slot)), Exact);
            }
        Assert.True(broken.Count == 0, string.Join('\n', broken));
    }

    static double OfBonus(Proving ground, BONUS bonus, Action open)
    {
        int kind = (int)bonus;
        double Change(Func<double> measure, Func<double, double, double> read)
        {
            double before = measure();
            open();
            return read(measure(), before);
        }
        // how many levels of the thing itself give as much
        double AsLevels(Func<int, double> at, int level)
        {
            double step = at(level + 1) - at(level);
            return Change(() => at(level), (now, before) => (now - before) / step);
        }
        Proving Wearing(int part, int level) =>
            part == 0 ? ground.Wear([Item(EQUIPWEAPON.Gun_0, Smg, level)]) : ground.Wear(Smg, Item((EQUIPWEAPON)part + 1, Smg, level));

        switch (bonus)
        {
            case <= BONUS.LvUp_Hammer: return AsLevels(level => Wearing(kind, level).Hit, ItemLevel);
            case <= BONUS.LvUp_Panth: return AsLevels(level => HealthOf(Wearing(kind, level)), ItemLevel);
            case <= BONUS.LvUp_Rune_Def: return AsLevels(level => OfRunes(ground, runes[kind - 5], level), 0);
            case BONUS.Gun_Power: return Change(() => ground.Wear(Smg).Hit, Gain);
            case BONUS.Hammer_Power: return Change(() => Wearing(1, ItemLevel).Hit - ground.Wear(Smg).Hit, Gain);
            case <= BONUS.Panth_Hp: return Change(() => HealthOf(Wearing(kind - 11, ItemLevel)), Gain);
            case <= BONUS.Panth_SetStat:
                int[][] set = [Item(EQUIPWEAPON.cap, Smg), Item(EQUIPWEAPON.Armor, Smg), Item(EQUIPWEAPON.pants, Smg)];
                double hit = ground.Wear(Smg, set).Hit, health = Gunner.Hp;
                set[kind - 16][Info.ITEMINFO_Ability_Hp] = set[kind - 16][Info.ITEMINFO_Ability_Power] = 200;
                double addedPower = ground.Wear(Smg, set).Hit - hit, addedHealth = Gunner.Hp - health;
                open();
                // both of a piece's set bonuses
                return Math.Min(Gain(ground.Wear(Smg, set).Hit - hit, addedPower), Gain(Gunner.Hp - health, addedHealth));
            default:
                Instance.SetSkill_Lv((int)SKILL.Bandage, 1);
                return Change(() => With(ground.Wear(Smg), () => UsesUntilNone()), (now, before) => now - before);
        }
    }
}
