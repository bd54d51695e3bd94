namespace Nightward.Game;

public sealed partial class Manager
{
    /// Whether cap, armour and pants of one number are worn: a whole set.
    public bool GetEquipAbility() => WornSet() >= 0;

    public bool GetArmorAbility(int itemNum) => itemNum >= 0 && WornSet() == itemNum;

    /// The number of the worn set, -1 for none.
    static int WornSet()
    {
        var data = Data_Manager.Instance;
        int set = -1;
        for (int part = (int)EnumList.EQUIPWEAPON.cap; part <= (int)EnumList.EQUIPWEAPON.pants; part++)
        {
            int slot = data.equipinfo[part];
            if (slot < 0) return -1;
            int number = data.Inventory[0, (int)EnumList.BAGMENU.Armor, slot, Info.ITEMINFO_ItemNum];
            if (part > (int)EnumList.EQUIPWEAPON.cap && number != set) return -1;
            set = number;
        }
        return set;
    }
}
