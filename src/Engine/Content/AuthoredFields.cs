using System.Reflection;

namespace Nightward.Engine;

/// <summary>The authored members of a type: its public fields and the properties marked so.</summary>
sealed class AuthoredFields
{
    internal sealed class Member(string name, Type type, Func<object, object?> get, Action<object, object?> set, bool required)
    {
        internal readonly string Name = name;
        internal readonly Type Type = type;
        internal readonly Func<object, object?> Get = get;
        internal readonly Action<object, object?> Set = set;
        /// <summary>Declared without "?", or marked [DisallowNull], so it must not stay empty.</summary>
        internal readonly bool Required = required;
        internal readonly bool IsReference = MarkupBinder.IsReference(type);
        readonly bool inSeconds = Array.Exists(timeWords, name.Contains);

        /// <summary>The value that the text stands for. Throws FormatException with a reason that an author understands.</summary>
        internal object Parse(string text)
        {
            object value = Values.Parse(Type, text);
            if (!Content.IsChecked) return value;
            if (value is string { Length: > 0 } named && Content.Misnamed?.Invoke(Name, named) is { } misnamed) throw new FormatException(misnamed);
            float longest = inSeconds ? value switch { float seconds => seconds, float[] { Length: > 0 } all => all.Max(), _ => 0 } : 0;
            return Spelling.TooLong(longest) is { } reason ? throw new FormatException(reason) : value;
        }
    }

    /// <summary>A number with one of these in its name counts seconds.</summary>
    static readonly string[] timeWords = ["Time", "Delay", "Deley", "Seconds", "Duration"];

    static readonly Dictionary<Type, AuthoredFields> known = [];

    internal readonly Member[] All;
    /// <summary>Those that are filled by their own name where nothing else is said.</summary>
    internal readonly Member[] Bound;
    readonly Dictionary<string, Member> byName = [];
    readonly Dictionary<string, Member> byNearName = new(StringComparer.OrdinalIgnoreCase);
    internal readonly Func<object> New;

    AuthoredFields(Type type)
    {
        var nullability = new NullabilityInfoContext();
        var found = new List<Member>();
        foreach (var f in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            if (f.IsInitOnly && !typeof(Handlers).IsAssignableFrom(f.FieldType) || f.IsDefined(typeof(NotAuthoredAttribute))) continue;
            found.Add(new(f.Name, f.FieldType, f.GetValue, f.SetValue,
                !f.FieldType.IsValueType && nullability.Create(f).WriteState == NullabilityState.NotNull));
        }
        foreach (var p in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (p.IsDefined(typeof(AuthoredAttribute), true))
                found.Add(new(p.Name, p.PropertyType, p.GetValue, p.SetValue,
                    !p.PropertyType.IsValueType && nullability.Create(p).WriteState == NullabilityState.NotNull));
        All = [.. found];
        Bound = [.. found.Where(m => m.IsReference)];
        foreach (var m in All)
        {
            byName.TryAdd(m.Name, m);
            byNearName[m.Name] = m;
        }
        New = () => Activator.CreateInstance(type)!;
    }

    internal static AuthoredFields Of(Type type)
    {
        if (!known.TryGetValue(type, out var fields)) known[type] = fields = new AuthoredFields(type);
        return fields;
    }

    /// <summary>For a name that no field has.</summary>
    internal string Unknown(string name, string of, params IEnumerable<string> others) =>
        $"unknown key \"{name}\" of {of}{Spelling.Hint(name, All.Select(m => m.Name).Concat(others))}";

    internal Member? Find(string name) => byName.GetValueOrDefault(name) ?? byNearName.GetValueOrDefault(name);
}
