using Nightward.Engine;

namespace Nightward.Game.Tests;

public class DeedTests
{
    [Theory]
    [InlineData(Quest_Mission.TYPE.GunEquip, 4, 1, true, 5, 7)]
    [InlineData(Quest_Mission.TYPE.GunEquip, 5, 1, true, 6, 7)]
    [InlineData(Quest_Mission.TYPE.StageClear, 0, 3, false, 5, 3)]
    [InlineData(Quest_Mission.TYPE.Merge, 9, 1, true, 5, 7)]
    public void A_running_mission_takes_deeds_of_its_kind_and_level(Quest_Mission.TYPE kind, int level, int value, bool add, int first, int second)
    {
        var data = new RulesWorld().Data;
        data.Info_QuestMission =
        [
            new() { Quest = (int)Quest_Mission.TYPE.StageClear },
            new() { Quest = (int)Quest_Mission.TYPE.GunEquip, TargetLv = 5 }
        ];
        data.SetBaseInfo(EnumList.BASEINFOTYPE.QuestMission_Num0, 1, false);
        data.SetBaseInfo(EnumList.BASEINFOTYPE.QuestMission_Num1, 0, false);
        (data.QuestMissionValue[0], data.QuestMissionValue[1]) = (5, 7);
        Quest_Mission.SetQuestMission(kind, level, value, add);
        Assert.Equal((first, second), (data.QuestMissionValue[0], data.QuestMissionValue[1]));
    }

    [Fact]
    public void The_play_time_counts_on_while_the_game_stands_still()
    {
        var data = new RulesWorld().Data;
        Quest_Manager.Instance.Init();
        Clock.Scale = 0;
        for (int frame = 0; frame < 35; frame++) Loop.Frame(0.1f);
        Assert.Equal([3, 3, 3], data.quest[20..23]);
    }

    [Fact]
    public void Costumes_give_abilities_when_owned_and_when_worn()
    {
        var data = new RulesWorld().Data;
        data.Info_Costume_Data =
        [
            new() { Have_AbilityNum = 0, Have_AbilityValueNum = 0.01f },
            new() { Have_AbilityNum = 1, Have_AbilityValueNum = 0.1f, Equip_AbilityNum = 2, Equip_AbilityValueNum = 0.5f }
        ];
        data.Info_CostumeBag_Data = [new() { Have_AbilityNum = 1, Have_AbilityValueNum = 1, Equip_AbilityNum = 3, Equip_AbilityValueNum = 2 }];
        data.CostumeActive_0[0, 0] = data.CostumeActive_0[0, 1] = data.CostumeBagActive_0[0, 0] = true;
        data.CostumeLv_0[0, 1] = 2;
        data.SetBaseInfo(EnumList.BASEINFOTYPE.CostumeNum, 1, false);
        Costume_Manager.Instance.OnAbility_Update();
        Costume_Manager.Instance.OnAbility_Update();
        Assert.Equal([0.01f, 1.3f, 1.5f, 2f], data.Costume_Ability[..4].Select(v => MathF.Round(v, 4)));
        Assert.Equal((30, 0), (Costume_Manager.GetCostumeStarCount_Nor(), Costume_Manager.GetCostumeStarCount_Rare()));
    }
}
