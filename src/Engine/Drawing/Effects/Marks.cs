using Raylib_cs;

namespace Nightward.Engine;

/// <summary>The shapes that particles have, side by side in one picture: red how much they cover, or what goes last where they wear away;
/// green how hot or wet they are; blue and alpha which way their surface leans.</summary>
static unsafe class Marks
{
    internal const int Columns = 8, Rows = 7, Cell = 64;

    static readonly string[] names =
    [
        "glow", "disc", "spark", "smoke", "star", "ring", "flame", "drop",
        "shard", "plus", "bolt", "flash", "dust", "streak", "splat", "wave",
        "chip", "leaf", "coin", "ray", "smoke2", "bubble", "box", "line",
        "arc", "cloth", "hat", "bone", "shoe", "feather", "softleaf", "softspike",
        "burst", "puff", "tongue", "puddle", "gob", "roll", "crust", "puddle2",
        "puddle3", "prick", "bang", "slap", "blaze", "blaze2", "nova",
    ];

    static readonly float[] bends = [0.05f, -0.95f, 0.05f, -0.18f, -0.6f, 0.02f, 0.12f, -0.42f, 0, -0.1f, 0.02f, 0, 0.26f, 0.2f, 0, 0.02f, 0.55f, 0.01f, 0.14f, 0.95f, 0.05f],
        leftTwig = [-0.1f, 0.02f, 0.02f, -0.42f, 0.2f, 0.04f, -0.38f, 0.42f, 0.06f, -0.66f, 0.6f, 0.09f],
        rightTwig = [0.12f, -0.42f, 0.02f, 0.42f, -0.3f, 0.04f, 0.46f, -0.06f, 0.06f, 0.72f, 0.06f, 0.09f];

    static uint texture;

    internal static uint Texture => texture != 0 ? texture : texture = Make();

    /// <summary>-1 for an unknown one.</summary>
    internal static int Find(string name) => Array.IndexOf(names, name);

    internal static IEnumerable<string> Names => names;

    internal static void Forget()
    {
        if (texture != 0) Rlgl.UnloadTexture(texture);
        texture = 0;
    }

    static uint Make()
    {
        int width = Columns * Cell, height = Rows * Cell;
        var pixels = new byte[width * height * 4];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                int mark = y / Cell * Columns + x / Cell;
                if (mark >= names.Length) continue;
                // the outermost pixels stay empty, so that no shape shows at its neighbour's edge
                float u = (x % Cell + 0.5f - Cell / 2f) / (Cell / 2f - 1), v = (y % Cell + 0.5f - Cell / 2f) / (Cell / 2f - 1);
                var (cover, core) = Math.Abs(u) > 1 || Math.Abs(v) > 1 ? (0f, 0f) : Draw(names[mark], u, v);
                var (leanX, leanY) = Lean(names[mark], u, v);
                int i = (y * width + x) * 4;
                pixels[i] = (byte)(Math.Clamp(cover, 0, 1) * 255);
                pixels[i + 1] = (byte)(Math.Clamp(core, 0, 1) * 255);
                pixels[i + 2] = (byte)(128 + leanX * 127);
                pixels[i + 3] = (byte)(128 + leanY * 127);
            }
        fixed (byte* p = pixels) texture = Rlgl.LoadTexture(p, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        return texture;
    }

