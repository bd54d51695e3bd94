using System.Globalization;
using Nightward.Engine;
using Nightward.Game;

namespace Nightward.Play;

/// <summary>Plays a session from a file, one command a line, between the frames of the game.</summary>
sealed class Script
{
    const double Patience = 60, LongestStage = 600;
    const string Login = "btn_Login_SetDeviceId";

    readonly string? file;
    /// <summary>The first is that of --stage, the others are numbered as in the file.</summary>
    readonly string[] lines;
    int next;
    double waitUntil;
    Func<bool>? condition;
    string conditionText = "";
    bool settling;   // input takes effect in the frame after it was fed
    string scene = "";
    Bot bot = new();
    readonly FrameRate rate = new();
    Action? paint;

    /// <summary>Goes into the stage first, "NAME" or "NAME,X,Y", if there is one.</summary>
    public Script(string? file, string? stage = null)
    {
        this.file = file;
        lines = [stage is null ? "" : "stage " + stage.Replace(',', ' '), .. file is null ? [] : File.ReadAllLines(file)];
    }

    /// <summary>Frames a second of game time where they all last the same, else 0.</summary>
    public int Fps { get; init; }

    /// <summary>On the way into a stage, where nobody wants to wait or to look.</summary>
    public bool Hurries { get; private set; }

    public bool Done => next >= lines.Length && condition is null && HasWaited && !settling;

    // sums of frame times must not miss the moment by rounding
    bool HasWaited => Clock.RealTime >= waitUntil - 1e-6;

