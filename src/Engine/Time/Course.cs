namespace Nightward.Engine;

/// <summary>What runs behind the handle of a sequence. Courses are used again: a fight begins several with each shot.</summary>
sealed class Course
{
    static readonly Stack<Course> idle = [];

    IEnumerator<Wait>? routine;
    Action<Component, int>? operation;   // in place of a routine
    int detail;
    internal Course? Next, Previous;   // neighbours in the owner object's list
    internal double Due;
    internal long Since;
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
        (Owner, routine, operation) = (null, null, null);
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
                if (!routine!.MoveNext()) End();
                else if (Alive && Queue(routine.Current)) return;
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
        if (wait is { What: Wait.Kind.Real, Time: <= 0 }) return false;
        queued = true;
        Due = wait.What switch
        {
            Wait.Kind.Frame => double.MinValue,
            Wait.Kind.Seconds => Clock.Time + wait.Time,
            _ => Clock.RealTime + wait.Time
        };
        if (wait.What == Wait.Kind.Real) Sequences.WaitForEnd(this);
        else Sequences.WaitForStep(this);
        return true;
    }
}
