using System.Numerics;

namespace Nightward.Engine;

/// <summary>What the interface shows in this moment, ordered from back to front.</summary>
static class Painting
{
    /// <summary>A widget, or a solid thing that stands among the widgets.</summary>
    internal sealed class Item
    {
        internal Widget? Widget;
        internal Renderer? Model;
        internal Camera Camera = null!;
        /// <summary>The panel that holds it.</summary>
        internal Item? Group;
        /// <summary>The button that it lies on.</summary>
        internal Button? Under;
        internal int Level, Depth, Index;
        /// <summary>With that of everything above.</summary>
        internal float Alpha;
        /// <summary>Of the window that it stands in; clear where there is none.</summary>
        internal Color Paint;
        /// <summary>From the widget's units to pixels from the lower left.</summary>
        internal Matrix3x2 Place;
        /// <summary>In pixels from the lower left.</summary>
        internal Area Clip;
    }

    static readonly List<Widget> shown = [];
    static readonly List<Panel> panels = new(256);
    static readonly List<Camera> cameras = [];
    static readonly Camera?[] cameraOfLayer = new Camera?[32];
    static readonly List<SceneObject> roots = [];
    static readonly Comparison<Item> backToFront = Compare;
    static Item[] items = [];
    static int count, seenLayers;
    static long stamp;

    internal static ReadOnlySpan<Item> Items => items.AsSpan(0, count);

    internal static void Watch()
    {
        World.ComponentShown += c =>
        {
            if (c is Widget w)
            {
                w.ShownIndex = shown.Count;
                shown.Add(w);
            }
            else if (c is Camera camera) cameras.Add(camera);
            if (c is Panel panel) panels.Add(panel);
        };
        World.ComponentHidden += c =>
        {
            if (c is Widget w)
            {
                shown[w.ShownIndex] = shown[^1];
                shown[w.ShownIndex].ShownIndex = w.ShownIndex;
                shown.RemoveAt(shown.Count - 1);
            }
            else if (c is Camera camera) cameras.Remove(camera);
            if (c is Panel panel) panels.Remove(panel);
        };
    }

    /// <summary>Some window is open whose buttons keys can walk.</summary>
    internal static bool CanWalk
    {
        get
        {
            foreach (var panel in panels)
                if (panel.Walk) return true;
            return false;
        }
    }

    /// <summary>Looks at the scene anew. Only what stands on a layer of an interface camera counts.</summary>
    internal static void Update()
    {
        stamp++;
        count = 0;
        ChooseCameras();
        roots.Clear();
        foreach (var widget in shown)
        {
            var o = widget.Object;
            while (o.Seen != stamp)
            {
                o.Seen = stamp;
                if (o.Parent is null) roots.Add(o);
                else o = o.Parent;
            }
        }
        foreach (var root in roots) Visit(root, null, null, 0, 1, Color.Clear, Area.All, Matrix3x2.Identity);
        items.AsSpan(0, count).Sort(backToFront);
    }

    /// <summary>Each layer belongs to the topmost interface camera that sees it.</summary>
    static void ChooseCameras()
    {
        Array.Clear(cameraOfLayer);
        seenLayers = 0;
        foreach (var camera in cameras)
        {
            if (!camera.Interface || !camera.Enabled) continue;
            for (int layer = 0; layer < 32; layer++)
                if ((camera.Layers >> layer & 1) != 0 && (cameraOfLayer[layer] is not { } other || other.Order <= camera.Order)) cameraOfLayer[layer] = camera;
            seenLayers |= camera.Layers;
        }
    }

    static void Visit(SceneObject o, Item? group, Button? under, int depth, float alpha, Color paint, Area clip, Matrix3x2 pressed)
    {
        if (cameraOfLayer[o.Layer] is { } camera)
        {
            var components = o.Components;
            float below = alpha;
            for (int i = 0; i < components.Count; i++)
            {
                var c = components[i];
                if (c is Widget { IsDrawn: true } widget)
                {
                    var item = Add(camera, group, alpha * widget.Alpha, clip);
                    if (paint.A == 0) paint = widget.Paint;
                    (item.Widget, item.Under, item.Paint) = (widget, under, paint);
                    item.Depth = depth += widget.Depth;
                    item.Place = PlaceOf(o, camera) * pressed;
                    below = item.Alpha;
                    if (widget is Button button)
                    {
                        under = button;
                        if (button.Sunk != 0) item.Place = Sink(button, item.Place, ref pressed);
                    }
                    if (widget is not Panel panel) continue;
                    group = item;
                    depth = 0;
                    if (panel.Clip) clip = clip.Within(panel.Box, item.Place);
                }
                else if (c is Renderer { Enabled: true } model)
                {
                    var item = Add(camera, group, alpha, clip);
                    item.Model = model;
                    item.Depth = depth;
                }
            }
            alpha = below;
        }
        for (int i = 0; i < o.ChildCount; i++)
        {
            var child = o.Child(i);
            if (child.Active && (child.Seen == stamp || (seenLayers >> child.Layer & 1) != 0)) Visit(child, group, under, depth, alpha, paint, clip, pressed);
        }
    }

    static Item Add(Camera camera, Item? group, float alpha, Area clip)
    {
        if (count == items.Length)
        {
            Array.Resize(ref items, Math.Max(count * 2, 64));
            for (int i = count; i < items.Length; i++) items[i] = new Item();
        }
        var item = items[count];
        (item.Widget, item.Model, item.Camera, item.Group, item.Under) = (null, null, camera, group, null);
        (item.Level, item.Depth, item.Index) = (group is null ? 0 : group.Level + 1, 0, count++);
        (item.Alpha, item.Clip) = (alpha, clip);
        return item;
    }

    internal static Matrix3x2 PlaceOf(SceneObject o, Camera camera)
    {
        float pixels = Screen.Height / (2 * camera.Size);
        var turn = Quaternion.Conjugate(camera.Object.Rotation);
        var at = Vector3.Transform(o.Position - camera.Object.Position, turn) * pixels;
        turn *= o.Rotation;
        var right = Vector3.Transform(Vector3.UnitX, turn) * (o.Scale.X * pixels);
        var up = Vector3.Transform(Vector3.UnitY, turn) * (o.Scale.Y * pixels);
        return new(right.X, right.Y, up.X, up.Y, at.X + Screen.Width / 2f, at.Y + Screen.Height / 2f);
    }

    /// <summary>A pressed button and all that lies on it give way a little.</summary>
    static Matrix3x2 Sink(Button button, Matrix3x2 place, ref Matrix3x2 pressed)
    {
        var sink = Matrix3x2.CreateScale(1 - 0.06f * button.Sunk, Vector2.Transform(button.Box.Center, place));
        pressed *= sink;
        return place * sink;
    }

    /// <summary>A panel lies as a whole before or behind its neighbours.</summary>
    static int Compare(Item a, Item b)
    {
        if (a == b) return 0;
        if (a.Camera != b.Camera) return a.Camera.Order != b.Camera.Order ? a.Camera.Order.CompareTo(b.Camera.Order) : a.Index.CompareTo(b.Index);
        Item x = a, y = b;
        while (x.Level > y.Level) x = x.Group!;
        while (y.Level > x.Level) y = y.Group!;
        if (x == y) return a.Level.CompareTo(b.Level);
        while (x.Group != y.Group) (x, y) = (x.Group!, y.Group!);
        return x.Depth != y.Depth ? x.Depth.CompareTo(y.Depth) : x.Index.CompareTo(y.Index);
    }
}
