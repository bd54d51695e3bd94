using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What is only seen of its blows and of those that it takes: the unit itself stays where it is.</summary>
public sealed partial class UnitZombie
{
    /// <summary>Seconds of stun from which on a blow is a heavy one.</summary>
    const float HeavyBlow = 0.3f;
    /// <summary>How hard a bullet drives the chest in, and how hard a heavier blow; a boss's, too, whom the heavy one leaves leaning.
    /// As long as he doesn't strike he takes them worse.</summary>
    const float Bullet = 18, Blow = 24, BossBullet = 6.5f, BossBlow = 13, BossShove = 7, Unready = 1.7f;
    /// <summary>Hits from the front after which a boss takes an arm before his face.</summary>
    const int Bears = 6;
    const string Shields = "shield01", Reels = "reel01";
    /// <summary>How far behind it there has to be room, or a heavy blow doesn't take it off its feet.</summary>
    const float Flight = 0.6f;
    const string Rests = "idle01";
    /// <summary>How near the gunner is for hands that hold him, in its own heights.</summary>
    const float Embrace = 1.1f;
    const float LightPush = 0.06f, HeavyPush = 0.14f, PushTime = 0.025f, ComeBackTime = 0.16f, AsideTime = 0.07f, MakeRoomTime = 0.14f, BackTime = 0.25f, GlareTime = 0.05f;

    static readonly Color[] complexions = [Color.White, new(1.16f, 1.02f, 0.8f), new(0.76f, 0.88f, 0.96f)];

    /// <summary>What those kinds wear that come in crowds.</summary>
    static readonly string[][] wardrobe =
    [
        [.. Enumerable.Range(0, Info.CommonLooks).Select(n => $"zombie_000_{n:00}")],
        [.. Enumerable.Range(0, Info.CommonLooks).Select(n => $"zombie_001_{n:00}")],
        ["zombie_002", "zombie_002_01"],
        ["zombie_003", "zombie_003_01", "zombie_003_02"],
        ["zombie_005", "zombie_005_01"]
    ];

    /// <summary>What the common ones do who stand there.</summary>
    static readonly string[] twitches = ["twitch_head", "twitch_nod", "twitch_arm", "twitch_shiver"];

    /// <summary>What a boss does who only stands, and how long he stands still before each of them.</summary>
    static readonly (string Clip, float Pause)[] fidgets = [("fidget_stamp", 0.12f), ("fidget_heave", 0.05f), ("fidget_back", 0.1f), ("fidget_heave", 0.16f)];

    /// <summary>How it takes bullets from the front: those in the head, and in turn those in the chest.</summary>
    const string InTheHead = "blow_front_high", InTheBelly = "blow_front_low";
    static readonly string[] inTheChest = ["blow_front", "blow_front_left", InTheBelly];

    /// <summary>Along x: how far a blow has pushed the body and how much of that is seen yet, and how far off it stands to strike.</summary>
    float pushed, recoil, standsOff, besideWall;
    /// <summary>A boss's place in the depth, behind the gunner, and the side of him on which he is seen.</summary>
    float standsBack, side;
    /// <summary>What is laid over a boss at ease, and gives way to whatever he does: shields or fidgets.</summary>
    bool threatens, shields, fidgeting, reaches;
    int borne, answers;
    /// <summary>Which of the colours by which those of one kind are told apart. A boss keeps his own.</summary>
    int complexion;
    SlowTurn? turn;
    KeepClear? faceClear;
    bool isCommon;
    float untilTwitch;
    int twitch;

    /// <summary>Until the blow arrives it is seen as it was. Who has to turn to it does so at once.</summary>
    internal void AwaitBlow(float from, float seconds)
    {
        BlowIn = seconds;
        if (sc_UnitAnimation && (from - UnitPos.X) * GetUse_Dir(Dir, false) > 0) sc_UnitAnimation.Freeze(seconds);
    }

    /// <summary>Each hit is seen on chest and head, whatever the body does. It gives way as the blow went, too, the bigger the harder;
    /// a boss doesn't, and while he strikes he doesn't even lean: arms and feet carry his blow on.</summary>
    internal void Flinch(float from, float weight, float height = 0.6f)
    {
        bool heavy = weight >= HeavyBlow, front = (from - Tm.Position.X) * GetUse_Dir(Dir, false) >= 0;
        if (bTree) return;
        if (sc_UnitAnimation)
        {
            float hit = bBoss ? heavy ? BossBlow : BossBullet : heavy ? Blow : Bullet;
            if (bBoss && !bAttack) hit *= Unready;
            sc_UnitAnimation.Wince(front ? hit : -hit, height, bBoss);
            if (bBoss && heavy && front) Reel();
            else if (bBoss && front) Shield();
            if (bBoss && heavy) sc_UnitAnimation.Shove(front ? BossShove : -BossShove, !bAttack);
        }
        if (bBoss) return;
        float broad = MathF.Sqrt(MathF.Max(Size.X / 0.2f, 1));
        pushed = MathF.CopySign((heavy ? HeavyPush : LightPush) / broad, Tm.Position.X - from);
        if (!sc_UnitAnimation || isClimb()) return;
        if (heavy) sc_UnitAnimation.Jolt(IsWallWithin(MathF.CopySign(Flight, pushed)) ? front ? "blow_front_firm" : "blow_back_firm" : front ? "blow_front_heavy" : "blow_back_heavy");
        else sc_UnitAnimation.Jolt(front ? Answer(height) : "blow_back");
    }

