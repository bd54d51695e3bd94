using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Where it touches the gunner or a wall, it is seen beside them.</summary>
sealed partial class ZombieFigure
{
    /// <summary>How near the gunner is for hands that hold him, in its own heights.</summary>
    const float Embrace = 1.1f;

    /// <summary>How far off it is seen along x, and a boss in the depth, behind the gunner; and the side of him on which a boss is.</summary>
    float standsOff, standsBack, side;

    Vector3 BesideOthers()
    {
        const float Wall = 0.04f, Room = 0.14f, Blow = 0.07f, Back = 0.25f;
        float wall = BesideWall();
        standsOff = Approach(standsOff, wall + (unit.bBoss ? RoomBesideHim() : RoomForLunge()), wall != 0 ? Wall : unit.bBoss ? Room : Blow);
        if (unit.bBoss && RoomForArms() is var back) standsBack = MathF.Max(Approach(standsBack, back, Back), back);
        return new(standsOff, 0, standsBack);
    }

    /// <summary>Who climbs is in the wall with half its unit: its figure hangs before it, by the reach of its arms.</summary>
    float BesideWall()
    {
        const float Reach = 0.21f;
        int away = unit.Dir == DIR.Left ? 1 : -1;
        float reach = Reach * unit.Size.Y;
        if (unit.MainState == UNITACTION.climb_end) return unit.OverLedge(away * MathF.Max(reach - MathF.Abs(unit.ClimbEnd_NextPos.X - unit.ClimbEnd_StartPos.X), 0));
        return (unit.MainState == UNITACTION.moveLerp ? unit.MoveLerp_NextState : unit.MainState) == UNITACTION.climb_ing ? away * reach : 0;
    }

    /// <summary>A boss who has come close is seen beside the gunner, so that one can tell him, and what the boss lifts, from the boss's body: so far along x, unless a wall is there.
    /// Who jumps over the boss passes before him.</summary>
    float RoomBesideHim()
    {
        const float Broad = 0.42f, His = 0.2f, Most = 0.5f, Changes = 0.12f, Low = 0.35f, High = 0.8f;
        var gunner = Manager.Instance.sc_Player;
        if (!gunner || !unit.isLife() || unit.MainState == UNITACTION.sleep) return 0;
        Vector3 way = unit.Tm.Position - gunner.Tm.Position;
        if (side == 0 || way.X * side < -Changes) side = way.X < 0 ? -1 : 1;
        float broad = Broad * unit.Size.Y, lacks = Math.Clamp(broad + His - way.X * side, 0, Most) * Math.Clamp((High - MathF.Abs(way.Y)) / (High - Low), 0, 1);
        if (lacks > 0 && Rays.Cast(unit.Tm.Position + new Vector3(0, unit.FrontRayList[1], 0), new(side, 0, 0), broad + lacks, Info.CollType_Bg, out var wall)) lacks = MathF.Max(wall.Distance - broad, 0);
        return lacks * side;
    }

    /// <summary>A giant's arms swing behind the gunner, not through him: how far back in the depth the figure has to stand for that.</summary>
    float RoomForArms()
    {
        const float Most = 0.95f, Between = 0.15f, OverHisHead = 0.6f;
        float least = unit.Size.X;
        var gunner = Manager.Instance.sc_Player;
        if (!gunner || !unit.tm_Chr || MathF.Abs(gunner.Tm.Position.X - unit.Tm.Position.X) > unit.Size.Y) return least;
        // the unit may have turned round since the figure was placed
        var turned = Turning().Turn * own.Turn * Quaternion.Conjugate(unit.tm_Chr.LocalRotation);
        return Math.Clamp(MathF.Max(Lacks(unit.GetTm_Pos(BIP.Hnad_R)), Lacks(unit.GetTm_Pos(BIP.Hnad_L))), least, Most);

        float Lacks(Vector3 hand) => hand.Y - gunner.Tm.Position.Y < OverHisHead
            ? Between - unit.Tm.Position.Z - Vector3.Transform(hand - unit.tm_Chr.Position, turned).Z : least;
    }

    /// <summary>Head and arms of who attacks come down on the gunner, not in him: for so much along x the figure strikes from further off,
    /// who is nearer still before who stands behind. What it throws would start there too. Between its blows it stands where its hands are on him.</summary>
    float RoomForLunge()
    {
        const float Reach = 0.75f, Most = 0.18f, Shared = 0.16f, Arms = 0.84f, Nearer = 0.14f;
        var gunner = Manager.Instance.sc_Player;
        if (!gunner || IsDead || unit.Dir is not (DIR.Left or DIR.Right) || unit.ShotAttack is not null) return 0;
        bool grabs = !throws && Plays == Grabs && Reaches;
        if (!unit.bAttack && !grabs) return 0;
        Vector3 way = gunner.Tm.Position - unit.Tm.Position;
        int back = unit.Dir == DIR.Left ? 1 : -1;
        float ahead = -way.X * back;
        if (ahead < 0 || MathF.Abs(way.Y) > unit.Size.Y) return 0;
        if (grabs) return ahead > unit.Size.Y * Embrace ? 0 : Math.Clamp(unit.Size.Y * Arms - ahead, -Nearer, Most) * back;
        return Math.Clamp((unit.Size.Y * Reach + Shared - ahead) * Most / (Most + Shared), 0, Most) * back;
    }
}
