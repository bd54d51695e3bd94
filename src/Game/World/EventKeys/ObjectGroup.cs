using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Objects that shows switch together.</summary>
public sealed partial class ObjectGroup : Component
{
    public bool StartState = true;
    public SceneObject[] go_List = [];

    public override void Shown() => Active(StartState);

    public void Active(bool state)
    {
        StartState = state;
        foreach (var go in go_List) go.On = state;
    }
}
