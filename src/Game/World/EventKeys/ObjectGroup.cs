using Nightward.Engine;

namespace Nightward.Game;

/// Objects that are switched together.
public sealed partial class ObjectGroup : Component
{
    public bool StartState = true;
    public SceneObject[] go_List = [];

    public void Active(bool state)
    {
        StartState = state;
        foreach (var go in go_List) go.On = state;
    }
}
