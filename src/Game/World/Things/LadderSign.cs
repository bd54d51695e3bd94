using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks where the companion builds, for who has a companion: to anybody else it would be a riddle without an answer.</summary>
public sealed class LadderSign : Component
{
    public SceneObject Sign = null!;

    public override void Step()
    {
        if (!Sign.On && Manager.Instance.isGamePlay() && Manager.Instance.Display is { } display && display.GetCtlBtn_Active(EnumList.BTNLIST.btn_D)) Sign.On = true;
    }
}
