using System.Numerics;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>Hands textured rectangles to the device, in pixels from the lower left corner of the window.</summary>
static class Quads
{
    static Area clip;

    internal static void Begin()
    {
        Rlgl.DrawRenderBatchActive();
        SetState();
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.PushMatrix();
        Rlgl.LoadIdentity();
        Rlgl.Ortho(0, Screen.Width, 0, Screen.Height, -1, 1);
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.PushMatrix();
        Rlgl.LoadIdentity();
        clip = Area.All;
    }

    internal static void End()
    {
        Clip(Area.All);
        Rlgl.DrawRenderBatchActive();
        Rlgl.MatrixMode(MatrixMode.Projection);
        Rlgl.PopMatrix();
        Rlgl.MatrixMode(MatrixMode.ModelView);
        Rlgl.PopMatrix();
        Rlgl.SetTexture(0);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>After somebody else has drawn in between.</summary>
    internal static void Resume()
    {
        SetState();
        var area = clip;
        clip = Area.All;
        Clip(area);
    }

    static void SetState()
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    internal static void Clip(in Area area)
    {
        if (area == clip) return;
        Rlgl.DrawRenderBatchActive();
        clip = area;
        if (area == Area.All)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        int left = (int)MathF.Round(Math.Clamp(area.Left, 0, Screen.Width)), bottom = (int)MathF.Round(Math.Clamp(area.Bottom, 0, Screen.Height));
        int right = (int)MathF.Round(Math.Clamp(area.Right, 0, Screen.Width)), top = (int)MathF.Round(Math.Clamp(area.Top, 0, Screen.Height));
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(left, bottom, Math.Max(right - left, 0), Math.Max(top - bottom, 0));
    }

    /// <summary>Light is added to what lies below instead of covering it.</summary>
    internal static void Begin(uint texture, Color color, bool light = false)
    {
        Rlgl.SetTexture(texture);
        Rlgl.Begin(DrawMode.Quads);
        Ink(color, light);
    }

    static void Ink(Color color, bool light = false) =>
        Rlgl.Color4ub(Color.Byte(color.R * color.A), Color.Byte(color.G * color.A), Color.Byte(color.B * color.A), light ? (byte)0 : Color.Byte(color.A));

    internal static void Finish() => Rlgl.End();

    /// <summary>`box` is put in place; `on` is its part of the texture.</summary>
    internal static void Add(in Area box, in Matrix3x2 place, in Area on)
    {
        Rlgl.CheckRenderBatchLimit(4);
        Corner(box.Left, box.Top, place, on.Left, on.Top);
        Corner(box.Left, box.Bottom, place, on.Left, on.Bottom);
        Corner(box.Right, box.Bottom, place, on.Right, on.Bottom);
        Corner(box.Right, box.Top, place, on.Right, on.Top);
    }

    /// <summary>From one colour at its upper edge to another at its lower.</summary>
    internal static void Add(in Area box, in Matrix3x2 place, in Area on, Color upper, Color lower)
    {
        Rlgl.CheckRenderBatchLimit(4);
        Ink(upper);
        Corner(box.Left, box.Top, place, on.Left, on.Top);
        Ink(lower);
        Corner(box.Left, box.Bottom, place, on.Left, on.Bottom);
        Corner(box.Right, box.Bottom, place, on.Right, on.Bottom);
        Ink(upper);
        Corner(box.Right, box.Top, place, on.Right, on.Top);
    }

    internal static void Corner(float x, float y, in Matrix3x2 place, float u, float v)
    {
        Rlgl.TexCoord2f(u, v);
        Rlgl.Vertex3f(x * place.M11 + y * place.M21 + place.M31, x * place.M12 + y * place.M22 + place.M32, 0);
    }
}
