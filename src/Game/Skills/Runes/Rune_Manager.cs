using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The runes: what one is called and worth, and what those in the sockets add up to.</summary>
public sealed class Rune_Manager : Component
{
    static Rune_Manager? instance_;

    /// <summary>Socket by field.</summary>
    [NotAuthored] public int[,] RuneInfo = new int[Info.RuneSocketCount, Info.RuneSocketInfoCount];

    /// <summary>The total of each kind of rune, from number 100 on.</summary>
    public readonly float[] RuneValue = new float[Info.RuneTotalCount];

    public static Rune_Manager Instance => Services.Get(ref instance_, "0_Rune_Manager");

    /// <summary>Loaded once while the game starts, read in the menu and in every stage.</summary>
    public override void Created() => Object.Kept = true;

    public void Load()
    {
        RuneInfo = FileSaveLoad.Load_Rune();
        RuneValue_Init();
    }

    public void Save()
    {
        var text = new System.Text.StringBuilder();
        for (int socket = 0; socket < Info.RuneSocketCount; socket++)
            for (int field = 0; field < Info.RuneSocketInfoCount; field++) text.Append(field > 0 ? "/" : socket > 0 ? "#" : "").Append(RuneInfo[socket, field]);
        FileSaveLoad.Save_Rune(text.ToString());
    }

    /// <summary>Adds the sockets up anew.</summary>
    public void RuneValue_Init()
    {
        Array.Clear(RuneValue);
        for (int socket = 0; socket < Info.RuneSocketCount; socket++)
        {
            int rune = RuneInfo[socket, Info.RUNEINFO_Num];
            if (rune < Info.RuneNum_Attack) continue;
            AddItemRune(rune, RuneInfo[socket, Info.RUNEINFO_Grade],
                RuneInfo[socket, Info.RUNEINFO_Lv] + Skill_Manager.GetSkillBonus_ItemLv(6, rune, true));
        }
    }

    public void AddItemRune(int runeNum, int grade, int lv)
    {
        if (runeNum >= Info.RuneNum_Attack) RuneValue[runeNum - Info.RuneNum_Attack] += GetRunePower(runeNum, grade + lv);
    }

    [Agreed] public static int GetRuneDel_Price(int runeLv) => 100 << Math.Max(runeLv + 1, 0);

    public float GetRuneTotalValue(int runeNum) => RuneValue[runeNum - Info.RuneNum_Attack];

    /// <summary>The power of one rune at an effective level counted from 0.</summary>
    public static float GetRunePower(int runeNum, int lv) => runeNum switch
    {
        Info.RuneNum_Attack => Base(100, lv) * Skilled(374, Skill_Manager.SKILL.Rune_Attack_Hp),
        Info.RuneNum_Def => Math.Min(Base(102, lv), 0.5f),
        Info.RuneNum_Hp => Base(101, lv) * Skilled(374, Skill_Manager.SKILL.Rune_Attack_Hp),
        Info.RuneNum_Cri => Base(103, lv),
        Info.RuneNum_Heal_Death => Base(106, lv) * Skilled(372, Skill_Manager.SKILL.Rune_Heal),
        Info.RuneNum_Heal_Hit => Base(107, lv) * Skilled(372, Skill_Manager.SKILL.Rune_Heal),
        Info.RuneNum_DoublePower => Base(108, lv) * Skilled(375, Skill_Manager.SKILL.Rune_DoublePower),
        _ => 0
    };

    public static string GetRuneName(int runeNum) => ItemText(runeNum switch
    {
        Info.RuneNum_Attack => 14,
        Info.RuneNum_Def => 15,
        Info.RuneNum_Hp => 16,
        Info.RuneNum_Heal_Death => 18,
        Info.RuneNum_Heal_Hit => 17,
        Info.RuneNum_DoublePower => 70,
        _ => 0
    });

    public static string GetRuneInfo_Text(int runeNum) => ItemText(runeNum switch
    {
        Info.RuneNum_Attack => 40,
        Info.RuneNum_Def => 39,
        Info.RuneNum_Hp => 38,
        Info.RuneNum_Cri => 35,
        Info.RuneNum_Heal_Death => 63,
        Info.RuneNum_Heal_Hit => 62,
        Info.RuneNum_DoublePower => 71,
        _ => 0
    });

    /// <summary>Name, description and value: of one rune, or of all in the sockets for level -1.</summary>
    public static string[] GetRuneInfo(int itemNum, int itemLv)
    {
        float value = itemNum is < Info.RuneNum_Attack or > Info.RuneNum_DoublePower ? 0
            : itemLv == -1 ? Instance.GetRuneTotalValue(itemNum) : GetRunePower(itemNum, itemLv);
        string text = itemNum switch
        {
            Info.RuneNum_Attack or Info.RuneNum_Def or Info.RuneNum_Hp or Info.RuneNum_DoublePower => Num.Text(value * 100, "F1") + "%",
            Info.RuneNum_Heal_Death or Info.RuneNum_Heal_Hit => Num.Grouped(value),
            _ => "value"
        };
        return [GetRuneName(itemNum), GetRuneInfo_Text(itemNum), text];
    }

    static float Base(int row, int lv) => Data_Manager.GetDataValue(row, 0) + lv * Data_Manager.GetDataValue(row, 1);

    static float Skilled(int row, Skill_Manager.SKILL skill) => 1 + Data_Manager.GetDataValue(row, 0) * Skill_Manager.GetTotalLv((int)skill);
}
