using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The templates of all that the player owns: models to wear, and icons for windows and buttons. Callers make their own copies.</summary>
public sealed class SpawnPfList : Component
{
    static SpawnPfList? instance_;

    // models, by number
    public SceneObject[] go_Item_Gun = [], go_Item_Hammer = [], go_Item_Hat = [], go_Item_Armor = [], go_Item_Pants = [], go_Item_Etc = [], go_Item_Bag = [];
    // icons, by number; runes are counted from 100
    public SceneObject[] go_MeshUi_Gun = [], go_MeshUi_Hammer = [], go_MeshUi_Hat = [], go_MeshUi_Armor = [], go_MeshUi_Pants = [], go_MeshUi_Etc = [];
    public SceneObject[] go_MeshUi_Rune = [], go_MeshUi_Skill = [], go_MeshUi_Costume = [], go_MeshUi_CostumeBag = [];
    [Agreed]
    public SceneObject[] go_MeshUi_SkillBonus_Gun = [], go_MeshUi_SkillBonus_Hammer = [], go_MeshUi_SkillBonus_Hat = [],
        go_MeshUi_SkillBonus_Armor = [], go_MeshUi_SkillBonus_Pants = [];
    // the same items as solid things, for the bag and for cards
    public SceneObject[] go_Model_Gun = [], go_Model_Hammer = [], go_Model_Hat = [], go_Model_Armor = [], go_Model_Pants = [];
    public SceneObject[] go_Model_Etc = [], go_Model_Rune = [];

    public static SpawnPfList Instance => Services.Get(ref instance_, "0_SpawnPfList");

    /// <summary>What is worn on the bones, by kind and number.</summary>
    public SceneObject? GetEquiiItem(int type, int num) => (EnumList.EQUIPWEAPON)type switch
    {
        EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1 => Pick(go_Item_Gun, num, " GetEquipItem Gun Null"),
        EnumList.EQUIPWEAPON.Hammer => Pick(go_Item_Hammer, num, " GetEquipItem Hammer Null"),
        EnumList.EQUIPWEAPON.cap => Pick(go_Item_Hat, num, " GetEquipItem Hat Null"),
        EnumList.EQUIPWEAPON.Armor => Pick(go_Item_Armor, num, " GetEquipItem Armor Null"),
        EnumList.EQUIPWEAPON.pants => Pick(go_Item_Pants, num, " GetEquipItem Shouse Null"),
        EnumList.EQUIPWEAPON.Etc => Pick(go_Item_Etc, num, " GetEquipItem Etc Null"),
        EnumList.EQUIPWEAPON.Bag => Pick(go_Item_Bag, num, " GetEquipItem Etc Null"),
        _ => null,
    };

    /// <summary>The icon of an equipment kind and number.</summary>
    public SceneObject? GetEquipMeshUi(int type, int num) => (EnumList.EQUIPWEAPON)type switch
    {
        EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1 => Pick(go_MeshUi_Gun, num, " GetEquipMeshUi Gun Null"),
        EnumList.EQUIPWEAPON.Hammer => Pick(go_MeshUi_Hammer, num, " GetEquipMeshUi Hammer Null"),
        EnumList.EQUIPWEAPON.cap => Pick(go_MeshUi_Hat, num, " GetEquipMeshUi Hat Null"),
        EnumList.EQUIPWEAPON.Armor => Pick(go_MeshUi_Armor, num, " GetEquipMeshUi Armor Null"),
        EnumList.EQUIPWEAPON.pants => Pick(go_MeshUi_Pants, num, " GetEquipMeshUi Shouse Null"),
        EnumList.EQUIPWEAPON.Etc => Pick(go_MeshUi_Etc, num, " GetEquipMeshUi Etc Null"),
        _ => null,
    };

    /// <summary>The icon of an item; numbers of runes begin at 100.</summary>
    public SceneObject? GetMeshUiPf(int itemType, int itemNum) =>
        itemType == (int)EnumList.EQUIPWEAPON.Etc && itemNum > 99
            ? Pick(go_MeshUi_Rune, itemNum - 100, " GetEquipMeshUi Etc Null")
            : GetEquipMeshUi(itemType, itemNum);

    /// <summary>The solid model of an item. What never lies in a bag has its icon only.</summary>
    public SceneObject? GetItemModel(int itemType, int itemNum)
    {
        var (models, number) = (EnumList.EQUIPWEAPON)itemType switch
        {
            EnumList.EQUIPWEAPON.Gun_0 or EnumList.EQUIPWEAPON.Gun_1 => (go_Model_Gun, itemNum),
            EnumList.EQUIPWEAPON.Hammer => (go_Model_Hammer, itemNum),
            EnumList.EQUIPWEAPON.cap => (go_Model_Hat, itemNum),
            EnumList.EQUIPWEAPON.Armor => (go_Model_Armor, itemNum),
            EnumList.EQUIPWEAPON.pants => (go_Model_Pants, itemNum),
            EnumList.EQUIPWEAPON.Etc => ZItem.GetRune(itemNum) ? (go_Model_Rune, itemNum - Info.RuneNum_Attack) : (go_Model_Etc, itemNum),
            _ => ([], itemNum)
        };
        return number >= 0 && number < models.Length ? models[number] : GetMeshUiPf(itemType, itemNum);
    }

