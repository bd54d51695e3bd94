using Nightward.Engine;

namespace Nightward.Game;

/// Raises the level of a costume.
public sealed partial class Costume_Upgrade : Component
{
    public void Init(int _costumeType, int _viewNum, int _selectBoxNum, Delegate_Void_SetInt2 _event_Close) => throw new NotImplementedException();
    public bool GetAlarm() => false;
}
