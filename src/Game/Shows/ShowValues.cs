using System.Reflection;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Compares what an author gave a step of a show with what the step reads, which its key declares with [Reads].</summary>
static class ShowValues
{
    /// <summary>What is given in vain or missing, or none. `main` is the field that the step's first word went into.</summary>
    internal static string? Mistake(ShowStep step, string main, List<string> given)
    {
        if (KeyOf(step) is { } key && Of(key) is null) return $"nothing happens at {key}, which declares no [Reads]";
        ReadValue[] values = [.. ValuesOf(step)];
        string name = KeyOf(step)?.ToString() ?? "this step";
        var named = values.Where(value => value.Name != ReadValue.End);
        string reads = named.Any() ? $"it reads {string.Join(", ", named)}" : "it reads no values";
        if (values.FirstOrDefault(value => value.Needed && !Has(value.Name)) is { } missing)
            return missing.Name == ReadValue.End ? $"{name} needs its end, such as 0.2-0.5" : $"{name} lacks {missing.Name}: {reads}";
        string? vain = given.Find(field => field != ReadValue.End && !Same(field, main) && !values.Any(value => Same(value.Name, field)));
        return vain is null ? null : $"{name} has no use for {vain}: {reads}";

        bool Has(string value) => given.Exists(field => Same(field, value));
        static bool Same(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);
    }

    internal static ReadsAttribute? Of(Enum key) => key.GetType().GetField(key.ToString())?.GetCustomAttribute<ReadsAttribute>();

    static IEnumerable<ReadValue> ValuesOf(ShowStep step)
    {
        if (KeyOf(step) is not { } key) return step.GetType().GetCustomAttribute<ReadsAttribute>()?.Values ?? [];
        return [.. Of(key)?.Values ?? [], .. key.GetType().GetCustomAttribute<ReadsAttribute>()?.Values ?? []];
    }

    static Enum? KeyOf(ShowStep step) => step.GetType().GetField(nameof(ShowData_EventKey.EventKey))?.GetValue(step) as Enum;
}
