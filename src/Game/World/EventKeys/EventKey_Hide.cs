using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Goes as soon as a story event key is on, or off.</summary>
public sealed partial class EventKey_Hide : Component
{
    public EventKey_Check EventKey = null!;
    public bool HideState = true;

    public override void Step()
    {
        if (EventKey.Get_Bool() == HideState) Object.On = false;
    }
}
