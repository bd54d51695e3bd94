using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Fits what a camera shows to the shape of the window: a wide picture is cut low, a tall one shows more.</summary>
public sealed class Camera_ResolutionToSize : Component
{
    public Camera? Cam;
    public float SizeMin = 1.6f, SizeMax = 2.2f;

    /// <summary>The half height of the picture in a window of this shape.</summary>
    public float Original_Size = 1.7f, Original_Rate = 1.777f;

    float zoom = 1;

    /// <summary>The half height for this window, before any zoom.</summary>
    public float WholeSize => Math.Clamp(Original_Size * (2 - (float)Screen.Width / Screen.Height / Original_Rate), SizeMin, SizeMax);

    /// <summary>The share of that which is shown.</summary>
    public float Zoom
    {
        get => zoom;
        set
        {
            if (zoom == value) return;
            zoom = value;
            Update_Size();
        }
    }

    public override void Shown()
    {
        if (!Cam) Cam = Get<Camera>();
        Screen.Changed += Update_Size;
        Update_Size();
    }

    public override void Hidden() => Screen.Changed -= Update_Size;

    public void Update_Size()
    {
        if (Cam) Cam.Size = WholeSize * zoom;
    }
}
