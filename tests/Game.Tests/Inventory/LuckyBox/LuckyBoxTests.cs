using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public sealed class LuckyBoxTests() : MenuTest(8, developer: true)
{
    const int Gun = (int)EQUIPWEAPON.Gun_0, Armor = (int)EQUIPWEAPON.Armor, Smg = Info.GUNNUM_SMG;

    static gacha_Menu Box => Menu.Object.GetBelow<gacha_Menu>()!;

    static gacha_ShowItemBar Bar => Box.sc_ShowItemBar;

    static void Settle()
    {
        GameRun.Until(() => Box.go_btn_Exit.On, 5, "the way out");
        GameRun.Run(0.3f);
    }

    static void Open()
    {
        Hit(Key.F1);
        Press("btn_Page@1", "btn_LuckyBox");
        Settle();
    }

    /// <summary>Opens so many boxes that hold the submachine gun.</summary>
    static void Reveal(int boxes)
    {
        for (int i = 0; i < boxes; i++)
        {
            Box.GachaBoxBtn_Hide();
            Bar.Hide();
            Box.ShowGachaItem(0, 0, Gun, Smg);
            Settle();
        }
    }

    [Fact]
    public void Points_fill_the_bar_are_offered_dearer_each_time_and_raise_the_level_that_it_shows()
    {
        Game.SetBaseInfo(BASEINFOTYPE.CashCount, 59, false);
        Open();
        Reveal(1 + 2 + 3 + 1);
        var offer = Bar.sc_CashExp;
        Assert.Equal((3, 0.25f, "30"), (Bar.Lv, Bar.img_Exp.Fill, offer.Label_Price.Text));
        Assert.Equal((-165f, 0f), (offer.tm_Left.LocalPosition.X, offer.tm_Right.LocalPosition.X));
        GameRun.Tap("go_btn_Exp");
        Settle();
        GameRun.Tap("go_btn_Exp");
        Assert.Equal((0.5f, "60", true, 29), (Bar.img_Exp.Fill, offer.Label_Price.Text, Box.sc_Store_Main.Object.Active, Cash));
        GameRun.Back();

        Reveal(2);
        Assert.Equal(("Lv 5", false), (Bar.Label_Lv.Text, offer.Object.On));
    }

    [Fact]
    public void It_opens_for_nothing_gives_nothing_and_knows_nothing_after_a_restart()
    {
        Game.SetBaseInfo(BASEINFOTYPE.Money, Info.Gacha_1_Price, false);
        Game.SetBaseInfo(BASEINFOTYPE.CashCount, 100, false);
        int[] bags = [.. Data.Inventory.Cast<int>()];
        Open();
        Assert.Equal((Gun, Smg, true, false), (Bar.InvenType, Bar.ItemNum, Box.go_NewItem.On, Bar.sc_CashExp.Object.On));
        GameRun.Tap("go_GachaBox");
        GameRun.Back();
        Settle();
        Assert.Equal((Armor, false), (Bar.InvenType, Box.go_UpgreadBar2.On));
        Reveal(2);
        GameRun.Tap("go_btn_Exp");
        Settle();
        Assert.Equal(("Lv 3", 70), (Bar.Label_Lv.Text, Cash));
        Assert.True(Money >= Info.Gacha_1_Price);
        Assert.Equal(bags, Data.Inventory.Cast<int>());
        GameRun.Back();
        Assert.False(Box.Object.On);

        Restart();
        Assert.False(Bar.Knows(Gun, Smg));
    }
}
