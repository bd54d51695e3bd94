namespace Nightward.Game;

/// Plays a show on who enters.
public sealed partial class Trigger_PutShow : TriggerBase
{
    public bool Oneshot = true;
    public EnumList.UNITTYPE UnitType;
    public EnumList.TARGETTPYE ShowPlay = EnumList.TARGETTPYE.Target;
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? Show;
    public bool bState = true, Floor_Check = true;
}
