namespace Nightward.Play;

/// Pictures of everything of one kind, for those who make it.
static class Sheet
{
    /// `language` is 0 to 5; the size is that of one window.
    public static int Draw(string kind, string file, int language = 0, int width = 1280, int height = 720) => kind.Split('/')[0] switch
    {
        "windows" => SheetWindows.Draw(kind.Contains('/') ? kind[(kind.IndexOf('/') + 1)..] : "", file, language, width, height),
        _ => throw new ArgumentException($"there is no sheet of {kind}"),
    };
}
