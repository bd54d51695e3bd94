using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>The name that every boss bears, in his own stage.</summary>
public sealed class BossNameTests
{
    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void It_stays_with_him_as_he_fights_and_off_his_face_and_every_number(string scene, float x, int floor)
    {
        const float FirstBlow = 0.4f, Fight = 10, Frame = 1 / 30f, Feet = 0.25f, Aside = 0.1f, Keys = 0.11f;
        using var game = new GameRun();
        var boss = BossFight.Meet(scene, x, floor, seed: 1);
        var name = Manager.Instance.sc_BossName!;
        GameRun.Until(() => name.Object.Active, 10, "the name");
        GameRun.Until(() => boss.MainState != EnumList.UNITACTION.sleep, 10, "the fight");
        GameRun.Run(FirstBlow);
        var letters = name.Object.GetBelow<KeepClear>()!;
        var camera = Manager.Instance.go_Camera[0];
        int numbers = 0;
        for (int frame = 0; frame * Frame < Fight; frame++)
        {
            Manager.Instance.Gunner.CurrentHp = Manager.Instance.Gunner.Hp;
            if (frame % 5 == 0) boss.ZombieDamage(x, new(1), 0, IconList.TYPE.Damage, false);
            Loop.Frame(Frame);
            string when = $"after {frame * Frame} s";
            Assert.True(name.Object.Active, $"it is gone {when}");
            Assert.True(letters.Object.LocalScale.X < 0.5f, "it takes the picture that the fight needs");
            Vector3 seen = camera.ToViewport(letters.Object.Position), feet = camera.ToViewport(boss.Tm.Position);
            Assert.True(seen.Y < feet.Y && feet.Y - seen.Y < Feet, $"{when} it is at {seen} and he stands at {feet}");
            Assert.True(feet.X is < 0.1f or > 0.9f || MathF.Abs(seen.X - feet.X) < Aside, $"{when} it is at {seen} and he stands at {feet}");
            Assert.True(seen.Y > Keys, $"{when} it is at {seen}, among the keys");
            foreach (var number in Manager.Instance.sc_IconList!.DamageLabel_List.Where(number => number.Object.On))
            {
                numbers++;
                Assert.True(number.Label_Damage[0].Object.Position.Y > letters.Corners(number.Get<AttachUi>()!).High.Y, $"a number lies on it {when}");
            }
        }
        Assert.True(numbers > 0);
    }
}
