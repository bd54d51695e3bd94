using System.Reflection;

namespace Nightward.Engine;

/// <summary>Which steps a component type has and when they run.</summary>
sealed class StepSet
{
    static readonly Dictionary<Type, StepSet> known = [];

    internal readonly int Step = -1, Late = -1;
    internal readonly bool Fixed, Starts, IsAnimated;

    StepSet(Type type)
    {
        var order = type.GetCustomAttribute<RunsAttribute>() ?? new RunsAttribute();
        if (Overrides(type, nameof(Component.Step))) Step = order.Step;
        if (Overrides(type, nameof(Component.LateStep))) Late = order.Late;
        Fixed = Overrides(type, nameof(Component.FixedStep));
        Starts = Overrides(type, nameof(Component.Started));
        IsAnimated = typeof(IAnimated).IsAssignableFrom(type);
    }

    internal static StepSet Of(Type type)
    {
        if (!known.TryGetValue(type, out var set)) known[type] = set = new StepSet(type);
        return set;
    }

    static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
