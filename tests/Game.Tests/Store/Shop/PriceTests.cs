using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.ShopSteps;

namespace Nightward.Game.Tests;

/// The shop's prices against each other: no circle of purchases gains, and nothing is dearer than another way to the same.
public sealed class PriceTests() : MenuTest(8)
{
    static Store_Offer ForCashOf(ETC_ITEMTYPE item, int step) => Store_Offer.Of(Store_Exchange.TYPE.Cash, item, step);

    [Theory]
    [InlineData(0, 9)]
    [InlineData(7, 2)]
    [InlineData(9, 2)]
    [InlineData(40, 10)]
    public void A_small_box_that_is_dismantled_loses_stones_at_every_level_of_the_skill(int level, int loss)
    {
        Skill_Manager.Instance.SetSkill_Lv((int)Skill_Manager.SKILL.BlueStone, level);
        SetHeld(ETC_ITEMTYPE.Ston_Blue, 100);
        int slot = Game.GetEmptyNum(1, 0);
        OpenShop(Free);
        int price = int.Parse(Shop.sc_Store_FreeBtn[1].Label_Price.Text);
        Take(Shop.sc_Store_FreeBtn[1]);
        Assert.Equal(100 - price, Blue);
        Press("go_btn_GachaFree_Close", "go_btn_Close");
        Press("go_btn_MenuList@2");
        Bag bag = Game.sc_Bag!;
        bag.MenuSelect(1);
        bag.btn_Win_Disassemble_Open();
        bag.ItemSelect(slot);
        bag.btn_Disassemble();
        Assert.Equal(100 - loss, Blue);
    }

    [Fact]
    public void No_offer_is_dearer_than_its_goods_bought_another_way()
    {
        var stones = ForCashOf(ETC_ITEMTYPE.Ston_Blue, 0);
        Assert.True(Data_Manager.GetDataValue(484, 0) <= Store_GachaBtn.ItemsInBox * Store_View.FreePrice * stones.Price / stones.Count);

        var red = ForCashOf(ETC_ITEMTYPE.Ston_Red, Store_View.Exchange_Cash_ViewMax);
        Assert.All(Data.Info_Costume_Data, costume => Assert.True(costume.Price_Cash * red.Count <= costume.Price_Redstone * red.Price));

        // a package holds at least the cash of the pack at its price
        var products = InAppPurchaser.Instance;
        int CashAt(int slot) => products.ItemCount.Where((_, pack) => products.Price_En[pack] <= products.Price_En[slot]).Max();
        foreach (var row in Data.Info_Store_PackageData)
            for (int bar = 0; bar < 2; bar++) Assert.True(row.ItemNum_0[bar] == (int)ETC_ITEMTYPE.Cash && row.ItemCount_0[bar] >= CashAt(row.Price[bar]));
        Assert.All(Data.Info_Costume_Data[7..], costume => Assert.True(costume.Price_Cash + Data_Manager.GetDataValue(457, 0) >= CashAt(0)));
    }
}
