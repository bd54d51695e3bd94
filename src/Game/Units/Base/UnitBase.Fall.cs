using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Floors, falls, landings and jumps.</summary>
public abstract partial class UnitBase
{
    const float Touch = 0.005f, KnockDownFall = 0.5f, HighFall = 1.2f;

    /// <summary>How fast the last jump came down: above an abyss it goes on as a fall of this speed.</summary>
    float sinkSpeed;
    /// <summary>The height at which a fall began.</summary>
    float fellFrom = float.NegativeInfinity;

    /// <summary>`land` with the floor above the feet, `fall` with the floor below them, else `none`.</summary>
    public UNITACTION Fall_Check()
    {
        FallEndPosY = FindFloor();
        float feet = GetPosition_Y();
        if (FallEndPosY > feet + Touch) return UNITACTION.land;
        if (FallEndPosY >= feet - Touch) return UNITACTION.none;
        if (!bDown && FallEndPosY < feet - KnockDownFall) Down = true;
        return UNITACTION.fall;
    }

    private protected float FindFloor()
    {
        Fall_Check_Point = -10000;
        for (int i = 0; i < tm_Ray.Length; i++)
            if (Rays.Cast(tm_Ray[i].Position, -Vector3.UnitY, RayLength, Info.CollType_Bg, out RayHit3D))
                Fall_Check_Point = MathF.Max(Fall_Check_Point, RayHit3D.Point.Y);
        return Fall_Check_Point;
    }

    public void FloorAttach(UNITACTION _action) => FloorAttach(MathF.Max(FindFloor(), -1000), _action);

    public void FloorAttach(float _y, UNITACTION _action)
    {
        H_jumpHeight = 0;
        UnitPos.Y = _y;
        FloorNum = Info.GetFloorNum(_y);
        if (_action != UNITACTION.none) OnShowPlay("land", false);
    }

    public void run_Fall()
    {
        if (isPlaced || MainState is not (UNITACTION.fall or UNITACTION.down or UNITACTION.damageMoveFall)) return;
        FallSpeedAdd = H_fallSpeedAdd + 3 * Clock.Delta;
        H_jumpHeight -= (FallSpeed + H_fallSpeedAdd) * Clock.Delta;
        if (H_jumpHeight < 0)
        {
            UnitPos.Y += H_jumpHeight;
            H_jumpHeight = 0;
        }
        if (GetPosition_Y() >= FallEndPosY) return;
        // just under the floor, where the floor check finds it
        H_jumpHeight = 0;
        UnitPos.Y = FallEndPosY - 0.01f;
    }

    /// <summary>The gunner looks in every frame, all others in every second one.</summary>
    public void run_Floor_Check()
    {
        if (bMoveLerp || isPlaced) return;
        if (Type != UNITTYPE.Player)
        {
            bJump_Floor_Check = !bJump_Floor_Check;
            if (!bJump_Floor_Check) return;
        }
        switch (MainState)
        {
            case UNITACTION.idle or UNITACTION.run or UNITACTION.attack or UNITACTION.stop or UNITACTION.push or UNITACTION.sit_move or UNITACTION.sit_idle:
                switch (Fall_Check())
                {
                    case UNITACTION.land:
                        Land();
                        break;
                    case UNITACTION.fall:
                        if (MainState == UNITACTION.stop) Down = true;
                        MainStateChange(UNITACTION.fall, true, "");
                        if (sinkSpeed <= FallSpeed) break;
                        FallSpeedAdd = sinkSpeed - FallSpeed;
                        run_Fall();
                        break;
                }
                sinkSpeed = 0;
                break;
            case UNITACTION.fall or UNITACTION.down:
            case UNITACTION.jump when JumpTime > 0.3f:
                if (Fall_Check() == UNITACTION.land) Land();
                break;
            case UNITACTION.damageMove or UNITACTION.damageMoveFall:
                switch (Fall_Check())
                {
                    case UNITACTION.land:
                        FloorAttach(UNITACTION.land);
                        MainStateChange(UNITACTION.damageMove, true, "");
                        break;
                    case UNITACTION.fall:
                        MainStateChange(UNITACTION.damageMoveFall, true, "");
                        break;
                }
                break;
        }
    }

