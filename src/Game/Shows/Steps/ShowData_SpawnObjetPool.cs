using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Shows a pooled object.
public sealed class ShowData_SpawnObjetPool : ShowStep
{
    public string SpawnName = "";
    public Vector3 SpawnPos;
}
