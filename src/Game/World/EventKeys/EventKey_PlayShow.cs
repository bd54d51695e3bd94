using Nightward.Engine;

namespace Nightward.Game;

/// Plays shows when a story event key changes.
public partial class EventKey_PlayShow : Component
{
    public EventKey_Check EventKey = null!;
    public Info_ShowInfo? True_Show, True_Ing_Show, False_Show, False_Ing_Show;
    public bool ShowPlay_Target;
    public SceneObject? Tm_ShowTarget;
    public ShowPlay? sc_ShowPlay;

    public void ShowStop() { }
}
