namespace Nightward.Engine;

/// <summary>What a preference or a data file holds: nothing, a whole number, a decimal or a text.</summary>
readonly record struct StoredValue
{
    enum Kind : byte { None, Int, Float, Text }

    readonly Kind kind;
    readonly int number;
    readonly string? text;

    StoredValue(Kind kind, int number, string? text = null)
    {
        this.kind = kind;
        this.number = number;
        this.text = text;
    }

    public static StoredValue None => default;
    public static implicit operator StoredValue(int value) => new(Kind.Int, value);
    public static implicit operator StoredValue(float value) => new(Kind.Float, BitConverter.SingleToInt32Bits(value));
    public static implicit operator StoredValue(string value) => new(Kind.Text, 0, value);

    public bool Exists => kind != Kind.None;
    public int Int => kind == Kind.Int ? number : 0;
    public float Float => kind == Kind.Float ? BitConverter.Int32BitsToSingle(number) : 0;
    public string? Text => text;

    public void Write(BinaryWriter to)
    {
        if (kind == Kind.Text)
        {
            WriteText(to, text);
            return;
        }
        to.Write((byte)kind);
        if (kind != Kind.None) to.Write(number);
    }

    public static void WriteText(BinaryWriter to, ReadOnlySpan<char> text)
    {
        to.Write((byte)Kind.Text);
        to.WriteText(text);
    }

    public static StoredValue Read(BinaryReader from)
    {
        var kind = (Kind)from.ReadByte();
        return kind switch
        {
            Kind.None => None,
            Kind.Text => from.ReadString(),
            _ => new StoredValue(kind, from.ReadInt32()),
        };
    }
}
