namespace Nightward.Game;

/// Writes story event keys when someone comes or strikes its switch.
public sealed partial class Trigger_EventKey : TriggerBase
{
    public EnumList.UNITTYPE UnitType;
    public EnumList.TRIGGERITEMKEY Type;
    public bool bState = true;

    public void OnTouch() => throw new NotImplementedException();
    public void Active(bool state) { }
}
