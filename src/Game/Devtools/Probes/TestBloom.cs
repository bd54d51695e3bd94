using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Runs its camera's picture through a filter several times, to try out how it looks and what it costs.</summary>
[Agreed]
public sealed class TestBloom : Component
{
    public enum ScreenSize { full, half, quater }
    public enum TexFilter { neariest, bilinear }

    public Material FilterMat = new() { Shader = "spread" };
    /// <summary>Of the pictures between two passes.</summary>
    public ScreenSize screensize;
    /// <summary>How many pixels apart the filter reads.</summary>
    public float FilterOffset = 1;
    public TexFilter texturefilter = TexFilter.bilinear;
    /// <summary>Passes besides the first and the last.</summary>
    public int BlurCount = 1;

    public override void LateStep()
    {
        if (Get<Camera>() is not { } camera) return;
        FilterMat.Set("_PixelSizeX", FilterOffset / (Screen.Width * Window.Detail));
        FilterMat.Set("_PixelSizeY", FilterOffset / (Screen.Height * Window.Detail));
        (camera.Filter, camera.Passes) = (FilterMat, new FilterPasses((int)screensize, BlurCount, texturefilter == TexFilter.bilinear));
    }

    public override void Hidden()
    {
        if (Get<Camera>() is { } camera) (camera.Filter, camera.Passes) = (null, null);
    }
}
