using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows developers where an unseen object is, by a sign in front of the scenery.</summary>
[Agreed]
public sealed class DrawGizmos : Component
{
    const float Front = -2;

    /// <summary>A mesh of content/meshes.</summary>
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
