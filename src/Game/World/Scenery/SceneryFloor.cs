using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What one walks on, and the edge that it ends with toward the viewer: each neighbourhood has its own. It has its own chances, so that no house moves with it.</summary>
sealed class SceneryFloor(SceneryTheme theme, SceneryPen pen, int seed)
{
    /// <summary>The first of both leave a street to its stones or planks.</summary>
    internal static readonly string[] Kinds = ["", "boards", "bricks", "cobbles", "checks", "plates", "grating", "mats", "combs", "snow"],
        Edges = ["", "beam", "steel", "bricks", "frieze", "carved", "brass", "snow"];

    readonly Pattern chance = new(seed * 31 + 7);
    float left, right, y, front, back;
    Color color;

    float Between(float a, float b) => a + (b - a) * chance.Unit();

    /// <summary>Darker the farther back it lies.</summary>
    Color Far(Color c, float z) => SceneryPen.Times(c, 1 - 0.16f * (z - front));

    void Lay(float a, float b, float near, float far, float tone, float lift = 0)
    {
        var c = SceneryPen.Times(color, tone);
        pen.Top(MathF.Max(a, left), MathF.Min(b, right), y + lift, near, far, Far(c, near), Far(c, far));
    }

    internal void Draw(string kind, float from, float to, float top, float near, float far, Color paint)
    {
        (left, right, y, front, back, color) = (from, to, top, near, far, paint);
        Lay(left, right, front, back, kind is "cobbles" or "combs" or "grating" or "plates" ? 0.42f : kind is "snow" ? 1 : 0.6f, -0.004f);
        switch (kind)
        {
            case "boards": Rows(0.25f, 1.3f, 2.6f, 0.028f, 0.18f); break;
            case "bricks": Rows(0.27f, 0.42f, 0.46f, 0.03f, 0.14f); break;
            case "cobbles": Cobbles(); break;
            case "checks": Checks(); break;
            case "plates": Plates(); break;
            case "grating": Grating(); break;
            case "mats": Mats(); break;
            case "combs": Combs(); break;
            case "snow": Snow(); break;
        }
        if (theme.Runner is { } runner && near < SceneryGround.Front + 0.01f) Runner(runner);
    }

    /// <summary>Along the way, each row beginning elsewhere.</summary>
    void Rows(float deep, float shortest, float longest, float joint, float vary)
    {
        int i = 0;
        for (float z = front; z < back - 0.02f; z += deep, i++)
            for (float x = left - (i % 2 == 0 ? 0 : shortest / 2); x < right - 0.01f;)
            {
                float next = x + Between(shortest, longest);
                if (right - next < shortest / 3) next = right;
                Lay(x + (x > left ? 0.008f : 0), next, z + joint, MathF.Min(z + deep, back), Between(1 - vary, 1 + vary));
                x = next;
            }
    }

    /// <summary>Round heads, worn bright, each in its dark joint.</summary>
    void Cobbles()
    {
        const float Deep = 0.36f;
        int i = 0;
        for (float z = front; z < back - 0.1f; z += Deep, i++)
            for (float x = left + (i % 2 == 0 ? 0 : 0.12f); x < right - 0.05f;)
            {
                float wide = MathF.Min(Between(0.17f, 0.3f), right - x), cut = wide * 0.16f, tone = Between(0.78f, 1.14f), end = MathF.Min(z + Deep - 0.05f, back);
                var stone = SceneryPen.Times(color, tone);
                pen.Corners(new(x + cut, y, z + 0.02f), new(x + wide - cut, y, z + 0.02f), new(x + wide - 0.022f, y, end), new(x + 0.006f, y, end), Vector3.UnitY, Far(stone, z), Far(SceneryPen.Times(stone, 0.86f), end), 0);
                x += wide;
            }
    }

    /// <summary>Light and dark by turns.</summary>
    void Checks()
    {
        const float Deep = 0.42f;
        int count = Math.Max((int)MathF.Round((right - left) / 0.4f), 1), i = 0;
        float wide = (right - left) / count;
        for (float z = front; z < back - 0.02f; z += Deep, i++)
            for (int k = 0; k < count; k++)
                Lay(left + k * wide + 0.007f, left + (k + 1) * wide - 0.007f, z + 0.025f, MathF.Min(z + Deep, back), ((i + k) % 2 == 0 ? 1.06f : 0.76f) * Between(0.95f, 1.05f));
    }

