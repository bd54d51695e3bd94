using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Where the unit stands, how far walls let it go, and the platform that carries it.</summary>
public abstract partial class UnitBase
{
    private protected const float RayLength = 10;
    const float Nowhere = 9999999, StepAside = 2;

    /// <summary>Put somewhere else, while the object and so its rays are still at the old place.</summary>
    bool isPlaced;

    /// <summary>On a way that was planned, by a show or by whoever placed the unit, or that was
    /// looked at when it began: nothing is asked about walls.</summary>
    private protected bool isCarried;

    /// <summary>The object follows with the next PositionUpdate.</summary>
    public void SetUnitPos(Vector3 _pos)
    {
        isPlaced = true;
        isCarried = _pos.X != Tm.Position.X;
        FallEndPosY = float.NegativeInfinity;
        H_jumpHeight = 0;
        UnitPos = _pos;
        FloorNum = Info.GetFloorNum(_pos.Y);
        BlockNum = Manager.Instance.GetBlockNum(FloorNum, _pos.X);
    }

    /// <summary>Last in the unit's step. A limit only holds against the wall that the unit faces.</summary>
    public virtual void PositionUpdate()
    {
        PositionUpdate_LimitX = GetMovePosX_Limit(Dir);
        if (Dir == DIR.Right) UnitPos.X = MathF.Min(UnitPos.X, PositionUpdate_LimitX);
        else if (Dir == DIR.Left) UnitPos.X = MathF.Max(UnitPos.X, PositionUpdate_LimitX);
        if (!isCarried && Type != UNITTYPE.Zombie)
        {
            PassEdge();
            UnitPos.X = WayTo(GetPosition());
        }
        isCarried = false;
        var manager = Manager.Instance;
        UnitPos.X = MathF.Max(MathF.Min(UnitPos.X, manager.StageWidth[1]), manager.StageWidth[0]);
        NewPos = GetPosition();
        Tm.Position = NewPos;
        isPlaced = false;
        BlockNum = manager.GetBlockNum(FloorNum, NewPos.X);
    }

    /// <summary>How far the unit gets on its way to a place: to where its side touches something solid. Whatever moves it goes through here.
    /// What is lower than the second ray is a step. Zombies have checks of their own.</summary>
    private protected float WayTo(Vector3 place)
    {
        float from = Tm.Position.X, far = MathF.Abs(place.X - from);
        if (far == 0) return place.X;
        // who pushes a box leans on it
        float side = MainState == UNITACTION.push ? Size.X * 0.3f : SizeHalf.X;
        int way = place.X > from ? 1 : -1, top = MainState is UNITACTION.sit_move or UNITACTION.sit_idle ? 1 : 3;
        for (int i = 1; i <= top; i++)
            if (Rays.Cast(new(from, place.Y + FrontRayList[i], 0), new(way, 0, 0), far + side, Info.CollType_Bg, out var wall))
                far = MathF.Min(far, MathF.Max(wall.Distance - side, 0));
        return from + way * far;
    }

    /// <summary>Who stands at the edge of a lift steps aside where it passes a floor, and isn't lifted into it.</summary>
    void PassEdge()
    {
        float feet = GetPosition_Y();
        if (feet <= Tm.Position.Y || isJump() || isClimb() || Up_Check() != UNITACTION.stop) return;
        // not the lift itself, which has come down on him and takes him along
        if (RayHit3D.Point.Y < feet || RayHit3D.Box is not { } floor) return;
        float left = UnitPos.X - floor.WorldLow.X, right = floor.WorldHigh.X - UnitPos.X;
        if (MathF.Min(left, right) < Size.X) UnitPos.X += (left < right ? -StepAside : StepAside) * Clock.Delta;
    }

    public Vector3 GetPosition() => new(UnitPos.X, UnitPos.Y + H_jumpHeight, UnitPos.Z);
    [Agreed] public float GetPosition_X() => UnitPos.X;
    public float GetPosition_Y() => UnitPos.Y + H_jumpHeight;

    [Agreed] public void PosX_Attach(float _x) => UnitPos.X = _x;

    public void Move(DIR _dir, float _speed) => UnitPos.X += Clock.Delta * _speed * GetUse_Dir(_dir, false);

    /// <summary>The sign along x; unlike that of rays it counts diagonals.</summary>
    public int GetUse_Dir(DIR _dir, bool _reverse)
    {
        int sign = _dir switch
        {
            DIR.Left or DIR.LeftUp => -1,
            DIR.Right or DIR.RightUp => 1,
            _ => 0
        };
        return _reverse ? -sign : sign;
    }

    public void MovePosX_Limit_Init() => MovePosX_Limit = new(-NoLimit, NoLimit);

    public float GetMovePosX_Limit(DIR _dir) => _dir == DIR.Left ? MovePosX_Limit.X : MovePosX_Limit.Y;

    /// <summary>The nearest wall counts; the other side is free again.</summary>
    public void SetMovePosX_Limit(DIR _dir, float _posX)
    {
        if (_dir == DIR.Right) MovePosX_Limit = new(-NoLimit, MathF.Min(MovePosX_Limit.Y, _posX));
        else if (_dir == DIR.Left) MovePosX_Limit = new(MathF.Max(MovePosX_Limit.X, _posX), NoLimit);
    }

    public UNITACTION Front_Check(DIR _dir, int _layerMask) => Front_Check(_dir, 0, _layerMask);

