using System.Numerics;

namespace Nightward.Engine;

/// <summary>The weight of a body as the eye sees it: it leans into its way, is carried on when it stops, sinks in when it lands, and its head comes after.
/// When he turns round his hips and feet come after his shoulders. Who hangs swings about his hands. Bones stay where clips put them: the game never knows.</summary>
sealed class Sway
{
    /// <summary>A person's height, for which all numbers hold: who is taller sways slower and less.</summary>
    const float Person = 0.5f;
    /// <summary>Who moves faster was put there.</summary>
    const float Fastest = 14;
    const float LongestStep = 1 / 60f, LongestPause = 0.2f, Least = 0.002f;
    /// <summary>Speed of turning for a unit of speed that was won or lost.</summary>
    const float Start = 2.4f, Stop = 3.2f, Swing = 2.4f;
    /// <summary>A fall this fast is no more than a step.</summary>
    const float Step = 2.4f, Impact = 1.25f;
    /// <summary>How long feet come after a turn, by how much at most, and how far aside somebody looks who can turn round.</summary>
    const float Turning = 0.15f, Late = 1.25f, Aside = 0.9f;
    /// <summary>How a load swings: by how much more than the body, about what height above its hook, and how a turn flings it.</summary>
    const float Loose = 2.4f, Strap = 0.1f, Fling = 2;
    const float MostLean = 0.2f, MostSwing = 0.45f, MostSunk = 0.2f, MostDent = 0.05f;
    /// <summary>How far a blow throws head and shoulders of a giant, how far in it drives his belly, and how far his flesh comes after his steps, as a part of his height.</summary>
    const float MostThrown = 0.32f, MostStaved = 0.1f, MostLate = 0.05f;
    /// <summary>The speed of a fall at which the air begins to lift what sits loosely on him, how much each unit more lifts it, and how far at most, as parts of his height.</summary>
    const float Windy = 1.9f, Draught = 0.034f, MostLifted = 0.052f;
    /// <summary>What hangs behind him flies out so far for each unit of speed, in radians, and at most; and it can't swing through him.</summary>
    const float Streams = 0.24f, MostStreams = 0.8f, Through = 0.06f;
    /// <summary>How much a person's steps press him together and stretch him, and how far a load, a cap's peak and hems come after each of them, in radians for a part of his height.</summary>
    const float Springy = 0.8f, Jogs = 6, Nods = 3.4f, Flaps = 6, MostStep = 0.05f;

    Vector3 place, speed;
    double seen = double.NegativeInfinity;
    Spring lean, head, sunk, dent;
    /// <summary>At which height that is.</summary>
    float struck;
    /// <summary>What he carries on his back.</summary>
    Spring load;
    /// <summary>Hems and hair behind him.</summary>
    Spring trail;
    /// <summary>A giant's shoulders and head, thrown by blows.</summary>
    Spring thrown, nape;
    /// <summary>What of a blow is still to throw them.</summary>
    float due;
    /// <summary>How far the air of a fall lifts cap and bag.</summary>
    Spring lifted;
    /// <summary>How high a giant's belly, his head and his hat are carried, each by the one before; of others the first one is what they carry on their backs.</summary>
    Spring belly, crown, hat;
    float height, hips;
    bool hangs;
    /// <summary>Where he looks along x, and how far his feet have turned there.</summary>
    float faces, turned = 1;

    /// <summary>Nothing to be seen of it.</summary>
    internal bool Rests { get; private set; } = true;

    /// <summary>His steps are so heavy that flesh, head and hat come after them.</summary>
    internal bool IsGiant;

