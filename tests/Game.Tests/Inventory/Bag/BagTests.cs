using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.BagSteps;
using KIND = Nightward.Game.ItemLine.KIND;

namespace Nightward.Game.Tests;

/// <summary>The bag window as a player uses it, by taps and keys.</summary>
public sealed class BagTests : MenuTest
{
    [Fact]
    public void What_he_puts_on_makes_him_stronger_and_is_still_worn_after_a_restart()
    {
        Own((0, Smg, 0), (0, Smg, 30), (0, Shotgun, 0), (4, 2, 30));
        OpenInMenu();
        int shirt = Game.Gunner.Hp;
        GameRun.Tap("img_Menu@1");
        Choose(0);
        GameRun.Tap("go_Btn@0");
        int armoured = Game.Gunner.Hp;
        Assert.True(armoured > shirt, $"{armoured} after {shirt}");

        // one gun of a kind: the better one takes the other's place
        GameRun.Tap("img_Menu@0");
        foreach (int box in new[] { 0, 2, 1 })
        {
            Choose(box);
            GameRun.Tap("go_Btn@0");
        }
        Assert.Equal([1, 2, -1, -1, 0, -1, -1], Worn[..7]);
        GameRun.Back();
        GameRun.Until(() => Game.GetMode() == MENU.Map, 2, "the map");
        Restart();
        Assert.Equal([1, 2, -1, -1, 0, -1, -1], Worn[..7]);
        OpenInMenu();
        Assert.Equal(armoured, Game.Gunner.Hp);
        foreach (int box in new[] { 1, 2 })
        {
            Choose(box);
            GameRun.Tap("go_Btn@0");
        }
        Assert.Equal([-1, -1], Worn[..2]);
        Assert.Equal(0, Log.Errors);
    }

    /// <summary>Its words don't tell it: a power rune's may be those of a gun. Long lines break.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Each_line_of_an_item_has_its_sign_in_every_language(int language)
    {
        Own((0, Smg, 0), (2, Smg, 0), (4, 2, 30));
        Give((ETC_ITEMTYPE)Info.RuneNum_Attack, 1);
        int rune = Enumerable.Range(0, 9).First(slot => Game.GetInventory((int)BAGMENU.Etc, slot, Info.ITEMINFO_ItemNum) == Info.RuneNum_Attack);
        Game.Text_LanguageNum = language;
        OpenInMenu();
        Assert.Equal("Sword Bullets Target Info", SignsOf(0));
        Assert.Equal("Sword Info", SignsOf(1));
        GameRun.Tap("img_Menu@1");
        Assert.Equal("Heart Costumes Costumes Info", SignsOf(0));
        GameRun.Tap("img_Menu@2");
        Assert.Equal("Sword", SignsOf(rune));

        string SignsOf(int box)
        {
            Choose(box);
            GameRun.Run(0.1f);
            var signs = TheBag.sc_Bag_ItemInfo.Label_Info[2].Object.GetBelow<StatSigns>()!.img_Sign.Where(sign => sign.Object.On).ToArray();
            Assert.Equal(signs.OrderByDescending(sign => sign.Object.Position.Y), signs);
            return string.Join(' ', signs.Select(sign => sign.Image));
        }
    }

    [Theory]
    [InlineData("[C9C6D2]Magazine : \t[FFFFFF]30", KIND.Magazine, "Magazine", "30", "")]
    [InlineData("[C9C6D2]Skill : Speed \t[FFAE00FF]Lv +1", KIND.Skill, "Skill : Speed", "Lv +1", "[FFAE00FF]")]
    [InlineData("[C9C6D2][Laser gun] fits", KIND.About, "[Laser gun] fits", "", "[C9C6D2]")]
    public void Numbers_of_a_description_keep_their_colour_beside_quiet_words(string shown, KIND kind, string label, string value, string color) =>
        Assert.Equal(shown, BagWords.InColumns([new(kind, label, value, color)]));

