namespace Nightward.Engine;

/// <summary>What runs behind the handle of a sequence. Courses are used again: a fight begins several with each shot.</summary>
sealed class Course
{
    static readonly Stack<Course> idle = [];

    IEnumerator<Wait>? routine;
    Stack<IEnumerator<Wait>>? callers;   // of a nested routine; few have one
    Action<Component, int>? operation;   // in place of a routine
    int detail;
    internal Course? Next, Previous;   // neighbours in the owner object's list
    internal double Due;
    internal long Since;
    internal Sequence Joined;
    bool running, queued;

    public Component? Owner { get; private set; }
    public bool Alive { get; private set; }

    /// <summary>How often it has been used. Handles of earlier uses count as ended.</summary>
    public int Turn { get; private set; }

    Course() { }

    /// <summary>Runs at once up to the first wait.</summary>
    internal static Sequence Run(Component owner, IEnumerator<Wait> routine)
    {
        var course = Take(owner);
        course.routine = routine;
        var handle = new Sequence(course);
        course.Resume();
        return handle;
    }

    internal static Sequence Run(Component owner, float seconds, Action<Component, int> operation, int detail)
    {
        var course = Take(owner);
        (course.operation, course.detail) = (operation, detail);
        course.Queue(Wait.Seconds(seconds));
        return new Sequence(course);
    }

    static Course Take(Component owner)
    {
        var course = idle.Count > 0 ? idle.Pop() : new Course();
        (course.Owner, course.Alive) = (owner, true);
        owner.Object.Remember(course);
        return course;
    }

    internal void End()
    {
        if (!Alive) return;
        Alive = false;
        Owner!.Object.Forget(this);
        GiveBack();
    }

    /// <summary>Not before its queue has let go of it and its own code has returned.</summary>
    void GiveBack()
    {
        if (Alive || running || queued) return;
        Turn++;
        (Owner, routine, operation, Joined) = (null, null, null, default);
        callers?.Clear();
        idle.Push(this);
    }

    /// <summary>False when it has ended meanwhile.</summary>
    internal bool Leave()
    {
        queued = false;
        GiveBack();
        return Alive;
    }

    /// <summary>Runs up to the next wait that costs time and queues itself there.</summary>
    internal void Resume()
    {
        running = true;
        try
        {
            if (operation is not null)
            {
                operation(Owner!, detail);
                End();
            }
            while (Alive)
            {
                if (!routine!.MoveNext())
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
            Log.Error(error, $"sequence of {Owner!.Where}");
            End();
        }
        finally
        {
            running = false;
            GiveBack();
        }
    }

    /// <summary>False when the wait costs no time.</summary>
    bool Queue(Wait wait)
    {
        Since = Clock.Frame;
        switch (wait.What)
        {
            case Wait.Kind.Frame: return WaitForStep(double.MinValue);
            case Wait.Kind.Seconds: return WaitForStep(Clock.Time + wait.Time);
            case Wait.Kind.Real: return wait.Time > 0 && WaitForEnd(Clock.RealTime + wait.Time);
            case Wait.Kind.EndOfFrame: return WaitForEnd(double.MinValue);
            case Wait.Kind.Routine:
                if (wait.Inner is null) return false;
                (callers ??= []).Push(routine!);
                routine = wait.Inner;
                return false;
            default:
                if (!wait.Other.Alive || wait.Other.Is(this)) return false;
                Joined = wait.Other;
                return WaitForStep(double.MinValue);
        }
    }

    bool WaitForStep(double due)
    {
        (Due, queued) = (due, true);
        Sequences.WaitForStep(this);
        return true;
    }

    bool WaitForEnd(double due)
    {
        (Due, queued) = (due, true);
        Sequences.WaitForEnd(this);
        return true;
    }
}
