using System.Numerics;

namespace Nightward.Engine;

/// <summary>Moves the bones of the figure on the same object by clips. Layer 0 moves the whole body, layer 1 covers the upper body by its weight.
/// Poses are worked out only when somebody asks where a bone is: drawing, a gun in the hand, a shot.</summary>
public sealed class FigureAnimator : Component, IAnimated, IPoser, INamesContent
{
    const float Chest = 0.6f;
    const float ShortestFade = 0.08f, LowerTime = 0.14f, TurnTime = 0.04f, Settling = 0.35f;
    /// <summary>Where one clip blends into the next, a giant takes so long at least; and so long until a blow has bent him.</summary>
    const float GiantFade = 0.2f, GiantGives = 0.12f;
    /// <summary>Who turns round brakes first: so long, in seconds, until he turns as fast as he can.</summary>
    const float Braking = 0.1f;
    /// <summary>Who has run for less than this stops without a passage.</summary>
    internal const float Underway = 0.2f;
    /// <summary>Who turns again within this time, back and forth, doesn't skid again.</summary>
    const float Skidded = 0.3f;

    readonly MotionLayer[] layers = [new(), new()];
    readonly MotionLayer jolt = new();
    readonly Recoil recoil = new();
    readonly Rattle rattle = new();
    readonly Wince wince = new();
    readonly Vigil vigil = new();
    readonly Falter falter = new();
    readonly OperationCalls operations = new();
    Figure figure = null!;
    FigureBody? body;
    /// <summary>What layer 0 is on its way to, and what layer 1 was asked for.</summary>
    BakedMotion? next, covering;
    SceneObject? rig;
    Vector3 lastPlace, lastForward;
    float weight, wantedWeight, yaw, turnLeft, turning;
    /// <summary>How far ahead of its place a blow has carried it.</summary>
    float lastOff;
    /// <summary>How fast it sinks just now.</summary>
    float sinking;
    Mien mien;
    /// <summary>How much of it shows.</summary>
    float moved;
    /// <summary>Seconds since the last shot.</summary>
    float sinceShot = float.MaxValue;
    /// <summary>Real seconds for which it stays as it is seen.</summary>
    float frozen;
    bool stale, fresh = true, steady;
    /// <summary>It was at the next clip already, and left it.</summary>
    bool strays;

    /// <summary>Clip that starts each time the object is shown, or "".</summary>
    public string PlayOnShow = "";

    /// <summary>How much layer 1 covers layer 0, from 0 to 1. It covers at once, so that a gun is up for its first shot, and gives way softly.</summary>
    public float LayerWeight
    {
        get => wantedWeight;
        set
        {
            wantedWeight = value;
            if (value <= weight) return;
            weight = value;
            MarkMoved();
        }
    }

    public float Speed = 1;

    /// <summary>Who keeps an eye on something breathes and sways, too, where his clips hold still.</summary>
    [NotAuthored] public Vector3? Watches;

    /// <summary>What the face shows now, whatever the clips say; none, and it is theirs.</summary>
    [NotAuthored] public Mien? Mien;

    /// <summary>The part of their length at which loops begin: a crowd doesn't keep step.</summary>
    public float Phase;

    /// <summary>Moves on while the game's time stands still.</summary>
    public bool RealTime;

    public string? Unresolved() =>
        PlayOnShow.Length == 0 || Object.Get<Figure>() is not { Shared: { } its } shown || its.Motions.ContainsKey(PlayOnShow) || its.LacksClips
            ? null
            : $"\"{shown.Body}\" has no clip \"{PlayOnShow}\"{Spelling.Choices(PlayOnShow, its.Motions.Keys)}";

    public override void Created() => FindFigure();

    /// <summary>Gives the body's clips their room now, which its first clip would else do.</summary>
    public void Prepare()
    {
        FindFigure();
        body?.Clip("");
    }

    public override void Shown()
    {
        fresh = true;
        weight = wantedWeight;
        jolt.End();
        recoil.End();
        rattle.End();
        wince.End();
        vigil.End();
        (Mien, moved, sinceShot, frozen) = (null, 0, float.MaxValue, 0);
        falter.End();
        if (PlayOnShow.Length > 0) Play(PlayOnShow);
    }

