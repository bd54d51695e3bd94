using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Finds a unit's way to a place on another floor and tells it where to go next.
public sealed class Navi : Component
{
    /// Where the unit is.
    public SceneObject? Tm;

    /// Stands for the target itself.
    public NaviObj EndTargetNavi = null!;

    /// Cost of the best way that was found.
    public float NaviDist = 99999;

    /// The nodes still to take, the last one -1 for the target, and how to move to each.
    public List<int> BestNavi = [];
    public List<EnumList.DIR> BestNavi_Dir = [];
    public int CalculatorCount;

    public float NavigationCalculator(Vector3 _targetPos) => throw new NotImplementedException();
    public EnumList.DIR GetTargetDir() => throw new NotImplementedException();
    public Vector3 GetNextNaviObjPos() => throw new NotImplementedException();
    public bool GetNearTarget_Remove() => throw new NotImplementedException();
    public NaviObj GetEndTargetNavi() => EndTargetNavi;
    public NaviObj GetNaviObj(int _num) => throw new NotImplementedException();
    public int GetNaviOjbCount() => throw new NotImplementedException();
    public int GetNaviObj_Pos(Vector3 _pos) => throw new NotImplementedException();
}
