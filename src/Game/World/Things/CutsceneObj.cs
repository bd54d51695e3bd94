using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Moves an object of a cutscene.
public sealed partial class CutsceneObj : Component
{
    public SceneObject? Tm_AttachObj;
    public SceneObject Tm_Move = null!;

    public void OnMoveLerp(Vector3 start, Vector3 end, float duration) { }
}
