using Raylib_cs;
using SkiaSharp;

namespace Nightward.Engine;

/// <summary>Textures on which glyphs and pictures are drawn once, side by side.</summary>
static unsafe class Atlas
{
    /// <summary>A place on a texture, in parts of its size. One clear pixel lies around it.</summary>
    internal readonly record struct Spot(uint Texture, float Left, float Top, float Right, float Bottom)
    {
        /// <summary>The part between these fractions of its width and height, counted from the upper left.</summary>
        internal Area Part(float left, float top, float right, float bottom)
        {
            float width = Right - Left, height = Bottom - Top;
            return new(Left + left * width, Top + bottom * height, Left + right * width, Top + top * height);
        }
    }

    sealed class Page(int height)
    {
        internal readonly int Height = height;
        internal uint Texture;
        internal readonly List<(int Top, int Height, int Used)> Shelves = [];
        internal int Bottom;
    }

    /// <summary>A window's backdrop may need a higher page than others.</summary>
    const int Width = 2048, Height = 1024, Highest = 2048, Gap = 2, Usual = 2, MostPages = 12;

    static readonly List<Page> pages = [];
    static readonly byte[] scratch = new byte[1 << 20];

    /// <summary>Grows whenever everything is forgotten, because the textures were full.</summary>
    internal static int Version { get; private set; }

    /// <summary>Draws a picture of this size in pixels and keeps it.</summary>
    internal static Spot Add(int width, int height, Action<SKCanvas> draw)
    {
        width = Math.Clamp(width, 1, Width - Gap);
        height = Math.Clamp(height, 1, Highest - Gap);
        var (page, x, y) = Place(width + Gap, height + Gap);
        var info = new SKImageInfo(width + Gap, height + Gap, SKColorType.Rgba8888, SKAlphaType.Premul);
        // a backdrop is drawn once: no need to keep that much
        byte[] room = info.BytesSize > scratch.Length ? new byte[info.BytesSize] : scratch;
        if (room == scratch) Array.Clear(scratch, 0, info.BytesSize);
        fixed (byte* pixels = room)
        {
            using var surface = SKSurface.Create(info, (nint)pixels);
            surface.Canvas.Translate(Gap / 2, Gap / 2);
            draw(surface.Canvas);
            Rlgl.UpdateTexture(page.Texture, x, y, info.Width, info.Height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        x += Gap / 2;
        y += Gap / 2;
        return new(page.Texture, (float)x / Width, (float)y / page.Height, (float)(x + width) / Width, (float)(y + height) / page.Height);
    }

    /// <summary>A page is a long frame's work where the processor draws, and two hold what every stage and the menu show.</summary>
    internal static void Reserve()
    {
        while (pages.Count < Usual) AddPage(Height);
    }

    /// <summary>Call it between two pictures of the window: too full a store begins anew.</summary>
    internal static void Begin()
    {
        if (pages.Count <= MostPages) return;
        Forget();
    }

    internal static void Forget()
    {
        foreach (var page in pages) Rlgl.UnloadTexture(page.Texture);
        pages.Clear();
        Version++;
    }

    static (Page, int X, int Y) Place(int width, int height)
    {
        foreach (var page in pages)
            if (Fit(page, width, height, out int x, out int y)) return (page, x, y);
        var added = AddPage(Math.Max(Height, height));
        Fit(added, width, height, out int left, out int top);
        return (added, left, top);
    }

    static Page AddPage(int height)
    {
        var next = new Page(height) { Texture = Rlgl.LoadTexture(null, Width, height, PixelFormat.UncompressedR8G8B8A8, 1) };
        Rlgl.TextureParameters(next.Texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(next.Texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(next.Texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(next.Texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        pages.Add(next);
        return next;
    }

    /// <summary>The lowest shelf that wastes little, else a new one.</summary>
    static bool Fit(Page page, int width, int height, out int x, out int y)
    {
        int best = -1;
        for (int i = 0; i < page.Shelves.Count; i++)
        {
            var s = page.Shelves[i];
            if (s.Height < height || s.Height > height * 1.4f + 4 || s.Used + width > Width) continue;
            if (best < 0 || s.Height < page.Shelves[best].Height) best = i;
        }
        (x, y) = (0, page.Bottom);
        if (best < 0)
        {
            if (page.Bottom + height > page.Height) return false;
            best = page.Shelves.Count;
            page.Shelves.Add((page.Bottom, height, 0));
            page.Bottom += height;
        }
        var shelf = page.Shelves[best];
        (x, y) = (shelf.Used, shelf.Top);
        page.Shelves[best] = shelf with { Used = shelf.Used + width };
        return true;
    }
}
