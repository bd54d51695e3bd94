/*
 * Checks the texts built for items, missions and pools. RulesWorld supplies the state: Texts loads
 * a text table whose entries spell out their own kind and number, such as S12 or I3, and Row sets
 * the rule numbers of one row. An expected string therefore shows exactly which entries were
 * looked up and which numbers were worked in. ZItem.GetItemInfo_Total returns three texts, the
 * level line, the name and the description, and its second argument tells whether the player's own
 * skills count.
 */
using Nightward.Engine;

namespace Nightward.Game.Tests;

public class ItemTextTests
{
    [Fact]
    public void Texts_follow_the_language_and_end_with_the_table()
    {
        var world = new RulesWorld();
        // Asking before any table is loaded gives an empty text.
        Assert.Equal("", System(2));
        world.Texts();
        // Numbers below the first entry fall back to S2, while the one past the last entry gives
        // an empty text.
        Assert.Equal(["S2", "S2", "S2", "S3", "S321", ""], new[] { -5, 1, 2, 3, 321, 322 }.Select(System));
        Assert.Equal("T7", Text_Localization.GetLocalizationText(Text_Localization.TYPE.Talk, 7, -1));
        Manager.Instance.Text_LanguageNum = Info.LANGUAGE_ENGLISH;
        Assert.Equal("S3 in English", System(3));
        // One past the last language, which must give an empty text and not an exception.
        Manager.Instance.Text_LanguageNum = Languages.All.Count;
        Assert.Equal("", System(3));

        static string System(int number) => Text_Localization.GetLocalizationText(Text_Localization.TYPE.System, number, -1);
    }

    /// <summary>
    /// Names come from several stretches of the table, so neighbouring numbers need not be
    /// neighbours there: 6/104 is I18 and 6/103 is I213. Unknown types and numbers give an empty
    /// name.
    /// </summary>
    [Theory]
    [InlineData(1, 3, "I12")]
    [InlineData(0, 9, "I11")]
    [InlineData(0, 5, "")]
    [InlineData(2, 3, "I100")]
    [InlineData(5, 1, "I107")]
    [InlineData(6, 0, "I7")]
    [InlineData(6, 8, "")]
    [InlineData(6, 104, "I18")]
    [InlineData(6, 103, "I213")]
    [InlineData(7, 0, "")]
    public void Names(int type, int number, string name)
    {
        _ = new RulesWorld().Texts();
        Assert.Equal(name, ZItem.GetItemName(type, number));
    }

    [Fact]
    public void A_gun_is_described_with_its_steps_done_bonuses_and_skills()
    {
        // power 10 ~ 20, times 4 for the rare grade, times 3 + 2 steps of 0.6, and 30 on top: 198 ~ 366
        var world = new RulesWorld().Texts().Row(3, 10, 20).Row(13, 0, 0, 0, 12, 0, 0, 0, 2.5f).Row(261, 10);
        // Levels are stored from 0 and shown from 1, so level 0 reads S48 1.
        int[] gun = Item(0, 1, level: 0, grade: 2);
        gun[Info.ITEMINFO_UserLvUp] = 2;
        gun[Info.ITEMINFO_UpgradeMax] = 6;
        (gun[Info.ITEMINFO_SkillCount], gun[Info.ITEMINFO_Skill0], gun[Info.ITEMINFO_Skill1]) = (2, 110, 8);
        (gun[Info.ITEMINFO_Skill0_Lv], gun[Info.ITEMINFO_Skill1_Lv]) = (1, 2);

        string skills = "[FFAE00FF]S26 : I54 S48 +1\n[FFAE00FF]S26 : I22 S48 +2\n";
        Assert.Equal(["S48 1", "I3", "S12 : 198 ~ 366[00FFD5](250%)[FFFFFF]\nS34 : 12\nS86 : S80\n" + skills], ZItem.GetItemInfo_Total(gun, true));

        // Lifts skill 110 from 1 to 2, shown as +2(1) with the bonus in brackets. Skill 8 has no
        // bonus and keeps its plain +2.
        world.Data.SkillBonusLv[56] = 1;
        world.Data.ItemUpgradeInfo[0, 0] = 200;
        string text = ZItem.GetItemInfo_Total(gun, true)[2];
        int account = Bag_Upgrade_New.GetStatValue(200);
        // The account's percentage and the 10 percent are multiplied one after the other onto the
        // finished power, flat 30 included, and only the result is cut to a whole number.
        Assert.StartsWith($"S12 : [00FF00]{(int)(198 * (1 + account * 0.01f) * 1.1f)} ~ {(int)(366 * (1 + account * 0.01f) * 1.1f)} (+10%)[FFFFFF][00FFD5]", text);
        Assert.EndsWith("[FFAE00FF]S26 : I54 S48 +2(1)\n[FFAE00FF]S26 : I22 S48 +2\n", text);
    }

