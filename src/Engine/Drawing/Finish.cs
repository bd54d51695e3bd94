/*
 * The world's cameras draw into one picture, which Filter may rewrite between two of them and
 * which Draw turns into the window's image. Gather shrinks it step by step into four smaller
 * copies and joins those into the glow, and Show lays picture, glow and, if asked, the blurred
 * copies together. DrawAgain only shows, so it relies on the copies and the glow that an earlier
 * Draw or Take left here. Each step covers its target with one big triangle, and none may read the
 * picture it is drawing into.
 */
using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Turns the picture of the world into what the window shows: glow, blur, dark corners, grain.</summary>
sealed class Finish
{
    /// <summary>
    /// Gather counts through the smaller pictures and the texture names by this number, so the
    /// array of names needs as many entries.
    /// </summary>
    const int Levels = 4;

    static readonly Material plain = new();

    readonly Picture world;
    readonly Picture[] smaller = new Picture[Levels];   // from a quarter of the size down
    readonly Picture glow;
    readonly GpuMesh screen;
    Picture? half;
    Picture[] working = [];

    internal Finish(int width, int height, int samples)
    {
        Samples = samples;
        world = new Picture(width, height, true, samples);
        // The sum is taken before the shift: a world 1280 wide gives copies 320, 160, 80 and 40
        // wide. Shrink depends on this row, as each copy is read from the one before.
        for (int i = 0; i < Levels; i++) smaller[i] = new Picture(width >> i + 2, height >> i + 2, false);
        glow = new Picture(width >> 2, height >> 2, false);
        screen = GpuMesh.Screen();
    }

    internal int Width => world.Width;
    internal int Height => world.Height;
    internal int Samples { get; }

    /// <summary>The world's cameras draw into this one.</summary>
    internal Picture World => world;