    /// <summary>u and v run from -1 to 1; v = 1 is the front of what flies.</summary>
    static (float Cover, float Core) Draw(string name, float u, float v)
    {
        float r = MathF.Sqrt(u * u + v * v), angle = MathF.Atan2(u, v);
        float soft = Step(1, 0, r);
        switch (name)
        {
            case "glow": return (soft * soft * soft, Step(0.22f, 0, r));
            case "disc": return (Edge(0.9f - r), Step(0.7f, 0.2f, r) * 0.5f);
            case "spark":
            {
                float width = 0.55f * (v + 1) / 2;
                return (Step(width, width * 0.3f, MathF.Abs(u)) * Step(-1, 0.3f, v) * Step(1, 0.7f, v), Step(width * 0.6f, 0, MathF.Abs(u)) * Step(0, 0.8f, v));
            }
            case "smoke" or "smoke2" or "dust":
            {
                float seed = name.Length == 4 ? 5 : name.Length;
                float cloud = Cloud(u * 2.2f + seed * 3, v * 2.2f - seed) * 0.65f + Cloud(u * 5 + seed, v * 5 + seed) * 0.35f;
                float body = Step(1, 0.15f, r + (cloud - 0.5f) * 0.9f);
                return (body * (0.55f + 0.45f * cloud), Math.Clamp((v * 0.5f + 0.5f) * cloud, 0, 1) * 0.5f);
            }
            case "star":
            {
                float star = 0.42f + 0.5f * MathF.Pow(MathF.Abs(MathF.Cos(angle * 2.5f)), 1.6f);
                return (Edge((star - r) * 1.2f), Step(0.6f, 0, r) * 0.6f);
            }
            case "ring": return (Step(0.16f, 0.02f, MathF.Abs(r - 0.8f)), Step(0.06f, 0, MathF.Abs(r - 0.8f)) * 0.6f);
            case "wave": return (Step(0.45f, 0, MathF.Abs(r - 0.55f)) * 0.8f, 0);
            case "arc":
            {
                float width = 0.34f * Step(1.7f, 0.1f, MathF.Abs(angle)), depth = 0.94f - r;
                return (Edge(depth) * Step(width, 0, depth) * Step(1.7f, 1, MathF.Abs(angle)), Step(width * 0.4f, 0, depth));
            }
            case "flame":
            {
                float w = 0.62f * MathF.Sqrt(Math.Max((1 - v) / 2, 0)) * (v < -0.4f ? MathF.Sqrt(Math.Max((v + 1) / 0.6f, 0)) : 1),
                    sway = 0.12f * MathF.Sin(v * 4);
                float side = MathF.Abs(u - sway);
                return (Step(w, w * 0.45f, side), Step(w * 0.75f, 0, side) * Step(0.7f, -0.5f, v));
            }
            case "drop":
            {
                // a round head, and a thin tail behind it
                float head = 0.46f - MathF.Sqrt(u * u + (v - 0.44f) * (v - 0.44f)), tail = v < 0.44f ? 0.46f * MathF.Pow(Math.Max((v + 1) / 1.44f, 0), 1.25f) - MathF.Abs(u) : -1;
                return (Edge(Math.Max(head, tail) * 1.5f), Step(0.3f, 0, MathF.Abs(u + 0.14f) + MathF.Abs(v - 0.56f)) * 0.8f);
            }
            case "shard":
                return (Edge(Math.Min(0.75f - u * 0.4f - v * 0.8f, Math.Min(0.7f + u * 0.9f - v * 0.15f, 0.6f + v * 0.95f - u * 0.5f))),
                u > 0.1f * v ? 0.8f : 0);
            case "chip": return (Edge(Math.Min(Math.Min(Math.Min(0.7f - u + v * 0.2f, 0.7f + u), Math.Min(0.5f - v, 0.55f + v - u * 0.25f)), Math.Min(0.62f - u * 0.6f - v * 0.8f, 0.66f + u * 0.7f + v * 0.7f))), 0);
            case "cloth":
            {
                // a strip that the air bends, with a torn hem and a few threads that hang from it
                float bent = Bent(u, v), hem = -0.42f - 0.26f * MathF.Abs((bent * 1.9f + 10.2f) % 1 * 2 - 1) - 0.1f * MathF.Sin(bent * 5);
                float strip = Math.Min(Math.Min(0.5f - 0.1f * v - MathF.Abs(bent) + 0.05f * MathF.Sin(v * 8), 0.66f + 0.12f * MathF.Sin(bent * 6) - v), v - hem);
                float threads = Math.Min(0.045f - MathF.Abs(MathF.Abs(bent + 0.06f) - 0.24f), Math.Min(-v, v + 0.86f));
                // it rises from its edge, so that a coat worn more leaves a dark hem
                float deep = Math.Max(strip, threads);
                return (Edge(deep) * (0.35f + 0.65f * Math.Clamp(deep / 0.25f, 0, 1)), 0);
            }
            case "hat":
            {
                // a crown with a band over a wide brim
                float crown = Math.Min(0.56f - MathF.Sqrt(u * u + (v + 0.05f) * (v + 0.05f) * 0.75f), v + 0.3f), brim = 0.13f - MathF.Max(MathF.Abs(v + 0.3f), (MathF.Abs(u) - 0.72f) * 0.6f);
                return (Edge(Math.Max(crown, brim)), v is > -0.17f and < 0.02f ? 0.9f : 0);
            }
            case "bone":
            {
                // a shaft between two pairs of knobs
                float end = MathF.Abs(v) - 0.66f, side = MathF.Abs(u) - 0.2f;
                return (Edge(Math.Max(0.25f - MathF.Sqrt(end * end + side * side), Math.Min(0.15f - MathF.Abs(u), 0.66f - MathF.Abs(v)))), u > 0.05f ? 0 : 0.7f);
            }
            case "shoe":
            {
                // a shaft, a round toe and a sole
                float toe = 0.4f - MathF.Sqrt((u - 0.36f) * (u - 0.36f) * 0.75f + (v + 0.32f) * (v + 0.32f)), shaft = Math.Min(0.32f - MathF.Abs(u + 0.38f), 0.62f - MathF.Abs(v - 0.06f));
                return (Edge(Math.Min(Math.Max(toe, shaft), v + 0.56f)), v < -0.4f ? 1 : v > 0.48f ? 0.6f : 0);
            }
            case "feather":
            {
                float vane = 0.34f * MathF.Sqrt(Math.Max(1 - v * v, 0)) * (1 - 0.3f * v), quill = MathF.Abs(u - 0.1f * v * v);
                return (Edge(Math.Max(v > -0.55f ? vane - quill : -1, Math.Min(0.05f - quill, 0.95f - MathF.Abs(v)))), quill < 0.06f ? 1 : u > 0 ? 0.35f : 0);
            }
            case "box": return (Edge(0.85f - Math.Max(MathF.Abs(u), MathF.Abs(v))), 0);
            case "plus":
            {
                float arm = Math.Min(MathF.Abs(u), MathF.Abs(v)), reach = Math.Max(MathF.Abs(u), MathF.Abs(v));
                return (Edge(0.27f - arm) * Edge(0.85f - reach), Edge(0.15f - arm) * 0.5f);
            }
            case "bolt":
            {
                // no two of its bends are alike, and two twigs leave it
                float away = Math.Min(Jag(u, v, bends), Math.Min(Jag(u, v, leftTwig), Jag(u, v, rightTwig))), ends = Step(1, 0.7f, MathF.Abs(v));
                float near = Step(0.13f, 0.045f, away / Math.Max(ends, 0.3f));
                return (Math.Max(near, 0.35f * Step(0.32f, 0.02f, away) * ends), Step(0.1f, 0.02f, away));
            }
            case "flash":
            {
                float spikes =
                    0.3f + 0.68f * MathF.Pow(MathF.Abs(MathF.Cos(angle * 3.5f + 0.4f * MathF.Sin(angle * 2))), 5) * (0.7f + 0.3f * MathF.Cos(angle * 3));
                return (Step(spikes, spikes * 0.5f, r), Step(spikes * 0.8f, 0.1f, r));
            }
            case "streak": return (Step(1, 0, MathF.Abs(u)) * Step(1, 0.2f, MathF.Abs(v)), Step(0.4f, 0, MathF.Abs(u)) * Step(0.8f, 0, MathF.Abs(v)));
            case "line": return (Step(1, 0.55f, MathF.Abs(u)), Step(0.5f, 0, MathF.Abs(u)) * 0.5f);
            case "splat":
            {
                float inside = Splat(u, v);
                float shine = Step(0.34f, 0.05f, MathF.Sqrt((u + 0.16f) * (u + 0.16f) * 0.6f + (v - 0.2f) * (v - 0.2f) * 2.4f));
                return (Edge(inside * 1.4f), Math.Max(shine * 0.5f, Step(0.16f, 0.02f, inside) * Step(-0.2f, 0.9f, v - u) * 0.3f));
            }
            case "leaf": return (Edge((0.5f * MathF.Cos(v * 1.5f) - MathF.Abs(u)) * 1.3f) * Edge(0.95f - MathF.Abs(v)), u > 0 ? 0.25f : 0);
            case "coin": return (Edge(0.88f - r), Step(0.1f, 0.04f, MathF.Abs(r - 0.65f)) * 0.7f + Step(0.35f, 0.2f, r) * 0.2f);
            case "bubble":
                return (Edge(0.9f - r) * (0.25f + 0.75f * Step(0.5f, 0.95f, r)),
                Step(0.2f, 0, MathF.Sqrt((u + 0.35f) * (u + 0.35f) + (v - 0.4f) * (v - 0.4f))));
            case "ray":
            {
                float w = 0.12f + 0.75f * (v + 1) / 2;
                return (Step(w, w * 0.2f, MathF.Abs(u)) * Step(1, -0.8f, v) * Step(-1, -0.9f, v), 0.2f * Step(0.4f, -1, v));
            }
            // what is out of focus: its edges run out over half of its width
            case "softleaf": return (Step(-0.04f, 0.4f, 0.7f * MathF.Cos(v * 1.55f) * (1 - 0.3f * v) - MathF.Abs(u)), 0.4f * Step(0, 0.4f, u));
            case "softspike":
                return (Step(0, 0.55f, 0.75f * MathF.Sqrt(Math.Max(1 - v, 0) / 2) + 0.1f - MathF.Abs(u)) * Step(-1, -0.8f, v) * Step(1, 0.6f, v),
                    0.6f * Step(0.4f, 0, MathF.Abs(u + 0.15f)));
            // the marks of shots are hard all over, white-hot within, and wear away from their middle
            case "prick" or "bang" or "slap":
            {
                float depth = Depth(name, u, v);
                return (Solid(depth) * (0.35f + 0.65f * Math.Clamp(r + 0.2f * (Cloud(u * 5 + 3, v * 5 + 9) - 0.5f), 0, 1)), Step(0.03f, 0.16f, depth) * Step(0.9f, 0.2f, r));
            }
            // a bright rim all round; what goes first as it wears away is the middle: whoever stands behind is seen through it
            case "burst":
            {
                float depth = Depth(name, u, v);
                return (Solid(depth) * (0.3f + 0.7f * Math.Clamp(1.25f * r + 0.3f * (Cloud(u * 4 + 7, v * 4 + 3) - 0.5f), 0, 1)), Step(0, 0.02f, depth) * Step(0.14f, 0.08f, depth));
            }
            case "puddle" or "puddle2" or "puddle3":
            {
                // a thick edge that glints, and a darker middle through which one sees the floor
                float depth = Depth(name, u, v);
                return (Solid(depth), Step(0.02f, 0.09f, depth) * Step(0.34f, 0.14f, depth) * 1.2f);
            }
            case "gob": return (Solid(Depth(name, u, v)), Wet(Depth(name, u, v)));
            case "crust":
            {
                // a film that one sees through, cracks in it and a rim; what is worn off last is the cracks in its middle
                const float Film = 0.265f, Rim = 0.42f;
                float way = MathF.Atan2(u, v), depth = 0.9f + 0.05f * MathF.Sin(way * 5 + 1) + 0.04f * MathF.Sin(way * 11) - r;
                float crack = Step(0.2f, 0.04f, Crack(u * 3.2f + 20, v * 2.6f + 20)), rim = Step(0.17f, 0.06f, depth);
                float lasts = Math.Max(Film + crack * (0.7f - 0.5f * r), Film + rim * (Rim - Film));
                return (Step(0, 0.05f, depth) * lasts, Math.Max(crack, rim) * 0.8f);
            }
            // dust has no edge: it is thick in the middle of its heap and thins out into the air
            case "roll":
            {
                float depth = Depth(name, u, v), cloud = Cloud(u * 2.2f + 11, v * 2.2f + 5) * 0.65f + Cloud(u * 5 + 2, v * 5 + 9) * 0.35f;
                return (Step(-0.02f, 0.3f, depth + 0.2f * (cloud - 0.6f)) * (0.8f + 0.2f * cloud), 0);
            }
            // a cloud that is torn all round, and ever higher towards its middle: coats that are worn off more lie within the others
            case "blaze" or "blaze2":
            {
                float seed = 3 * name.Length, x = u * 3.2f + seed, y = v * 3.2f + seed;
                float torn = 0.6f * Cloud(x, y) + 0.4f * Cloud(x * 2.3f + 4, y * 2.3f + 9);
                return (Math.Clamp(0.95f - r + 1.15f * (torn - 0.5f), 0, 1) * Step(0.99f, 0.84f, r), 0);
            }
            // a hard star, no two of its points alike, with smaller ones within it
            case "nova":
            {
                float reach = 0.3f;
                for (int i = 0; i < 11; i++)
                {
                    float off = MathF.Abs(MathF.IEEERemainder(angle - i * 0.5712f - 0.13f * MathF.Sin(i * 4.7f), MathF.Tau)), length = i % 2 == 0 ? 0.86f + 0.12f * MathF.Sin(i * 2.9f) : 0.56f + 0.1f * MathF.Sin(i * 3.7f);
                    reach = Math.Max(reach, 0.3f * length / (0.3f + 3.2f * off * length));
                }
                return (Math.Clamp(1 - r / reach, 0, 1), 0);
            }
            // a ball of smoke or fire: thin places tear open, and what is left shrinks
            case "puff" or "tongue":
            {
                float depth = Depth(name, u, v), cloud = Cloud(u * 2.6f + 11, v * 2.6f + 5) * 0.6f + Cloud(u * 6 + 2, v * 6 + 9) * 0.4f;
                return (Solid(depth) * Math.Clamp(0.25f + 0.6f * cloud + 0.7f * Math.Min(depth, 0.5f), 0.25f, 1), Step(0.05f, 0.4f, depth));
            }
            default: return (soft, 0);
        }
    }

