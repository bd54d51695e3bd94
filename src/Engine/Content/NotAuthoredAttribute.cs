namespace Nightward.Engine;

/// <summary>Marks a public field that only code fills: authors can't set it, copies start afresh.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;
