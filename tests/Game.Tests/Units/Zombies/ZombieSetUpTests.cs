using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

public class ZombieSetUpTests : TheDead
{
    const int Health = 170, NamedRow = 494 - 2;

    [Fact]
    public void Every_seventh_is_a_level_higher_and_a_star_counts_once()
    {
        csKey.SetInt(csKey.PP_SCENENUM, 9);
        int[] levels = [.. Enumerable.Range(0, 8).Select(i => New(i).LV)];
        Assert.Equal([4, 4, 4, 4, 4, 4, 5, 4], levels);
        int counted = Game.ZombieLvCheck;
        var carrier = New(9, ZOMBIETYPE.Hp_0_1);
        int half = carrier.Hp.GetInt();
        carrier.SetNamed();
        Assert.Equal(counted + 1, Game.ZombieLvCheck);
        Assert.Equal(half * 4 / 3, carrier.Hp.GetInt());
    }

    [Fact]
    public void One_of_a_hundred_stands_out_once_a_stage_and_keeps_that_with_a_star()
    {
        Data_Manager.Instance.SetBaseInfo(BASEINFOTYPE.Current_0_Stage, 3, false);
        Game.ZombieLvCheck_Height = 100;
        var tall = New(1);
        tall.SetNamed();
        Assert.Equal((3, true, 0, true), (tall.LV, tall.bLv_Height, Game.ZombieLvCheck_Height, Game.bZombie_DropRare));
        int health = tall.Hp.GetInt();
        Assert.True(health >= 5 * New(2).Hp.GetInt());
        Game.ZombieLvCheck_Height = 100;
        Assert.False(New(3).bLv_Height);
        var data = Data_Manager.Instance;
        data.Info_Data = [.. data.Info_Data.Select((row, i) => i == NamedRow ? new GT_Data() : row)];
        Game.OnZombieStat_Init();
        Game.bZombie_DropRare = false;
        Game.ZombieLvCheck_Height = 100;
        Assert.True(New(4).isLife(), "an empty cell makes no zombie without health");
    }

    [Fact]
    public void Who_stands_out_and_goes_unfought_leaves_that_to_nobody()
    {
        Data_Manager.Instance.SetBaseInfo(BASEINFOTYPE.Current_0_Stage, 3, false);
        Game.ZombieLvCheck_Height = 100;
        New(1).Object.On = false;
        Game.ZombieLvCheck_Height = 100;
        Assert.False(New(2).bLv_Height);
    }

    /// <summary>Power 10 to 20, health 170 before any strength.</summary>
    [Theory]
    [InlineData(Health * 3, 10, 20, 0, ZOMBIETYPE.Hp_2_0)]
    [InlineData(Health * 6, 25, 50, 0, ZOMBIETYPE.Hp_1_0, ZOMBIETYPE.Hp_4_0, ZOMBIETYPE.Power_1_5)]
    [InlineData(Health, 30, 60, 3, ZOMBIETYPE.Power_2_0, ZOMBIETYPE.PosionPower_0_5)]
    [InlineData(Health, 30, 60, 1, ZOMBIETYPE.PosionPower_0_5, ZOMBIETYPE.Power_2_0)]
    [InlineData(Health, 10, 20, 3, ZOMBIETYPE.PosionPower_0_5, ZOMBIETYPE.PosionPower_1_0)]
    public void Strengths_add_up_in_their_order(int health, int least, int most, int poison, params ZOMBIETYPE[] strong)
    {
        Game.SetZombieStat(0, 10, 20, new(Health));
        var zombie = New(1, strong);
        Assert.Equal((health, least, most, poison), (zombie.CurrentHp.GetInt(), zombie.Power_Min, zombie.Power_Max, zombie.PosionPower));
    }

    [Fact]
    public void Challenges_and_missions_change_them()
    {
        Game.SetZombieStat(0, 10, 20, new(Health));
        (Game.StageMission, Game.StageMission_Type, Game.StageMission_TargetCount) = (true, Info.StageMission_EnemyPower_X5, 2);
        Assert.Equal(120, New(1).Power_Max);
        Game.StageMission_Type = Info.StageMission_EnemyHp_X5;
        Assert.Equal(Health * 6, New(2).CurrentHp.GetInt());
        Game.StageMission = false;
        Game.QuestChallenge = true;
        var data = Data_Manager.Instance;
        data.Info_QuestChallenge = [new() { Lv_0 = 7, Lv_1 = 12 }];
        (data.ChallengeRound, data.ChallengeType) = (0, 1);
        var prey = New(3);
        Assert.Equal((12, false), (prey.LV, prey.bItemDrop));
        int killed = data.ChallengeValue[1];
        prey.DamageKill();
        Assert.Equal(killed + 1, data.ChallengeValue[1]);
    }

    /// <summary>As a pool does it.</summary>
    [Fact]
    public void Comes_back_as_new()
    {
        var zombie = New(5, ZOMBIETYPE.ClimbAll, ZOMBIETYPE.Stun);
        int deaths = 0;
        zombie.Event_AddDeath(() => deaths++);
        zombie.SetAttack_TargetDamageType(2, 1, UNITACTION.DamageFly);
        zombie.SetItemDropActive(false);
        zombie.Sleep = false;
        Hurt(zombie, 50, 3);
        arena.Frames(3);
        zombie.Object.On = false;
        Assert.DoesNotContain(zombie, Game.ZombieList);
        Assert.Equal(UNITACTION.sleep, zombie.MainState);
        zombie.Object.On = true;
        zombie.MainState = UNITACTION.idle;
        Assert.Equal((zombie.Hp.GetInt(), false, false, true, UNITACTION.none), (zombie.CurrentHp.GetInt(), zombie.bMove, zombie.isStun(), zombie.bItemDrop, zombie.TargetDamageType));
        zombie.DamageKill();
        Assert.Equal(0, deaths);
    }
}
