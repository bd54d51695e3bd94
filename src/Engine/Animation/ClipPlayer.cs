using System.Numerics;

namespace Nightward.Engine;

/// <summary>Moves, turns, scales and switches named objects below its own by clips: lamps, lids, traps, pops of buttons.</summary>
public sealed class ClipPlayer : Component, IAnimated, INamesContent
{
    /// <summary>What an object is like at rest, and by how much the last clip's end still shows.</summary>
    sealed class Part(SceneObject target)
    {
        internal readonly SceneObject Target = target;
        internal readonly Vector3 Position = target.LocalPosition, Scale = target.LocalScale;
        internal readonly Quaternion Rotation = target.LocalRotation;
        internal Vector3 OldPosition, OldScale;
        internal Quaternion OldRotation;
    }

    readonly Dictionary<string, Part?> parts = [];
    readonly OperationCalls operations = new();
    MovesFile? file;
    Moves? playing;
    string loaded = "";
    float time, fadeLength, fadeLeft;

    /// <summary>File below content/clips that holds its clips.</summary>
    public string Clips = "";

    /// <summary>Clip that starts each time the object is shown, or "".</summary>
    public string PlayOnShow = "";

    /// <summary>Hides the object when a clip that doesn't loop has ended.</summary>
    public bool HideAtEnd;

    public float Speed = 1;

    /// <summary>Goes on at time scale 0, as the interface does.</summary>
    public bool RealTime;

    public bool IsPlaying { get; private set; }

    /// <summary>Names of the clips that it can play.</summary>
    public IEnumerable<string> Known
    {
        get
        {
            Load();
            return file is null ? [] : file.ByName.Keys;
        }
    }

    public string? Unresolved()
    {
        if (Clips.Length == 0) return null;
        if (!Content.Exists($"clips/{Clips}.moves")) return $"no clips \"{Clips}\"{Spelling.Hint(Clips, Content.Names("clips", ".moves"))} in content/clips";
        return PlayOnShow.Length == 0 || Has(PlayOnShow) || !Known.Any() ? null : $"\"clips/{Clips}\" has no clip \"{PlayOnShow}\"{Spelling.Choices(PlayOnShow, Known)}";
    }

    /// <summary>Tells of objects that the clip moves and that aren't there. Only a whole tree can be asked.</summary>
    public void CheckParts(string clip)
    {
        if (Find(clip) is not { } found) return;
        foreach (var way in found.Ways)
            if (PartOf(way.Target) is null) Content.Doubt(way.Line.Error($"\"{Object.Name}\" has nothing named \"{way.Target}\" below it"));
    }

    public override void Shown()
    {
        if (PlayOnShow.Length > 0) Play(PlayOnShow);
    }

    public override void Hidden() => IsPlaying = false;

    /// <summary>Plays from the start at once; false when there is no such clip.</summary>
    public bool Play(string clip) => CrossFade(clip, 0);

    public bool CrossFade(string clip, float seconds)
    {
        if (Find(clip) is not { } found)
        {
            Log.Once($"clip player \"{Object.Path}\" has no clip \"{clip}\"");
            return false;
        }
        (playing, time, IsPlaying, fadeLength, fadeLeft) = (found, 0, true, seconds, seconds);
        if (seconds > 0)
            foreach (var way in found.Ways)
                if (PartOf(way.Target) is { } part)
                    (part.OldPosition, part.OldRotation, part.OldScale) = (part.Target.LocalPosition, part.Target.LocalRotation, part.Target.LocalScale);
        Write();
        return true;
    }

    /// <summary>Stops where it is.</summary>
    public void Stop() => IsPlaying = false;

    public bool Has(string clip) => Find(clip) is not null;

    /// <summary>In seconds; 0 for an unknown clip.</summary>
    public float Length(string clip) => Find(clip)?.Length ?? 0;

    /// <summary>Stops and holds the pose that the clip has after so many seconds.</summary>
    public void Sample(string clip, float seconds)
    {
        if (Find(clip) is not { } found) return;
        (playing, time, IsPlaying, fadeLeft) = (found, Math.Clamp(seconds, 0, found.Length), false, 0);
        Write();
    }

    public void Animate(float delta, float realDelta)
    {
        if (!IsPlaying || playing is not { } clip) return;
        float step = (RealTime ? realDelta : delta) * Speed, from = time;
        if (step <= 0) return;
        time += step;
        fadeLeft = MathF.Max(fadeLeft - step, 0);
        bool over = !clip.Loops && time >= clip.Length;
        float reached = time;
        if (over) time = clip.Length;
        else if (clip.Loops) time %= clip.Length;
        Write();
        if (over) IsPlaying = false;
        operations.Call(clip.Calls, from, reached, clip.Loops ? clip.Length : 0, this);
        if (over && HideAtEnd && playing == clip && !IsPlaying) Object.On = false;
    }

    Moves? Find(string clip)
    {
        Load();
        return file?.ByName.GetValueOrDefault(clip);
    }

    void Load()
    {
        if (loaded == Clips) return;
        file = Clips.Length == 0 ? null : Content.Asset<MovesFile>("clips/" + Clips);
        loaded = Clips;
    }

    Part? PartOf(string target)
    {
        if (parts.TryGetValue(target, out var part)) return part;
        var found = target == "." ? Object : Object.Find(target);
        if (found is null) Log.Once($"clips \"{Clips}\" move \"{target}\", which \"{Object.Path}\" doesn't have");
        return parts[target] = found is null ? null : new Part(found);
    }

    void Write()
    {
        var clip = playing!;
        float old = fadeLeft <= 0 ? 0 : fadeLeft / fadeLength;
        foreach (var way in clip.Ways)
        {
            if (PartOf(way.Target) is not { } part || !part.Target) continue;
            var target = part.Target;
            float x = way.Values[0].At(time, clip.Length, clip.Loops);
            if (way.What == Moves.Kind.On)
            {
                // a switch holds its state until the next key
                target.On = way.Values[0].Before(time) > 0.5f;
                continue;
            }
            var value = new Vector3(x, way.Values[1].At(time, clip.Length, clip.Loops), way.Values[2].At(time, clip.Length, clip.Loops));
            switch (way.What)
            {
                case Moves.Kind.At: target.LocalPosition = Vector3.Lerp(part.Position + value, part.OldPosition, old); break;
                case Moves.Kind.Turn: target.LocalRotation = Quaternion.Slerp(part.Rotation * Turn.Degrees(value), part.OldRotation, old); break;
                default: target.LocalScale = Vector3.Lerp(part.Scale * value, part.OldScale, old); break;
            }
        }
    }
}
