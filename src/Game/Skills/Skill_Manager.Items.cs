namespace Nightward.Game;

/// What worn items add to the skills, and what skills add to the bag.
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

    /// Puts the consumables that skills grant into the bag anew.
    public void OnSkillItem_Update() { }

    /// Bandages for one stage.
    public static int GetBandageCount() => Manager.Instance.GetGroupNum() switch
    {
        0 or 2 => (int)Data(379, 4),
        1 or 3 => (int)Data(379, 5),
        _ => 1
    };
}
