/*
 * Mixes the sounding notes of one instrument into a stereo block. Start queues a note; Play then
 * clears the buffers, adds the notes, sends the sum through the pedals and the muffling filter,
 * and applies volume, ducking and pan. Left and Right hold the result until the next Play
 * overwrites them. Notes, pedals, filters, gain and cut-off carry over from block to block, so
 * blocks must be played in order.
 */
namespace Nightward.Engine.Sounds;

/// <summary>One instrument while a piece is played: the notes that still sound, run through its pedals.</summary>
sealed class Strip(Instrument instrument, int block)
{
    /// <summary>Frequency from which on a filter takes nothing away.</summary>
    const float Open = 20000;

    struct Sounding
    {
        public Clip Clip;
        /// <summary>
        /// The clip's frame at the start of the next block. It is negative while the note waits:
        /// -100 makes it begin 100 frames in.
        /// </summary>
        public int At;
        public float Loud;
    }

    readonly Pedal[] pedals = instrument.Pedals();
    readonly List<Sounding> notes = [];
    /// <summary>
    /// The squares add up to 2, which keeps the power level: pan 0 gives 1 and 1, pan 1 gives 0 and
    /// 1.41.
    /// </summary>
    readonly float onLeft = MathF.Sqrt(1 - instrument.Pan), onRight = MathF.Sqrt(1 + instrument.Pan);
    Filter muffleLeft, muffleRight;
    float gain = -1, open = Open;

    public Instrument Instrument { get; } = instrument;

    public float[] Left { get; } = new float[block];
    public float[] Right { get; } = new float[block];

    /// <summary>A note begins so many frames after the start of the next block.</summary>
    public void Start(Clip clip, int wait, float loud) => notes.Add(new Sounding { Clip = clip, At = -wait, Loud = loud * clip.Level });

    public void Play(float gainNow, float openNow, float[] pushed)
    {
        Array.Clear(Left);
        Array.Clear(Right);
        // Runs backwards because a finished note is overwritten by the last one, which this pass
        // has already handled.
        for (int n = notes.Count - 1; n >= 0; n--)
        {
            Sounding note = notes[n];
            short[] samples = note.Clip.Samples;
            int channels = note.Clip.Channels, other = channels - 1;
            int from = Math.Max(0, -note.At), to = Math.Min(Left.Length, note.Clip.Frames - note.At);
            for (int i = from, s = channels * (note.At + from); i < to; i++, s += channels)
            {
                Left[i] += note.Loud * samples[s];
                Right[i] += note.Loud * samples[s + other];
            }
            note.At += Left.Length;
            notes[n] = note;
            if (note.At < note.Clip.Frames) continue;
            notes[n] = notes[^1];
            notes.RemoveAt(notes.Count - 1);
        }
        foreach (Pedal pedal in pedals) pedal.Play(Left, Right);
        if (openNow < Open || open < Open) Muffle(openNow);

        // The first block starts right at its gain; later ones ramp from the previous gain, since
        // a jump would click.
        if (gain < 0) gain = gainNow;
        float loud = gain, step = (gainNow - gain) / Left.Length;
        for (int i = 0; i < Left.Length; i++)
        {
            loud += step;
            float now = loud * (1 - Instrument.Duck * pushed[i]);
            Left[i] *= now * onLeft;
            Right[i] *= now * onRight;
        }
        gain = gainNow;
    }

    /// <summary>Glides to the new frequency, also when one section ends muffled and the next begins open.</summary>
    void Muffle(float openNow)
    {
        // Goes a fifth of the way by ratio in each block: from 20000 towards 2000 the first step
        // gives 20000 * 0.1^0.2, about 12620.
        open *= MathF.Pow(openNow / open, 0.2f);
        if (openNow >= Open && open > 0.95f * Open)
        {
            // The glide only creeps up on Open, so within 5% it snaps there and the filters forget
            // their past.
            open = Open;
            (muffleLeft, muffleRight) = (default, default);
            return;
        }
        muffleLeft.Set(open, 0.8f);
        muffleRight.Set(open, 0.8f);
        for (int i = 0; i < Left.Length; i++)
        {
            Left[i] = muffleLeft.Next(FilterKind.LowPass, Left[i]);
            Right[i] = muffleRight.Next(FilterKind.LowPass, Right[i]);
        }
    }
}
