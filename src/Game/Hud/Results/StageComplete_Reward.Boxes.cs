using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What lies in the boxes, whether it fits into the bags, and how it gets there.</summary>
public sealed partial class StageComplete_Reward
{
    /// <summary>Positions of a reward record.</summary>
    [Agreed]
    public const int ItemInfoCount = 6, ITEMINFONUM_GETNUM = 0, ITEMINFONUM_ITEMTYPE = 1, ITEMINFONUM_ITEMNUM = 2,
        ITEMINFONUM_ITEMLV = 3, ITEMINFONUM_ITEMCOUNT = 4, ITEMINFONUM_ATTACKTYPE = 5;

    public const int RewardItem_Count = 3;

    const int Empty = -1, Etc = (int)EnumList.EQUIPWEAPON.Etc, WeightRow = 496, MoreWeightsRow = 497;

    /// <summary>A drawn box is kept as its kind and its count, of four bits each.</summary>
    const int CountBits = 4, BoxBits = 8, MostDrawn = 15;

    [NotAuthored] public int[,] Reward_ItemInfo = new int[RewardItem_Count, ItemInfoCount];
    [NotAuthored] public StageComplete_RewardItem.MESHUI[] MeshUi = new StageComplete_RewardItem.MESHUI[RewardItem_Count];

    readonly int[] drawnCount = new int[RewardItem_Count];

    /// <summary>Draws what the box holds. A kind from 0 on is left out of the draw.</summary>
    public void GetRewardItem(int _ignoreNum, int _itemBoxNum)
    {
        var deck = new Kb_Random();
        void Add(StageComplete_RewardItem.MESHUI kind, int row, int column)
        {
            if ((int)kind != _ignoreNum) deck.AddProbability((int)kind, (int)Data_Manager.GetDataValue(row, column));
        }
        Add(StageComplete_RewardItem.MESHUI.RUNE_Attack, WeightRow, 0);
        Add(StageComplete_RewardItem.MESHUI.RUNE_Def, WeightRow, 1);
        Add(StageComplete_RewardItem.MESHUI.RUNE_Hp, WeightRow, 2);
        Add(StageComplete_RewardItem.MESHUI.Cash, WeightRow, 3);
        Add(StageComplete_RewardItem.MESHUI.BlueStone, WeightRow, 5);
        Add(StageComplete_RewardItem.MESHUI.RedStone, WeightRow, 6);
        Add(StageComplete_RewardItem.MESHUI.RUNE_Heal_Death, WeightRow, 7);
        Add(StageComplete_RewardItem.MESHUI.RUNE_Heal_Hit, MoreWeightsRow, 0);
        Add(StageComplete_RewardItem.MESHUI.RUNE_Double, MoreWeightsRow, 1);

        var drawn = (StageComplete_RewardItem.MESHUI)deck.GetRandom();
        SetDrawn(_itemBoxNum, drawn, drawn switch
        {
            StageComplete_RewardItem.MESHUI.Cash => Rng.Int(3, 7),
            StageComplete_RewardItem.MESHUI.BlueStone => Rng.Int(1, 4),
            StageComplete_RewardItem.MESHUI.RedStone => Rng.Int(1, 10),
            _ => GetReward_RuneCount(NumberOf(drawn))
        });
    }

    /// <summary>What was drawn stays until he has chosen: to quit and start again brings nothing better.</summary>
    void SetDrawnRewards()
    {
        int kept = Game.GetBaseInfo(EnumList.BASEINFOTYPE.GiftBoxes), boxes = 0;
        for (int i = 0; i < RewardItem_Count; i++)
        {
            int box = kept >> i * BoxBits;
            if (kept == 0) GetRewardItem(-1, i);
            else SetDrawn(i, (StageComplete_RewardItem.MESHUI)(box >> CountBits & MostDrawn), box & MostDrawn);
            boxes |= ((int)MeshUi[i] << CountBits | drawnCount[i]) << i * BoxBits;
        }
        if (kept != 0) return;
        Game.SetBaseInfo(EnumList.BASEINFOTYPE.GiftBoxes, boxes, false);
        Data.Save_BaseInfo();
    }

