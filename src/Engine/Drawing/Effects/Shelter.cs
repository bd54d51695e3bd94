using System.Numerics;

namespace Nightward.Engine;

/// <summary>Where a roof keeps off rain and snow: below every box that has a room under it, as the viewer sees it.</summary>
static class Shelter
{
    const int Columns = 64;
    const float High = 15, Deep = 40, Room = 0.4f, Under = 0.01f;

    static readonly float[] roofs = new float[Columns];
    static float left, width;

    /// <summary>Looks at what lies around the viewer; `ground` are the layers of the boxes.</summary>
    internal static void Find(Vector3 eye, float wide, int ground)
    {
        (left, width) = (eye.X - wide / 2, wide / Columns);
        for (int i = 0; i < Columns; i++) roofs[i] = ground == 0 ? float.MinValue : RoofAt(left + (i + 0.5f) * width, eye.Y + High, ground);
    }

    internal static bool Covers(float x, float y)
    {
        int i = (int)MathF.Floor((x - left) / width);
        return i is >= 0 and < Columns && y < roofs[i];
    }

    /// <summary>What lies close on something else, as a street on its ground, is no roof.</summary>
    static float RoofAt(float x, float top, int ground)
    {
        float above = float.MinValue, until = top - Deep;
        for (float y = top; y > until && Rays.Cast(new(x, y, 0), -Vector3.UnitY, y - until, ground, out var hit); y = above - Under)
        {
            if (above - hit.Point.Y > Room) return above;
            above = hit.Box!.WorldLow.Y;
        }
        return float.MinValue;
    }
}
