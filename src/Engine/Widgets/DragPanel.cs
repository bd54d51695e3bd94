using System.Numerics;

namespace Nightward.Engine;

/// <summary>A clipped panel whose first child is moved by pointers, by the wheel and by keys that walk to what is out of sight.</summary>
public abstract class DragPanel : Panel
{
    protected DragPanel() => Clip = true;

    internal override bool TakesPress => true;

    /// <summary>Moves on until the widget is in view.</summary>
    public abstract void Bring(Widget widget);

    /// <summary>The interface units of a pointer's way that count as a drag.</summary>
    internal abstract float Travel(Vector2 pixels);

    internal abstract void Grab();

    /// <summary>In pixels from where the pointer went down.</summary>
    internal abstract void Drag(Vector2 way);

    internal abstract void Let();

    /// <summary>The wheel, with the mouse so many pixels from the lower left.</summary>
    internal abstract void Turn(float notches, Vector2 at);

    /// <summary>The widget's box in the units of an object above it.</summary>
    private protected static Area BoxOf(Widget w, SceneObject space)
    {
        var box = w.Box;
        Vector3 a = space.ToLocal(w.Object.ToWorld(new(box.Left, box.Bottom, 0))), b = space.ToLocal(w.Object.ToWorld(new(box.Right, box.Top, 0)));
        return new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
    }
}