    /// <summary>Draws the world's picture anew from a copy of half its size, or in these passes. Call it between two cameras.</summary>
    internal void Filter(Material material, FilterPasses? passes)
    {
        // The shader reads the plain texture, so what the cameras drew with several samples has to
        // be copied there first.
        world.Resolve();
        Surfaces.Begin("");
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
        var shader = Shader.Get(material.Shader, material.Look);
        if (passes is { } several) Repeat(shader, material, several);
        else
        {
            // Made at the first filter without passes and then kept, since the size never changes
            // during the life of this object.
            half ??= new Picture(Width / 2, Height / 2, false);
            // The detour through the copy is needed because the world cannot be read and drawn
            // into at once.
            Pass(world, half, Shader.Get("halve"), plain);
            Pass(half, world, shader, material);
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
    }

    void Repeat(Shader shader, Material material, FilterPasses passes)
    {
        // The width is held at 1 or more here because Picture does the same: a bare 0 would never
        // equal the kept width, and the pair would be made anew at each call.
        int width = Math.Max(Width >> passes.Halvings, 1), height = Height >> passes.Halvings;
        // The empty array of the beginning does not match the pattern of two either, so the first
        // call makes the pair too.
        if (working is not [var first, _] || first.Width != width)
        {
            foreach (var old in working) old.Unload();
            working = [new(width, height, false), new(width, height, false)];
        }
        var from = world;
        // There are two passes more than repeats. With 2 repeats, last is 3: world to first, first
        // to second, second to first, first to world. With 0 or fewer it is world to first and
        // back.
        for (int i = 0, last = Math.Max(passes.Repeats, 0) + 1; i <= last; i++)
        {
            var to = i == last ? world : working[i % 2];
            from.ReadSmoothly(passes.Smooth);
            Pass(from, to, shader, material);
            from = to;
        }
        // The first pass may have set the world's own texture to the nearest pixel, while Shrink
        // and Show want it read smoothly.
        world.ReadSmoothly(true);
    }

    void Pass(Picture from, Picture to, Shader shader, Material material)
    {
        to.Use();
        shader.Use(material, Surfaces.Picture);
        shader.Texture("Picture", from.Texture);
        screen.Draw();
    }

    /// <summary>What another one shows stays until a camera draws anew.</summary>
    internal void Take(Finish old)
    {
        Prepare();
        // The old picture may have another size: the triangle stretches it over this one.
        old.world.Resolve();
        Pass(old.world, world, Shader.Get("halve"), plain);
        // Done at once, so that DrawAgain has glow and copies of the taken picture without a Draw
        // before it.
        Gather();
        Window.RestoreState();
    }

    /// <summary>Draws the finished picture over the whole window.</summary>
    internal void Draw(float blur)
    {
        Prepare();
        Gather();
        Show(blur);
    }

    /// <summary>The same picture once more.</summary>
    internal void DrawAgain(float blur)
    {
        Prepare();
        Show(blur);
    }

    /// <summary>
    /// Each pass has to replace every pixel of its target, which a depth test or blending with the
    /// old colours would prevent.
    /// </summary>
    static void Prepare()
    {
        Surfaces.Begin("");
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
    }

    /// <summary>Its light, and its smaller copies.</summary>
    void Gather()
    {
        // Shrink and later Show read the resolved texture, which is why DrawAgain needs no copying
        // of its own.
        world.Resolve();
        Shrink();
        glow.Use();
        var gather = Shader.Get("gather");
        gather.Use(plain, Surfaces.Picture);
        for (int i = 0; i < Levels; i++) gather.Texture(levels[i], smaller[i].Texture);
        gather.Set("Size", new Vector4(smaller[2].Width, smaller[2].Height, smaller[3].Width, smaller[3].Height));
        screen.Draw();
    }

    void Show(float blur)
    {
        // From here on drawing goes to the window, whose size may differ from the world's; the
        // viewport must follow it.
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Screen.Width, Screen.Height);
        var air = Atmosphere.Now;
        bool scaled = world.Width != Screen.Width || world.Height != Screen.Height;
        // Blur comes first and makes the number of samples irrelevant. That number counts only for
        // a scaled picture without blur: one sample gives SMOOTH SCALED, several give SMOOTH
        // SCALED SHARP.
        var finish = Shader.Get("finish", (blur > 0, scaled, Samples == 1) switch
        {
            (true, true, _) => "BLUR SCALED",
            (true, _, _) => "BLUR",
            (_, true, true) => "SMOOTH SCALED",
            (_, true, _) => "SMOOTH SCALED SHARP",
            _ => "SMOOTH"
        });
        finish.Use(plain, Surfaces.Picture);
        finish.Texture("Picture", world.Texture);
        finish.Texture("Glow", glow.Texture);
        if (blur > 0)
        {
            finish.Texture("Soft", smaller[0].Texture);
            finish.Texture("Softer", smaller[1].Texture);
            finish.Set("Softness", new Vector4(smaller[0].Width, smaller[0].Height, smaller[1].Width, smaller[1].Height));
        }
        // The size of one pixel as a part of the whole: 1/1280 for a world 1280 wide.
        finish.Set("Size", new Vector4(1f / world.Width, 1f / world.Height, 0, 0));
        finish.Set("Look", new Vector4(air.Glow, air.Vignette, air.Grain, air.Exposure));
        // several samples a pixel leave only strong steps, those of dark and light lines
        finish.Set("More", new Vector4(Math.Clamp(blur, 0, 2), (float)(Clock.RealTime * 7.31 % 1), Samples == 1 ? 0.04f : 0.1f, 0));
        screen.Draw();
    }

    static readonly string[] levels = ["Level0", "Level1", "Level2", "Level3"];

    void Shrink()
    {
        var from = world;
        foreach (var to in smaller)
        {
            to.Use();
            // Only the first step goes down to a quarter, and it alone is told the size of a
            // pixel; the later ones halve.
            var halve = Shader.Get("halve", from == world ? "QUARTER" : "");
            halve.Use(plain, Surfaces.Picture);
            halve.Texture("Picture", from.Texture);
            if (from == world) halve.Set("Step", new Vector4(1f / from.Width, 1f / from.Height, 0, 0));
            screen.Draw();
            from = to;
        }
    }

    internal void Unload()
    {
        world.Unload();
        foreach (var p in smaller) p.Unload();
        glow.Unload();
        // This one and the working pair exist only if Filter was called in the manner that needs
        // them.
        half?.Unload();
        foreach (var p in working) p.Unload();
        screen.Unload();
    }
}
