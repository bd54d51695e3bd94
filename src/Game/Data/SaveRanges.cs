using System.Globalization;
using System.Text;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What the numbers of each record may be. Every copy of a record passes here before the game reads it.
/// The bounds are those beyond which the game fails, not those that fair play reaches. A column of a row is named "Row.Column".</summary>
static class SaveRanges
{
    public const int HighestLevel = 999, HighestUpgrade = 99_999, HighestCounter = 99_999, HighestSkill = 99;
    public const int LastStarCode = 15, LastSlot = Info.ItemSaveFileBlock * Info.ItemSaveFileBlockCount - 1;

    const int HighestGrade = 3, HighestDifficulty = 3, Kinds = Info.ItemUpgrade_BaseItemTypeCount;
    const int LastStage = Info.StageMaxCount - 1, LastSkill = Info.SkillCount * Info.SkillGroupCount - 1;

    static readonly (int, int) any = (int.MinValue, int.MaxValue), amount = (0, int.MaxValue);

    /// <summary>The bounds of an entry, by its place in its block and by the block's first number.</summary>
    public delegate (int Least, int Most) Bounds(int place, int first);

    /// <summary>The first copy that is sound; else the first there is, cut to its range.</summary>
    public static string Choose(string record, string first, string? second, ref bool wasCut)
    {
        string cut = Cut(record, first);
        if (cut == first && first != "") return first;
        if (second is { Length: > 0 } && Cut(record, second) == second)
        {
            Log.Error($"record {record} is out of range and gives way to its other copy");
            return second;
        }
        if (cut == first) return first;
        Log.Error($"record {record} is out of range and was cut to it");
        wasCut = true;
        return cut;
    }

    /// <summary>What is no whole number becomes the least that it may be, or 0. A record that this version doesn't know stays as it is.</summary>
    public static string Cut(string record, string text)
    {
        if (text == "" || BoundsOf(record) is not { } bounds) return text;
        // the skills of items have it the other way round
        var (between, within) = SaveRecord.Of(record) == SaveRecord.ItemSkill ? ('/', '#') : ('#', '/');
        var cut = new StringBuilder();
        foreach (string block in text.Split(between))
        {
            int place = 0, first = 0;
            string[] entries = block.Split(within);
            foreach (string entry in entries)
            {
                // the files of the bags end with a separator
                if (entry == "" && place == entries.Length - 1)
                {
                    cut.Append(within);
                    break;
                }
                var (least, most) = bounds(place, first);
                bool isNumber = long.TryParse(entry, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long read);
                int value = (int)Math.Clamp(isNumber ? read : least == -1 ? -1 : 0, least, most);
                if (place++ == 0) first = value;
                cut.Append(isNumber && value == read ? entry : value.ToString(CultureInfo.InvariantCulture)).Append(within);
            }
            cut[^1] = between;
        }
        return cut.ToString(0, cut.Length - 1);
    }

    public static bool IsItem(int[] record) =>
        record.Index().All(entry => Item(entry.Index, record[0]) is var (least, most) && entry.Item >= least && entry.Item <= most);

    static Bounds? BoundsOf(string record) => SaveRecord.Of(record)?.Range ?? record.Split('_')[0] switch
    {
        "Past.StageInfo" => All(0, LastStarCode),
        "Secret.AttendanceNum" => All(0, HighestCounter),
        "Costume.CostumeLv" or "Costume.CostumeBagLv" => All(0, HighestLevel),
        "Past.MaxStage" => All(0, Past_View.StageCount),
        "Past.StageNum" => All(0, LastStage),
        "Past.StageStarType" => All(0, Past_Stage.RareStars),
        "Costume.Costume" or "Costume.CostumeBag" => Any,
        _ => null
    };

    public static Bounds All(int least, int most) => (_, _) => (least, most);

    public static (int, int) Any(int place, int first) => any;

    public static (int, int) ItemSkill(int place, int first) => (-1, place == 0 ? LastSkill : HighestLevel);

    public static (int, int) BaseInfo(int place, int first) => (BASEINFOTYPE)place switch
    {
        BASEINFOTYPE.Current_GroupNum => (0, Info.StageGroupCount - 1),
        BASEINFOTYPE.Current_0_Stage => (0, HighestLevel),
        BASEINFOTYPE.StageLv_0 => (0, HighestDifficulty),
        BASEINFOTYPE.CostumeNum => (0, Math.Max(Data_Manager.Instance.Info_Costume_Data.Length - 1, 0)),
        BASEINFOTYPE.CostumeBagNum => (0, Math.Max(Data_Manager.Instance.Info_CostumeBag_Data.Length - 1, 0)),
        BASEINFOTYPE.ChallengeNum or BASEINFOTYPE.QuestMission_Num0 or BASEINFOTYPE.QuestMission_Num1 => (0, HighestCounter),
        BASEINFOTYPE.CreateLv => (0, Info.ItemDropLv_Max),
        BASEINFOTYPE.GiftsOwed or BASEINFOTYPE.GiftBoxes or BASEINFOTYPE.FilmsSeen => (0, 0xFFFFFF),
        BASEINFOTYPE.StageKey or BASEINFOTYPE.Money or BASEINFOTYPE.CashCount or BASEINFOTYPE.StoneRedMail => amount,
        BASEINFOTYPE.CardMul2 or BASEINFOTYPE.CardMul3 or BASEINFOTYPE.Card_Cash => amount,
        _ => any
    };

    /// <summary>Nobody reads the rest of an empty slot.</summary>
    public static (int, int) Item(int place, int type) => place switch
    {
        Info.ITEMINFO_ItemType => (-1, (int)EQUIPWEAPON.Etc),
        _ when type < 0 => any,
        Info.ITEMINFO_ItemNum => (0, type == (int)EQUIPWEAPON.Etc ? Info.RuneNum_DoublePower : Kinds - 1),
        Info.ITEMINFO_ItemLv => (0, HighestLevel),
        Info.ITEMINFO_ItemCount => amount,
        Info.ITEMINFO_Grade => (-1, HighestGrade),
        Info.ITEMINFO_UserLvUp or Info.ITEMINFO_UpgradeMax => (-1, Info.ItemUpgradeMaxLv),
        Info.ITEMINFO_SkillCount => (-1, 3),
        >= Info.ITEMINFO_Skill0 and <= Info.ITEMINFO_Skill3 => (-1, LastSkill),
        >= Info.ITEMINFO_Ability_Hp and <= Info.ITEMINFO_Ability_Power => (-1, HighestCounter),
        >= Info.ITEMINFO_Skill0_Lv and <= Info.ITEMINFO_Skill2_Lv => (-1, HighestSkill),
        _ => any
    };

    public static (int, int) Rune(int place, int first) => place switch
    {
        Info.RUNEINFO_Num => (-1, Info.RuneNum_DoublePower),
        Info.RUNEINFO_Grade => (0, Info.RuneViewLvMax),
        Info.RUNEINFO_Lv => (-1, HighestLevel),
        _ => any
    };
}