    [Fact]
    public void Armour_shows_its_abilities_bright_with_the_whole_set()
    {
        var world = new RulesWorld().Texts().Row(44, 999, 1).Row(267, 50);
        int[] armour = Item(4, 2, level: 1, grade: 0);
        (armour[Info.ITEMINFO_Ability_Hp], armour[Info.ITEMINFO_Ability_Power]) = (5, 8);
        Assert.Equal("S17 : 4,000\n[7A2A78]I61 : S17 5%\n[7A2A78]I61 : [I4] S12 8%\n[FFFFFF]", ZItem.GetItemInfo_Total(armour, true)[2]);

        // Wears the other pieces one at a time. The check comes before each is put on, so the set
        // must still count as incomplete with none, one and two of them.
        for (int part = 3; part < 6; part++)
        {
            world.Put(1, part, part, 2);
            Assert.False(Manager.Instance.GetArmorAbility(2));
            world.Data.equipinfo[part] = part;
        }
        world.Data.SkillBonusLv[87] = 1;
        // The bonus of 50 percent turns 5 into 7.5, cut to 7, and 8 into 12. The brighter colour
        // code marks the completed set.
        Assert.Equal("S17 : 4,000\n[FF00F8]I61 : S17 7% (+50%)\n[FF00F8]I61 : [I4] S12 12% (+50%)\n[FFFFFF]", ZItem.GetItemInfo_Total(armour, true)[2]);
    }

    [Fact]
    public void Someone_elses_items_leave_the_own_skills_out()
    {
        var world = new RulesWorld().Texts().Row(3, 10, 20).Row(13, 0, 0, 0, 12, 0, 0, 0, 2.5f).Row(341, 0.5f).Row(380, 0.1f, 0.3f);
        // Two levels of each skill: the bandage goes from 30% by twice 10% to 50%, the weak point
        // from 250% by twice 50% to 350%. Seen as someone else's, both stay at their base.
        world.Data.Skill[(int)Skill_Manager.SKILL.BandagePower] = world.Data.Skill[(int)Skill_Manager.SKILL.Gun_WeakPointPower + 1] = 2;
        Assert.Equal(("I47 : 50%\n\n", "I47 : 30%\n\n"), Both(Item(6, 0, 0, 0)));
        var (own, other) = Both(Item(0, 1, 0, 0));
        Assert.Contains("(350%)", own);
        Assert.Contains("(250%)", other);

        int[][] gear = [Item(0, 1, 0, 0), Item(2, 1, 0, 0), Item(4, 1, 0, 0)];
        foreach (int[] item in gear) (item[Info.ITEMINFO_SkillCount], item[Info.ITEMINFO_Skill0], item[Info.ITEMINFO_Ability_Hp]) = (1, 4, 10);
        world.Row(23, 0, 0, 0.5f).Row(43, 999, 1).Row(261, 10).Row(262, 10).Row(264, 10).Row(267, 50).Row(311, 2);
        // ToArray is needed because Select is lazy: without it these texts would be built only
        // after the bonuses below were set, and both sides would be equal.
        var before = gear.Select(Both).ToArray();
        // Turns on every bonus that could leak into a foreign item: skill bonuses, a bullet skill
        // and all account upgrades. The player's own texts must change for each piece, which
        // proves that the bonuses work at all, and the foreign ones must not.
        Array.Fill(world.Data.SkillBonusLv, 1);
        world.Data.Skill[(int)Skill_Manager.SKILL.Gun_Bullet + 1] = 3;
        foreach (var kind in Enum.GetValues<Bag_Upgrade_New.TYPE>()) world.Data.SetItemUpgradeInfo(EnumList.ETC_ITEMTYPE.Money, kind, 50, false);
        foreach (var (was, now) in before.Zip(gear.Select(Both)))
        {
            Assert.NotEqual(was.Item1, now.Item1);
            Assert.Equal(was.Item2, now.Item2);
        }

        static (string, string) Both(int[] item) => (ZItem.GetItemInfo_Total(item, true)[2], ZItem.GetItemInfo_Total(item, false)[2]);
    }

    [Fact]
    public void A_hammer_names_its_gun_and_an_empty_slot_nothing()
    {
        // the gun's 20 ~ 40 and its 30 on top, halved
        _ = new RulesWorld().Texts().Row(3, 10, 20).Row(23, 0, 0, 0.5f);
        // The text in brackets is the name of the gun, whose power is the source of the hammer's
        // own. With 30 on top that power is 50 ~ 70, and half of it 25 ~ 35.
        Assert.Equal(["S48 1", "I100", "[I3] S12 : 25 ~ 35\n"], ZItem.GetItemInfo_Total(Item(2, 1, 0, 0), true));
        // An item whose fields are all -1 is an empty slot and gives three empty texts.
        Assert.Equal(["", "", ""], ZItem.GetItemInfo_Total([.. Enumerable.Repeat(-1, Info.ItemInfoCount)], true));
    }

