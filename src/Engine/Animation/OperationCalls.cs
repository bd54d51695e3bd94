using System.Reflection;

namespace Nightward.Engine;

/// <summary>Lets clips call operations by name: those of the nearest component, on the object or above it, that has one.
/// An operation that takes an object gets the one that the clip plays on.</summary>
sealed class OperationCalls
{
    static readonly Type[] takesObject = [typeof(SceneObject)];

    readonly Dictionary<string, Action?> known = [];

    /// <summary>Calls what lies between two times of a clip. Loop is the length after which it begins anew, or 0.</summary>
    internal void Call(List<Motion.Call> calls, float from, float to, float loop, Component caller)
    {
        for (int i = 0; i < calls.Count; i++)
        {
            float time = calls[i].Time;
            if (time >= from && time < to || loop > 0 && time + loop < to) Call(calls[i].Operation, caller);
        }
    }

    void Call(string operation, Component caller)
    {
        if (!known.TryGetValue(operation, out var call))
        {
            known[operation] = call = Find(operation, caller.Object);
            if (call is null) Log.Once($"a clip calls \"{operation}\", which nothing on or above \"{caller.Object.Path}\" has");
        }
        if (call is null) return;
        try { call(); }
        catch (Exception error) { Log.Error(error, $"{operation}, called by a clip of \"{caller.Object.Path}\""); }
    }

    static Action? Find(string operation, SceneObject from)
    {
        for (var o = from; o is not null; o = o.Parent)
            for (int i = 0; i < o.Components.Count; i++)
            {
                var component = o.Components[i];
                if (Method(component, operation, Type.EmptyTypes) is { } plain) return plain.CreateDelegate<Action>(component);
                if (Method(component, operation, takesObject) is not { } method) continue;
                var call = method.CreateDelegate<Action<SceneObject>>(component);
                return () => call(from);
            }
        return null;
    }

    static MethodInfo? Method(Component component, string name, Type[] takes) =>
        component.GetType().GetMethod(name, BindingFlags.Instance | BindingFlags.Public, takes) is { } found && found.ReturnType == typeof(void) ? found : null;
}
