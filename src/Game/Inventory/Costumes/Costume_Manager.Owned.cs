using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Costumes and bags by their kind and number. A kind that doesn't exist has level 0 and belongs to nobody.</summary>
public sealed partial class Costume_Manager
{
    static Data_Manager Data => Data_Manager.Instance;

    public static bool IsOwned(int type, int number) =>
        type is Cloth or Bag && (type == Cloth ? Data.CostumeActive_0 : Data.CostumeBagActive_0)[number / Info.CostumeCount, number % Info.CostumeCount];

    public static int GetLevel(int type, int number) => type is Cloth or Bag ? Level(LevelsOf(type), number) : 0;

    /// <summary>The counter that holds the number of the one that is worn.</summary>
    public static BASEINFOTYPE WornField(int type) => type == Bag ? BASEINFOTYPE.CostumeBagNum : BASEINFOTYPE.CostumeNum;

    /// <summary>Normal stars of a costume, rare ones of a bag. The first one is everybody's and gives none.</summary>
    public static int GetStars(int type, int number, int lv) => number == 0 ? 0 : (lv + 1) * (type == Bag ? 5 : 10);

    /// <summary>None where the catalogue has no such figure.</summary>
    public static SceneObject? GetModel(int type, int number) =>
        (type == Bag ? SpawnPfList.Instance.go_MeshUi_CostumeBag : SpawnPfList.Instance.go_MeshUi_Costume).ElementAtOrDefault(number);

    public static string GetName(int type, int number) => GetModel(type, number) is { } model && model.Get<Caption>() is { } name ? name.Text : "";

    public static void Raise(int type, int number)
    {
        if (type is Cloth or Bag) LevelsOf(type)[number / Info.CostumeCount, number % Info.CostumeCount]++;
        Data.Save_CostumeData();
    }

    /// <summary>The costume is his from now on, and the wardrobe's badge tells so.</summary>
    public void Grant(int number)
    {
        csKey.SetInt(csKey.PP_ALARM_COSTUME, 1);
        Data.CostumeActive_0[number / Info.CostumeCount, number % Info.CostumeCount] = true;
        Data.Save_CostumeData();
        OnAbility_Update();
    }

    static int[,] LevelsOf(int type) => type == Bag ? Data.CostumeBagLv_0 : Data.CostumeLv_0;
}