    /// <summary>How far inside a shape with volume a point lies; below 0 it is outside.</summary>
    static float Depth(string name, float u, float v)
    {
        switch (name)
        {
            case "drop":
                float head = 0.46f - MathF.Sqrt(u * u + (v - 0.44f) * (v - 0.44f));
                return Math.Max(head, v < 0.44f ? 0.46f * MathF.Pow(Math.Max((v + 1) / 1.44f, 0), 1.25f) - MathF.Abs(u) : -1);
            // nearly round, a little narrower behind
            case "gob": return 0.84f - Distance(u * (1.1f - 0.24f * v), v);
            case "burst":
            {
                // a round splash: fat knobs of all sizes around a ball, and beads that have just left it
                float depth = 0.46f - Distance(u, v);
                for (int i = 0; i < 8; i++)
                {
                    (float sin, float cos) = MathF.SinCos(i * 0.7854f + 0.22f * MathF.Sin(i * 5.1f));
                    float size = 0.15f + 0.07f * MathF.Sin(i * 2.4f + 1), far = 0.58f + 0.1f * MathF.Sin(i * 3.7f);
                    depth = Join(depth, size - Distance(u - far * sin, v - far * cos), 0.2f);
                    if (i % 2 == 0) depth = Math.Max(depth, 0.4f * size - Distance(u - 0.88f * sin - 0.1f * cos, v - 0.88f * cos + 0.1f * sin));
                }
                return depth;
            }
            case "puddle":
            {
                // wide bays, as it is mostly seen from the side, and a few drops beside it
                float way = MathF.Atan2(u, v), r = Distance(u, v);
                float depth = 0.66f + 0.11f * MathF.Sin(way * 3 + 0.7f) + 0.07f * MathF.Sin(way * 5 + 2) + 0.03f * MathF.Sin(way * 9) - r;
                depth = Math.Max(depth, 0.07f - Distance(u - 0.9f, v - 0.2f));
                return Math.Max(depth, 0.09f - Distance(u + 0.86f, v + 0.34f));
            }
            case "puddle2":
            {
                // three pools that have run into one, and one that has not
                float depth = Join(0.46f - Distance(u + 0.2f, v * 0.8f - 0.1f), 0.28f - Distance(u - 0.38f, v * 0.7f + 0.34f), 0.2f);
                depth = Join(depth, 0.17f - Distance(u + 0.68f, v * 0.7f + 0.42f), 0.2f);
                return Math.Max(depth, 0.15f - Distance(u - 0.76f, v * 0.6f - 0.34f));
            }
            case "puddle3":
            {
                // thrown: thick at one end, thin at the other, and ever smaller drops beyond that
                float depth = Join(0.42f - Distance(u + 0.42f, v * 0.8f), 0.16f - Distance((u - 0.16f) * 0.5f, v * 0.8f - 0.12f), 0.3f) + 0.05f * MathF.Sin(u * 9 + 4 * v);
                depth = Math.Max(depth, 0.11f - Distance(u - 0.64f, v * 0.7f + 0.06f));
                return Math.Max(depth, 0.07f - Distance(u - 0.88f, v * 0.7f - 0.16f));
            }
            case "prick":
                // a glint: four thin points of which one is the longest, and four short ones between them
                return Math.Max(Glint(u * 1.1f, v > 0 ? v : v * 1.35f), Glint((u + v) * 1.25f, (u - v) * 1.25f));
            case "bang":
            {
                // a thin ring of fire, torn into licks that blow outwards, no two of one length
                float way = MathF.Atan2(u, v), r = Distance(u, v), licks = 0;
                for (int i = 0; i < 17; i++)
                {
                    float off = MathF.IEEERemainder(way - i * 0.3696f - 0.12f * MathF.Sin(i * 4.7f) - 0.35f * (r - 0.6f), MathF.Tau);
                    licks = Math.Max(licks, (0.2f + 0.15f * MathF.Sin(i * 2.9f)) * Math.Max(1 - MathF.Abs(off) * 6.5f, 0));
                }
                return Math.Min(0.64f + licks - r, r - 0.54f - 0.05f * MathF.Sin(way * 3 + 1) - 0.03f * MathF.Sin(way * 7));
            }
            case "slap":
            {
                // two flat wings along the ground, and short teeth that stand up from them
                float wing = 0.24f * (1 - MathF.Sqrt(MathF.Abs(u))) - MathF.Abs(v + 0.3f), depth = Math.Max(wing, 0.26f - Distance(u * 0.8f, v + 0.3f));
                for (int i = 0; i < 7; i++)
                {
                    float x = (i - 3) * 0.2f, high = 0.95f - 0.24f * MathF.Abs(i - 3) + 0.16f * MathF.Sin(i * 2.9f), t = (v + 0.35f) / high;
                    depth = Math.Max(depth, t is > 0 and < 1 ? 0.1f * (1 - t) - MathF.Abs(u - x * (1 + 0.6f * t)) : -1);
                }
                return depth;
            }
            case "puff":
            {
                // one large ball, and smaller ones that bulge out of it
                float depth = 0.56f - Distance(u + 0.05f, v + 0.06f);
                for (int i = 0; i < 6; i++)
                {
                    float way = i * 1.047f + 0.3f * MathF.Sin(i * 3.1f), size = 0.31f + 0.09f * MathF.Sin(i * 2.3f), far = 0.9f - size;
                    depth = Join(depth, size - Distance(u - far * MathF.Sin(way), v - far * MathF.Cos(way)), 0.2f);
                }
                return depth;
            }
            case "roll":
            {
                // dust: a soft heap with few bulges
                float depth = 0.6f - Distance(u * 0.9f, v + 0.14f);
                depth = Join(depth, 0.4f - Distance(u - 0.46f, v + 0.16f), 0.25f);
                depth = Join(depth, 0.36f - Distance(u + 0.5f, v - 0.08f), 0.25f);
                return Join(depth, 0.4f - Distance(u - 0.1f, v - 0.3f), 0.3f);
            }
            case "tongue":
            {
                // a fat root, and three points that lick to different heights
                float depth = 0.42f - MathF.Sqrt(u * u + (v + 0.5f) * (v + 0.5f));
                depth = Join(depth, Lick(u - 0.02f, v, 0.34f, 0.95f));
                depth = Join(depth, Lick(u + 0.3f, v, 0.2f, 0.35f));
                return Join(depth, Lick(u - 0.32f, v, 0.19f, 0.1f));
            }
            default: return -1;
        }
    }