    /// <summary>The hips' height above the ground matters for giants only.</summary>
    internal void Follow(Vector3 now, float looks, float bodyHeight, bool isHanging, float hipsUp = 0)
    {
        float passed = (float)(Clock.Time - seen);
        if (passed == 0) return;
        var way = now - place;
        (place, seen, height) = (now, Clock.Time, bodyHeight);
        bool turns = MathF.Min(MathF.Abs(looks), MathF.Abs(faces)) > Aside && looks * faces < 0;
        faces = looks;
        if (isHanging != hangs) (hangs, lean.At, head.At) = (isHanging, 0, 0);
        if (passed is < 0 or > LongestPause || way.LengthSquared() > Fastest * Fastest * passed * passed)
        {
            (lean, head, sunk, dent, load, trail, speed, turned, Rests) = (default, default, default, default, default, default, default, 1, true);
            (thrown, nape, lifted, due, hips) = (default, default, default, 0, hipsUp);
            belly = crown = hat = new() { At = hipsUp };
            return;
        }
        if (hips == 0) belly.At = hipsUp;
        bool steps = hipsUp != hips;
        hips = hipsUp;
        if (turns)
        {
            (turned, Rests) = (0, false);
            load.Speed += looks * Fling;
        }
        turned = isHanging ? 1 : MathF.Min(turned + passed / Turning, 1);
        var before = speed;
        speed = way / passed;
        if (Rests && speed == before && !steps) return;
        Push(before, speed);
        float slower = MathF.Sqrt(Person / height);
        for (float left = passed; left > 1e-5f; left -= LongestStep)
        {
            float delta = MathF.Min(left, LongestStep);
            lean.Advance(0, (hangs ? 7 : 15) * slower, hangs ? 0.14f : 0.5f, delta);
            head.Advance(lean.At, 17 * slower, 0.32f, delta);
            load.Advance(lean.At, 13 * slower, 0.22f, delta);
            sunk.Advance(0, 24 * slower, 0.42f, delta);
            dent.Advance(0, 44 * slower, 0.2f, delta);
            lifted.Advance(hangs ? 0 : Math.Clamp((-speed.Y - Windy) * Draught, 0, MostLifted), 24, 0.4f, delta);
            if (IsGiant) FollowGiant(delta);
            else
            {
                belly.Advance(hips, 20, 0.25f, delta);
                trail.Advance(Math.Clamp(-speed.X * Streams, -MostStreams, MostStreams), 13, 0.24f, delta);
                crown = hat = belly;
            }
        }
        float most = hangs ? MostSwing : MostLean;
        lean.At = Math.Clamp(lean.At, -most, most);
        sunk.At = Math.Clamp(sunk.At, -MostSunk / 2, MostSunk);
        float deepest = IsGiant ? MostStaved : MostDent;
        dent.At = Math.Clamp(dent.At, -deepest, deepest);
        Rests = turned == 1 && MathF.Abs(due) < 0.1f && MathF.Abs(lean.At) + MathF.Abs(head.At) + MathF.Abs(sunk.At) + MathF.Abs(dent.At) + MathF.Abs(load.At) + MathF.Abs(trail.At) < Least
            && MathF.Abs(lean.Speed) + MathF.Abs(sunk.Speed) + MathF.Abs(dent.Speed) + MathF.Abs(load.Speed) + MathF.Abs(trail.Speed) < 10 * Least
            && MathF.Abs(thrown.At) + MathF.Abs(nape.At) + MathF.Abs(lifted.At) + MathF.Abs(belly.At - hips) + MathF.Abs(hat.At - hips) < Least
            && MathF.Abs(thrown.Speed) + MathF.Abs(nape.Speed) + MathF.Abs(belly.Speed) + MathF.Abs(hat.Speed) < 10 * Least;
    }

    void FollowGiant(float delta)
    {
        float comes = due * (1 - MathF.Exp(-delta / Wince.ThroughGiants));
        (due, thrown.Speed) = (due - comes, thrown.Speed + comes);
        thrown.Advance(0, 15, 0.42f, delta);
        thrown.At = Math.Clamp(thrown.At, -MostThrown, MostThrown);
        nape.Advance(thrown.At, 19, 0.3f, delta);
        belly.Advance(hips, 21, 0.2f, delta);
        crown.Advance(belly.At, 26, 0.34f, delta);
        hat.Advance(crown.At, 24, 0.24f, delta);
    }

    /// <summary>A blow throws a giant's head and shoulders along its way and drives his belly in. His feet stay, and so does whatever he is about to do.</summary>
    internal void Throw(float way, float at)
    {
        const float Thrown = 0.7f, Stave = 0.26f;
        due += Thrown * way;
        dent.Speed += way * Stave;
        struck = Math.Clamp(at, 0.3f, 0.6f);
        Rests = false;
    }

    /// <summary>Throws the upper body to that side, as a shot does. Who shoots has turned.</summary>
    internal void Kick(float way)
    {
        turned = 1;
        lean.Speed += way;
        Rests = false;
    }

    /// <summary>Belly and clothes go on trembling after a hit, the bigger the body the slower, and most of all the place that was struck.
    /// Its height goes from 0 at the feet to 1 at the top of the head; a hit from behind is negative.</summary>
    internal void Quiver(float strength, float at)
    {
        const float Soft = 0.045f, Dent = 0.11f;
        sunk.Speed += MathF.Abs(strength) * Soft;
        dent.Speed -= strength * Dent * MathF.Sign(faces);
        struck = Math.Clamp(at, 0.2f, 0.9f);
        Rests = false;
    }

    void Push(Vector3 before, Vector3 after)
    {
        float size = Person / height;
        if (hangs) lean.Speed -= (after.X - before.X) * Swing * size;
        else
        {
            bool goesOn = before.X * after.X > 0;
            float won = goesOn ? after.X - before.X : after.X, lost = goesOn ? 0 : before.X;
            if (goesOn && MathF.Abs(after.X) < MathF.Abs(before.X)) (won, lost) = (0, before.X - after.X);
            lean.Speed += (won * Start + lost * Stop) * size;
        }
        if (before.Y < -Step && after.Y > before.Y && !hangs) sunk.Speed += (MathF.Min(after.Y, 0) - before.Y) * Impact * size;
    }