    /// <summary>
    /// The level line shows the stored level plus one and is empty for item 0. Rune 104 at stored
    /// level 2 gives 1000 + 2 * 100 = 1,200.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "", "I47 : 30%\n\n")]
    [InlineData(1, 2, "S48 3", "I83 : 0\n\n")]
    [InlineData(3, 0, "S48 1", "I205\n")]
    [InlineData(104, 2, "S48 3", "I63 : 1,200\n")]
    [InlineData(101, 4, "S48 5", "I39 : 50.0%\n")]
    public void Materials_and_runes(int number, int level, string levelLine, string text)
    {
        _ = new RulesWorld().Texts().Row(380, 0, 0.3f).Row(106, 1000, 100).Row(102, 0.1f, 0.2f);
        string[] info = ZItem.GetItemInfo_Total(Item(6, number, level, 0), true);
        Assert.Equal((levelLine, text), (info[0], info[2]));
    }

    /// <summary>
    /// The text number is 180 plus the mission type. Type 1 also depends on the group: the same
    /// target reads 500% in group 0 and 100% in group 1. Type 3 turns red at 9 but not at 10, and
    /// type 5 shows no value.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 2, "S181 : 500%")]
    [InlineData(1, 1, 2, "S181 : 100%")]
    [InlineData(0, 3, 9, "S183 : [FF0000]9")]
    [InlineData(0, 3, 10, "S183 : 10")]
    [InlineData(0, 5, 3, "S185")]
    [InlineData(0, 8, 3, "S188 : 3%")]
    [InlineData(0, 11, 3, "S191 : 3")]
    public void Stage_missions(int group, int type, int target, string text)
    {
        var world = new RulesWorld().Texts();
        world.Data.basedata[(int)EnumList.BASEINFOTYPE.Current_GroupNum] = group;
        world.Data.Info_StageMission = [new() { Type = type, TargetCount = target }];
        Assert.Equal(text, Info.GetStageMissionName(0));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("ru")]
    [InlineData("zh")]
    public void A_label_stands_apart_from_its_value_alike_in_every_language(string language)
    {
        _ = new RulesWorld().Texts();
        Manager.Instance.Text_LanguageNum = Languages.Number(language);
        // This overload takes the mission type and its value directly, without the list of the
        // current stage.
        Assert.Equal("S183 in English : 10", Info.GetStageMissionName(Info.StageMission_Timeattack, 10));
    }

    [Fact]
    public void Pools_are_found_by_name()
    {
        Assert.Equal(["Zombie_007", "Zombie_042", "Zombie_1000"], new[] { 7, 42, 1000 }.Select(Info.GetZombieName));
        // Zombie 1 has four variants, drawn at random. With 200 even draws the chance of missing
        // one is negligible, so the sorted set is stable.
        Assert.Equal(["Zombie_001_00", "Zombie_001_01", "Zombie_001_02", "Zombie_001_03"], Enumerable.Range(0, 200).Select(_ => Info.GetZombieName(1)).Distinct().Order());
        Assert.Equal("25%", Info.GetText_Percent(0.25f));
        // 0.29f lies slightly below 0.29, so cutting off after multiplying would risk 28; the
        // result has to be rounded.
        Assert.Equal("29%", Info.GetText_Percent(0.29f));
    }

    [Fact]
    public void Notes_of_authors_are_found_by_kind_and_number()
    {
        string content = Content.Folder;
        var folder = Directory.CreateTempSubdirectory("content");
        string notes = folder.CreateSubdirectory("assets/Info").FullName;
        File.WriteAllText(Path.Combine(notes, "Hammer_2.xml"), "<ItemInfo Text=\"heavy\" />");
        try
        {
            // Registers the types of the game's assembly, so that the ItemInfo element in the file
            // can be turned into an object.
            Content.AddTypes(typeof(ItemInfo).Assembly);
            Content.Folder = folder.FullName;
            Assert.Equal("heavy", Info.GetItemInfo(0, 3, 2)?.Text);
            // Each case differs from the one found in a single argument, so all three must take
            // part in the lookup.
            Assert.All([(0, 3, 1), (0, 0, 2), (0, 5, 2), (1, 3, 2)], item => Assert.Null(Info.GetItemInfo(item.Item1, item.Item2, item.Item3)));
        }
        finally
        {
            // Content is static and outlives the test. The old folder is restored and loaded
            // content forgotten before the directory goes, or later tests would read from a folder
            // that no longer exists.
            Content.Folder = content;
            Content.Forget();
            folder.Delete(true);
        }
    }

    static int[] Item(int type, int number, int level, int grade)
    {
        var item = new int[Info.ItemInfoCount];
        (item[Info.ITEMINFO_ItemType], item[Info.ITEMINFO_ItemNum]) = (type, number);
        (item[Info.ITEMINFO_ItemLv], item[Info.ITEMINFO_Grade]) = (level, grade);
        return item;
    }
}