    /// <summary>Each hit throws a boss's head, shoulders and belly along its way, the more the more health it costs him. Only the eye sees it: he strikes as he would have.</summary>
    void Stagger(float from, float lost, float height)
    {
        const float Least = 3.4f, PerRoot = 36, Most = 11;
        if (bTree || !body) return;
        body.Throw(MathF.CopySign(MathF.Min(Least + PerRoot * MathF.Sqrt(MathF.Max(lost, 0)), Most), Tm.Position.X - from), height);
    }

    string Answer(float height)
    {
        const float Neck = 0.74f, Belt = 0.36f;
        return height > Neck ? InTheHead : height < Belt ? InTheBelly : inTheChest[answers++ % inTheChest.Length];
    }

    /// <summary>A boss who only stands or walks.</summary>
    bool AtEase => !bAttack && sc_UnitAnimation && sc_UnitAnimation!.sc_Ani is { } animator && animator && animator.Playing() is Rests or "run01";

    /// <summary>Also after a blow, until his next one.</summary>
    bool Stands => MainState is UNITACTION.idle or UNITACTION.attack && sc_UnitAnimation && sc_UnitAnimation!.Rests(Rests);

    void Shield()
    {
        if (!AtEase || sc_UnitAnimation!.sc_Ani!.IsJolted && !fidgeting || ++borne < Bears) return;
        (borne, shields, fidgeting) = (0, true, false);
        sc_UnitAnimation.Jolt(Shields);
    }

    /// <summary>A heavy hit turns his shoulder away and costs him half a step, if his feet have nothing else to do.</summary>
    void Reel()
    {
        if (!AtEase && !Stands || sc_UnitAnimation!.sc_Ani!.IsJolted && !fidgeting) return;
        (shields, fidgeting) = (true, false);
        sc_UnitAnimation.Jolt(Reels);
    }

    /// <summary>No boss just stands there: he stamps, heaves a breath, shifts his weight and measures his man, until he does something else.</summary>
    void Fidget(FigureAnimator animator)
    {
        fidgeting &= animator.IsJolted;
        if (!Stands || animator.IsJolted) return;
        untilTwitch -= Clock.Delta;
        if (untilTwitch > 0) return;
        var (clip, pause) = fidgets[twitch++ % fidgets.Length];
        (untilTwitch, shields, fidgeting) = (pause, true, true);
        sc_UnitAnimation!.Jolt(clip);
    }

    public override void PositionUpdate()
    {
        base.PositionUpdate();
        bool strikes = threatens && bAttack || BurstReach > 0 && MainState == UNITACTION.death;
        if (body) body.Glare = Approach(body.Glare, strikes ? 1 : 0, GlareTime);
        shields &= sc_UnitAnimation && sc_UnitAnimation!.sc_Ani is { IsJolted: true };
        if (shields && !AtEase && !Stands)
        {
            shields = false;
            // his feet that turn have taken its place
            if (sc_UnitAnimation && turn is not { Turns: true }) sc_UnitAnimation.Calm();
        }
        EndThreat();
        PlaceFigure();
        LiftStars();
    }

    /// <summary>Who is awake keeps his eyes on the gunner, and one of the common dead who waits jerks now and then, each in his own time.
    /// The chance of the game has no part in it.</summary>
    void ShowLife()
    {
        const float Least = 0.7f, Most = 3.4f, Eyes = 0.3f, Golden = 0.618034f;
        if (!sc_UnitAnimation || sc_UnitAnimation.sc_Ani is not { } animator || !animator) return;
        var gunner = Manager.Instance.sc_Player;
        reaches = gunner && !bBoss && AtHand(gunner!);
        bool watches = gunner && (bBoss ? MainState is not (UNITACTION.death or UNITACTION.sleep) : MainState == UNITACTION.idle && !reaches);
        animator.Watches = watches ? gunner!.Tm.Position + new Vector3(0, Eyes, 0) : null;
        sc_UnitAnimation.StandIn(Rests, reaches ? "reach01" : !bBoss && shuffles ? "run01" : Rests);
        if (bBoss && !bTree) Fidget(animator);
        if (!isCommon || bAttack || MainState is not (UNITACTION.idle or UNITACTION.sleep) || animator.Playing() != Rests) return;
        untilTwitch -= Clock.Delta;
        if (untilTwitch > 0 || animator.IsJolted) return;
        float chance = (lane / LaneWidth + 1) * 7 + ++twitch * Golden;
        chance -= MathF.Floor(chance);
        untilTwitch = Blend.Lerp(Least, Most, chance);
        animator.Jolt(twitches[(int)(chance * 97) % twitches.Length]);
    }

