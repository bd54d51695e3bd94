using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Stands at a place given in parts of the screen. On very wide screens what stands at the sides moves a little inwards.</summary>
public sealed class ui_WidgetPos : Component
{
    const float VeryWide = 2;

    public Camera? Cam;
    /// <summary>0 0 is the lower left corner, 1 1 the upper right one.</summary>
    public Vector2 Pos;
    public float PosZ;
    /// <summary>Inwards, as a part of the width.</summary>
    public float EtcResolution_AddPosValue = 0.02f;
    /// <summary>Shrinks it on screens that are wider than this shape.</summary>
    public bool ScreenSizeActive;
    public float LimitSizeUp = 1, ScreenSize_Lock = 1.7777f;
    [NotAuthored] public bool bInit;

    public override void Shown()
    {
        Screen.Changed += PlaceAgain;
        PlaceAgain();
        if (!Cam) Log.Error(" ui_WidgetPos Cam Null");
    }

    public override void Hidden() => Screen.Changed -= PlaceAgain;

    void PlaceAgain()
    {
        bInit = false;
        float shape = (float)Screen.Width / Screen.Height;
        Object.LocalScale = new(ScreenSizeActive ? MathF.Min(ScreenSize_Lock / shape, LimitSizeUp) : 1);
    }

    public override void LateStep()
    {
        if (bInit || !Cam) return;
        float inwards = 0;
        if (Screen.Width > Screen.Height * VeryWide) inwards = Pos.X == 0 ? EtcResolution_AddPosValue : Pos.X == 1 ? -EtcResolution_AddPosValue : 0;
        Object.Position = Cam.FromViewport(new(Pos.X + inwards, Pos.Y, PosZ));
        bInit = true;
    }
}
