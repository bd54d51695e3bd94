using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Speed clears and missions in the window before a stage.</summary>
public sealed class BeforeStartTests : MenuTest
{
    const int Stage = 5;

    static StageMission Mission => Game.sc_Menu!.sc_StageMission!;
    static SpeedClear_View SpeedClear => Mission.sc_SpeedClear_View!;
    static string? OpenedBy => Array.Find(Mission.go_Opens, reason => reason.On) is { } shown ? shown.Get<Label>()!.Text : null;

    /// <summary>Opens the window for the stage with these star codes.</summary>
    static void Open(int group = 0, int stars = 11, int missionStars = 0, int progress = 16)
    {
        Game.SetStageMaxNum(0, progress);
        Game.SetStageMaxNum(1, 8);
        Game.SetCurrentStageNum(Stage);
        Game.SetGroupNum(group);
        Data_Manager.Instance.stage[group, Stage] = stars;
        Data_Manager.Instance.stage[group + 2, Stage] = missionStars;
        Scenes.Load("1_Menu");
        GameRun.Run(1);
        Game.SetCurrentStageNum(Stage);
        Game.SetGroupNum(group);
        Game.sc_Menu!.win_Alarm_NoEquipAndCard_Open();
        Mission.Show(group, Stage, Menu.GetPlayStageSceneNum(Stage, group));
    }

    [Fact]
    public void The_place_has_its_name_in_the_players_language()
    {
        Open();
        Assert.Equal("Fish hall", Game.sc_Menu!.Label_StartPlace.Text);
        Game.Text_LanguageNum = Info.LANGUAGE_RUSSIAN;
        Game.sc_Menu!.win_Alarm_NoEquipAndCard_Open();
        Assert.Equal("Рыбный рынок", Game.sc_Menu!.Label_StartPlace.Text);
    }

    [Fact]
    public void What_lies_in_the_bag_for_a_free_place_is_marked_until_he_wears_it_and_then_shown()
    {
        Open();
        int[] armor = new int[Info.ItemInfoCount], worn = Data_Manager.Instance.GetItemEquipInfo();
        (armor[Info.ITEMINFO_ItemType], armor[Info.ITEMINFO_ItemCount]) = ((int)EQUIPWEAPON.Armor, 1);
        Game.SetInventoryItem((int)BAGMENU.Armor, 0, armor);
        foreach (int slot in new[] { -1, 0 })
        {
            worn[(int)EQUIPWEAPON.Armor] = slot;
            Game.sc_Menu!.ui_Alarm_StartNoEquipItem();
            Assert.Equal(slot < 0, Game.sc_Menu!.go_Alarm_CanEquip[(int)EQUIPWEAPON.Armor].On);
            Assert.Equal((slot < 0, slot >= 0), (Game.sc_Menu!.img_Alarm_NoEquip[(int)EQUIPWEAPON.Armor].Object.On, Game.sc_Menu!.tm_Alarm_Worn[(int)EQUIPWEAPON.Armor].ChildCount > 0));
        }
    }

    [Fact]
    public void Who_would_go_out_without_a_gun_is_told_so()
    {
        Open();
        BagSteps.Own((0, Info.GUNNUM_SMG, 0), (0, Info.GUNNUM_SHOTGUN, 0));
        foreach (int slot in new[] { -1, 0 })
        {
            BagSteps.Worn[(int)EQUIPWEAPON.Gun_1] = slot;
            Game.sc_Menu!.ui_Alarm_StartNoEquipItem();
            Assert.Equal((slot < 0, slot >= 0), (Game.sc_Menu!.go_NoGun.On, Game.sc_Menu!.go_FreePlace.On));
        }
    }

    [Fact]
    public void Better_cards_ask_for_more_stars()
    {
        Open();
        (int Card, int Stars, int MissionStars, bool Allowed)[] cases =
        [
            (0, 5, 0, false), (0, 11, 0, true), (0, 15, 0, true), (2, 11, 0, false), (2, 15, 0, true), (4, 15, 5, false), (4, 15, 11, true), (4, 11, 11, false)
        ];
        foreach (var (card, stars, missionStars, allowed) in cases)
        {
            (Data_Manager.Instance.stage[0, Stage], Data_Manager.Instance.stage[2, Stage], Game.ItemDropMul) = (stars, missionStars, card);
            SpeedClear.btn_win_Check_Open();
            if (!allowed) Assert.Equal(card > 0, SpeedClear.go_Description_Star_Fourth[0].On);
            Assert.Equal((card, stars, missionStars, allowed, !allowed), (card, stars, missionStars, SpeedClear.go_Check.On, SpeedClear.go_Description.On));
        }
    }

