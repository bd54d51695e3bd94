using Nightward.Engine;

namespace Nightward.Game;

/// A trap that works and rests in turn, each with a show. Those of one stage start out of step.
public sealed partial class Trigger_Damage_Time : Trigger_Damage
{
    public ShowPlay? sc_ShowPlay;
    /// Seconds of each phase.
    public float PlayTime = 1;
    public Info_ShowInfo? show_Play;
    /// Most seconds by which the start is put off.
    public float HideTime = 1;
    public Info_ShowInfo? show_Hide;
    [NotAuthored] public float ChangeTime;
    /// It works.
    [NotAuthored] public bool State = true;
    /// Off: it goes on showing, but hurts nobody.
    public bool bCheck = true;

    public void SetCheck_Active(bool state) => bCheck = state;

    public override void Shown()
    {
        base.Shown();
        State = false;
        ChangeTime = Rng.Float(-HideTime, 0);
    }

    public override void FixedStep()
    {
        ChangeTime += Clock.FixedDelta;
        if (State && bCheck) run_Check();
        if (ChangeTime <= PlayTime) return;
        State = !State;
        ChangeTime = 0;
        if (sc_ShowPlay) sc_ShowPlay.OnShowPlay(State ? show_Play : show_Hide);
    }
}
