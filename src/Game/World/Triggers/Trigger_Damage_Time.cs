namespace Nightward.Game;

/// Hurts at times and rests at times.
public sealed partial class Trigger_Damage_Time : Trigger_Damage
{
    public ShowPlay? sc_ShowPlay;
    public float PlayTime = 1;
    public Info_ShowInfo? show_Play;
    public float HideTime = 1;
    public Info_ShowInfo? show_Hide;
    public bool bCheck = true;

    public void SetCheck_Active(bool state) => bCheck = state;
}
