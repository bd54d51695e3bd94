using System.Numerics;

namespace Nightward.Engine;

/// <summary>Draws the interface over the world's picture. A headless game never comes here.</summary>
static class WidgetPainter
{
    const float Hover = 0.09f, OffIcon = 0.4f, FrameGap = 5, Unready = 0.6f;

    static readonly Color focus = new(0.92f, 0.97f, 1), selection = new(1, 1, 1, 0.55f), offInk = new(0.62f, 0.62f, 0.66f), offColor = new(0.21f, 0.25f, 0.37f);

    internal static void Draw()
    {
        Atlas.Begin();
        Painting.Update();
        if (Painting.Items.Length == 0) return;
        var hovered = Input.UsesKeys || Input.UsesPad ? null : Widgets.Under(Input.Mouse);
        Quads.Begin();
        for (int i = 0; i < Painting.Items.Length; i++)
        {
            var item = Painting.Items[i];
            if (item.Alpha <= 0 || item.Clip.IsEmpty) continue;
            if (item.Model is not null)
            {
                i = DrawSolids(i);
                continue;
            }
            Quads.Clip(item.Clip);
            switch (item.Widget)
            {
                case Button button: Draw(item, button, hovered == button); break;
                case Sprite sprite: Draw(item, sprite, Painted(item, sprite.Tint).WithAlpha(item.Alpha * (1 - sprite.Sheer) * (OffPicture(item.Under) is null ? 1 : OffIcon))); break;
                case Label label: Draw(item, label); break;
                case InputBox box: Draw(item, box); break;
            }
        }
        Quads.End();
    }

    /// <summary>Solid things that follow one another hide each other by their depth. Gives the last one's place.</summary>
    static int DrawSolids(int i)
    {
        var first = Painting.Items[i];
        Solids.Begin(first.Camera, first.Clip);
        for (; i < Painting.Items.Length && Painting.Items[i] is { Model: { } model } item && item.Camera == first.Camera && item.Clip == first.Clip; i++)
            Solids.Draw(model, item.Alpha);
        Solids.End();
        Quads.Resume();
        return i - 1;
    }

    static void Draw(Painting.Item item, Button button, bool hovered)
    {
        if (button.Image.Length == 0 || Artworks.Find(button.Image) is not { } art)
        {
            if (button == Focus.Current) DrawFrame(item, button, 1);
            return;
        }
        if (button == Focus.Current)
        {
            if (Focus.Readies) DrawFrame(item, button, Unready);
            else Pictures.Draw(item, button, art, FocusColor(item), halo: true);
        }
        if (OffPicture(button) is { } off) Pictures.Draw(item, button, off, Painted(item, offColor).WithAlpha(item.Alpha), button.FillKind, button.Fill);
        else Draw(item, button, ColorOf(item).WithAlpha(item.Alpha * (1 - button.Sheer) * button.DefaultColor.A));
        if (hovered && button.Answers && !button.Held)
            Pictures.Draw(item, button, art, Color.White.WithAlpha(Hover * item.Alpha), button.FillKind, button.Fill, light: true);
    }

    /// <summary>What a sprite's or button's own picture is multiplied with.</summary>
    internal static Color ColorOf(Painting.Item item)
    {
        if (item.Widget is not Button button) return Painted(item, ((Sprite)item.Widget!).Tint);
        var color = Painted(item, button.Tint) * Painted(item, button.DefaultColor);
        return IsOff(button) ? color * new Color(0.5f, 0.5f, 0.55f) : color;
    }

    /// <summary>The interface's blue, dark or light, gives way to the colour of the window. A colour that tells something stays.</summary>
    static Color Painted(Painting.Item item, Color color)
    {
        const float Greyer = 0.22f;
        if (item.Paint.A == 0 || color.B <= 0 || color.R / color.B is < 0.42f or > 0.68f || color.G / color.B is < 0.54f or > 0.78f) return color;
        float light = Light(item.Paint);
        return (Color.Blend(item.Paint, new(light, light, light), Greyer) * (Light(color) / light)).WithAlpha(color.A);
    }

    static float Light(Color color) => 0.3f * color.R + 0.59f * color.G + 0.11f * color.B;

    internal static bool IsOff(Button button) => button.Grey || !button.Usable;

    /// <summary>Gold made darker looks dirty, so what can't be pressed has a picture of its own. None for a button that can, or has none.</summary>
    static Artwork? OffPicture(Button? button) =>
        button is not null && IsOff(button) && button.Image.Length > 0 && Artworks.Find(button.Image) is { Off.Length: > 0 } art ? Artworks.Find(art.Off) : null;