    public SceneObject? GetSkillPf(int skill) => GetSkillPf((Skill_Manager.SKILL)skill);

    public SceneObject? GetSkillPf(Skill_Manager.SKILL skill) => Pick(go_MeshUi_Skill, skill switch
    {
        Skill_Manager.SKILL.MagazineCount => 1,
        Skill_Manager.SKILL.BlueStone => 3,
        Skill_Manager.SKILL.Gun_Bullet => 4,
        Skill_Manager.SKILL.Gun_Speed => 5,
        Skill_Manager.SKILL.Gun_WeakPointPower => 6,
        Skill_Manager.SKILL.Hp => 8,
        Skill_Manager.SKILL.Def => 9,
        Skill_Manager.SKILL.BandagePower => 10,
        Skill_Manager.SKILL.Money => 11,
        Skill_Manager.SKILL.Dodge => 12,
        Skill_Manager.SKILL.Hammer_Power => 13,
        Skill_Manager.SKILL.Gun_Bullet_AutoCharge => 14,
        Skill_Manager.SKILL.DoubleAttack => 15,
        Skill_Manager.SKILL.Gun_LvUp => 16,
        Skill_Manager.SKILL.Rune_Heal => 17,
        Skill_Manager.SKILL.Rune_Attack_Hp => 18,
        Skill_Manager.SKILL.Rune_DoublePower => 19,
        Skill_Manager.SKILL.Bullet_ThreeAttack => 20,
        Skill_Manager.SKILL.Bullet_Fire => 21,
        Skill_Manager.SKILL.Bullet_Slow => 22,
        Skill_Manager.SKILL.RedStone => 23,
        Skill_Manager.SKILL.JumpShot_Smg or Skill_Manager.SKILL.JumpShot_Shotgun or Skill_Manager.SKILL.JumpShot_Laser => 26,
        Skill_Manager.SKILL.Bullet_ShadowPower_1 => 27,
        _ => Consumable.Of(skill)?.Picture ?? 0,
    }, " GetSkillPf Null");

    /// <summary>Only bonuses that raise levels have an icon: that of the item or rune.</summary>
    [Agreed]
    public SceneObject? GetSkillBonusPf(Skill_Bonus.SKILLBONUS bonus, int itemNum) => bonus switch
    {
        Skill_Bonus.SKILLBONUS.LvUp_Gun => GetEquipMeshUi((int)EnumList.EQUIPWEAPON.Gun_0, itemNum),
        Skill_Bonus.SKILLBONUS.LvUp_Hammer => GetEquipMeshUi((int)EnumList.EQUIPWEAPON.Hammer, itemNum),
        Skill_Bonus.SKILLBONUS.LvUp_Hat => GetEquipMeshUi((int)EnumList.EQUIPWEAPON.cap, itemNum),
        Skill_Bonus.SKILLBONUS.LvUp_Body => GetEquipMeshUi((int)EnumList.EQUIPWEAPON.Armor, itemNum),
        Skill_Bonus.SKILLBONUS.LvUp_Panth => GetEquipMeshUi((int)EnumList.EQUIPWEAPON.pants, itemNum),
        Skill_Bonus.SKILLBONUS.LvUp_Rune_Attack => Rune(EnumList.ETC_ITEMTYPE.Rune_Attack),
        Skill_Bonus.SKILLBONUS.LvUp_Rune_Def => Rune(EnumList.ETC_ITEMTYPE.Rune_Def),
        Skill_Bonus.SKILLBONUS.LvUp_Rune_Hp => Rune(EnumList.ETC_ITEMTYPE.Rune_Hp),
        Skill_Bonus.SKILLBONUS.LvUp_Rune_Heal_Death => Rune(EnumList.ETC_ITEMTYPE.Rune_Heal_Death),
        Skill_Bonus.SKILLBONUS.LvUp_Rune_Heal_Hit => Rune(EnumList.ETC_ITEMTYPE.Rune_Heal_Hit),
        Skill_Bonus.SKILLBONUS.LvUp_Rune_DoublePower => Rune(EnumList.ETC_ITEMTYPE.Rune_DoublePower),
        _ => null,
    };

    SceneObject? Rune(EnumList.ETC_ITEMTYPE rune) => GetMeshUiPf((int)EnumList.EQUIPWEAPON.Etc, (int)rune);

    static SceneObject? Pick(SceneObject[] list, int num, string missing)
    {
        if (num == -1) return null;
        if (num >= 0 && num < list.Length && list[num]) return list[num];
        Log.Error(missing);
        return null;
    }
}
