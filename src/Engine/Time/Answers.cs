using System.Collections.Concurrent;

namespace Nightward.Engine;

/// <summary>Answers from outside wait here and are delivered one by one at the start of the next frame, never inside another callback.</summary>
public static class Answers
{
    static readonly ConcurrentQueue<Action> waiting = new();

    /// <summary>May be called from any thread.</summary>
    public static void Post(Action answer) => waiting.Enqueue(answer);

    internal static void Deliver()
    {
        for (int n = waiting.Count; n > 0 && waiting.TryDequeue(out var answer); n--)
        {
            try { answer(); }
            catch (Exception error) { Log.Error(error, "answer from outside"); }
        }
    }

    internal static void Clear() => waiting.Clear();
}
