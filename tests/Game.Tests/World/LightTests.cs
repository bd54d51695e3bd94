using Nightward.Engine;

namespace Nightward.Game.Tests;

public class LightTests : WorldTest
{
    readonly BgMtlManager lights = new SceneObject("lights").Add<BgMtlManager>();

    void Lamp(float x, float y) => lights.PixelLightPos_List.Add(At(x, y).Add<PixelLightPos>());

    [Fact]
    public void The_first_ten_lamps_have_a_place_and_shine_within_reach()
    {
        lights.PlayerPos = new(20, 0.5f);
        Lamp(21, 0.5f);
        Lamp(25, -4.5f);   // the first of all, but exactly at the edge: its place stays dark
        Lamp(17, 3.5f);    // as far up as to the left
        for (int i = 0; i < 7; i++) Lamp(22, 0.5f);
        Lamp(22, 0.6f);    // the eleventh
        lights.SetPos_ZLight();
        Assert.Equal([-100, 17, 21, 22, 22, 22, 22, 22, 22, 22], lights.Shader_PosX);
        Assert.Equal((0, 100), (lights.Shader_Power[0], lights.Shader_Size[1]));
        Assert.Equal(0.6f, lights.PixelLightPos_List[10].Object.Position.Y);

        // halfway between two neither takes the other's place at each step he sways
        lights.PixelLightPos_List.Clear();
        Lamp(19, 0.5f);
        Lamp(21, 0.5f);
        foreach (float sway in new[] { 0.001f, -0.001f, 0.001f })
        {
            lights.PlayerPos = new(20 + sway, 0.5f);
            lights.SetPos_ZLight();
            Assert.Equal([19, 21, -100], lights.Shader_PosX[..3]);
        }
    }

    /// <summary>Ten places are few in a tower, and what is far up to the left counts as near.</summary>
    [Fact]
    public void No_stage_has_a_lamp_go_out_whose_light_is_in_the_picture()
    {
        const float Jump = 0.9f, Light = 2, Left = 2.7f + Light, Right = 3.3f + Light, Below = 0.7f + Light, Above = 2.4f + Light;
        var dark = new SortedSet<string>();
        foreach (string stage in Stages.Names)
        {
            var plan = Stages.Survey(stage).Plan;
            lights.PixelLightPos_List.Clear();
            foreach (var lamp in plan.Lamps) Lamp(lamp.X, lamp.Y);
            foreach (var ground in plan.Boxes.Where(box => box.Right - box.Left > 1))
                for (float x = MathF.Max(ground.Left, plan.Left); x < MathF.Min(ground.Right, plan.Right); x += 0.4f)
                    foreach (float high in new[] { 0, Jump })
                    {
                        lights.PlayerPos = new(x, ground.Top + high + 0.5f);
                        lights.SetPos_ZLight();
                        foreach (var lamp in lights.PixelLightPos_List.Skip(BgMtlManager.Shader_ValueName_Count))
                        {
                            var at = lamp.Object.Position;
                            if (at.X > x - Left && at.X < x + Right && at.Y > ground.Top - Below && at.Y < ground.Top + Above) dark.Add($"{stage}: {at.X} {at.Y}");
                        }
                    }
        }
        Assert.Empty(dark);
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