    /// <summary>Red stones are more the farther he is in hell.</summary>
    void SetDrawn(int box, StageComplete_RewardItem.MESHUI kind, int count)
    {
        drawnCount[box] = count;
        SetBox(box, kind, Etc, NumberOf(kind), 0, kind == StageComplete_RewardItem.MESHUI.RedStone ? count + Info.GetStoneRedValue(Game.GetMaxStageNum(1)) : count);
    }

    static int NumberOf(StageComplete_RewardItem.MESHUI kind) => kind switch
    {
        StageComplete_RewardItem.MESHUI.Cash => (int)EnumList.ETC_ITEMTYPE.Cash,
        StageComplete_RewardItem.MESHUI.BlueStone => (int)EnumList.ETC_ITEMTYPE.Ston_Blue,
        StageComplete_RewardItem.MESHUI.RedStone => (int)EnumList.ETC_ITEMTYPE.Ston_Red,
        StageComplete_RewardItem.MESHUI.RUNE_Def => Info.RuneNum_Def,
        StageComplete_RewardItem.MESHUI.RUNE_Hp => Info.RuneNum_Hp,
        StageComplete_RewardItem.MESHUI.RUNE_Heal_Death => Info.RuneNum_Heal_Death,
        StageComplete_RewardItem.MESHUI.RUNE_Heal_Hit => Info.RuneNum_Heal_Hit,
        StageComplete_RewardItem.MESHUI.RUNE_Double => Info.RuneNum_DoublePower,
        _ => Info.RuneNum_Attack
    };

    /// <summary>One or two attack, armour and health runes, one of the others.</summary>
    public static int GetReward_RuneCount(int _runeNum) => _runeNum is >= Info.RuneNum_Attack and <= Info.RuneNum_Hp ? Rng.Int(1, 3) : 1;

    /// <summary>Armour first, then twice a pair of guns; the third box stays away.</summary>
    void SetTutoRewards(int tuto)
    {
        if (tuto == 0)
        {
            SetBox(0, StageComplete_RewardItem.MESHUI.Tuto_Gun_ArmorBody, (int)EnumList.EQUIPWEAPON.Armor, 1, 0, 1);
            SetBox(1, StageComplete_RewardItem.MESHUI.Tuto_Gun_ArmorPanth, (int)EnumList.EQUIPWEAPON.pants, 1, 0, 1);
        }
        else
        {
            SetBox(0, StageComplete_RewardItem.MESHUI.Tuto_Gun_Shotgun, 0, Info.GUNNUM_SHOTGUN, tuto - 1, 1);
            SetBox(1, StageComplete_RewardItem.MESHUI.Tuto_Gun_ShotLaser, 0, Info.GUNNUM_LAZER, tuto - 1, 1);
        }
        Reward_ItemInfo[2, ITEMINFONUM_ITEMTYPE] = Empty;
        go_RewardItem[2].On = false;
    }

    void SetBox(int box, StageComplete_RewardItem.MESHUI kind, int type, int number, int level, int count)
    {
        MeshUi[box] = kind;
        int[] record = [(int)kind, type, number, level, count, 0];
        for (int i = 0; i < ItemInfoCount; i++) Reward_ItemInfo[box, i] = record[i];
    }

    void ui_Box_Update()
    {
        for (int i = 0; i < RewardItem_Count; i++)
        {
            if (Type(i) == Empty) continue;
            var box = sc_StageComplete_RewardItem[i];
            box.ShowMesh(MeshUi[i]);
            box.Label_Name.Text = ZItem.GetItemName(Type(i), Number(i));
            box.Label_Lv.Text = LevelText(Reward_ItemInfo[i, ITEMINFONUM_ITEMLV]);
            box.Label_Does.Text = InfoOf(i)[1].Split('\n')[0];
            box.Label_Count.Text = "X " + Num.Grouped(Count(i));
            box.Label_Count.Object.On = Count(i) > 1;
        }
    }

