using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Directions, floors, boxes and curves. Units ask these in every frame.</summary>
public static partial class Info
{
    public static Quaternion GetRotationDir(EnumList.DIR _dir) => _dir switch
    {
        EnumList.DIR.Left => new(0, 1, 0, 0),
        EnumList.DIR.Up => new(0, -0.7f, 0, 0.7f),
        EnumList.DIR.Down => new(0, 0.7f, 0, 0.7f),
        _ => Quaternion.Identity
    };

    /// <summary>The sign along x.</summary>
    public static int GetRayDirToInt(EnumList.DIR _dir, bool _reverse)
    {
        int sign = _dir == EnumList.DIR.Left ? -1 : _dir == EnumList.DIR.Right ? 1 : 0;
        return _reverse ? -sign : sign;
    }

    public static int GetFloorNum(float _y) => _y switch
    {
        < 1.2f => 0,
        < 2.6f => 1,
        < 4.2f => 2,
        < 5.6f => 3,
        < 7.2f => 4,
        _ => 5
    };

    /// <summary>Boxes that only touch overlap as well.</summary>
    public static bool GetBoxColl(Vector2 _box1StartPoint, Vector2 _box1EndPoint, Vector2 _box2StartPoint, Vector2 _box2EndPoint) =>
        _box1StartPoint.X <= _box2EndPoint.X && _box2StartPoint.X <= _box1EndPoint.X
        && _box1StartPoint.Y <= _box2EndPoint.Y && _box2StartPoint.Y <= _box1EndPoint.Y;

    /// <summary>A point on the edge is outside.</summary>
    public static bool GetBoxColl(Vector2 _box1StartPoint, Vector2 _box1EndPoint, Vector2 _targetPivoit) =>
        _targetPivoit.X > _box1StartPoint.X && _targetPivoit.X < _box1EndPoint.X
        && _targetPivoit.Y > _box1StartPoint.Y && _targetPivoit.Y < _box1EndPoint.Y;

    /// <summary>Boxes as start x, start y, end x, end y.</summary>
    public static bool GetBoxColl(Vector4 _box1, Vector4 _box2) =>
        GetBoxColl(new Vector2(_box1.X, _box1.Y), new Vector2(_box1.Z, _box1.W), new Vector2(_box2.X, _box2.Y), new Vector2(_box2.Z, _box2.W));

    public static float Distance(float _x, float _y) => MathF.Abs(_x - _y);

    public static float FastDistance(Vector3 _pos1, Vector3 _pos2) => Vector3.Distance(_pos1, _pos2);

    public static float FastDistance(Vector2 _pos1, Vector2 _pos2) => Vector2.Distance(_pos1, _pos2);

    /// <summary>The point of a curve whose ends are drawn toward the two bezier points.</summary>
    public static Vector2 GetBezier(Vector2 _startPoint, Vector2 _startBezierValue, Vector2 _endPoint, Vector2 _endBezierValue, float _t)
    {
        Vector2 a = Blend.Lerp(_startPoint, _startBezierValue, _t);
        Vector2 b = Blend.Lerp(_startBezierValue, _endBezierValue, _t);
        Vector2 c = Blend.Lerp(_endBezierValue, _endPoint, _t);
        return Blend.Lerp(Blend.Lerp(a, b, _t), Blend.Lerp(b, c, _t), _t);
    }

    /// <summary>The same curve, its handles given from the ends.</summary>
    public static Vector2 GetBezier_Dir(Vector2 _startPoint, Vector2 _startBezierDir, Vector2 _endPoint, Vector2 _endBezierDir, float _t) =>
        GetBezier(_startPoint, _startPoint + _startBezierDir, _endPoint, _endPoint + _endBezierDir, _t);

    public static Vector3 GetBezier_Dir_Vec3(Vector3 _startPoint, Vector3 _startBezierDir, Vector3 _endPoint, Vector3 _endBezierDir, float _t)
    {
        Vector3 startHandle = _startPoint + _startBezierDir, endHandle = _endPoint + _endBezierDir;
        Vector3 a = Blend.Lerp(_startPoint, startHandle, _t);
        Vector3 b = Blend.Lerp(startHandle, endHandle, _t);
        Vector3 c = Blend.Lerp(endHandle, _endPoint, _t);
        return Blend.Lerp(Blend.Lerp(a, b, _t), Blend.Lerp(b, c, _t), _t);
    }

    /// <summary>The rotation whose x axis points at the target.</summary>
    public static Quaternion LookAt_AxisX(Vector3 _myPos, Vector3 _targetPos)
    {
        Vector3 way = _targetPos - _myPos;
        if (way == Vector3.Zero) return Quaternion.Identity;
        Vector3 x = Vector3.Normalize(way);
        Vector3 side = Vector3.Cross(Vector3.UnitY, x);
        // straight up or down every side is as good as another
        Vector3 n = side.LengthSquared() > 1e-10f ? Vector3.Normalize(side) : -Vector3.UnitZ;
        return LookAtQuat(x, Vector3.Cross(x, n), -n);
    }

    /// <summary>The rotation that turns the axes to these three unit vectors.</summary>
    public static Quaternion LookAtQuat(Vector3 xvec, Vector3 yvec, Vector3 zvec) => Quaternion.CreateFromRotationMatrix(new Matrix4x4(
        xvec.X, xvec.Y, xvec.Z, 0,
        yvec.X, yvec.Y, yvec.Z, 0,
        zvec.X, zvec.Y, zvec.Z, 0,
        0, 0, 0, 1));
}
