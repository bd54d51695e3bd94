/*
 * Computes the bone turns of a human figure from an array of control values. The constructor looks
 * up the bones, and Solve, which needs IsBody to be true, fills the local turns and PelvisPlace.
 * It calls Place, which works outwards from the pelvis and writes to the shared arrays turned and
 * joints, where later steps read what earlier ones left. Limbs swing by angles, and Bend mixes in
 * a two-bone reach for a target, by weight. For low poses Depth measures how far the body is below
 * height 0, and Place runs again with raised hips.
 */
using System.Numerics;

namespace Nightward.Engine;

/// <summary>Turns the controls of a pose into turns of one skeleton's bones: arms and legs reach for their places by themselves.</summary>
sealed class Puppeteer
{
    const float Degree = MathF.PI / 180;

    /// <summary>
    /// Indices of bones in the skeleton, negative where one is missing.
    /// </summary>
    struct Limb
    {
        internal int Root, Upper, Lower, End;
    }

    readonly Skeleton skeleton;
    readonly SkinnedMesh mesh;
    readonly int pelvis, spine, chest, neck, head, jaw, brow;
    /// <summary>
    /// Index 0 is the right side, 1 the left.
    /// </summary>
    readonly Limb[] arms = new Limb[2], legs = new Limb[2];
    /// <summary>By how much each bone is turned from its rest, and where its joint is, both in the figure's own space.</summary>
    readonly Quaternion[] turned;
    /// <summary>
    /// Place sets the joints that it needs itself; Depth brings the others up to date before it
    /// reads them.
    /// </summary>
    readonly Vector3[] joints;
    /// <summary>Hundredths of a unit, grown with the length of the legs.</summary>
    readonly float unit, armUnit;
    /// <summary>Those vertices that the floor stops.</summary>
    ushort[]? hard;

    internal Puppeteer(Skeleton skeleton, SkinnedMesh mesh)
    {
        (this.skeleton, this.mesh) = (skeleton, mesh);
        turned = new Quaternion[skeleton.Count];
        joints = new Vector3[skeleton.Count];
        int Find(string name) => skeleton.Find(Skeleton.FullName(name));
        (pelvis, spine, chest, neck, head, jaw, brow) = (Find("Pelvis"), Find("Spine"), Find("Spine2"), Find("Neck"), Find("Head"), Find("Jaw"), Find("Brow"));
        for (int side = 0; side < 2; side++)
        {
            string s = side == 0 ? "R." : "L.";
            arms[side] = new() { Root = Find(s + "Clavicle"), Upper = Find(s + "UpperArm"), Lower = Find(s + "Forearm"), End = Find(s + "Hand") };
            legs[side] = new() { Root = pelvis, Upper = Find(s + "Thigh"), Lower = Find(s + "Calf"), End = Find(s + "Foot") };
        }
        // Jaw and brow may be missing. Without one of the others both units stay 0, and Solve
        // would index with a negative number.
        IsBody = pelvis >= 0 && spine >= 0 && chest >= 0 && head >= 0 && neck >= 0 && Complete(arms) && Complete(legs);
        if (!IsBody) return;
        // A pelvis that rests 0.925 high makes a unit of 0.05, so the same pose fits short and
        // tall figures.
        unit = skeleton.Joints[pelvis].Y / 18.5f;
        armUnit = (Length(arms[0].Upper, arms[0].Lower) + Length(arms[0].Lower, arms[0].End)) / 12;
    }

    internal float Unit => unit;

    /// <summary>False for things that have no such bones: clips leave them at rest.</summary>
    internal bool IsBody { get; }

    /// <summary>
    /// Set by Solve together with the local turns; the two belong to the same pose.
    /// </summary>
    internal Vector3 PelvisPlace { get; private set; }

    static bool Complete(Limb[] limbs) => limbs.All(l => l.Root >= 0 && l.Upper >= 0 && l.Lower >= 0 && l.End >= 0);

    float Length(int from, int to) => Vector3.Distance(skeleton.Joints[from], skeleton.Joints[to]);

