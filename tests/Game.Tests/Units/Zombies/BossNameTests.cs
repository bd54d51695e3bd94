using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game.Tests;

/// <summary>The name that every boss bears, in his own stage.</summary>
public sealed class BossNameTests
{
    [Theory, MemberData(nameof(BossFightTests.Bosses), MemberType = typeof(BossFightTests))]
    public void It_stays_with_him_as_he_fights_and_off_his_face(string scene, float x, int floor)
    {
        const float FirstBlow = 0.4f, Fight = 10, Frame = 1 / 30f, Hat = 0.3f;
        using var game = new GameRun();
        var boss = BossFight.Meet(scene, x, floor, seed: 1);
        var name = Manager.Instance.sc_BossName!;
        GameRun.Until(() => name.Object.Active, 10, "the name");
        GameRun.Until(() => boss.MainState != EnumList.UNITACTION.sleep, 10, "the fight");
        GameRun.Run(FirstBlow);
        var letters = name.Object.GetBelow<KeepClear>()!;
        // as large as the head that shots hit, and where it is seen: he leans far in his attacks
        Vector3 head = boss.Object.Find("Head")!.Get<Box>()!.Size;
        SceneObject neck = boss.GetTm(EnumList.BIP.Head)!, brow = boss.Object.GetBelow<Figure>()!.Bone("Rig Brow")!;
        for (float time = 0; time < Fight; time += Frame)
        {
            Manager.Instance.Gunner.CurrentHp = Manager.Instance.Gunner.Hp;
            Loop.Frame(Frame);
            Assert.True(name.Object.Active, $"it is gone after {time} s");
            float top = MathF.Max(neck.Position.Y + (1 - Hat) * head.Y, brow.Position.Y), left = neck.Position.X - head.X / 2, right = neck.Position.X + head.X / 2;
            float size = letters.Object.LocalScale.X;
            Assert.True(size < 0.5f, "it takes the picture that the fight needs");
            Vector2 middle = new Vector2(letters.Object.Position.X, letters.Object.Position.Y) + size * letters.Middle, low = middle - size * letters.Size / 2, high = middle + size * letters.Size / 2;
            Assert.True(low.Y > top || low.X > right || high.X < left, $"it lies on his face after {time} s: from {low}, and the face up to {right} {top}");
        }
    }
}
