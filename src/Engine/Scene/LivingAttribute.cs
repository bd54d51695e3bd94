namespace Nightward.Engine;

/// <summary>Answers with a living object or with null, never with a destroyed one: so `?.`, `??` and `is null` may be used on it.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class LivingAttribute : Attribute;