    [Fact]
    public void A_look_into_the_bag_in_a_stage_heals_and_loads_nothing()
    {
        EnterStage();
        var gunner = Game.Gunner;
        int gun = gunner.GunNum[0], health = gunner.CurrentHp = gunner.Hp - 20;
        gunner.CurrentBulletCount[gun] = 3;
        int bandages = gunner.EtcItem_BandageCount;

        Hit(InputAction.Named("Bag").Key);
        GameRun.Run(0.5f);
        Assert.Equal((MENU.Bag_GamePlay, 0f), (Game.GetMode(), Clock.Scale));
        GameRun.Tap("img_Menu@1");
        Choose(0);
        GameRun.Tap("go_Btn@0");
        Assert.Equal(-1, Worn[(int)EQUIPWEAPON.cap]);
        Assert.True(gunner.CurrentHp < health && gunner.CurrentHp < gunner.Hp, "he keeps his share of what is left");
        GameRun.Run(0.2f);
        GameRun.Tap("go_Btn@0");
        Hit(InputAction.Named("Bag").Key);
        GameRun.Run(1.1f);
        Assert.Equal((MENU.GamePlay, 1f), (Game.GetMode(), Clock.Scale));
        Assert.Equal((health, 3, bandages), (gunner.CurrentHp, gunner.CurrentBulletCount[gun], gunner.EtcItem_BandageCount));
        Assert.Equal(0, Log.Errors);
    }

    /// <summary>A cap that strengthens runes and enlarges the magazine of the gun in his hand.</summary>
    [Fact]
    public void Runes_and_magazines_follow_what_he_puts_on_in_a_stage()
    {
        EnterStage();
        var gunner = Game.Gunner;
        int gun = gunner.GunNum[0], size = gunner.BulletCount[gun];
        Worn[(int)EQUIPWEAPON.cap] = -1;
        int[] cap = ZItem.GetNewItem((int)EQUIPWEAPON.cap, gun, 0, 2);
        (cap[Info.ITEMINFO_Skill0], cap[Info.ITEMINFO_Skill1]) = ((int)Skill_Manager.SKILL.Gun_Bullet, (int)Skill_Manager.SKILL.Rune_Heal);
        cap[Info.ITEMINFO_Skill0_Lv] = cap[Info.ITEMINFO_Skill1_Lv] = 5;
        Game.SetInventoryItem(Bag.Armour, 0, cap);
        Rune_Manager.Instance.RuneInfo[0, Info.RUNEINFO_Num] = Info.RuneNum_Heal_Hit;
        Rune_Manager.Instance.RuneInfo[0, Info.RUNEINFO_Lv] = 5;
        Rune_Manager.Instance.RuneValue_Init();
        gunner.SetRuneStat();
        int healing = gunner.Rune_Heal_Hit;

        ChangeCap();
        int large = gunner.BulletCount[gun];
        Assert.True(large > size && gunner.Rune_Heal_Hit > healing, $"{large} bullets after {size}, {gunner.Rune_Heal_Hit} health after {healing}");
        Assert.Equal((size, false), (gunner.CurrentBulletCount[gun], gunner.IsRecharging(0)));
        Assert.Equal($"{size} / {large}", Game.Display!.Label_BulletAmount[0].Text);

        gunner.GunReload_Count(0, large, false);
        ChangeCap();
        Assert.Equal((size, size, healing, false), (gunner.BulletCount[gun], gunner.CurrentBulletCount[gun], gunner.Rune_Heal_Hit, gunner.IsRecharging(0)));

        void ChangeCap()
        {
            Press("go_btn_Bag", "img_Menu@1");
            Choose(0);
            Press("go_Btn@0");
            Close();
        }
    }

    [Fact]
    public void The_badges_on_the_bag_s_button_go_once_he_has_looked_and_a_full_bag_has_room()
    {
        EnterStage();
        var display = Game.Display!;
        Assert.Equal((false, false), LookAfter(display.go_ui_Bag_ItemGet));
        Assert.Equal((false, true), LookAfter(display.go_ui_BagFull));
        Game.SetInventoryItem(0, Bag.Armour, 0, Info.ITEMINFO_ItemType, -1);
        Assert.Equal((false, false), LookAfter(display.go_ui_BagFull));

        (bool New, bool Full) LookAfter(SceneObject badge)
        {
            for (int found = 0; found < 64 && !badge.On; found++) Game.AddNewItem((int)EQUIPWEAPON.cap, Smg, 0, 0);
            Assert.True(badge.On);
            Press("go_btn_Bag");
            Close();
            return (display.go_ui_Bag_ItemGet.On, display.go_ui_BagFull.On);
        }
    }

