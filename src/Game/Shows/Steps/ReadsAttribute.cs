namespace Nightward.Game;

/// <summary>What a step of a show, or a key of one, does, and a word on each value that it reads: "Value2 how high".
/// One with "!" behind its name has to be there; `end!` asks for a step with an end, such as "0.2-0.5".
/// On the type of the keys it speaks for all of them. A key without it does nothing.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Enum | AttributeTargets.Class)]
sealed class ReadsAttribute(string does, params string[] values) : Attribute
{
    internal string Does => does;
    internal ReadValue[] Values { get; } = [.. values.Select(ReadValue.Of)];
}
