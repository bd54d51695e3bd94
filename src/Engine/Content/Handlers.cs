namespace Nightward.Engine;

/// <summary>The operations that an event calls, with or without the object that it happened to.</summary>
public sealed class Handlers
{
    // never changed in place: a handler may add others while they are called
    Delegate[] all = [];

    public bool IsEmpty => all.Length == 0;

    /// <summary>The objects whose operations these are.</summary>
    internal IEnumerable<SceneObject> Called => all.Select(handler => handler.Target).OfType<Component>().Select(component => component.Object);

    public void Add(Action handler) => Add((Delegate)handler);
    public void Add(Action<SceneObject> handler) => Add((Delegate)handler);

    public void Call(SceneObject source)
    {
        foreach (var handler in all)
        {
            try
            {
                if (handler is Action plain) plain();
                else ((Action<SceneObject>)handler)(source);
            }
            catch (Exception error) { Log.Error(error, $"handler {handler.Method.Name} of \"{source.Path}\""); }
        }
    }

    internal void Add(Delegate handler) => all = [.. all, handler];

    internal Handlers Copy(Func<object, object> map) => new()
    {
        all = Array.ConvertAll(all, handler => handler.Target is { } target
            ? Delegate.CreateDelegate(handler.GetType(), map(target), handler.Method)
            : handler),
    };
}