    /// <summary>Steel with a tread, bolted down at its corners.</summary>
    void Plates()
    {
        int count = Math.Max((int)MathF.Round((right - left) / 1.33f), 1);
        float wide = (right - left) / count, deep = (back - front) / 2;
        for (int row = 0; row < 2; row++)
            for (int k = 0; k < count; k++)
            {
                float x = left + k * wide, z = front + row * deep, tone = Between(0.9f, 1.06f);
                Lay(x + 0.012f, x + wide - 0.012f, z + 0.05f, z + deep - 0.03f, tone);
                for (int i = 0; i < 12; i++)
                {
                    float at = x + (i % 6 + (i < 6 ? 0.35f : 0.65f)) * wide / 6, line = z + (i < 6 ? 0.38f : 0.72f) * deep;
                    Lay(at - 0.07f, at + 0.07f, line, line + 0.1f, tone * 1.24f, 0.002f);
                }
                foreach (float at in new[] { x + 0.06f, x + wide - 0.085f }) Lay(at, at + 0.025f, z + 0.12f, z + 0.2f, tone * 0.5f, 0.002f);
            }
    }

    /// <summary>Bars over the dark, in frames.</summary>
    void Grating()
    {
        int count = Math.Max((int)MathF.Round((right - left) / 0.1f), 1);
        float wide = (right - left) / count;
        for (int k = 0; k < count; k++) Lay(left + k * wide, left + k * wide + (k % 10 == 0 ? 0.07f : 0.045f), front, back, k % 10 == 0 ? 1.1f : 0.85f);
        foreach (float z in new[] { front, (front + back) / 2, back - 0.16f }) Lay(left, right, z, z + 0.12f, 1.05f, 0.002f);
    }

    /// <summary>Straw in borders of cloth.</summary>
    void Mats()
    {
        int count = Math.Max((int)MathF.Round((right - left) / 1.33f), 1), i = 0;
        float wide = (right - left) / count, deep = (back - front) / 3;
        for (float z = front; i < 3; z += deep, i++)
            for (int k = 0; k < count; k++)
            {
                float x = left + (k + (i % 2 == 0 ? 0 : 0.5f)) * wide, tone = Between(0.93f, 1.07f);
                if (i % 2 == 1 && k == 0) Lay(left, left + wide / 2 - 0.03f, z + 0.05f, z + deep - 0.05f, tone);
                Lay(x + 0.03f, x + wide - 0.03f, z + 0.05f, z + deep - 0.05f, tone);
                for (int line = 1; line < 3; line++) Lay(x + 0.03f, x + wide - 0.03f, z + line * deep / 3, z + line * deep / 3 + 0.02f, tone * 0.9f, 0.002f);
            }
    }

    /// <summary>Six sides each; some shine like honey.</summary>
    void Combs()
    {
        const float Deep = 0.6f;
        int count = Math.Max((int)MathF.Round((right - left) / 0.8f), 1) * 2;
        float step = (right - left) / count, half = step / 1.5f - 0.012f;
        for (int i = 0; i < count; i++)
            for (float z = front - (i % 2 == 0 ? 0 : Deep / 2); z < back - 0.05f; z += Deep)
            {
                var c = SceneryPen.Times(color, chance.Unit() < 0.12f ? 1.32f : Between(0.86f, 1.1f));
                float x = left + (i + 0.5f) * step, middle = z + Deep / 2;
                if (z >= front) Half(x, z + 0.025f, middle, half / 2, half, c);
                if (middle < back) Half(x, middle, MathF.Min(z + Deep - 0.025f, back), half, half / 2, c);
            }

        void Half(float x, float near, float far, float first, float last, Color c) =>
            pen.Corners(At(x - first, near), At(x + first, near), At(x + last, far), At(x - last, far), Vector3.UnitY, Far(c, near), Far(c, far), 0);

        Vector3 At(float x, float z) => new(Math.Clamp(x, left, right), y, z);
    }

    /// <summary>Trodden down in the middle, where the stones come through, and soft at its sides.</summary>
    void Snow()
    {
        const float Step = 0.5f;
        for (float x = left; x < right - 0.01f; x += Step)
        {
            float end = MathF.Min(x + Step, right);
            var packed = SceneryPen.Times(color, 0.8f);
            pen.Corners(new(x, y, Path(x, -0.4f)), new(end, y, Path(end, -0.4f)), new(end, y, Path(end, 0.45f)), new(x, y, Path(x, 0.45f)), Vector3.UnitY, packed, SceneryPen.Times(packed, 0.85f), 0);
            if (chance.Unit() < 0.45f)
            {
                float at = Between(x, end - 0.2f), z = Between(-0.3f, 0.2f);
                Lay(at, at + Between(0.18f, 0.32f), z, z + Between(0.12f, 0.2f), 0.55f, 0.003f);
            }
        }

        static float Path(float x, float z) => z + 0.06f * MathF.Sin(x * 2.3f + z * 9) + 0.04f * MathF.Sin(x * 5.1f);
    }