    /// <summary>Low: he crouches or lies there, and however he is built and dressed, nothing of him sinks into the floor.</summary>
    internal void Solve(float[] pose, Dictionary<string, Vector3> bones, bool low, Span<Quaternion> local)
    {
        Place(pose, bones, 0);
        // raised hips bend the legs less, which may bring a knee down
        float raised = 0;
        // Place starts afresh from rest each time, so the lifts have to add up: 0.05 too deep and
        // then 0.01 raises the hips by 0.05 and then by 0.06. It stops after three rounds, or once
        // no more than 0.001 is left.
        for (int i = 0; low && i < 3 && Depth(pose) is > 0.001f and var depth; i++) Place(pose, bones, raised += depth);

        PelvisPlace = skeleton.LocalPositions[pelvis] + joints[pelvis] - skeleton.Joints[pelvis];
        for (int i = 1; i < skeleton.Count; i++)
        {
            int p = skeleton.Parents[i];
            // A bone's whole turn is its turn from rest after its turn at rest. Taking off the
            // parent's whole turn leaves the local one. Entry 0 is left to the caller.
            local[i] = Quaternion.Normalize(Quaternion.Conjugate(turned[p] * skeleton.Turns[p]) * turned[i] * skeleton.Turns[i]);
        }
    }

    void Place(float[] pose, Dictionary<string, Vector3> bones, float raised)
    {
        for (int i = 0; i < turned.Length; i++) turned[i] = Quaternion.Identity;
        turned[pelvis] = Angles(pose, Control.Hips);
        joints[pelvis] = skeleton.Joints[pelvis] + Read(pose, Control.At) * unit + new Vector3(0, raised, 0);
        // This may still move the pelvis joint, so it comes before whatever hangs from it.
        LowerHips(pose);

        // Half of the angles go into the spine and the same again into the chest: leaning 30
        // degrees gives 15 and 30.
        var waist = Angles(pose, Control.Waist, 0.5f);
        turned[spine] = turned[pelvis] * waist;
        turned[chest] = turned[spine] * waist;
        Follow(spine);
        Follow(chest);
        TurnHead(pose);

        // A grip needs the place of the other hand, so both arms are placed without it first. If
        // both hands grip, the left one reaches for where the right one has gone by then.
        for (int side = 0; side < 2; side++) PlaceArm(pose, side);
        for (int side = 0; side < 2; side++)
            if (pose[Control.Side + side * Control.PerSide + Control.GripWeight] > 0) PlaceArm(pose, side, true);
        for (int side = 0; side < 2; side++) PlaceLeg(pose, side);

        // Parents must come before their children in the skeleton, so that their turns are final
        // here. An entry in bones is measured from the parent and replaces what the controls gave.
        // Posed bones further down keep their turns in the figure's space; the others go along.
        for (int i = 1; i < skeleton.Count; i++)
            if (bones.TryGetValue(skeleton.Names[i], out var angles)) turned[i] = turned[skeleton.Parents[i]] * Turn.Degrees(angles);
            else if (!IsPosed(i)) turned[i] = turned[skeleton.Parents[i]];
    }

    /// <summary>How far his lowest point is below the floor. Feet that stand on it roll over their toes, and don't count; hems, bellies and hair yield to the floor.</summary>
    float Depth(float[] pose)
    {
        // One plane for each bone: its dot product with a vertex at rest, with 1 as fourth number,
        // is the height to which that bone carries the vertex.
        Span<Vector4> heights = stackalloc Vector4[skeleton.Count];
        for (int i = 1; i < heights.Length; i++)
        {
            // The pelvis keeps the joint that Place gave it; following its parent would undo its
            // shift.
            if (i != pelvis) Follow(i);
            var up = Vector3.Transform(Vector3.UnitY, Quaternion.Conjugate(turned[i]));
            heights[i] = new(up, joints[i].Y - Vector3.Dot(up, skeleton.Joints[i]));
        }
        // With UnitW whatever hangs on the foot counts as 1 above the floor, so a standing foot
        // can't be the lowest.
        for (int side = 0; side < 2; side++)
            if (pose[Control.Side + side * Control.PerSide + Control.StepWeight] > 0.5f) heights[legs[side].End] = Vector4.UnitW;
        float lowest = 0;
        foreach (int i in hard ??= FindHard())
        {
            var at = new Vector4(mesh.Positions[i], 1);
            float y = Vector4.Dot(heights[mesh.BoneIndices[4 * i]], at), other = Vector4.Dot(heights[mesh.BoneIndices[4 * i + 1]], at);
            // The byte is the second bone's share: 51 of 255 takes 0.8 of y and 0.2 of other.
            lowest = MathF.Min(lowest, y + (other - y) * mesh.BoneWeights[i] / byte.MaxValue);
        }
        return -lowest;
    }