    /// <summary>A shot that is under way when he opens the bag can still win the stage.</summary>
    [Fact]
    public void A_win_closes_the_bag_and_the_next_look_into_it_is_as_ever()
    {
        EnterStage();
        Press("go_btn_Bag");
        Game.StageComplete(0);
        GameRun.LeaveResult();
        OpenInMenu();
        Assert.Equal((MENU.Bag_Menu, 1f, false), (Game.GetMode(), Clock.Scale, TheBag.sc_Blur.Enabled));
        Close();
        GameRun.Until(() => Game.GetMode() == MENU.Map, 2, "the map");
    }

    [Fact]
    public void Dismantled_items_become_stones_and_the_last_gun_stays()
    {
        Own((0, Smg, 0), (2, 0, 0), (0, Smg, 5), (2, 1, 0));
        Worn[2] = 3;
        OpenInMenu();
        Choose(2);
        // his kind stands out, until all are offered
        Assert.Equal([1.2f, 0.8f, 1.2f], Sizes());
        GameRun.Tap("go_btn_Lock");
        GameRun.Tap("btn_Dismantle");
        Assert.Equal([1.2f, 1.2f, 1.2f], Sizes());
        Choose(2);
        Assert.Empty(TheBag.DisassembleNumList);
        GameRun.Tap("btn_Dismantle_Close");
        Choose(2);
        GameRun.Tap("go_btn_Lock");
        GameRun.Tap("btn_Dismantle");
        foreach (int box in new[] { 0, 1, 2, 3 }) Choose(box);
        Assert.Equal([0, 1], TheBag.DisassembleNumList);
        GameRun.Tap("btn_Disassemble");
        Assert.Equal(2, ZItem.GetItemKeepCount(6, (int)ETC_ITEMTYPE.Ston_Blue, 0, false));
        Assert.Equal((0, 5, 2, 1), (Part(0, 0, Info.ITEMINFO_ItemType), Part(0, 0, Info.ITEMINFO_ItemLv), Part(0, 1, Info.ITEMINFO_ItemType), Worn[2]));
        Assert.Equal(-1, Part(0, 2, Info.ITEMINFO_ItemType));

        static float[] Sizes() => [.. TheBag.sc_Bag_ItemBox[..3].Select(box => box.Object.LocalScale.X)];
    }

    [Fact]
    public void Who_wants_a_third_kind_of_gun_is_told_to_take_one_off()
    {
        Own((0, Smg, 0), (0, Shotgun, 0), (0, Info.GUNNUM_LAZER, 0));
        (Worn[0], Worn[1]) = (0, 1);
        OpenInMenu();
        Choose(2);
        GameRun.Tap("go_Btn@0");
        Assert.Equal((true, false, 0, 1), Button());
        Choose(0);
        GameRun.Tap("go_Btn@0");
        Choose(2);
        Assert.Equal((false, true, -1, 1), Button());
        GameRun.Tap("go_Btn@0");
        Assert.Equal((false, true, 2, 1), Button());

        static (bool Told, bool Asked, int First, int Second) Button() =>
            (TheBag.sc_Bag_ItemInfo.Label_HandsFull.Object.Active, TheBag.sc_Bag_ItemInfo.Label_Btn.Object.Active, Worn[0], Worn[1]);
    }

    [Fact]
    public void A_beginner_is_shown_once_how_his_second_gun_is_put_on()
    {
        Own((0, Smg, 0), (2, 0, 0), (0, Shotgun, 0));
        Worn[0] = 0;
        OpenInMenu();
        Game.Bag_Tuto();
        GameRun.Run(0.8f);
        Assert.Equal(Widgets.CenterOf(Widgets.FindShown("sc_Bag_ItemBox@2")!), Widgets.CenterOf(Widgets.FindShown("go_Tuto_Array@2")!));
        GameRun.Tap("go_Tuto_Array@2");
        GameRun.Tap("go_Tuto_Array@3");
        Assert.Equal([0, 2], Worn[..2]);
        GameRun.Tap("go_Btn@0");
        Game.Bag_Tuto();
        GameRun.Run(0.8f);
        Assert.DoesNotContain(TheBag.go_Tuto_Array, hint => hint.On);
    }

    [Fact]
    public void With_the_gun_in_his_hand_the_lesson_goes_on_to_the_armour_that_he_could_wear()
    {
        Own((0, Smg, 0), (0, Shotgun, 0), (3, 0, 0), (3, 0, 1), (5, 0, 0));
        Worn[0] = 0;
        OpenInMenu();
        Game.Bag_Tuto();
        foreach (int bag in new[] { 0, 1, 1 })
        {
            GameRun.Until(() => TheBag.go_Tuto_Array[2].Active, 3, "the arrow");
            Assert.Equal(bag, TheBag.MenuSelectNum);
            GameRun.Tap("go_Tuto_Array@2");
            GameRun.Tap("go_Tuto_Array@3");
        }
        Assert.Equal([0, 1, -1, 0, -1, 2], Worn[..6]);
        GameRun.Run(2);
        Assert.DoesNotContain(TheBag.go_Tuto_Array, hint => hint.On);
    }

