using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows a world icon.</summary>
[Reads("shows an icon of this kind", "AttachTm_Name above which of its parts", "TargetType above whom", "ShowEnd_Hide off: stays when the show is over", "RnadomTime how much later at most")]
public sealed class ShowData_ShowUi : ShowStep
{
    public IconList.TYPE Icon;
    public bool ShowEnd_Hide = true;
    public string AttachTm_Name = "";
    public float RnadomTime;
    public Vector3 SpawnPos;
}
