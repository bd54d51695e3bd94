namespace Nightward.Engine;

/// <summary>The handle of a timed sequence. That one belongs to the component that started it
/// and ends for good when its object is hidden or destroyed.</summary>
public readonly struct Sequence
{
    readonly Course? course;
    readonly int turn;

    internal Sequence(Course course)
    {
        this.course = course;
        turn = course.Turn;
    }

    public bool Alive => course is { Alive: true } && course.Turn == turn;

    internal void End()
    {
        if (Alive) course!.End();
    }
}
