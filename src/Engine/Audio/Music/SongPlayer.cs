namespace Nightward.Engine.Sounds;

/// <summary>Plays a piece for ever, block by block. Chance decides some notes anew each time round, so that no round is quite like the last.</summary>
sealed class SongPlayer
{
    const int MostFrames = 512;
    const float PushBack = 0.22f, PushIn = 0.004f;

    readonly Song song;
    readonly Strip[] strips;
    readonly int[] next;
    readonly Pedal[] hall, mix;
    readonly float[] left, right, hallLeft, hallRight, pushed;
    readonly int blocksPerBeat;
    Limiter limiter = new();
    Dice dice = new(5);
    int section, block, takes;
    float push, pushing;

    /// <summary>Naming one instrument leaves out all others.</summary>
    public SongPlayer(Song song, string? alone = null)
    {
        this.song = song;
        // a beat is a whole number of blocks, so that every section starts with one
        float framesPerBeat = Clip.Rate * 60 / song.Tempo;
        blocksPerBeat = (int)MathF.Ceiling(framesPerBeat / MostFrames);
        Block = (int)MathF.Round(framesPerBeat / blocksPerBeat);
        (left, right, hallLeft, hallRight, pushed) = (new float[Block], new float[Block], new float[Block], new float[Block], new float[Block]);
        // whoever pushes the others plays first
        strips = [.. song.Instruments.Where(i => alone == null || i.Name == alone).OrderByDescending(i => i.Push).Select(i => new Strip(i, Block))];
        next = new int[strips.Length];
        hall = [.. song.Hall.Select(make => make())];
        mix = [.. song.Mix.Select(make => make())];
    }

    /// <summary>The frames that one call of Play makes.</summary>
    public int Block { get; }

    /// <summary>The next block, left and right sample in turn.</summary>
    public void Play(Span<float> into)
    {
        Section now = song.Sections[section];
        Array.Clear(left);
        Array.Clear(right);
        Array.Clear(hallLeft);
        Array.Clear(hallRight);
        float beat = block / (float)blocksPerBeat;

        for (int s = 0; s < strips.Length; s++)
        {
            Strip strip = strips[s];
            if (StartNotes(strip, now.Part(strip.Instrument.Name), ref next[s], beat) && strip.Instrument.Push > push) push = strip.Instrument.Push;
            if (s == 0) FollowPush();
            (float gain, float open) = now.Moves(strip.Instrument.Name, beat / now.Beats);
            strip.Play(strip.Instrument.Gain * MathF.Pow(10, gain / 20), open, pushed);
            float send = strip.Instrument.Hall;
            for (int i = 0; i < Block; i++)
            {
                left[i] += strip.Left[i];
                right[i] += strip.Right[i];
                hallLeft[i] += send * strip.Left[i];
                hallRight[i] += send * strip.Right[i];
            }
        }
        foreach (Pedal pedal in hall) pedal.Play(hallLeft, hallRight);
        for (int i = 0; i < Block; i++)
        {
            left[i] += hallLeft[i];
            right[i] += hallRight[i];
        }
        foreach (Pedal pedal in mix) pedal.Play(left, right);
        for (int i = 0; i < Block; i++)
        {
            limiter.Play(ref left[i], ref right[i]);
            into[2 * i] = left[i];
            into[2 * i + 1] = right[i];
        }

        if (++block < now.Beats * blocksPerBeat) return;
        block = 0;
        section = (section + 1) % song.Sections.Count;
        Array.Clear(next);
    }

    /// <summary>True when the instrument has played something.</summary>
    bool StartNotes(Strip strip, Note[] notes, ref int at, float beat)
    {
        Instrument instrument = strip.Instrument;
        bool played = false;
        for (; at < notes.Length; at++)
        {
            Note note = notes[at];
            float late = (note.Start + Swing(note.Start) - beat) * blocksPerBeat;
            if (late >= 1) break;
            if (note.Odds < 1 && dice.Next() > note.Odds) continue;
            int wait = Math.Max(0, (int)(late * Block)) + (int)(dice.Next() * instrument.Loose * Clip.Rate);
            strip.Start(instrument.Play(note.Pitch, note.Length * 60 / song.Tempo, takes++), wait, note.Loud * (0.9f + 0.2f * dice.Next()));
            played = true;
        }
        return played;
    }

    float Swing(float start)
    {
        float sixteenth = start * 4, whole = MathF.Round(sixteenth);
        return MathF.Abs(sixteenth - whole) < 0.01f && (int)whole % 2 == 1 ? song.Swing / 4 : 0;
    }

    /// <summary>The others step back quickly but without a click, and return slowly.</summary>
    void FollowPush()
    {
        for (int i = 0; i < Block; i++)
        {
            push *= 1 - 1 / (PushBack * Clip.Rate);
            pushing += (push - pushing) / (PushIn * Clip.Rate);
            pushed[i] = pushing;
        }
    }
}
