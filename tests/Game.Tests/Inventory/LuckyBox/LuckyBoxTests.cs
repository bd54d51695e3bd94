using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

[Trait("Speed", "Slow")]
public sealed class LuckyBoxTests() : MenuTest(8)
{
    const int Gun = (int)EQUIPWEAPON.Gun_0, Armor = (int)EQUIPWEAPON.Armor, Smg = Info.GUNNUM_SMG;

    static gacha_Menu Box => Menu.Object.GetBelow<gacha_Menu>()!;

    static gacha_ShowItemBar Bar => Box.sc_ShowItemBar;

    static (int Level, int Points) Held(int type, int number)
    {
        int[] item = Game.GetInventory(ZItem.GetItemInvenType(type), ZItem.GetBestSlot(type, number));
        return (item[Info.ITEMINFO_ItemLv], item[Info.ITEMINFO_Exp]);
    }

    static void Settle() => GameRun.Until(() => Box.go_btn_Exit.On, 5, "the way out");

    static void Open()
    {
        if (!Box) Content.Template("windows/Store/LuckyBox")!.Copy(Menu.go_UiRoot);
        Box.Open();
        GameRun.Run(0.5f);
    }

    /// Opens a box that holds the submachine gun.
    static void Reveal(int level, int points)
    {
        if (!Box || !Box.Object.Active) Open();
        Box.Show();
        Settle();
        Game.SetExpInventoryItem(0, Gun, Smg, level, points);
        Box.GachaBoxBtn_Hide();
        Bar.Hide();
        Box.ShowGachaItem(0, 0, Gun, Smg);
        Settle();
    }

    [Fact]
    public void Points_fill_the_bar_cost_more_each_time_and_raise_the_item()
    {
        Game.SetBaseInfo(BASEINFOTYPE.CashCount, 89, false);
        Reveal(level: 3, points: 0);
        Assert.Equal((0.25f, "30", -165f, 0f), (Bar.img_Exp.Fill, Bar.sc_CashExp.Label_Price.Text, Bar.sc_CashExp.tm_Left.LocalPosition.X, Bar.sc_CashExp.tm_Right.LocalPosition.X));
        GameRun.Tap("go_btn_Exp");
        Settle();
        GameRun.Run(0.3f);
        GameRun.Tap("go_btn_Exp");
        Assert.Equal(((3, 2), 59, "60"), (Held(Gun, Smg), Of(BASEINFOTYPE.CashCount), Bar.sc_CashExp.Label_Price.Text));
        Assert.True(Box.sc_Store_Main.Object.Active);
        GameRun.Back();

        Reveal(level: 3, points: 3);
        Assert.Equal(("Lv 5", false), (Bar.Label_Lv.Text, Bar.sc_CashExp.Object.On));
        Restart();
        Assert.Equal(((4, 0), 59), (Held(Gun, Smg), Of(BASEINFOTYPE.CashCount)));

        Reveal(level: Bag_ItemUp.Highest, points: 6);
        Assert.Equal((Bag_ItemUp.Highest, false), (Held(Gun, Smg).Level, Bar.sc_CashExp.Object.On));
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void The_price_leaves_in_the_frame_in_which_the_item_comes_and_never_without_room()
    {
        Open();
        Game.SetBaseInfo(BASEINFOTYPE.Money, Info.Gacha_1_Price - 1, false);
        Assert.False(Box.Buy());
        Game.SetBaseInfo(BASEINFOTYPE.Money, 2 * Info.Gacha_1_Price, false);
        Box.Open();
        GameRun.Tap("go_GachaBox");
        GameRun.Back();
        GameRun.Until(() => Of(BASEINFOTYPE.Money) < 2 * Info.Gacha_1_Price || ZItem.GetBestSlot(Armor, 1) >= 0, 2, "the item");
        int money = Of(BASEINFOTYPE.Money);
        Assert.InRange(money, Info.Gacha_1_Price, Info.Gacha_1_Price + 100);
        Assert.Equal(((0, 0), false, true), (Held(Armor, 1), Bar.bExp, Box.go_btn_Exit.On));

        while (gacha_Menu.HasRoom) Game.AddNewItem(Gun, Smg, 0, 0);
        GameRun.Run(0.3f);
        GameRun.Tap("go_GachaBox");
        GameRun.Run(1.5f);
        Assert.True(Box.go_Alarm_BagFull.On && Of(BASEINFOTYPE.Money) >= money);
        Assert.Equal(0, Log.Errors);
    }
}
