using System.Globalization;
using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// How hard each stage is for somebody who plays it when he gets there, with the tables that the game ships.
public class BalanceCurveTests(ITestOutputHelper output)
{
    const int Stages = 400;

    /// Two zombies reach a gunner who stands still; each strikes every one and a half seconds.
    const float HitsASecond = 2 / 1.5f;

    /// What a typical player has from a stage on: his items' level, grade and upgrade steps, skill levels, the level of his two runes
    /// of each kind (-1: none yet), and percent from account upgrades and costumes.
    sealed record Player(int Stage, int GunLv, int GunGrade, int GunSteps, int ArmourLv, int ArmourGrade, int ArmourSteps,
        int GunPower, int GunPower2, int Hp, int Def, int Rune, int Account, int Costume);

    static readonly Player[] Players =
    [
        new(0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1, 0, 0),
        new(2, 0, 0, 1, 0, 0, 0, 1, 0, 1, 0, -1, 0, 0),
        new(4, 0, 0, 2, 0, 0, 1, 1, 0, 1, 0, -1, 1, 0),
        new(7, 0, 1, 2, 0, 0, 2, 2, 0, 2, 0, -1, 1, 0),
        new(11, 0, 1, 3, 0, 1, 2, 3, 0, 3, 0, 0, 2, 0),
        new(16, 1, 1, 3, 1, 1, 2, 3, 1, 3, 1, 0, 4, 0),
        new(22, 1, 1, 3, 1, 1, 3, 4, 1, 4, 1, 0, 8, 3),
        new(30, 2, 1, 3, 2, 1, 3, 5, 2, 5, 2, 0, 13, 3),
        new(40, 1, 2, 3, 2, 1, 4, 6, 3, 6, 2, 1, 20, 6),
        new(52, 2, 2, 3, 2, 2, 3, 7, 3, 7, 3, 1, 27, 6),
        new(75, 3, 2, 3, 3, 2, 3, 8, 4, 8, 3, 1, 37, 9),
        new(95, 3, 2, 4, 3, 2, 4, 9, 5, 9, 4, 2, 48, 12),
        new(110, 4, 2, 4, 4, 2, 3, 10, 6, 9, 4, 2, 58, 12),
        new(135, 4, 2, 5, 4, 2, 4, 10, 7, 10, 5, 2, 72, 15),
        new(160, 5, 2, 4, 5, 2, 4, 10, 7, 10, 5, 3, 86, 18),
        new(190, 5, 2, 5, 5, 2, 5, 10, 8, 10, 6, 3, 107, 21),
        new(220, 6, 2, 4, 6, 2, 4, 10, 8, 10, 6, 3, 128, 24),
        new(255, 6, 2, 5, 6, 2, 5, 10, 9, 10, 7, 3, 158, 27),
        new(290, 7, 2, 5, 7, 2, 4, 10, 9, 10, 8, 4, 189, 30),
        new(320, 7, 2, 5, 7, 2, 5, 10, 10, 10, 9, 4, 206, 33),
        new(350, 8, 2, 5, 8, 2, 5, 10, 10, 10, 9, 4, 223, 33),
        new(380, 9, 2, 5, 9, 2, 5, 10, 10, 10, 10, 4, 250, 36)
    ];

    [Fact]
    public void EveryStageIsAFight()
    {
        Charts.LoadBalance(new RulesWorld());
        var wrong = new List<string>();
        output.WriteLine("stage  zombie health  seconds to kill (gun, shotgun, laser)  hardest hit  player's health  seconds to die");
        for (int stage = 0; stage < Stages; stage++)
        {
            var player = Players.Last(p => p.Stage <= stage);
            int level = stage / 2;
            float zombie = Info.GetZombieLvHp(0, 0, level).GetInt();
            Info.GetZombieLvPower(0, 0, level, out int max, out int min);
            float[] kill = [.. new[] { Info.GUNNUM_SMG, Info.GUNNUM_SHOTGUN, Info.GUNNUM_LAZER }.Select(gun => zombie / Damage(player, gun) * ZItem.GetGunSpeed(gun, 0))];
            float hp = Health(player, stage), hit = Math.Max(5, (min + max) / 2f * (1 - Defence(player))), die = hp / hit / HitsASecond;

            string line = string.Create(CultureInfo.InvariantCulture, $"{stage,5}  {zombie,13:0}  {kill[0],22:0.00} {kill[1],7:0.00} {kill[2],6:0.00}  {max,11}  {hp,15:0}  {die,14:0.0}");
            if (stage < 30 || stage % 10 == 0 || stage == Stages - 1) output.WriteLine(line);
            if (kill.Any(seconds => seconds is < 0.4f or > 3) || die is < 6 or > 60) wrong.Add(line);
        }
        Assert.Empty(wrong);
    }

    static float Damage(Player p, int gun)
    {
        var range = ZItem.GetGunPower_Base(gun, p.GunGrade, p.GunLv, p.GunSteps, []);
        float more = Skill(Skill_Manager.SKILL.Gun_Power, gun, p.GunPower) + Skill(Skill_Manager.SKILL.Gun_Power2, gun, p.GunPower2)
            + Runes(Info.RuneNum_Attack, p) + (p.Account + p.Costume) / 100f;
        return (range.X + range.Y) / 2 * (1 + more);
    }

    /// In the first stage the gunner wears only what he is lent: body armour.
    static float Health(Player p, int stage)
    {
        float hp = Data_Manager.GetDataValue(499, 0);
        for (int type = 3; type <= 5; type++)
            if (stage > 0 || type == 4)
                hp += (1 + Runes(Info.RuneNum_Hp, p)) * ZItem.GetArmorHp_Base(type, Info.GUNNUM_SMG, p.ArmourGrade, p.ArmourLv, p.ArmourSteps, []) * (1 + Skill(Skill_Manager.SKILL.Hp, 0, p.Hp));
        return hp * (1 + 3 * p.Account / 100f);
    }

    static float Defence(Player p) => Math.Min(0.5f, Runes(Info.RuneNum_Def, p) / 2 + Skill(Skill_Manager.SKILL.Def, 0, p.Def));

    static float Skill(Skill_Manager.SKILL skill, int item, int level) => Skill_Manager.GetSKillValue(skill, (int)skill + item, level);

    static float Runes(int rune, Player p) => p.Rune < 0 ? 0 : 2 * Rune_Manager.GetRunePower(rune, p.Rune);
}
