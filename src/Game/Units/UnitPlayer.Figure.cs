using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// How the figure holds on to walls: off a side wall by the reach of its arms, with its back to the viewer on a front wall.
public partial class UnitPlayer
{
    const float ArmReach = 0.02f, LeanSpeed = 0.7f;

    bool facesDepth;

    private protected void run_FigurePlace()
    {
        if (!tm_Chr) return;
        var state = MainState == UNITACTION.moveLerp ? MoveLerp_NextState : MainState;
        bool onSideWall = state is >= UNITACTION.dangle and <= UNITACTION.climb_up || state == UNITACTION.climb_end && ClimbEndState == 0;
        Vector3 place = tm_Chr.LocalPosition;
        float goal = onSideWall ? -ArmReach : 0, step = Clock.Delta * LeanSpeed;
        if (place.X != goal) tm_Chr.LocalPosition = place with { X = Math.Clamp(goal, place.X - step, place.X + step) };
        bool onFrontWall = state is >= UNITACTION.climbFront_start and <= UNITACTION.climbFront_LR_dangle;
        if (onFrontWall == facesDepth) return;
        facesDepth = onFrontWall;
        tm_Chr.LocalRotation = onFrontWall ? Info.GetRotationDir(DIR.Up) : Quaternion.Identity;
    }
}
