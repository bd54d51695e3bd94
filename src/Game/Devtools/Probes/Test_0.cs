using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A camera that draws before all others, into a picture of its own, and sees no layer until it is given one.</summary>
[Agreed]
public sealed class Test_0 : Component
{
    const int Side = 512, First = -100;

    [NotAuthored] public Camera? m_camera;
    [NotAuthored] public RenderTarget? m_shadowTexture;

    public override void Shown()
    {
        m_camera = Get<Camera>() ?? Object.Add<Camera>();
        (m_camera.Order, m_camera.Layers, m_camera.Near, m_camera.Enabled) = (First, 0, 0.01f, true);
        m_shadowTexture?.Release();
        m_camera.Target = m_shadowTexture = new(Side, Side) { Background = Color.White.WithAlpha(0) };
    }

    public override void Destroyed() => m_shadowTexture?.Release();
}