    /// <summary>The one number that counts stands apart, and all else of the description is still told.</summary>
    [Theory]
    [InlineData(0, Shotgun, "%")]
    [InlineData(4, Smg, "Set bonus")]
    [InlineData(6, Info.RuneNum_Attack, "")]
    public void The_card_of_what_he_won_shows_its_worth_large(int type, int number, string other)
    {
        int[] item = ZItem.GetNewItem(type, number, 0, 1);
        OpenInMenu();
        TheBag.sc_Bag_Merge.Object.On = TheBag.sc_Bag_Merge.go_Store_GetItem.On = true;
        var card = TheBag.sc_Bag_Merge.sc_Store_GetItem[0];
        card.SetItem(ZItem.GetItemInvenType(type), item, 1, 0);
        GameRun.Run(1);
        string all = ColorCode.Strip(ZItem.GetItemInfo_Total(item, true)[2]), worth = ColorCode.Strip(card.Label_Worth.Text).Replace('\u00a0', ' ');
        Assert.Matches("^[0-9]", worth);
        Assert.Contains(worth, all.Split('\n')[0]);
        Assert.DoesNotContain(worth, card.Label_ItemInfo.Text);
        Assert.True(ColorCode.Strip(card.Label_ItemInfo.Text).Length > 3 && card.Label_ItemInfo.Text.Contains(other), card.Label_ItemInfo.Text);
        Assert.DoesNotContain("(%)", card.Label_ItemInfo.Text);
    }

    [Fact]
    public void The_keys_stand_where_the_lesson_points()
    {
        Own((0, Smg, 0), (2, 0, 0), (0, Shotgun, 0));
        Worn[0] = 0;
        Menu.go_TutoList[1].On = true;
        GameRun.Run(1);
        Hit(Key.Enter);
        GameRun.Until(() => TheBag.go_Tuto_Array[2].Active, 2, "the arrow");
        Hit(Key.Enter, Key.Enter);
        Assert.Equal([0, 2], Worn[..2]);
        Assert.DoesNotContain(TheBag.go_Tuto_Array, hint => hint.On);
    }

    [Fact]
    public void The_hints_of_dismantling_lead_from_the_item_to_its_stone()
    {
        Own((0, Smg, 0), (0, Shotgun, 0), (2, 0, 0));
        OpenInMenu();
        TheBag.go_Tuto_Array[4].On = true;
        foreach (int hint in new[] { 4, 5, 6 }) Press($"go_Tuto_Array@{hint}");
        Assert.Equal((1, 0, true), (Blue, ZItem.GetHammerCount(), FileSaveLoad.GetTuto(TUTOLIST.Disassemble)));
    }

    [Fact]
    public void Five_runes_become_one_of_the_next_level()
    {
        Own();
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, Info.RuneNum_Attack, 2, 11);
        OpenInMenu();
        foreach (int left in new[] { 6, 1, 1 })
        {
            GameRun.Tap("img_Menu@2");
            Choose(0);
            GameRun.Tap("go_Btn@2");
            Assert.Equal(left, ZItem.GetItemKeepCount(6, Info.RuneNum_Attack, 2, false));
        }
        Assert.Equal(2, ZItem.GetItemKeepCount(6, Info.RuneNum_Attack, 3, false));

