using System.Globalization;
using System.Runtime.InteropServices;
using Nightward.Game;

namespace Nightward.Play;

/// <summary>What the program was asked for on its command line.</summary>
sealed class Options
{
    /// <summary>How its reader started it: a published game has no ./play beside it.</summary>
    public static readonly string Command = Path.GetFileNameWithoutExtension(Environment.ProcessPath) is "Nightward" ? "Nightward" : "./play";

    public static readonly string Help = $"""
        {Command,-25} plays the game
          --data FOLDER           keeps the player's progress there
          --server URL            plays with others on a server (./serve), with a progress of its own
          --size 1280x720         size of the window, which otherwise goes by that of the screen
          --language en           or {string.Join(", ", Languages.All.Skip(1).Select(language => language.Code))}
          --seed 5                the same chance each time

        For those who build it:
          --check                 reads all of content/ and names every mistake with its file and line
          --dev                   developer keys: Z slow, X normal, C still, 1 menu, 2 workshop, F1 the panel on the map; a menu of test accounts
          --log                   the game's whole log on the error stream, not only its errors
          --stage NAME[,X[,Y]]    with --dev: straight into a stage of content/stages with a typical player's gear, at x and height y
          --sheet KIND[/NAME] OUT a picture of all figures, clips, windows, effects or scenery, or of the one with this name; stages draws the picture before each, stages/NAME a whole one, sounds/NAME writes them
          --script FILE           plays a session from a file and ends with 1 when it doesn't go as written
          --headless              a script without a window
          --fps 30                a script with frames of the same length, whatever the machine
        With --dev, a --stage or a --script touches no progress unless --data names it. With --dev, a --server keeps the player in its test tables.

        A line of a script is one of:
          stage NAME [X [Y]]      with --dev: as --stage, from wherever the game is; with "hell" behind it as it is there
          menu [STAGE]            to the map, from wherever the game is; with --dev as a typical player who has come to NW2_Stage_STAGE, with 30 in the morning after the ending
          wait SECONDS
          until WHAT NAME [MOST]  until the scene, the mode or something shown has this name, for at most so many seconds
          click WIDGET            or WINDOW/WIDGET where several are called so; also tap X Y, and down ID X Y, move ID X Y, up ID for a finger; in pixels of the window
          key KEY                 also press KEY and release KEY, and type TEXT
          play [SECONDS]          lets the bot play, at most to the end of the stage
          bot [human] [mouse|finger|thumbs] [trace]   another bot: late and fallible as a person, without keys, telling what it does
          report                  writes how the bot has done in the stage
          shot FILE.png           takes a picture
          state                   writes where the game is, as JSON
          draw N                  draws each Nth frame only
          quit
        """;

    const int LongestLocale = 85;

    public string Data = "";
    public int Width = 1280, Height = 720;
    public bool HasSize, HasLanguage;
    public int Language = SystemLanguage();
    public int? Seed;
    public Uri? Server;
    public bool Developer, Logs, Headless, Helps, Checks;
    /// <summary>The data folder is for this session only.</summary>
    public bool Forgets;
    public string? Script, SheetKind, SheetFile, Stage;
    public int Fps;

