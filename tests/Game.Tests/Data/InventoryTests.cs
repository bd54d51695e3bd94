/*
 * Checks the three bags of PlayerData: adding, stacking, sorting, saving and loading. Tests fill
 * Data slot by slot through Fill and Put, run one operation, and read the bag back as text through
 * Bag. Worn items are held as slot numbers, so most tests also check that those numbers follow
 * their items when slots move. Tests of saving then replace Data with a new instance and load it,
 * so that only what reached the files counts. Manager.Instance.bGamePlay decides whether an
 * unforced save writes.
 */
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>Bags are written as texts: a letter is an item (its number in the alphabet is its item number), a dot an empty slot.</summary>
public class InventoryTests : PlayerDataTest
{
    /// <summary>
    /// Bag numbers, which also end the names of the block files.
    /// </summary>
    const int Weapons = 0, Armor = 1, Etc = 2;

    /// <summary>
    /// Fields not named here stay 0, which is not the same as an empty slot: a slot is empty when
    /// its type is negative.
    /// </summary>
    static int[] Item(int type, int number, int level = 0, int count = 1)
    {
        var item = new int[Info.ItemInfoCount];
        item[Info.ITEMINFO_ItemType] = type;
        item[Info.ITEMINFO_ItemNum] = number;
        item[Info.ITEMINFO_ItemLv] = level;
        item[Info.ITEMINFO_ItemCount] = count;
        return item;
    }

    void Fill(int bag, string items)
    {
        // The item type is the bag number times 3, giving 0, 3 and 6, so each letter is an item of
        // a kind that belongs in that bag.
        for (int slot = 0; slot < items.Length; slot++)
            if (items[slot] != '.') Put(bag, slot, Item(bag * 3, items[slot] - 'a'));
    }

    void Put(int bag, int slot, int[] item)
    {
        for (int i = 0; i < item.Length; i++) Data.SetInventoryItem(0, bag, slot, i, item[i]);
    }

    string Bag(int bag)
    {
        // Reads all 64 slots, beyond the 24 that a bag of weapons fills, so an item left far
        // behind shows up. Only trailing dots are cut; holes between items stay visible.
        string items = "";
        for (int slot = 0; slot < 64; slot++)
            items += Data.GetInventory(bag, slot, Info.ITEMINFO_ItemType) < 0 ? '.' : (char)('a' + Data.GetInventory(bag, slot, Info.ITEMINFO_ItemNum));
        return items.TrimEnd('.');
    }

