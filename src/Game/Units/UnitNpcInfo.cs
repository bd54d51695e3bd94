using Nightward.Engine;

namespace Nightward.Game;

/// What a human can do, and where its strength comes from.
public sealed partial class UnitNpcInfo : Component
{
    public UnitNpc? sc_UnitNpc;
    public bool Attack, Hammer, Jump, Climb;
    public bool HpDef_PlayerCopy, HpDef_ZombiePowerMul;
    public int[] GunStat = new int[2], HammerStat = new int[2], ArmorStat = new int[5];
    public bool AutoInit;

    public void SetStat() => throw new NotImplementedException();
}
