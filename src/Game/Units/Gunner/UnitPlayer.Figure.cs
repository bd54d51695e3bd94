using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>How the figure stands to what its hands touch: at the rungs of a side wall, off boxes by the
/// reach of its arms, with its back to the viewer on a front wall, and as deep in the picture as a ladder.</summary>
public partial class UnitPlayer
{
    const float RungReach = 0.07f, PushReach = 0.1f, BarReach = 0.13f, LadderDepth = 0.32f, LeanSpeed = 0.7f, DepthSpeed = 1.6f;

    private protected const float Watch = 3.5f, SameHeight = 0.7f;

    bool facesDepth;
    /// <summary>Until he is up again. A hammer in his hand would hide his face.</summary>
    bool isThrown;
    /// <summary>How far beside its place it stands, and shall stand, along x.</summary>
    private protected float aside, asideGoal;
    float standsDeep, lag;
    bool pushesOff;

    /// <summary>How deep in the picture the figure stands on the ground.</summary>
    private protected virtual float StandsBack => 0;

    /// <summary>How fast the figure gets there.</summary>
    private protected virtual float StepsAside => LeanSpeed;

    /// <summary>How far beside its place the figure shall stand on the ground.</summary>
    private protected virtual float StandsAside(UNITACTION state)
    {
        float back = RoomForGun();
        // who rests stays off the box
        if (back == 0 && state == UNITACTION.idle && !givesWay) return asideGoal;
        givesWay = back != 0;
        return back;
    }

    /// <summary>Whoever turns round stays as deep.</summary>
    public override void SetDIr(DIR _dir, Quaternion _rotation)
    {
        base.SetDIr(_dir, _rotation);
        if (tm_Chr) PlaceFigure(tm_Chr.LocalPosition.Y + lag);
    }

    private protected override Vector3 Strays => new(aside, -lag, 0);

    /// <summary>His feet push off the ground while the unit is on its way up already: how far below it he is still seen.</summary>
    float Lag()
    {
        const float Push = 0.15f;
        if (!pushesOff || MainState != UNITACTION.jump || JumpTime >= Push) return 0;
        float part = JumpTime / Push;
        return MathF.Max(H_jumpHeight, 0) * (1 - part * part * part);
    }

    void PlaceFigure(float height)
    {
        lag = Lag();
        var place = new Vector3(0, height - lag, 0) + Vector3.Transform(new(aside, 0, standsDeep), Quaternion.Conjugate(Tm.Rotation));
        if (tm_Chr!.LocalPosition != place) tm_Chr.LocalPosition = place;
    }

    int Facing => Dir == DIR.Left ? -1 : 1;

    /// <summary>The arms belong to a shot or a swing only while it lasts: a fall, a wall or death may cut it off before its end lowers them.</summary>
    private protected void run_UpperBody()
    {
        if (!sc_LayerShowPlay) return;
        if (!GetAction_Attack()) sc_LayerShowPlay.ShowStop(false);
        else if (bAttack || sc_LayerShowPlay.bShowPlay) return;
        LayerWeight_Init();
    }

    /// <summary>Near the dead he waits with his gun up; the hammer he holds ready to swing it again, and it trails behind him as he runs.</summary>
    void run_Stance(bool fights)
    {
        const string Runs = "run01";
        run_LookBack();
        if (!sc_UnitAnimation || !sc_ItemAttach) return;
        run_Grip();
        var held = sc_ItemAttach.Equip;
        sc_UnitAnimation.StandIn(Runs, held == EQUIPWEAPON.Hammer ? "run_hammer" : Runs);
        sc_UnitAnimation.StandIn(Rests, held switch
        {
            EQUIPWEAPON.Hammer when fights => holdsHigh ? "hammer02_idle" : "hammer01_idle",
            EQUIPWEAPON.Gun_0 or EQUIPWEAPON.Gun_1 when fights && NearestDanger() => GunNum[(int)held] is 0 or 2 ? "ready02" : "ready01",
            _ => Rests
        });
        run_Eyes(fights);
        run_Pastimes(fights && held != EQUIPWEAPON.Hammer);
        run_Struggle(fights);
    }

