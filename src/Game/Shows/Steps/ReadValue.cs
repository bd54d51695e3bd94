namespace Nightward.Game;

/// <summary>A value that a step reads, as its author knows it.</summary>
sealed record ReadValue(string Name, bool Needed, string Meaning)
{
    /// <summary>Stands for the time at which the step ends.</summary>
    internal const string End = "end";

    internal static ReadValue Of(string text)
    {
        int blank = text.IndexOf(' ');
        string name = blank < 0 ? text : text[..blank];
        return new(name.TrimEnd('!'), name.EndsWith('!'), blank < 0 ? "" : text[(blank + 1)..]);
    }

    public override string ToString() => Meaning == "" ? Name : $"{Name} ({Meaning})";
}
