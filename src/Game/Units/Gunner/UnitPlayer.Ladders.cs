using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>From the floor onto what can be climbed, without a jump: up at the foot of ladders and walls, down at a ladder's top.</summary>
public partial class UnitPlayer
{
    /// <summary>What leads on from where he is.</summary>
    public enum WAY { None, Climb, Down, Bar }

    /// <summary>A ladder is found in steps of its own width, and a hole in the floor around one is three such steps wide.</summary>
    const float LadderWidth = 0.18f;
    const float DownStep = 0.5f, OntoLadder = 0.2f, BelowFloor = 0.2f, BarHeight = 0.8f, BeforeBar = 0.5f;

    const double StillHeld = 0.1;

    double wentDown = double.NegativeInfinity, wentUp = double.NegativeInfinity;
    /// <summary>The height of the floor from which he took the ladder.</summary>
    float ladderFoot;

    /// <summary>Whoever holds the key for down doesn't mean to step off the ladder, whatever side he runs to; nor does who holds that for up, at its foot.</summary>
    bool StaysOnLadder => Clock.Time - wentDown < StillHeld || Clock.Time - wentUp < StillHeld && Tm.Position.Y < ladderFoot + StepHeight;

    bool Stands => MainState is UNITACTION.idle or UNITACTION.run;

    /// <summary>Up. Who is led to a side means the wall there before the ladder behind him.</summary>
    public void ClimbFromFloor(DIR _side = DIR.None)
    {
        wentUp = Clock.Time;
        if (bClimbLock || !Stands) return;
        var wall = WallBeside(_side);
        if ((_side == DIR.None || wall == DIR.None) && LadderAt(FrontRayList[4], 1) is { } ladder)
        {
            ladderFoot = Tm.Position.Y;
            Catch(ladder, Tm.Position.X);
        }
        else if (wall != DIR.None)
        {
            SetDIr(wall);
            ScanFront(wall, true);
            if (Type == UNITTYPE.Player) Manager.Instance.MoveJostickDir_Init();
        }
    }

    /// <summary>Down: from the edge onto a ladder, then step by step to its foot.</summary>
    public void ClimbDown()
    {
        if (GetMoveLerpActive()) return;
        wentDown = Clock.Time;
        if (MainState is UNITACTION.climbFront_ing or UNITACTION.climbFront_dangle) StepDown();
        else if (Stands && !bClimbLock && LadderBelow() is { } ladder)
        {
            sc_Trigger_climb = ladder;
            SetDIr(DIR.None);
            SubStateChange(UNITACTION.climbFront_ing);
            Vector3 start = Tm.Position;
            OnMoveLerp(start, start with { X = ladder.BoxColl.Object.Position.X }, "climbfront_start", "", OntoLadder, UNITACTION.climbFront_ing);
        }
    }

    void StepDown()
    {
        Vector3 start = Tm.Position;
        float end = sc_Trigger_climb ? sc_Trigger_climb.GetEndPos(DIR.Down) : start.Y;
        if (Rays.Cast(start + new Vector3(0, FrontRayList[0], 0), -Vector3.UnitY, RayLength, Info.CollType_Bg, out var floor)) end = MathF.Max(end, floor.Point.Y);
        float step = MathF.Min(start.Y - end, DownStep);
        if (step < 0.01f) OnClimb_Off();
        else OnMoveLerp(start, start with { Y = start.Y - step }, "climbfront_down", "", StepTime * step / DownStep, UNITACTION.climbFront_ing);
    }

    /// <summary>For the row of keys.</summary>
    public WAY FindWay()
    {
        if (isClimb()) return isClimb_Front_LR() || isClimb_Front() && !LeadsOn() ? WAY.None : WAY.Climb;
        if (!Stands) return WAY.None;
        if (LadderAt(FrontRayList[4], 1) || WallBeside(DIR.None) != DIR.None) return WAY.Climb;
        if (LadderBelow()) return WAY.Down;
        Vector3 above = Tm.Position + new Vector3(0, BarHeight, 0), ahead = new(GetUse_Dir(Dir, false) * BeforeBar, 0, 0);
        return IsBar(above) || IsBar(above + ahead) ? WAY.Bar : WAY.None;
    }

    static bool IsBar(Vector3 place) => FrontWallAt(place) is { Type: Trigger_climb.TYPE.ClimbFront2 };

    /// <summary>At a ladder's top only its sides lead on.</summary>
    bool LeadsOn() => sc_Trigger_climb && sc_Trigger_climb.GetEndPos(DIR.Up) - Tm.Position.Y > FrontRayList[3];

    /// <summary>The nearest ladder at a height over his feet, so many of its widths away at most.</summary>
    Trigger_climb? LadderAt(float height, int widths)
    {
        Vector3 place = Tm.Position + new Vector3(0, height, 0);
        for (int i = 0; i <= 2 * widths; i++)
        {
            float aside = (i + 1) / 2 * (i % 2 == 0 ? LadderWidth : -LadderWidth);
            if (FrontWallAt(place with { X = place.X + aside }) is { Type: Trigger_climb.TYPE.ClimbFront1 } ladder) return ladder;
        }
        return null;
    }

    /// <summary>One that leads down through the floor on whose edge he stands.</summary>
    Trigger_climb? LadderBelow() =>
        LadderAt(-BelowFloor, 3) is { } ladder
            && !Rays.Cast(new(ladder.BoxColl.Object.Position.X, Tm.Position.Y + BelowFloor, 0), -Vector3.UnitY, 2 * BelowFloor, Info.CollType_Bg) ? ladder : null;

    /// <summary>The side on which he touches a wall that can be climbed: first the one that he faces.</summary>
    DIR WallBeside(DIR side)
    {
        DIR first = Dir == DIR.Left ? DIR.Left : DIR.Right, second = first == DIR.Left ? DIR.Right : DIR.Left;
        if (side != second && Touches(first)) return first;
        return side != first && Touches(second) ? second : DIR.None;

        bool Touches(DIR dir) => Rays.Cast(GetFrontRayPos(dir, 1), new(GetUse_Dir(dir, false), 0, 0), Size.X, Info.CollType_Bg, out var wall) && wall.Tag == "CLIMB";
    }
}
