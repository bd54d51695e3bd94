namespace Nightward.Engine;

/// Marks a public field that only code fills: authors can't set it, copies start afresh.
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;
