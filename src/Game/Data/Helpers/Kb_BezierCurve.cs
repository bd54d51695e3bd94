using System.Numerics;

namespace Nightward.Game;

/// <summary>Curves that go on beyond their ends: t is not held between 0 and 1.</summary>
[Agreed]
public static class Kb_BezierCurve
{
    public static Vector3 GetLerp(Vector3 _p0, Vector3 _p1, float _t) => _p0 * (1 - _t) + _p1 * _t;

    public static Vector3 StartBezier(Vector3 _p0, Vector3 _c0, Vector3 _p1, float _t) => GetLerp(GetLerp(_p0, _c0, _t), _p1, _t);

    public static Vector3 EndBezier(Vector3 _p0, Vector3 _p1, Vector3 _c1, float _t) => GetLerp(_p0, GetLerp(_p1, _c1, _t), _t);

    public static Vector3 BezierCurve(Vector3 _p0, Vector3 _c0, Vector3 _p1, Vector3 _c1, float _t) =>
        GetLerp(GetLerp(_p0, _c0, _t), GetLerp(_p1, _c1, _t), _t);
}
