using System.Security.Cryptography;
using System.Text;
using Nightward.Engine;

namespace Nightward.Game;

/// A small file of the server link: lines of values separated by tabs. The last line is a checksum, since a wrong letter in it is worse than no file.
static class DeviceNote
{
    const string Check = "\ncheck\t";

    /// None of a file that is missing or damaged.
    public static string[][] Read(string name)
    {
        if (DataFolder.Read(name) is not { } text) return [];
        int end = text.LastIndexOf(Check, StringComparison.Ordinal);
        if (end >= 0 && text[(end + Check.Length)..] != Digest(text[..end]))
        {
            Log.Error($"{name} is damaged and was kept as {name}_damaged");
            DataFolder.Write(name + "_damaged", text);
            DataFolder.Delete(name);
            return [];
        }
        return [.. (end < 0 ? text : text[..end]).Split('\n').Select(line => line.Split('\t'))];
    }

    public static void Write(string name, params IEnumerable<string> lines)
    {
        string text = string.Join('\n', lines);
        DataFolder.Write(name, text + Check + Digest(text));
    }

    /// Sixteen letters and digits that stand for a text.
    public static string Digest(string text) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 8);
}
