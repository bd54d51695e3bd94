using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows a pooled object.</summary>
[Reads("the same until the step's end", "SpawnPos from here")]
public sealed class ShowData_SpawnObjetPool : ShowStep
{
    public string SpawnName = "";
    public Vector3 SpawnPos;
}
