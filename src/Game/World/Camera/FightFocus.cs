using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Makes the fight the first thing that one sees. The camera stands close, and steps back to its whole picture only while the
/// gunner needs that: on a wall and in a long fall, to see what is below him, and before a boss or under fire from beyond the edge, where
/// his floor keeps its place in the picture. From close by it takes him into the middle when he has business on the left, where it sees
/// less. A boss who falls gets his last look: both are in the picture then. The camera never lets the controls at its foot cover the
/// floor, however high a scene has turned it, and where they leave room it keeps the heads of the floor above, and of a boss who leaps,
/// below the displays along the upper edge. And while the dead are near him, the town behind them sinks back; what is right behind a
/// crowd or a boss is calm, in its own hues, behind him until he has fallen. All that comes and goes so slowly that no room flickers with
/// a fight.</summary>
[Runs(Late = RunsAttribute.Map)]
public sealed class FightFocus : Component
{
    internal const string Lane = "_Lane", Hush = "_Hush", Boss = "_Boss", IsCrowd = "_Crowd", Backlight = "_Backlight", Lit = "_Lit";
    /// <summary>Seconds to step back, to stay there after the reason has gone, to come close again, to
    /// take him into the middle.</summary>
    const float Out = 0.45f, Stay = 2.5f, In = 1.6f, Turn = 1.1f;
    /// <summary>Seconds for the town to sink or return, and to rest so after the last of the dead.</summary>
    internal const float Fade = 1.5f, Rest = 3;
    /// <summary>A body is seen whole when its middle is this far inside the picture.</summary>
    const float Body = 0.3f;
    /// <summary>Farther down than a jump goes up.</summary>
    const float LongFall = 0.9f;
    const float FightReach = 3.2f, BossReach = 8;
    /// <summary>So much farther the landmark behind a boss sinks back.</summary>
    const float BossSinks = 0.7f;
    /// <summary>How many of the dead about him make a crowd, how many a thick one, and how far the town behind it gives up its colours and lights for that. For a boss it does so altogether.</summary>
    const float Crowd = 1, Thick = 4, CrowdHushes = 0.9f;
    /// <summary>So far up a boss is the middle of the mist behind him.</summary>
    const float Chest = 0.65f;
    /// <summary>So far above the floor the middle of the light behind a boss lies; it stays there when he leaps, and comes after him slowly.</summary>
    const float LitHigh = 0.8f, Drift = 1.2f;
    /// <summary>So near he sees a boss fall, and still this much of what comes from the other side.</summary>
    const float FallReach = 4.6f, Behind = 1.2f;
    /// <summary>From his feet down to the floor's front edge.</summary>
    const float Kerb = 0.2f;
    /// <summary>What stays free over the head of who stands on the floor above. So far up the picture goes at most for his sake, and so far for a boss, who may leap.</summary>
    const float Brow = 0.06f, Tallest = 0.5f, Leap = 0.45f;
    /// <summary>How fast it goes there, and how softly it starts and stops.</summary>
    const float Lift = 0.35f, Soft = 6;
    /// <summary>How high the displays along the upper edge are, in interface units.</summary>
    const float Row = 50;
    /// <summary>How far up the next floor is at least, and how fast the light that lies on his comes after him.</summary>
    const float Storey = 0.9f, Follow = 4;

    public NW_Camera Rig = null!;
    public Camera_ResolutionToSize Fit = null!;
    /// <summary>Between the shaking mount and the camera: carries the moves to the left and down.</summary>
    public SceneObject Lean = null!;
    /// <summary>The share of the whole picture that is seen from close by.</summary>
    public float Close = 0.86f;

    UnitZombie? boss;
    Vector2 calm;
    float crowd = 1;
    float near, stays, lean, leans, fights, hushes, fellFrom, rise, floor, lane;
    /// <summary>Seconds for which he still needs to see what is below him, and how firmly his floor keeps its place in the picture.</summary>
    float looksDown, grounded;
    Calm fight, hush;
    float filmZoom, filmShare;
    /// <summary>How much higher the picture has to be for who would stand behind the displays, for how long still, and how much of that it has done.</summary>
    float above, rises, lift;
    /// <summary>Where the light behind a boss lies, and how much of it.</summary>
    float litAt, lit;
    /// <summary>How far aside the middle between him and the falling boss lies, and how much of the way the picture has gone.</summary>
    float aside, glance;
    bool bossFights, bossFalls;

    /// <summary>From 0 to 1: how calm something is. It rests at what was asked last before it takes less.</summary>
    struct Calm
    {
        internal float Now;
        float rests;

        internal void Step(float to)
        {
            rests = to >= Now ? Rest : rests - Clock.Delta;
            if (to > Now) Now = MathF.Min(Now + Clock.Delta / Fade, to);
            else if (rests <= 0) Now = MathF.Max(Now - Clock.Delta / Fade, to);
        }
    }