        // without a slot for the new one the five stay
        Own();
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, Info.RuneNum_Heal_Hit, 0, 6);
        FillThirdBag(23);
        GameRun.Tap("img_Menu@2");
        Choose(0);
        GameRun.Tap("go_Btn@2");
        Assert.Equal((6, true), (Part(2, 0, Info.ITEMINFO_ItemCount), TheBag.go_NoRoom_Rune.Active));
    }

    [Fact]
    public void Pages_open_with_the_bag_skill_and_a_later_page_works_on_its_own_items()
    {
        Own([.. Enumerable.Range(0, 20).Select(slot => (2, 1, slot == 17 ? 4 : 0))]);
        foreach (var (skill, lastPage, boxes) in new[] { (0, 1, 8), (2, 1, 16), (3, 2, 4), (10, 3, 16) })
        {
            Skill_Manager.Instance.SetSkill_Lv((int)Skill_Manager.SKILL.Bag, skill);
            OpenInMenu();
            GameRun.Tap("btn_BackPage");
            Assert.Equal((lastPage, boxes, 3 - lastPage), (TheBag.MenuPage, TheBag.sc_Bag_ItemBox.Count(box => box.Object.On), TheBag.go_PageLock.Count(mark => mark.On)));
            GameRun.Tap("btn_NextPage");
            Assert.Equal(0, TheBag.MenuPage);
            Close();
        }
        OpenInMenu();
        GameRun.Tap("btn_Page@1");
        Choose(1);
        GameRun.Tap("go_Btn@0");
        GameRun.Tap("go_btn_Lock");
        Assert.Equal((17, 1, -1), (Worn[2], Part(0, 17, Info.ITEMINFO_ItemLock), Part(0, 1, Info.ITEMINFO_ItemLock)));
        Assert.Equal([1], Boxes(box => box.go_Item_Equip.On && box.go_Lock.On));

        GameRun.Tap("btn_Sort");
        Assert.Equal((0, 4), (Worn[2], Part(0, 0, Info.ITEMINFO_ItemLv)));
        Assert.Empty(Boxes(box => box.go_Item_Equip.On));
    }

    [Fact]
    public void Marks_point_at_free_places_higher_levels_free_level_ups_and_a_full_bag()
    {
        Own((0, Smg, 1), (0, Smg, 2), (0, Shotgun, 0), (2, 1, 1), (2, 1, 2), (2, 1, 1));
        (Worn[0], Worn[2]) = (0, 3);
        Game.SetInventoryItem(0, 0, 5, Info.ITEMINFO_UpTime, Game.GetCurrentTime_Second());
        OpenInMenu();
        Assert.Equal([2], Boxes(box => box.go_ItemBox_EquipAlarm.On));
        Assert.Equal([1, 2, 4], Boxes(box => box.go_Alarm_LvHeight.On));
        Assert.Equal([true, false, false], TheBag.go_Alarm.Select(badge => badge.On));
        GameRun.Until(() => Boxes(box => box.sc_ui_Shake.bShake) is [5], 1.2f, "the shake of the item that is due");

        Choose(2);
        Assert.Equal((true, false), (TheBag.go_Alarm_Equip.On, TheBag.go_Alarm_ItemLvUp.On));
        GameRun.Tap("go_Btn@0");
        Assert.Empty(Boxes(box => box.go_ItemBox_EquipAlarm.On));
        Assert.False(TheBag.go_Alarm[0].On);

        foreach (var (items, full) in new[] { (20, false), (21, true) })
        {
            Own([.. Enumerable.Repeat((3, 1, 0), items)]);
            Assert.Equal((full, full, false), (Bag.Get_Alarm_BagFull(1), Bag.Get_Alarm_BagFull(-1), Bag.Get_Alarm_BagFull(0)));
        }
        GameRun.Tap("img_Menu@1");
        GameRun.Until(() => TheBag.sc_Shake_Disassable.bShake, 1.2f, "the shake of the dismantle button");
    }

    [Fact]
    public void Dismantling_pays_by_the_stone_skills_and_gives_nothing_while_not_all_stones_fit()
    {
        Own((3, 1, 0), (4, 1, 0), (5, 1, 0));
        Game.SetInventoryItem(0, 1, 2, Info.ITEMINFO_Grade, 1);
        Skill_Manager.Instance.SetSkill_Lv((int)Skill_Manager.SKILL.BlueStone, 2);
        Skill_Manager.Instance.SetSkill_Lv((int)Skill_Manager.SKILL.RedStone, 1);
        FillThirdBag(23);
        OpenInMenu();
        GameRun.Tap("img_Menu@1");
        GameRun.Tap("btn_Dismantle");
        foreach (int box in new[] { 0, 1, 2, 1 }) Choose(box);
        Assert.Equal("6", TheBag.Label_Disassemble_BlueStoneCount.Text);
        GameRun.Tap("btn_Disassemble");
        Assert.Equal((0, 0, 5), (Blue, Red, Part(1, 2, Info.ITEMINFO_ItemType)));
        Assert.NotNull(Widgets.FindShown("go_Alarm_Disassable@0"));

        // runes are thrown away for nothing, and make room
        GameRun.Tap("img_Menu@2");
        GameRun.Tap("btn_Dismantle");
        Choose(0);
        foreach (string button in new[] { "btn_Disassemble", "btn_LoseItems" }) GameRun.Tap(button);
        Assert.Equal((0, 22), (Blue, ZItem.GetRuneCount()));
        GameRun.Run(0.6f);
        GameRun.Tap("img_Menu@1");
        GameRun.Tap("btn_Dismantle");
        foreach (int box in new[] { 0, 2 }) Choose(box);
        GameRun.Tap("btn_Disassemble");
        Assert.Equal((6, 4, -1), (Blue, Part(1, 0, Info.ITEMINFO_ItemType), Part(1, 1, Info.ITEMINFO_ItemType)));
        Assert.InRange(Red, 1, 2);
    }

    [Theory]
    [InlineData(0, 3, 0)]
    [InlineData(1, 1, 1)]
    [InlineData(5, 2, 1)]
    [InlineData(5, 3, 2)]
    [InlineData(1, 6, 2)]
    public void Red_stones_come_once_for_all_that_is_dismantled(int skill, int magic, int most)
    {
        Skill_Manager.Instance.SetSkill_Lv((int)Skill_Manager.SKILL.RedStone, skill);
        OpenInMenu();
        int[] withPlain = [0, 0, .. Enumerable.Repeat(1, magic)];
        Assert.Equal(Enumerable.Range(Math.Min(most, 1), Math.Max(most, 1)), Enumerable.Range(0, 40).Select(seed => Dismantled(seed, withPlain).Red).Distinct().Order());
    }

    [Fact]
    public void The_overview_tells_of_each_worn_piece_and_its_way_to_the_runes_leads_back_to_the_chosen_item()
    {
        Own((0, Smg, 0), (4, Shotgun, 0));
        Game.SetInventoryItem(0, 0, ZItem.GetNewItem(0, Smg, 0, 2));
        (Worn[0], Worn[4]) = (0, 0);
        Game.AddItem_Etc(6, Info.RuneNum_Def, 0, 3);
        Game.AddItem_Etc(6, Info.RuneNum_Def, 1, 4);
        OpenInMenu();
        GameRun.Tap("img_Menu@1");
        Choose(0);
        Press("btn_Overview");
        var view = TheBag.sc_Bag_Skill_Socket_View;
        Assert.Equal([1, 0, 0, 0, 1, 0, 0], view.img_ItemBox.Select(box => box.tm_ItemPos.ChildCount));
        Assert.Equal([true, true, false, false],
            Enumerable.Range(0, 2).SelectMany(at => new[] { view.img_SkillBox_0[at].Object.On, view.img_SkillBox_1[at].Object.On }));
        GameRun.Tap("btn_Place@4");
        Assert.StartsWith(ZItem.GetItemName(4, Shotgun), view.Label_Name.Text);
        GameRun.Tap("btn_View@0");
        Assert.True(view.Label_Name.Object.Active);
        GameRun.Tap("btn_View@1");
        Assert.False(view.Label_Name.Object.Active);

        Press("btn_Runes");
        Choose(0);
        Assert.Equal((2, -1, "7"), (TheBag.MenuSelectNum, TheBag.ItemSelectNum, TheBag.Label_Socket_Count[1].Text));
        GameRun.Back();
        Assert.Equal((Bag.MODE.ItemSelect, 1, 0), (TheBag.Mode, TheBag.MenuSelectNum, TheBag.ItemSelectNum));
        Assert.Equal(0, Log.Errors);
    }

    [Fact]
    public void What_the_code_writes_about_the_longest_items_can_be_read_in_every_language()
    {
        Own(2, (0, Smg, 7), (2, Smg, 7), (4, Smg, 7), (4, Smg, 7));
        (Worn[0], Worn[4]) = (0, 0);
        Game.SetInventoryItem(0, 1, 0, Info.ITEMINFO_UserLvUp, 1);
        foreach (int bag in new[] { Bag.Weapons, Bag.Armour })
        {
            Game.SetInventoryItem(0, bag, 0, Info.ITEMINFO_Skill0, (int)Skill_Manager.SKILL.RedStone);
            Game.SetInventoryItem(0, bag, 0, Info.ITEMINFO_Skill1, (int)Skill_Manager.SKILL.BandagePower);
        }
        Game.SetInventoryItem(0, Bag.Weapons, 1, Info.ITEMINFO_Skill0, (int)Skill_Manager.SKILL.Hammer_Power);
        var problems = new List<string>();
        for (int language = 0; language < Languages.All.Count; language++)
        {
            Game.Text_LanguageNum = language;
            OpenInMenu();
            Read(TheBag, "sc_Bag_ItemBox@0");
            Read(TheBag, "sc_Bag_ItemBox@1");
            Visit(TheBag.sc_Bag_Upgrade, "go_Btn@1");
            Read(TheBag, "img_Menu@1", "sc_Bag_ItemBox@0");
            Visit(TheBag.sc_Bag_Upgrade, "go_Btn@1");
            Visit(TheBag.sc_Bag_ItemUp, "go_btn_LvUp");
            Visit(TheBag.sc_Bag_UpgradeReset, "go_btn_Reset");
            Visit(TheBag.sc_Bag_StatChange, "btn_StatChange");
            Visit(TheBag.sc_Bag_Upgrade_New, "btn_Upgrades", "img_Tap@2");
            Visit(TheBag.sc_Bag_Skill_Socket_View, "btn_Overview", "btn_Place@4");
            Read(TheBag.sc_Bag_Merge, "go_btn_Merge", "sc_Bag_ItemBox@1");
            var card = TheBag.sc_Bag_Merge.sc_Store_GetItem[0];
            TheBag.sc_Bag_Merge.go_Store_GetItem.On = true;
            card.SetItem(Bag.Armour, Game.GetInventory(Bag.Armour, 0), 1, 0);
            GameRun.Run(1);
            Read(card);
            TheBag.btn_Merge_Close();
            Visit(TheBag, "btn_Dismantle", "sc_Bag_ItemBox@1");
            Close();
        }
        Game.Text_LanguageNum = Info.LANGUAGE_ENGLISH;
        Assert.True(problems.Count == 0, string.Join('\n', problems));

        void Read(Component window, params string[] buttons)
        {
            foreach (string button in buttons) Press(button);
            Assert.True(window.Object.Active);
            // a window may lie on the texts of the bag
            problems.AddRange(TextCheck.Problems().Where(problem => problem.Split(" lies on ").All(text => text.Contains(window.Object.Path))).Select(problem => $"{Fonts.Language}: {problem}"));
        }

        void Visit(Component window, params string[] buttons)
        {
            Read(window, buttons);
            GameRun.Back();
            GameRun.Run(0.3f);
        }
    }

    [Theory]
    [InlineData(Key.E)]
    [InlineData(Key.PadY)]
    public void A_closing_bag_takes_no_key_and_the_stage_then_shows_what_is_left_of_his_money(Key use)
    {
        EnterStage();
        Game.SetBaseInfo(BASEINFOTYPE.Money, 5000, false);
        Press("go_btn_Bag", "btn_Upgrades");
        TheBag.sc_Bag_Upgrade_New.OnItemUpgrade(0);
        GameRun.Back();
        int gun = Worn[0];
        Choose(gun);
        TheBag.btn_Close();
        GameRun.Hit(use, held: 0.02f, after: 0.02f);
        GameRun.Until(() => !TheBag.Object.Active, 2, "the end of the bag");
        Assert.InRange(Money, 0, 4999);
        Assert.Equal((gun, Num.Text(Money, "#,##0")), (Worn[0], Game.Object.GetBelow<ui_InGameInfo>()!.Label_MoneyCount.Text));

        Press("go_btn_Bag");
        Choose(gun);
        Hit(use);
        Assert.Equal(-1, Worn[0]);
    }

    [Fact]
    public void The_choice_for_dismantling_outlasts_a_page_and_what_it_would_waste_is_told()
    {
        Own([.. Enumerable.Repeat((4, Smg, 0), 18)]);
        Game.SetInventoryItem(0, Bag.Armour, 17, Info.ITEMINFO_UserLvUp, 1);
        Give(ETC_ITEMTYPE.Ston_Blue, 5003);
        OpenInMenu();
        Press("img_Menu@2", "btn_Dismantle", "sc_Bag_ItemBox@0");
        Assert.Contains("5,003", TheBag.Label_Disassemble_Loss.Text);
        Press("img_Menu@1", "btn_Dismantle", "sc_Bag_ItemBox@2");
        Assert.Empty(TheBag.Label_Disassemble_Loss.Text);
        Press("btn_NextPage", "sc_Bag_ItemBox@1", "btn_NextPage");
        Assert.Equal([2], Boxes(box => box.go_Picked.On));
        Assert.StartsWith("Rare or upgraded: 1", TheBag.Label_Disassemble_Loss.Text);
        Press("btn_Disassemble");
        Assert.Equal("Dismantle for good?\n[FFC23C]Body armour Lv 1", TheBag.Label_Ask_Disassemble.Text);
        Press("btn_LoseItems");
        Assert.Equal((5005, -1), (Blue, Part(Bag.Armour, 16, Info.ITEMINFO_ItemType)));
    }

    [Fact]
    public void Every_item_is_a_solid_model_and_the_chosen_one_turns_about_its_upright_axis()
    {
        var items = Enumerable.Range(0, 6).SelectMany(type => Enumerable.Range(0, 5).Select(number => (type, number)))
            .Concat(Enumerable.Range(0, 7).SelectMany(number => new[] { (6, number), (6, Info.RuneNum_Attack + number) }));
        Assert.All(items, item =>
            Assert.True(SpawnPfList.Instance.GetItemModel(item.Item1, item.Item2)!.GetBelow<Renderer>() is Figure { Mesh: { } } or Model { Data: { } }));
        Own((0, Smg, 0), (2, Smg, 0));
        OpenInMenu();
        GameRun.Tap("sc_Bag_ItemBox@1");
        GameRun.Run(1);
        Assert.Equal([1], Boxes(box => box.sc_Picture.tm_ItemPos.LocalRotation is { X: 0, Y: > 0.2f, Z: 0 }));
    }

    [Theory]
    [InlineData(Key.Left, Key.Right, Key.Enter, Key.E)]
    [InlineData(Key.PadLeft, Key.PadRight, Key.PadA, Key.PadY)]
    public void Keys_and_pad_choose_an_item_and_put_it_on(Key left, Key right, Key enter, Key use)
    {
        Own((0, Smg, 0), (2, 1, 0));
        OpenInMenu();
        // the key for it wears what they come to, and so does a press on its button, where choosing an item leads
        foreach (var key in new[] { right, use }) Hit(key);
        Assert.Equal([-1, -1, 1], Worn[..3]);
        foreach (var key in new[] { left, enter, enter }) Hit(key);
        Assert.Equal([0, -1, 1], Worn[..3]);
        // from its buttons he comes back to the item, not to the box beside them
        foreach (var key in new[] { enter, left, use }) Hit(key);
        Assert.Equal([-1, -1, 1], Worn[..3]);
    }

    /// <summary>On what he wears, the same presses would take it off.</summary>
    [Fact]
    public void Keys_begin_at_what_fills_an_empty_place()
    {
        Own((0, Smg, 0), (0, Shotgun, 0), (3, 2, 0), (4, 2, 0));
        (Worn[0], Worn[3]) = (0, 0);
        OpenInMenu();
        foreach (var key in new[] { Key.Enter, Key.E }) Hit(key);
        Assert.Equal([0, 1], Worn[..2]);
        GameRun.Tap("img_Menu@1");
        foreach (var key in new[] { Key.Enter, Key.E }) Hit(key);
        Assert.Equal([0, 1, -1, 0, 1], Worn[..5]);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0.05f)]
    public void Who_presses_twice_to_put_an_item_on_wears_it(float pause)
    {
        Own((0, Smg, 0));
        OpenInMenu();
        Hit(Key.Enter);
        Button use = TheBag.sc_Bag_ItemInfo.go_Btn[0];
        use.TakeKeys();
        GameRun.Run(0.3f);
        for (int press = 0; press < 2; press++) GameRun.Hit(Key.Enter, held: 0.05f, after: pause);
        Assert.Equal(0, Worn[0]);
        GameRun.Run(0.3f);
        Press(use);
        Assert.Equal(-1, Worn[0]);
        for (int press = 0; press < 2; press++) GameRun.Tap(use);
        Assert.Equal(0, Worn[0]);
    }

    [Fact]
    public void Keys_that_press_on_slowly_never_take_off_what_they_put_on()
    {
        Own((0, Smg, 0));
        OpenInMenu();
        for (int press = 0; press < 5 && Worn[0] < 0; press++) GameRun.Hit(Key.Enter, held: 0.05f, after: 1);
        Assert.Equal(0, Worn[0]);
        for (int press = 0; press < 2; press++) GameRun.Hit(Key.Enter, held: 0.05f, after: 1);
        Assert.Equal(0, Worn[0]);
    }
}
