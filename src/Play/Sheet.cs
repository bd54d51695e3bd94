using Nightward.Engine;
using SkiaSharp;

namespace Nightward.Play;

/// <summary>Pictures of everything of one kind, for those who make it.</summary>
static class Sheet
{
    const int Columns = 3, Gap = 12;

    /// <summary>The language is numbered as in the game; the size is that of one window.</summary>
    public static int Draw(string kind, string file, int language = 0, int width = 1280, int height = 720) => kind.Split('/')[0] switch
    {
        "windows" => SheetWindows.Draw(Rest(kind), file, language, width, height),
        "stages" => kind.Contains('/') ? SheetStages.Draw(Rest(kind), file) : SheetStages.DrawPlaces(file),
        "scenery" => SheetScenery.Draw(Rest(kind), file),
        "figures" => SheetFigures.Draw(Rest(kind), file),
        "clips" => SheetClips.Draw(Rest(kind), file),
        "effects" => SheetEffects.Draw(Rest(kind), file),
        "sounds" => Hear(Rest(kind), file),
        _ => throw new ArgumentException($"there is no sheet of {kind}"),
    };

    static int Hear(string name, string file)
    {
        Console.Write(SoundSheet.Write(name, file));
        return 0;
    }

    /// <summary>What stands behind the kind: "windows/Bag_View".</summary>
    static string Rest(string kind) => kind.Contains('/') ? kind[(kind.IndexOf('/') + 1)..] : "";

    /// <summary>What the window shows now.</summary>
    internal static SKImage Take()
    {
        string path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName() + ".png");
        Window.Shot(path);
        var image = SKImage.FromEncodedData(path);
        File.Delete(path);
        return image;
    }

    /// <summary>Pictures of one size in rows.</summary>
    internal static void Save(List<SKImage> pictures, string file)
    {
        int across = Math.Min(pictures.Count, Columns), down = (pictures.Count + across - 1) / across;
        int width = pictures[0].Width, height = pictures[0].Height;
        using var surface = SKSurface.Create(new SKImageInfo(across * (width + Gap) - Gap, down * (height + Gap) - Gap));
        surface.Canvas.Clear(SKColors.Black);
        for (int i = 0; i < pictures.Count; i++) surface.Canvas.DrawImage(pictures[i], i % across * (width + Gap), i / across * (height + Gap));
        using var data = surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90);
        using var to = File.Create(file);
        data.SaveTo(to);
    }
}
