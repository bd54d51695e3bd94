using Nightward.Engine;

namespace Nightward.Game;

/// The panel that plays the cutscenes of the menu.
public sealed partial class ct_CutsceneList : Component
{
    public SceneObject go_Start = null!;
    public SceneObject[] go_List = [];
    public Label Label_CutsceneNum = null!;

    public void ShowStart() { }
    public void Show(int n, int group) { }
    public void Hide() => Object.On = false;
}
