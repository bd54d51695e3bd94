using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>The name that every boss bears, in his own stage.</summary>
public sealed class BossNameTests
{
    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void It_stands_still_over_his_health_bar_as_he_fights_and_no_number_meets_it(string scene, float x, int floor)
    {
        const float FirstBlow = 0.95f, Fight = 10, Frame = 1 / 30f;
        using var game = new GameRun();
        var boss = BossFight.Meet(scene, x, floor, seed: 1);
        var name = Manager.Instance.sc_BossName!;
        GameRun.Until(() => name.Object.Active, 10, "the name");
        GameRun.Until(() => boss.MainState != EnumList.UNITACTION.sleep, 10, "the fight");
        GameRun.Run(FirstBlow);
        var bar = Manager.Instance.sc_Ui_InGameInfo!.img_BossHp;
        var camera = Manager.Instance.go_Camera[0];
        int numbers = 0;
        for (int frame = 0; frame * Frame < Fight; frame++)
        {
            Manager.Instance.Gunner.CurrentHp = Manager.Instance.Gunner.Hp;
            if (frame % 5 == 0) boss.ZombieDamage(x, new(1), 0, IconList.TYPE.Damage, false);
            Loop.Frame(Frame);
            string when = $"after {frame * Frame} s";
            Assert.True(name.Object.Active, $"it is gone {when}");
            foreach (var piece in name.tm_MeshUi_BossText)
            {
                Vector3 seen = camera.ToViewport(piece.Position);
                Assert.True(seen.X is > 0.39f and < 0.53f && seen.Y is > 0.97f and < 0.99f, $"{when} a part of it is at {seen}");
            }
            foreach (var number in Manager.Instance.sc_IconList!.DamageLabel_List.Where(number => number.Object.On))
            {
                numbers++;
                Assert.True(number.Label_Damage[0].Object.Position.Y < bar.Object.Position.Y, $"a number lies on it {when}");
            }
        }
        Assert.True(numbers > 0);
    }

    /// <summary>Who enters is shot at already: nothing may lie over him or before the gunner.</summary>
    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void As_he_enters_it_flies_to_his_health_bar_and_lies_over_nobody(string scene, float x, int floor)
    {
        // the name leaves him half a second after the word, and each of them takes three quarters
        const float Entrance = 1.8f, There = 1.25f, Frame = 1 / 30f;
        using var game = new GameRun();
        var boss = BossFight.Meet(scene, x, floor, seed: 1);
        var name = Manager.Instance.sc_BossName!;
        GameRun.Until(() => name.Object.Active, 10, "the name");
        var letters = name.Object.GetBelow<KeepClear>()!;
        var camera = Manager.Instance.go_Camera[0];
        int numbers = 0;
        for (int frame = 0; frame * Frame < Entrance; frame++)
        {
            string when = $"after {frame * Frame} s";
            var (from, to) = letters.Corners();
            (from, to) = (camera.ToViewport(from), camera.ToViewport(to));
            Assert.True(from.Y > 0.95f && to.Y < 1 && from.X > 0.3f && to.X < 0.62f, $"its place is from {from} to {to} {when}");
            if (frame * Frame > There)
                Assert.All(name.tm_MeshUi_BossText, piece => Assert.True(piece.On && camera.ToViewport(piece.Position).Y > 0.97f, $"{piece.Name} is on its way {when}"));
            if (frame % 5 == 0) boss.ZombieDamage(x, new(1), 0, IconList.TYPE.Damage, false);
            Loop.Frame(Frame);
            foreach (var number in Manager.Instance.sc_IconList!.DamageLabel_List.Where(number => number.Object.On))
            {
                numbers++;
                var (low, high) = letters.Corners(number.Get<AttachUi>()!);
                Vector3 at = number.Label_Damage[0].Object.Position;
                Assert.False(at.X > low.X && at.X < high.X && at.Y > low.Y && at.Y < high.Y, $"a number lies on it {when}");
            }
        }
        Assert.True(numbers > 0);
    }

    /// <summary>Between the two the stage's plate isn't seen in its place.</summary>
    [Fact]
    public void It_goes_and_comes_with_his_health_bar_when_the_gunner_looks_into_his_bag()
    {
        using var game = new GameRun();
        BossFight.Meet("NW2_Stage_14", 57, 0, seed: 1);
        var name = Manager.Instance.sc_BossName!;
        var plate = Manager.Instance.sc_Ui_InGameInfo!.Label_StageNum.Object.GetAbove<StepsBack>()!.Get<Panel>()!;
        GameRun.Until(() => name.Object.Active, 15, "the name");
        Manager.Instance.ModeChange(EnumList.MENU.Bag_GamePlay);
        GameRun.Run(1);
        Assert.Equal(1, name.Gone);
        Manager.Instance.ModeChange(EnumList.MENU.GamePlay);
        GameRun.Run(0.1f);
        Assert.Equal(0, plate.Alpha);
        GameRun.Run(1);
        Assert.Equal((0, 0), (name.Gone, plate.Alpha));
    }

    /// <summary>Both have the same place.</summary>
    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void As_he_falls_it_leaves_before_the_stage_s_plate_comes_back(string scene, float x, int floor)
    {
        const float Frame = 1 / 30f;
        using var game = new GameRun();
        var boss = BossFight.Meet(scene, x, floor, seed: 1);
        var name = Manager.Instance.sc_BossName!;
        var letters = name.tm_MeshUi_BossText[0];
        var plate = Manager.Instance.sc_Ui_InGameInfo!.Label_StageNum.Object.GetAbove<StepsBack>()!.Get<Panel>()!;
        GameRun.Until(() => name.Object.Active, 15, "the name");
        GameRun.Run(1.5f);
        Assert.Equal(0, plate.Alpha);
        boss.CurrentHp.Set(new Kb_BicInt(1));
        boss.ZombieDamage(x, new(1000), 0, IconList.TYPE.Damage, false);
        Assert.False(boss.isLife());
        for (int frame = 0; plate.Alpha < 1; frame++)
        {
            Assert.True(frame * Frame < 3, "the plate stays away");
            Assert.False(letters.Active && plate.Alpha > 0, "one lies on the other");
            Loop.Frame(Frame);
        }
    }
}
