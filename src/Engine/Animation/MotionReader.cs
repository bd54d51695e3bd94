namespace Nightward.Engine;

/// <summary>Reads clips and named poses from a text file. A clip that is like another takes over every control that it doesn't key itself.</summary>
sealed class MotionReader(Dictionary<string, Motion> own, Dictionary<string, Motion> known, Dictionary<string, List<(int Value, float Number)>> poses)
{
    readonly HashSet<int> keyed = [];
    Motion? motion;
    bool halves;

    internal void Read(string file)
    {
        foreach (var line in ContentLine.Read(file))
        {
            if (Num.Parse(line.Word.TrimEnd('%'), out float _)) ReadKey(motion ?? throw line.Error("a key must stand below a \"clip\""), line);
            else
            {
                string word = line.Word;
                if (word is "clip" or "pose" or "from") Finish();
                switch (word)
                {
                    case "from":
                        string other = line.Text("file of clips");
                        if (!Content.Exists($"clips/{other}.clip") || Content.Asset<MotionFile>("clips/" + other) is not { } source)
                            throw line.Error($"no file of clips \"{other}\"{Spelling.Hint(other, Content.Names("clips", ".clip"))}");
                        source.CopyInto(known, poses);
                        break;
                    case "pose":
                        var pose = poses[line.Text("name")] = [];
                        while (line.Left > 0) pose.AddRange(ReadControl(line));
                        break;
                    case "clip": Begin(line); break;
                    default: Change(motion ?? throw line.Error($"unknown word \"{word}\""), word, line); break;
                }
            }
            line.End();
        }
        Finish();
    }

    void Begin(ContentLine line)
    {
        string name = line.Text("name");
        if (line.Skip("like"))
        {
            string other = line.Text("clip");
            if (!known.TryGetValue(other, out var source)) throw line.Error($"no clip \"{other}\"{Spelling.Hint(other, known.Keys)} above or in the files taken over");
            motion = source.CopyAs(name, line.TryValue(out float length) ? length : source.Length);
        }
        else motion = new Motion(name) { Length = line.Value("length in seconds") };
        if (motion.Length <= 0) throw line.Error("a clip needs a length above 0");
        if (Spelling.TooLong(motion.Length) is { } reason) line.Doubt(reason);
        if (line.Skip("loop")) motion.Loops = true;
        if (line.Skip("once")) motion.Loops = false;
        if (line.Skip("upper")) motion.IsUpper = true;
        if (line.Skip("whole")) motion.IsUpper = false;
        if (line.Skip("hangs")) motion.Hangs = true;
        if (line.Skip("low")) motion.Low = true;
        if (line.Skip("steps")) motion.Steps = true;
        if (line.Skip("flies")) motion.Flies = true;
        halves = line.Skip("halves");
        motion.Stride = line.Value("stride", motion.Stride);
        motion.Kick = line.Value("kick", motion.Kick);
        motion.Recoil = line.Value("recoil", motion.Recoil);
        motion.Rattle = line.Value("rattle", motion.Rattle);
        motion.Rash = line.Value("rash", motion.Rash);
        motion.Falls = line.Value("falls", motion.Falls);
        motion.LongestFade = line.Value("fade", motion.LongestFade);
        motion.Prop = line.Text("prop", motion.Prop);
        motion.Leftwards = line.Text("leftwards", motion.Leftwards);
    }

    void ReadKey(Motion into, ContentLine line)
    {
        string word = line.Word;
        Num.Parse(word.TrimEnd('%'), out float time);
        if (word.EndsWith('%')) time *= into.Length * 0.01f;
        if (time < 0 || time > into.Length + 1e-4f) throw line.Error($"the key lies outside of the clip, which is {Num.Text(into.Length)} s long");
        bool straight = line.Skip("straight");
        while (line.Left > 0)
        {
            if (char.IsUpper(line.Ahead[0]))
            {
                string written = line.Text("bone"), bone = Skeleton.FullName(written);
                if (Content.IsChecked && !BonesOfAll().Contains(written)) throw line.Error($"no body has a bone \"{written}\"{Spelling.Hint(written, BonesOfAll())}");
                if (!into.Bones.TryGetValue(bone, out var turns)) into.Bones[bone] = turns = [new(), new(), new()];
                foreach (var track in turns) track.Add(time, line.TryValue(out float angle) ? angle : 0, straight);
                continue;
            }
            foreach (var (value, number) in ReadControl(line))
            {
                if (keyed.Add(value)) into.Tracks[value] = null;
                (into.Tracks[value] ??= new()).Add(time, number, straight);
            }
        }
    }

