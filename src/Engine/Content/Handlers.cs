namespace Nightward.Engine;

/// The operations that an event calls, with or without the object that it happened to.
public sealed class Handlers
{
    readonly List<Delegate> list = [];

    public int Count => list.Count;

    public void Add(Action handler) => list.Add(handler);
    public void Add(Action<SceneObject> handler) => list.Add(handler);

    /// Handlers are equal when they name the same operation of the same object.
    public void Remove(Delegate handler) => list.Remove(handler);

    public void Set(Action handler)
    {
        list.Clear();
        list.Add(handler);
    }

    public void Set(Action<SceneObject> handler)
    {
        list.Clear();
        list.Add(handler);
    }

    public void Clear() => list.Clear();

    public void Call(SceneObject source)
    {
        for (int i = 0; i < list.Count; i++)
        {
            try
            {
                if (list[i] is Action plain) plain();
                else ((Action<SceneObject>)list[i])(source);
            }
            catch (Exception error) { Log.Error(error, $"handler {list[i].Method.Name} of \"{source.Path}\""); }
        }
    }

    internal void Add(Delegate handler) => list.Add(handler);

    internal Handlers Copy(Func<object, object> map)
    {
        var copy = new Handlers();
        foreach (var handler in list)
            copy.list.Add(handler.Target is { } target ? Delegate.CreateDelegate(handler.GetType(), map(target), handler.Method) : handler);
        return copy;
    }
}
