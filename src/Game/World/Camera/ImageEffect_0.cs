using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Draws the picture of the camera on its object through a shader, at half the size.</summary>
[Agreed]
public sealed class ImageEffect_0 : Component
{
    /// <summary>A name below content/shaders, such as "fringe". Without one the picture stays as it is.</summary>
    public string CustomShader = "";

    public float ScaleAmount = 1;
    [NotAuthored] public Material? CustomMaterial;

    public override void Started()
    {
        if (CustomShader != "" && !Content.Exists($"shaders/{CustomShader}.glsl")) Enabled = false;
    }

    public override void LateStep()
    {
        if (CustomShader == "" || Get<Camera>() is not { } camera) return;
        camera.Filter = CustomMaterial ??= new() { Shader = CustomShader };
        CustomMaterial.Set("_Amount", ScaleAmount);
    }

    public override void Hidden()
    {
        CustomMaterial = null;
        if (Get<Camera>() is { } camera) camera.Filter = null;
    }
}