    /// <summary>A clip doesn't know its body.</summary>
    static IEnumerable<string> BonesOfAll() => Content.Names("figures", ".figure").SelectMany(name => ContentLine.Read($"figures/{name}.figure"))
        .Where(line => line.Word is "bone" or "node" || line.Word == "both" && line.Text("command") == "bone").SelectMany(line => new[] { line.Ahead, FigureRecipe.OtherSide(line.Ahead) });

    /// <summary>A control with its numbers, missing ones being 0, or "=name" for a named pose.</summary>
    List<(int Value, float Number)> ReadControl(ContentLine line)
    {
        string name = line.Text("control");
        if (name[0] == '=') return poses.TryGetValue(name[1..], out var pose) ? pose : throw line.Error($"no pose \"{name[1..]}\"{Spelling.Hint(name[1..], poses.Keys)}");
        if (!Control.Find(name, out int right, out int left, out int length)) throw line.Error($"unknown control \"{name}\"{Spelling.Hint(name, Control.Names)}");
        var values = new List<(int, float)>();
        for (int i = 0; i < length; i++)
        {
            float number = line.TryValue(out float written) ? written : 0;
            if (right >= 0) values.Add((right + i, number));
            if (left >= 0) values.Add((left + i, number));
        }
        foreach (int start in new[] { right, left })
            if (start >= 0) values.AddRange(Control.WeightsSetBy(start));
        return values;
    }

    void Change(Motion of, string word, ContentLine line)
    {
        switch (word)
        {
            case "call":
                string operation = line.Text("operation");
                while (line.Left > 0)
                {
                    string at = line.Text("time");
                    if (!Num.Parse(at.TrimEnd('%'), out float time)) throw line.Error($"\"{at}\" is no time");
                    of.Calls.Add(new(at.EndsWith('%') ? time * of.Length * 0.01f : time, operation));
                }
                of.Calls.Sort((a, b) => a.Time.CompareTo(b.Time));
                break;
            case "after": of.After = (line.Text("clip"), line.Text("clip on the way")); break;
            case "turn": of.Turn = line.Text("clip"); break;
            case "gait": ReadGait(of, of.Feet, line); break;
            case "gaithands": ReadGait(of, of.Hands, line); break;
            case "gaitR": (of.Feet[0] ?? throw line.Error("\"gait\" must stand before it")).Read(line); break;
            case "gaitL": (of.Feet[1] ?? throw line.Error("\"gait\" must stand before it")).Read(line); break;
            case "add" or "swing" or "late": Adjust(of, word, line); break;
            default: throw line.Error($"unknown word \"{word}\"");
        }
    }

    static void ReadGait(Motion of, Gait?[] limbs, ContentLine line)
    {
        if (of.Stride == 0) throw line.Error("the clip needs stride=");
        for (int side = 0; side < 2; side++)
        {
            var gait = limbs[side] ??= new Gait { Phase = side * 0.5f };
            float phase = gait.Phase;
            gait.Read(line);
            if (side == 1 && line.Has("phase")) gait.Phase += 0.5f;
            else if (!line.Has("phase")) gait.Phase = phase;
        }
    }

    void Adjust(Motion of, string word, ContentLine line)
    {
        string name = line.Text("control");
        if (!Control.Find(name, out int right, out int left, out int length)) throw line.Error($"unknown control \"{name}\"{Spelling.Hint(name, Control.Names)}");
        var rest = new float[Control.Count];
        Control.Rest(rest);
        float factor = word is "swing" or "late" ? line.Value("number") : 0;
        for (int i = 0; i < length; i++)
        {
            float shift = word == "add" && line.TryValue(out float written) ? written : 0;
            foreach (int start in new[] { right, left })
            {
                if (start < 0) continue;
                ref var track = ref of.Tracks[start + i];
                if (word == "add")
                {
                    if (shift == 0) continue;
                    if (track is null) (track = new()).Add(0, rest[start + i], false);
                    track = track.Copy(shift: shift);
                }
                else if (track is not null && word == "swing") track.Swing(factor);
                else if (track is not null) track.Late = factor;
            }
        }
    }

    /// <summary>In a clip of two halves the second one mirrors the first, and a left limb without keys does what the right one did half a cycle ago.</summary>
    void Finish()
    {
        if (motion is null) return;
        if (halves)
        {
            float half = motion.Length / 2;
            foreach (int value in keyed.ToList())
            {
                if (motion.Tracks[value] is not { } track) continue;
                int other = Control.Mirrored(value, out bool flip);
                if (other == value)
                {
                    if (track.Last < half) track.Append(track.Copy(factor: flip ? -1 : 1, later: half));
                }
                else if (!keyed.Contains(other)) motion.Tracks[other] = track.Around(half, motion.Length);
            }
        }
        own[motion.Name] = known[motion.Name] = motion;
        motion = null;
        halves = false;
        keyed.Clear();
    }
}