    int Type(int box) => Reward_ItemInfo[box, ITEMINFONUM_ITEMTYPE];
    int Number(int box) => Reward_ItemInfo[box, ITEMINFONUM_ITEMNUM];
    int Count(int box) => Reward_ItemInfo[box, ITEMINFONUM_ITEMCOUNT];
    bool IsCash(int box) => Type(box) == Etc && Number(box) == (int)EnumList.ETC_ITEMTYPE.Cash;

    /// <summary>Whether the box fits into its bag.</summary>
    public bool GetInvenCheck(int _num)
    {
        if (IsCash(_num)) return true;
        return Type(_num) < Etc
            ? Game.GetEmpty(0, ZItem.GetItemInvenType(Type(_num)))
            : Game.GetEmpty_Etc(Manager.BagLevel, Etc, Number(_num), Reward_ItemInfo[_num, ITEMINFONUM_ITEMLV], Count(_num));
    }

    /// <summary>Whether any box fits.</summary>
    public bool GetInvenCheck_All()
    {
        for (int i = 0; i < RewardItem_Count; i++)
            if (Type(i) != Empty && GetInvenCheck(i)) return true;
        return false;
    }

    /// <summary>Whether the three boxes fit at the same time. They hold no equipment, and every kind fills one stack.</summary>
    bool GetInvenCheck_Together()
    {
        int needed = 0, slots = ZItem.GetBag_Inventory_ItemCount(Manager.BagLevel);
        for (int i = 0; i < RewardItem_Count; i++)
        {
            if (Type(i) != Etc || !GetInvenCheck(i)) return false;
            bool known = IsCash(i);
            for (int other = 0; other < i; other++) known |= Number(other) == Number(i);
            if (!known && !HasStack(i, slots)) needed++;
        }
        for (int slot = 0; slot < slots && needed > 0; slot++)
            if (Game.GetInventory((int)EnumList.BAGMENU.Etc, slot, Info.ITEMINFO_ItemType) < 0) needed--;
        return needed == 0;
    }

    bool HasStack(int box, int slots)
    {
        const int bag = (int)EnumList.BAGMENU.Etc;
        for (int slot = 0; slot < slots; slot++)
            if (Game.GetInventory(bag, slot, Info.ITEMINFO_ItemType) == Etc && Game.GetInventory(bag, slot, Info.ITEMINFO_ItemNum) == Number(box)
                && Game.GetInventory(bag, slot, Info.ITEMINFO_ItemLv) == 0
                && Game.GetInventory(bag, slot, Info.ITEMINFO_ItemCount) + Count(box) <= Info.ItemOverlapCount) return true;
        return false;
    }

    /// <summary>Gives the player what is in the box.</summary>
    void ItemSelect(int box)
    {
        int type = Type(box), level = Reward_ItemInfo[box, ITEMINFONUM_ITEMLV];
        if (IsCash(box)) Game.SetBaseInfo(EnumList.BASEINFOTYPE.CashCount, Count(box), true);
        else if (type == Etc) Game.AddItem_Etc(type, Number(box), level, Count(box));
        else
        {
            int[] item = ZItem.GetNewItem(type, Number(box), 0, 0);
            item[Info.ITEMINFO_ItemLv] = level;
            item[Info.ITEMINFO_UpTime] = Game.GetCurrentTime_Second() + ZItem.GetAddUpTime(0, level);
            int bag = ZItem.GetItemInvenType(type);
            Game.AddItem(Manager.BagLevel, bag, Game.GetEmptyNum(bag, Manager.BagLevel), item);
        }
        csKey.SetInt(type < 3 ? csKey.PP_BAGALARM_WEAPON : type < Etc ? csKey.PP_BAGALARM_ARMOR : csKey.PP_BAGALARM_ETC, 1);
    }
}