    /// <summary>Takes what stands at a joint along.</summary>
    internal Matrix4x4 Bend(in Matrix4x4 bone, Vector3 joint)
    {
        float up = Math.Clamp((joint.Y - place.Y) / height, 0, 1), far = hangs ? 1 - up : up;
        float turn = lean.At * far * 1.2f, aside = height * lean.At * far * far * 0.6f;
        if (dent.At != 0) aside += height * dent.At * MathF.Max(1 - 9 * (up - struck) * (up - struck), 0);
        // heads and what hangs on the shoulders come later than the hips
        if (!hangs) turn += (head.At - lean.At) * Math.Clamp((up - 0.42f) * 5, 0, 1) * 1.6f;
        float late = 0;
        if (IsGiant && !hangs)
        {
            const float Head = 0.58f;
            float high = Blend.Soft((up - 0.24f) / (Head - 0.24f)), top = Math.Clamp((up - 0.42f) / (Head - 0.42f), 0, 1);
            float nods = Lag(crown.At - hips);
            late = Blend.Lerp(Lag(belly.At - hips) * Math.Clamp((up - 0.16f) * 8, 0, 1), nods, top);
            turn += high * thrown.At + top * (1.1f * (nape.At - thrown.At) - 2.6f * nods / height * faces);
            aside += height * 0.34f * thrown.At * high;
        }
        float low = 1 - sunk.At - Springy * StepLag, wide = 1 / MathF.Sqrt(low);
        var bent = bone * Matrix4x4.CreateTranslation(-joint) * Matrix4x4.CreateRotationZ(hangs ? turn : -turn)
            * Matrix4x4.CreateTranslation(joint - place) * Matrix4x4.CreateScale(wide, low, wide) * Matrix4x4.CreateTranslation(place + new Vector3(aside, late, 0));
        return turned < 1 ? bent * Round(up) : bent;
    }

    /// <summary>How far whatever is loose on a person is above its place, as it comes after his steps, as a part of his height.</summary>
    float StepLag => IsGiant || hangs ? 0 : Math.Clamp((belly.At - hips) / height, -MostStep, MostStep);

    float Lag(float far) => Math.Clamp(far, -MostLate * height, MostLate * height);

    /// <summary>A giant's hat jumps as he sets his foot down, and tips as his head is thrown; a beard or a coat's tails swing the other way.
    /// A person's hems and hair fly behind him, flap with each step, and swing on when he has stopped.</summary>
    internal Matrix4x4 Flap(in Matrix4x4 thing, Vector3 joint, float above)
    {
        if (!IsGiant)
        {
            float behind = MathF.Max(Flaps * StepLag - trail.At * faces, -Through);
            return Bend(thing * Matrix4x4.CreateTranslation(-joint) * Matrix4x4.CreateRotationZ(-behind * faces) * Matrix4x4.CreateTranslation(joint), joint);
        }
        const float Lift = 0.036f, Tip = 0.3f;
        float up = Math.Clamp((hat.At - crown.At) / height * 0.8f, -Lift, Lift), tip = Math.Clamp((nape.At - thrown.At) * 1.2f - 5 * up * faces, -Tip, Tip);
        var hook = joint + new Vector3(0, above * height, 0);
        if (above > 0) up = MathF.Max(up, 0);
        return Bend(thing * Matrix4x4.CreateTranslation(-hook) * Matrix4x4.CreateRotationZ(above > 0 ? -tip : 0.7f * tip)
            * Matrix4x4.CreateTranslation(hook + new Vector3(0, up * height, 0)), joint);
    }

    /// <summary>What hangs on his back swings on when he has stopped or turned, and comes after each of his steps. Firm: how much it is strapped to him, from 0 to 1.</summary>
    internal Matrix4x4 Dangle(in Matrix4x4 thing, Vector3 hook, float firm)
    {
        hook.Y += Strap * (1 - firm) * height;
        float turn = Math.Clamp((load.At - lean.At) * Loose - Jogs * StepLag * faces, -MostSwing, MostSwing) * (1 - firm);
        float up = (0.6f * StepLag + 0.5f * lifted.At) * height;
        return Bend(thing * Matrix4x4.CreateTranslation(-hook) * Matrix4x4.CreateRotationZ(turn) * Matrix4x4.CreateTranslation(hook + new Vector3(0, up, 0)), hook);
    }

    /// <summary>A fall's air gets under the peak of a cap, and each step shakes it.</summary>
    internal Matrix4x4 Doff(in Matrix4x4 cap, Vector3 head)
    {
        const float Tip = 4;
        return Bend(cap * Matrix4x4.CreateTranslation(-head) * Matrix4x4.CreateRotationZ((Tip * lifted.At + Nods * StepLag) * faces)
            * Matrix4x4.CreateTranslation(head + new Vector3(0, (lifted.At + 0.2f * MathF.Max(StepLag, 0)) * height, 0)), head);
    }

    /// <summary>The lower, the later, by way of the viewer's side.</summary>
    Matrix4x4 Round(float up)
    {
        float left = Late * 4 * turned * (1 - turned) * MathF.Max(1 - 1.5f * up, 0) * MathF.Sign(faces);
        return Matrix4x4.CreateTranslation(-place) * Matrix4x4.CreateRotationY(left) * Matrix4x4.CreateTranslation(place);
    }
}