    /// <summary>Inside four points whose sides bend inwards.</summary>
    static float Glint(float u, float v)
    {
        float sides = MathF.Sqrt(MathF.Abs(u)) + MathF.Sqrt(MathF.Abs(v));
        return (0.98f - sides) * 0.42f;
    }

    /// <summary>A flame's point, bent as by a draught.</summary>
    static float Lick(float u, float v, float root, float top)
    {
        float t = Math.Clamp((v + 0.6f) / (top + 0.6f), 0, 1);
        return Math.Min(root * (1 - t * t) - MathF.Abs(u - 0.12f * MathF.Sin(t * 5)), Math.Min(top - v, v + 0.8f));
    }

    /// <summary>How far a point is from a broken line; each third number is how much thinner the line is there.</summary>
    static float Jag(float u, float v, float[] line)
    {
        float least = 2;
        for (int i = 3; i < line.Length; i += 3)
        {
            float x = line[i - 3], y = line[i - 2], wayX = line[i] - x, wayY = line[i + 1] - y;
            float t = Math.Clamp(((u - x) * wayX + (v - y) * wayY) / (wayX * wayX + wayY * wayY), 0, 1);
            least = Math.Min(least, Distance(u - x - t * wayX, v - y - t * wayY) + line[i - 1] + t * (line[i + 2] - line[i - 1]));
        }
        return least;
    }

