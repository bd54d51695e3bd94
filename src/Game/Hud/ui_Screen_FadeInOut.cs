using Nightward.Engine;

namespace Nightward.Game;

/// The fade that names the stage at its start.
public sealed partial class ui_Screen_FadeInOut : Component
{
    public SceneObject[] go_Root_Stage = [], go_Root_Challenge = [];
    public Label[] Label_FadeOut_Lv = [], Label_FadeOut_Stage = [], Label_FadeOut_Quest = [];

    public void OnFade_OutandIn(int _lv, int _stage) { }
    public void Show_Fade_OutandIn() { }
    public void Hide_Fade_OutandIn() { }
}
