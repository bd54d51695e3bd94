using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.BagSteps;

namespace Nightward.Game.Tests;

/// <summary>Three items become one.</summary>
public sealed class MergeTests : MenuTest
{
    /// <summary>Gives what was said in red before the press.</summary>
    static string Merge(params int[] boxes)
    {
        Press("go_btn_Merge");
        foreach (int box in boxes) Choose(box);
        string warning = TheBag.sc_Bag_Merge.Label_Loss.Text;
        GameRun.Tap("btn_Ok");
        return warning;
    }

    [Theory]
    [InlineData(0, 0, 1, 0, 1)]
    [InlineData(1, 3, 2, 3, 5)]
    [InlineData(2, 3, 2, 4, 6)]
    [InlineData(2, 7, 2, 7, 10)]
    [InlineData(0, 9, 1, 7, 10)]
    public void The_new_item_is_a_grade_or_a_level_higher_and_what_lay_between_stays_worn(int grade, int level, int newGrade, int newLevel, int stones)
    {
        Own(grade, (3, 1, level), (4, 2, 1), (5, 1, level), (4, 3, level));
        foreach (int slot in new[] { 0, 2, 3 }) Game.SetInventoryItem(0, Bag.Armour, slot, Info.ITEMINFO_ItemLv, level);
        Worn[4] = 1;
        OpenInMenu();
        GameRun.Tap("img_Menu@1");
        Assert.Equal(level >= 7, Merge(2, 0, 3).Contains("Lv 8 at most"));

        // the back key waits for the boxes, then leads to the next merge and out
        GameRun.Back();
        Assert.True(TheBag.sc_Bag_Merge.go_Store_GetItem.Active);
        GameRun.Run(1);
        var card = TheBag.sc_Bag_Merge.sc_Store_GetItem[0];
        Assert.DoesNotContain(card.img_UpInfo, slot => slot.Tint == Info.GradeValue0);
        GameRun.Back();
        Assert.Equal((Bag.MODE.Merge, false), (TheBag.Mode, TheBag.sc_Bag_Merge.go_Store_GetItem.Active));
        GameRun.Back();
        Close();

        Restart();
        Assert.Equal((0, 2, stones), (Worn[4], Part(1, 0, Info.ITEMINFO_ItemNum), Blue));
        Assert.Equal((newGrade, newLevel, -1), (Part(1, 1, Info.ITEMINFO_Grade), Part(1, 1, Info.ITEMINFO_ItemLv), Part(1, 2, Info.ITEMINFO_ItemType)));
        Assert.InRange(Part(1, 1, Info.ITEMINFO_ItemType), 3, 5);
    }

    [Fact]
    public void Unlike_worn_locked_and_last_items_are_refused_and_so_is_a_merge_without_room_for_its_stones()
    {
        Own((0, Smg, 0), (0, Smg, 0), (0, Shotgun, 0), (2, 1, 0), (3, 1, 0), (3, 1, 1), (3, 1, 0), (3, 1, 0), (3, 1, 0), (3, 1, 0), (3, 1, 0), (3, 1, 0));
        OpenInMenu();
        Merge(3, 0, 1, 2);
        Assert.Equal([0, 1], TheBag.MergetemCountList);
        Assert.Equal([2, 3], Boxes(box => box.go_Unfit.On));
        Assert.Equal(3, ZItem.GetGunCount());

        Worn[3] = 2;
        Game.SetInventoryItem(0, 1, 3, Info.ITEMINFO_ItemLock, 1);
        Game.SetInventoryItem(0, 1, 4, Info.ITEMINFO_Grade, 1);
        FillThirdBag(24);
        GameRun.Tap("img_Menu@1");
        Assert.Equal(Bag.MODE.ItemSelect, TheBag.Mode);
        Merge(0, 1, 2, 3, 4, 5, 6, 7);
        Assert.Equal([0, 5, 6], TheBag.MergetemCountList);
        Assert.Equal([1, 2, 3, 4], Boxes(box => box.go_Unfit.On));
        Assert.NotNull(Widgets.FindShown("go_NoRoom"));
        Assert.Equal(3, Part(1, 7, Info.ITEMINFO_ItemType));

        Choose(5);
        GameRun.Tap("sc_Box@0");
        GameRun.Tap("sc_Box@2");
        Assert.Equal([6], Boxes(box => box.go_Chack.On));
    }

    [Fact]
    public void What_is_merged_and_bought_in_a_stage_is_his_even_if_the_game_ends_there()
    {
        EnterStage();
        Own((0, Smg, 0), (3, 1, 0), (4, 1, 0), (5, 1, 0), (5, 2, 1));
        (Worn[0], Worn[5]) = (0, 3);
        Game.SetBaseInfo(BASEINFOTYPE.Money, Bag_Upgrade_New.GetPrice(ETC_ITEMTYPE.Money, 0), false);
        Press("go_btn_Bag");
        GameRun.Tap("img_Menu@1");
        Merge(0, 1, 2);
        Press("go_btn_GetItem_Close");
        GameRun.Back();
        Press("btn_Upgrades");
        GameRun.Tap(TheBag.sc_Bag_Upgrade_New.sc_Box[0].btn_Buy);

        Restart();
        Assert.Equal((0, 2, 1, -1), (Worn[5], Part(1, 0, Info.ITEMINFO_ItemNum), Part(1, 1, Info.ITEMINFO_Grade), Part(1, 2, Info.ITEMINFO_ItemType)));
        Assert.Equal((1, 0, 1), (Blue, Game.GetBaseInfo(BASEINFOTYPE.Money), Data_Manager.Instance.GetItemUpgradeInfo(ETC_ITEMTYPE.Money, Bag_Upgrade_New.TYPE.Gun)));
    }
}
