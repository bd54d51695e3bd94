using Nightward.Engine;

namespace Nightward.Game;

/// An area that hurts.
public partial class Trigger_Damage : Component
{
    public EnumList.DAMAGETYPE Type = EnumList.DAMAGETYPE.Electric;
    public EnumList.UNITTYPE TargetType;
    public bool EventKey_Hide;
    public int EventKeyNum;
    public bool RealtimeAreaUpdate;
    public Box? Coll_DamageArea;
    public string Fx_DamageName = "";
    public float DamageTime = 0.1f;
    public int DamagePercent = 30;
}
