using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The panel shown while the network is gone. It looks once a second whether it is back, and closes by itself.</summary>
public sealed class Error_Internet : Component
{
    const float CheckSeconds = 1;

    public ui_Shake Shake_MeshUi = null!;

    /// <summary>Real seconds since the last look.</summary>
    [NotAuthored] public float CheckTime;

    public override void Shown() => CheckTime = 0;

    public override void Step()
    {
        CheckTime += Clock.RealDelta;
        if (CheckTime <= CheckSeconds) return;
        CheckTime = 0;
        if (BackEnd_Manager.GetInternet()) Active(false);
        else Shake_MeshUi.OnShake(0.3f, 15);
    }

    public void Active(bool _state)
    {
        if (Manager.Instance.sc_Menu is not { } menu) return;
        menu.go_ui_Menu.On = !_state;
        if (_state) return;
        Object.On = false;
        menu.ShowError(EnumList.ERROR.None);
    }
}
