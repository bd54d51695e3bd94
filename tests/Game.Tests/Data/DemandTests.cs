using static Nightward.Game.EnumList;
using static Nightward.Game.Quest_Mission.TYPE;

namespace Nightward.Game.Tests;

/// <summary>The charts held against the stages: nothing asks for what the game doesn't have, or doesn't have yet.</summary>
public sealed class DemandTests : MenuTest
{
    const int GateSteps = 24, HellOpens = 8, RunesOpen = 5, CheapLevels = 7;

    static int StageCount => StageText.OfTheMap.Count();

    /// <summary>Followed in its order, as one who does what he is told.</summary>
    [Fact]
    public void The_chain_of_missions_can_be_followed_to_its_end()
    {
        var chain = Data.Info_QuestMission;
        int stage = 0, hell = 0, skills = 0;
        var gifts = new Dictionary<ETC_ITEMTYPE, int>();
        var runes = new int[2];
        for (int i = 0; i < chain.Length; i++)
        {
            var (kind, count, level) = ((Quest_Mission.TYPE)chain[i].Quest, chain[i].TargetCount, chain[i].TargetLv);
            bool canBeDone = kind switch
            {
                StageClear => Rises(ref stage, count) && count <= StageCount && Menu.GetHellModeComplete_Check(count - 1, hell),
                StageClear_Hell => Rises(ref hell, count) && count <= stage && stage >= HellOpens,
                SkillGroupLv => Rises(ref skills, count) && StarsFor(count) <= Math.Max(stage, 1) * 3 + (hell > HellOpens ? stage * 3 : 0),
                // what has dropped by then, and one level more by waiting once the night is over
                GunEquip or HammerEquip or HatEquip or BodyEquip or PanthEquip =>
                    count == 1 && level < ZItem.GetItemLvRandomMax(Place(stage)) + (stage == StageCount ? 1 : 0),
                Card3 => Takes(ETC_ITEMTYPE.Card_0, count),
                Card5 => Takes(ETC_ITEMTYPE.Card_1, count),
                RuneEquip => stage >= RunesOpen && (runes[level] -= count) >= 0,
                RuneUpgrade => level == 0 && (runes[1] += count) > 0 && (runes[0] -= count * Info.RuneUpgrade_Price) >= 0
                    && gifts.Keys.ToList().Exists(gift => ZItem.GetRune((int)gift) && Takes(gift, count * Info.RuneUpgrade_Price)),
                RuneChange => stage >= RunesOpen && level == 0,
                _ => Enum.IsDefined(kind) && kind != None && level == 0
            };
            Assert.True(canBeDone && count > 0, $"mission {i}, {kind} {count}, after {stage} stages and {hell} of hell");
            // two run side by side, and only one of a kind is told of deeds
            if (i > 0) Assert.NotEqual(chain[i - 1].Quest, chain[i].Quest);
            var reward = (ETC_ITEMTYPE)chain[i].RewardType;
            Assert.True(Enum.IsDefined(reward) && chain[i].RewardItemCount > 0 && Rewards.Picture(reward) != "", $"the reward of mission {i}");
            gifts[reward] = gifts.GetValueOrDefault(reward) + chain[i].RewardItemCount;
            if (ZItem.GetRune((int)reward)) runes[0] += chain[i].RewardItemCount;
        }
        Assert.Equal((StageCount, StageCount), (stage, hell));

        bool Takes(ETC_ITEMTYPE gift, int count) => gifts.GetValueOrDefault(gift) >= count && (gifts[gift] -= count) >= 0;

        static bool Rises(ref int reached, int goal) => reached < (reached = goal);
    }

    static int Place(int stage) => stage < StageCount ? StageVisit.Mark(stage) : Game.Info_StageType.Type.Count;

    /// <summary>The normal stars for so many levels in one group, the cheapest first.</summary>
    static int StarsFor(int levels)
    {
        var groups = new List<Skill_View_Group>();
        Skill_Manager.Instance.sc_Skill_View!.Object.AllBelow(groups);
        return groups.Select(group => Prices(group).Order().Take(levels).ToList()).Where(prices => prices.Count == levels).Min(prices => prices.Sum());

        static IEnumerable<int> Prices(Skill_View_Group branch) =>
            from button in branch.SkillBtn_List
            where button.SkillType_Int >= 0 && Skill_Manager.Instance.Skill_StarType_Nor[button.SkillType_Int]
            from level in Enumerable.Range(0, CheapLevels)
            select Skill_Manager.GetUpgradePrice(button.SkillType, button.SkillType_Int, level);
    }

    [Fact]
    public void Gates_quests_missions_and_rounds_ask_for_what_there_is()
    {
        for (int step = 0; step < GateSteps; step++)
        {
            Info.GetHellModeCompleteCheck_DataNum(step, out int column, out int row);
            Assert.InRange(Data_Manager.GetDataValue(row + 1, column), 1, Math.Min(Data_Manager.GetDataValue(row, column), StageCount));
            Assert.True(Data_Manager.GetDataValue(row, column) > HellOpens, "a gate stands before hell opens");
        }

        // the last star of the game completes a claim; a mission has no fourth
        for (int group = 0; group < 4; group++)
        {
            Game.SetStageMaxNum(group, Place(StageCount));
            for (int stage = 0; stage < StageCount; stage++) Data.Local_Save_StageStar(group, Place(stage), Info.GetStar_Int([true, true, true, group < 2]));
        }
        foreach (var (quest, stars) in new[] { (QUESTLIST.Collect_StarNor, Data.GetStageStarNormal_Total(true)), (QUESTLIST.Collect_StarRare, Data.GetStageStarRare_Total(true)) })
            Assert.True(stars % Quest_Manager.GetQuestValue(quest) == 0, $"{quest} asks for {Quest_Manager.GetQuestValue(quest)} stars at a time, and the last of all {stars} complete no claim: see Quest_New.csv");
        Assert.Equal(Enum.GetValues<QUESTLIST>().Where(quest => quest != QUESTLIST.None), Data.Info_Quest.Select(quest => (QUESTLIST)quest.Quest));

        Assert.Equal(StageCount, Data.Info_StageMission.Length);
        Assert.Equal(Enumerable.Range(1, Info.StageMission_BulletMul), Data.Info_StageMission.Select(mission => mission.Type).Distinct().Order());
        // a boss's timer gives the stars, and the mission's would run beside it
        for (int stage = 0; stage < StageCount; stage++)
            if (Stages.Survey($"NW2_Stage_{stage}").Marks.HasBoss)
                Assert.False(Data.Info_StageMission[stage].Type is Info.StageMission_Timeattack or Info.StageMission_NoAutuRecharge
                    or Info.StageMission_EnemyHp_X5, $"the boss of stage {stage} can't be beaten in time");

        foreach (string room in (string[])["Challenge_SceneKill_100", "Challenge_SceneKill_Named"])
            Assert.Equal(Data.Info_QuestChallenge.Length, StageText.Of(room).Count(line => line.Keyword == "round"));
    }
}
