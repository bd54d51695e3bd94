namespace Nightward.Engine;

/// <summary>The queues in which sequences and delayed calls wait, in the order in which they began to.</summary>
static class Sequences
{
    struct Call
    {
        public Component Owner;
        public Action Action;
        public double Due;
        public long Since;
    }

    // A microsecond of slack: sums of frame times must not miss a due time by rounding.
    const double Slack = 1e-6;

    static readonly List<Course> forStep = [], forEnd = [];
    static readonly List<Course> due = [];
    static readonly List<Call> calls = [];
    static readonly List<Call> dueCalls = [];

    internal static void WaitForStep(Course s) => forStep.Add(s);
    internal static void WaitForEnd(Course s) => forEnd.Add(s);

    internal static void CallLater(Component owner, Action action, float seconds) =>
        calls.Add(new Call { Owner = owner, Action = action, Due = Clock.Time + seconds, Since = Clock.Frame });

    internal static void CancelCalls(Component owner)
    {
        for (int i = calls.Count - 1; i >= 0; i--)
            if (calls[i].Owner == owner) calls.RemoveAt(i);
    }

    internal static void RunDue()
    {
        RunCalls();
        Run(forStep, Clock.Time, true);
    }

    internal static void RunEndOfFrame() => Run(forEnd, Clock.RealTime, false);

    internal static void Clear()
    {
        forStep.Clear();
        forEnd.Clear();
        calls.Clear();
    }

    static void Run(List<Course> waiting, double time, bool nextFrameOnly)
    {
        if (waiting.Count == 0) return;
        due.Clear();
        int kept = 0;
        for (int i = 0; i < waiting.Count; i++)
        {
            var s = waiting[i];
            if (!s.Alive)
            {
                s.Leave();
                continue;
            }
            if (s.Due <= time + Slack && (!nextFrameOnly || s.Since < Clock.Frame)) due.Add(s);
            else waiting[kept++] = s;
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
        for (int i = 0; i < due.Count; i++)
            if (due[i].Leave()) due[i].Resume();
        due.Clear();
    }

    static void RunCalls()
    {
        if (calls.Count == 0) return;
        int kept = 0;
        for (int i = 0; i < calls.Count; i++)
        {
            var call = calls[i];
            if (call.Due <= Clock.Time + Slack && call.Since < Clock.Frame) dueCalls.Add(call);
            else calls[kept++] = call;
        }
        calls.RemoveRange(kept, calls.Count - kept);
        for (int i = 0; i < dueCalls.Count; i++)
        {
            var call = dueCalls[i];
            if (!call.Owner) continue;
            try { call.Action(); }
            catch (Exception error) { Log.Error(error, $"delayed call of {call.Owner.Where}"); }
        }
        dueCalls.Clear();
    }
}
