using System.Globalization;
using Xunit.Abstractions;

namespace Nightward.Game.Tests;

/// How hard each stage is for somebody who plays it when he gets there, with the tables that the game ships.
public class BalanceCurveTests(ITestOutputHelper output)
{
    const int Stages = 400;

    /// Two zombies reach a gunner who stands still; each strikes every one and a half seconds.
    const float HitsASecond = 2 / 1.5f;

    [Fact]
    public void EveryStageIsAFight()
    {
        Charts.LoadBalance(new RulesWorld());
        var wrong = new List<string>();
        output.WriteLine("stage  zombie health  seconds to kill (gun, shotgun, laser)  hardest hit  player's health  seconds to die");
        for (int stage = 0; stage < Stages; stage++)
        {
            var player = TypicalPlayer.At(stage);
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

    static float Damage(TypicalPlayer p, int gun)
    {
        var range = ZItem.GetGunPower_Base(gun, p.GunGrade, p.GunLv, p.GunSteps, []);
        float more = Skill(Skill_Manager.SKILL.Gun_Power, gun, p.GunPower) + Skill(Skill_Manager.SKILL.Gun_Power2, gun, p.GunPower2)
            + Runes(Info.RuneNum_Attack, p) + (p.Account + p.Costume) / 100f;
        return (range.X + range.Y) / 2 * (1 + more);
    }

    /// In the first stage the gunner wears only what he is lent: body armour.
    static float Health(TypicalPlayer p, int stage)
    {
        float hp = Data_Manager.GetDataValue(499, 0);
        for (int type = 3; type <= 5; type++)
            if (stage > 0 || type == 4)
                hp += (1 + Runes(Info.RuneNum_Hp, p)) * ZItem.GetArmorHp_Base(type, Info.GUNNUM_SMG, p.ArmourGrade, p.ArmourLv, p.ArmourSteps, []) * (1 + Skill(Skill_Manager.SKILL.Hp, 0, p.Hp));
        return hp * (1 + 3 * p.Account / 100f);
    }

    static float Defence(TypicalPlayer p) => Math.Min(0.5f, Runes(Info.RuneNum_Def, p) / 2 + Skill(Skill_Manager.SKILL.Def, 0, p.Def));

    static float Skill(Skill_Manager.SKILL skill, int item, int level) => Skill_Manager.GetSKillValue(skill, (int)skill + item, level);

    static float Runes(int rune, TypicalPlayer p) => p.Rune < 0 ? 0 : 2 * Rune_Manager.GetRunePower(rune, p.Rune);
}
