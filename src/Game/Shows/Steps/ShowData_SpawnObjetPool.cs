using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Shows a pooled object.
public sealed partial class ShowData_SpawnObjetPool
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public string SpawnName = "";
    public EnumList.TARGETTPYE TargetType;
    public float StartTime, EndTime;
    public bool EndTimeMax;
    public Vector3 SpawnPos;
}
