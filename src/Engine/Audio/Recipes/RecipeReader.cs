namespace Nightward.Engine.Sounds;

/// <summary>Walks through the lines of a recipe. "#" starts a remark, a line that starts with "|" goes on with the one above.</summary>
sealed class RecipeReader
{
    readonly List<RecipeLine> lines = [];
    int at;

    public RecipeReader(string file, string text)
    {
        File = file;
        int number = 0;
        foreach (string raw in text.Split('\n'))
        {
            number++;
            string line = WithoutRemark(raw).Trim();
            if (line.Length == 0) continue;
            if (line[0] == '|' && lines.Count > 0) lines[^1].Append(line);
            else lines.Add(new RecipeLine(file, number, line));
        }
    }

    public string File { get; }

    public RecipeLine? Next => at < lines.Count ? lines[at] : null;

    public RecipeLine Take() => lines[at++];

    public Exception Error(string reason) => lines.Count > 0 ? lines[^1].Error(reason) : new RecipeLine(File, 1, "").Error(reason);

    /// <summary>A sharp as in F#m is no remark: those stand alone.</summary>
    static string WithoutRemark(string line)
    {
        for (int i = 0; i < line.Length; i++)
            if (line[i] == '#' && (i == 0 || char.IsWhiteSpace(line[i - 1]))) return line[..i];
        return line;
    }
}
