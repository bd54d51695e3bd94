using System.Formats.Nrbf;
using System.Runtime.Serialization;

namespace Nightward.Engine;

/// One text in the binary record format of the data files: header, text record, end.
static class TextRecord
{
    const byte HeaderRecord = 0, TextRecordKind = 6, NullRecord = 10, EndRecord = 11;
    const int HeaderLength = 17;

    public static void Write(BinaryWriter to, ReadOnlySpan<char> text)
    {
        to.Write(HeaderRecord);
        to.Write(1);
        to.Write(-1);
        to.Write(1);
        to.Write(0);
        to.Write(TextRecordKind);
        to.Write(1);
        to.WriteText(text);
        to.Write(EndRecord);
    }

    /// None when the record in the text's place is the null record. Throws when it is no text at all.
    public static string? Read(byte[] body)
    {
        if (body.Length > HeaderLength && body[0] == HeaderRecord && body[HeaderLength] == NullRecord) return null;
        var root = NrbfDecoder.Decode(new MemoryStream(body));
        return root is PrimitiveTypeRecord<string> text ? text.Value : throw new SerializationException("holds no text");
    }
}