    /// <summary>What lies close about its bone.</summary>
    ushort[] FindHard()
    {
        // Both limits are in units. The distances are taken at rest, so the result doesn't depend
        // on the pose and can be kept in hard.
        const float Skull = 10, Flesh = 5.4f;
        var found = new List<ushort>();
        for (int i = 0; i < mesh.VertexCount; i++)
        {
            int bone = mesh.BoneIndices[4 * i];
            Vector3 from = skeleton.Joints[bone], way = skeleton.Tips[bone] - from, at = mesh.Positions[i] - from;
            // Finds the nearest point between joint and tip. The least divisor lets a bone without
            // length count as its joint alone.
            float along = Math.Clamp(Vector3.Dot(at, way) / MathF.Max(way.LengthSquared(), 1e-8f), 0, 1);
            if ((at - way * along).Length() < (bone == head ? Skull : Flesh) * unit) found.Add((ushort)i);
        }
        return [.. found];
    }

    bool IsPosed(int i) => i == pelvis || i == spine || i == chest || i == neck || i == head || i == jaw || i == brow || IsPosed(arms, i) || IsPosed(legs, i);

    static bool IsPosed(Limb[] limbs, int i)
    {
        foreach (var l in limbs)
            if (i == l.Root || i == l.Upper || i == l.Lower || i == l.End) return true;
        return false;
    }

    static Vector3 Read(float[] pose, int at) => new(pose[at], pose[at + 1], pose[at + 2]);

    /// <summary>Leaning forward, turning to the right, tilting to the right.</summary>
    static Quaternion Angles(float[] pose, int at, float share = 1) => Turn.Degrees(pose[at] * share, pose[at + 1] * share, -pose[at + 2] * share);

    /// <summary>
    /// The parent's joint and turn must be set already.
    /// </summary>
    void Follow(int bone)
    {
        int p = skeleton.Parents[bone];
        joints[bone] = joints[p] + Vector3.Transform(skeleton.Joints[bone] - skeleton.Joints[p], turned[p]);
    }

    void TurnHead(float[] pose)
    {
        // The free turn is measured from the chest, the held one in the figure's own space, so a
        // look keeps its direction while the trunk turns.
        var free = turned[chest] * Angles(pose, Control.Head);
        var held = Angles(pose, Control.Look);
        var whole = Quaternion.Slerp(free, held, pose[Control.LookWeight]);
        turned[neck] = Quaternion.Slerp(turned[chest], whole, 0.4f);
        turned[head] = whole;
        if (jaw >= 0) turned[jaw] = whole * Turn.Degrees(pose[Control.Jaw], 0, 0);
        if (brow >= 0) turned[brow] = whole * Turn.Degrees(pose[Control.Brow], 0, 0);
    }

    /// <summary>When feet on the ground couldn't be reached, the hips sink.</summary>
    void LowerHips(float[] pose)
    {
        for (int side = 0; side < 2; side++)
        {
            int c = Control.Side + side * Control.PerSide;
            // Just feet that are planted, and no more than 1 unit up, pull the hips down.
            if (pose[c + Control.StepWeight] < 0.99f || pose[c + Control.Step + 1] > 1) continue;
            var leg = legs[side];
            var hip = joints[pelvis] + Vector3.Transform(skeleton.Joints[leg.Upper] - skeleton.Joints[pelvis], turned[pelvis]);
            var ankle = Ankle(pose, side, out _);
            // Slightly less than the whole leg, so that the knee stays a little bent. With a leg 1
            // long and the ankle 0.3 aside, the hip may be 0.949 above it; from 1 above, it sinks
            // by 0.051. The second leg starts from hips that the first has lowered.
            float reach = (Length(leg.Upper, leg.Lower) + Length(leg.Lower, leg.End)) * 0.995f;
            var flat = new Vector2(hip.X - ankle.X, hip.Z - ankle.Z);
            float high = MathF.Sqrt(MathF.Max(reach * reach - flat.LengthSquared(), 0));
            if (hip.Y - ankle.Y > high) joints[pelvis].Y -= hip.Y - ankle.Y - high;
        }
    }

