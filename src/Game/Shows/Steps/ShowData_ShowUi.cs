using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows a world icon.</summary>
public sealed class ShowData_ShowUi : ShowStep
{
    public IconList.TYPE Icon;
    public bool ShowEnd_Hide = true;
    public string AttachTm_Name = "";
    public float RnadomTime;
    public Vector3 SpawnPos;
}