    /// <summary>Blends over to the clip. Fade and start are fractions of the new clip's length.
    /// False when the figure has no such clip: nothing changes then.</summary>
    public bool Play(string clip, int layer = 0, float fade = 0, float start = 0)
    {
        if (Find(clip) is not { } found || layer is not (0 or 1))
        {
            Log.Once($"figure \"{figure?.Body}\" has no clip \"{clip}\" for layer {layer}");
            return false;
        }
        // a walk that is asked for again goes on, step by step, and so does a fall
        if (found == (layer == 0 && next is not null ? next : layers[layer].Clip) && (found.Motion.Loops || found.Motion.Falls > 0) && start == 0 && !layers[layer].Holds && !fresh) return true;
        // on the way to one rest he may make up his mind for another
        if (layer == 0 && start == 0 && next is not null && !strays && found.Motion.After is { } after && after == next.Motion.After)
        {
            next = found;
            return true;
        }
        if (layer == 0)
        {
            (next, strays) = (null, false);
            if (falter.WalksOn(layers[0].Clip, found)) return true;
            if (falter.StepsOn(layers[0].Clip, found))
            {
                next = found;
                return true;
            }
            if (start == 0 && Passage(found) is { } way) (next, found) = (found, way);
        }
        else
        {
            covering = found;
            found = Sided(found);
        }
        float seconds = fade <= 0 || fresh ? 0 : MathF.Min(MathF.Max(fade * found.Motion.Length, ShortestFade), found.Motion.LongestFade);
        if (seconds > 0 && layer == 0 && body!.IsGiant) seconds = MathF.Max(seconds, GiantFade);
        if (start == 0 && found.Motion.Loops) start = Phase;
        if (found.Motion.Falls > 0) start = Math.Clamp(sinking / found.Motion.Falls, 0, 1);
        float from = start * found.Motion.Length;
        if (layer == 0) from = falter.Change(layers[0], found, from, fresh);
        layers[layer].Play(found, from, seconds, body!.Skeleton.Count);
        if (layer == 0) figure.Hangs = found.Motion.Hangs;
        if (found.Motion.Kick != 0) figure.Kick(found.Motion.Kick);
        if (found.Motion.Recoil != 0)
        {
            sinceShot = 0;
            recoil.Push(found.Motion.Recoil, layer == 0);
        }
        if (found.Motion.Rattle != 0) rattle.Push(found.Motion.Rattle, layer == 0);
        MarkMoved();
        return true;
    }

    /// <summary>Leaves its loop for one clip and comes back to it; to others it is at the loop all the time. Whatever is played next breaks it off.</summary>
    public void Stray(string clip)
    {
        if (IsUnderway || layers[0].Clip is not { Motion.Loops: true } loop || Find(clip) is not { } found) return;
        (next, strays) = (loop, true);
        layers[0].Play(found, 0, found.Motion.LongestFade, body!.Skeleton.Count);
        MarkMoved();
    }

    /// <summary>Another clip comes before the one that it seems to play.</summary>
    public bool IsUnderway => next is not null;

    /// <summary>Lays over all that the figure does by what the clip differs from its own end: a blow shakes who runs, shoots or hangs, and stops nobody.
    /// What is left of the last one dies away in the next.</summary>
    public void Jolt(string clip)
    {
        const float DiesAway = 0.18f;
        if (Find(clip) is not { } found) return;
        if (jolt.Clip is null && body!.IsGiant) jolt.Play(found, found.Motion.Length, 0, body.Skeleton.Count);
        jolt.Play(found, 0, !jolt.IsOver ? DiesAway : body!.IsGiant ? GiantGives : 0, body!.Skeleton.Count);
        MarkMoved();
    }

    /// <summary>What is laid over it gives way softly before its end.</summary>
    public void Calm()
    {
        const float GivesWay = 0.12f;
        if (jolt.Clip is { } clip && jolt.Time < clip.Motion.Length - GivesWay) jolt.Play(clip, clip.Motion.Length - GivesWay, GivesWay, body!.Skeleton.Count);
    }

    /// <summary>Something is laid over it just now.</summary>
    public bool IsJolted => !jolt.IsOver;

    /// <summary>Throws the trunk back, or ahead when negative, over all that the figure does: blow after blow a bit farther. Who leans gives way from his feet on.</summary>
    public void Shove(float strength, bool leans = true)
    {
        if (!rig) return;
        recoil.Push(strength, leans);
        MarkMoved();
    }

    /// <summary>A hit rings through chest and head, whatever the figure does, and all that is soft of it quivers. Height: the part of the body's own at which it struck.
    /// Who is steady neither folds nor throws his head back, wherever it was.</summary>
    public void Wince(float strength, float height = Chest, bool steady = false)
    {
        if (!rig) return;
        wince.Push(strength, steady ? Chest : height, body!.IsGiant);
        figure.Quiver(strength, height);
        MarkMoved();
    }

    /// <summary>Whatever it is told to do, it is seen as it was for so long, in real time: a blow that counts already is still on its way.</summary>
    public void Freeze(float seconds) => frozen = seconds;