    /// <summary>The foot turns about its ball when the toes point down, about its heel when they point up.</summary>
    Vector3 Ankle(float[] pose, int side, out Quaternion turn)
    {
        int c = Control.Side + side * Control.PerSide + Control.Step, foot = legs[side].End;
        // Sideways values count outwards on both sides: 2 gives +2 in x on the right and -2 on the
        // left.
        float out_ = side == 0 ? 1 : -1;
        var rest = skeleton.Joints[foot];
        turn = Turn.Degrees(pose[c + 3], pose[c + 4] * out_, 0);
        float length = skeleton.Tips[foot].Z - rest.Z;
        // The pivot lies on the floor. Without a turn it cancels out below, and the ankle is at
        // its rest place plus the step.
        var pivot = new Vector3(rest.X, 0, rest.Z + (pose[c + 3] > 0 ? length * 0.65f : -length * 0.3f));
        return pivot + new Vector3(pose[c] * out_, pose[c + 1], pose[c + 2]) * unit + Vector3.Transform(rest - pivot, turn);
    }

    void PlaceLeg(float[] pose, int side)
    {
        var leg = legs[side];
        int c = Control.Side + side * Control.PerSide;
        float out_ = side == 0 ? 1 : -1;
        Follow(leg.Upper);
        var swing = Turn.Degrees(-pose[c + Control.Leg], 0, pose[c + Control.Leg + 1] * out_) * Turn.Degrees(0, pose[c + Control.Leg + 2] * out_, 0);
        var upper = turned[pelvis] * swing;
        var lower = upper * Turn.Degrees(pose[c + Control.Leg + 3], 0, 0);
        var foot = lower * Turn.Degrees(pose[c + Control.Ankle], 0, 0);
        float weight = pose[c + Control.StepWeight];
        // At weight 0 the swing above stands as it is, at 1 the reach replaces it, and between
        // them the turns are blended.
        if (weight > 0)
        {
            // Even a knee value of 0 points the knee outwards by the tangent of 8 degrees, about
            // 0.14; the limit of 60 keeps the tangent from running away.
            var ankle = Ankle(pose, side, out var footTurn);
            // the knee looks where hips and foot look, half and half
            var knee = Vector3.Transform(Vector3.UnitZ, Quaternion.Slerp(turned[pelvis], footTurn, 0.5f))
                + Vector3.UnitX * (out_ * MathF.Tan(Math.Clamp(pose[c + Control.Knee] + 8, -60, 60) * Degree));
            var (u, l) = Bend(leg, joints[leg.Upper], ankle, knee, -1);
            upper = Quaternion.Slerp(upper, u, weight);
            lower = Quaternion.Slerp(lower, l, weight);
            foot = Quaternion.Slerp(foot, footTurn, weight);
        }
        (turned[leg.Upper], turned[leg.Lower], turned[leg.End]) = (upper, lower, foot);
        Follow(leg.Lower);
        Follow(leg.End);
    }

    void PlaceArm(float[] pose, int side, bool gripping = false)
    {
        var arm = arms[side];
        int c = Control.Side + side * Control.PerSide;
        float out_ = side == 0 ? 1 : -1;
        turned[arm.Root] = turned[chest] * Turn.Degrees(0, -pose[c + Control.Shoulder + 1] * out_, pose[c + Control.Shoulder] * out_);
        Follow(arm.Root);
        Follow(arm.Upper);
        var swing = Turn.Degrees(-pose[c + Control.Arm], 0, 0) * Turn.Degrees(0, 0, pose[c + Control.Arm + 1] * out_)
            * Turn.Degrees(0, -pose[c + Control.Arm + 2] * out_, 0);
        var upper = turned[arm.Root] * swing;
        var lower = upper * Turn.Degrees(-pose[c + Control.Arm + 3], 0, 0);
        float reach = pose[c + Control.ReachWeight], hold = pose[c + Control.HoldWeight],
            grip = gripping ? pose[c + Control.GripWeight] : 0, weight = MathF.Min(reach + hold + grip, 1);
        if (weight > 0)
        {
            // A reach is a place in the figure's space, a hold one seen from the chest, and a grip
            // one in the axes of the other hand.
            var target = Vector3.Zero;
            if (reach > 0) target += reach * Sided(pose, c + Control.Reach, out_) * unit;
            if (hold > 0) target += hold * (joints[chest] + Vector3.Transform(Sided(pose, c + Control.Hold, out_) * armUnit, turned[chest]));
            if (grip > 0)
            {
                int other = arms[1 - side].End;
                target += grip * (joints[other] + Vector3.Transform(Read(pose, c + Control.Grip) * armUnit, turned[other] * skeleton.Turns[other]));
            }
            // The target is a weighted mean: reach 0.5 and hold 0.25 are divided by 0.75, and the
            // weight of 0.75 leaves a quarter to the swing.
            target /= reach + hold + grip;
            float angle = pose[c + Control.Elbow] * Degree;
            // An angle of 0 points the elbow down and 90 points it outwards, both a little back,
            // as seen from the chest.
            var elbow = Vector3.Transform(new Vector3(MathF.Sin(angle) * out_, -MathF.Cos(angle), -0.35f), turned[chest]);
            var (u, l) = Bend(arm, joints[arm.Upper], target, elbow, 1);
            upper = Quaternion.Slerp(upper, u, weight);
            lower = Quaternion.Slerp(lower, l, weight);
        }
        var wrist = lower * Turn.Degrees(-pose[c + Control.Wrist], pose[c + Control.Wrist + 2] * out_, pose[c + Control.Wrist + 1] * out_);
        float aim = pose[c + Control.AimWeight];
        if (aim > 0)
        {
            // the hand's own axes: +z along the barrel, +y up
            var hand = Turn.Degrees(-pose[c + Control.Aim], pose[c + Control.Aim + 1] * out_, -pose[c + Control.Aim + 2] * out_)
                * Quaternion.Conjugate(skeleton.Turns[arm.End]);
            // Solve multiplies by the hand's rest turn, which is taken off above, so at weight 1
            // the aim alone decides how the hand is turned, whatever the arm does.
            wrist = Quaternion.Slerp(wrist, hand, aim);
        }
        (turned[arm.Upper], turned[arm.Lower], turned[arm.End]) = (upper, lower, wrist);
        Follow(arm.Lower);
        // The other arm's grip reads this joint.
        Follow(arm.End);
    }

