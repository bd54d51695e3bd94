using Nightward.Engine;

namespace Nightward.Game.Tests;

public class StageStarTests : PlayerDataTest
{
    [Fact]
    public void A_play_adds_to_the_stars_won_before()
    {
        Data.Local_Save_StageStar(0, 45, 1);
        Data.CurrentStar_Init(0, 45);
        Assert.Equal(1, Data.AddStar(0, 45, 0));
        Assert.Equal(new bool[4], Data.GetObtainStarInfo());
        Assert.Equal(7, Data.AddStar(0, 45, 3));
        Assert.Equal([false, false, false, true], Data.GetObtainStarInfo());
        Assert.Equal(7, Data.AddStar(0, 45, 4));
        Assert.Equal("Error AddStar Count : 4", Log.FirstError);
        Data.Save_StageStar(0, 45);
        Assert.Equal(7, Data.GetStageStar(0, 45));
        Assert.Equal("0/0/0/0/0/7/0/0/0/0/0/0/0/0/0/0/0/0/0/0", FileSaveLoad.Load_StageStar(0, 0, 2));
    }

    [Fact]
    public void Stars_of_every_stage_come_back()
    {
        (int Group, int Stage)[] stages = [(0, 0), (0, 199), (0, 200), (1, 399), (3, 255), (4, 19), (4, 20), (4, 399)];
        foreach (var (group, stage) in stages) Data.Local_Save_StageStar(group, stage, 15);
        foreach (var (group, stage) in new[] { (0, 400), (5, 0), (0, -1) }) Data.Local_Save_StageStar(group, stage, 15);
        Assert.Equal(3, Log.Errors);

        Data = NewData();
        Data.Load_StageStar();
        Assert.Equal(15 * stages.Length, Data.stage.Cast<int>().Sum());
        foreach (var (group, stage) in stages) Assert.Equal(15, Data.GetStageStar(group, stage));
        Assert.Equal((15, 0), (Data.GetStageStar(-1, -5), Data.GetStageStar(0, 400)));

        // a rebirth must not bring any of them back
        Data.Stage_Init();
        Data.Local_Save_StageStar_All();
        Data = NewData();
        Data.Load_StageStar();
        Assert.Equal(0, Data.stage.Cast<int>().Sum());
    }

    [Fact]
    public void Hell_stages_turn_the_kinds_of_stars_round()
    {
        const Menu_MeshStageNum.TYPE stage = Menu_MeshStageNum.TYPE.Stage, cutscene = Menu_MeshStageNum.TYPE.Cutscene;
        Manager.Instance.Info_StageType.Type = [stage, stage, stage];
        (Data.stage[0, 0], Data.stage[0, 1], Data.stage[0, 2], Data.stage[0, 3]) = (15, 11, 0, 15);
        Data.SetStageMaxNum(0, 3);
        Assert.Equal((6, 1), (Data.GetStageStarNormal_Total(false), Data.GetStageStarRare_Total(false)));
        Manager.Instance.Info_StageType.Type[0] = cutscene;
        Assert.Equal((3, 1), (Data.GetStageStarNormal_Total(false), Data.GetStageStarRare_Total(false)));

        Manager.Instance.Info_StageType.Type[0] = stage;
        Data.SetStageMaxNum(0, 0);
        Data.SetStageMaxNum(1, 2);
        (Data.stage[1, 0], Data.stage[1, 1], Data.stage[3, 0], Data.stage[4, 0]) = (15, 4, 15, 15);
        Assert.Equal((2, 3), (Data.GetStageStarNormal_Total(false), Data.GetStageStarRare_Total(false)));
        Assert.Equal((3, 6), (Data.GetStageStarNormal_Total(true), Data.GetStageStarRare_Total(true)));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(3, 2)]
    [InlineData(99, 4)]
    public void The_last_playable_stage_up_to_a_number(int number, int expected)
    {
        var list = new info_StageType { Type = [Menu_MeshStageNum.TYPE.Cutscene, Menu_MeshStageNum.TYPE.Main, 0, Menu_MeshStageNum.TYPE.Cutscene, 0] };
        Assert.Equal(expected, list.GetSceneNum(number));
    }
}