    /// <summary>Runs commands up to the next one that takes time.</summary>
    public void Advance()
    {
        rate.Count();
        // a scene that has just come starts in its first frame: no player sees it before
        if (scene != Scenes.Current)
        {
            scene = Scenes.Current;
            return;
        }
        if (settling)
        {
            settling = false;
            return;
        }
        if (condition is not null)
        {
            if (!condition())
            {
                if (Clock.RealTime >= waitUntil) throw Error($"not reached in time: {conditionText}");
                return;
            }
            condition = null;
            waitUntil = 0;
        }
        while (next < lines.Length && condition is null && !settling && HasWaited && !Loop.QuitAsked)
        {
            string line = lines[next++];
            int comment = line.IndexOf('#');
            if (comment >= 0) line = line[..comment];
            var words = line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0) Do(words, line.Trim());
        }
    }

    void Do(string[] w, string line)
    {
        switch (w[0])
        {
            case "wait": waitUntil = Clock.RealTime + Number(w, 1); break;
            case "until": Until(w, line); break;
            case "tap":
                Tap(Number(w, 1), Number(w, 2));
                break;
            case "down": Input.Feed.PointerDown(Pointer(w), Number(w, 2), Number(w, 3)); settling = true; break;
            case "move": Input.Feed.PointerMove(Pointer(w), Number(w, 2), Number(w, 3)); settling = true; break;
            case "up": Input.Feed.PointerUp(Pointer(w)); settling = true; break;
            case "press": Input.Feed.KeyDown(KeyOf(w)); settling = true; break;
            case "release": Input.Feed.KeyUp(KeyOf(w)); settling = true; break;
            case "key":
                Input.Feed.KeyDown(KeyOf(w));
                Input.Feed.KeyUp(KeyOf(w));
                settling = true;
                break;
            case "click":
                var at = Widgets.CenterOf(ToClick(Word(w, 1)));
                Tap(at.X, at.Y);
                break;
            case "stage": Visit(w, line); break;
            case "menu": VisitMenu(w, line); break;
            case "bot": bot = BotOf(w[1..]); break;
            case "play": Play(w, line); break;
            case "report": Console.WriteLine(bot); break;
            case "draw": Draw((int)Number(w, 1)); break;
            case "type": Input.Feed.Text(line[4..].TrimStart()); settling = true; break;
            case "shot":
                if (!Window.IsOpen) throw Error("there is no window to take a picture of");
                if (w.Length < 2) throw Error("\"shot\" needs the name of a file");
                try { Window.Shot(line[4..].TrimStart()); }
                catch (IOException error) { throw Error(error.Message); }
                break;
            case "state": Console.WriteLine(GameState.ToJson(Fps > 0 ? Fps : rate.Now)); break;
            case "quit": Loop.Quit(); break;
            default: throw Error($"unknown command \"{w[0]}\": {Options.Command} --help tells all there are");
        }
    }

    /// <summary>The only one of this name that can be pressed.</summary>
    Widget ToClick(string name)
    {
        var shown = Widgets.AllShown(name).ToList();
        if (shown.Count == 0) throw Error($"no \"{name}\" is shown{Spelling.Choices(name, Widgets.NamesToPress())}");
        var free = shown.FindAll(IsFree);
        if (free.Count == 1) return free[0];
        if (free.Count > 1) throw Error($"\"{name}\" is shown {free.Count} times: {string.Join(", ", free.Select(widget => Widgets.NameAmong(widget, free)))}");
        var at = Widgets.CenterOf(shown[0]);
        throw Error(Widgets.At(at.X, at.Y, byMouse: true) is { } taker ? $"\"{name}\" is covered by \"{taker.Object.Path}\"" : $"\"{name}\" takes no press at {at.X:0} {at.Y:0}");
    }

    static bool IsFree(Widget widget) => Widgets.CenterOf(widget) is var at && Widgets.At(at.X, at.Y, byMouse: true) == widget;

    void Until(string[] w, string line)
    {
        string what = Word(w, 1), name = Word(w, 2);
        condition = what switch
        {
            "scene" => () => Scenes.Current == name && !Scenes.IsAsked,
            "mode" => () => GameState.Mode == name,
            "shown" => () => Widgets.AllShown(name).Any(IsFree),
            _ => throw Error($"\"until {what}\" is unknown: scene, mode or shown"),
        };
        conditionText = line;
        waitUntil = Clock.RealTime + (w.Length > 3 ? Number(w, 3) : Patience);
    }

    /// <summary>From the first logo or the menu into a stage, to its start or to a place in it.</summary>
    void Visit(string[] w, string line)
    {
        if (!Session.Developer) throw Error("\"stage\" hands out gear, so it goes with --dev");
        string scene = Word(w, 1);
        if (!Stages.Names.Contains(scene)) throw Error($"no stage \"{scene}\"{Spelling.Hint(scene, Stages.Names)} in content/stages");
        bool inHell = w[^1] == "hell";
        if (inHell) w = w[..^1];
        float? x = w.Length > 2 ? Number(w, 2) : null;
        float y = w.Length > 3 ? Number(w, 3) : 0;
        Travel(line, () => StageVisit.Enter(scene, inHell), () =>
        {
            if (Scenes.Current != scene || !Manager.Instance.isGamePlay()) return false;
            if (x is { } place) StageVisit.Stand(place, y);
            return true;
        });
    }

    void VisitMenu(string[] w, string line)
    {
        int? stage = w.Length > 1 ? (int)Number(w, 1) : null;
        if (stage is not null && !Session.Developer) throw Error("\"menu\" with a stage hands out gear, so it goes with --dev");
        Travel(line, () =>
        {
            if (stage is { } number && !StageVisit.EnterMenu(number)) throw Error($"the map has no stage {number}");
        }, () => GameState.Mode == "Map" && !Scenes.IsAsked);
    }

    /// <summary>To the map without drawing, and on from there.</summary>
    void Travel(string line, Action leaveMap, Func<bool> arrive)
    {
        bool left = false;
        var painted = Loop.Draw;
        Loop.Draw = null;
        Hurries = true;
        condition = () =>
        {
            if (!left)
            {
                if (GameState.Mode == "Map")
                {
                    leaveMap();
                    left = true;
                }
                else if (Stages.Names.Contains(Scenes.Current) || GameState.Mode is "Bag_Menu" or "Skill")
                {
                    if (!Scenes.IsAsked) Manager.Instance.btn_GoMenu();
                }
                else if (Widgets.FindShown(Login) is { } login && IsFree(login))
                {
                    var at = Widgets.CenterOf(login);
                    Tap(at.X, at.Y);
                }
                return false;
            }
            if (!arrive()) return false;
            Loop.Draw = painted;
            Hurries = false;
            settling = true;   // windows of a new scene hide in its first frame
            return true;
        };
        conditionText = line;
        waitUntil = Clock.RealTime + Patience;
    }

    Bot BotOf(string[] words)
    {
        if (Array.Find(words, word => word is not ("human" or "mouse" or "finger" or "thumbs" or "trace")) is { } other) throw Error($"\"{other}\" is neither human, mouse, finger, thumbs nor trace");
        var hands = words.Contains("mouse") ? BotHands.Mouse : words.Contains("finger") ? BotHands.Finger : words.Contains("thumbs") ? BotHands.Thumbs : BotHands.Keys;
        return new(words.Contains("human"), hands) { Trace = words.Contains("trace") ? Console.WriteLine : null };
    }

    /// <summary>Lets the bot play, for some seconds or to the end of the stage.</summary>
    void Play(string[] w, string line)
    {
        double end = Clock.RealTime + (w.Length > 1 ? Number(w, 1) : LongestStage);
        condition = () =>
        {
            bool over = GameState.Mode is not ("GamePlay" or "Logo") || w.Length > 1 && (Clock.RealTime >= end || bot.Record.IsStuck);
            if (over) bot.Rest();
            else bot.Play(Clock.FrameDelta);
            return over;
        };
        conditionText = line;
        waitUntil = end + 1;
    }

    /// <summary>Draws only every so many frames, where nobody looks at them all.</summary>
    void Draw(int every)
    {
        paint ??= Loop.Draw;
        if (paint is null) return;
        int picture = 0;
        Loop.Draw = () =>
        {
            if (picture++ % Math.Max(every, 1) == 0) paint();
        };
    }

    void Tap(float x, float y)
    {
        Input.Feed.PointerDown(0, x, y);
        Input.Feed.PointerUp(0);
        settling = true;
    }

    string Word(string[] w, int i) => i < w.Length ? w[i] : throw Error($"\"{w[0]}\" needs more words");

    float Number(string[] w, int i) =>
        float.TryParse(Word(w, i), NumberStyles.Float, CultureInfo.InvariantCulture, out float f) && float.IsFinite(f)
            ? f
            : throw Error($"\"{w[i]}\" is no number");

    int Pointer(string[] w) => Number(w, 1) is >= 0 and <= 9 and var id ? (int)id : throw Error("pointers are 0 to 9");

    Key KeyOf(string[] w)
    {
        try { return Input.KeyNamed(Word(w, 1)); }
        catch (FormatException error) { throw Error(error.Message); }
    }

    ScriptError Error(string reason) => file is null || next == 1 ? new("--stage", 1, reason) : new(file, next - 1, reason);
}
