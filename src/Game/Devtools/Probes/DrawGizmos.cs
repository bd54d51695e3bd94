using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Shows developers where an unseen object is, by a sign in front of the scenery.
public sealed class DrawGizmos : Component
{
    const float Front = -2;

    /// A mesh of content/meshes.
    public string ImgName = "";

    Model? sign;

    public override void LateStep()
    {
        bool shown = Session.Developer && ImgName.Length > 1;
        if (shown && !sign) sign = new SceneObject("Gizmo", Object) { Layer = Object.Layer }.Add<Model>();
        if (!sign) return;
        sign.Object.On = shown;
        if (sign.Mesh != ImgName) sign.Mesh = ImgName;
        sign.Object.Position = Object.Position with { Z = Front };
        sign.Object.Rotation = Quaternion.Identity;
    }
}
