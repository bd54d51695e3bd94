using System.Text;

namespace Nightward.Engine;

static class LongText
{
    static readonly Encoder encoder = Encoding.UTF8.GetEncoder();

    /// <summary>As the writer writes a string: its length in bytes, then UTF-8. Piece by piece, so that no buffer is asked for.</summary>
    public static void WriteText(this BinaryWriter to, ReadOnlySpan<char> text)
    {
        to.Write7BitEncodedInt(Encoding.UTF8.GetByteCount(text));
        Span<byte> piece = stackalloc byte[512];
        for (bool done = false; !done;)
        {
            encoder.Convert(text, piece, true, out int taken, out int length, out done);
            to.Write(piece[..length]);
            text = text[taken..];
        }
    }
}
