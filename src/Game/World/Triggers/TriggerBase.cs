using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>An area that something sets off, and the story event keys that it writes.</summary>
public partial class TriggerBase : Component
{
    /// <summary>Which sides of the box lie along x and y.</summary>
    public enum AXIS { XY, XZ, YX, YZ, ZX, ZY }

    public AXIS Axis;
    public Box? Coll_TriggerArea;
    public EventKey_Check[] EventKeyNum = [];
    public bool[] EventKeyValue = [];
    public Vector2 StartPos, EndPos;
    public int FloorNum;

    public SceneObject Tm => Object;

    /// <summary>A trigger that moves keeps its old area until the next call.</summary>
    public void Area_Init()
    {
        if (!Coll_TriggerArea) return;
        Vector3 size = Coll_TriggerArea.Size, center = Coll_TriggerArea.Center, place = Coll_TriggerArea.Object.Position;
        var (along, up) = Axis switch
        {
            AXIS.XY => (0, 1),
            AXIS.XZ => (0, 2),
            AXIS.YX => (1, 0),
            AXIS.YZ => (1, 2),
            AXIS.ZX => (2, 0),
            _ => (2, 1)
        };
        var middle = new Vector2(place.X + center[along], place.Y + center[up]);
        var half = new Vector2(size[along], size[up]) * 0.5f;
        StartPos = middle - half;
        EndPos = middle + half;
    }

    public bool GetAreaEnter(float x, float y) => x > StartPos.X && x < EndPos.X && y > StartPos.Y && y < EndPos.Y;

    public bool GetAreaEnter(Vector2 point) => GetAreaEnter(point.X, point.Y);

    private protected bool IsIn(UnitBase unit, bool onAnyFloor = false) =>
        (onAnyFloor || unit.FloorNum == FloorNum) && GetAreaEnter(unit.Tm.Position.X, unit.Tm.Position.Y);

    /// <summary>Writes the trigger's keys.</summary>
    private protected void SetKeys()
    {
        for (int i = 0; i < EventKeyNum.Length; i++) EventKeyNum[i].Set(EventKeyValue[i]);
    }
}
