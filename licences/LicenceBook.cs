using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Microsoft.Build.Framework;
using Microsoft.Build.Utilities;

/// <summary>Writes the licences and notices of all packages in a published build into one file, each text once.</summary>
public sealed class LicenceBook : Task
{
    static readonly Regex licence = new Regex(@"^(licen[sc]e|copying)", RegexOptions.IgnoreCase);
    static readonly Regex notices = new Regex(@"^(notice|third-?party-?notices)", RegexOptions.IgnoreCase);

    /// <summary>Whose packages they are, by text.</summary>
    readonly Dictionary<string, List<string>> owners = new Dictionary<string, List<string>>();
    readonly List<string> silent = new List<string>();

    [Required] public ITaskItem[] Files { get; set; }
    /// <summary>The folder of the texts that packages only name.</summary>
    [Required] public string StandardTexts { get; set; }
    [Required] public string Book { get; set; }

    public override bool Execute()
    {
        foreach (var package in Files.Select(file => file.GetMetadata("FullPath")).GroupBy(HomeOf).OrderBy(package => package.Key, StringComparer.OrdinalIgnoreCase))
            Read(package.Key, package);
        if (Log.HasLoggedErrors) return false;

        var lines = new List<string> { "This program holds the packages below. Each stands above its licence and the notices that it came with." };
        if (silent.Count > 0) lines.Add("Of these native libraries their packages tell no more than the package's own licence: " + string.Join(", ", silent) + ".");
        foreach (var text in owners.OrderBy(text => text.Key.Length))
            lines.AddRange(new[] { "", new string('=', 80) }.Concat(text.Value).Concat(new[] { "", text.Key }));
        File.WriteAllLines(Book, lines);
        return true;
    }

    /// <summary>The folder of its package, or of the SDK that it came with.</summary>
    static string HomeOf(string file)
    {
        string folder = Path.GetDirectoryName(file);
        while (folder != null && !Directory.EnumerateFiles(folder).Any(path => path.EndsWith(".nuspec") || licence.IsMatch(Path.GetFileName(path))))
            folder = Path.GetDirectoryName(folder);
        return folder ?? file;
    }

    void Read(string home, IEnumerable<string> files)
    {
        string[] all = Directory.Exists(home) ? Directory.GetFiles(home) : new string[0];
        string nuspec = all.FirstOrDefault(path => path.EndsWith(".nuspec"));
        var told = nuspec is null ? new List<XElement>() : XDocument.Load(nuspec).Root.Elements().First().Elements().ToList();
        string Tell(string name) => told.FirstOrDefault(element => element.Name.LocalName == name)?.Value.Trim() ?? "";
        string name = nuspec is null ? Path.GetFileNameWithoutExtension(files.First()) + " of the .NET SDK" : Tell("id") + " " + Tell("version");

        string named = Tell("license");
        var own = all.Where(path => licence.IsMatch(Path.GetFileName(path))).ToList();
        // the package names either a standard text or a file of its own
        foreach (string path in new[] { Path.Combine(home, named), Path.Combine(StandardTexts, named + ".txt") })
            if (own.Count == 0 && named != "" && File.Exists(path)) own.Add(path);
        if (own.Count == 0)
        {
            Log.LogError("No licence text for the package " + name + (named == "" ? ", which names none." : ": write " + named + ".txt into licences/."));
            return;
        }

        var others = all.Where(path => notices.IsMatch(Path.GetFileName(path))).ToList();
        if (others.Count == 0) silent.AddRange(files.Where(IsNative).Select(path => Path.GetFileName(path) + " (" + name + ")").Distinct());
        string owner = string.Join(". ", new[] { name + (Tell("authors") is { Length: > 0 } authors ? " by " + authors : ""), Tell("copyright") }.Where(part => part != ""));
        foreach (string path in own.Concat(others))
        {
            string text = File.ReadAllText(path).Replace("\r", "").Trim('\n').TrimEnd();
            if (!owners.TryGetValue(text, out var list)) owners[text] = list = new List<string>();
            list.Add(owner);
        }
    }

    static bool IsNative(string path) => path.Replace('\\', '/').Contains("/native/");
}