    /// <summary>Stops at a wall. Humans and zombies that don't attack take turns with their rays, one a call.</summary>
    public UNITACTION Front_Check(DIR _dir, float _offsetX, int _layerMask)
    {
        MovePosX_Limit_Init();
        int sign = Info.GetRayDirToInt(_dir, false);
        if (Type == UNITTYPE.Player || bAttack)
        {
            for (int i = 3; i > 0; i--)
                if (MeetsWall(_dir, i, -sign * _offsetX, RayLength, _layerMask, true)) return UNITACTION.stop;
            return UNITACTION.run;
        }
        if (MeetsWall(_dir, FrontCheckNum, sign * _offsetX, Size.X * 2, _layerMask, false)) return UNITACTION.stop;
        FrontCheckNum = FrontCheckNum >= 3 ? 1 : FrontCheckNum + 1;
        return UNITACTION.run;
    }

    bool MeetsWall(DIR dir, int ray, float offsetX, float length, int layers, bool limitsFromAfar)
    {
        int sign = Info.GetRayDirToInt(dir, false);
        FrontCheck_CurrentPos = GetFrontRayPos(dir, ray);
        var origin = FrontCheck_CurrentPos with { X = FrontCheck_CurrentPos.X + offsetX, Z = 0 };
        if (!Rays.Cast(origin, new(sign, 0, 0), length, layers, out RayHit3D)) return false;
        float wall = RayHit3D.Point.X;
        bool near = MathF.Abs(UnitPos.X - wall) < Size.X * 0.5f;
        if (near || limitsFromAfar) SetMovePosX_Limit(dir, wall - sign * Size.X * 0.3f);
        return near;
    }

    /// <summary>A little behind the side that faces the direction.</summary>
    public Vector3 GetFrontRayPos(DIR _dir, int _i)
    {
        int back = _dir switch { DIR.None => 0, DIR.Right => -1, _ => 1 };
        return Tm.Position + new Vector3(back * Size.X * 0.1f, FrontRayList[_i], 0);
    }

    /// <summary>Height of what is above, for Left and Right above the unit's back; without anything there is no end to it.</summary>
    public float GetCeilingPos(DIR _dir)
    {
        Vector3 origin = Tm.Position;
        if (_dir is DIR.Left or DIR.Right) origin += new Vector3((Dir == DIR.Right ? -1 : 1) * Size.X * 0.5f, FrontRayList[0], 0);
        else if (_dir == DIR.Up) origin.Y += FrontRayList[0];
        return Rays.Cast(origin, Vector3.UnitY, RayLength, Info.CollType_Bg, out RayHit3D) ? RayHit3D.Point.Y - 0.05f : float.PositiveInfinity;
    }

    public float GetFrontX(DIR _dir, Vector3 _start)
    {
        int sign = Info.GetRayDirToInt(_dir, false);
        if (sign == 0) return 0;
        _start.X -= sign * 0.05f;
        return Rays.Cast(_start, new(sign, 0, 0), RayLength, Info.CollType_Bg, out RayHit3D) ? RayHit3D.Point.X : sign * Nowhere;
    }

    /// <summary>Left, bottom, right, top.</summary>
    public Vector4 GetCollBoxSize()
    {
        float y = Tm.Position.Y;
        return new(UnitPos.X - Size.X * 0.5f, y, UnitPos.X + Size.X * 0.5f, y + Size.Y);
    }

    /// <summary>A full width on each side.</summary>
    public bool GetPlayerEnter(float _x, float _y)
    {
        float feet = GetPosition_Y();
        return _x > UnitPos.X - Size.X && _x < UnitPos.X + Size.X && _y > feet && _y < feet + Size.Y;
    }

    public float GetDist(float _x) => MathF.Abs(Tm.Position.X - _x);

    /// <summary>A squared distance in which height counts double.</summary>
    public float GetDist(float _x, float _y)
    {
        Vector3 place = Tm.Position;
        float x = place.X - _x, y = 2 * (place.Y - _y);
        return x * x + y * y;
    }

    /// <summary>Who already rides a platform stays on it.</summary>
    public void OnLink(SceneObject _tm)
    {
        if (bLink) return;
        bLink = true;
        tm_Link = _tm;
        v3_LinkAttackPos = _tm.Position;
    }

    public void OnLink_Off()
    {
        bLink = false;
        tm_Link = null;
        v3_LinkAttackPos = Vector3.Zero;
    }

    public bool isLink() => bLink;

    public bool isLink(SceneObject _tm) => bLink && tm_Link == _tm;

    /// <summary>How far the platform has moved since the last call.</summary>
    public Vector3 GetLinkPos()
    {
        if (!bLink) return Vector3.Zero;
        if (!tm_Link)
        {
            bLink = false;
            return Vector3.Zero;
        }
        Vector3 place = tm_Link.Position, moved = place - v3_LinkAttackPos;
        v3_LinkAttackPos = place;
        return moved;
    }

    public void run_Link_Check()
    {
        if (!bLink) return;
        Vector3 moved = GetLinkPos();
        // a lift that goes down leaves him on the floor that he reaches
        if (moved.Y < 0) moved.Y = MathF.Max(moved.Y, MathF.Min(FindFloor() - UnitPos.Y, 0));
        UnitPos += moved;
        // who walks off a lift neither lands nor climbs, and would stay on the floor where he got on
        if (moved.Y != 0 && tm_Link) FloorNum = Info.GetFloorNum(tm_Link.Position.Y);
    }
}
