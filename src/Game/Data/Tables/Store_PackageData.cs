namespace Nightward.Game;

/// <summary>The two packages on sale at one time; each holds three items.</summary>
public sealed class Store_PackageData
{
    public int Sale_Date_Start, Sale_Date_End;
    public int[] PackageNum = new int[2];
    public int[] ItemNum_0 = new int[2], ItemNum_1 = new int[2], ItemNum_2 = new int[2];
    public int[] ItemCount_0 = new int[2], ItemCount_1 = new int[2], ItemCount_2 = new int[2];
    public int[] ItemLv_0 = new int[2], ItemLv_1 = new int[2], ItemLv_2 = new int[2];
    public int[] Price = new int[2];
}
