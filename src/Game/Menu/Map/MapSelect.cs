using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The sign around a chosen stage: it opens, stays, and closes.</summary>
public sealed class MapSelect : Component
{
    const float StartSeconds = 0.7f, EndSeconds = 0.5f;

    [NotAuthored] public EnumList.MAPSELECTSTATE State;
    public ClipPlayer Ani = null!;
    /// <summary>Seconds in the present state.</summary>
    [NotAuthored] public float t_;

    public override void Shown()
    {
        t_ = 0;
        Enter(EnumList.MAPSELECTSTATE.Start);
    }

    public override void Step()
    {
        if (State == EnumList.MAPSELECTSTATE.Idle) return;
        t_ += Clock.Delta;
        if (State == EnumList.MAPSELECTSTATE.Start && t_ > StartSeconds) Enter(EnumList.MAPSELECTSTATE.Idle);
        else if (State == EnumList.MAPSELECTSTATE.End && t_ > EndSeconds) Object.On = false;
    }

    public void Hide() => Enter(EnumList.MAPSELECTSTATE.End);

    void Enter(EnumList.MAPSELECTSTATE state)
    {
        State = state;
        Ani.Play(state.ToString());
    }
}
