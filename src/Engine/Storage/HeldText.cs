namespace Nightward.Engine;

/// <summary>What is known of a data file. Its letters are written over in place, so that a record that is saved with every coin leaves no garbage.</summary>
sealed class HeldText
{
    char[] letters = [];
    int length;
    string? text;

    /// <summary>Of the file, once it was needed.</summary>
    public string? Path { get; set; }

    /// <summary>False for a file known to be missing.</summary>
    public bool Exists { get; private set; }

    public ReadOnlySpan<char> Letters => text is null ? letters.AsSpan(0, length) : text;

    public string? Text => Exists ? text ??= new string(Letters) : null;

    public void Set(string? value)
    {
        text = value;
        length = 0;
        Exists = value is not null;
    }

    public void Set(ReadOnlySpan<char> value)
    {
        if (value.Length > letters.Length) letters = new char[value.Length + value.Length / 4];
        value.CopyTo(letters);
        (text, length, Exists) = (null, value.Length, true);
    }
}