    /// <summary>A carpet, or a line painted along the way.</summary>
    void Runner(Color runner)
    {
        float near = 0.1f - theme.RunnerWide / 2, far = 0.1f + theme.RunnerWide / 2;
        pen.Top(left, right, y + 0.004f, near, far, runner, SceneryPen.Times(runner, 0.8f));
        if (theme.RunnerWide < 0.4f) return;
        var hem = Color.Blend(runner, theme.Kerb, 0.55f);
        foreach (float z in new[] { near + 0.06f, far - 0.12f }) pen.Top(left, right, y + 0.006f, z, z + 0.06f, hem, hem);
    }

    /// <summary>How high a street's is: a plate of steel is thin and lies over a shadow, a beam is thicker than any kerb.</summary>
    internal static float High(string kind) => kind switch { "steel" => 0.085f, "brass" => 0.1f, "beam" => 0.21f, "frieze" => 0.185f, _ => 0.16f };

    /// <summary>So high from the floor down, before z.</summary>
    internal void Edge(string kind, float from, float to, float top, float high, float z, Color paint)
    {
        (left, right, y, color) = (from, to, top, paint);
        pen.Box(left, right, y - high, y + 0.004f, z, z + 0.15f, SceneryPen.Times(color, kind is "steel" or "bricks" ? 0.5f : 0.85f));
        float low = y - high, near = z - 0.004f;
        switch (kind)
        {
            case "beam":
                // the ends of the joists below, and one long split
                Face(0, right - left, high * 0.72f, high, 1.15f);
                Each(0.44f, x => Face(x, x + 0.13f, high * 0.12f, high * 0.62f, Between(0.5f, 0.62f)));
                break;
            case "steel":
                Lip(0.035f, 0.02f, 1.2f);
                Face(0, right - left, 0, 0.028f, 0.9f);
                Each(0.66f, x => Face(x, x + 0.03f, 0.028f, high - 0.035f, 0.85f));
                break;
            case "bricks":
                Each(0.115f, x => Face(x, x + 0.1f, 0.01f, high, Between(0.8f, 1.08f)));
                break;
            case "frieze":
                Lip(0.03f, 0.015f, 1.2f);
                Each(0.24f, x => Diamond(x + 0.12f, low + (high - 0.03f) / 2, 0.085f, (high - 0.03f) * 0.4f, 0.62f));
                break;
            case "carved":
                Lip(0.04f, 0.015f, 1.15f);
                Each(0.2f, x => Scallop(x, x + 0.2f));
                break;
            case "brass":
                Face(0, right - left, high * 0.1f, high * 0.62f, 0.55f);
                Lip(0.022f, 0.012f, 1.5f);
                Each(0.5f, x => Face(x, x + 0.022f, high * 0.28f, high * 0.45f, 1.35f));
                break;
            case "snow":
                Each(0.22f, x => Drift(x, x + 0.22f));
                break;
        }

        void Each(float step, Action<float> draw)
        {
            int count = Math.Max((int)MathF.Round((right - left) / step), 1);
            for (int i = 0; i < count; i++) draw(i * (right - left) / count);
        }

        void Face(float a, float b, float bottom, float head, float tone) =>
            pen.Panel(left + a, MathF.Min(left + b, right), low + bottom, low + head, near, SceneryPen.Times(color, tone * 0.86f), SceneryPen.Times(color, tone));

        void Lip(float thick, float far, float tone) => pen.Box(left, right, y - thick, y + 0.005f, z - far, z + 0.1f, SceneryPen.Times(color, tone));

        void Diamond(float x, float middle, float half, float tall, float tone) =>
            pen.Corners(new(left + x, middle - tall, near), new(left + x + half, middle, near), new(left + x, middle + tall, near), new(left + x - half, middle, near),
                -Vector3.UnitZ, SceneryPen.Times(color, tone), SceneryPen.Times(color, tone * 1.15f), 0);

        // cut out of the board that hangs below the lip
        void Scallop(float a, float b) =>
            pen.Corners(new(left + a + (b - a) * 0.3f, low - 0.03f, near), new(left + b - (b - a) * 0.3f, low - 0.03f, near), new(left + b - 0.012f, low + high * 0.5f, near),
                new(left + a + 0.012f, low + high * 0.5f, near), -Vector3.UnitZ, SceneryPen.Times(color, 0.7f), SceneryPen.Times(color, 0.95f), 0);

        void Drift(float a, float b)
        {
            var white = Color.Blend(color, new(0.86f, 0.9f, 1), 0.5f);
            float deep = Between(0.35f, 0.8f) * high;
            pen.Corners(new(left + a + 0.05f, y - deep, near - 0.012f), new(left + b - 0.05f, y - deep, near - 0.012f), new(left + b, y + 0.012f, near - 0.012f),
                new(left + a, y + 0.012f, near - 0.012f), -Vector3.UnitZ, SceneryPen.Times(white, 0.72f), white, 0);
        }
    }
}
