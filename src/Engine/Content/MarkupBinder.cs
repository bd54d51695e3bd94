using System.Collections;
using System.Reflection;
using System.Xml.Linq;

namespace Nightward.Engine;

/// <summary>Fills the fields that refer to other objects, assets and operations, once all files of a tree are read.</summary>
sealed class MarkupBinder(bool isPart)
{
    record struct Reference(Component Component, AuthoredFields.Member Member, string Text, MarkupFile Scope, int Line);
    record struct Expected(Component Component, MarkupFile Scope, int Line);

    static readonly Dictionary<(Type Type, string Name, Type Shape), MethodInfo?> operations = [];

    readonly Dictionary<string, MarkupFile> files = [];
    readonly List<Reference> references = [];
    readonly List<Expected> expected = [];
    readonly HashSet<Component> unresolved = [];
    // who includes a part says the rest of it, so what is left out is missing there
    readonly Dictionary<Component, (MarkupFile Scope, int Line)> lastChanged = [];
    readonly List<ContentError> mistakes = [];
    bool hasGaps;

    /// <summary>The files that are being read, one inside the other.</summary>
    internal Stack<string> Open { get; } = new();

    /// <summary>A part is read once, however many windows of the tree include it.</summary>
    internal Dictionary<string, XElement> Parsed { get; } = [];

    internal void Add(string path, MarkupFile file) => files.TryAdd(path, file);
    internal void Expect(Component component, MarkupFile scope, int line)
    {
        if (!lastChanged.ContainsKey(component)) expected.Add(new(component, scope, line));
        lastChanged[component] = (scope, line);
    }

    internal void Refer(Component c, AuthoredFields.Member member, string text, MarkupFile scope, int line) =>
        references.Add(new(c, member, text, scope, line));

    /// <summary>Rows take the place of what an included file has named for this field.</summary>
    internal void Forget(Component c, AuthoredFields.Member member) => references.RemoveAll(r => r.Component == c && r.Member == member);