    /// <summary>
    /// Items from the wanted slot on move up until a hole takes the last of them; a hole before the
    /// slot stays, as in ab.xde. When there is none behind, as in the last case, the hole at 11 is
    /// used instead: m to u move down by one and x takes slot 20.
    /// </summary>
    [Theory]
    [InlineData("abcde", 2, "abxcde")]
    [InlineData("abcde", 5, "abcdex")]
    [InlineData("ab.de", 2, "abxde")]
    [InlineData("ab.de", 0, "xabde")]
    [InlineData("ab.de", 3, "ab.xde")]
    [InlineData("abcdefghijk.mnopqrstuvwy", 0, "xabcdefghijkmnopqrstuvwy")]
    [InlineData("abcdefghijk.mnopqrstuvwy", 20, "abcdefghijkmnopqrstuxvwy")]
    public void An_item_in_play_pushes_others_only_to_the_next_hole(string before, int slot, string after)
    {
        Manager.Instance.bGamePlay = true;
        Fill(Weapons, before);
        // Two worn items, one on either side of most insertions, show whether the equipped slot
        // numbers move exactly when their items do.
        Data.SetItemEquipInfo(EnumList.EQUIPWEAPON.Gun_0, before.IndexOf('b'));
        Data.SetItemEquipInfo(EnumList.EQUIPWEAPON.Hammer, before.IndexOf('e'));

        Assert.True(Data.AddItem(0, Weapons, slot, Item(0, 'x' - 'a')));
        Assert.Equal(after, Bag(Weapons));
        Assert.Equal((after.IndexOf('b'), after.IndexOf('e')),
            (Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Gun_0), Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Hammer)));
    }

    [Fact]
    public void A_full_bag_takes_nothing()
    {
        Fill(Weapons, new string('a', 24));
        // With slots 0 to 23 taken the answer is -1. With 1 as the second argument the same bag
        // answers 24, the number right after the last taken slot.
        Assert.Equal(-1, Data.GetEmptyNum(Weapons, 0));
        Assert.False(Data.AddItem(0, Weapons, 0, Item(0, 1)));
        Assert.Equal(new string('a', 24), Bag(Weapons));
        Assert.Equal(24, Data.GetEmptyNum(Weapons, 1));
    }

    [Fact]
    public void Found_items_count_for_quests()
    {
        int[] rare = Item(4, 1);
        rare[Info.ITEMINFO_Grade] = 2;
        Data.AddItem(0, Armor, 0, rare);
        // One rare find raises two counters, that of its kind and that of its grade, and leaves
        // the one for magic items alone.
        Assert.Equal((1, 0, 1), (Data.quest[(int)EnumList.QUESTLIST.Collect_Top], Data.quest[(int)EnumList.QUESTLIST.Collect_Magic], Data.quest[(int)EnumList.QUESTLIST.Collect_Rare]));
    }

    /// <summary>
    /// A slot holds up to 99999. In the second case 23 slots are taken: the first has room for
    /// 49999 and the free slot for 99999, together 149998, so one more must be refused.
    /// </summary>
    [Theory]
    [InlineData("", 24 * 99999, 24 * 99999 + 1)]
    [InlineData("50000 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999 99999", 149998, 149999)]
    public void Room_for_a_stack_is_all_free_room(string stacks, int fits, int tooMany)
    {
        int slot = 0;
        foreach (string count in stacks.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Put(Etc, slot++, Item(6, 3, 0, int.Parse(count)));
        Assert.True(Data.GetEmpty_Etc(0, 6, 3, 0, fits));
        Assert.False(Data.GetEmpty_Etc(0, 6, 3, 0, tooMany));
    }

    /// <summary>
    /// Equal items are filled up stack by stack: 60000 and 50000 become 99999 and 10001. A count
    /// over the limit is split, 250000 into two full stacks and 50002, and a stack of 0 vanishes.
    /// </summary>
    [Theory]
    [InlineData("50000 - - - - 30000 - - - 10000", "90000")]
    [InlineData("60000 50000", "99999 10001")]
    [InlineData("250000", "99999 99999 50002")]
    [InlineData("0 5", "5")]
    public void Stacks_come_together(string before, string after)
    {
        string[] counts = before.Split(' ');
        for (int slot = 0; slot < counts.Length; slot++)
            if (counts[slot] != "-") Put(Etc, slot, Item(6, 3, 0, int.Parse(counts[slot])));
        // Same item but another level, so it must not join the others. It is also the worn one,
        // and its slot number has to follow it when the stacks close up.
        Put(Etc, 20, Item(6, 3, 1, 7));
        Data.SetItemEquipInfo(EnumList.EQUIPWEAPON.Etc, 20);

        Data.Save_Inventory(Etc, false);
        var stacks = Enumerable.Range(0, 64).Select(slot => Data.GetInventory(Etc, slot)).Where(item => item[0] >= 0).ToArray();
        // Sorting by level puts the stack of 7 last. OrderBy is stable, so the remaining stacks
        // keep their order in the bag.
        Assert.Equal(after + " 7", string.Join(' ', stacks.OrderBy(item => item[Info.ITEMINFO_ItemLv]).Select(item => item[Info.ITEMINFO_ItemCount])));
        Assert.Equal(7, Data.GetInventory(Etc, Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Etc), Info.ITEMINFO_ItemCount));
    }

    [Fact]
    public void Used_up_items_go_and_equipment_stays_on_its_item()
    {
        Fill(Armor, "abcd");
        Put(Armor, 63, Item(3, 'z' - 'a'));
        Data.SetInventoryItem(0, Armor, 1, Info.ITEMINFO_ItemCount, 0);
        // Places 3, 4 and 5 wear the used-up b, the d and the far z. Once b is gone, its place
        // turns to -1 and the other two become slots 2 and 3.
        Data.SetItemEquipInfo([0, -1, -1, 1, 3, 63, -1, -1, -1, -1]);

        Data.Inventory_Sort_Empty();
        Assert.Equal("acdz", Bag(Armor));
        // the bag of weapons is empty, so its place names nothing
        Assert.Equal([-1, -1, -1, -1, 2, 3, -1, -1, -1, -1], Data.GetItemEquipInfo());
        // Removing empty items also writes the equipment file, so the new slot numbers are already
        // stored.
        Assert.Equal("-1/-1/-1/-1/2/3/-1/-1/-1/-1", FileSaveLoad.Load_EquipInfo(0));
    }

    [Fact]
    public void Sorting_puts_equipment_first()
    {
        Fill(Weapons, "abcdefgh");
        Put(Weapons, 63, Item(2, 2));
        Data.SetItemEquipInfo([4, 7, 63, -1, -1, -1, -1, -1, -1, -1]);
        Data.Inventory_Sort_Lv(Weapons);
        // Worn items come first in the order of their places, e, h and the hammer c; the rest
        // follow from the highest number down.
        Assert.Equal("ehcgfdcba", Bag(Weapons));
        Assert.Equal([0, 1, 2], Data.GetItemEquipInfo()[..3]);

        Fill(Etc, "gcadb");
        Data.SetItemEquipInfo(EnumList.EQUIPWEAPON.Etc, 4);
        Data.Inventory_Sort_Lv(Etc);
        // In this bag the worn item gets no precedence: b ends in slot 1, behind a. The order is
        // not by number alone either, since g stands before d.
        Assert.Equal("abcgd", Bag(Etc));
        Assert.Equal(1, Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Etc));
    }

    [Fact]
    public void Bags_are_written_outside_play_only_unless_forced()
    {
        Manager.Instance.bGamePlay = true;
        Fill(Armor, "abcde");
        Data.Save_Inventory(Armor, false);
        Data.Save_EquipInfo();
        Assert.False(FileSaveLoad.GetFileExists("ChrItemInfo_0_0_1") || FileSaveLoad.GetFileExists("ChrEquipInfo_0"));
        Data.Save_Inventory(Armor, true);
        // A bag is stored as 16 files, named by character, block and bag. A forced save writes all
        // of them, even those whose slots are empty.
        for (int block = 0; block < 16; block++) Assert.True(FileSaveLoad.GetFileExists($"ChrItemInfo_0_{block}_1"));
    }

    /// <summary>The files name a worn item by its slot, whatever was moved in the open bag before.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_saved_in_play_is_worn_after_a_restart(bool found)
    {
        Fill(Weapons, "abcdef");
        Fill(Armor, "abc");
        Data.SetItemEquipInfo(EnumList.EQUIPWEAPON.Gun_0, 4);
        Data.SetItemEquipInfo(EnumList.EQUIPWEAPON.cap, 2);
        Data.Save_Inventory_All();
        Manager.Instance.bGamePlay = true;
        // Sorting moves the worn items in memory while the files still hold the old order. Slot
        // numbers stored without the matching bags would then name other items, so both ways of
        // saving must keep the two in step.
        Data.Inventory_Sort_Lv(Weapons);
        Data.Inventory_Sort_Lv(Armor);
        if (found) Data.Save_Found();
        else Data.Save_Inventory(Weapons, true);

        Data = NewData();
        Data.Load_All();
        Assert.Equal(('e', 'c'), (Bag(Weapons)[Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.Gun_0)], Bag(Armor)[Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.cap)]));
    }

    /// <summary>Saving one bag puts all three in order.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Saving_one_bag_keeps_what_is_worn_from_another(bool sortedInPlay)
    {
        // In the second case closing the hole moves c from slot 2 to 1 during the save; in the
        // first the bag was already reordered in play. Either way, writing only the bag that was
        // asked for would leave the armour file in the old order under new slot numbers.
        Fill(Armor, sortedInPlay ? "abcd" : "a.cd");
        Data.SetItemEquipInfo(EnumList.EQUIPWEAPON.cap, 2);
        Data.Save_Found();
        Manager.Instance.bGamePlay = true;
        if (sortedInPlay) Data.Inventory_Sort_Lv(Armor);
        Manager.Instance.bGamePlay = false;
        Data.Save_Inventory(Etc, false);

        Data = NewData();
        Data.Load_All();
        Assert.Equal('c', Bag(Armor)[Data.GetItemEquipInfo(EnumList.EQUIPWEAPON.cap)]);
    }

    [Fact]
    public void A_lost_or_damaged_block_costs_only_its_own_items()
    {
        Fill(Weapons, "abcdefghijkl");
        Fill(Etc, "a");
        Data.Save_Inventory_All();
        // A block holds four slots, so this loses a to d and nothing else.
        DataFolder.Delete("Nightward2/ChrItemInfo_0_0_0");
        string second = FileSaveLoad.Load_Inventory(_chrNum: 0, _block: 1, _invenType: Weapons);
        string[] items = second.Split('#');
        // Items in a block are split by # and their fields by /. The second gets too few fields
        // and the third an unreadable first one; e and h in the same block must survive, and the
        // log must name the file.
        FileSaveLoad.Save_Binary("ChrItemInfo_0_1_0", $"{items[0]}#1/2/3#x{items[2]}#{items[3]}#", false);

        Data = NewData();
        Data.Load_Inventory();
        Assert.Equal("....e..hijkl", Bag(Weapons));
        Assert.Equal("a", Bag(Etc));
        Assert.Contains("ChrItemInfo_0_1_0", Log.FirstError);
    }
}