    [Fact]
    public void A_speed_clear_takes_keys_and_a_card_and_keeps_what_it_gave()
    {
        Open(stars: 15);
        Game.SetBaseInfo(BASEINFOTYPE.CardMul2, 2, false);
        Game.ItemDropMul = 2;
        int keys = Of(BASEINFOTYPE.StageKey), money = Of(BASEINFOTYPE.Money);
        GameRun.Tap("go_Btn@0");
        GameRun.Tap("btn_Start");
        Assert.Equal((keys - 6, 1), (Of(BASEINFOTYPE.StageKey), Of(BASEINFOTYPE.CardMul2)));
        int scene = Menu.GetPlayStageSceneNum(Stage, 0), zombies = Data_Manager.Instance.Info_StageZombieCount[scene], each = 9 * Info.GetMoneyValue(Stage);
        Assert.InRange(Of(BASEINFOTYPE.Money) - money, Math.Max(zombies - 5, 0) * each, (int)((zombies + 14) * each * 1.3f));
        int[] counts = [.. SpeedClear.Complete_GetItemCount];
        Assert.Equal(Of(BASEINFOTYPE.Money) - money, counts[3]);
        Assert.Equal(counts[0], Enumerable.Range(0, 24).Count(slot => Game.GetInventory(0, slot, Info.ITEMINFO_ItemType) >= 0));
        Data_Manager.Instance.Inventory_Init();
        Data_Manager.Instance.Load_Inventory();
        Assert.Equal(counts[1], Enumerable.Range(0, 24).Count(slot => Game.GetInventory(1, slot, Info.ITEMINFO_ItemType) >= 0));
        GameRun.Run(2);
        Assert.Equal($"X {counts[3]}", SpeedClear.Label_Count[3].Text);
        GameRun.Tap("go_btn_Complete_Close");
        Assert.Equal((0, false), (Game.ItemDropMul, Game.isGamePlay()));
        GameRun.Back();
        Assert.True(Menu.go_Alarm_Bag.Active);
    }

    [Fact]
    public void A_stage_without_zombies_takes_no_money_and_five_keys_are_too_few()
    {
        Open();
        Array.Clear(Data_Manager.Instance.Info_StageZombieCount);
        int money = Of(BASEINFOTYPE.Money);
        for (int i = 0; i < 20; i++)
        {
            SpeedClear.Complete_Calculator();
            Assert.True(Of(BASEINFOTYPE.Money) >= money);
        }
        Game.SetBaseInfo(BASEINFOTYPE.StageKey, 5, false);
        SpeedClear.btn_Start();
        Assert.Equal((5, false), (Of(BASEINFOTYPE.StageKey), SpeedClear.go_win_Complete.On));
    }

    [Fact]
    public void Red_stones_without_room_wait_in_the_mailbox()
    {
        Open(group: 1);
        for (int slot = 0; slot < 24; slot++) Game.SetInventoryItem(2, slot, ZItem.GetNewItem_Etc((int)ETC_ITEMTYPE.Bolt, slot, 1));
        Array.Fill(Data_Manager.Instance.Info_StageZombieCount, 200);
        SpeedClear.Complete_Calculator();
        int stones = SpeedClear.Complete_GetItemCount[3];
        Assert.Equal((true, stones), (SpeedClear.Complete_BagLack[3] && stones > 0, Of(BASEINFOTYPE.StoneRedMail)));
        Game.SetInventoryItem(2, 0, ZItem.GetNewItem_Etc((int)ETC_ITEMTYPE.Ston_Red, 0, 7));
        SpeedClear.Complete_Calculator();
        Assert.Equal(7 + SpeedClear.Complete_GetItemCount[3], ZItem.GetItemKeepCount(6, (int)ETC_ITEMTYPE.Ston_Red, 0, false));
        Assert.True(SpeedClear.Complete_GetItemCount[3] > 0);
    }

    [Fact]
    public void A_mission_opens_with_three_stars_and_locks_the_speed_clear()
    {
        Open(progress: 6);
        Assert.Equal((false, "????"), (Mission.bActive, Mission.Label_MissionName.Text));
        Mission.btn_Select();
        Assert.Equal((true, false), (Mission.go_Warning_Stage.On, Mission.go_Warning.On));
        Assert.Equal((false, "Clear stage 10 first"), (Mission.go_Stars.On, OpenedBy));

        Open(stars: 5);
        Mission.btn_Select();
        bool[] shown = [.. Mission.go_Warning_Star.Select(star => star.Object.On)];
        Assert.Equal((true, 2), (Mission.go_Warning.On, shown.Count(star => star)));
        Assert.Equal((false, "Win this stage's three stars first"), (Mission.go_Stars.On, OpenedBy));

        Open();
        Assert.True(Mission.bActive && SpeedClear.go_Btn[0].On);
        Assert.Equal((true, null), (Mission.go_Stars.On, OpenedBy));
        Mission.btn_Select();
        Assert.Equal((true, true), (Game.StageMission, SpeedClear.go_Btn[1].On));
        SpeedClear.go_Btn[1].Get<Button>()!.Tap();
        Assert.Equal((true, false, false), (SpeedClear.go_Description.On, SpeedClear.go_Needed.On, SpeedClear.go_Check.On));
        SpeedClear.btn_Description_Close();
        Mission.btn_Select();
        Assert.Equal((false, true), (Game.StageMission, SpeedClear.go_Btn[0].On));

        Open(missionStars: 11);
        Mission.btn_Select();
        Assert.Equal((true, false, false, false), (Mission.bComplete, Mission.go_btn.On, Mission.go_MehsUi_Lock.On, Game.StageMission));
    }
}