    static float Distance(float x, float y) => MathF.Sqrt(x * x + y * y);

    /// <summary>The larger of two, with a fillet where they meet.</summary>
    static float Join(float a, float b, float fillet = 0.09f)
    {
        float near = Math.Max(fillet - MathF.Abs(a - b), 0) / fillet;
        return Math.Max(a, b) + near * near * fillet / 4;
    }

    /// <summary>How far a point is from the middle line of a strip of cloth that flies.</summary>
    static float Bent(float u, float v) => u - 0.2f * MathF.Sin(v * 3.2f + 0.4f);

    /// <summary>The way a surface leans at its edge, less towards its middle; 0 for shapes that are flat.</summary>
    static (float X, float Y) Lean(string name, float u, float v)
    {
        const float Near = 0.03f;
        if (name is "smoke" or "smoke2" or "dust")
        {
            // rolls of cloud on a ball
            float seed = name.Length * 3, here = Cloud(u * 3 + seed, v * 3 + seed);
            return (Math.Clamp(0.5f * u + 1.1f * (here - Cloud(u * 3 + 0.3f + seed, v * 3 + seed)), -0.6f, 0.6f),
                Math.Clamp(0.5f * v + 1.1f * (here - Cloud(u * 3 + seed, v * 3 + 0.3f + seed)), -0.6f, 0.6f));
        }
        if (name is "blaze" or "blaze2") return (0.3f * u, 0.3f * v);
        if (name is "chip" or "shard")
        {
            // three faces that meet near its middle
            int face = (int)((MathF.Atan2(u - 0.1f, v + 0.05f) + MathF.PI) / MathF.Tau * 2.999f);
            (float sin, float cos) = MathF.SinCos((face + 0.5f) * MathF.Tau / 3 - MathF.PI);
            return (0.75f * sin, 0.75f * cos);
        }
        // folds run down it
        if (name == "cloth") return (0.1f, 0.75f * MathF.Sin(Bent(u, v) * 8 + v * 2.5f));
        float depth = Depth(name, u, v), round = name switch { "drop" or "gob" => 0.5f, "puff" or "roll" => 0.4f, "puddle" or "puddle2" or "puddle3" => 0.3f, "tongue" or "prick" => 0, "bang" or "slap" => 0.12f, _ => 0.2f };
        if (depth < -0.2f || round == 0) return (0, 0);
        float x = Depth(name, u - Near, v) - Depth(name, u + Near, v), y = Depth(name, u, v - Near) - Depth(name, u, v + Near), steep = Distance(x, y);
        float lean = Math.Clamp(1 - depth / round, 0, 1) * (name switch { "burst" => 0.3f, "gob" => 0.8f, "puff" => 0.7f, "roll" => 0.8f, _ => 1 }) / Math.Max(steep, 0.02f);
        return (x * lean, y * lean);
    }