    /// <summary>He who stands breathes and shifts his weight, also with his gun up, and looks at the nearest of the dead, or about.</summary>
    void run_Eyes(bool fights)
    {
        const float Chest = 0.3f, Ahead = 2, Far = 0.9f, High = 0.25f;
        if (Type != UNITTYPE.Player || sc_UnitAnimation!.sc_Ani is not { } animator || !animator) return;
        if (!fights || MainState is not (UNITACTION.idle or UNITACTION.attack)) animator.Watches = null;
        else if (NearestDanger() is { } danger) animator.Watches = danger.Tm.Position + new Vector3(0, Chest, 0);
        else
        {
            float time = (float)(Clock.Time % 1000);
            animator.Watches = Tm.Position + new Vector3(Ahead * Facing, Chest + High * MathF.Sin(time * 1.1f), -Far * MathF.Max(MathF.Sin(time * 0.8f), 0));
        }
    }

    /// <summary>Who is awake and about as high.</summary>
    private protected UnitZombie? NearestDanger()
    {
        UnitZombie? nearest = null;
        float least = Watch;
        foreach (var zombie in Manager.Instance.ZombieList)
        {
            float away = MathF.Abs(zombie.UnitPos.X - UnitPos.X);
            // a boss who only makes his entrance sleeps, too
            bool harmless = zombie.MainState == UNITACTION.death || zombie.MainState == UNITACTION.sleep && !zombie.bBoss;
            if (harmless || away >= least || MathF.Abs(zombie.UnitPos.Y - UnitPos.Y) > SameHeight) continue;
            (nearest, least) = (zombie, away);
        }
        return nearest;
    }

    private protected void run_FigurePlace()
    {
        if (!tm_Chr) return;
        var state = MainState == UNITACTION.moveLerp ? MoveLerp_NextState : MainState;
        bool onSideWall = state is >= UNITACTION.dangle and <= UNITACTION.climb_up;
        bool onFrontWall = state is >= UNITACTION.climbFront_start and <= UNITACTION.climbFront_LR_dangle;
        isThrown = bDamageFly || isThrown && MainState == UNITACTION.stop;
        if (sc_ItemAttach)
            sc_ItemAttach.FreeHands(onSideWall || onFrontWall
                || state is UNITACTION.climb_end or UNITACTION.push or UNITACTION.sit_move or UNITACTION.sit_idle
                || isThrown && sc_ItemAttach.Equip == EQUIPWEAPON.Hammer);
        int facing = Facing;
        if (onSideWall) asideGoal = -facing * RungReach;
        else if (state == UNITACTION.push) asideGoal = -facing * PushReach;
        else asideGoal = StandsAside(state);
        float step = Clock.Delta * LeanSpeed, way = Clock.Delta * StepsAside;
        aside = state == UNITACTION.climb_end ? OverLedge(-facing * RungReach) : Math.Clamp(asideGoal, aside - way, aside + way);
        float rise = state is >= UNITACTION.climbFront_LR_start and <= UNITACTION.climbFront_LR_dangle ? BarReach : 0;
        bool onLadder = state is >= UNITACTION.climbFront_start and <= UNITACTION.climbFront_dangle;
        float deeper = Clock.Delta * DepthSpeed;
        standsDeep = Math.Clamp(onLadder ? LadderDepth : StandsBack, standsDeep - deeper, standsDeep + deeper);
        PlaceFigure(MathF.Max(rise, tm_Chr.LocalPosition.Y + lag - step));
        if (onFrontWall == facesDepth) return;
        facesDepth = onFrontWall;
        tm_Chr.LocalRotation = onFrontWall ? Info.GetRotationDir(DIR.Up) : Quaternion.Identity;
    }
}