    internal static bool IsAsset(Type type) => typeof(DataAsset).IsAssignableFrom(type);
    static bool IsObject(Type type) => type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type);
    static bool IsCall(Type type) => type == typeof(Handlers) || typeof(Delegate).IsAssignableFrom(type);

    internal static bool IsReference(Type type) => IsObject(type) || IsAsset(type) || IsCall(type) || Element(type) is { } e && (IsObject(e) || IsAsset(e));

    /// <summary>Assets that nobody shares may be written in place, too.</summary>
    internal static bool IsRecordList(Type type) =>
        Element(type) is { } e && e != typeof(string) && !e.IsPrimitive && !e.IsEnum && !IsObject(e) && e.IsClass;

    static Type? Element(Type type) =>
        type.IsArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    /// <summary>Reads a part of the tree. When it is wrong the others are still read, but nothing can be bound.</summary>
    internal void Build(Action part)
    {
        try { part(); }
        catch (ContentError error)
        {
            mistakes.Add(error);
            hasGaps = true;
        }
    }

    internal void Add(ContentError mistake) => mistakes.Add(mistake);

    /// <summary>What a part names in vain is its own mistake, not that of all who include it.</summary>
    internal void AddUnresolved(Component component, ContentError mistake)
    {
        if (unresolved.Add(component)) mistakes.Add(mistake);
    }

    /// <summary>Throws the last mistake of the whole tree and logs those before it.</summary>
    internal void Bind()
    {
        if (!hasGaps) BindAll();
        Content.ReadEach(mistakes, mistake => throw mistake);
    }

    void BindAll()
    {
        var named = new HashSet<(Component, string)>();
        foreach (var r in references)
        {
            named.Add((r.Component, r.Member.Name));
            try { r.Member.Set(r.Component, Resolve(r)); }
            catch (FormatException error) { mistakes.Add(new ContentError(r.Scope.File, r.Line, error.Message)); }
        }
        foreach (var e in expected)
            foreach (var member in AuthoredFields.Of(e.Component.GetType()).Bound)
                if (!named.Contains((e.Component, member.Name)))
                    try { BindByName(e, member); }
                    catch (ContentError error) { mistakes.Add(error); }
        if (mistakes.Count > 0) return;
        foreach (var e in expected) Content.Examine?.Invoke(e.Component);
        if (Content.IsChecked && !isPart) FindUnheardButtons();
    }

    /// <summary>A button calls an operation, or the game hears it: through a field that holds it, or a component of its own beside it.</summary>
    void FindUnheardButtons()
    {
        var held = new HashSet<object>();
        foreach (var e in expected)
            foreach (var member in AuthoredFields.Of(e.Component.GetType()).All)
                if (member.Get(e.Component) is { } value && IsObject(Element(member.Type) ?? member.Type))
                    held.UnionWith(value is IEnumerable list ? list.OfType<object>() : [value]);
        foreach (var e in expected)
            if (e.Component is Button { Click.IsEmpty: true, Press.IsEmpty: true, Release.IsEmpty: true } button && !held.Contains(button) && !held.Contains(button.Object)
                && button.Object.Components.All(other => other.GetType().Assembly == typeof(Button).Assembly))
                mistakes.Add(new ContentError(lastChanged[button].Scope.File, lastChanged[button].Line, $"nobody hears the button \"{button.Object.Name}\": it needs click="));
    }

    /// <summary>A field takes the object of its own name in its file, an array takes Name@0, Name@1 and so on.</summary>
    static void BindByName(Expected e, AuthoredFields.Member member)
    {
        if (IsObject(member.Type))
        {
            if (member.Get(e.Component) is not null) return;
            var found = e.Scope.Find(e.Component.Object, member.Name);
            var value = found is null ? Only(e, member.Type) : As(found, member.Type);
            if (value is not null) member.Set(e.Component, value);
            else if (member.Required)
                throw new ContentError(e.Scope.File, e.Line, found is null
                    ? $"{e.Component.GetType().Name} finds no object named \"{member.Name}\": give one that name, with as= where it is inside an Include"
                    : $"\"{member.Name}\" has no {member.Type.Name}");
        }
        else if (Element(member.Type) is { } element && IsObject(element))
        {
            if (member.Get(e.Component) is IList { Count: > 0 }) return;
            var items = new List<object>();
            var taken = new List<SceneObject>();
            while (e.Scope.Find(e.Component.Object, $"{member.Name}@{items.Count}") is { } next)
            {
                taken.Add(next);
                items.Add(As(next, element) ?? throw new ContentError(e.Scope.File, e.Line, $"\"{next.Name}\" has no {element.Name}"));
            }
            if (Content.IsChecked && LeftOut(e.Component.Object, member.Name + '@', taken) is { } lost)
                throw new ContentError(e.Scope.File, e.Line, taken.Exists(o => o.Name == lost.Name)
                    ? $"\"{lost.Name}\" is there twice, and {e.Component.GetType().Name} takes the first only"
                    : $"{e.Component.GetType().Name} doesn't find \"{lost.Name}\": \"{member.Name}@{taken.Count}\" is missing before it");
            if (items.Count > 0 || member.Required && member.Get(e.Component) is null) member.Set(e.Component, ToList(member.Type, element, items));
        }
        else if (member.Required && IsAsset(member.Type) && member.Get(e.Component) is null)
            throw new ContentError(e.Scope.File, e.Line, $"{e.Component.GetType().Name} needs {member.Name}=, the path of a {member.Type.Name}");
    }

    /// <summary>One behind a gap in the numbers, or with the number of its neighbour. Elsewhere below it the same name is another list's.</summary>
    static SceneObject? LeftOut(SceneObject above, string prefix, List<SceneObject> taken)
    {
        for (int i = 0; i < above.ChildCount; i++)
        {
            var child = above.Child(i);
            if (child.Name.StartsWith(prefix, StringComparison.Ordinal) && !taken.Contains(child) && taken.All(o => o.Name != child.Name || o.Parent == above)) return child;
            if (LeftOut(child, prefix, taken) is { } lost) return lost;
        }
        return null;
    }

    /// <summary>A game component that exists once in the file needs no name.</summary>
    static Component? Only(Expected e, Type type)
    {
        if (type == typeof(SceneObject) || type.Assembly == typeof(Component).Assembly) return null;
        return e.Scope.Only(type) is { } only && only != e.Component ? only : null;
    }

    object? Resolve(Reference r)
    {
        var type = r.Member.Type;
        if (r.Text.Length == 0) return Element(type) is { } none ? ToList(type, none, []) : null;
        if (IsCall(type)) return ResolveCall(r);
        if (IsAsset(type)) return FindAsset(type, r.Text);
        if (IsObject(type)) return FindObject(r, type, r.Text);
        var element = Element(type)!;
        var items = r.Text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
            .Select(t => t == "-" ? null! : IsAsset(element) ? FindAsset(element, t) : FindObject(r, element, t)).ToList();
        return ToList(type, element, items);
    }

    internal static object FindAsset(Type type, string path)
    {
        var asset = Content.Asset<DataAsset>(path, logsMissing: false) ?? throw new FormatException($"no asset \"{path}\"{Content.HintAsset(path)}");
        return type.IsInstanceOfType(asset) ? asset : throw new FormatException($"asset \"{path}\" is no {type.Name}");
    }

    /// <summary>What a field outside markup refers to: an asset, an object or its component, or a list of these.</summary>
    internal static object Find(Type type, string text, Func<string, SceneObject?> find)
    {
        if (IsAsset(type)) return FindAsset(type, text);
        if (Element(type) is { } element)
            return ToList(type, element, text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(t => Find(element, t, find)).ToList());
        if (!IsObject(type)) throw new FormatException($"a {type.Name} can't be named here");
        var found = find(text) ?? throw new FormatException($"no object named \"{text}\"");
        return As(found, type) ?? throw new FormatException($"\"{text}\" has no {type.Name}");
    }

    /// <summary>"name" in the same file, "file#name" in another file of the tree, or a template's path.</summary>
    object FindObject(Reference r, Type type, string text)
    {
        SceneObject? found;
        int hash = text.IndexOf('#');
        if (hash > 0)
        {
            if (!files.TryGetValue(text[..hash], out var file))
                throw new FormatException($"the file \"{text[..hash]}\" is not part of this tree: write <Include file=\"{text[..hash]}\" /> in the scene");
            string name = text[(hash + 1)..];
            found = name.Length == 0 ? file.Root : file.Find(file.Root, name);
        }
        else if (text.StartsWith("templates/", StringComparison.Ordinal)) found = Content.Template(text);
        else if (text == ".") found = r.Component.Object;
        else found = r.Scope.Find(r.Component.Object, text);
        if (found is null) throw new FormatException($"no object named \"{text}\"{(text.Contains('/') ? Content.HintAsset(text) : Spelling.Hint(text, r.Scope.Names))}");
        return As(found, type) ?? throw new FormatException($"\"{text}\" has no {type.Name}");
    }

    static object? As(SceneObject o, Type type)
    {
        if (type == typeof(SceneObject)) return o;
        foreach (var c in o.Components)
            if (type.IsInstanceOfType(c)) return c;
        return null;
    }

    static object ToList(Type type, Type element, List<object> items)
    {
        var array = Array.CreateInstance(element, items.Count);
        for (int i = 0; i < items.Count; i++) array.SetValue(items[i], i);
        if (type.IsArray) return array;
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in array) list.Add(item);
        return list;
    }

    /// <summary>"btn_Close" is an operation of the nearest component above that has it,
    /// "object.btn_Close" of a named object's, "file#object.btn_Close" of another file's.</summary>
    object? ResolveCall(Reference r)
    {
        if (r.Member.Type != typeof(Handlers)) return FindCall(r, r.Text, [r.Member.Type]);
        var handlers = new Handlers();
        foreach (string name in r.Text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
            if (FindCall(r, name, [typeof(Action), typeof(Action<SceneObject>)]) is { } call) handlers.Add(call);
        return handlers;
    }

    /// <summary>Remembered, since each button asks everything above it.</summary>
    static MethodInfo? Operation(Type type, string name, Type shape)
    {
        if (operations.TryGetValue((type, name, shape), out var known)) return known;
        var parameters = shape.GetMethod("Invoke")!.GetParameters().Select(p => p.ParameterType).ToArray();
        return operations[(type, name, shape)] = type.GetMethod(name, BindingFlags.Instance | BindingFlags.Public, parameters);
    }

    Delegate? FindCall(Reference r, string text, Type[] shapes)
    {
        int dot = text.LastIndexOf('.');
        string method = text[(dot + 1)..];
        var from = dot > 0 ? (SceneObject)FindObject(r, typeof(SceneObject), text[..dot]) : r.Component.Object;
        var asked = new List<Component>();
        for (var o = from; o is not null; o = o.Parent)
        {
            asked.AddRange(o.Components);
            foreach (var c in o.Components)
                foreach (var shape in shapes)
                    if (Operation(c.GetType(), method, shape) is { } info) return Delegate.CreateDelegate(shape, c, info);
            if (dot > 0) break;
        }
        if (isPart && dot < 0) return null;
        string hint = Spelling.Hint(method, asked.SelectMany(c => c.GetType().GetMethods()).Select(m => m.Name).Where(name => name != method));
        throw new FormatException($"no operation \"{method}\"{hint} {(dot > 0 ? $"on \"{text[..dot]}\"" : "here or above")}: it has to be a public method without parameters, or with a SceneObject");
    }
}