    /// <summary>Wide enough for a smooth outline of a shape that is drawn larger than here.</summary>
    static float Solid(float depth) => Math.Clamp(0.5f + depth * Cell / 5, 0, 1);

    /// <summary>Where light can glint: neither at the very edge nor in the middle.</summary>
    static float Wet(float depth) => Step(0.03f, 0.09f, depth) * Step(0.26f, 0.12f, depth);

    /// <summary>How deep a point lies in something wet that was thrown at a wall: a pool, arms that end in drops, and drops that flew on.</summary>
    static float Splat(float u, float v)
    {
        float field = 0.2f / (u * u + v * v + 0.02f);
        for (int i = 0; i < 9; i++)
        {
            float way = i * 0.698f + 0.22f * MathF.Sin(i * 5.1f), far = 0.62f + 0.2f * MathF.Sin(i * 2.4f + 1), size = 0.0075f + 0.0045f * MathF.Cos(i * 3.7f);
            float x = u - far * MathF.Sin(way), y = v - far * MathF.Cos(way), neckX = u - far * 0.62f * MathF.Sin(way), neckY = v - far * 0.62f * MathF.Cos(way);
            field += size / (x * x + y * y + 0.002f) + 0.0035f / (neckX * neckX + neckY * neckY + 0.004f);
        }
        return (field - 1.25f) * 0.3f;
    }

