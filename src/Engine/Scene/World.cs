namespace Nightward.Engine;

/// <summary>The roots of the scene tree and everything that is shown in it.</summary>
public static class World
{
    static readonly List<SceneObject> roots = [];
    static readonly List<SceneObject> asleep = [];   // roots under construction
    static readonly Queue<Component> owedStarts = [];
    static readonly StepList steps = new(StepList.Kind.Step), fixedSteps = new(StepList.Kind.Fixed),
        lateSteps = new(StepList.Kind.Late), animation = new(StepList.Kind.Animation);
    static int building;

    public static IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Called for every component that becomes shown or hidden: drawing and widgets keep their own lists with it.</summary>
    internal static event Action<Component>? ComponentShown, ComponentHidden;

    /// <summary>While the result is in use, new root objects stay inactive. Its end wakes them: all creation calls, then all are shown.</summary>
    public static Building Build()
    {
        building++;
        return default;
    }

    public readonly struct Building : IDisposable
    {
        public void Dispose() => FinishBuilding();
    }

    /// <summary>The first component of this type on an active object.</summary>
    [Living]
    public static T? First<T>() where T : class
    {
        for (int i = 0; i < roots.Count; i++)
            if (First<T>(roots[i]) is { } found) return found;
        return null;
    }

    public static List<T> All<T>() where T : class
    {
        var found = new List<T>();
        for (int i = 0; i < roots.Count; i++) All(roots[i], found);
        return found;
    }

    static T? First<T>(SceneObject o) where T : class
    {
        if (!o.Active) return null;
        if (o.Get<T>() is { } own) return own;
        for (int i = 0; i < o.ChildCount; i++)
            if (First<T>(o.Child(i)) is { } found) return found;
        return null;
    }

    static void All<T>(SceneObject o, List<T> into) where T : class
    {
        if (!o.Active) return;
        for (int i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is T found) into.Add(found);
        for (int i = 0; i < o.ChildCount; i++) All(o.Child(i), into);
    }

    internal static void AddRoot(SceneObject o)
    {
        roots.Add(o);
        if (building > 0) asleep.Add(o);
        else o.IsLiveRoot = true;
    }

    internal static void RemoveRoot(SceneObject o)
    {
        roots.Remove(o);
        asleep.Remove(o);
        o.IsLiveRoot = false;
    }

    static void FinishBuilding()
    {
        if (--building > 0 || asleep.Count == 0) return;
        var woken = asleep.ToArray();
        asleep.Clear();
        foreach (var o in woken) o.IsLiveRoot = true;
        foreach (var o in woken)
            if (o && o.On && !o.Active) o.Wake();
        foreach (var o in woken)
            if (o && o.Active) o.ShowAll();
    }

    internal static void Register(Component c)
    {
        if (!c.IsStarted && !c.StartOwed)
        {
            if (!c.Steps.Starts) c.IsStarted = true;
            else
            {
                c.StartOwed = true;
                owedStarts.Enqueue(c);
            }
        }
        if (c.Steps.Step >= 0) steps.Add(c, c.Steps.Step);
        if (c.Steps.Fixed) fixedSteps.Add(c, 0);
        if (c.Steps.Late >= 0) lateSteps.Add(c, c.Steps.Late);
        if (c.Steps.IsAnimated) animation.Add(c, 0);
        ComponentShown?.Invoke(c);
    }

    internal static void Unregister(Component c)
    {
        if (c.Steps.Step >= 0) steps.Remove(c, c.Steps.Step);
        if (c.Steps.Fixed) fixedSteps.Remove(c, 0);
        if (c.Steps.Late >= 0) lateSteps.Remove(c, c.Steps.Late);
        if (c.Steps.IsAnimated) animation.Remove(c, 0);
        ComponentHidden?.Invoke(c);
    }

    internal static void RunStarts()
    {
        while (owedStarts.TryDequeue(out var c))
        {
            c.StartOwed = false;
            if (c.IsStarted || !c.IsShown) continue;
            c.IsStarted = true;
            try { c.Started(); }
            catch (Exception error) { Log.Error(error, $"start of {c.Where}"); }
        }
    }

    internal static void RunSteps() => steps.Run();
    internal static void RunFixedSteps() => fixedSteps.Run();
    internal static void RunLateSteps() => lateSteps.Run();
    internal static void RunAnimation() => animation.Run();

    internal static void Clear(bool keptToo)
    {
        // all are hidden while they can still reach each other, and what that brings into the world goes too
        while (roots.FindAll(o => keptToo || !o.Kept) is { Count: > 0 } leaving)
        {
            leaving.Reverse();
            foreach (var o in leaving)
                if (o && o.Parent is null) o.On = false;
            foreach (var o in leaving)
                if (o.Parent is null) o.Destroy();
        }
        if (!keptToo) return;
        owedStarts.Clear();
        asleep.Clear();
        building = 0;
    }
}
