using System.Numerics;

namespace Nightward.Engine;

/// <summary>Puts the layers of an animator together and writes the bones.</summary>
static class FigurePose
{
    /// <summary>By how much of a turn the head goes before the body.</summary>
    const float Ahead = 0.35f;
    /// <summary>How fast a bone called Wheel turns by itself, in radians a second.</summary>
    const float Rolls = 1.9f;

    static readonly Quaternion[] turns = new Quaternion[SkinnedMesh.MostBones], upper = new Quaternion[SkinnedMesh.MostBones],
        shaken = new Quaternion[SkinnedMesh.MostBones];

    /// <summary>What is laid over the clips of a body, as far as there is any of it just now.</summary>
    internal readonly record struct Overlay(MotionLayer? Jolt, Recoil? Recoil, Rattle? Rattle, Wince? Wince, Vigil? Vigil, float ChinUp);

    /// <summary>Yaw is where the object looks: a quarter turn is the right of the picture. False when who should show his face is on his way to the ground.</summary>
    internal static bool Write(Figure figure, MotionLayer[] layers, float upperWeight, float aims, in Overlay over, Mien mien, float moved, float turnLeft, float yaw)
    {
        // 1 for a body that looks to the right of the picture, -1 to the left, 0 for one that looks at the viewer or away
        float facing = MathF.Sin(yaw + turnLeft);
        var body = figure.Shared!;
        var skeleton = body.Skeleton;
        int count = skeleton.Count;
        if (layers[0].Clip is null) return true;
        layers[0].Read(turns, count, out var stance);
        figure.IsLow = layers[0].IsLow;
        if (upperWeight > 0 && layers[1].Clip is not null) CoverUpperBody(skeleton, layers[1], upperWeight, ref stance);

        if (moved > 0) mien.Write(skeleton, turns, moved);

        const float degree = MathF.PI / 180;
        turns[skeleton.Rig] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turnLeft + (body.Open + (90 - body.Open) * stance.Face / 90) * degree * facing);
        var push = over.Jolt is not { } jolt ? Vector3.Zero : Shake(skeleton, jolt, jolt.Clip!.Motion is { Steps: true } blow && layers[0].Clip!.Motion is { Hangs: false } under && (under.Stride == 0 || blow.Flies || under.Turn == blow.Name), aims, ref stance);
        over.Recoil?.Bend(skeleton, turns);
        if (over.Rattle is { } rattle)
        {
            rattle.Bend(skeleton, turns);
            stance.Squash -= rattle.Sinks;
        }
        over.Wince?.Bend(skeleton, turns);
        if (over.Vigil is { } vigil)
        {
            vigil.Bend(skeleton, turns, body.Size, layers[0].Clip!.Motion.Prop.StartsWith("gun", StringComparison.Ordinal));
            stance.Squash += vigil.Rises(body.Size);
        }
        // who turns round looks there first
        turns[skeleton.Head] = Quaternion.CreateFromAxisAngle(Vector3.UnitY, body.HeadOpen * degree * facing - turnLeft * Ahead) * turns[skeleton.Head];
        bool stands = over.ChinUp <= 0 || ShowFace(skeleton, over.ChinUp, new(MathF.Sin(yaw), 0, -MathF.Cos(yaw)));

