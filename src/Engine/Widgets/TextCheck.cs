namespace Nightward.Engine;

/// <summary>Finds texts that a player couldn't read in the interface as it is shown now:
/// cut off, sticking out of what they stand on, too small, or on top of each other.</summary>
public static class TextCheck
{
    const float Slack = 1.5f, SmallestSize = 13;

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

    static string Short(string text)
    {
        text = ColorCode.Strip(text).Replace('\n', ' ');
        return text.Length > 30 ? text[..30] + "…" : text;
    }
}
