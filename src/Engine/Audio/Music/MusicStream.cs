namespace Nightward.Engine.Sounds;

/// <summary>A piece on its way to the loudspeaker: one thread plays some seconds ahead, another one takes them.</summary>
sealed class MusicStream(string track, Song song)
{
    const int Frames = 2 * Clip.Rate;

    readonly SongPlayer player = new(song);
    readonly float[] ahead = new float[2 * Frames];
    float[] block = [];
    long played, heard;

    public string Track { get; } = track;

    /// <summary>Plays on until some seconds lie ready, or at most one block when told so.</summary>
    public void Fill()
    {
        if (block.Length == 0) block = new float[2 * player.Block];
        while (played - Volatile.Read(ref heard) + player.Block <= Frames)
        {
            player.Play(block);
            int at = (int)(played % Frames) * 2, first = Math.Min(block.Length, ahead.Length - at);
            block.AsSpan(0, first).CopyTo(ahead.AsSpan(at));
            block.AsSpan(first).CopyTo(ahead);
            Volatile.Write(ref played, played + player.Block);
        }
    }

    /// <summary>Adds what is ready, its loudness moving from one value to another.</summary>
    public void Add(Span<float> sound, float from, float to)
    {
        int frames = (int)Math.Min(sound.Length / 2, Volatile.Read(ref played) - heard);
        float step = (to - from) / (sound.Length / 2);
        int at = (int)(heard % Frames) * 2;
        for (int i = 0; i < 2 * frames; i += 2, from += step)
        {
            sound[i] += from * ahead[at];
            sound[i + 1] += from * ahead[at + 1];
            at = at + 2 == ahead.Length ? 0 : at + 2;
        }
        Volatile.Write(ref heard, heard + frames);
    }
}