        if (skeleton.Wheel >= 0) turns[skeleton.Wheel] *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, (float)(Clock.Time * Rolls % MathF.Tau));

        var bones = figure.Bones;
        for (int i = 1; i < count; i++)
            if (bones[i])
                bones[i].WritePose(i == skeleton.Pelvis ? stance.Pelvis
                    : i == skeleton.Rig ? push with { X = -stance.Back * facing } : skeleton.LocalPositions[i], turns[i]);
        float wide = stance.Squash == 1 ? 1 : 1 / MathF.Sqrt(stance.Squash);
        bones[skeleton.Rig].WriteScale(new(wide, stance.Squash, wide));
        if (bones[skeleton.Hand]) bones[skeleton.Hand].WriteScale(new(1, stance.Smear, 1));
        return stands;
    }

    /// <summary>Whatever bends him, the top of his head leans neither over his face nor to the viewer: a cap would be all that is seen of him.
    /// A little of each nod stays. Nor does his face turn away from the viewer, to whichever side he shoots. False, and nothing done, when it is his body that falls.</summary>
    static bool ShowFace(Skeleton skeleton, float much, Vector3 viewer)
    {
        const float Ahead = -0.13f, Near = -0.06f, Nods = 0.2f, Falls = 0.5f, Leans = 0.6f, Upright = 0.75f;
        var above = skeleton.Above(turns, skeleton.Head);
        float chest = Vector3.Transform(Vector3.UnitY, above).Y;
        if (chest < Falls) return false;
        float opens = much * MathF.Min((chest - Falls) / (Leans - Falls), 1);
        much *= MathF.Min((chest - Falls) / (Upright - Falls), 1);
        var stands = above * turns[skeleton.Head] * Quaternion.Conjugate(skeleton.Turns[skeleton.Head]);
        Vector3 top = Vector3.Transform(Vector3.UnitY, stands), face = Vector3.Transform(Vector3.UnitZ, stands) with { Y = 0 };
        if (top.Y <= 0 || face.LengthSquared() < 0.01f) return true;
        face = Vector3.Normalize(face);
        var shown = top - face * Over(Vector3.Dot(top, face), Ahead);
        shown = Vector3.Normalize(shown - viewer * Over(Vector3.Dot(shown, viewer), Near));
        var axis = Vector3.Cross(top, shown);
        float sine = axis.Length();
        var lift = sine < 1e-4f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(axis / sine, MathF.Atan2(sine, Vector3.Dot(top, shown)) * much);
        face = Vector3.Transform(Vector3.UnitZ, lift * stands);
        var open = Quaternion.CreateFromAxisAngle(Vector3.UnitY, TurnsBack(MathF.Atan2(Vector3.Cross(viewer, face).Y, Vector3.Dot(viewer, face))) * opens);
        turns[skeleton.Head] = Quaternion.Conjugate(above) * open * lift * above * turns[skeleton.Head];
        return true;

        static float Over(float lean, float most) => MathF.Max(lean - most, 0) * (1 - Nods);

        // the farther a face is from the viewer, the less it turns on; beyond the last angle it never gets
        static float TurnsBack(float away)
        {
            const float Free = 0.84f, Last = 1.13f;
            float over = MathF.Abs(away) - Free;
            return over <= 0 ? 0 : MathF.Sign(away) * ((Last - Free) * (1 - MathF.Exp(-over / (Last - Free))) - over);
        }
    }

    /// <summary>The chest keeps the direction that the layer wants, however the legs below it swing.</summary>
    static void CoverUpperBody(Skeleton skeleton, MotionLayer layer, float weight, ref Stance stance)
    {
        layer.Read(upper, skeleton.Count, out var its);
        stance.Smear += (its.Smear - stance.Smear) * weight;
        upper[skeleton.Spine] = Quaternion.Conjugate(turns[skeleton.Pelvis]) * upper[skeleton.Pelvis] * upper[skeleton.Spine];
        for (int i = 0; i < skeleton.Count; i++)
        {
            if (!skeleton.IsUpper[i]) continue;
            turns[i] = weight >= 1 ? upper[i] : MotionLayer.Blend(turns[i], upper[i], weight);
        }
    }

    /// <summary>Whatever the body does, its back, head and arms give way as the jolt wants, and all of it leans about its feet as the jolt's hips do.
    /// If it steps, the legs do so. The more it aims, the less his arms mind: they keep the gun on its line, which the shot leaves by.</summary>
    static Vector3 Shake(Skeleton skeleton, MotionLayer jolt, bool steps, float aims, ref Stance stance)
    {
        jolt.ReadRest(shaken, skeleton.Count, out var change);
        Span<Quaternion> held = stackalloc Quaternion[skeleton.Arms.Length];
        if (aims > 0)
            for (int i = 0; i < held.Length; i++) held[i] = skeleton.Above(turns, skeleton.Arms[i]) * turns[skeleton.Arms[i]];
        for (int i = 0; i < skeleton.Count; i++)
            if (skeleton.IsUpper[i] || steps && i > skeleton.Pelvis)
                turns[i] = aims > 0 && skeleton.IsArm[i] ? MotionLayer.Blend(shaken[i] * turns[i], turns[i], aims) : shaken[i] * turns[i];
        turns[skeleton.Rig] *= shaken[skeleton.Pelvis];
        if (aims > 0)
            for (int i = 0; i < held.Length; i++)
            {
                int arm = skeleton.Arms[i];
                turns[arm] = MotionLayer.Blend(turns[arm], Quaternion.Conjugate(skeleton.Above(turns, arm)) * held[i], aims);
            }
        stance.Squash += change.Squash;
        return new(0, steps ? change.Pelvis.Y : 0, change.Pelvis.Z);
    }
}
