using SkiaSharp;

namespace Nightward.Engine;

/// <summary>Finds texts that a player couldn't read in the interface as it is shown now:
/// cut off, sticking out of what they stand on, as bright as it, too small, or on top of each other.</summary>
public static class TextCheck
{
    const float Slack = 1.5f, SmallestSize = 13, LeastContrast = 1.6f;

    /// <summary>In the middle of each picture that texts stand on.</summary>
    static readonly Dictionary<string, Color> grounds = [];

    public static List<string> Problems()
    {
        Painting.Update();
        var found = new List<string>();
        var texts = new List<(Label Label, Area Area, Painting.Item Item)>();
        var screen = new Area(0, 0, Screen.Width, Screen.Height);
        float unit = Screen.Height / Interface.Height;
        foreach (var item in Painting.Items)
        {
            if (item.Widget is not Label { Text.Length: > 0 } label || item.Alpha <= 0) continue;
            var area = label.Box.Around(item.Place);
            string text = $"\"{Short(label.Text)}\" of {label.Object.Path}";
            bool clipped = !item.Clip.Grown(Slack).Holds(area), scrolledAway = clipped && label.Object.GetAbove<DragPanel>();
            if (!scrolledAway && !screen.Grown(Slack).Holds(area)) found.Add($"{text} leaves the picture");
            else if (!scrolledAway && clipped) found.Add($"{text} is cut off");
            else if (Below(item, area) is { } holder && !holder.Widget!.Box.Around(holder.Place).Grown(Slack * unit).Holds(area))
                found.Add($"{text} sticks out of {holder.Widget.Object.Name}");
            if (!clipped && Below(item, area) is { } ground && Contrast(item, label, ground) < LeastContrast) found.Add($"{text} is as bright as {ground.Widget!.Object.Name} below it");
            float size = label.Layout.Size * area.Height / Math.Max(label.Height, 0.01f) / unit;
            if (size < SmallestSize) found.Add($"{text} is only {size:0} units high");
            foreach (var other in texts)
            {
                var common = area.Common(other.Area);
                if (common.Width > 2 * unit && common.Height > label.Layout.Size * 0.3f * unit && common.Height > 3 * unit)
                    found.Add($"{text} lies on \"{Short(other.Label.Text)}\" of {other.Label.Object.Path}");
            }
            texts.Add((label, area, item));
        }
        return found;
    }

    /// <summary>The nearest stretching picture under a text's middle: its button, row or frame.</summary>
    static Painting.Item? Below(Painting.Item text, Area area)
    {
        var items = Painting.Items;
        int at = items.IndexOf(text);
        for (int i = at - 1; i >= 0; i--)
            if (items[i].Widget is Sprite { Image.Length: > 0 } s && Artworks.Find(s.Image) is { Stretches: true }
                && s.Box.Around(items[i].Place).Holds(area.Center)) return items[i];
        return null;
    }

    /// <summary>1 for the same brightness, 21 for black on white. Through glass and with an outline every text can be read.</summary>
    static float Contrast(Painting.Item item, Label label, Painting.Item ground)
    {
        const float Glass = 0.9f, Most = 21;
        var below = GroundOf(((Sprite)ground.Widget!).Image) * WidgetPainter.ColorOf(ground);
        if (below.A * ground.Alpha < Glass || label.Outline.A > 0 || label.Display || (item.Under is { } button && WidgetPainter.IsOff(button)) || label.Layout.Glyphs.Count == 0) return Most;
        float a = Light(WidgetPainter.Ink(item, label) * label.Layout.Glyphs[0].Color), b = Light(below);
        return (MathF.Max(a, b) + 0.05f) / (MathF.Min(a, b) + 0.05f);

        static float Light(Color c) => 0.2126f * MathF.Pow(c.R, 2.2f) + 0.7152f * MathF.Pow(c.G, 2.2f) + 0.0722f * MathF.Pow(c.B, 2.2f);
    }

    static Color GroundOf(string image)
    {
        const int Size = 32;
        if (grounds.TryGetValue(image, out var known)) return known;
        using var bitmap = new SKBitmap(Size, Size);
        using (var canvas = new SKCanvas(bitmap)) Artworks.Find(image)!.Draw(canvas, Size, Size);
        var middle = bitmap.GetPixel(Size / 2, Size / 2);
        return grounds[image] = new(middle.Red / 255f, middle.Green / 255f, middle.Blue / 255f, middle.Alpha / 255f);
    }

    static string Short(string text)
    {
        text = ColorCode.Strip(text).Replace('\n', ' ');
        return text.Length > 30 ? text[..30] + "…" : text;
    }
}
