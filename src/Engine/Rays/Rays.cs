using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Nightward.Engine;

/// <summary>Casts rays at the boxes of active objects. The boxes of each layer stand in columns along x, so that a look
/// for the floor passes no crowd; one that moved or was switched is filed anew before the next ray.</summary>
public static class Rays
{
    const float CellWidth = 1, Longest = 1e6f;
    const float Near = 0.01f;   // more than rounding makes of a ray's end
    const int Street = 256, Crowd = 160, Elsewhere = 4;   // columns in which a stage lies, and the boxes that they and the others have room for from the start
    const int Cells = 2048, Zero = 256;   // x from -256 to 1792; what lies beyond shares the end columns

    static readonly List<Box>[][] columns = new List<Box>[32][];
    static readonly List<Box> changed = [];
    static int filled;   // the layers that have columns

    /// <summary>The nearest box on one of the layers. A box that holds the start is not hit;
    /// across the ray a box owns its lower edges, not its upper ones.</summary>
    public static bool Cast(Vector3 start, Vector3 direction, float length, int layers, out Hit hit)
    {
        hit = default;
        float size = direction.Length();
        if (!(size > 1e-9f) || !float.IsFinite(size)) return false;
        if (changed.Count > 0) FileChanged();
        direction /= size;
        length = MathF.Min(length, Longest);
        int step = direction.X >= 0 ? 1 : -1;
        int cell = CellOf(start.X), last = CellOf(start.X + direction.X * length);
        float best = length;
        Box? found = null;
        // most boxes lie far from the ray's way: that is seen without a division
        Surround(start, start + direction * length, out var low, out var high);
        while (true)
        {
            for (int left = layers & filled; left != 0; left &= left - 1)
                foreach (var box in CollectionsMarshal.AsSpan(columns[BitOperations.TrailingZeroCount(left)][cell]))
                {
                    if ((Vector128.GreaterThan(box.Low.AsVector128(), high) | Vector128.LessThan(box.High.AsVector128(), low)).ExtractMostSignificantBits() != 0)
                        continue;
                    if (!box.Enabled) continue;
                    float distance = Distance(box, start, direction);
                    if (distance < 0 || distance > best || distance == best && found is not null) continue;
                    best = distance;
                    found = box;
                    Surround(start, start + direction * best, out low, out high);
                }
            if (cell == last) break;
            if (found is not null)
            {
                float edge = (cell - Zero + (step > 0 ? 1 : 0)) * CellWidth;
                if ((edge - start.X) * step >= best * MathF.Abs(direction.X)) break;
            }
            cell += step;
        }
        if (found is null) return false;
        hit.Box = found;
        hit.Distance = best;
        hit.Point = start + direction * best;
        return true;
    }

    public static bool Cast(Vector3 start, Vector3 direction, float length, int layers) => Cast(start, direction, length, layers, out _);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Surround(Vector3 start, Vector3 end, out Vector128<float> low, out Vector128<float> high)
    {
        low = (Vector3.Min(start, end) - new Vector3(Near)).AsVector128();
        high = (Vector3.Max(start, end) + new Vector3(Near)).AsVector128();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Distance(Box box, Vector3 start, Vector3 direction)
    {
        float near = float.NegativeInfinity, far = float.PositiveInfinity;
        return Slab(box.Low.X, box.High.X, start.X, direction.X, ref near, ref far)
            && Slab(box.Low.Y, box.High.Y, start.Y, direction.Y, ref near, ref far)
            && Slab(box.Low.Z, box.High.Z, start.Z, direction.Z, ref near, ref far)
            && near >= 0 && near <= far ? near : -1;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static bool Slab(float low, float high, float start, float direction, ref float near, ref float far)
    {
        if (MathF.Abs(direction) < 1e-7f) return start >= low && start < high;
        float a = (low - start) / direction, b = (high - start) / direction;
        if (a > b) (a, b) = (b, a);
        if (a > near) near = a;
        if (b < far) far = b;
        return true;
    }

    internal static void Changed(Box box)
    {
        if (box.IsChanged || box.Object is null) return;
        box.IsChanged = true;
        changed.Add(box);
    }

    static void FileChanged()
    {
        for (int i = 0; i < changed.Count; i++)
        {
            var box = changed[i];
            box.IsChanged = false;
            if (!box.Object.Active)
            {
                Unfile(box);
                continue;
            }
            box.Low = new(box.WorldLow, 0);
            box.High = new(box.WorldHigh, 0);
            int first = CellOf(box.Low.X), last = CellOf(box.High.X), layer = box.Object.Layer;
            if (first == box.FirstCell && last == box.LastCell && layer == box.FiledLayer) continue;
            Unfile(box);
            (box.FirstCell, box.LastCell, box.FiledLayer) = (first, last, layer);
            if ((filled >> layer & 1) == 0) Fill(layer);
            for (int c = first; c <= last; c++) columns[layer][c].Add(box);
        }
        changed.Clear();
    }

    static void Unfile(Box box)
    {
        if (box.FirstCell < 0) return;
        for (int c = box.FirstCell; c <= box.LastCell; c++)
        {
            var list = columns[box.FiledLayer][c];
            int i = 0;
            while (list[i] != box) i++;
            list[i] = list[^1];
            list.RemoveAt(list.Count - 1);
        }
        box.FirstCell = -1;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static int CellOf(float x) => (int)Math.Clamp(MathF.Floor(x / CellWidth) + Zero, 0, Cells - 1);

    static void Fill(int layer)
    {
        filled |= 1 << layer;
        columns[layer] = new List<Box>[Cells];
        for (int i = 0; i < Cells; i++) columns[layer][i] = new(i is >= Zero and < Zero + Street ? Crowd : Elsewhere);
    }

    internal static void Clear()
    {
        foreach (var layer in columns)
            foreach (var cell in layer ?? []) cell.Clear();
        changed.Clear();
    }
}
