using Nightward.Engine.Sounds;

namespace Nightward.Engine;

/// <summary>All sound: effects that overlap, and one piece of music. Without a device everything is accepted and nothing is heard.</summary>
public static class Audio
{
    const int MostWaiting = 64;

    static readonly Mixer mixer = new();
    static readonly Dictionary<string, SoundEffect> effects = [];
    static readonly (SoundEffect Effect, float Factor, double Time)[] waiting = new (SoundEffect, float, double)[MostWaiting];
    static int waitingCount;
    static double now;
    static Studio? studio;
    static string? track;
    static bool musicOn = true;
    static Dice dice = new(3);

    /// <summary>For tests: the effects asked for lately.</summary>
    public static AudioLog Recent { get; } = new();

    /// <summary>How many effects were asked for since the program began.</summary>
    internal static long Asked { get; private set; }

    public static bool EffectsOn { get; set; } = true;

    /// <summary>Off stops the music and keeps the track in mind; on starts it again.</summary>
    public static bool MusicOn
    {
        get => musicOn;
        set
        {
            musicOn = value;
            Perform();
        }
    }

    /// <summary>From 0 to 1.</summary>
    public static float EffectVolume
    {
        get => mixer.EffectVolume;
        set => mixer.EffectVolume = Math.Clamp(value, 0, 1);
    }

    /// <summary>From 0 to 1.</summary>
    public static float MusicVolume
    {
        get => mixer.MusicVolume;
        set => mixer.MusicVolume = Math.Clamp(value, 0, 1);
    }

    /// <summary>The track that plays, or would play with the music on.</summary>
    public static string? Track => track;

    /// <summary>Whether there is a recipe for an effect or a track of this name.</summary>
    public static bool Has(string name) => Recipes.EffectNames.Contains(name) || Recipes.TrackNames.Contains(name);

    /// <summary>Opens the device and starts to make the sounds in the background.</summary>
    public static void Open()
    {
        if (studio != null || !Speaker.Open(mixer)) return;
        foreach (string name in Recipes.EffectNames) effects[name] = new SoundEffect(name);
        studio = new Studio(effects.Values, mixer);
        Perform();
    }

    public static void Close()
    {
        if (studio == null) return;
        StopAll();
        studio.Close();
        studio = null;
        Speaker.Close();
        effects.Clear();
    }

    /// <summary>Plays one more copy of an effect, now or after real seconds. The factor comes on top of the effect volume.</summary>
    public static void Play(string effect, float factor = 1, float delay = 0)
    {
        Asked++;
        Recent.Add(effect, factor, delay);
        if (!EffectsOn || !effects.TryGetValue(effect, out SoundEffect? found)) return;
        if (delay <= 0) Start(found, factor);
        else if (waitingCount < MostWaiting) waiting[waitingCount++] = (found, factor, now + delay);
    }

    /// <summary>Changes to another piece of music, or to none. The same piece plays on.</summary>
    public static void Music(string? track)
    {
        Audio.track = track;
        Perform();
    }

    /// <summary>Silence at once: effects, waiting ones and music.</summary>
    public static void StopAll()
    {
        waitingCount = 0;
        track = null;
        Perform();
        mixer.Silence();
    }

    /// <summary>Everything as it was at the start: silent, with full volumes.</summary>
    internal static void Reset()
    {
        StopAll();
        (EffectsOn, MusicOn, EffectVolume, MusicVolume) = (true, true, 1, 1);
        Recent.Clear();
    }

    /// <summary>Once a frame, in real time: starts what was put off.</summary>
    public static void Advance(float realSeconds)
    {
        now += realSeconds;
        for (int i = waitingCount - 1; i >= 0; i--)
        {
            (SoundEffect effect, float factor, double time) = waiting[i];
            if (time > now) continue;
            waiting[i] = waiting[--waitingCount];
            if (EffectsOn) Start(effect, factor);
        }
    }

    static void Start(SoundEffect effect, float factor)
    {
        if (effect.MayStart(now) && effect.Next(ref dice) is { } clip) mixer.Start(clip, factor, 1 + clip.Vary * dice.Swing());
    }

    static void Perform()
    {
        if (studio != null) studio.Track = musicOn ? track : null;
    }
}
