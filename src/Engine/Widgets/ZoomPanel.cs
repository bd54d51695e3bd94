using System.Numerics;

namespace Nightward.Engine;

/// <summary>Shows a board, its first child, that is dragged in every direction and zoomed by the wheel. The board ends where its solid widgets end.</summary>
public sealed class ZoomPanel : DragPanel, IAnimated
{
    const float WheelStep = 1.15f, Glide = 14;

    Vector2 goal, dragFrom;
    float zoom = 1;

    /// <summary>The least and the greatest zoom.</summary>
    [Authored] public Vector2 ZoomRange { get; set; } = new(0.6f, 1.8f);

    /// <summary>Pointers and the wheel don't move it.</summary>
    public bool Locked { get; set; }

    SceneObject Board => Object.Child(0);

    /// <summary>Where the board stands.</summary>
    public Vector2 Place
    {
        get => new(Board.LocalPosition.X, Board.LocalPosition.Y);
        private set => Board.LocalPosition = new(value, 0);
    }

    /// <summary>Back to its own size and its upper left corner, at once.</summary>
    public void Reset()
    {
        zoom = 1;
        Board.LocalScale = Vector3.One;
        Place = goal = Kept(new(float.MaxValue, float.MinValue));
    }

    /// <summary>Glides there.</summary>
    public override void Bring(Widget widget)
    {
        Area box = BoxOf(widget, Board), view = Box;
        goal = new(Math.Max(Math.Min(goal.X, view.Right - box.Right * zoom), view.Left - box.Left * zoom),
            Math.Min(Math.Max(goal.Y, view.Bottom - box.Bottom * zoom), view.Top - box.Top * zoom));
    }

    /// <summary>Ends a glide at its goal.</summary>
    public void Arrive() => Place = goal = Kept(goal);

    public void Animate(float delta, float realDelta)
    {
        goal = Kept(goal);
        if (Place != goal) Place = Vector2.Distance(Place, goal) < 0.5f ? goal : Vector2.Lerp(goal, Place, MathF.Exp(-Glide * realDelta));
    }

    internal override float Travel(Vector2 pixels) => Units(pixels).Length();

    internal override void Grab() => dragFrom = Place;

    internal override void Drag(Vector2 way)
    {
        if (!Locked) Place = goal = Kept(dragFrom + Units(way));
    }

    internal override void Let() { }

    /// <summary>What is under the mouse stays there.</summary>
    internal override void Turn(float notches, Vector2 at)
    {
        if (Locked) return;
        Vector2 middle = Widgets.CenterOf(this), mouse = Units(at - middle with { Y = Screen.Height - middle.Y });
        float next = Math.Clamp(zoom * MathF.Pow(WheelStep, notches), ZoomRange.X, ZoomRange.Y);
        goal = mouse + (Place - mouse) * (next / zoom);
        zoom = next;
        Board.LocalScale = new(zoom, zoom, 1);
        Arrive();
    }

    static Vector2 Units(Vector2 pixels) => pixels * (Interface.Height / Screen.Height);

    /// <summary>The nearest place at which no edge of the board stands inside the view; a smaller board stands in its middle.</summary>
    Vector2 Kept(Vector2 place)
    {
        var board = new Area(float.MaxValue, float.MaxValue, float.MinValue, float.MinValue);
        Measure(Board, ref board);
        if (board.IsEmpty) return Vector2.Zero;
        var view = Box;
        return new(Between(place.X, view.Right - board.Right * zoom, view.Left - board.Left * zoom),
            Between(place.Y, view.Top - board.Top * zoom, view.Bottom - board.Bottom * zoom));

        static float Between(float value, float least, float most) => least < most ? Math.Clamp(value, least, most) : (least + most) / 2;
    }

    /// <summary>Solid widgets make the board: signs that pulse or shake on them must not move it.</summary>
    void Measure(SceneObject o, ref Area board)
    {
        if (!o.On) return;
        if (o.Get<Widget>() is { Solid: true } w && BoxOf(w, Board) is var box)
            board = new(Math.Min(board.Left, box.Left), Math.Min(board.Bottom, box.Bottom), Math.Max(board.Right, box.Right), Math.Max(board.Top, box.Top));
        for (int i = 0; i < o.ChildCount; i++) Measure(o.Child(i), ref board);
    }
}
