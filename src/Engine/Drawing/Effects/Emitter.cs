using System.Numerics;

namespace Nightward.Engine;

/// <summary>Particles of one kind. Where each of them is follows from its number and the time alone, so an effect can be moved to any moment.</summary>
sealed class Emitter
{
    const float Degree = MathF.PI / 180;
    const int Most = 1000;
    /// <summary>How high a piece on the ground looks by its length.</summary>
    const float Lying = 0.35f;
    /// <summary>How much wider a drop is once it has landed, and how soon.</summary>
    const float Spilt = 2, Spreads = 6;
    /// <summary>How much longer than round a gob gets by its speed at most, and how it wobbles.</summary>
    const float Longest = 0.3f, Wobble = 0.2f, Swings = 24;
    /// <summary>How much darker and greyer a piece is once it has lain there for so many seconds. Something wet keeps more of its colour, and so much of it has sunk in by then.</summary>
    const float Quiet = 0.66f, Grey = 0.45f, Wetter = 0.45f, Sunk = 0.35f, Settles = 0.8f;

    static readonly int drop = Marks.Find("drop"), gob = Marks.Find("gob"), puddle = Marks.Find("puddle");
    /// <summary>No two that lie side by side have one outline.</summary>
    static readonly int[] puddles = [puddle, Marks.Find("puddle2"), Marks.Find("puddle3")];

    readonly int mark, count, number;
    readonly float rate, from, until, drag, gravity, stretch, grow, outward, front, floor, bounce, orbit, orbitSpeed, flat, odds;
    readonly Vector2 life, speed, angle, size, turn, spin, depth;
    readonly Vector3 at, box;
    readonly bool along, stays, lying, liquid, sloping;
    // what coats may have otherwise
    Vector2 wear;
    Color color, to, other;
    float fadeIn, fadeOut, add, lit;
    bool own, flows;

    internal Emitter(ContentLine line, int number)
    {
        this.number = number;
        string name = line.Text("shape");
        mark = Marks.Find(name);
        if (mark < 0) throw line.Error($"no shape \"{name}\"{Spelling.Choices(name, Marks.Names)}");
        count = (int)line.Value("count", 1, Most);
        rate = line.Value("rate", 0, Most);
        from = line.Value("from", 0);
        until = line.Value("until", 0);
        life = line.Range("life", new(0.5f));
        at = line.Point("at", Vector3.Zero);
        box = line.Point("box", Vector3.Zero);
        speed = line.Range("speed", Vector2.Zero);
        angle = line.Range("angle", new(0, 360));
        depth = line.Range("depth", Vector2.Zero);
        outward = line.Value("outward", 0);
        drag = line.Value("drag", 0);
        gravity = line.Value("gravity", 0);
        floor = line.Value("floor", float.MinValue);
        bounce = line.Value("bounce", 0, 0.9f);
        size = line.Range("size", new(0.1f));
        flat = line.Value("flat", 1);
        grow = line.Value("grow", 1);
        stretch = line.Value("stretch", 0);
        turn = line.Range("turn", Vector2.Zero);
        spin = line.Range("spin", Vector2.Zero);
        along = line.Text("along", "no") == "yes" || stretch > 0;
        stays = line.Text("stays", "no") == "yes";
        lying = line.Text("ground", "no") == "yes";
        orbit = line.Value("orbit", 0);
        orbitSpeed = line.Value("round", 0);
        ReadLooks(line);
        liquid = lit > 0 && name is "drop" or "gob";
        sloping = name is "blaze" or "blaze2" or "nova";
        front = line.Value("front", 0.3f);
        odds = line.Value("odds", 1);
        line.End();
        if (life.X <= 0 || life.Y < life.X) throw line.Error("\"life\" needs one or two times above 0, the shorter one first");
    }

    /// <summary>The same particles once more, over these: in another colour, and worn in another way.</summary>
    internal Emitter Coat(ContentLine line)
    {
        var coat = (Emitter)MemberwiseClone();
        coat.ReadLooks(line);
        line.End();
        return coat;
    }

    void ReadLooks(ContentLine line)
    {
        string whose = line.Text("own", "no");
        flows = whose == "wet";
        own = flows || whose == "yes";
        color = line.Color("color", Color.White);
        to = line.Color("to", color);
        other = line.Color("or", color);
        fadeIn = line.Value("in", 0);
        fadeOut = line.Value("out", 0.5f);
        add = line.Value("add", 0);
        lit = line.Value("lit", 0);
        wear = line.Range("wear", Vector2.Zero);
    }

