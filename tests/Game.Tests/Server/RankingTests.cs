using Nightward.Engine;

namespace Nightward.Game.Tests;

public sealed class RankingTests : LinkTest
{
    /// <summary>A record of the gun that the first place wears.</summary>
    void Wear(int level, int grade, int skills, int skill1, int skill2, int upgrades)
    {
        var gun = new int[Info.ItemInfoCount];
        gun[Info.ITEMINFO_ItemCount] = 1;
        gun[Info.ITEMINFO_ItemLv] = level;
        gun[Info.ITEMINFO_Grade] = grade;
        gun[Info.ITEMINFO_SkillCount] = skills;
        gun[Info.ITEMINFO_Skill1_Lv] = skill1;
        gun[Info.ITEMINFO_Skill2_Lv] = skill2;
        gun[Info.ITEMINFO_UpgradeMax] = upgrades;
        Data.SetInventoryItem(0, 0, gun);
        Data.SetItemEquipInfo(EnumList.EQUIPWEAPON.Gun_0, 0);
    }

    [Fact]
    public void The_score_counts_stars_stages_and_gear()
    {
        Data.Rank_My.Rank = -1;
        Data.stage[0, 0] = 15;
        Data.stage[2, 0] = 11;
        Data.stagemaxnum[0] = 4;
        Data.stagemaxnum[1] = 2;
        Assert.Equal(3 * 3 + 9 * 3 + 11 + 20 * 4 + 100 * 2, Link.GetScore_Rank_Stage());

        int before = Link.GetScore_Rank_Stage();
        // a costume brings ten stars, a bag five rare ones
        Data.CostumeActive_0[0, 1] = Data.CostumeBagActive_0[0, 1] = true;
        Assert.Equal(before += 3 * 10 + 11 * 5, Link.GetScore_Rank_Stage());
        Wear(level: 3, grade: 2, skills: 1, skill1: 4, skill2: 9, upgrades: 5);
        Assert.Equal(before + 410, Link.GetScore_Rank_Stage());
        Wear(level: 3, grade: 2, skills: 2, skill1: 4, skill2: 9, upgrades: -1);
        Assert.Equal(before + 360, Link.GetScore_Rank_Stage());
    }

    [Fact]
    public void Others_see_the_players_score_and_gear()
    {
        StartUp();
        Link.SetMyNickname_Update("Kim", _ => { });
        Data.stagemaxnum[1] = 900;
        Wear(level: 3, grade: 2, skills: 0, skill1: 0, skill2: 0, upgrades: 0);
        UnitPlayer gunner = new SceneObject("gunner") { On = false }.Add<UnitPlayer>();
        gunner.Hp = 120;
        (gunner.Power_Min, gunner.Power_Max) = ([new(7), new(1)], [new(9), new(2)]);
        Manager.Instance.sc_Player = gunner;
        Link.SaveData_Rank_Stage(null);
        Link.Rank_Stage_Check();
        Frames(1.5f);

        Assert.Equal((1, "Kim", "90,250"), (Data.Rank_My.Rank, Data.Rank_My.Nickname, Data.Rank_My.Score));
        Assert.Equal(("Kim", "90,250"), (Data.Rank_List[0].Nickname, Data.Rank_List[0].Score));

        (int, int) answer = default;
        Link.LoadData_UserInfo(0, (state, rank) => answer = (state, rank));
        Frames(0.04f);
        Assert.Equal((1, 0), answer);
        Assert.Equal(3, Link.Rank_UserInfo.Item_Gun0[Info.ITEMINFO_ItemLv]);
        Assert.Equal([-1], Link.Rank_UserInfo.Item_Hat);
        Assert.Equal(("120", "7 ~ 9", "1 ~ 2"), (Link.Rank_UserInfo.Stat_Hp, Link.Rank_UserInfo.Stat_GunPower_0, Link.Rank_UserInfo.Stat_GunPower_1));

        // a score that was shown never falls, and one that can't be is none
        Data.stagemaxnum[1] = 1;
        Assert.Equal(90250, Link.GetScore_Rank_Stage());
        Data.stagemaxnum[1] = 1000;
        Link.SaveData_Rank_Stage(null);
        Assert.Equal("0", Data.Rank_My.Score);
        Assert.Contains(Line.Calls, c => c.Operation == "InsertLog" && (string)c.Arguments[0]! == "Error");
    }

    [Theory]
    [InlineData("GetRankings", null, """{"rows":[{"title":{"S":"Another"},"uuid":{"S":"a"}}]}""")]
    [InlineData("GetTopRanks", 404, null)]
    public void Without_a_ranking_the_game_goes_on_with_an_empty_one(string operation, int? code, string? answer)
    {
        Line.Fails = asked => asked == operation ? code : null;
        if (answer != null) Line.Answers[operation] = answer;
        StartUp();

        Assert.All(Data.Rank_List.Append(Data.Rank_My), entry => Assert.Equal(-1, entry.Rank));
    }

    [Fact]
    public void What_a_ranker_has_written_into_his_row_is_neither_code_nor_an_error()
    {
        StartUp();
        Log.Clear();
        Line.Answers["ReadPublicRows"] = """{"rows":[{"Stat":{"S":"[FF[FF0000]0000]1\n2/x/x/x/x"},"CostumeNum":{"S":"many"},"gun0":{"S":"?"}}]}""";
        Link.LoadData_UserCostumeInfo(0, (_, _, _) => { });
        Link.LoadData_UserInfo(0, (_, _) => { });
        Frames(0.04f);

        Assert.Equal(("1 2", 0, null), (Link.Rank_UserInfo.Stat_Hp, Link.Rank_UserInfo.CostumeNum, Log.FirstError));

        // what it lacks isn't that of who was looked at before
        Line.Answers["ReadPublicRows"] = """{"rows":[{"gun1":{"S":"?"}}]}""";
        Link.LoadData_UserInfo(1, (_, _) => { });
        Frames(0.04f);
        Assert.Equal((null, null), (Link.Rank_UserInfo.Stat_Hp, Link.Rank_UserInfo.Item_Gun0));
    }

    [Fact]
    public void Rankers_show_what_they_wear()
    {
        StartUp();
        (int, int, int) answer = default;
        Link.LoadData_UserCostumeInfo(0, (rank, costume, bag) => answer = (rank, costume, bag));
        Frames(0.04f);
        Assert.Equal(0, answer.Item1);
        Link.LoadData_UserInfo(0, (_, _) => { });
        Frames(0.04f);
        Assert.Equal(answer, (0, Link.Rank_UserInfo.CostumeNum, Link.Rank_UserInfo.CostumeBagNum));
        Assert.Equal(Info.ItemInfoCount, Link.Rank_UserInfo.Item_Gun0.Length);
        Assert.Contains(" ~ ", Link.Rank_UserInfo.Stat_GunPower_0);

        Data.Rank_List[0].Nickname = "nobody at all";
        Link.LoadData_UserCostumeInfo(0, (rank, costume, bag) => answer = (rank, costume, bag));
        Assert.Equal((-2, 0, 0), answer);
    }
}
