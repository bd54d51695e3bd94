/*
 * What is read is always the colour texture, but drawing may go elsewhere: with several samples,
 * Use binds a second frame buffer, and Resolve copies its colours into the texture. With one
 * sample, drawing reaches the texture directly and Resolve does nothing, so callers can use the
 * same order in both cases: Use, draw, Resolve, read Texture. The owner calls Unload once at the
 * end.
 */
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>A picture to draw into and to read from. With several samples a pixel it is read after `Resolve`.</summary>
sealed class Picture
{
    /// <summary>
    /// A sampled of 0 means one sample a pixel; Use, Resolve and Unload go by that.
    /// </summary>
    readonly uint frame, sampled;
    readonly uint color, depth;
    uint sampledColor, sampledDepth;

    internal readonly int Width, Height;

    internal unsafe Picture(int width, int height, bool withDepth, int samples = 1)
    {
        // Callers shift sizes down, and a small one may arrive as 0: 30 >> 5 is 0, and the picture
        // is then 1 wide.
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
        frame = Rlgl.LoadFramebuffer();
        color = Rlgl.LoadTexture(null, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1);
        ReadSmoothly(true);
        Rlgl.FramebufferAttach(frame, color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (samples > 1 && Extensions.Found)
        {
            sampled = Rlgl.LoadFramebuffer();
            sampledColor = Extensions.Attach(sampled, samples, Extensions.Rgba8, Width, Height);
            if (withDepth) sampledDepth = Extensions.Attach(sampled, samples, Extensions.Depth24, Width, Height);
            // The plain frame only receives resolved colours now, so it gets no depth.
            if (Rlgl.FramebufferComplete(sampled)) return;
            // The device refused this combination. What was made is freed while its number is
            // still known, and the picture goes on with one sample and, if wanted, a plain depth.
            DropSamples();
            sampled = 0;
        }
        if (!withDepth) return;
        depth = Rlgl.LoadTextureDepth(Width, Height, true);
        // The depth is a render buffer: it serves the depth test but cannot be read as a texture.
        Rlgl.FramebufferAttach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }

    internal uint Texture => color;

    /// <summary>Between its pixels, or the nearest one.</summary>
    internal void ReadSmoothly(bool smooth)
    {
        int filter = smooth ? Rlgl.TEXTURE_FILTER_LINEAR : Rlgl.TEXTURE_FILTER_NEAREST;
        Rlgl.TextureParameters(color, Rlgl.TEXTURE_MIN_FILTER, filter);
        Rlgl.TextureParameters(color, Rlgl.TEXTURE_MAG_FILTER, filter);
        // Filters that look past the rim get the rim's own colour, not that of the opposite side.
        Rlgl.TextureParameters(color, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(color, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
    }

    /// <summary>All drawing goes into the picture until another one or the window is used.</summary>
    internal void Use()
    {
        // The viewport is set along with the target, since pictures differ in size.
        Rlgl.EnableFramebuffer(sampled != 0 ? sampled : frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    internal void Resolve() => Resolve(Width, Height);

    /// <summary>Only its lower left part.</summary>
    internal void Resolve(int width, int height)
    {
        if (sampled != 0) Extensions.Resolve(sampled, frame, width, height);
    }

    internal void Unload()
    {
        if (sampled != 0) DropSamples();
        Rlgl.UnloadFramebuffer(frame);   // with its depth
        Rlgl.UnloadTexture(color);
    }

    void DropSamples()
    {
        // Either may be 0: the depth where none was wanted.
        if (sampledColor != 0) Extensions.Delete(sampledColor);
        if (sampledDepth != 0) Extensions.Delete(sampledDepth);
        sampledColor = sampledDepth = 0;
        if (sampled != 0) Rlgl.UnloadFramebuffer(sampled);
    }
}
