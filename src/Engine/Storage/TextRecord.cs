using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace Nightward.Engine;

/// <summary>One text in the binary record format of the data files: header, text record, end.</summary>
static class TextRecord
{
    const byte TextRecordKind = 6, NullRecord = 10, EndRecord = 11;

    /// <summary>A record of kind 0 and the numbers 1, -1, 1 and 0.</summary>
    static ReadOnlySpan<byte> Header => [0, 1, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0];

    public static void Write(BinaryWriter to, ReadOnlySpan<char> text)
    {
        to.Write(Header);
        to.Write(TextRecordKind);
        to.Write(1);
        to.WriteText(text);
        to.Write(EndRecord);
    }

    /// <summary>None when the record in the text's place is the null record. Throws when it is no text at all.</summary>
    public static string? Read(byte[] body)
    {
        if (body.Length > Header.Length && body.AsSpan().StartsWith(Header) && body[Header.Length] == NullRecord) return null;
        var root = NrbfDecoder.Decode(new MemoryStream(body));
        return root is PrimitiveTypeRecord<string> text ? text.Value : throw new SerializationException("holds no text");
    }
}