    static Vector3 Sided(float[] pose, int at, float out_) => Read(pose, at) with { X = pose[at] * out_ };

    /// <summary>Turns of both bones of a limb that reaches for the target, its joint pointing to the given side. Hinge tells to which side it bends.</summary>
    (Quaternion Upper, Quaternion Lower) Bend(Limb limb, Vector3 from, Vector3 target, Vector3 joint, float hinge)
    {
        float a = Length(limb.Upper, limb.Lower), b = Length(limb.Lower, limb.End);
        var way = target - from;
        // Keeps a triangle possible. With both bones 0.3 long, a target 1 away counts as 0.5997
        // away, so the limb points at it but ends short; one at the root counts as 0.0001 away.
        float distance = Math.Clamp(way.Length(), MathF.Abs(a - b) * 1.05f + 1e-4f, (a + b) * 0.9995f);
        way = way.LengthSquared() > 1e-10f ? Vector3.Normalize(way) : -Vector3.UnitY;
        // Leaves the part square to the way. If nothing is left, because the joint was to point
        // along the way, a cross product gives a side instead.
        joint -= way * Vector3.Dot(joint, way);
        joint = joint.LengthSquared() > 1e-8f ? Vector3.Normalize(joint) : Vector3.Normalize(Vector3.Cross(way, Vector3.UnitX));
        // By the law of cosines, bones of 0.3 and a distance of 0.36 put the joint 0.18 along the
        // way and 0.24 aside.
        float along = (a * a - b * b + distance * distance) / (2 * distance), aside = MathF.Sqrt(MathF.Max(a * a - along * along, 0));
        var middle = way * along + joint * aside;
        // For a limb that hangs down, a knee ahead with hinge -1 and an elbow behind with hinge 1
        // both give +x, the axis that Between assumes at rest.
        var axis = Vector3.Normalize(Vector3.Cross(way, joint)) * hinge;
        return (Between(skeleton.Joints[limb.Lower] - skeleton.Joints[limb.Upper], middle, axis),
            Between(skeleton.Joints[limb.End] - skeleton.Joints[limb.Lower], way * distance - middle, axis));
    }

    /// <summary>The turn that brings the bone's rest direction onto the new one and its hinge onto the axis.</summary>
    static Quaternion Between(Vector3 rest, Vector3 now, Vector3 axis) => Frame(now, axis) * Quaternion.Conjugate(Frame(rest, Vector3.UnitX));

    /// <summary>
    /// Builds axes with y against the bone and x as near to the given one as that allows. The given
    /// x must not run along the bone, or normalising a zero vector gives NaN. The axes are the
    /// matrix's rows, since System.Numerics multiplies row vectors.
    /// </summary>
    static Quaternion Frame(Vector3 down, Vector3 x)
    {
        var y = -Vector3.Normalize(down);
        x = Vector3.Normalize(x - y * Vector3.Dot(x, y));
        var z = Vector3.Cross(x, y);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
