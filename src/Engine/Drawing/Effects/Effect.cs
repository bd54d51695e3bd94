using System.Numerics;

namespace Nightward.Engine;

/// <summary>A particle effect from content/effects. It starts anew each time it is shown.</summary>
public sealed class Effect : Renderer, IAnimated, INamesContent
{
    const int Places = 64;
    const float EveryStep = 1 / 30f;

    static int lastSeed;

    string name = "";
    EffectRecipe? recipe;
    int seed, steps;
    float leaves, leaving;
    Vector3[]? path;   // where the object was, for particles that stay behind

    /// <summary>Name of the recipe below content/effects.</summary>
    [Authored]
    public string Recipe
    {
        get => name;
        set
        {
            name = value;
            // now, so that no first shot waits for a file
            recipe = name.Length > 0 ? EffectRecipe.Find(name) : null;
        }
    }

    /// <summary>Switches the object off when the effect is over, which gives a pooled copy back.</summary>
    public bool HideAtEnd = true;

    /// <summary>Goes on at time scale 0, as the interface does.</summary>
    public bool RealTime;

    /// <summary>How large each particle is against what the recipe says. They stay where they are.</summary>
    [NotAuthored] public float Grain = 1;

    /// <summary>The part of its particles that is to be seen, of those that come all at once. One of each kind always is.</summary>
    [NotAuthored] public float Share = 1;

    /// <summary>Colours those particles that take on what they come from, until it is shown again.</summary>
    [NotAuthored] public Color Own = Color.White;

    /// <summary>The same for those that are what flows in it.</summary>
    [NotAuthored] public Color Wet = Color.White;

    /// <summary>The gun that it comes out of: wherever his own weight throws who holds that, it is seen at its end.</summary>
    [NotAuthored] public Figure? Gun;

    /// <summary>Seconds since it was shown.</summary>
    public float Time { get; private set; }

    /// <summary>Seconds from start to end; 0 for one that goes on until it is hidden.</summary>
    public float Duration => recipe?.Duration ?? 0;

    /// <summary>What is still to be seen of it: 1 until it leaves.</summary>
    internal float Left => leaving > 0 ? Math.Clamp((leaves - Time) / leaving, 0, 1) : 1;

    /// <summary>Life of its particles as they start.</summary>
    public float StartLifetime => recipe?.StartLifetime ?? 0;

    public string? Unresolved() => name.Length == 0 || recipe is not null ? null : $"no effect \"{name}\"{Spelling.Hint(name, Content.Names("effects", ".effect"))} can be read in content/effects";

    public override void Shown() => Restart();

    public void Restart()
    {
        Time = 0;
        steps = 0;
        leaving = 0;
        Own = Wet = Color.White;
        seed = ++lastSeed * 7;
    }

    /// <summary>Nothing of it is seen for so long, in real time: what it comes from is still on its way.</summary>
    public void Await(float seconds) => Time = -seconds;

    /// <summary>It fades or melts away, and is over after this time.</summary>
    public void Leave(float seconds)
    {
        if (leaving > 0) return;
        leaving = seconds;
        leaves = Time + seconds;
    }

    public void Animate(float delta, float realDelta) => Advance(RealTime || Time < 0 ? realDelta : delta);

    /// <summary>Moves it on by this much, also when time stands still.</summary>
    public void Advance(float seconds)
    {
        Time += seconds;
        if (recipe is not { } r) return;
        if (r.Stays && Time >= 0) Remember();
        if (HideAtEnd && r.Duration > 0 && Time >= r.Duration || leaving > 0 && Time >= leaves) Object.On = false;
    }

    void Remember()
    {
        path ??= new Vector3[Places];
        int now = (int)(Time / EveryStep);
        if (steps == 0 || now - steps >= Places) Array.Fill(path, Object.Position);
        for (; steps <= now; steps++) path[steps % Places] = Object.Position;
    }

    /// <summary>From where the object is now to where it was so many seconds ago.</summary>
    internal Vector3 Moved(float ago)
    {
        if (path is null || steps == 0) return Vector3.Zero;
        return path[(steps - 1 + Places - Math.Clamp((int)(ago / EveryStep), 0, Math.Min(steps, Places) - 1)) % Places] - Object.Position;
    }

    internal override void AddLights()
    {
        if (Time >= 0) recipe?.AddLights(Object.Matrix, Object.Scale.Y, Time);
    }

    internal override void AddQuads() => recipe?.Draw(this, Gun ? Gun!.Seen(Object) : Object.Matrix, Time, seed);

    /// <summary>The colour with the tint and with what the material says.</summary>
    internal Color Shade(Color color, float alpha)
    {
        var c = color * Tint;
        if (Material is { } m)
        {
            if (m.Has("_HDR")) c *= m.GetFloat("_HDR");
            if (m.GetFloat("_Add") > 0 && m.GetColor("_HighLightColor") is var light) c = new(c.R + light.R, c.G + light.G, c.B + light.B, c.A);
            if (m.Has("_AlphaValaue")) alpha *= m.GetFloat("_AlphaValaue");
        }
        return c.WithAlpha(c.A * alpha);
    }
}
