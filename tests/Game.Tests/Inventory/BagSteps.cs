using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.MenuTest;

namespace Nightward.Game.Tests;

/// <summary>What the tests of the bag's windows do alike.</summary>
static class BagSteps
{
    public const int Smg = Info.GUNNUM_SMG, Shotgun = Info.GUNNUM_SHOTGUN;

    public static Bag TheBag => Manager.Instance.sc_Bag!;
    public static int[] Worn => Data_Manager.Instance.equipinfo;

    public static int Part(int bag, int slot, int field) => Manager.Instance.GetInventory(bag, slot, field);

    /// <summary>The numbers of the boxes of which this is so.</summary>
    public static int[] Boxes(Func<Bag_ItemBox, bool> isSo) => [.. Enumerable.Range(0, Info.ItemCount).Where(box => isSo(TheBag.sc_Bag_ItemBox[box]))];

    public static void EnterStage()
    {
        StageVisit.Enter("NW2_Stage_7");
        GameRun.Until(() => Scenes.Current == "NW2_Stage_7" && Manager.Instance.isGamePlay() && Widgets.FindShown("go_btn_Bag"), 60, "the play");
    }

    public static void OpenInMenu()
    {
        Manager.Instance.sc_Menu!.btn_Bag();
        GameRun.Run(0.5f);
    }

    public static void Close()
    {
        GameRun.Back();
        GameRun.Until(() => !TheBag.Object.Active, 2, "the end of the bag");
    }

    /// <summary>Nothing of his own but these: type, number, level.</summary>
    public static void Own(params (int Type, int Number, int Level)[] items) => Own(0, items);

    public static void Own(int grade, params (int Type, int Number, int Level)[] items)
    {
        Data_Manager.Instance.Inventory_Init();
        Worn.AsSpan().Fill(-1);
        int[] next = new int[3];
        foreach (var (type, number, level) in items)
        {
            int bag = ZItem.GetItemInvenType(type);
            Manager.Instance.SetInventoryItem(bag, next[bag]++, ZItem.GetNewItem(type, number, level, grade));
        }
        Data_Manager.Instance.Save_Inventory_All();
    }

    /// <summary>A gun and a set of armour of his own: what a new player is lent has no health that anything could add to.</summary>
    public static void WearArmour()
    {
        Own((0, Smg, 0), (3, Smg, 0), (4, Smg, 0), (5, Smg, 0));
        (Worn[0], Worn[3], Worn[4], Worn[5]) = (0, 0, 1, 2);
        Data_Manager.Instance.Save_EquipInfo();
    }

    /// <summary>With so many stacks of runes.</summary>
    public static void FillThirdBag(int stacks)
    {
        for (int i = 0; i < stacks; i++) Manager.Instance.AddItem_Etc((int)EQUIPWEAPON.Etc, Info.RuneNum_Attack + i % 3, i / 3, 1);
    }

    /// <summary>What caps of these grades, plain or magic, give when they are dismantled together.</summary>
    public static (int Blue, int Red) Dismantled(int seed, params int[] grades)
    {
        Own([.. grades.Select(_ => ((int)EQUIPWEAPON.cap, Smg, 0))]);
        TheBag.MenuSelect(Bag.Armour);
        for (int slot = 0; slot < grades.Length; slot++)
        {
            Manager.Instance.SetInventoryItem(0, Bag.Armour, slot, Info.ITEMINFO_Grade, grades[slot]);
            TheBag.DisassembleNumList.Add(slot);
            TheBag.DisassembleItemCountList.Add(1);
        }
        Rng.Seed(seed);
        TheBag.btn_Disassemble();
        return (Blue, Red);
    }

    public static void Choose(int box) => Press($"sc_Bag_ItemBox@{box}");
}
