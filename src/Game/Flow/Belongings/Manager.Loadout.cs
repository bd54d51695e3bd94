using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Turns what the player wears into what the gunner can do. Every run starts from nothing, so it may run at any time.</summary>
public sealed partial class Manager
{
    static readonly int[] noHammer = [-1, -2, -3, -4, -5], noArmor = [-1, -1];

    public void PlayerWeaponInfo_Init()
    {
        if (!sc_Player) return;
        if (ZItem.GetGunCount() <= 0)
        {
            Tuto_PlayerWeaponInfo_Init();
            return;
        }
        sc_Player.StatMul_Init();
        for (int slot = 0; slot < 2; slot++)
            if (Worn((EnumList.EQUIPWEAPON)slot) is { } gun) sc_Player.SetGunStat(slot, gun);
        sc_Player.SetHammerStat(BorrowsHammer ? LentHammer() : Worn(EnumList.EQUIPWEAPON.Hammer) ?? noHammer);
        PlayerArmorInfo_Init();
        sc_Player.StatMul_Update();
        PlayerRandomPower_Update();
        EtcItem_Init();
        ui_OnHammerTimer_Init(ZItem.GetHammerDelay(sc_Player.HammerNum));
        sc_Player.SetRuneStat();
        ui_PlayerHp_Update();
    }

    /// <summary>Each learnt consumable takes the next slot of its bag.</summary>
    void EtcItem_Init()
    {
        Gunner.EtcItem_List.Clear();
        Gunner.EtcItem_Time_List.Clear();
        if (GetItemEquipInfo(EnumList.EQUIPWEAPON.Etc) < 0) return;
        int slot = 0;
        foreach (var item in Consumable.All)
        {
            if (Skill_Manager.GetTotalLv((int)item.Skill) <= 0) continue;
            Gunner.SetItemStat(GetInventory(EtcBag, slot++));
            Gunner.EtcItem_List.Add(item.Skill);
            Gunner.EtcItem_Time_List.Add(0);
        }
    }

    /// <summary>For who owns no gun yet, whatever else he wears.</summary>
    public void Tuto_PlayerWeaponInfo_Init()
    {
        int[] gun = new int[Info.ItemInfoCount], armor = new int[Info.ItemInfoCount];
        gun[Info.ITEMINFO_ItemNum] = Info.GUNNUM_SMG;
        armor[Info.ITEMINFO_ItemType] = (int)EnumList.EQUIPWEAPON.Armor;
        armor[Info.ITEMINFO_ItemLv] = -1;   // it adds nothing, or his health would fall with the first gun
        Gunner.StatMul_Init();
        Gunner.SetGunStat(0, gun);
        Gunner.SetHammerStat(LentHammer());
        Gunner.Armor_Init();
        Gunner.SetArmorStat(armor, false);
        Gunner.StatMul_Update();
        ui_OnHammerTimer_Init(ZItem.GetHammerDelay(Gunner.HammerNum));
        PlayerRandomPower_Update();
        ui_PlayerHp_Update();
    }

    /// <summary>Boards are in the way of who has dismantled his last one, and of who wears none at the lesson about it.</summary>
    bool BorrowsHammer =>
        GetItemEquipInfo(EnumList.EQUIPWEAPON.Hammer) < 0 && (ZItem.GetHammerCount() <= 0 || IsTaught(EnumList.BTNLIST.btn_Hammer));

    static int[] LentHammer()
    {
        int[] hammer = new int[Info.ItemInfoCount];
        hammer[Info.ITEMINFO_ItemType] = (int)EnumList.EQUIPWEAPON.Hammer;
        return hammer;
    }

