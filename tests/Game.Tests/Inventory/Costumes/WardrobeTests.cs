using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>The wardrobe and its upgrades, by taps.</summary>
public sealed class WardrobeTests() : MenuTest(8)
{
    const int Cloth = Costume_View.COSTUMETYPE_Cloth, Bags = Costume_View.COSTUMETYPE_Bag, Fireman = 4, FirstPrice = 50;

    static Costume_View View => Menu.sc_Costume_View!;

    static int[] Boxes => [.. View.Costuem_Item_Array.Where(box => box.Object.On).Select(box => box.Num)];

    static void Open() => Press("go_btn_MenuList@5");

    static void Close()
    {
        GameRun.Back();
        GameRun.Run(0.7f);
        Assert.Equal((false, MENU.Map), (View.Object.On, Game.GetMode()));
    }

    static string[] Clothes(SceneObject model)
    {
        List<Figure> figures = [];
        model.AllBelow(figures);
        return [.. figures.Select(figure => figure.Body).Where(body => body.Split('_')[0] is "cap" or "armor" or "pants" or "bag").Order()];
    }

    [Fact]
    public void Keys_try_on_what_they_come_to_and_a_press_leads_to_wearing_it_then_to_its_upgrade()
    {
        Costume_Manager.Instance.Grant(1);
        Reach(3);
        Open();
        View.Costuem_Item_Array[0].Get<Button>()!.TakeKeys();
        Hit(Key.Right);
        Assert.Equal(["armor_1", "bag_0", "cap_1", "pants_1"], Clothes(View.sc_Model.Object));
        Assert.Equal(0, Of(BASEINFOTYPE.CostumeNum));
        Hit(Key.Enter, Key.Enter);
        Assert.Equal(1, Of(BASEINFOTYPE.CostumeNum));
        View.Costuem_Item_Array[1].Get<Button>()!.TakeKeys();
        Hit(Key.Enter, Key.Enter);
        Assert.True(View.sc_Costume_Upgrade.Object.On);
    }

    [Fact]
    public void Anything_is_tried_on_but_only_his_own_is_worn_into_a_stage()
    {
        Costume_Manager.Instance.Grant(Fireman);
        Reach(3);
        BagSteps.WearArmour();
        Skill_Manager.Instance.Save();
        Data.Save_SkillBonus();
        Data.Save_ItemUpgradeInfo(ETC_ITEMTYPE.Money);
        // those of what he wore before count no more
        Skill_Manager.Instance.EquipSkill_Update();
        Game.PlayerWeaponInfo_Init();
        int health = Game.Gunner.Hp;
        Open();
        Press("Costuem_Item_Array@2", "img_btn_Equip", "img_btn_Open");
        Assert.Equal(["armor_2", "bag_0", "cap_2", "pants_2"], Clothes(View.sc_Model.Object));
        Assert.All(View.sc_Model.PartList, part => Assert.Equal(View.Object.Layer, part.Layer));
        Assert.Equal((0, true, false), (Of(BASEINFOTYPE.CostumeNum), View.img_btn_Equip.Grey, View.sc_Costume_Upgrade.Object.On));

        Press("Costuem_Item_Array@4", "img_btn_Equip");
        Assert.Equal(("Health : 6%", "Health : 2%", "+ 10"), (View.Label_EquipInfo.Text, View.Label_HaveInfo.Text, View.Label_StarCount.Text));
        Assert.Equal("Health : 9%", View.Label_TotalInfo.Text);
        Close();

        Restart();
        Menu.CurrentNum = 1;
        Menu.OnGamePlay();
        GameRun.Until(Game.isGamePlay, 30, "the play");
        Assert.Equal(["armor_4", "bag_0", "cap_4", "pants_4"], Clothes(Game.Gunner.Object));
        Assert.True(Game.Gunner.Hp > health);
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void An_upgrade_costs_twice_the_last_and_is_still_there_after_a_restart()
    {
        var upgrade = View.sc_Costume_Upgrade;
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Ston_Red, 0, 3 * FirstPrice - Red);
        Assert.False(upgrade.GetAlarm(), "the work clothes can't be upgraded, so no badge may say so");
        Costume_Manager.Instance.Grant(Fireman);
        Assert.True(upgrade.GetAlarm());
        Open();
        Press("Costuem_Item_Array@0", "img_btn_Open");
        Assert.False(upgrade.Object.On);

        Press("Costuem_Item_Array@4", "img_btn_Open", "btn_Upgrade", "btn_Upgrade");
        Assert.Equal((0, "200"), (Red, upgrade.Label_Price.Text));
        Assert.Equal(["Lv 3", "Lv 4", "30", "40"], upgrade.Label_Lv.Concat(upgrade.Label_Star).Select(label => label.Text));
        Press("btn_Upgrade");
        Assert.True(upgrade.sc_Store_Mini.Object.Active);
        GameRun.Back();
        GameRun.Back();
        Assert.Equal(("Health : 18%", "+ 30"), (View.Label_EquipInfo.Text, View.Label_TotalStarCount[0].Text));
        Close();

        Restart();
        Assert.Equal((2, 0, 30), (Data.CostumeLv_0[0, Fireman], Red, Costume_Manager.GetCostumeStarCount_Nor()));
        Data.CostumeLv_0[0, Fireman] = 40;
        Assert.Equal(int.MaxValue, Costume_Upgrade.GetPrice(Cloth, 0, Fireman));
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void What_is_not_out_yet_has_no_box_and_the_others_keep_their_numbers()
    {
        Data.Info_Costume_Data[6].Sale_Date_Start = Game.GetCurrentTime_Second() + 1000;
        Data.Info_CostumeBag_Data = [.. Data.Info_CostumeBag_Data, .. Enumerable.Range(6, 16).Select(number => new CostumeBag_Data { Show = number == 21 ? 1 : 0 })];
        Data.Info_CostumeBag_Data[1].Show = 0;
        Data.CostumeBagActive_0[0, 2] = true;
        Open();
        Assert.Equal([0, 1, 2, 3, 4, 5], Boxes);
        Press("img_Type@1", "Costuem_Item_Array@1", "img_btn_Equip");
        Assert.Equal([0, 2, 3, 4, 5], Boxes);
        Assert.Equal((Bags, 2, true), (View.ViewType, Of(BASEINFOTYPE.CostumeBagNum), View.Costuem_Item_Array[1].go_Equip.On));
        Press("btn_ViewNext");
        Assert.Equal([21], Boxes);
        Assert.Equal(0, Log.Errors);
    }
}
