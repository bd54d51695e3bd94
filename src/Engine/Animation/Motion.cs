namespace Nightward.Engine;

/// <summary>One clip of a body as its author wrote it: controls over time, without any bones yet.</summary>
public sealed class Motion : DataAsset
{
    internal record struct Call(float Time, string Operation);

    internal readonly Track?[] Tracks = new Track?[Control.Count];
    internal readonly Gait?[] Feet = new Gait?[2], Hands = new Gait?[2];
    internal readonly List<Call> Calls = [];
    /// <summary>Turns of bones that have no control, by their full names.</summary>
    internal readonly Dictionary<string, Track[]> Bones = [];

    /// <summary>Seconds that blending over to the clip takes at most.</summary>
    internal float LongestFade = 0.35f;

    internal Motion(string name) => Name = name;

    /// <summary>In seconds.</summary>
    public float Length { get; internal set; } = 1;
    public bool Loops { get; internal set; }

    /// <summary>Made for layer 1: it moves the upper body only.</summary>
    public bool IsUpper { get; internal set; }

    /// <summary>Both hands hold on to something above.</summary>
    internal bool Hangs { get; set; }

    /// <summary>Who does it crouches or lies on the floor, and rests on it with whatever of him is lowest.</summary>
    internal bool Low { get; set; }

    /// <summary>How hard it throws the body back. Only the eye sees it.</summary>
    internal float Kick { get; set; }

    /// <summary>How hard it drives the right shoulder back, as the shot of a gun does. Bullets leave from where the shoulder is without it.</summary>
    internal float Recoil { get; set; }

    /// <summary>How hard each shot of a burst jerks him and the gun.</summary>
    internal float Rattle { get; set; }

    /// <summary>Laid over what a body does, it moves the legs of who stands, too.</summary>
    internal bool Steps { get; set; }

    /// <summary>It takes the body off its feet, and so moves the legs of who walks, too.</summary>
    internal bool Flies { get; set; }

    /// <summary>The speed of a fall at which it has come to its end: it goes on only as the body falls faster. 0 for clips that pass by themselves.</summary>
    internal float Falls { get; set; }

    /// <summary>For so many seconds it goes on in real time: a blow is through while the world holds its breath for it.</summary>
    internal float Rash { get; set; }

    /// <summary>Laid over it when he turns round; or "".</summary>
    internal string Turn { get; set; } = "";

    /// <summary>Who comes from the first clip gets here through the second one.</summary>
    internal (string Clip, string Through)? After { get; set; }

    /// <summary>What who looks to the left of the picture does instead on layer 1, so that he turns to the viewer in it, not away; or "".</summary>
    internal string Leftwards { get; set; } = "";

    /// <summary>Body that sheets put into the right hand, or "".</summary>
    public string Prop { get; internal set; } = "";

    /// <summary>How far one cycle carries the body, in hundredths of a unit for a body of common size; 0 for clips that don't walk.</summary>
    internal float Stride { get; set; }

    /// <summary>The controls of a pose at a time of the clip.</summary>
    internal void Read(float time, float[] pose)
    {
        Control.Rest(pose);
        for (int i = 0; i < Tracks.Length; i++)
            if (Tracks[i] is { } track) pose[i] = track.At(time, Length, Loops);
        for (int side = 0; side < 2; side++)
        {
            int first = Control.Side + side * Control.PerSide;
            if (Feet[side] is { } foot)
            {
                var (place, toes) = foot.At(time / Length, Stride);
                (pose[first + Control.Step], pose[first + Control.Step + 1], pose[first + Control.Step + 2], pose[first + Control.Step + 3]) =
                    (place.X, place.Y, place.Z, toes);
            }
            if (Hands[side] is { } hand)
            {
                var (place, _) = hand.At(time / Length, Stride);
                (pose[first + Control.Reach], pose[first + Control.Reach + 1], pose[first + Control.Reach + 2]) = (place.X, place.Y, place.Z);
                pose[first + Control.ReachWeight] = 1;
            }
        }
    }

    internal Motion CopyAs(string name, float length)
    {
        float slower = length / Length;
        var copy = new Motion(name)
        {
            Length = length, Loops = Loops, IsUpper = IsUpper, Hangs = Hangs, Low = Low, Steps = Steps, Flies = Flies, Kick = Kick, Recoil = Recoil, Rattle = Rattle, Rash = Rash * slower, Falls = Falls, After = After,
            Stride = Stride, LongestFade = LongestFade, Prop = Prop, Leftwards = Leftwards, Turn = Turn
        };
        for (int i = 0; i < Tracks.Length; i++) copy.Tracks[i] = Tracks[i]?.Copy(slower);
        for (int i = 0; i < 2; i++) (copy.Feet[i], copy.Hands[i]) = (Feet[i]?.Copy(), Hands[i]?.Copy());
        foreach (var call in Calls) copy.Calls.Add(call with { Time = call.Time * slower });
        foreach (var (bone, tracks) in Bones) copy.Bones[bone] = [.. tracks.Select(t => t.Copy(slower))];
        return copy;
    }
}
