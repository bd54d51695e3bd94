using Nightward.Engine;

namespace Nightward.Game;

/// Starts a show with the scene or when someone enters an area.
public sealed partial class ShowCtl : Component
{
    public enum TYPE { Start, Coll }

    public TYPE Type = TYPE.Coll;
    public Box? CollBox;
    public SceneObject? tm_Target;
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? Info_Show;

    public void OnStartShow() { }
}