    /// <summary>Its hands are on the gunner, until it draws back for a blow.</summary>
    internal bool Grabs => reaches && !threatens && MainState is UNITACTION.idle or UNITACTION.run or UNITACTION.attack
        && GetDist(Manager.Instance.sc_Player!.UnitPos.X) < Size.Y * Embrace;

    /// <summary>Between two blows at him it doesn't just stand there.</summary>
    bool AtHand(UnitPlayer gunner)
    {
        const float Near = 0.9f;
        return MainState != UNITACTION.sleep && gunner.MainState != UNITACTION.death && gunner.FloorNum == FloorNum && (gunner.UnitPos.X - UnitPos.X) * GetUse_Dir(Dir, false) is > 0 and < Near;
    }

    /// <summary>All that its kind may wear.</summary>
    string[]? Looks => body ? Array.Find(wardrobe, looks => Array.IndexOf(looks, body.Body) >= 0) : null;

    /// <summary>Neighbours don't share a face: who comes in crowds takes the look of its kind that is seen least around it.</summary>
    void Dress()
    {
        if (Looks is not { } looks) return;
        int own = Array.IndexOf(looks, body!.Body), rarest = own;
        Span<float> seen = stackalloc float[looks.Length];
        foreach (var other in Manager.Instance.ZombieList)
        {
            int look = other != this && other.body ? Array.IndexOf(looks, other.body.Body) : -1;
            if (look >= 0) seen[look] += 1 / (1 + MathF.Abs(other.Tm.Position.X - Tm.Position.X));
        }
        for (int i = 0; i < seen.Length; i++)
            if (seen[i] < seen[rarest]) rarest = i;
        if (rarest == own) return;
        body.Body = looks[rarest];
        if (sc_UnitAnimation) sc_UnitAnimation.Relearn();
    }

    /// <summary>Who stands behind others is darker and sinks into the place, who strikes is the brightest, except for a boss, whose colours are strong enough, and who looks like another one has faded otherwise: a crowd is made of bodies.</summary>
    void Shade(float behind)
    {
        const float Darkest = 0.5f, Hazy = 0.3f, Brighter = 0.3f;
        if (!body) return;
        body.Veil = Hazy * behind;
        float light = 1 - Darkest * behind + (bBoss ? 0 : Brighter * body.Glare);
        var (red, green, blue, _) = complexions[complexion];
        body.Tint = new(light * red, MathF.Pow(light, 0.8f) * green, MathF.Pow(light, 0.7f) * blue);
    }

    /// <summary>Among those who are here with the same body; the first one has its own colours.</summary>
    int RarestComplexion()
    {
        Span<int> here = stackalloc int[complexions.Length];
        foreach (var other in Manager.Instance.ZombieList)
            if (other != this && other.body && other.body.Body == body!.Body) here[other.complexion]++;
        int rarest = 0;
        for (int i = 1; i < here.Length; i++)
            if (here[i] < here[rarest]) rarest = i;
        return rarest;
    }

    /// <summary>No speech bubble hangs before a boss's face, the hat that makes him, and what he swings: wherever he bends.</summary>
    void KeepFaceClear()
    {
        const float Chin = 0.49f, Bare = 0.95f, Wide = 1.1f;
        if (!bBoss) return;
        if (!faceClear) faceClear = Get<KeepClear>() is { } own ? own : Object.Add<KeepClear>();
        Vector3 neck = body && GetTm(BIP.Head) is { } head && head ? Object.ToLocal(head.Position) + new Vector3(0, body!.Crown, 0) : new(0.2f, 0, 0);
        float low = Chin * Size.Y, high = MathF.Max(Bare * Size.Y, neck.Y);
        (faceClear!.Middle, faceClear.Size) = (new(neck.X, (low + high) / 2), new(Wide, high - low));
    }

