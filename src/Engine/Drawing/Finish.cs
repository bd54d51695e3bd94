using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// Turns the picture of the world into what the window shows: glow, mirrored lamps on wet ground, tone, blur, dark corners, grain.
sealed unsafe class Finish
{
    const int Levels = 5;

    static readonly Material plain = new();

    readonly Picture world;
    readonly Picture[] smaller = new Picture[Levels];
    readonly Picture glow;
    readonly GpuMesh screen;
    long picture;

    internal Finish(int width, int height, int samples)
    {
        world = new Picture(width, height, true, true, samples);
        for (int i = 0; i < Levels; i++) smaller[i] = new Picture(width >> i + 1, height >> i + 1, true, false);
        glow = new Picture(width >> 2, height >> 2, true, false);
        screen = new GpuMesh([new(new(-1, -1, 0), Vector3.Zero, Color.White), new(new(3, -1, 0), Vector3.Zero, Color.White), new(new(-1, 3, 0), Vector3.Zero, Color.White)], [0, 1, 2]);
    }

    internal int Width => world.Width;
    internal int Height => world.Height;

    /// The world's cameras draw into this one.
    internal Picture World => world;

    /// Draws the finished picture over the whole of what is in use after `use`.
    internal void Draw(Action use, float blur)
    {
        world.Resolve();
        picture--;
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        var halve = Shader.Get("halve");
        var from = world;
        foreach (var to in smaller)
        {
            to.Use();
            halve.Use(plain, picture);
            halve.Texture("Picture", from.Texture);
            halve.Set("Pixel", new Vector4(1f / from.Width, 1f / from.Height, 0, 0));
            screen.Draw();
            from = to;
        }
        glow.Use();
        var gather = Shader.Get("gather");
        gather.Use(plain, picture);
        for (int i = 1; i < Levels; i++) gather.Texture("Level" + (char)('0' + i), smaller[i].Texture);
        gather.Set("Size", new Vector4(smaller[3].Width, smaller[3].Height, smaller[4].Width, smaller[4].Height));
        screen.Draw();

        use();
        var air = Atmosphere.Now;
        var finish = Shader.Get("finish");
        finish.Use(plain, picture);
        finish.Texture("Picture", world.Texture);
        finish.Texture("Glow", glow.Texture);
        finish.Texture("Soft", smaller[1].Texture);
        finish.Texture("Softer", smaller[2].Texture);
        finish.Set("Look", new Vector4(air.Glow, air.Vignette, air.Grain, air.Exposure));
        finish.Set("More", new Vector4(Math.Clamp(blur, 0, 2), air.Wet, (float)(Clock.Time % 60), (float)world.Width / world.Height));
        screen.Draw();
    }

    internal void Unload()
    {
        world.Unload();
        foreach (var p in smaller) p.Unload();
        glow.Unload();
        screen.Unload();
    }
}
