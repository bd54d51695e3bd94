namespace Nightward.Engine;

/// <summary>Marks a property that authors set and copies take over. Public fields are authored without it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;
