using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lies over the whole game. The back key works in it even while the window below holds that key off.</summary>
public abstract class SystemWindow : Component
{
    bool backKey;

    protected void Open()
    {
        backKey = Manager.Instance.Android_Back_Active;
        Manager.Instance.SetAndroid_Back_Active(true);
        Object.On = true;
    }

    /// <summary>False when it was closed already.</summary>
    protected bool Close()
    {
        if (!Object.On) return false;
        Object.On = false;
        Manager.Instance.SetAndroid_Back_Active(backKey);
        return true;
    }
}
