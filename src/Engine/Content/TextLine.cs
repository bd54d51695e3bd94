/*
 * Splits each line of a text file into plain words and name=value options, for a caller who knows
 * what to expect. Read makes the lines; the caller then takes words in order, which moves a
 * position, and asks for options by name, which raises a count. End comes last and turns whatever
 * is still unread into an error with file and line.
 */
namespace Nightward.Engine;

/// One line of an authored text file, read word by word. "#" starts a comment, "|" is a word of its own, and options such as sides=8 may stand anywhere.
public sealed class TextLine
{
    readonly string[] words, options;
    int next, optionsRead;

    TextLine(string file, int number, string[] words)
    {
        (File, Number) = (file, number);
        // A word that starts with "=" stays a plain word, since an option needs a name before the
        // sign.
        this.words = [.. words.Where(w => w.IndexOf('=') < 1)];
        options = [.. words.Where(w => w.IndexOf('=') >= 1)];
    }

    public string File { get; }
    public int Number { get; }
    public bool More => next < words.Length;
    public string First => words[0];

    /// The word to come, or "".
    public string Next => More ? words[next] : "";

    /// All lines that say something.
    public static List<TextLine> Read(string file)
    {
        if (!Content.Exists(file)) throw new ContentError(file, 0, "the file is missing");
        var lines = new List<TextLine>();
        int number = 0;
        foreach (string text in System.IO.File.ReadLines(Content.PathOf(file)))
        {
            // Counted before empty lines are dropped, so errors give the line's number in the
            // file, from 1.
            number++;
            int end = text.IndexOf('#');
            var words = (end < 0 ? text : text[..end]).Replace("|", " | ").Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0) lines.Add(new(file, number, words));
        }
        return lines;
    }

    /// A second reading starts anew.
    public TextLine Again()
    {
        next = optionsRead = 0;
        return this;
    }

    public string Word(string what) => More ? words[next++] : throw Error($"{what} is missing");

    public float Float(string what)
    {
        string word = Word(what);
        return Num.Parse(word, out float value) ? value : throw Error($"{what}: \"{word}\" is no number");
    }

    public bool TryFloat(out float value)
    {
        value = 0;
        // A word that is no number stays unread, so the caller can try it as something else.
        if (!More || !Num.Parse(words[next], out value)) return false;
        next++;
        return true;
    }

    public bool Skip(string word)
    {
        if (!More || words[next] != word) return false;
        next++;
        return true;
    }

    public string? Option(string name)
    {
        foreach (string option in options)
            if (option.StartsWith(name, StringComparison.Ordinal) && option[name.Length] == '=')
            {
                // Counts answers, not names, and End compares it with the number of options: ask
                // for each name once in a reading. Of a name written twice the first is taken, and
                // End objects to the rest.
                optionsRead++;
                return option[(name.Length + 1)..];
            }
        return null;
    }

    public float Option(string name, float otherwise)
    {
        // Only a missing option gives the default.
        if (Option(name) is not { } text) return otherwise;
        return Num.Parse(text, out float value) ? value : throw Error($"{name}={text} is no number");
    }

    public void End()
    {
        if (More) throw Error($"\"{words[next]}\" doesn't belong here");
        if (optionsRead < options.Length) throw Error($"one of the options {string.Join(", ", options)} is unknown here");
    }

    public ContentError Error(string reason) => new(File, Number, reason);
}
