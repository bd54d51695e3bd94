/*
 * Finds sound and music recipes by file name and reads them from disk, anew at each call, since
 * nothing is cached here.
 */
namespace Nightward.Engine.Sounds;

/// <summary>The recipes on disk: content/sounds/NAME.sound and content/sounds/music/NAME.music.</summary>
static class Recipes
{
    const string Effects = "sounds", Tracks = "sounds/music";

    public static IEnumerable<string> EffectNames => Names(Effects, "*.sound");

    public static IEnumerable<string> TrackNames => Names(Tracks, "*.music");

    /// <summary>
    /// The relative path goes along with the text, while PathOf gives the place to read from. A
    /// missing file throws.
    /// </summary>
    public static SoundRecipe Effect(string name) => new($"{Effects}/{name}.sound", File.ReadAllText(Content.PathOf($"{Effects}/{name}.sound")));

    public static Song Music(string name) => new($"{Tracks}/{name}.music", File.ReadAllText(Content.PathOf($"{Tracks}/{name}.music")));

    static IEnumerable<string> Names(string folder, string pattern)
    {
        string path = Content.PathOf(folder);
        // Ordinal order keeps the list the same under any culture; a missing folder counts as
        // empty.
        return Directory.Exists(path)
            ? Directory.EnumerateFiles(path, pattern).Select(f => Path.GetFileNameWithoutExtension(f)).Order(StringComparer.Ordinal)
            : [];
    }
}
