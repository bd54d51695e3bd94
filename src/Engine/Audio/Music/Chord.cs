namespace Nightward.Engine.Sounds;

/// <summary>A chord as musicians write it: Dm9, Bbmaj7, A7b9, F/C.</summary>
sealed class Chord
{
    static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7], ["dim"] = [0, 3, 6], ["aug"] = [0, 4, 8], ["sus2"] = [0, 2, 7], ["sus4"] = [0, 5, 7],
        ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9], ["7"] = [0, 4, 7, 10], ["maj7"] = [0, 4, 7, 11], ["m7"] = [0, 3, 7, 10], ["mmaj7"] = [0, 3, 7, 11],
        ["m7b5"] = [0, 3, 6, 10], ["dim7"] = [0, 3, 6, 9], ["7sus4"] = [0, 5, 7, 10], ["7b9"] = [0, 4, 7, 10, 13], ["7#5"] = [0, 4, 8, 10],
        ["add9"] = [0, 4, 7, 14], ["madd9"] = [0, 3, 7, 14], ["9"] = [0, 4, 7, 10, 14], ["m9"] = [0, 3, 7, 10, 14], ["maj9"] = [0, 4, 7, 11, 14],
        ["9sus4"] = [0, 5, 7, 10, 14], ["m11"] = [0, 3, 7, 10, 17],
    };

    readonly int root, bass;
    readonly int[] tones;

    Chord(int root, int[] tones, int bass) => (this.root, this.tones, this.bass) = (root, tones, bass);

    public static Chord? Parse(string text)
    {
        int slash = text.IndexOf('/');
        string upper = slash < 0 ? text : text[..slash];
        int length = 0;
        if (!Pitch.ReadClass(upper, ref length, out int root) || !Kinds.TryGetValue(upper[length..], out int[]? tones)) return null;
        int bass = root, end = 0;
        if (slash >= 0 && (!Pitch.ReadClass(text[(slash + 1)..], ref end, out bass) || slash + 1 + end != text.Length)) return null;
        return new Chord(root, tones, bass);
    }

    /// <summary>Step 1 is the root, 3 the third, and so on; 0 is the note in the bass. The root lies in the octave above the lowest note.</summary>
    public int Step(int step, int lowest)
    {
        if (step == 0) return Above(bass, lowest);
        int octave = (step - 1) / 7 * 12, within = (step - 1) % 7 + 1;
        bool minor = tones.Contains(3);
        return Above(root, lowest) + octave + within switch
        {
            1 => 0,
            2 => tones.Contains(13) ? 1 : 2,
            3 => tones.Length > 1 && tones[1] is >= 2 and <= 5 ? tones[1] : 7,
            4 => 5,
            5 => tones.FirstOrDefault(t => t is >= 6 and <= 8, 7),
            6 => minor ? 8 : 9,
            _ => tones.FirstOrDefault(t => t is 10 or 11, minor ? 10 : 11),
        };
    }

    /// <summary>All tones within the octave above the lowest note, so that chords glide into each other. Rich ones leave their root to the bass.</summary>
    public IEnumerable<int> Voicing(int lowest) => (tones.Length > 4 ? tones.Skip(1) : tones).Select(t => Above(root + t, lowest));

    static int Above(int pitchClass, int lowest) => lowest + ((pitchClass - lowest) % 12 + 12) % 12;
}

/// <summary>Notes by name, numbered as on a keyboard: A4 is 69.</summary>
static class Pitch
{
    public static float Hertz(int note) => 440 * MathF.Pow(2, (note - 69) / 12f);

    public static bool TryParse(string text, out int note)
    {
        int at = 0;
        if (!ReadClass(text, ref at, out note) || at != text.Length - 1 || !char.IsAsciiDigit(text[at])) return false;
        note += 12 * (text[at] - '0' + 1);
        return true;
    }

    public static bool ReadClass(string text, ref int at, out int pitchClass)
    {
        pitchClass = 0;
        if (at >= text.Length || text[at] is < 'A' or > 'G') return false;
        pitchClass = "C D EF G A B".IndexOf(text[at++]);
        if (at < text.Length && text[at] is '#' or 'b') pitchClass += text[at++] == '#' ? 1 : -1;
        return true;
    }
}
