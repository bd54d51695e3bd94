using Xunit;

namespace Nightward.Game.Tests;

public sealed class MayorTests
{
    [Fact]
    public void When_he_calls_the_lights_out_his_room_is_dark_for_a_while_and_he_takes_no_light_with_him()
    {
        const float Call = 6, Night = 10;
        using var game = new GameRun();
        var mayor = BossFight.Meet("NW2_Stage_29", 38.5f, floor: 5, seed: 1);
        var gloom = Engine.World.All<Well_Black_Alpha>().First(cover => cover.EventKeyNum.EventKeyNum == 32);
        // he only stands there and is struck
        Manager.Instance.Gunner.Hp = Manager.Instance.Gunner.CurrentHp = 1_000_000;
        GameRun.Run(Call);
        Assert.Equal(0, Dark());
        mayor.CurrentHp.Set(mayor.Hp.GetMul_float(0.6f));
        GameRun.Until(() => Dark() > 0.3f, Call, "the dark");
        GameRun.Until(() => Dark() == 0, Night, "the light");

        mayor.CurrentHp.Set(mayor.Hp.GetMul_float(0.3f));
        GameRun.Until(() => Dark() > 0.3f, Call, "the second dark");
        mayor.DamageKill();
        GameRun.Until(() => Dark() == 0, 2, "the light that he gives back");

        float Dark() => gloom.MeshRender[0].Tint.A;
    }
}
