using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Finds a unit's way to a place on another floor and tells it where to go next.</summary>
public sealed class Navi
{
    const int Target = -1;
    const int MostLinks = 100;
    /// <summary>Nodes that a way has room for from the start.</summary>
    const int Usual = 16;
    const float NoWay = 99999;

    /// <summary>Where the unit is.</summary>
    public SceneObject? Tm;

    /// <summary>Stands for the target itself.</summary>
    public NaviObj EndTargetNavi = new();

    /// <summary>Cost of the best way that was found.</summary>
    public float NaviDist = NoWay;

    /// <summary>The nodes still to take, the last one -1 for the target, and how to move to each.</summary>
    public List<int> BestNavi = new(Usual);
    public List<EnumList.DIR> BestNavi_Dir = new(Usual);

    /// <summary>Links looked at by the running search.</summary>
    public int CalculatorCount;

    readonly List<int> road = new(Usual);

    Vector3 Here => Tm ? Tm.Position : default;

    /// <summary>Finds the way to a place. Its cost is far above any distance when there is none.</summary>
    public float NavigationCalculator(Vector3 _targetPos)
    {
        NaviDist = NoWay;
        CalculatorCount = 0;
        EndTargetNavi.MyPos = _targetPos;
        EndTargetNavi.FloorNum = Info.GetFloorNum(_targetPos.Y);
        BestNavi.Clear();
        BestNavi_Dir.Clear();
        if (GetNaviOjbCount() == 0) return NaviDist;
        road.Clear();
        NavigationCalculator_Loop(GetNaviObj_Pos(Here), GetNaviObj_Pos(_targetPos), 0);
        if (BestNavi.Count == 0) return NaviDist;
        NavigationTargetDir_Update();
        NavigationEndNavi_Update();
        DropFirst();
        return NaviDist;
    }

    /// <summary>Walks all roads that visit no node twice and keeps the cheapest.</summary>
    void NavigationCalculator_Loop(int node, int goal, float cost)
    {
        if (CalculatorCount > MostLinks) return;
        road.Add(node);
        if (node != goal)
        {
            var links = GetNaviObj(node);
            for (int i = 0; i < links.NextNaviNum.Count; i++)
            {
                CalculatorCount++;
                if (!road.Contains(links.NextNaviNum[i])) NavigationCalculator_Loop(links.NextNaviNum[i], goal, cost + links.Dist[i]);
            }
        }
        else if (cost < NaviDist)
        {
            NaviDist = cost;
            BestNavi.Clear();
            BestNavi.AddRange(road);
        }
        road.RemoveAt(road.Count - 1);
    }

    void NavigationTargetDir_Update()
    {
        var first = GetNaviObj(BestNavi[0]);
        float x = Here.X;
        int floor = Info.GetFloorNum(Here.Y);
        if (MathF.Abs(x - first.MyPos.X) < 0.1f && floor != first.FloorNum) BestNavi_Dir.Add(floor < first.FloorNum ? EnumList.DIR.Up : EnumList.DIR.Down);
        else if (first.MyPos.X > x) BestNavi_Dir.Add(floor < first.FloorNum ? EnumList.DIR.RightUp : EnumList.DIR.Right);
        else BestNavi_Dir.Add(floor < first.FloorNum ? EnumList.DIR.LeftUp : EnumList.DIR.Left);
        for (int k = 1; k < BestNavi.Count; k++)
        {
            var from = GetNaviObj(BestNavi[k - 1]);
            var dir = from.Dir_Array[from.NextNaviNum.IndexOf(BestNavi[k])];
            bool jump = from.Jump || GetNaviObj(BestNavi[k]).Jump;
            BestNavi_Dir.Add(jump && dir == EnumList.DIR.Left ? EnumList.DIR.LeftUp : jump && dir == EnumList.DIR.Right ? EnumList.DIR.RightUp : dir);
        }
    }

    void NavigationEndNavi_Update()
    {
        BestNavi.Add(Target);
        BestNavi_Dir.Add(EnumList.DIR.None);
    }

    /// <summary>The first node is left out when the unit stands on it, or would walk back to it.</summary>
    void DropFirst()
    {
        Vector3 here = Here, first = GetNaviObj(BestNavi[0]).MyPos, second = GetNaviObj(BestNavi[1]).MyPos;
        int floor = Info.GetFloorNum(here.Y);
        if (floor != Info.GetFloorNum(first.Y)) return;
        bool back = Vector3.Distance(here, first) + Vector3.Distance(first, second) > Vector3.Distance(here, second) && floor == Info.GetFloorNum(second.Y);
        if (MathF.Abs(here.X - first.X) < 0.1f || back) RemoveFirst();
    }

    void RemoveFirst()
    {
        BestNavi.RemoveAt(0);
        BestNavi_Dir.RemoveAt(0);
    }

    /// <summary>The direction to move in now; none without a way.</summary>
    public EnumList.DIR GetTargetDir()
    {
        if (BestNavi.Count == 0) return EnumList.DIR.None;
        if (GetNearTarget_Remove() && BestNavi[0] != Target) return BestNavi_Dir[0];
        return Here.X > EndTargetNavi.MyPos.X ? EnumList.DIR.Left : EnumList.DIR.Right;
    }

    /// <summary>Where the next node is; the unit's own place without a way.</summary>
    public Vector3 GetNextNaviObjPos() => BestNavi.Count == 0 ? Here : GetNaviObj(BestNavi[0]).MyPos;

    /// <summary>Leaves out the next node once the unit has reached it. True while nodes remain.</summary>
    public bool GetNearTarget_Remove()
    {
        if (BestNavi.Count == 0) return false;
        var next = GetNaviObj(BestNavi[0]);
        if (MathF.Abs(Here.X - next.MyPos.X) < 0.2f && Info.GetFloorNum(Here.Y) == next.FloorNum) RemoveFirst();
        return BestNavi.Count > 0;
    }

    [Agreed] public NaviObj GetEndTargetNavi() => EndTargetNavi;
    public NaviObj GetNaviObj(int _num) => _num == Target ? EndTargetNavi : Manager.Instance.GetNaviObj(_num);
    public static int GetNaviOjbCount() => Manager.Instance.GetNaviObjCount();

    /// <summary>The node nearest to a place on the place's floor; node 0 when that floor has none.</summary>
    public int GetNaviObj_Pos(Vector3 _pos)
    {
        int floor = Info.GetFloorNum(_pos.Y), nearest = 0;
        float least = NoWay;
        for (int i = 0; i < GetNaviOjbCount(); i++)
        {
            var node = GetNaviObj(i);
            if (node.FloorNum != floor || Vector3.Distance(node.MyPos, _pos) >= least) continue;
            least = Vector3.Distance(node.MyPos, _pos);
            nearest = i;
        }
        return nearest;
    }
}
