using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the costumes and costume bags of the player are good for.</summary>
public sealed partial class Costume_Manager : Component
{
    static Costume_Manager? instance_;

    public static Costume_Manager Instance => Services.Get(ref instance_, "0_CostumeManager");

    /// <summary>Adds up what the owned and the worn costumes and bags give.</summary>
    public void OnAbility_Update()
    {
        var data = Data_Manager.Instance;
        var total = data.Costume_Ability;
        Array.Clear(total);
        for (int n = 0; n < Info.CostumeViewCount * Info.CostumeCount; n++)
        {
            int page = n / Info.CostumeCount, slot = n % Info.CostumeCount;
            if (data.CostumeActive_0[page, slot] && n < data.Info_Costume_Data.Length)
                total[data.Info_Costume_Data[n].Have_AbilityNum] += (data.CostumeLv_0[page, slot] + 1) * data.Info_Costume_Data[n].Have_AbilityValueNum;
            if (data.CostumeBagActive_0[page, slot] && n < data.Info_CostumeBag_Data.Length)
                total[data.Info_CostumeBag_Data[n].Have_AbilityNum] +=
                    (data.CostumeBagLv_0[page, slot] + 1) * data.Info_CostumeBag_Data[n].Have_AbilityValueNum;
        }
        int worn = data.GetBaseInfo(EnumList.BASEINFOTYPE.CostumeNum), bag = data.GetBaseInfo(EnumList.BASEINFOTYPE.CostumeBagNum);
        if (worn >= 0 && worn < data.Info_Costume_Data.Length)
            total[data.Info_Costume_Data[worn].Equip_AbilityNum] += (Level(data.CostumeLv_0, worn) + 1) * data.Info_Costume_Data[worn].Equip_AbilityValueNum;
        if (bag >= 0 && bag < data.Info_CostumeBag_Data.Length)
            total[data.Info_CostumeBag_Data[bag].Equip_AbilityNum] +=
                (Level(data.CostumeBagLv_0, bag) + 1) * data.Info_CostumeBag_Data[bag].Equip_AbilityValueNum;
    }

    /// <summary>Normal stars that costumes give.</summary>
    public static int GetCostumeStarCount_Nor() => OwnedStars(Cloth);

    /// <summary>Rare stars that costume bags give.</summary>
    public static int GetCostumeStarCount_Rare() => OwnedStars(Bag);

    static int OwnedStars(int type)
    {
        int sum = 0;
        for (int n = 0; n < Info.CostumeViewCount * Info.CostumeCount; n++)
            if (IsOwned(type, n)) sum += GetStars(type, n, GetLevel(type, n));
        return sum;
    }

    static int Level(int[,] levels, int number) => levels[number / Info.CostumeCount, number % Info.CostumeCount];
}
