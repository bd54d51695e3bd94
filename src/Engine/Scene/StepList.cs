/*
 * Calls one kind of step on its components, group 0 first and within a group in the order of
 * adding. Each component stores its own slot, so Remove only empties that slot and needs no
 * search. Run first closes the gaps and notes the counts, then walks; slots stay put during the
 * walk.
 */
namespace Nightward.Engine;

/// <summary>The shown components that have one kind of step, in ordered groups. Leaving costs nothing and is safe during a pass.</summary>
sealed class StepList
{
    internal enum Kind { Step, Fixed, Late, Animation }

    const int Groups = 8, Crowd = 1024;   // room for a fight's components from the start

    readonly Kind kind;
    readonly List<Component?>[] groups = new List<Component?>[Groups];
    readonly int[] counts = new int[Groups], holes = new int[Groups];

    internal StepList(Kind kind)
    {
        this.kind = kind;
        for (int g = 0; g < Groups; g++) groups[g] = new(Crowd);
    }

    /// <summary>
    /// The component must not be listed yet, or its old slot would be lost track of; group is 0 to
    /// 7.
    /// </summary>
    internal void Add(Component c, int group)
    {
        Index(c) = groups[group].Count;
        groups[group].Add(c);
    }

    internal void Remove(Component c, int group)
    {
        ref int index = ref Index(c);
        // -1 means not listed, so a second removal does nothing.
        if (index < 0) return;
        groups[group][index] = null;
        holes[group]++;
        index = -1;
    }

    /// <summary>Whoever is shown during the pass waits for the next one; whoever is hidden is skipped at once.</summary>
    internal void Run()
    {
        for (int g = 0; g < Groups; g++)
        {
            // All groups are counted before any step runs, so that a component added to a later
            // group meanwhile waits too.
            if (holes[g] > 0) Close(g);
            counts[g] = groups[g].Count;
        }
        for (int g = 0; g < Groups; g++)
        {
            var list = groups[g];
            for (int i = 0; i < counts[g]; i++)
            {
                var c = list[i];
                if (c is null || !c.Enabled) continue;
                try
                {
                    switch (kind)
                    {
                        case Kind.Step: c.Step(); break;
                        case Kind.Fixed: c.FixedStep(); break;
                        case Kind.Late: c.LateStep(); break;
                        default: ((IAnimated)c).Animate(Clock.Delta, Clock.RealDelta); break;
                    }
                }
                catch (Exception error) { Log.Error(error, $"step of {c.Where}"); }
            }
        }
    }

    /// <summary>
    /// Moves the rest down in order: [A, null, C] becomes [A, C], and C's index goes from 2 to 1.
    /// </summary>
    void Close(int g)
    {
        var list = groups[g];
        int kept = 0;
        for (int i = 0; i < list.Count; i++)
        {
            var c = list[i];
            if (c is null) continue;
            Index(c) = kept;
            list[kept++] = c;
        }
        list.RemoveRange(kept, list.Count - kept);
        holes[g] = 0;
    }

    /// <summary>
    /// By reference, so that callers write the component's own field; one field per kind lets it
    /// stand in several lists at once.
    /// </summary>
    ref int Index(Component c)
    {
        if (kind == Kind.Step) return ref c.StepIndex;
        if (kind == Kind.Fixed) return ref c.FixedIndex;
        if (kind == Kind.Late) return ref c.LateIndex;
        return ref c.AnimationIndex;
    }
}
