using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Power, health and run speed of several units.</summary>
[Agreed]
public sealed class UnitInfo : DataAsset
{
    public Vector2[] Power = [];
    public int[] Hp = [];
    public float[] RunSpeed = [];
}
