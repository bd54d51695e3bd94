using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Nightward.Engine;

/// <summary>The loose quads of a picture, which face the viewer: particles, lines and trails, all drawn at once.</summary>
static unsafe class LooseQuads
{
    /// <summary>`Add` 1 only brightens what is behind, 0 covers it. `Worn` is the part of the mark that is gone; 0 for one with soft edges. `Wet` 1 has a dark side and a white glint.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        internal Vector3 At;
        internal Vector2 Spot;
        internal byte R, G, B, A, Add, Near, Worn, Wet;
    }

    const int Most = 6000;
    /// <summary>How much nearer a corner can count, and how high above the floor what lies on it is.</summary>
    const float Nearest = 2, Above = 0.006f, Bumps = 0.06f;

    static readonly int line = Marks.Find("line");
    static readonly Material material = new() { Shader = "quads" };
    static readonly Corner[] corners = new Corner[Most * 4];
    static uint array, buffer, triangles;
    static int count;
    static float eye, distance;

    /// <summary>Under what is being added, if anything is.</summary>
    internal static float? Floor { get; private set; }

    /// <summary>Until the next call quads aren't cut off where they reach below this height: seen from above, that part of them lies on the floor.</summary>
    internal static void StandOn(float height, Camera camera)
    {
        Floor = height + Above;
        eye = camera.Object.Position.Y + camera.EyeHeight;
        distance = camera.EyeDistance - camera.Focus - camera.Object.Position.Z;
    }

    internal static void LeaveFloor() => Floor = null;

    /// <summary>From a point below the floor to where its ray from the eye meets that.</summary>
    static float NearerBy(Vector3 at) => Floor is { } floor && at.Y < floor && floor < eye ? MathF.Min((at.Z + distance) * (floor - at.Y) / (eye - at.Y), Nearest) : 0;

    /// <summary>A quad around a point: half its width along `right`, half its height along `up`.</summary>
    internal static void Add(Vector3 at, Vector3 right, Vector3 up, int mark, Color color, float add, float worn = 0, float wet = 0) =>
        Add(at - right - up, at + right - up, at + right + up, at - right + up, mark, color, color, add, worn, wet);

    /// <summary>A quad that lies on the floor: legs stand in it, and what the floor is uneven by doesn't cut it.</summary>
    internal static void AddOnGround(Vector3 at, float wide, float deep, int mark, Color color, float add, float worn)
    {
        if (count == Most) return;
        int first = 4 * count;
        Vector3 right = new(wide, 0, 0), back = new(0, 0, deep);
        Add(at - right - back, at + right - back, at + right + back, at - right + back, mark, color, color, add, worn);
        for (int i = first; i < first + 4; i++) corners[i].Near = Math.Max(corners[i].Near, (byte)(Bumps / Nearest * 255));
    }

    /// <summary>a and b are the lower corners of the mark, c and d its upper ones; the colours change from below to above.</summary>
    internal static void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, int mark, Color low, Color high, float add, float worn = 0, float wet = 0)
    {
        if (count == Most) return;
        float left = mark % Marks.Columns / (float)Marks.Columns, bottom = mark / Marks.Columns / (float)Marks.Rows;
        float right = left + 1f / Marks.Columns, top = bottom + 1f / Marks.Rows;
        if (mark == line)
        {
            // the parts of a ribbon meet without a seam
            const float Inset = 2f / Marks.Cell / Marks.Rows;
            (bottom, top) = (bottom + Inset, top - Inset);
        }
        int i = 4 * count++;
        Put(i, a, left, bottom, low, add, worn, wet);
        Put(i + 1, b, right, bottom, low, add, worn, wet);
        Put(i + 2, c, right, top, high, add, worn, wet);
        Put(i + 3, d, left, top, high, add, worn, wet);
    }

    static void Put(int i, Vector3 at, float u, float v, Color color, float add, float worn, float wet)
    {
        ref var c = ref corners[i];
        c.At = at;
        c.Spot = new(u, v);
        c.R = Color.Byte(color.R / 2);
        c.G = Color.Byte(color.G / 2);
        c.B = Color.Byte(color.B / 2);
        c.A = Color.Byte(color.A);
        c.Add = Color.Byte(add);
        c.Worn = Color.Byte(worn);
        c.Wet = Color.Byte(wet);
        c.Near = (byte)MathF.Ceiling(NearerBy(at) / Nearest * 255);
    }

    /// <summary>Draws what was added since the last time. Blending is on already.</summary>
    internal static void Draw()
    {
        if (count == 0) return;
        if (array == 0) Make();
        var shader = Shader.Get("quads");
        shader.Use(material, Surfaces.Picture);
        shader.Texture("Marks", Marks.Texture);
        fixed (Corner* c = corners) Rlgl.UpdateVertexBuffer(buffer, c, count * 4 * sizeof(Corner), 0);
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(0, count * 6, null);
        count = 0;
    }

    /// <summary>Draws a quad that nobody sees.</summary>
    internal static void Rehearse()
    {
        Add(default, default, default, 0, Color.Clear, 0);
        Draw();
    }

    internal static void Forget()
    {
        count = 0;
        if (array == 0) return;
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.UnloadVertexBuffer(triangles);
        array = 0;
    }

    static void Make()
    {
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, Most * 4 * sizeof(Corner), true);
        Attribute(0, 3, Rlgl.FLOAT, false, 0);
        Attribute(1, 2, Rlgl.FLOAT, false, 12);
        Attribute(3, 4, Rlgl.UNSIGNED_BYTE, true, 20);
        Attribute(6, 4, Rlgl.UNSIGNED_BYTE, true, 24);
        var order = new ushort[Most * 6];
        for (int i = 0; i < Most; i++)
            for (int k = 0; k < 6; k++) order[6 * i + k] = (ushort)(4 * i + (k < 3 ? k : k == 3 ? 0 : k - 2));
        fixed (ushort* o = order) triangles = Rlgl.LoadVertexBufferElement(o, order.Length * sizeof(ushort), false);
    }

    static void Attribute(uint place, int size, int type, bool unit, int offset)
    {
        Rlgl.SetVertexAttribute(place, size, type, unit, sizeof(Corner), offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
