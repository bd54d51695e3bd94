using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One stack in the rune window's list.</summary>
public sealed class Rune_RuneListBox : Component
{
    public Label Label_RuneLv = null!, Label_RuneCount = null!;
    public SceneObject go_RuneCheck = null!, tm_RuneMeshUi = null!, go_Alarm = null!;
}