    /// <summary>A scene that plays in the stage takes this share of the camera, for one frame.</summary>
    public void Film(float zoom, float share) => (filmZoom, filmShare) = (zoom, share);

    /// <summary>A film or a boss has the picture for itself.</summary>
    internal bool IsTaken { get; private set; }

    /// <summary>The town is calm for a boss, not for a crowd.</summary>
    internal static bool IsBossAbout => ShaderGlobals.GetFloat(Hush) > 0 && ShaderGlobals.GetFloat(IsCrowd) == 0;

    /// <summary>A stage begins: he may have left the last one while its boss fell.</summary>
    public void Init() => (near, stays, lean, glance, lit, above, lift, rise, fight, hush) = (0, 0, 0, 0, 0, 0, 0, 0, default, default);

    /// <summary>The menu's town is drawn with the same shader. All else stays: the camera is switched off and on whenever a window opens.</summary>
    public override void Hidden()
    {
        ShaderGlobals.Set(Hush, 0);
        ShaderGlobals.Set(ShaderGlobals.Recede, 0);
        ShaderGlobals.Set(ShaderGlobals.Plays, 0);
    }

    public override void LateStep()
    {
        var manager = Manager.Instance;
        bool plays = manager.isGamePlay() && manager.sc_Player;
        (stays, looksDown, leans, fights, bossFights, bossFalls) = (stays - Clock.Delta, looksDown - Clock.Delta, leans - Clock.Delta, 0, false, false);
        if (plays)
        {
            LookAtHim(manager.Gunner);
            LookAtTheDead(manager.Gunner);
        }
        // he may talk before he fights on
        else hushes = boss && boss.Object.Active && boss.isLife() ? 1 : 0;
        bool keepsFloor = plays && looksDown <= 0;
        // from close by that makes no difference yet
        grounded = near == 1 ? keepsFloor ? 1 : 0 : Math.Clamp(grounded + Clock.Delta / (keepsFloor ? In : -Out), 0, 1);
        // what is shown while play stands is framed for the whole picture
        near = Math.Clamp(near + Clock.Delta / (plays && stays <= 0 ? In : -Out), 0, 1);
        fight.Step(fights);
        hush.Step(hushes);
        lean = Math.Clamp(lean + Clock.Delta / (leans > 0 ? Turn : -In), 0, 1);
        glance = Math.Clamp(glance + Clock.Delta / (bossFalls ? Out : -In), 0, 1);
        if (plays)
        {
            lift += Math.Clamp(above - lift, -Lift * Clock.Delta, Lift * Clock.Delta);
            rise = Blend.Lerp(rise, MathF.Min(MathF.Max(lift, Kept), RoomAboveControls(OwnZoom)) - Kept, MathF.Min(Clock.RealDelta * Soft, 1));
        }
        Apply();
    }

    float OwnZoom => Blend.Lerp(1, Close, Blend.Soft(near));

    /// <summary>From close by the picture loses what is below the floor: its upper edge stays, and with it the floor above.</summary>
    float Cropped(float zoom) => Fit.WholeSize * (1 - zoom);

    /// <summary>How much higher the wider picture stands so that his floor keeps its place in it.</summary>
    float Kept => (OwnZoom / Close - 1) * (Fit.WholeSize + Object.LocalPosition.Y) * Blend.Soft(grounded);

    void Apply()
    {
        Fit.Zoom = Blend.Lerp(OwnZoom, filmZoom, filmShare);
        // a show may have moved the picture to the left already
        float ahead = MathF.Max(Object.LocalPosition.X + Rig.PosOffSetX, 0);
        Lean.LocalPosition = new Vector3(aside * Blend.Soft(glance) - ahead * Blend.Soft(lean) * Blend.Soft(near), Cropped(OwnZoom) + Kept + rise, 0) * (1 - filmShare);
        Settle();
        ShaderGlobals.Set(ShaderGlobals.Recede, Blend.Soft(fight.Now) * (1 + BossSinks * (1 - crowd) * Blend.Soft(hush.Now)) * (1 - filmShare));
        ShaderGlobals.Set(Hush, Blend.Soft(hush.Now) * (1 - filmShare));
        ShaderGlobals.Set(Lane, lane);
        ShaderGlobals.Set(ShaderGlobals.Plays, 1 - filmShare);
        IsTaken = filmShare > 0 || bossFights;
        filmShare = 0;
    }

    /// <summary>The calm lies behind the boss and the gunner, or behind a whole crowd, and stays where the boss fell.</summary>
    void Settle()
    {
        if (Manager.Instance.sc_Player is not { } gunner || !gunner) return;
        Vector2 him = new(gunner.Tm.Position.X, gunner.Tm.Position.Y + gunner.Size.Y / 2);
        if (boss) (calm, crowd) = (new(boss.Tm.Position.X, boss.Tm.Position.Y + boss.Size.Y * Chest), 0);
        else if (hush.Now <= 0 || hushes > 0) crowd = 1;
        if (crowd > 0) calm = him;
        ShaderGlobals.Set(Boss, new Color(calm.X, calm.Y, him.X, him.Y));
        ShaderGlobals.Set(IsCrowd, crowd);
        float between = Blend.Lerp(calm.X, him.X, 0.25f);
        litAt = lit <= 0 ? between : Blend.Lerp(litAt, between, MathF.Min(Clock.Delta * Drift, 1));
        lit = Math.Clamp(lit + Clock.Delta / (boss ? Fade : -Fade), 0, 1);
        ShaderGlobals.Set(Lit, new Color(litAt, lane + LitHigh, Blend.Soft(lit), 0));
    }