    /// <summary>For who has opened a box before he knows the bag: he would stand before the dead with empty hands.</summary>
    public void TakeFirstWeapons()
    {
        int[] worn = GetItemEquipInfo(0);
        // the first lesson is about the first hand's button
        if (worn[0] < 0) (worn[0], worn[1]) = (worn[1] < 0 ? Tuto.FirstInBag(EnumList.EQUIPWEAPON.Gun_0) : worn[1], -1);
        if (worn[(int)EnumList.EQUIPWEAPON.Hammer] < 0) worn[(int)EnumList.EQUIPWEAPON.Hammer] = Tuto.FirstInBag(EnumList.EQUIPWEAPON.Hammer);
        if (worn[(int)EnumList.EQUIPWEAPON.Hammer] >= 0) Tuto.GiveFirstBolts();
        Skill_Manager.Instance.EquipSkill_Update();
        Data_Manager.Instance.Save_EquipInfo();
    }

    public void PlayerArmorInfo_Init()
    {
        if (!sc_Player) return;
        sc_Player.Armor_Init();
        bool set = GetEquipAbility();
        for (var part = EnumList.EQUIPWEAPON.cap; part <= EnumList.EQUIPWEAPON.pants; part++) sc_Player.SetArmorStat(Worn(part) ?? noArmor, set);
    }

    /// <summary>The models that the gunner carries and wears. Cap, armour, pants and bag show the costume, not the equipment.</summary>
    public void WeaponEquip_Init()
    {
        if (GetBaseInfo(EnumList.BASEINFOTYPE.Current_0_Stage) <= 0)
        {
            Tuto_WeaponEquip_Init();
            return;
        }
        if (!sc_Player || !sc_Player.sc_ItemAttach) return;
        ItemAttach models = sc_Player.sc_ItemAttach;
        GiveWorn(models);
        int costume = GetBaseInfo(EnumList.BASEINFOTYPE.CostumeNum);
        models.OnPart_Change(EnumList.EQUIPWEAPON.cap, costume);
        models.OnPart_Change(EnumList.EQUIPWEAPON.Armor, costume);
        models.OnPart_Change(EnumList.EQUIPWEAPON.pants, costume);
        models.OnPart_Change(EnumList.EQUIPWEAPON.Bag, GetBaseInfo(EnumList.BASEINFOTYPE.CostumeBagNum));
    }

    static void GiveWorn(ItemAttach models) =>
        models.Init(0, WornNumber(EnumList.EQUIPWEAPON.Gun_0), WornNumber(EnumList.EQUIPWEAPON.Gun_1), WornNumber(EnumList.EQUIPWEAPON.Hammer));

    public void PlayerRandomPower_Update() => Gunner.PlayerRandomPower_Update();

    public void ui_OnHammerTimer_Init(float _time)
    {
        if (Display is not { } display) return;
        display.bHammerTimer = false;
        display.HammerAmountTime = 0;
        display.HammerAmountMul = 1 / _time;
    }

    /// <summary>Whether cap, armour and pants of one number are worn: a whole set.</summary>
    public bool GetEquipAbility() => WornSet() >= 0;

    public bool GetArmorAbility(int itemNum) => itemNum >= 0 && WornSet() == itemNum;

    /// <summary>The record of the item worn there, or none.</summary>
    static int[]? Worn(EnumList.EQUIPWEAPON part)
    {
        var data = Data_Manager.Instance;
        int slot = data.GetItemEquipInfo(part);
        return slot < 0 ? null : data.GetInventory(ZItem.GetItemInvenType((int)part), slot);
    }

    /// <summary>An empty place shows the bag's first item.</summary>
    static int WornNumber(EnumList.EQUIPWEAPON part)
    {
        var data = Data_Manager.Instance;
        return data.GetInventory(ZItem.GetItemInvenType((int)part), Math.Max(data.GetItemEquipInfo(part), 0), Info.ITEMINFO_ItemNum);
    }

    /// <summary>The number of the worn set, -1 for none.</summary>
    static int WornSet()
    {
        int set = -1;
        for (var part = EnumList.EQUIPWEAPON.cap; part <= EnumList.EQUIPWEAPON.pants; part++)
        {
            if (Worn(part) is not { } record) return -1;
            if (part > EnumList.EQUIPWEAPON.cap && record[Info.ITEMINFO_ItemNum] != set) return -1;
            set = record[Info.ITEMINFO_ItemNum];
        }
        return set;
    }
}
