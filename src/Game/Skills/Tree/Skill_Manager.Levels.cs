using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The levels that the player bought, their files and what the next one costs.</summary>
public sealed partial class Skill_Manager
{
    public enum TYPE_STAR { Nor, Rare }

    /// <summary>Bought with normal stars, by skill number; all others cost rare ones.</summary>
    [NotAuthored] public readonly bool[] Skill_StarType_Nor = new bool[SkillNumbers];
    [NotAuthored] public readonly bool[] Skill_PowerUp = new bool[SkillNumbers];
    /// <summary>Skills that a line of the tree joins.</summary>
    [NotAuthored] public List<Point2> AmplifyList = [];
    public Skill_View? sc_Skill_View;

    public void Init()
    {
        Array.Clear(Skill_Lv_Item);
        Array.Clear(Skill_PowerUp);
        Data_Manager.Instance.Skill_Init();
        Load();
        for (int skill = 0; skill < SkillNumbers; skill++) Skill_StarType_Nor[skill] = !IsRare(skill);
        if (sc_Skill_View) sc_Skill_View.Init();
    }

    public void Load() => SaveRecord.Skill.Load(Data_Manager.Instance);

    public void Save()
    {
        for (int group = 0; group < Info.SkillGroupCount; group++) SaveRecord.Skill.Save(Data_Manager.Instance, group);
    }

    [Agreed]
    public void ResetAll()
    {
        Array.Clear(Data_Manager.Instance.Skill);
        Save();
    }

    public void AddSkill_Lv(int skillNum, int amount) => Data_Manager.Instance.Skill[skillNum] += amount;
    public void SetSkill_Lv(int skillNum, int value) => Data_Manager.Instance.Skill[skillNum] = value;
    [Agreed] public bool GetSkill_Power(SKILL skill) => Skill_PowerUp[(int)skill];

    [Agreed] public void AmplifySkill_Init() { }
    [Agreed] public static int GetGradetoSkillLv(int grade) => 1;

    /// <summary>Open from the start of the tree.</summary>
    public static bool GetFirseOpen(SKILL skill) => skill is SKILL.Bag or SKILL.Hp or SKILL.Gun_Power or SKILL.Hammer_Power;

    /// <summary>The stars that the level after this one costs.</summary>
    public static int GetUpgradePrice(SKILL type, int skillNum, int level)
    {
        if (type == SKILL.Bag) return level + 1;
        if (type == SKILL.Bandage && level == 0) return 3;
        int row = GetDataNum(type, skillNum);
        if (row == 0) return 0;
        int price = (int)(Data(row, 2) + level * Data(row, 3));
        return level >= 5 ? price + (int)Data(row, 2) : price;
    }

    public int GetUseStarNormal_Count_Total() => SpentStars(true);
    public int GetUseStarRare_Count_Total() => SpentStars(false);

    int SpentStars(bool normal)
    {
        if (!sc_Skill_View) return 0;
        int stars = 0;
        foreach (var button in sc_Skill_View.sc_Widget_btn_Skill_List)
        {
            int skill = button.SkillType_Int;
            if (skill < 0 || Skill_StarType_Nor[skill] != normal) continue;
            for (int level = GetSkill_Lv(skill) - 1; level >= 0; level--) stars += GetUpgradePrice(button.SkillType, skill, level);
        }
        return stars;
    }

    static bool IsRare(int skill) => skill is 3 or 5 or 6 or 14 or (>= 60 and <= 69) or (>= 80 and <= 99) or 110
        || Consumable.Of((SKILL)skill) is { Stars: TYPE_STAR.Rare };
}
