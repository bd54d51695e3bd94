namespace Nightward.Game;

/// Starts a list of events.
public sealed partial class Trigger_IngameEventKey : TriggerBase
{
    public EnumList.UNITTYPE Type;
    public IngameEventList? info_Evenet;
    public bool bActive = true;
}