    static float Edge(float inside) => Math.Clamp(inside * Cell / 2.6f, 0, 1);

    /// <summary>Smooth from 0 at `from` to 1 at `to`.</summary>
    static float Step(float from, float to, float x) => from == to ? x > to ? 1 : 0 : Blend.Soft((x - from) / (to - from));

    /// <summary>How much farther the second nearest of scattered points is than the nearest: 0 halfway between two.</summary>
    static float Crack(float x, float y)
    {
        float first = 9, second = 9;
        for (int i = (int)x - 1; i <= (int)x + 1; i++)
            for (int k = (int)y - 1; k <= (int)y + 1; k++)
            {
                float far = Distance(i + Noise.Of(i, k) - x, k + Noise.Of(k + 50, i) - y);
                (first, second) = (Math.Min(first, far), Math.Min(second, Math.Max(first, far)));
            }
        return second - first;
    }

    static float Cloud(float x, float y)
    {
        float i = MathF.Floor(x), k = MathF.Floor(y), u = x - i, v = y - k;
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        static float At(float a, float b) => Noise.Of((int)a, (int)b);
        return (At(i, k) * (1 - u) + At(i + 1, k) * u) * (1 - v) + (At(i, k + 1) * (1 - u) + At(i + 1, k + 1) * u) * v;
    }
}
