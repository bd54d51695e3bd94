using System.Globalization;
using System.Numerics;
using Nightward.Engine;
using Xunit.Abstractions;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>How hard each stage is for somebody who plays it when he gets there: fought out with the game's own gunner, zombies and tables.</summary>
public class BalanceCurveTests(ITestOutputHelper output) : WorldTest
{
    const int LastStage = 29, ZombiesInARow = 4;
    const string CommonZombie = "templates/Prefab/Chr/Zombie_000_00";

    static readonly int[] guns = [Info.GUNNUM_SMG, Info.GUNNUM_SHOTGUN, Info.GUNNUM_LAZER];

    [Fact]
    public void Every_stage_is_a_fight()
    {
        var wrong = new List<string>();
        output.WriteLine("stage  zombie health  seconds to kill (gun, shotgun, laser)  hardest hit  player's health  seconds to die");
        for (int stage = 0; stage <= LastStage; stage++)
        {
            // zombies grow with every second stage
            if (stage % 2 == 1 && TypicalPlayer.At(stage) == TypicalPlayer.At(stage - 1)) continue;
            using var arena = Street(stage);
            float[] kill = [.. guns.Select(gun => SecondsToKill(arena, stage, gun))];
            int hp = arena.Gunner.Hp;
            float die = SecondsToDie(arena);

            Info.GetZombieLvPower(0, 0, stage / 2, out int hardest, out _);
            string line = string.Create(CultureInfo.InvariantCulture,
                $"{stage,5}  {Info.GetZombieLvHp(0, 0, stage / 2).GetInt(),13}  {kill[0],22:0.00} {kill[1],7:0.00} {kill[2],6:0.00}  {hardest,11}  {hp,15}  {die,14:0.0}");
            Assert.True(Log.Errors == 0, Log.FirstError);
            output.WriteLine(line);
            if (kill.Any(seconds => seconds is < 0.4f or > 3) || die is < 6 or > 60) wrong.Add(line);
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    /// <summary>They spring at the ankles, and a jump is their answer. With the gun of his first evening, that is: a shotgun throws them back.</summary>
    [Theory]
    [InlineData(2), InlineData(4), InlineData(6)]
    public void Five_crawlers_in_a_row_hurt_who_only_stands_and_fires(int stage)
    {
        const string crawler = "templates/Prefab/Chr/Zombie_005";
        using var arena = Street(stage);
        var gunner = arena.Gunner;
        Dress(gunner, stage, Info.GUNNUM_SMG);
        gunner.CurrentHp = gunner.Hp;
        UnitZombie[] row = [.. Enumerable.Range(0, 5).Select(i => Zombie(arena, 2.2f + i * 0.4f, crawler))];
        arena.Until(() =>
        {
            gunner.SetGunStat_Bullet();
            gunner.Attack(0, DIR.Right);
            return row.All(zombie => !zombie.isLife());
        }, 30);
        float lost = 1 - (float)gunner.CurrentHp / gunner.Hp;
        output.WriteLine($"{lost:0 %}");
        Assert.InRange(lost, 0.03f, 0.4f);
    }

    /// <summary>A flat street, and all that the player has by then besides his items.</summary>
    static Arena Street(int stage)
    {
        var arena = Range.New();
        Nodes(Map(), "R-19,0", "L19,0");
        arena.Gunner.Object.Destroy();
        arena.Take(Content.Template("templates/Gunner")!.Copy(Vector3.Zero).Get<UnitPlayer>()!);
        arena.Gunner.CtlType = CTLTYPE.None;
        csKey.SetInt(csKey.PP_SCENENUM, stage);

        var player = TypicalPlayer.At(stage);
        var data = Data_Manager.Instance;
        var skills = Skill_Manager.Instance;
        foreach (int gun in guns)
        {
            skills.SetSkill_Lv((int)Skill_Manager.SKILL.Gun_Power + gun, player.GunPower);
            skills.SetSkill_Lv((int)Skill_Manager.SKILL.Gun_Power2 + gun, player.GunPower2);
        }
        skills.SetSkill_Lv((int)Skill_Manager.SKILL.Hp, player.Hp);
        skills.SetSkill_Lv((int)Skill_Manager.SKILL.Def, player.Def);
        if (player.Rune >= 0)
            foreach (int rune in new[] { Info.RuneNum_Attack, Info.RuneNum_Attack, Info.RuneNum_Hp, Info.RuneNum_Hp, Info.RuneNum_Def })
                Rune_Manager.Instance.AddItemRune(rune, 0, player.Rune);
        for (int kind = 0; kind < Info.ItemUpgrade_BaseItemTypeCount; kind++)
            while (Bag_Upgrade_New.GetStatValue(data.ItemUpgradeInfo[0, kind] + 1) <= player.Account) data.ItemUpgradeInfo[0, kind]++;
        data.Costume_Ability[1] = player.Costume / 100f;
        return arena;
    }

    /// <summary>No hammer of the gun's set, no whole set of armour and no item skills: those are luck. The first stage lends him body armour only.</summary>
    static void Dress(UnitPlayer gunner, int stage, int gun)
    {
        var player = TypicalPlayer.At(stage);
        gunner.StatMul_Init();
        gunner.SetGunStat(0, Item(0, gun, player.GunLv, player.GunGrade, player.GunSteps));
        gunner.SetHammerStat([-1]);
        gunner.Armor_Init();
        for (int type = 3; type <= 5; type++)
            if (stage > 0 || type == 4) gunner.SetArmorStat(Item(type, Info.GUNNUM_SMG, player.ArmourLv, player.ArmourGrade, player.ArmourSteps), false);
        gunner.StatMul_Update();
        gunner.PlayerRandomPower_Update();
    }

    static int[] Item(int type, int number, int level, int grade, int steps)
    {
        int[] item = Range.Item(type, number, level);
        (item[Info.ITEMINFO_Grade], item[Info.ITEMINFO_UserLvUp]) = (grade, steps);
        return item;
    }

    /// <summary>From the first shot until he is ready for the next zombie, on average. Each comes at him from half the screen away.</summary>
    static float SecondsToKill(Arena arena, int stage, int gun)
    {
        var gunner = arena.Gunner;
        Dress(gunner, stage, gun);
        float seconds = 0;
        for (int i = 0; i < ZombiesInARow; i++)
        {
            gunner.SetGunStat_Bullet();
            gunner.CurrentHp = gunner.Hp;
            var zombie = Zombie(arena, 2);
            seconds += arena.Until(() =>
            {
                if (zombie.MainState == UNITACTION.death) return !gunner.bAttack;
                gunner.Attack(0, DIR.Right);
                return false;
            }, 30);
            zombie.Object.On = false;
        }
        return seconds / ZombiesInARow;
    }

    /// <summary>He stands still between two of them, from their first blow on.</summary>
    static float SecondsToDie(Arena arena)
    {
        var gunner = arena.Gunner;
        gunner.CurrentHp = gunner.Hp;
        Zombie(arena, -0.5f);
        Zombie(arena, 0.5f);
        arena.Until(() => gunner.CurrentHp < gunner.Hp);
        return arena.Until(() => gunner.CurrentHp <= 0, 120);
    }

    static UnitZombie Zombie(Arena arena, float away, string kind = CommonZombie)
    {
        var zombie = Content.Template(kind)!.Copy(new Vector3(arena.Place.X + away, 0, 0)).Get<UnitZombie>()!;
        zombie.MainState = UNITACTION.idle;
        zombie.SetDIr_IgnoreAction(away < 0 ? DIR.Right : DIR.Left);
        arena.Frames(1);
        return zombie;
    }
}
