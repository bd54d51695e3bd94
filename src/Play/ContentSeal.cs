using System.Security.Cryptography;

namespace Nightward.Play;

/// <summary>What a published game was handed on with: a list beside its content, as sha256sum writes it. Copying may lose or cut a file of any
/// kind, so all are compared before the game begins; in the middle of it the player would stand in the dark, with his keys paid.</summary>
static class ContentSeal
{
    const string List = "Content.sha256", PlayersOwn = "content/controls.keys";

    /// <summary>A file that isn't as it was handed on, or none. The sources have no list: they are there to be changed.</summary>
    public static string? FindBroken(string program)
    {
        string list = Path.Combine(program, List);
        if (!File.Exists(list)) return Directory.Exists(Path.Combine(program, "content")) ? List : null;
        string[] lines = File.ReadAllLines(list);
        return lines.Length == 0 ? List : lines.AsParallel().Select(line => BrokenOf(program, line)).FirstOrDefault(file => file is not null);
    }

    static string? BrokenOf(string program, string line)
    {
        if (line.Split("  ") is not [var hash, var name]) return List;
        try
        {
            using var file = File.OpenRead(Path.Combine(program, name));
            // whoever hands the game on may sign its programs
            bool isAsHandedOn = name == PlayersOwn || !name.StartsWith("content/", StringComparison.Ordinal) && file.Length > 0
                || Convert.ToHexString(SHA256.HashData(file)).Equals(hash, StringComparison.OrdinalIgnoreCase);
            return isAsHandedOn ? null : name;
        }
        catch (Exception unreadable) when (unreadable is IOException or UnauthorizedAccessException or ArgumentException) { return name; }
    }
}
