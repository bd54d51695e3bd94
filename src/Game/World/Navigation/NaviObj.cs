using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A node of the ways between floors. Each direction that it lists leads to the nearest node on that side that answers.</summary>
public sealed class NaviObj : Component
{
    internal const float Nothing = 99999;

    /// <summary>Links that start or end here are crossed by a jump.</summary>
    public bool Jump;
    public List<EnumList.DIR> Dir_Array = [];

    /// <summary>Of the neighbour in each direction: how far it is, and its number.</summary>
    public List<float> Dist = [];
    public List<int> NextNaviNum = [];

    public int FloorNum, NaviNum;
    public Vector3 MyPos;

    internal MapCombineCheck Map = null!;

    public void Init()
    {
        MyPos = Object.Position;
        FloorNum = Info.GetFloorNum(MyPos.Y);
    }

    public NaviObj GetNaviObj(int _num) => Map.sc_NaviObj_List[_num];

    /// <summary>What a neighbour must list to answer a search in this direction.</summary>
    public static EnumList.DIR EDIT_GetSearchDir(EnumList.DIR _dir) => _dir switch
    {
        EnumList.DIR.Left => EnumList.DIR.Right,
        EnumList.DIR.Right => EnumList.DIR.Left,
        EnumList.DIR.Up => EnumList.DIR.Down,
        EnumList.DIR.Down => EnumList.DIR.Up,
        _ => EnumList.DIR.None
    };

    public void OnNextNaviObjSearch()
    {
        Dist.Clear();
        NextNaviNum.Clear();
        foreach (var dir in Dir_Array)
        {
            float nearest = Nothing;
            int next = 0;
            foreach (var other in Map.sc_NaviObj_List)
            {
                if (other == this || !Leads(dir, other) || !other.Dir_Array.Contains(EDIT_GetSearchDir(dir))) continue;
                float distance = Vector3.Distance(MyPos, other.MyPos);
                if (distance >= nearest) continue;
                nearest = distance;
                next = other.NaviNum;
            }
            Dist.Add(nearest);
            NextNaviNum.Add(next);
        }
    }

    bool Leads(EnumList.DIR dir, NaviObj other) => dir switch
    {
        EnumList.DIR.Left => other.FloorNum == FloorNum && other.MyPos.X <= MyPos.X,
        EnumList.DIR.Right => other.FloorNum == FloorNum && other.MyPos.X >= MyPos.X,
        EnumList.DIR.Up => other.MyPos.Y >= MyPos.Y,
        EnumList.DIR.Down => other.MyPos.Y <= MyPos.Y,
        _ => true
    };
}
