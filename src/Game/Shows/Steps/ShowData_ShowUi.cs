using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Shows a world icon.
public sealed partial class ShowData_ShowUi
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public IconList.TYPE Icon;
    public EnumList.TARGETTPYE TargetType;
    public bool ShowEnd_Hide = true;
    public string AttachTm_Name = "";
    public float StartTime, EndTime;
    public bool EndTimeMax;
    public float RnadomTime;
    public Vector3 SpawnPos;
}
