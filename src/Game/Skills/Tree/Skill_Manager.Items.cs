namespace Nightward.Game;

/// <summary>What worn items add to the skills, and what skills add to the bag.</summary>
public sealed partial class Skill_Manager
{
    public void EquipSkill_Update()
    {
        Array.Clear(Skill_Lv_Item);
        var data = Data_Manager.Instance;
        for (int slot = 0; slot <= (int)EnumList.EQUIPWEAPON.pants; slot++)
        {
            int place = data.equipinfo[slot];
            if (place < 0) continue;
            var bag = slot <= (int)EnumList.EQUIPWEAPON.Hammer ? EnumList.BAGMENU.Weapon : EnumList.BAGMENU.Armor;
            int[] item = data.GetInventory((int)bag, place);
            int number = item[Info.ITEMINFO_ItemNum], raised = GetTotalLv(GetSkillNum(SKILL.Gun_LvUp, number));
            for (int i = 0; i < item[Info.ITEMINFO_SkillCount]; i++)
                AddItemSkill(item[Info.ITEMINFO_ItemType], number, ZItem.GetItemSkillLv(item, i) + raised, item[Info.ITEMINFO_Skill0 + i]);
        }
    }

    public void AddItemSkill(int itemType, int itemNum, int level, int skillType)
    {
        switch ((SKILL)skillType)
        {
            case >= SKILL.Bag and <= SKILL.RedStone or SKILL.Hammer_Power or SKILL.Dodge or >= SKILL.Bullet_Slow and <= SKILL.Bullet_ShadowPower_1:
                Skill_Lv_Item[skillType] += level;
                break;
            case SKILL.Gun_Power or SKILL.Gun_Bullet or SKILL.Gun_Speed or SKILL.Gun_WeakPointPower or SKILL.Gun_Power2
                or SKILL.Gun_Bullet_AutoCharge or SKILL.DoubleAttack or SKILL.Gun_LvUp:
                Skill_Lv_Item[skillType + itemNum] += level;
                break;
        }
    }

    /// <summary>Puts the consumables that skills grant into the bag anew, and wears the first of them.</summary>
    public void OnSkillItem_Update()
    {
        int count = 0;
        foreach (var item in Consumable.All) count = SetSkillItem_Update(item.Skill, count);
        Data_Manager.Instance.Inventory_Sort_Lv((int)EnumList.BAGMENU.Etc);
        Data_Manager.Instance.SetItemEquipInfo(EnumList.EQUIPWEAPON.Etc, count >= 1 ? 0 : -1);
        Data_Manager.Instance.Save_EquipInfo();
    }

    /// <summary>Replaces what there is of one kind; counts on when the player has one now.</summary>
    public int SetSkillItem_Update(SKILL kind, int count)
    {
        if (Consumable.Of(kind) is not { Item: var item }) return count;
        int level = kind == SKILL.Bandage ? GetTotalLv((int)SKILL.BandagePower) + 1 : GetTotalLv((int)kind) - 1;
        var game = Manager.Instance;
        const int bag = (int)EnumList.BAGMENU.Etc;
        bool removed = false;
        for (int slot = ZItem.GetBag_Inventory_ItemCount(GetTotalLv((int)SKILL.Bag)) - 1; slot >= 0; slot--)
        {
            if (game.GetInventory(bag, slot, Info.ITEMINFO_ItemType) < 0 || game.GetInventory(bag, slot, Info.ITEMINFO_ItemNum) != (int)item) continue;
            int[] nothing = new int[Info.ItemInfoCount];
            nothing[Info.ITEMINFO_ItemType] = -1;
            game.SetInventoryItem(bag, slot, nothing);
            removed = true;
        }
        if (removed) game.Save_Inventory(0, bag);
        return GetSkill_Lv(kind) >= 1 && game.AddItem_Etc((int)EnumList.EQUIPWEAPON.Etc, item, level, 1) ? count + 1 : count;
    }

    public void SetEquip_Bandage()
    {
        Data_Manager.Instance.SetItemEquipInfo(EnumList.EQUIPWEAPON.Etc, 0);
        Data_Manager.Instance.Save_EquipInfo();
    }

    /// <summary>Bandages for one stage.</summary>
    public static int GetBandageCount() => Manager.Instance.GetGroupNum() switch
    {
        0 or 2 => (int)Data(379, 4),
        1 or 3 => (int)Data(379, 5),
        _ => 1
    };
}
