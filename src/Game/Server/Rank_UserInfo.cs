namespace Nightward.Game;

/// <summary>What another player of the ranking wears and can do.</summary>
public struct Rank_UserInfo
{
    public bool bLoad;
    public int[] Item_Gun0, Item_Gun1, Item_Hammer, Item_Hat, Item_Body, Item_Pants, Item_Etc;
    public int[] Item_Gun0_Option, Item_Gun1_Option, Item_Hammer_Option, Item_Hat_Option, Item_Body_Option, Item_Pants_Option, Item_Etc_Option;
    public string Stat_Hp, Stat_GunPower_0, Stat_GunPower_1;
    public int CostumeNum, CostumeBagNum;

    public delegate ref int[] Field(ref Rank_UserInfo info);
}
