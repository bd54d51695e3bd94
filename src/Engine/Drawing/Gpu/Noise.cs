/*
 * The first reading of Texture makes one picture of 256 by 256 pixels and keeps it until Forget; a
 * later reading makes it again. Make fills each channel from Clouds, which adds up ever finer
 * layers of Smooth, which in turn blends the chance values of Of between the corners of a grid.
 * Since Of depends on nothing but its arguments, the picture comes out the same each time.
 */
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>A picture of clouds and grain that repeats without a seam: worn walls, mist and smoke are made from it.</summary>
static unsafe class Noise
{
    const int Size = 256;

    static uint texture;

    internal static uint Texture => texture != 0 ? texture : texture = Make();

    internal static void Forget()
    {
        if (texture != 0) Rlgl.UnloadTexture(texture);
        texture = 0;
    }

    /// <summary>From 0 to 1, by chance, but for the same numbers always the same.</summary>
    internal static float Of(int a, int b, int seed = 0)
    {
        // The products are meant to overflow and wrap around; under checked arithmetic they would
        // throw.
        uint h = (uint)(a * 374761393 + b * 668265263 + seed * 1274126177);
        h = (h ^ h >> 13) * 1274126177;
        // The lowest 16 bits divided by their greatest value, so both 0 and 1 can occur.
        return ((h ^ h >> 16) & 0xffff) / 65535f;
    }

    /// <summary>Red: soft clouds. Green: fine grain. Blue: streaks that run down. Alpha: blotches.</summary>
    static uint Make()
    {
        var pixels = new byte[Size * Size * 4];
        for (int y = 0; y < Size; y++)
            for (int x = 0; x < Size; x++)
            {
                int i = (y * Size + x) * 4;
                pixels[i] = Byte(Clouds(x, y, 4, 4, 5, 1));
                pixels[i + 1] = Byte(Clouds(x, y, 64, 64, 2, 2));
                // With 32 columns but 2 rows a cell is 8 pixels wide and 128 high, which draws the
                // noise out into streaks.
                pixels[i + 2] = Byte(Clouds(x, y, 32, 2, 4, 3));
                float blotch = Clouds(x, y, 8, 8, 4, 4);
                // Four times the contrast around the middle: 0.5 stays, 0.375 and less become 0,
                // 0.625 and more become 1.
                pixels[i + 3] = Byte((blotch - 0.5f) * 4 + 0.5f);
            }
        fixed (byte* p = pixels)
        {
            uint id = Rlgl.LoadTexture(p, Size, Size, PixelFormat.UncompressedR8G8B8A8, 1);
            int levels = 1;
            // The smaller levels must exist before the filter below, which reads them, can work.
            Rlgl.GenTextureMipmaps(id, Size, Size, PixelFormat.UncompressedR8G8B8A8, &levels);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_REPEAT);
            Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_REPEAT);
            return id;
        }
    }

    static byte Byte(float f) => (byte)(Math.Clamp(f, 0, 1) * 255);

    static float Clouds(int x, int y, int columns, int rows, int octaves, int seed)
    {
        float sum = 0, weight = 0.5f;
        for (int o = 0; o < octaves; o++)
        {
            // Another seed for each layer, or the finer ones would repeat the values of the
            // coarser.
            sum += weight * Smooth((float)x / Size * columns, (float)y / Size * rows, columns, rows, seed + o * 17);
            weight /= 2;
            columns *= 2;
            rows *= 2;
        }
        // Divides by the sum of the weights used, so the result stays within 0 to 1. Two layers
        // weigh 0.5 + 0.25 = 0.75; weight is then 0.125, and 1 - 0.25 is the same 0.75.
        return sum / (1 - 2 * weight);
    }

    static float Smooth(float x, float y, int columns, int rows, int seed)
    {
        int i = (int)x, k = (int)y;
        float u = x - i, v = y - k;
        // Flattens the blend towards both ends, so that no creases show along the grid.
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        // The remainder makes the picture seamless: of 4 columns, the right neighbour of column 3
        // is column 0.
        float At(int a, int b) => Of(a % columns, b % rows, seed);
        return (At(i, k) * (1 - u) + At(i + 1, k) * u) * (1 - v) + (At(i, k + 1) * (1 - u) + At(i + 1, k + 1) * u) * v;
    }
}