    /// <summary>Where one of its bones would be without all that is laid over its clips.</summary>
    public Vector3 SteadyPlace(SceneObject bone)
    {
        if (jolt.IsOver && recoil.Rests && rattle.Rests && wince.Rests && vigil.Rests) return bone.Position;
        steady = true;
        MarkMoved();
        var place = bone.Position;
        steady = false;
        MarkMoved();
        return place;
    }

    /// <summary>Holds the pose.</summary>
    public void Stop()
    {
        foreach (var layer in layers) layer.Holds = true;
    }

    public bool Has(string clip) => Known(clip) is not null;

    /// <summary>In seconds; 0 for an unknown clip.</summary>
    public float Length(string clip) => Known(clip)?.Length ?? 0;

    /// <summary>Name of the clip that the layer plays or holds, or "".</summary>
    public string Playing(int layer = 0) => (layer == 0 ? next ?? layers[0].Clip : covering)?.Motion.Name ?? "";

    /// <summary>All clips that the figure knows.</summary>
    public IEnumerable<Motion> Clips
    {
        get
        {
            FindFigure();
            return body is null ? [] : body.Motions.Values;
        }
    }

    BakedMotion? Find(string clip)
    {
        FindFigure();
        return body?.Clip(clip);
    }

    Motion? Known(string clip)
    {
        FindFigure();
        return body?.Motions.GetValueOrDefault(clip);
    }

    void FindFigure()
    {
        // it may have put on another body since
        if (figure && figure.Shared == body) return;
        figure = Object.Get<Figure>()!;
        if (!figure || figure.Shared is null) return;
        body = figure.Shared;
        if (body.Motions.Count == 0) return;
        foreach (var layer in layers) layer.MakeRoom(body.Skeleton.Count);
        jolt.MakeRoom(body.Skeleton.Count);
        foreach (var bone in figure.Bones)
            if (bone != Object) bone.Poser = this;
        rig = figure.Bones[body.Skeleton.Rig];
    }

    public void Animate(float delta, float realDelta)
    {
        if (!rig) return;
        if (RealTime) delta = realDelta;
        if (frozen > 0 && (frozen -= realDelta) > 0) return;
        // no slowed moment catches a body in the middle of its turn
        Turn(delta > 0 ? MathF.Max(delta, realDelta) : 0);
        float walked = Pace(delta);
        layers[0].Advance(Speed * layers[0].Share(delta, realDelta) * walked, operations, this);
        layers[1].Advance(Speed * layers[1].Share(delta, realDelta), operations, this);
        if (covering is not null && Sided(covering) is var side && side != layers[1].Clip) layers[1].Play(side, layers[1].Time, ShortestFade, body!.Skeleton.Count);
        jolt.Advance(Speed * jolt.Share(delta, realDelta), operations, this);
        sinceShot += delta;
        falter.Advance(delta);
        recoil.Advance(delta);
        rattle.Advance(delta);
        // it is seen at its worst while a heavy blow holds the world's breath
        wince.Advance(delta > 0 ? MathF.Max(delta, realDelta) : 0, body!.Size, body.IsGiant);
        Feel(delta);
        Watch(delta);
        if (next is not null && (falter.Lingers ? falter.HasStopped(delta) : layers[0].IsOver)) Arrive(next);
        weight = Math.Max(weight - delta / LowerTime, wantedWeight);
        fresh = false;
        MarkMoved();
    }

    /// <summary>A face changes at once, and forgets slowly.</summary>
    void Feel(float delta)
    {
        const float Soon = 0.03f, Forgets = 0.12f;
        if (Mien is null && moved == 0) return;
        float near = 1 - MathF.Exp(-delta / Soon);
        if (Mien is { } wanted)
        {
            mien = moved == 0 ? wanted : Engine.Mien.Blend(mien, wanted, near);
            moved += (1 - moved) * near;
        }
        else moved = MathF.Max(moved - delta / Forgets, 0);
    }

    void Watch(float delta)
    {
        const float Face = 0.4f;
        if (Watches is null && vigil.Rests) return;
        Vector3? way = Watches is { } place
            ? Vector3.Transform(place - Object.Position - new Vector3(0, Face * body!.Size * Object.Scale.Y, 0), Quaternion.Conjugate(Object.Rotation))
            : null;
        vigil.Advance(way, layers[0].Stir(body!.Skeleton), layers[0].Clip is { Speed: not 0 }, body.Size, delta);
    }

    /// <summary>How much the arms hold the gun on its line, whatever shakes the rest of the body: as long as the flash of a shot is seen.</summary>
    float Aims
    {
        get
        {
            const float Flash = 0.16f, Yields = 0.12f;
            return Math.Clamp(1 - (sinceShot - Flash) / Yields, 0, 1);
        }
    }