    internal float StartLifetime => life.X;

    /// <summary>When the last particle is gone; endless ones never are.</summary>
    internal float End => rate > 0 && until == 0 ? 0 : MathF.Max(from, until) + life.Y;

    internal bool Stays => stays;

    internal void Draw(Effect effect, in Matrix4x4 place, float time, int seed)
    {
        if (rate <= 0)
        {
            int seen = Seen(effect);
            for (int i = 0; i < seen; i++) Draw(effect, place, time, time - from, i, seed);
            return;
        }
        float last = until > 0 ? MathF.Min(time, until) : time;
        int first = Math.Max((int)MathF.Ceiling((time - life.Y - from) * rate), 0);
        for (int i = first; i <= (last - from) * rate; i++) Draw(effect, place, time, time - from - i / rate, i, seed);
    }

    int Seen(Effect effect) => Math.Max((int)MathF.Ceiling(count * effect.Share), Math.Min(count, 1));

    void Draw(Effect effect, in Matrix4x4 place, float time, float age, int i, int seed)
    {
        if (age < 0) return;
        var dice = new Dice(seed + number * 7919 + i * 104729);
        float whole = dice.Between(life), t = age / whole;
        float worn = wear.X + (wear.Y - wear.X) * t;
        if (t >= 1 || worn >= 1 || odds < 1 && dice.Unit() >= odds) return;
        Vector3 start = at + new Vector3(dice.Spread() * box.X, dice.Spread() * box.Y, dice.Spread() * box.Z);
        (float sin, float cos) = MathF.SinCos(dice.Between(angle) * Degree);
        Vector3 way = new Vector3(cos, sin, dice.Between(depth)) * dice.Between(speed) + (start - at) * outward;
        float scale = effect.Object.Scale.Y, ground = floor;
        // whatever falls comes down on the floor that is there
        if (floor == float.MinValue && LooseQuads.Floor is { } below) ground = MathF.Min((below - place.M42) / scale, start.Y);
        float flight = gravity > 0 && ground > float.MinValue ? MathF.Min(age, Landing(start.Y, way.Y, ground)) : age;
        bool lies = flight < age;
        float spun = flight, slow = drag > 0 ? MathF.Exp(-drag * flight) : 1;
        Vector3 p = start + way * Travelled(flight);
        float hop = 0;
        if (lies && bounce > 0)
        {
            (hop, float hopping) = Hop(gravity * flight - way.Y, age - flight);
            lies = hop == 0;
            p += way with { Y = 0 } * (hopping * bounce);
            spun += hopping;
        }
        if (orbit > 0)
        {
            (float s, float c) = MathF.SinCos((age * orbitSpeed + (float)i / Seen(effect)) * MathF.Tau);
            p += new Vector3(c, s * 0.25f, s) * orbit;
        }
        p = Vector3.Transform(p, place);
        if (stays) p += effect.Moved(age);
        float fall = gravity * flight * scale;
        p.Y += hop * scale - fall * flight / 2;
        p.Z -= front;

        float half = dice.Between(size) * (1 + (grow - 1) * (1 - (1 - t) * (1 - t))) * scale * effect.Grain / 2, length = half * flat;
        float turned = (dice.Between(turn) + dice.Between(spin) * spun) * Degree;
        // an effect that is turned round is seen from behind
        if (place.M11 < 0) turned = -turned;
        if (along && lies)
        {
            // a drop becomes a little pool
            half *= Spilt * MathF.Min(0.5f + (age - flight) * Spreads, 1);
            length = half;
        }
        else if (along)
        {
            Vector3 v = Vector3.TransformNormal(way * slow, place) - new Vector3(0, fall, 0);
            turned += MathF.Atan2(-v.X, v.Y);
            if (mark == gob)
            {
                // it swings between long and broad, and keeps its volume
                float longer = 1 + MathF.Min(stretch * v.Length(), Longest) + Wobble * MathF.Sin(age * Swings + i * 2.4f);
                half /= MathF.Sqrt(longer);
                length *= longer;
            }
            else length += stretch * v.Length() / 2;
        }
        (sin, cos) = MathF.SinCos(turned);
        var c1 = Color.Blend(dice.Unit() < 0.5f ? color : other, to, to == color ? 0 : t);
        if (own) c1 *= flows ? effect.Wet : effect.Own;
        bool wet = own && mark == puddle;
        if (flight < age || wet) c1 = Settled(c1, MathF.Min((wet ? age : age - flight) / Settles, 1), wet || along);
        float alpha = (fadeIn > 0 ? MathF.Min(t / fadeIn, 1) : 1) * (t > fadeOut ? (1 - t) / (1 - fadeOut) : 1);
        if (lit > 0)
        {
            var light = Vector3.Min(Lights.At(p), new(1.15f));
            c1 = new(c1.R * (1 - lit + lit * light.X), c1.G * (1 - lit + lit * light.Y), c1.B * (1 - lit + lit * light.Z), c1.A);
        }
        if (lying)
        {
            // as wide as its object is, yet no deeper than that is deep: it would reach up walls
            float wide = half / scale * effect.Object.Scale.X;
            if (worn > 0) (worn, alpha) = (1 - (1 - worn) * alpha * effect.Left, 1);
            else alpha *= effect.Left;
            LooseQuads.AddOnGround(p with { Z = p.Z + front }, cos < 0 ? -wide : wide, length, mark, effect.Shade(c1, alpha), add, worn);
            return;
        }
        alpha *= effect.Left;
        float seen = lies ? Lying : 1;
        int shape = mark;
        if (mark == puddle || lies && along && (mark == drop || mark == gob))
        {
            shape = puddles[(int)(dice.Unit() * puddles.Length)];
            if (dice.Unit() < 0.5f) half = -half;
        }
        LooseQuads.Add(p, new Vector3(cos, sin * seen, 0) * half, new Vector3(-sin, cos * seen, 0) * length, shape, effect.Shade(c1, alpha), add, worn, liquid ? 1 : sloping ? 0.5f : 0);
    }

