/*
 * Sums the effect voices and at most two music streams into one stereo buffer per call of Mix.
 * Start, Change and Silence swap voices and streams under the lock that Mix holds while it reads
 * them. Order counts in Mix: the effect volume scales the buffer while it holds only effects, then
 * music is added at its own volume, and the limiter comes last.
 */
namespace Nightward.Engine.Sounds;

/// <summary>Adds everything that sounds at the moment. The game starts sounds on its thread, the device takes the mix on its own.</summary>
sealed class Mixer
{
    const int Voices = 40;
    const float CrossFade = 0.8f, Follow = 0.02f;

    struct Voice
    {
        public Clip? Clip;
        public double At;
        public float Speed, Loud;
    }

    readonly Lock mixing = new();
    readonly Voice[] voices = new Voice[Voices];
    MusicStream? music, leaving;
    Limiter limiter = new();
    /// <summary>
    /// musicIn and musicOut are fade positions from 0 to 1, not gains; effects and level are the
    /// volumes that the last block ended on.
    /// </summary>
    float musicIn, musicOut, effects = 1, level = 1;

    public float EffectVolume { get; set; } = 1;

    public float MusicVolume { get; set; } = 1;

    public int Sounding
    {
        get
        {
            lock (mixing) return voices.Count(v => v.Clip != null);
        }
    }

    /// <summary>With all voices taken, the one that has least left to say gives way.</summary>
    public void Start(Clip clip, float loud, float speed)
    {
        lock (mixing)
        {
            int free = 0;
            double least = double.MaxValue;
            for (int i = 0; i < Voices; i++)
            {
                // A free slot scores -1, to be taken first. Otherwise, at equal Level, 9600 frames
                // left at 0.25 (2400) give way before 4800 at 1.
                double left = voices[i].Clip is { } other ? (other.Frames - voices[i].At) * voices[i].Loud * other.Level : -1;
                if (left < least) (free, least) = (i, left);
            }
            voices[free] = new Voice { Clip = clip, Speed = speed, Loud = loud };
        }
    }

    /// <summary>The piece that plays now fades out while the new one fades in.</summary>
    public void Change(MusicStream? next)
    {
        // The right side is read before anything is assigned, so the old piece keeps its fade
        // position: from 0.4 it is gone in 0.32 seconds.
        lock (mixing) (leaving, musicOut, music, musicIn) = (music, musicIn, next, 0);
    }

    public void Silence()
    {
        lock (mixing)
        {
            Array.Clear(voices);
            (music, leaving) = (null, null);
        }
    }

    /// <summary>Fills the buffer, left and right sample in turn.</summary>
    public void Mix(Span<float> sound)
    {
        sound.Clear();
        float seconds = sound.Length / (2f * Clip.Rate);
        lock (mixing)
        {
            for (int i = 0; i < Voices; i++)
                if (voices[i].Clip != null) Add(ref voices[i], sound);
            // Goes part of the way to the wanted volume, spread over the block, as a jump would
            // click. With 480 frames, 0.01 seconds, that is half the gap.
            float to = effects + (EffectVolume - effects) * Math.Min(1, seconds / Follow);
            for (int i = 0; i < sound.Length; i++) sound[i] *= effects + (to - effects) * i / sound.Length;
            effects = to;

            float volume = level + (MusicVolume - level) * Math.Min(1, seconds / Follow);
            Fade(ref music, ref musicIn, 1, seconds, volume, sound);
            Fade(ref leaving, ref musicOut, 0, seconds, volume, sound);
            // Set only now, because both fades start from the old value.
            level = volume;
        }
        for (int i = 0; i + 1 < sound.Length; i += 2) limiter.Play(ref sound[i], ref sound[i + 1]);
    }

    void Fade(ref MusicStream? piece, ref float fade, float goal, float seconds, float volume, Span<float> sound)
    {
        if (piece == null) return;
        float to = goal > fade ? Math.Min(goal, fade + seconds / CrossFade) : Math.Max(goal, fade - seconds / CrossFade);
        // quarter of a circle: two pieces in passing are together as loud as one
        piece.Add(sound, level * MathF.Sin(fade * MathF.PI / 2), volume * MathF.Sin(to * MathF.PI / 2));
        fade = to;
        if (goal == 0 && fade == 0) piece = null;
    }

    static void Add(ref Voice voice, Span<float> sound)
    {
        Clip clip = voice.Clip!;
        short[] samples = clip.Samples;
        float loud = voice.Loud * clip.Level;
        double at = voice.At;
        // A frame is blended with the one after it, so the voice ends before the last. At 10.25 it
        // takes three quarters of frame 10 and one quarter of 11.
        int last = clip.Frames - 1;
        for (int i = 0; i < sound.Length; i += 2, at += voice.Speed)
        {
            int frame = (int)at;
            if (frame >= last)
            {
                voice.Clip = null;
                return;
            }
            float part = (float)(at - frame);
            int s = 2 * frame;
            sound[i] += loud * (samples[s] + part * (samples[s + 2] - samples[s]));
            sound[i + 1] += loud * (samples[s + 1] + part * (samples[s + 3] - samples[s + 1]));
        }
        voice.At = at;
    }
}