    /// <summary>Who shoots keeps his eyes on his man until he has settled again.</summary>
    float ChinUp
    {
        get
        {
            const float Settled = 1.2f, Yields = 0.4f;
            return Math.Clamp(1 - (sinceShot - Settled) / Yields, 0, 1);
        }
    }

    BakedMotion Sided(BakedMotion clip) => clip.Motion.Leftwards.Length > 0 && Object.Forward.X < -0.5f ? Find(clip.Motion.Leftwards) ?? clip : clip;

    BakedMotion? Passage(BakedMotion to) =>
        !fresh && to.Motion.After is var (from, through) && layers[0].Clip?.Motion.Name == from && layers[0].Played > Underway ? Find(through) : null;

    void Arrive(BakedMotion clip)
    {
        layers[0].Play(clip, 0, ShortestFade, body!.Skeleton.Count);
        (next, strays) = (null, false);
        falter.End();
    }

    /// <summary>Feet keep to the ground: a walking clip runs as fast as the body really moves, also while it catches up with its place after a blow.
    /// On the spot it runs at its own speed.</summary>
    float Pace(float delta)
    {
        const float Slowest = 0.3f;
        var place = Object.Position;
        var way = place - lastPlace;
        float off = jolt.Carries, caughtUp = off - lastOff;
        (lastPlace, lastOff) = (place, off);
        if (fresh || delta <= 0) return 1;
        sinking = -way.Y / (delta * Object.Scale.Y);
        if (layers[0].Clip is { Motion.Falls: > 0 }) return layers[0].Sink(sinking, delta);
        if (layers[0].Clip is not { Speed: not 0 } clip) return 1;
        float speed = MathF.Sqrt(way.X * way.X + way.Z * way.Z) / delta;
        if (Vector3.Dot(way, Object.Forward) < -0.5f * way.Length()) speed = -speed;
        else if (speed > 0) speed = MathF.Max(speed + caughtUp * Object.Scale.Y / delta, speed * Slowest);
        float rate = speed / (clip.Speed * Object.Scale.Y);
        return layers[0].Pace(MathF.Abs(rate) < 0.15f ? 1 : Math.Clamp(rate, -2.2f, 2.2f), delta);
    }

    /// <summary>A sudden turn of the object is made in a tenth of a second, by a giant in a quarter, by way of the viewer's side.</summary>
    void Turn(float delta)
    {
        var forward = Object.Forward;
        float now = forward == lastForward ? yaw : MathF.Atan2(forward.X, forward.Z);
        lastForward = forward;
        if (fresh) turnLeft = 0;
        else
        {
            float jump = Wrap(yaw - now);
            if (MathF.Abs(jump) > 1)
            {
                bool again = turning < Skidded;
                (turnLeft, turning) = (Wrap(turnLeft + jump), 0);
                if (!again && jolt.IsOver && layers[0].Clip?.Motion.Turn is { Length: > 0 } skid) Jolt(skid);
            }
            if (MathF.Abs(turnLeft) > 2.8f && MathF.Cos(now + turnLeft / 2) > 0) turnLeft -= MathF.CopySign(MathF.Tau, turnLeft);
            float size = MathF.Max(body!.Size, 1);
            turning += delta;
            turnLeft *= MathF.Exp(-delta / (TurnTime * size) * MathF.Min(turning / (Braking * size), 1));
            if (MathF.Abs(turnLeft) < 0.01f) turnLeft = 0;
        }
        yaw = now;
    }

    /// <summary>Of a turn that is under way, or comes with this frame, only a last settling is left.</summary>
    public void EndTurn()
    {
        if (fresh || !rig) return;
        Turn(0);
        turnLeft = Math.Clamp(turnLeft, -Settling, Settling);
        MarkMoved();
    }

    static float Wrap(float angle) => angle - MathF.Tau * MathF.Round(angle / MathF.Tau);

    void MarkMoved()
    {
        if (!rig || stale) return;
        stale = true;
        rig.WillMove();
    }

    void IPoser.Pose()
    {
        if (!stale) return;
        stale = false;
        if (frozen > 0) return;
        bool stands = FigurePose.Write(figure, layers, weight, Aims, steady ? default : new(jolt.IsOver ? null : jolt, recoil.Rests ? null : recoil, rattle.Rests ? null : rattle,
            wince.Rests ? null : wince, vigil.Rests ? null : vigil, ChinUp), mien, moved, turnLeft, yaw);
        if (!stands) sinceShot = float.MaxValue;
    }
}