    /// <summary>Letters made for gold would be lost on a button that is off, and white ones shout there. A colour that tells something, such as too high a price, can still be read.</summary>
    internal static Color Ink(Painting.Item item, Label label)
    {
        var tint = label.Tint;
        if (OffPicture(item.Under) is null) return tint;
        if (label.Text.Contains('[', StringComparison.Ordinal)) return Color.White;
        bool tells = MathF.Max(tint.R, MathF.Max(tint.G, tint.B)) > 0.5f && MathF.Min(tint.R, MathF.Min(tint.G, tint.B)) < 0.5f;
        return tells ? Color.Blend(tint, Color.White, 0.4f) : offInk;
    }

    static Color FocusColor(Painting.Item item) => focus.WithAlpha(item.Alpha * (0.85f + 0.15f * MathF.Sin((float)Clock.RealTime * 5)));

    /// <summary>Shows where the keys stand on a button that has no picture to put a halo around, or isn't ready yet.</summary>
    static void DrawFrame(Painting.Item item, Button button, float strength)
    {
        var color = FocusColor(item);
        if (Artworks.Find("Selection") is { } frame) Pictures.Draw(item, button, frame, color.WithAlpha(color.A * strength), within: button.Box.Grown(FrameGap));
    }

    static void Draw(Painting.Item item, Sprite sprite, Color color)
    {
        if (sprite.Image.Length > 0 && Artworks.Find(sprite.Image) is { } art) Pictures.Draw(item, sprite, art, color, sprite.FillKind, sprite.Fill);
    }

    static readonly string[] digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    /// <summary>As high as its letters, and the room for their glow.</summary>
    static void DrawArt(Painting.Item item, Label label, string name, Vector2 middle)
    {
        if (Artworks.Find(name) is not { } art) return;
        float high = label.Layout.Size * 1.35f, wide = high * art.Width / art.Height;
        Pictures.Draw(item, label, art, Color.White.WithAlpha(item.Alpha), within: new(middle.X - wide / 2, middle.Y - high / 2, middle.X + wide / 2, middle.Y + high / 2));
    }

    static void Draw(Painting.Item item, Label label)
    {
        if (label.Text.Length == 0) return;
        if (label.Drawn && Artworks.Has(label.Text))
        {
            DrawArt(item, label, label.Text, label.Box.Center);
            return;
        }
        if (label.Drawn && !label.Text.AsSpan().ContainsAnyExceptInRange('0', '9'))
        {
            // side by side: the glow of one reaches into the next
            float step = label.Layout.Size * 0.72f;
            Vector2 middle = label.Box.Center;
            for (int i = 0; i < label.Text.Length; i++)
                DrawArt(item, label, digits[label.Text[i] - '0'], middle with { X = middle.X + (i - (label.Text.Length - 1) / 2f) * step });
            return;
        }
        Letters.Draw(item, label, label.Layout, label.Box, label.Align switch { Align.Left => 0, Align.Right => 1, _ => 0.5f },
            Ink(item, label).WithAlpha(item.Alpha), label.Outline, label.Display);
    }

    /// <summary>A text longer than the box moves to the left, so that the place of writing stays in view.</summary>
    static void Draw(Painting.Item item, InputBox box)
    {
        bool writing = InputBox.Active == box, empty = box.Text.Length == 0;
        var area = box.Box;
        box.SetLayout(empty ? box.Hint : box.Text);
        float pen = empty ? 0 : box.PenAt(box.Cursor), shift = writing ? MathF.Max(pen - area.Width + 3, 0) : 0;
        Quads.Clip(item.Clip.Within(area, item.Place));
        var middle = (area.Top + area.Bottom) / 2;
        var line = new Area(area.Left - shift, middle - box.Layout.Height / 2, area.Left - shift + box.Layout.Width, middle + box.Layout.Height / 2);
        Letters.Draw(item, box, box.Layout, line, 0, box.Tint.WithAlpha(item.Alpha * (empty ? 0.45f : 1)), Color.Clear);
        if (!writing || Clock.RealTime % 1 > 0.6 || Artworks.Find("White") is not { } white) return;
        float x = area.Left - shift + pen;
        Pictures.Fill(item, white, new(x, middle - box.Size * 0.6f, x + 2, middle + box.Size * 0.6f), selection.WithAlpha(item.Alpha));
    }
}
