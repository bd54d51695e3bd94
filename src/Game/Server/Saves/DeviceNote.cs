using System.Security.Cryptography;
using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A small file of the server link: lines of values separated by tabs. The last line is
/// a checksum, since a wrong letter in it is worse than no file.</summary>
static class DeviceNote
{
    const string Check = "\ncheck\t";
    const int Short = 2048;   // fits on the stack
    const int DigestLength = 16;

    /// <summary>None of a file that is missing or damaged.</summary>
    public static string[][] Read(string name)
    {
        if (DataFolder.Read(name) is not { } text) return [];
        int end = text.LastIndexOf(Check, StringComparison.Ordinal);
        if (end >= 0 && text[(end + Check.Length)..] != Digest(text.AsSpan(0, end)))
        {
            Log.Error($"{name} is damaged and was kept as {name}_damaged");
            DataFolder.Write(name + "_damaged", text);
            DataFolder.Delete(name);
            return [];
        }
        return [.. (end < 0 ? text : text[..end]).Split('\n').Select(line => line.Split('\t'))];
    }

    public static void Write(string name, params IEnumerable<string> lines) => Write(name, new StringBuilder().AppendJoin('\n', lines));

    /// <summary>Makes no string: the ledger writes with every coin.</summary>
    public static void Write(string name, StringBuilder lines)
    {
        int length = lines.Length, whole = length + Check.Length + DigestLength;
        Span<char> text = whole <= Short ? stackalloc char[whole] : new char[whole];
        lines.CopyTo(0, text, length);
        Check.CopyTo(text[length..]);
        Digest(text[..length], text[(length + Check.Length)..]);
        DataFolder.Write(name, text);
    }

    /// <summary>Tells one copy from all others.</summary>
    public static string NewMark() => RandomNumberGenerator.GetHexString(DigestLength, true);

    /// <summary>Sixteen letters and digits that stand for a text.</summary>
    public static string Digest(ReadOnlySpan<char> text)
    {
        Span<char> digest = stackalloc char[DigestLength];
        Digest(text, digest);
        return digest.ToString();
    }

    static void Digest(ReadOnlySpan<char> text, Span<char> into)
    {
        int length = Encoding.UTF8.GetByteCount(text);
        Span<byte> bytes = length <= Short ? stackalloc byte[length] : new byte[length], hash = stackalloc byte[SHA256.HashSizeInBytes];
        Encoding.UTF8.GetBytes(text, bytes);
        SHA256.HashData(bytes, hash);
        Convert.TryToHexStringLower(hash[..(DigestLength / 2)], into, out _);
    }
}
