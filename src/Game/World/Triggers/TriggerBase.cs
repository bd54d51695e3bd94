using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// An area that something sets off.
public partial class TriggerBase : Component
{
    /// Which sides of the box lie along x and y.
    public enum AXIS { XY, XZ, YX, YZ, ZX, ZY }

    public AXIS Axis;
    public Box? Coll_TriggerArea;
    public EventKey_Check[] EventKeyNum = [];
    public bool[] EventKeyValue = [];
    public Vector2 StartPos, EndPos;
    public int FloorNum;

    public SceneObject Tm => Object;

    public void Area_Init() { }

    public bool GetAreaEnter(float x, float y) => x > StartPos.X && x < EndPos.X && y > StartPos.Y && y < EndPos.Y;
}
