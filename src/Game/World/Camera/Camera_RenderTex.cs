using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lets a camera draw into a picture of half the window's size.</summary>
[Agreed]
public sealed class Camera_RenderTex : Component
{
    [NotAuthored] public RenderTarget? RenderTex;
    [NotAuthored] public int Width, Height;

    /// <summary>The object's own unless told otherwise.</summary>
    public Camera? m_camera;

    public override void Shown()
    {
        if (!m_camera) m_camera = Get<Camera>();
        (Width, Height) = (Screen.Width / 2, Screen.Height / 2);
        CreateRenderTex();
    }

    public override void Destroyed() => RenderTex?.Release();

    public void CreateRenderTex()
    {
        RenderTex?.Release();
        RenderTex = new(Width, Height);
        if (m_camera) m_camera.Target = RenderTex;
    }
}
