using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A control in the row of keys, all in one line: its key, its picture, and what it tells. It
/// reads them off the control itself, so that the two always agree.</summary>
public sealed class RowKey : Component
{
    const float Gap = 7, Waiting = 0.35f, Low = 0.34f;

    static readonly Color warning = new(1, 0.42f, 0.36f);

    public KeyHint Cap = null!;
    public Sprite Picture = null!, Magazine = null!, Amount = null!;
    public Label Text = null!;

    readonly List<Label> texts = [];
    SceneObject art = null!;
    Sprite? gauge;
    float widest;
    bool waits;

    internal SceneObject Control { get; private set; } = null!;
    internal float Width { get; private set; }

    internal bool Stands => Control.Active;

    internal bool Shows(SceneObject part)
    {
        for (var o = part; o; o = o.Parent)
            if (o == Control) return true;
        return false;
    }

    internal void Follow(SceneObject control, KeyHint key)
    {
        (Control, Cap.Action) = (control, key.Action);
        art = Control.GetBelow<Sc_Reset>() is { } picture ? picture.Object : Control;
        Control.AllBelow(texts);
        texts.RemoveAll(label => label.Object.GetAbove<KeyHint>());
        List<Sprite> sprites = [];
        Control.AllBelow(sprites);
        gauge = sprites.Find(sprite => sprite.FillKind == FillKind.Right);
    }

    internal void Copy()
    {
        var seen = FindArt(art);
        if (seen) (Picture.Image, Picture.Alpha) = (seen.Image, seen.Alpha);
        else Picture.Alpha = Waiting;
        // what can be used again says so
        if (waits && seen) Picture.Object.Replay();
        waits = !seen;

        var told = texts.Find(label => label.Object.Active && label.Text != "");
        Text.Text = told ? told.Text : "";
        Magazine.Object.On = Amount.Object.On = gauge && Text.Text != "";
        if (gauge)
        {
            (Amount.Fill, Amount.Tint) = (gauge.Fill, gauge.Tint);
            Text.Tint = gauge.Fill < Low ? warning : told ? told.Tint : Color.White;
        }
        widest = Text.Text == "" ? 0 : Math.Max(widest, Text.Width);
        Place();
    }

    /// <summary>A number that gets shorter moves nothing.</summary>
    void Place()
    {
        float told = widest > 0 ? Gap + widest : 0;
        Width = Cap.Width + Gap + Picture.Width + told;
        float left = -Width / 2;
        MoveTo(Cap.Object, left + Cap.Width / 2);
        MoveTo(Picture.Object, left + Cap.Width + Gap + Picture.Width / 2);
        MoveTo(Text.Object, left + Width - widest / 2);
        MoveTo(Magazine.Object, left + Width - widest / 2);
        MoveTo(Amount.Object, left + Width - widest / 2);
    }

    static void MoveTo(SceneObject o, float x)
    {
        if (MathF.Abs(o.LocalPosition.X - x) > 0.01f) o.LocalPosition = o.LocalPosition with { X = x };
    }

    static Sprite? FindArt(SceneObject o)
    {
        if (!o.On || o.Get<KeyHint>()) return null;
        if (o.Get<Sprite>() is Sprite { Image.Length: > 0 } sprite and not Button) return sprite;
        for (int i = 0; i < o.ChildCount; i++)
            if (FindArt(o.Child(i)) is { } found) return found;
        return null;
    }
}