    void PlaceFigure()
    {
        turn?.Follow(MainState != UNITACTION.death && !isJump() && !isClimb());
        StepAside();
        ShowEnd();
        Swell();
        KeepFaceClear();
        float room = bBoss ? RoomBesideHim() : RoomForLunge(), behind = turn is null ? 0 : turn.Behind;
        float wall = BesideWall();
        if (pushed == 0 && recoil == 0 && room == 0 && standsOff == 0 && behind == 0 && wall == 0 && besideWall == 0 && aside == default && !bBoss || !tm_Chr) return;
        pushed = Approach(pushed, 0, ComeBackTime);
        recoil = Approach(recoil, pushed, PushTime);
        standsOff = Approach(standsOff, room, bBoss ? MakeRoomTime : AsideTime);
        if (bBoss)
        {
            float back = RoomForArms();
            standsBack = back > standsBack ? back : Approach(standsBack, back, BackTime);
        }
        besideWall = Approach(besideWall, wall, 0.04f);
        tm_Chr.Position = Tm.Position + new Vector3(recoil + standsOff + behind + besideWall, 0, standsBack) + aside;
    }

    /// <summary>Who climbs is in the wall with half its unit: its figure hangs before it, by the reach of its arms.</summary>
    float BesideWall()
    {
        const float Reach = 0.21f;
        int away = Dir == DIR.Left ? 1 : -1;
        float reach = Reach * Size.Y;
        if (MainState == UNITACTION.climb_end) return OverLedge(away * MathF.Max(reach - MathF.Abs(ClimbEnd_NextPos.X - ClimbEnd_StartPos.X), 0));
        return (MainState == UNITACTION.moveLerp ? MoveLerp_NextState : MainState) == UNITACTION.climb_ing ? away * reach : 0;
    }

    /// <summary>A boss who has come close is seen beside the gunner, so that one can tell him, and what the boss lifts, from the boss's body: so far along x, unless a wall is there.
    /// Who jumps over the boss passes before him.</summary>
    float RoomBesideHim()
    {
        const float Broad = 0.42f, His = 0.2f, Most = 0.5f, Changes = 0.12f, Low = 0.35f, High = 0.8f;
        var gunner = Manager.Instance.sc_Player;
        if (!gunner || bTree || !isLife() || MainState == UNITACTION.sleep) return 0;
        Vector3 way = Tm.Position - gunner!.Tm.Position;
        if (side == 0 || way.X * side < -Changes) side = way.X < 0 ? -1 : 1;
        float body = Broad * Size.Y, lacks = Math.Clamp(body + His - way.X * side, 0, Most) * Math.Clamp((High - MathF.Abs(way.Y)) / (High - Low), 0, 1);
        if (lacks > 0 && Rays.Cast(Tm.Position + new Vector3(0, FrontRayList[1], 0), new(side, 0, 0), body + lacks, Info.CollType_Bg, out var wall)) lacks = MathF.Max(wall.Distance - body, 0);
        return lacks * side;
    }

    /// <summary>A giant's arms swing behind the gunner, not through him: how far back in the depth the figure has to stand for that.</summary>
    float RoomForArms()
    {
        const float Most = 0.95f, Between = 0.15f, OverHisHead = 0.6f;
        float least = Size.X;
        var gunner = Manager.Instance.sc_Player;
        if (!gunner || MathF.Abs(gunner.Tm.Position.X - Tm.Position.X) > Size.Y) return least;
        return Math.Clamp(MathF.Max(Lacks(GetTm_Pos(BIP.Hnad_R)), Lacks(GetTm_Pos(BIP.Hnad_L))), least, Most);

        float Lacks(Vector3 hand) => hand.Y - gunner.Tm.Position.Y < OverHisHead ? Between - hand.Z + standsBack : least;
    }

    static float Approach(float now, float goal, float time)
    {
        float next = goal + (now - goal) * MathF.Exp(-Clock.Delta / time);
        return MathF.Abs(next - goal) < 0.001f ? goal : next;
    }

    /// <summary>Head and arms of who attacks come down on the gunner, not in him: for so much along x the figure strikes from further off,
    /// who is nearer still before who stands behind. What it throws would start there too. Between its blows it stands where its hands are on him.</summary>
    float RoomForLunge()
    {
        const float Reach = 0.75f, Most = 0.18f, Shared = 0.16f, Arms = 0.84f, Nearer = 0.14f;
        var manager = Manager.Instance;
        bool grabs = reaches && !throws && sc_UnitAnimation!.sc_Ani!.Playing() == "reach01";
        if (!bAttack && !grabs || ShotAttack is not null || MainState == UNITACTION.death || Dir is not (DIR.Left or DIR.Right) || !manager.sc_Player) return 0;
        Vector3 way = manager.sc_Player.Tm.Position - Tm.Position;
        float ahead = Dir == DIR.Left ? -way.X : way.X;
        if (ahead < 0 || MathF.Abs(way.Y) > Size.Y) return 0;
        int back = Dir == DIR.Left ? 1 : -1;
        if (grabs) return ahead > Size.Y * Embrace ? 0 : Math.Clamp(Size.Y * Arms - ahead, -Nearer, Most) * back;
        float lacking = Size.Y * Reach + Shared - ahead;
        return Math.Clamp(lacking * Most / (Most + Shared), 0, Most) * back;
    }
}
