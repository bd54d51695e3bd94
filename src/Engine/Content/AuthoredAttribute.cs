namespace Nightward.Engine;

/// Marks a property that authors set and copies take over. Public fields are authored without it.
[AttributeUsage(AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;