    /// <summary>Who comes from high up goes down on his knee.</summary>
    void Land()
    {
        MoveIn(fellFrom - FallEndPosY > HighFall ? "_high" : "");
        fellFrom = float.NegativeInfinity;
        FloorAttach(UNITACTION.land);
        OnLand();
    }

    private protected void MoveIn(string manner)
    {
        if (sc_UnitAnimation) sc_UnitAnimation.Manner = manner;
    }

    /// <summary>Who was knocked down lies for the length of the show, and the gunner crouches under a low ceiling.</summary>
    public void OnLand()
    {
        if (bDown)
        {
            Down = false;
            KB_StopCoroutine(co_MainChange);
            co_MainChange = IE_MainStateChange(UNITACTION.idle, true, LieDown());
            return;
        }
        Vector3 ahead = GetPosition() + new Vector3(Info.GetRayDirToInt(Dir, false) * 0.1f, 0, 0);
        if (GetSit_Check(ahead))
        {
            MainStateChange(UNITACTION.sit_idle, true, "sit_idle01");
            return;
        }
        MainStateChange(UNITACTION.idle, true, "");
        OnShowPlay(Type == UNITTYPE.Zombie ? "idle01" : "land", false);
    }

    /// <summary>Returns the seconds that it takes.</summary>
    float LieDown()
    {
        if (bDownShow && DownShow is { } show)
        {
            MainStateChange(UNITACTION.stop, false, "");
            bDownShow = false;
            OnShowPlay(show);
            return show.Length;
        }
        MainStateChange(UNITACTION.stop, true, "down01");
        return GetShowListContainsKey("down01") ? GetShowLength("down01") : 0;
    }

    /// <summary>Out of a run it is a leap.</summary>
    public virtual void OnJump(string _showName)
    {
        MoveIn(MainState == UNITACTION.run ? "_run" : "");
        OnShowPlay(_showName, false);
        MainStateChange(UNITACTION.jump, true, "");
        JumpTime = 0;
    }

    /// <summary>The height follows the curve until it has come down again or the head meets a ceiling.</summary>
    public void run_Jump()
    {
        if (MainState != UNITACTION.jump) return;
        if (JumpTime > 0.2f && H_jumpHeight <= 0)
        {
            bJump_Floor_Check = false;
            MoveIn("");
            MainStateChange(UNITACTION.idle, true, "land");
            return;
        }
        JumpTime += Clock.Delta;
        if (Up_Check() == UNITACTION.stop)
        {
            sinkSpeed = 0;
            MainStateChange(UNITACTION.fall, true, "");
            return;
        }
        float height = Curve_Array[0].At(JumpTime);
        if (height > 0 && Clock.Delta > 0) sinkSpeed = (H_jumpHeight - height) / Clock.Delta;
        H_jumpHeight = height;
    }

    /// <summary>`stop` when something above is lower than the head. The rays start at the feet:
    /// who ducks has his own ones inside of what he ducks under.</summary>
    public UNITACTION Up_Check()
    {
        float feet = Tm.Position.Y;
        for (int i = 0; i < tm_Ray.Length; i++)
            if (Rays.Cast(tm_Ray[i].Position with { Y = feet + FrontRayList[0] }, Vector3.UnitY, RayLength, Info.CollType_Bg, out RayHit3D)
                && RayHit3D.Point.Y < feet + Size.Y) return UNITACTION.stop;
        return UNITACTION.run;
    }

    /// <summary>Whether the gunner has no room to stand there.</summary>
    public bool GetSit_Check(Vector3 _pos)
    {
        if (Type != UNITTYPE.Player) return false;
        for (int i = -1; i <= 1; i++)
            if (Rays.Cast(_pos + new Vector3(i * Size.X, 0.1f, 0), Vector3.UnitY, 0.3f, Info.CollType_Bg, out RayHit3D)) return true;
        return false;
    }

    /// <summary>Stands up as soon as there is room.</summary>
    public bool run_SIt_Check()
    {
        if (MainState == UNITACTION.sit_move && !GetSit_Check(GetPosition())) MainStateChange(UNITACTION.run, true, "");
        return false;
    }
}
