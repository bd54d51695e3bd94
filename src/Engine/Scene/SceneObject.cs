using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Nightward.Engine;

/// <summary>A named thing in the scene tree with a place, children and components. See SceneObject.Placement.cs for the place.</summary>
public sealed partial class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    Course? sequences;
    bool on = true;

    public SceneObject(string name, SceneObject? parent = null)
    {
        Name = name;
        if (parent is not null)
        {
            Parent = parent;
            Layer = parent.Layer;
            parent.children.Add(this);
            Active = parent.Active;
        }
        else
        {
            World.AddRoot(this);
            Active = IsLiveRoot;
        }
    }

    SceneObject(string name, bool _) => Name = name;

    /// <summary>Outside the world: a template, or a tree under construction that `Enter` brings in.</summary>
    internal static SceneObject Detached(string name) => new(name, true);

    public string Name { get; set; }

    public int Layer
    {
        get;
        set
        {
            field = value;
            BoxesChanged();
        }
    }

    public string Tag { get; set; } = "";
    public SceneObject? Parent { get; private set; }
    public int ChildCount => children.Count;
    public IReadOnlyList<Component> Components => components;

    /// <summary>On itself, and all parents are.</summary>
    public bool Active { get; internal set; }

    /// <summary>Survives scene changes with its children.</summary>
    public bool Kept { get; set; }

    internal bool IsDestroyed { get; private set; }
    internal bool IsLiveRoot;
    internal long Seen;   // when the interface last found something shown here or below

    /// <summary>The object's own flag. Setting it runs the callbacks of all components below before it returns.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (on == value || IsDestroyed) return;
            on = value;
            if (Parent is null ? IsLiveRoot : Parent.Active) SetActive(value);
        }
    }

    /// <summary>Hides and shows it, so that whatever it does when it appears begins anew.</summary>
    public void Replay()
    {
        On = false;
        On = true;
    }

    public string Path => Parent is null ? Name : Parent.Path + "/" + Name;

    public SceneObject Child(int index) => children[index];

    /// <summary>The component of this type, or none.</summary>
    [Living]
    public T? Get<T>() where T : class
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T found) return found;
        return null;
    }

    [Living]
    public T? GetAbove<T>() where T : class
    {
        for (var o = this; o is not null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>The first one on this object or below it, hidden ones included.</summary>
    [Living]
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        for (int i = 0; i < children.Count; i++)
            if (children[i].GetBelow<T>() is { } found) return found;
        return null;
    }

    public void AllBelow<T>(List<T> into) where T : class
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T found) into.Add(found);
        for (int i = 0; i < children.Count; i++) children[i].AllBelow(into);
    }

    /// <summary>Depth first, each child tested before its own children.</summary>
    [Living]
    public SceneObject? Find(string name)
    {
        for (int i = 0; i < children.Count; i++)
        {
            if (children[i].Name == name) return children[i];
            if (children[i].Find(name) is { } found) return found;
        }
        return null;
    }

    public T Add<T>() where T : Component, new()
    {
        var c = new T();
        Attach(c);
        return c;
    }

    internal void Attach(Component c)
    {
        c.Object = this;
        components.Add(c);
        if (c is Box box)
        {
            box.NextOnObject = FirstBox;
            FirstBox = box;
            Rays.Changed(box);
        }
        if (!Active) return;
        Create(c);
        if (Active) Show(c);
    }

    /// <summary>Keeps the world placement unless told otherwise.</summary>
    public void SetParent(SceneObject? parent, bool keepPlace = true)
    {
        if (parent == Parent || IsDestroyed) return;
        for (var o = parent; o is not null; o = o.Parent)
            if (o == this) throw new InvalidOperationException($"\"{Path}\" can't become a child of its own child");
        var (position, rotation, scale) = (Position, Rotation, Scale);
        if (Parent is not null) Parent.children.Remove(this);
        else World.RemoveRoot(this);
        Parent = parent;
        if (parent is not null) parent.children.Add(this);
        else World.AddRoot(this);
        Moved();
        if (keepPlace)
        {
            Position = position;
            Rotation = rotation;
            Scale = scale;
        }
        Awaken();
    }

    /// <summary>Brings a detached tree into the world, without changing its local placement.</summary>
    internal void Enter(SceneObject? parent)
    {
        Parent = parent;
        if (parent is null) World.AddRoot(this);
        else parent.children.Add(this);
        Moved();
        Awaken();
    }

    internal void CopyFlags(SceneObject source)
    {
        (on, Layer, Tag) = (source.on, source.Layer, source.Tag);
        (localPosition, localRotation, localScale) = (source.localPosition, source.localRotation, source.localScale);
    }

    /// <summary>A copy of this tree, placed first; when its flag is on and the parent active, it has been created and shown on return.</summary>
    public SceneObject Copy(SceneObject? parent = null) => Enter(Copier.CopyTree(this), parent);

    public SceneObject Copy(Vector3 position, SceneObject? parent = null)
    {
        var copy = Copier.CopyTree(this);
        copy.localPosition = parent is null ? position : parent.ToLocal(position);
        return Enter(copy, parent);
    }

    /// <summary>A copy that is switched off and ready: its creation calls have run, none that shows it.</summary>
    public SceneObject CopyAsleep(SceneObject? parent)
    {
        var copy = Copier.CopyTree(this);
        copy.on = false;
        copy.Enter(parent);
        copy.Prepare();
        return copy;
    }

    /// <summary>Runs the creation calls of a hidden object that will first be shown in the middle of a fight.</summary>
    public void Prepare()
    {
        for (int i = 0; i < components.Count; i++) Create(components[i]);
        for (int i = 0; i < children.Count; i++)
            if (children[i].on) children[i].Prepare();
    }

    static SceneObject Enter(SceneObject o, SceneObject? parent)
    {
        o.Enter(parent);
        return o;
    }

    /// <summary>Takes components out of a tree before any of them has run.</summary>
    public void Keep(Func<Component, bool> wanted)
    {
        components.RemoveAll(c => !wanted(c));
        foreach (var child in children) child.Keep(wanted);
    }

    /// <summary>Adds a child to a detached tree.</summary>
    internal void Hold(SceneObject child)
    {
        child.Parent = this;
        children.Add(child);
    }

    /// <summary>The children of a detached tree that are to be kept enter the world as roots.</summary>
    internal void ReleaseKept()
    {
        for (int i = 0; i < children.Count;)
        {
            var child = children[i];
            if (!child.Kept)
            {
                i++;
                continue;
            }
            children.RemoveAt(i);
            child.Enter(null);
        }
    }

    void Awaken()
    {
        bool active = on && (Parent is null ? IsLiveRoot : Parent.Active);
        if (active != Active) SetActive(active);
    }

    /// <summary>Takes effect at once: every reference reads as none afterwards.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        if (Active) SetActive(false);
        if (Parent is not null) Parent.children.Remove(this);
        else World.RemoveRoot(this);
        Bury();
        Empty();
    }

    /// <summary>One stale reference, such as a sleeping unit's last floor, must not keep a whole stage in memory.</summary>
    void Empty()
    {
        foreach (var child in children) child.Empty();
        children.Clear();
        components.Clear();
    }

    /// <summary>Last child first, as callers expect that walk themselves.</summary>
    public void DestroyChildren()
    {
        for (int i = children.Count - 1; i >= 0; i--)
            if (i < children.Count) children[i].Destroy();
    }

    void Bury()
    {
        for (int i = children.Count - 1; i >= 0; i--) children[i].Bury();
        for (int i = 0; i < components.Count; i++)
        {
            var c = components[i];
            if (!c.IsCreated) continue;
            Sequences.CancelCalls(c);
            try { c.Destroyed(); }
            catch (Exception error) { Log.Error(error, $"end of {c.Where}"); }
        }
        IsDestroyed = true;
    }

    internal void SetActive(bool active)
    {
        if (active)
        {
            Wake();
            ShowAll();
        }
        else HideAll();
    }

    /// <summary>Creation calls of everything below come before the first call that shows something.</summary>
    internal void Wake()
    {
        Active = true;
        BoxesChanged();
        for (int i = 0; i < components.Count && Active; i++) Create(components[i]);
        for (int i = 0; i < children.Count && Active; i++)
        {
            var child = children[i];
            if (!child.on || child.Active) continue;
            child.Wake();
            // it has moved to where the calls that show things won't come by
            if (child.Parent != this && child.Active) child.ShowAll();
            if (HasLeft(child, i)) i = -1;
        }
    }

    internal void ShowAll()
    {
        for (int i = 0; i < components.Count && Active; i++) Show(components[i]);
        for (int i = 0; i < children.Count && Active; i++)
        {
            var child = children[i];
            if (!child.Active) continue;
            child.ShowAll();
            if (HasLeft(child, i)) i = -1;
        }
    }

    /// <summary>A callback took children away: the walk begins anew, and who had its turn gets no second one.</summary>
    bool HasLeft(SceneObject child, int place) => place >= children.Count || children[place] != child;

    void HideAll()
    {
        if (!Active) return;
        Active = false;
        BoxesChanged();
        while (sequences is not null) sequences.End();
        // a callback may show the object again
        for (int i = 0; i < components.Count && !Active; i++) Hide(components[i]);
        for (int i = children.Count - 1; i >= 0 && !Active; i--)
            if (i < children.Count) children[i].HideAll();
    }

    static void Create(Component c)
    {
        if (c.IsCreated) return;
        c.IsCreated = true;
        try { c.Created(); }
        catch (Exception error) { Log.Error(error, $"creation of {c.Where}"); }
    }

    static void Show(Component c)
    {
        if (c.IsShown) return;
        c.IsShown = true;
        World.Register(c);
        try { c.Shown(); }
        catch (Exception error) { Log.Error(error, $"showing of {c.Where}"); }
    }

    static void Hide(Component c)
    {
        if (!c.IsShown) return;
        c.IsShown = false;
        World.Unregister(c);
        try { c.Hidden(); }
        catch (Exception error) { Log.Error(error, $"hiding of {c.Where}"); }
    }

    internal void Remember(Course s)
    {
        s.Next = sequences;
        if (sequences is not null) sequences.Previous = s;
        sequences = s;
    }

    internal void Forget(Course s)
    {
        if (s.Previous is not null) s.Previous.Next = s.Next;
        else if (sequences == s) sequences = s.Next;
        if (s.Next is not null) s.Next.Previous = s.Previous;
        s.Next = s.Previous = null;
    }

    internal void EndSequences(Component owner)
    {
        for (var s = sequences; s is not null;)
        {
            var next = s.Next;
            if (s.Owner == owner) s.End();
            s = next;
        }
    }

    public override string ToString() => Path;

    /// <summary>False for none and for a destroyed one: test with `if (x)`, never with `?.` or `is null`.</summary>
    public static implicit operator bool([NotNullWhen(true)] SceneObject? o) => o is not null && !o.IsDestroyed;
}
