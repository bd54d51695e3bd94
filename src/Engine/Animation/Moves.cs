/*
 * Parses the text of clips into tracks and timed calls. MovesFile.Read walks the lines in order
 * and adds to the clip begun last: "clip" opens one, "call" gives it calls, and any other first
 * word names the object that the line moves. ReadWay turns such a line into one track for a switch
 * or three for x, y and z. It checks key times against the clip's length, so the "clip" line has
 * to come before them.
 */
using System.Numerics;

namespace Nightward.Engine;

/// <summary>One clip for a clip player: how named objects move, turn, grow and switch over time, measured from their places at rest.</summary>
sealed class Moves(string name)
{
    internal enum Kind { At, Turn, Scale, On }

    /// <summary>The object "." is the player's own.</summary>
    internal sealed record Way(string Target, Kind What, Track[] Values, ContentLine Line);

    internal readonly string Name = name;
    internal readonly List<Way> Ways = [];
    internal readonly List<Motion.Call> Calls = [];
    internal float Length;
    internal bool Loops;
}

/// <summary>The clips of one file "*.moves" in content/clips.</summary>
sealed class MovesFile : DataAsset
{
    internal readonly Dictionary<string, Moves> ByName = [];

    internal static MovesFile Read(string file)
    {
        var made = new MovesFile();
        Moves? moves = null;
        foreach (var line in ContentLine.Read(file))
        {
            string word = line.Word;
            if (word == "clip")
            {
                // The name, the length and "loop" are taken off the line in the order in which
                // they are written here, so this order is the file's syntax.
                moves = new(line.Text("name")) { Length = line.Value("length in seconds"), Loops = line.Skip("loop") };
                if (moves.Length <= 0) throw line.Error("a clip needs a length above 0");
                if (Spelling.TooLong(moves.Length) is { } reason) line.Doubt(reason);
                // A second clip of the same name replaces the first.
                made.ByName[moves.Name] = moves;
            }
            else if (moves is null) throw line.Error("the file must begin with \"clip\"");
            else if (word == "call")
            {
                // Several times may follow one operation; each becomes a call of its own.
                string operation = line.Text("operation");
                while (line.Left > 0) moves.Calls.Add(new(line.Value("time"), operation));
            }
            else moves.Ways.Add(ReadWay(word, line, moves.Length));
            line.End();
        }
        return made;
    }

    static Moves.Way ReadWay(string target, ContentLine line, float length)
    {
        string what = line.Text("at, turn, scale or on");
        if (!Enum.TryParse<Moves.Kind>(what, true, out var kind)) throw line.Error($"\"{what}\" is none of at, turn, scale, on");
        var tracks = new Track[kind == Moves.Kind.On ? 1 : 3];
        for (int i = 0; i < tracks.Length; i++) tracks[i] = new();
        do
        {
            float time = line.Value("time");
            if (time < 0 || time > length) throw line.Error($"the key at {Num.Text(time)} lies outside of the clip");
            bool straight = line.Skip("straight");
            if (kind == Moves.Kind.On)
            {
                string state = line.Text("yes or no");
                if (state is not ("yes" or "no")) throw line.Error($"\"{state}\" is neither yes nor no");
                tracks[0].Add(time, state == "yes" ? 1 : 0, straight);
                // In a do loop this jumps to the test for "|" below, so further keys are still
                // read.
                continue;
            }
            var numbers = new List<float>();
            while (line.TryValue(out float number)) numbers.Add(number);
            // A single number scales all three axes alike: "0.5 2" becomes 2, 2, 2 at time 0.5.
            if (numbers.Count == 1 && kind == Moves.Kind.Scale) numbers.AddRange([numbers[0], numbers[0]]);
            if (numbers.Count != 3) throw line.Error($"{numbers.Count} numbers after the time, not 3");
            for (int i = 0; i < 3; i++) tracks[i].Add(time, numbers[i], straight);
        }
        while (line.Skip("|"));
        return new(target, kind, tracks, line);
    }
}
