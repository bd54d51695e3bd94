using Nightward.Engine;

namespace Nightward.Game;

/// The lighthouse of the map is dark until the ending has switched it on.
public sealed class MapLamp : Component
{
    public SceneObject Lit = null!;

    public override void Step() => Lit.On = Manager.Instance.GetMaxStageNum(0) >= Manager.Instance.Info_StageType.Type.Count;
}
