/*
 * Renders sounds into one WAV file and returns a text report on them. Write looks at the part of
 * the name before the first dot: if that is a known track, Track plays its sections through a
 * SongPlayer, else Effects renders each effect whose name starts with the whole text given. Both
 * append to one list of floats, left and right in turn, which Save then writes as 16-bit samples.
 */
using Nightward.Engine.Sounds;

namespace Nightward.Engine;

/// <summary>Sounds as a file to listen to and figures to compare, for those who make them.</summary>
public static class SoundSheet
{
    const float Pause = 0.4f;

    /// <summary>All effects whose names begin so, one after the other, or one round of a track: "Bettle", or "Bettle.bass" for one instrument of it.</summary>
    public static string Write(string name, string file)
    {
        string[] track = name.Split('.', 2);
        var sound = new List<float>();
        string report = Recipes.TrackNames.Contains(track[0]) ? Track(track[0], track.Length > 1 ? track[1] : null, sound) : Effects(name, sound);
        Save(sound, file);
        return report;
    }

    static string Effects(string start, List<float> sound)
    {
        var report = new System.Text.StringBuilder();
        List<string> names = [.. Recipes.EffectNames.Where(n => n.StartsWith(start, StringComparison.Ordinal))];
        if (names.Count == 0) throw new ArgumentException($"no sound's name begins with \"{start}\"");
        foreach (string name in names)
        {
            SoundRecipe recipe = Recipes.Effect(name);
            Clip clip = recipe.Render();
            foreach (short sample in clip.Samples) sound.Add(sample * clip.Level);
            // The cast comes before the doubling, so the count is even whatever the rate; an odd
            // one would swap left and right in all that follows.
            sound.AddRange(new float[2 * (int)(Pause * Clip.Rate)]);
            (string Layer, float Loud)[] layers = [.. recipe.Balance];
            // Layers are reported relative to the strongest: at -20 and -26 dB they print as 0 and
            // -6.
            float loudest = layers.Max(l => l.Loud);
            report.AppendLine(FormattableString.Invariant($"{name,-20}{recipe.Loud,4} dB {clip.Frames / (float)Clip.Rate:F2} s  ")
                + string.Join("  ", layers.Select(l => FormattableString.Invariant($"{l.Layer} {l.Loud - loudest:F0}"))));
        }
        return report.ToString();
    }

    static string Track(string name, string? instrument, List<float> sound)
    {
        Song song = Recipes.Music(name);
        if (instrument is not null && song.Find(instrument) is null)
            throw new ArgumentException($"{name} has no instrument \"{instrument}\": it has {string.Join(", ", song.Instruments.Select(i => i.Name))}");
        var player = new SongPlayer(song, instrument);
        var report = new System.Text.StringBuilder();
        var block = new float[2 * player.Block];
        foreach (Section section in song.Sections)
        {
            int start = sound.Count / 2;
            float end = start + section.Beats * 60 / song.Tempo * Clip.Rate;
            // The player gives whole blocks only, so another is taken just when more than half of
            // it falls before the section's end; the next section starts at the block edge reached
            // here.
            while (sound.Count / 2 + player.Block / 2 < end)
            {
                player.Play(block);
                sound.AddRange(block);
            }
            float[] left = new float[sound.Count / 2 - start], right = new float[left.Length];
            for (int i = 0; i < left.Length; i++) (left[i], right[i]) = (sound[2 * (start + i)], sound[2 * (start + i) + 1]);
            report.AppendLine(FormattableString.Invariant($"{section.Name,-12}from {start / (float)Clip.Rate,5:F1} s {Loudness.Whole(left, right),6:F1} dB"));
        }
        return report.ToString();
    }

    static void Save(List<float> sound, string file)
    {
        const int Sides = 2, Bytes = 2;
        using var to = new BinaryWriter(File.Create(file));
        int length = sound.Count * Bytes;
        to.Write("RIFF"u8);
        // RIFF counts what follows this field: 4 bytes of "WAVE", 24 of the format chunk and 8 of
        // the data chunk's head make 36, plus the samples.
        to.Write(36 + length);
        to.Write("WAVEfmt "u8);
        to.Write(16);
        to.Write((short)1);
        to.Write((short)Sides);
        to.Write(Clip.Rate);
        to.Write(Clip.Rate * Sides * Bytes);
        to.Write((short)(Sides * Bytes));
        to.Write((short)(8 * Bytes));
        to.Write("data"u8);
        to.Write(length);
        // Clamped first, as a value beyond the range of a short would not survive the cast.
        foreach (float sample in sound) to.Write((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }
}
