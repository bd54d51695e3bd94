using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A trap that works and rests in turn, each with a show. Those of one stage start out of step.</summary>
public sealed partial class Trigger_Damage_Time : Trigger_Damage
{
    public ShowPlay? sc_ShowPlay;
    /// <summary>Seconds of each phase.</summary>
    public float PlayTime = 1;
    public Info_ShowInfo? show_Play;
    /// <summary>Most seconds by which the start is put off.</summary>
    public float HideTime = 1;
    public Info_ShowInfo? show_Hide;
    [NotAuthored] public float ChangeTime;
    /// <summary>It works.</summary>
    [NotAuthored] public bool State = true;
    /// <summary>Off: it goes on showing, but hurts nobody.</summary>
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
