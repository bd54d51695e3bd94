using System.Numerics;

namespace Nightward.Engine;

/// <summary>What a file in content/effects says.</summary>
sealed class EffectRecipe
{
    readonly record struct Flash(Vector3 At, Color Color, float Reach, float From, float Life, float Flicker);

    /// <summary>A flash of power 1 against a lamp.</summary>
    const float Strength = 0.4f;

    static readonly Dictionary<string, EffectRecipe?> read = [];

    readonly List<Emitter> emitters = [];
    readonly List<Flash> lights = [];

    /// <summary>0 for one that goes on until it is hidden.</summary>
    internal float Duration { get; private set; }
    internal float StartLifetime => emitters.Count > 0 ? emitters[0].StartLifetime : 0;

    /// <summary>Some of its particles stay where they were born while the object moves on.</summary>
    internal bool Stays { get; private set; }

    /// <summary>A missing or mistaken one gives none and a log line.</summary>
    internal static EffectRecipe? Find(string name)
    {
        if (read.TryGetValue(name, out var known)) return known;
        try
        {
            if (Content.Exists($"effects/{name}.effect")) return read[name] = new EffectRecipe($"effects/{name}.effect");
            Log.Error($"no effect \"{name}\"");
        }
        catch (ContentError error) { Log.Error(error.Message); }
        return read[name] = null;
    }

    internal static void Forget() => read.Clear();

    EffectRecipe(string file)
    {
        float time = 0, end = 0;
        bool endless = false;
        Content.ReadEach(ContentLine.Read(file), line =>
        {
            switch (line.Word)
            {
                case "time":
                    time = line.Value("seconds");
                    line.End();
                    break;
                case "emit":
                    var emitter = new Emitter(line, emitters.Count);
                    emitters.Add(emitter);
                    Stays |= emitter.Stays;
                    endless |= emitter.End == 0;
                    end = MathF.Max(end, emitter.End);
                    break;
                case "coat":
                    if (emitters.Count == 0) throw line.Error("\"coat\" belongs behind the \"emit\" whose particles it covers");
                    emitters.Add(emitters[^1].Coat(line));
                    break;
                case "light":
                    var color = line.Color("colour");
                    float power = line.Value("power", 1), life = line.Value("life", 0);
                    endless |= life == 0;
                    lights.Add(new(line.Point("at", Vector3.Zero), new(color.R * power, color.G * power, color.B * power),
                        line.Value("reach", 1), line.Value("from", 0), life, line.Value("flicker", 0)));
                    line.End();
                    break;
                default: throw line.Error($"unknown word \"{line.Word}\": write time, emit, coat or light");
            }
        });
        Duration = time > 0 ? time : endless ? 0 : end;
    }

    internal void AddLights(in Matrix4x4 place, float scale, float time)
    {
        foreach (var l in lights)
        {
            float age = time - l.From, left = l.Life == 0 ? 1 : 1 - age / l.Life, strength = left * Strength;
            if (age >= 0 && left > 0)
                Lights.Add(Vector3.Transform(l.At, place), new(l.Color.R * strength, l.Color.G * strength, l.Color.B * strength), l.Reach * scale, l.Flicker);
        }
    }

    internal void Draw(Effect effect, in Matrix4x4 place, float time, int seed)
    {
        foreach (var emitter in emitters) emitter.Draw(effect, place, time, seed);
    }
}
