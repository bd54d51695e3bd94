using static Nightward.Game.EnumList;
using static Nightward.Game.Skill_Manager;

namespace Nightward.Game;

/// <summary>What he learns in the skill tree, carries in his third bag and uses up in a stage. The rows are the table of them all: skill tree, bag, texts,
/// item button and gunner follow from it, and `./play --check` asks by name for what can't stand here.</summary>
sealed class Consumable
{
    public delegate ref int Counter(UnitPlayer gunner);

    static readonly List<Consumable> all = [];

    // in the order of the bag and of the item button
    public static readonly Consumable
        Bandage = new()
        {
            Skill = SKILL.Bandage, Item = ETC_ITEMTYPE.Bandage, Name = 7, About = 32, Row = 379, Picture = 2, Stars = TYPE_STAR.Nor,
            Worth = level => Data_Manager.GetDataValue(379, 1) - level * Data_Manager.GetDataValue(379, 0),
            Count = () => GetBandageCount() + GetSkillBoune_Etc(Skill_Bonus.SKILLBONUS.BandageCount),
            Left = gunner => ref gunner.EtcItem_BandageCount, Use = gunner => gunner.UseBandage()
        },
        Magazine = new()
        {
            Skill = SKILL.EtcItem_Magazine, Item = ETC_ITEMTYPE.Magazine, Name = 82, About = 83, Row = 377, Picture = 24, Stars = TYPE_STAR.Rare,
            Worth = level => level, Left = gunner => ref gunner.EtcItem_MagizineCount, Use = gunner => gunner.UseMagazine()
        },
        Mine = new()
        {
            Skill = SKILL.EtcItem_Mine, Item = ETC_ITEMTYPE.Mine, Name = 86, About = 87, Row = 390, Picture = 25, Stars = TYPE_STAR.Rare,
            Worth = level => level + 1, Left = gunner => ref gunner.EtcItem_MineCount, Use = gunner => gunner.UseMine()
        };

    public required SKILL Skill { get; init; }
    public required ETC_ITEMTYPE Item { get; init; }

    /// <summary>Texts of `ItemInfo`; what a level is worth stands behind the second.</summary>
    public required int Name { get; init; }
    public required int About { get; init; }

    /// <summary>Of `Data_New`, with the stars that a level costs.</summary>
    public required int Row { get; init; }

    /// <summary>The skill's, by its number in the catalogue. The item's own has the item's number.</summary>
    public required int Picture { get; init; }

    public required TYPE_STAR Stars { get; init; }

    /// <summary>What the skill gives at a level, as its text tells it: the uses in a stage, unless `Count` tells those.</summary>
    public required Func<int, float> Worth { get; init; }
    public Func<int>? Count { private get; init; }

    /// <summary>The uses that are left in this stage.</summary>
    public required Counter Left { get; init; }

    /// <summary>False when it is of no use now: then it isn't used up.</summary>
    public required Predicate<UnitPlayer> Use { get; init; }

    Consumable() => all.Add(this);

    public static IReadOnlyList<Consumable> All => all;

    /// <summary>In a stage, at the level that he has.</summary>
    public int Uses => Count?.Invoke() ?? (int)Worth(GetTotalLv((int)Skill));

    public static Consumable? Of(SKILL skill) => all.Find(one => one.Skill == skill);

    public static Consumable? Of(ETC_ITEMTYPE item) => all.Find(one => one.Item == item);

    public override string ToString() => Item.ToString();
}
