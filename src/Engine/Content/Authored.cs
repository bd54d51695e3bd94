namespace Nightward.Engine;

/// <summary>Fills authored fields from text, for forms of content other than markup.</summary>
public static class Authored
{
    /// <summary>The type of a field, or none when there is no such field.</summary>
    public static Type? TypeOf(object target, string field) => AuthoredFields.Of(target.GetType()).Find(field)?.Type;

    /// <summary>Throws FormatException with a reason that an author understands. `find` looks up what a field that refers to an object names.</summary>
    public static void Set(object target, string field, string text, Func<string, SceneObject?> find)
    {
        var member = Find(target, field);
        member.Set(target, MarkupBinder.IsReference(member.Type) ? MarkupBinder.Find(member.Type, text, find) : member.Parse(text));
    }

    public static void Set(object target, string field, object? value) => Find(target, field).Set(target, value);

    /// <summary>What to tell an author who named a field that isn't there. He knows the target as `of`, and others of its names.</summary>
    public static string Unknown(object target, string field, string of, params IEnumerable<string> others) =>
        AuthoredFields.Of(target.GetType()).Unknown(field, of, others);

    static AuthoredFields.Member Find(object target, string field) =>
        AuthoredFields.Of(target.GetType()).Find(field) ?? throw new FormatException(Unknown(target, field, target.GetType().Name));
}