    public static Options Read(string[] args)
    {
        var o = new Options();
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            string Next() => ++i < args.Length ? args[i] : throw new ArgumentException($"{name} needs a value");
            int Number(int least) =>
                int.TryParse(Next(), NumberStyles.Integer, CultureInfo.InvariantCulture, out int n) && n >= least
                    ? n
                    : throw new ArgumentException($"{name} needs a whole number from {least}");
            switch (name)
            {
                case "--help" or "-h": o.Helps = true; break;
                case "--check": o.Checks = true; break;
                case "--data":
                    o.Data = Next();
                    if (string.IsNullOrWhiteSpace(o.Data)) throw new ArgumentException("--data needs the name of a folder");
                    break;
                case "--server":
                    if (!Uri.TryCreate(Next(), UriKind.Absolute, out o.Server) || o.Server is not { Scheme: "http" or "https", UserInfo: "", Query: "" })
                        throw new ArgumentException("--server needs an address, such as http://127.0.0.1:8642");
                    break;
                case "--stage": o.Stage = Next(); break;
                case "--size":
                    var size = Next().Split('x');
                    if (size.Length != 2 || !int.TryParse(size[0], out o.Width) || !int.TryParse(size[1], out o.Height) || o.Width < 320 || o.Height < 180)
                        throw new ArgumentException("--size needs a width and a height, such as 1280x720");
                    if (o.Width > 7680 || o.Height > 4320) throw new ArgumentException("--size can be 7680x4320 at most");
                    o.HasSize = true;
                    break;
                case "--language":
                    o.Language = Languages.Number(Next());
                    if (o.Language < 0) throw new ArgumentException($"--language is one of {string.Join(", ", Languages.All.Select(language => language.Code))}");
                    o.HasLanguage = true;
                    break;
                case "--seed": o.Seed = Number(int.MinValue); break;
                case "--dev": o.Developer = true; break;
                case "--log": o.Logs = true; break;
                case "--script": o.Script = Next(); break;
                case "--fps": o.Fps = Number(1); break;
                case "--headless": o.Headless = true; break;
                case "--sheet":
                    o.SheetKind = Next();
                    o.SheetFile = Next();
                    if (o.SheetKind.Split('/')[0] is not ("figures" or "clips" or "windows" or "effects" or "scenery" or "stages" or "sounds"))
                        throw new ArgumentException("--sheet draws figures, clips, windows, effects, scenery or stages, and plays sounds");
                    break;
                default: throw new ArgumentException($"unknown option {name}: {Command} --help tells all there are");
            }
        }
        if (o.Fps > 0 && o.Script is null) throw new ArgumentException("--fps goes with --script");
        if (o.Headless && o.Script is null) throw new ArgumentException("--headless goes with --script");
        if (o.Stage is not null && !o.Developer) throw new ArgumentException("--stage hands out gear, so it goes with --dev");
        o.Forgets = o.Developer && (o.Stage ?? o.Script) is not null && o.Data == "";
        return o;
    }

    /// <summary>The folder for the progress, made if it isn't there.</summary>
    public void MakeDataFolder()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        if (Data == "" && !Forgets)
            Data = home != "" ? Path.Combine(home, "Nightward") : throw new StartFault("There is no home folder: name one for the progress with --data.", "NoFolder");
        try { Data = (Forgets ? Directory.CreateTempSubdirectory("nightward") : Directory.CreateDirectory(Data)).FullName; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            string folder = Forgets ? Path.GetTempPath() : Data;
            throw new StartFault($"The folder {folder} can't be written: name another for the progress with --data.", "FolderShut", folder);
        }
    }

    [DllImport("kernel32", CharSet = CharSet.Unicode, ExactSpelling = true)]
    static extern int GetUserDefaultLocaleName([Out] char[] name, int size);

    /// <summary>The program runs without the system's cultures, so the environment, or Windows, is asked for the language's name.</summary>
    static int SystemLanguage()
    {
        string name = "";
        foreach (string key in new[] { "LC_ALL", "LC_MESSAGES", "LANG" })
            if (Environment.GetEnvironmentVariable(key) is { Length: > 0 } value)
            {
                name = value;
                break;
            }
        if (name.Length < 2 && OperatingSystem.IsWindows())
        {
            var text = new char[LongestLocale];
            name = new string(text, 0, Math.Max(GetUserDefaultLocaleName(text, text.Length) - 1, 0));
        }
        name = name.Replace('-', '_').ToLowerInvariant();
        if (name.StartsWith("zh_tw", StringComparison.Ordinal) || name.StartsWith("zh_hk", StringComparison.Ordinal)
            || name.StartsWith("zh_hant", StringComparison.Ordinal)) return Info.LANGUAGE_CHINES_TRADITIONAL;
        return Math.Max(name.Length < 2 ? 0 : Languages.Number(name[..2]), 0);
    }
}