    /// <summary>How much higher the picture may be until the controls hide the floor that the camera rides on. Less than nothing: they do.</summary>
    float RoomAboveControls(float zoom)
    {
        if (Manager.Instance.Display is not { } display) return Tallest;
        float high = Fit.WholeSize * zoom, covered = 2 * high * display.sc_KeyRow.Height / Interface.Height;
        // he may stand a little lower than the floor that the camera rides on
        float under = MathF.Max(Rig.PosOffSetY, Rig.Tm.Position.Y - Manager.Instance.GetPlayerPos().Y);
        return high - Object.LocalPosition.Y - under - Cropped(zoom) - covered - Kerb;
    }

    void LookAtHim(UnitPlayer gunner)
    {
        float y = gunner.Tm.Position.Y;
        fellFrom = gunner.isJump() ? MathF.Max(fellFrom, y) : y;
        // neither a jump nor a crate is another floor
        if (y < floor || y > floor + Storey && !gunner.isJump()) floor = y;
        lane = MathF.Abs(floor - lane) > 2 * Info.FloorHeight ? floor : Blend.Lerp(lane, floor, MathF.Min(Clock.Delta * Follow, 1));
        if (gunner.isClimb_Front() || gunner.isClimb_Front_LR() || fellFrom - y > LongFall) stays = looksDown = Stay;
        if (gunner is { Dir: EnumList.DIR.Left, MainState: EnumList.UNITACTION.run }) leans = Stay;
    }

    /// <summary>The close picture must hide nobody who can strike him.</summary>
    void LookAtTheDead(UnitPlayer gunner)
    {
        var manager = Manager.Instance;
        float high = Fit.WholeSize * Close, wide = high * Screen.Width / Screen.Height;
        float displays = Rig.Tm.Position.Y + Object.LocalPosition.Y + Fit.WholeSize * (1 - 2 * Row / Interface.Height), room = RoomAboveControls(Close);
        int about = 0;
        boss = null;
        if ((rises -= Clock.Delta) <= 0) above = 0;
        for (int i = 0; i < manager.GetZombieCount(); i++)
        {
            var zombie = manager.GetZombie(i);
            if (!zombie || !zombie.Object.Active) continue;
            Vector3 place = zombie.Tm.Position, away = Vector3.Abs(place - gunner.Tm.Position), seen = place - Object.Position;
            if (away.Y > Info.FloorHeight + Body) continue;
            if (!zombie.isLife())
            {
                if (zombie.bBoss) LookAtHisFall(zombie, gunner);
                continue;
            }
            float behind = place.Y + zombie.Size.Y + Brow - displays;
            if (behind < Tallest && MathF.Abs(seen.X) < wide)
            {
                if (behind > 0) Rise(behind);
                if (behind > room) stays = Stay;
            }
            bool beside = away.Y < Info.FloorHeight - Body;
            if (beside && away.X < FightReach)
            {
                about++;
                fights = 1;
                bossFights |= zombie.bBoss;
                if (place.X < gunner.Tm.Position.X) leans = Stay;
            }
            if (zombie.bBoss && away.X < BossReach) boss = zombie;
            bool hidden = MathF.Abs(seen.X) > wide - Body || seen.Y + zombie.Size.Y > high - Body;
            if (zombie.bBoss ? away.X < BossReach : hidden && (beside || zombie.bAttack) && away.X < ReachOf(zombie)) stays = Stay;
        }
        if (boss) Rise(Leap);
        hushes = boss ? 1 : CrowdHushes * Math.Clamp((about - Crowd) / (Thick - Crowd), 0, 1);
    }

    void Rise(float much) => (above, rises) = (MathF.Max(above, much), Stay);

    void LookAtHisFall(UnitZombie boss, UnitPlayer gunner)
    {
        float room = Fit.WholeSize * Screen.Width / Screen.Height - Behind, away = boss.Tm.Position.X - gunner.Tm.Position.X;
        if (MathF.Abs(away) > FallReach) return;
        bossFalls = true;
        stays = Stay;
        aside = gunner.Tm.Position.X + Math.Clamp(away / 2, -room, room) - Rig.Tm.Position.X - Object.LocalPosition.X;
    }

    static float ReachOf(UnitZombie zombie)
    {
        float reach = 0;
        foreach (var attack in zombie.AttackType) reach = MathF.Max(reach, attack.Dist.Y);
        return reach;
    }
}
