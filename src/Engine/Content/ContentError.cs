namespace Nightward.Engine;

/// <summary>A mistake in an authored file: where it is and what is wrong, in the words an author needs.</summary>
public sealed class ContentError(string file, int line, string reason) : Exception($"content/{file}:{line}: {reason}")
{
    public int Line { get; } = line;
}
