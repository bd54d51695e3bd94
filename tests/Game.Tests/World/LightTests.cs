using Nightward.Engine;

namespace Nightward.Game.Tests;

public class LightTests : WorldTest
{
    readonly BgMtlManager lights = new SceneObject("lights").Add<BgMtlManager>();

    void Lamp(float x, float y) => lights.PixelLightPos_List.Add(At(x, y).Add<PixelLightPos>());

    [Fact]
    public void The_ten_nearest_lamps_within_reach_shine()
    {
        lights.PlayerPos = new(20, 0.5f);
        Lamp(25, 0.5f);    // exactly at the edge: out
        Lamp(17, 4.5f);    // up and to the left, 5 away
        for (int i = 0; i < 9; i++) Lamp(20 + i * 0.1f, 0.5f);
        Lamp(14, 0.5f);
        Lamp(23, 0.5f);
        Lamp(22, 0.5f);
        lights.SetPos_ZLight();
        Assert.Equal([20, 20.1f, 20.2f, 20.3f, 20.4f, 20.5f, 20.6f, 20.7f, 20.8f, 22], lights.Shader_PosX);
        Assert.Equal(100, lights.Shader_Size[0]);

        lights.PlayerPos = new(15.5f, 0.5f);
        lights.SetPos_ZLight();
        Assert.Equal([14, 17, 20, 20.1f, 20.2f, 20.3f, 20.4f, -100, -100, -100], lights.Shader_PosX);
        Assert.Equal(0, lights.Shader_Power[7]);
    }

    [Fact]
    public void Lamps_swell_fast_and_fade_slowly()
    {
        Lamp(0, 0);
        var lamp = lights.PixelLightPos_List[0];
        for (int i = 0; i < 5; i++) Loop.Frame(0.08f);
        Assert.InRange(lamp.GetLightSize(), 11, 11.25f);
        for (int i = 0; i < 5; i++) Loop.Frame(0.08f);
        Assert.InRange(lamp.GetLightSize(), 10.6f, 10.85f);
    }
}
