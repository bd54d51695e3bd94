using System.Diagnostics;
using Nightward.Engine;
using Nightward.Game;
using Nightward.Play;

Options options;
try { options = Options.Read(args); }
catch (ArgumentException error)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

if (options.Helps)
{
    Console.WriteLine(Options.Help);
    return 0;
}

if (options.Checks)
{
    var mistakes = ContentCheck.Everything();
    foreach (string mistake in mistakes) Console.WriteLine(mistake);
    if (mistakes.Count == 0) Console.WriteLine("There is no mistake in content/.");
    return mistakes.Count == 0 ? 0 : 1;
}

Log.Talks = options.Logs;
try
{
    if (!options.Developer && ContentSeal.FindBroken(AppContext.BaseDirectory) is { } broken)
        throw new StartFault($"The game's files are damaged: {broken} is missing or has changed. Copy the whole folder anew; progress is kept.", "FilesDamaged");
    if (!Fonts.Any && !options.Headless)
        throw new StartFault("This machine has no font to write with: install Noto Sans CJK (on Debian: fonts-noto-cjk).", "NoFont");
    if (options.SheetKind is not null) return Sheet.Draw(options.SheetKind, options.SheetFile!, options.Language, options.Width, options.Height);
    return Run(options, (options.Script ?? options.Stage) is null ? null : new Script(options.Script, options.Stage) { Fps = options.Fps });
}
catch (Exception error) when (error is ContentError or IOException or UnauthorizedAccessException or ArgumentException)
{
    return LastWords.Say(options, error);
}
catch (Exception error) when (LastWords.IsOfPackage(error))
{
    return LastWords.Say(options, new IOException($"A package doesn't fit the others, see Directory.Packages.props: {error.GetBaseException().Message}", error));
}
finally
{
    if (options.Forgets && options.Data != "") Directory.Delete(options.Data, true);
}

static int Run(Options options, Script? script)
{
    bool fixedTime = options.Fps > 0;
    options.MakeDataFolder();
    if (!Session.Start(options.Data, options.Language, options.Seed, options.Developer, fixedTime, server: options.Server, asked: options.HasLanguage))
        throw new StartFault($"Another game is using {options.Data}. Close it first, or choose another folder with --data.", "SecondGame", options.Data);
    if (options.Headless) Window.Pretend(options.Width, options.Height);
    else
    {
        Window.Open(options.Width, options.Height, "Nightward", options.Script is null, options.Script is null && !options.HasSize);
        if (options.Script is null) Session.CompileAhead();
        Window.SetIcon("Program");
        Audio.Open();
        if (script is null) Kb_Notification.Scheduler = DesktopNotifications.Find();
    }

    string? failure = null;
    var watch = Stopwatch.StartNew();
    double last = 0;
    while (!Loop.QuitAsked && !(Window.IsOpen && Window.CloseAsked))
    {
        try { script?.Advance(); }
        catch (ScriptError error)
        {
            failure = error.Message;
            break;
        }
        if (script is { Done: true })
        {
            if (options.Script is not null) break;
            script = null;
        }
        double now = watch.Elapsed.TotalSeconds;
        Session.Frame(fixedTime ? 1f / options.Fps : options.Headless || script is { Hurries: true } ? 1f / 60 : (float)(now - last));
        last = now;
        // a server answers by the clock on the wall: a script that ran ahead of it would run out of patience
        if (script is not null && options.Server is not null && Clock.FrameDelta - (watch.Elapsed.TotalSeconds - now) is > 0 and var ahead)
            Thread.Sleep(TimeSpan.FromSeconds(ahead));
        if (script is not null && Log.Errors > 0) break;
    }
    Session.End();
    if (Log.Errors > 0) failure ??= "the game logged an error: " + Log.FirstError!.Split('\n')[0];
    if (Window.IsOpen)
    {
        Audio.Close();
        Window.Close();
    }
    if (failure is null) return 0;
    Console.Error.WriteLine(failure);
    return 1;
}
