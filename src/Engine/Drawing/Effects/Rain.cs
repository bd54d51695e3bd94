using System.Numerics;

namespace Nightward.Engine;

/// <summary>Rain and snow around the viewer, as heavy as the air says. Drops splash on whatever lies uppermost, and none falls under a roof.</summary>
public sealed class Rain : Renderer
{
    const int Streaks = 330, Splashes = 70, Flakes = 420;
    const float Speed = 9.5f, High = 5;

    static readonly int streak = Marks.Find("streak"), ring = Marks.Find("ring"), drop = Marks.Find("glow");

    /// <summary>How far from the viewer it begins: nearer is a room, through whose windows one sees it.</summary>
    public float From = float.MinValue;

    internal override void AddQuads()
    {
        var air = Atmosphere.Now;
        if (air.Rain + air.Snow <= 0 || Painter.Viewer is not { } camera) return;
        Vector3 eye = camera.Object.Position;
        float wide = camera.Size * camera.Aspect * 2 + 1, time = (float)(Clock.Time % 1000);
        Shelter.Find(eye, wide, air.Ground);
        Vector3 way = Vector3.Normalize(new(-0.4f * air.Wind - 0.05f, -1, 0));
        for (int i = 0; i < Streaks * air.Rain; i++)
        {
            // some fall before the viewer's eyes, the others far behind the street
            bool near = i % 3 == 0;
            float z = near ? -1.2f - 1.2f * Noise.Of(i, 1) : 1.8f + 6 * Noise.Of(i, 1), size = near ? 1 : 0.8f,
                w = wide * (near ? 1 : 1.7f), h = High * (near ? 1 : 1.5f);
            float fallen = time * Speed * (0.9f + 0.2f * Noise.Of(i, 2)) + Noise.Of(i, 3) * h;
            int round = (int)(fallen / h);
            float y = eye.Y + h / 2 - fallen % h, x = eye.X + Wrap(Noise.Of(i, 4 + round) * w - eye.X, w) + way.X / way.Y * (y - eye.Y);
            Vector3 middle = new(x, y, z);
            if (z < From || IsDry(camera, middle)) continue;
            Vector3 along = way * (0.1f + 0.14f * Noise.Of(i, 5)) * size, side = new Vector3(-way.Y, way.X, 0) * 0.006f * size;
            var light = Lights.At(middle);
            LooseQuads.Add(middle, side, along, streak,
                new Color(0.35f + 0.3f * light.X, 0.42f + 0.3f * light.Y, 0.6f + 0.25f * light.Z, near ? 0.42f : 0.3f), 0.6f);
        }
        for (int i = 0; i < Flakes * air.Snow; i++) Flake(i, time, camera, wide, air.Wind);
        if (air.Ground != 0)
            for (int i = 0; i < Splashes * air.Rain; i++) Splash(i, time, eye, wide, air.Ground);
    }

    /// <summary>Each has a place in the world, so that who climbs passes them.</summary>
    void Flake(int i, float time, Camera camera, float wide, float wind)
    {
        Vector3 eye = camera.Object.Position;
        bool near = i % 4 == 0;
        float z = near ? -1.1f - 1.5f * Noise.Of(i, 1) : 0.4f + 4 * Noise.Of(i, 1), w = wide * (near ? 1 : 1.4f), pace = 0.35f + 0.3f * Noise.Of(i, 2);
        float x = Noise.Of(i, 4) * w - time * wind * pace + 0.08f * MathF.Sin(time * 3 * pace + i), y = Noise.Of(i, 3) * High - time * pace;
        Vector3 at = new(eye.X + Wrap(x - eye.X, w), eye.Y + Wrap(y - eye.Y, High), z);
        if (z < From || IsDry(camera, at)) return;
        float size = 0.016f + 0.02f * Noise.Of(i, 5);
        var light = Lights.At(at);
        LooseQuads.Add(at, new(size, 0, 0), new(0, size, 0), drop,
            new Color(0.7f + 0.25f * light.X, 0.78f + 0.2f * light.Y, 0.9f + 0.1f * light.Z, 0.85f), 0.4f);
    }

    static void Splash(int i, float time, Vector3 eye, float wide, int ground)
    {
        const float Life = 0.26f;
        float age = time / Life + Noise.Of(i, 7);
        int round = (int)age;
        float t = age - round, x = eye.X + (Noise.Of(i, round) - 0.5f) * wide;
        if (!Rays.Cast(new(x, eye.Y + 4, 0), -Vector3.UnitY, 7, ground, out var hit) || Shelter.Covers(x, hit.Point.Y)) return;
        Vector3 at = new(x, hit.Point.Y + 0.008f, -0.8f + 1.6f * Noise.Of(i, round + 99));
        var light = Lights.At(at);
        var color = new Color(0.3f + 0.35f * light.X, 0.36f + 0.35f * light.Y, 0.5f + 0.3f * light.Z, 0.5f * (1 - t));
        float radius = 0.015f + 0.045f * t;
        LooseQuads.Add(at, new(radius, 0, 0), new(0, 0, radius), ring, color, 0.5f);
        for (int k = -1; k <= 1; k++)
            LooseQuads.Add(at + new Vector3(k * 0.035f * t, 0.16f * t * (1 - t) * (k == 0 ? 1.3f : 1), 0),
                new(0.006f, 0, 0), new(0, 0.006f, 0), drop, color, 0.5f);
    }

    static bool IsDry(Camera camera, Vector3 drop)
    {
        Vector2 seen = camera.InFocus(drop);
        return Shelter.Covers(seen.X, seen.Y);
    }

    static float Wrap(float x, float w) => x - MathF.Floor(x / w) * w - w / 2;
}
