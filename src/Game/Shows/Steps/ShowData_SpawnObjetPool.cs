using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows a pooled object.</summary>
public sealed class ShowData_SpawnObjetPool : ShowStep
{
    public string SpawnName = "";
    public Vector3 SpawnPos;
}