    /// <summary>What lies about is quieter than what flies or lives: it takes on the colour of the floor.</summary>
    static Color Settled(Color c, float settled, bool wet)
    {
        float dull = wet ? settled * Wetter : settled, left = 1 - Quiet * dull, grey = Grey * dull, mean = (c.R + c.G + c.B) / 3 * grey;
        return new((c.R * (1 - grey) + mean) * left, (c.G * (1 - grey) + mean) * left, (c.B * (1 - grey) + mean) * left, wet ? c.A * (1 - Sunk * settled) : c.A);
    }

    /// <summary>How high it is, so long after it came down at this speed, and how much of that time it was in the air.</summary>
    (float Height, float Hopping) Hop(float speed, float age)
    {
        const int Hops = 3;
        float hopping = 0;
        for (int i = 0; i < Hops; i++)
        {
            speed *= bounce;
            float whole = 2 * speed / gravity;
            if (age < whole) return (age * (speed - gravity * age / 2), hopping + age);
            age -= whole;
            hopping += whole;
        }
        return (0, hopping);
    }

    float Travelled(float seconds) => drag > 0 ? (1 - MathF.Exp(-drag * seconds)) / drag : seconds;

    /// <summary>When it comes down on the floor, where it stays.</summary>
    float Landing(float height, float rise, float floor)
    {
        float reach = rise * rise + 2 * gravity * (height - floor);
        if (reach <= 0 || height <= floor && rise <= 0) return 0;
        // as if nothing held it up, then back to where the drag lets it be
        float land = (rise + MathF.Sqrt(reach)) / gravity;
        for (int i = 0; drag > 0 && i < 3; i++)
            land += (height - floor + rise * Travelled(land) - gravity * land * land / 2) / (gravity * land - rise * MathF.Exp(-drag * land));
        return MathF.Max(land, 0);
    }

    /// <summary>Numbers that belong to one particle.</summary>
    struct Dice(int seed)
    {
        uint state = (uint)seed * 747796405 + 2891336453;

        internal float Unit()
        {
            state = state * 747796405 + 2891336453;
            uint word = (state >> (int)((state >> 28) + 4) ^ state) * 277803737;
            return ((word >> 22 ^ word) & 0xffffff) / (float)0x1000000;
        }

        internal float Spread() => Unit() * 2 - 1;
        internal float Between(Vector2 range) => range.X + (range.Y - range.X) * Unit();
    }
}
