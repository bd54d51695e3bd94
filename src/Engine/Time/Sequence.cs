namespace Nightward.Engine;

/// A running timed sequence. It belongs to the component that started it and ends for good when that one's object is hidden or destroyed.
public sealed class Sequence
{
    internal static readonly Sequence Ended = new();

    IEnumerator<Wait> routine = null!;
    Stack<IEnumerator<Wait>>? callers;   // of a nested routine; few have one
    internal Sequence? Next, Previous;   // neighbours in the owner object's list
    internal readonly Component? Owner;
    internal double Due;
    internal long Since;
    internal Sequence? Joined;
    bool running;

    public bool Alive { get; private set; }

    Sequence() { }

    internal Sequence(Component owner, IEnumerator<Wait> routine)
    {
        Owner = owner;
        this.routine = routine;
        Alive = true;
    }

    internal void End()
    {
        if (!Alive) return;
        Alive = false;
        Owner!.Object.Forget(this);
    }

    /// Runs up to the next wait that costs time and queues itself there.
    internal void Resume()
    {
        if (running) return;
        running = true;
        try
        {
            while (Alive)
            {
                if (!routine.MoveNext())
                {
                    if (callers is { Count: > 0 }) routine = callers.Pop();
                    else End();
                    continue;
                }
                if (Alive && Queue(routine.Current)) return;
            }
        }
        catch (Exception error)
        {
            End();
            Log.Error(error, $"sequence of {Owner!.Where}");
        }
        finally
        {
            running = false;
        }
    }

    bool Queue(Wait wait)
    {
        Since = Clock.Frame;
        switch (wait.What)
        {
            case Wait.Kind.Frame:
                Due = double.MinValue;
                Sequences.WaitForStep(this);
                return true;
            case Wait.Kind.Seconds:
                Due = Clock.Time + wait.Time;
                Sequences.WaitForStep(this);
                return true;
            case Wait.Kind.Real:
                if (wait.Time <= 0) return false;
                Due = Clock.RealTime + wait.Time;
                Sequences.WaitForEnd(this);
                return true;
            case Wait.Kind.EndOfFrame:
                Due = double.MinValue;
                Sequences.WaitForEnd(this);
                return true;
            case Wait.Kind.Routine:
                if (wait.Inner is not IEnumerator<Wait> inner) return false;
                (callers ??= []).Push(routine);
                routine = inner;
                return false;
            default:
                if (wait.Inner is not Sequence { Alive: true } other || other == this) return false;
                Joined = other;
                Due = double.MinValue;
                Sequences.WaitForStep(this);
                return true;
        }
    }
}
