using System.Collections;

namespace Nightward.Engine;

/// <summary>Copies trees of scene objects and rows of data assets:
/// authored values are taken over, references inside the tree point into the copy, all else starts afresh.</summary>
static class Copier
{
    internal static SceneObject CopyTree(SceneObject source)
    {
        var map = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyShape(source, map);
        foreach (var (from, to) in map)
            if (from is Component) CopyFields(from, to, o => map.GetValueOrDefault(o, o));
        return copy;
    }

    static SceneObject CopyShape(SceneObject source, Dictionary<object, object> map)
    {
        var copy = SceneObject.Detached(source.Name);
        copy.CopyFlags(source);
        map[source] = copy;
        foreach (var c in source.Components)
        {
            var made = (Component)AuthoredFields.Of(c.GetType()).New();
            made.Enabled = c.Enabled;
            copy.Attach(made);
            map[c] = made;
        }
        for (int i = 0; i < source.ChildCount; i++) copy.Hold(CopyShape(source.Child(i), map));
        return copy;
    }

    static void CopyFields(object source, object copy, Func<object, object> map)
    {
        foreach (var member in AuthoredFields.Of(source.GetType()).All) member.Set(copy, CopyValue(member.Get(source), map));
    }

    static object? CopyValue(object? value, Func<object, object> map)
    {
        switch (value)
        {
            case null or string or DataAsset or Curve: return value;
            case SceneObject or Component: return map(value);
            case Handlers handlers: return handlers.Copy(map);
            case Delegate { Target: { } target } call: return Delegate.CreateDelegate(call.GetType(), map(target), call.Method);
            case Array array:
                var made = (Array)array.Clone();
                if (!array.GetType().GetElementType()!.IsValueType && array.Rank == 1)
                    for (int i = 0; i < made.Length; i++) made.SetValue(CopyValue(array.GetValue(i), map), i);
                return made;
            case IList list:
                var items = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list) items.Add(CopyValue(item, map));
                return items;
            case IDictionary table:
                var entries = (IDictionary)Activator.CreateInstance(value.GetType())!;
                foreach (DictionaryEntry e in table) entries.Add(map(e.Key), CopyValue(e.Value, map));
                return entries;
        }
        var type = value.GetType();
        if (type.IsValueType || type.GetConstructor(Type.EmptyTypes) == null) return value;
        var record = AuthoredFields.Of(type).New();
        CopyFields(value, record, map);
        return record;
    }
}
