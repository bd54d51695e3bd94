using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A control in the row of keys, all in one line: its key, its picture, and what it tells. It
/// reads them off the control itself, so that the two always agree. What is left in a gun is the largest thing there: nothing else changes all the time.
/// All keys have one size; light lies around one that he hasn't pressed a few times yet, or that he needs now.</summary>
public sealed class RowKey : Component
{
    const float Gap = 7, Waiting = 0.3f, WaitingSize = 0.74f, Low = 0.34f;
    /// <summary>Of a gun's picture and number, and how far up the two stand, over the line of the magazine.</summary>
    const float GunSize = 50, GunLetters = 32, GunRise = 3;

    /// <summary>So often he has to press a key to know it.</summary>
    const int Learned = 4;
    /// <summary>How far the light reaches beyond the cap, and how strong it is.</summary>
    const float LitEdge = 13, Lit = 0.75f;
    /// <summary>With less of his health he looks for a bandage.</summary>
    const float Hurt = 0.6f;
    const float FadeSeconds = 0.4f;

    /// <summary>How often each was pressed since the game began.</summary>
    static readonly Dictionary<InputAction, int> presses = [];

    static readonly Color warning = new(1, 0.42f, 0.36f), waiting = new(0.6f, 0.66f, 0.8f);

    public KeyHint Cap = null!;
    public Sprite Light = null!, Picture = null!, Magazine = null!, Amount = null!;
    /// <summary>What it tells, and how much a magazine holds, which nobody has to read.</summary>
    public Label Text = null!, Total = null!;

    readonly List<Label> texts = [];
    SceneObject art = null!;
    Sprite? gauge;
    string read = "";
    float widest, widestTotal;
    bool waits;
    /// <summary>From 0 for a key that calls to 1 for one that has stepped back.</summary>
    float quiet;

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
        if (!gauge) return;
        (Picture.Width, Picture.Height, Text.Size) = (GunSize, GunSize, GunLetters);
        Text.Object.LocalPosition = new(0, GunRise, 0);
    }

    internal void Copy()
    {
        var seen = FindArt(art);
        StepBack(seen);
        if (seen) (Picture.Image, Picture.Alpha) = (seen.Image, seen.Alpha);
        else Picture.Alpha = Waiting;
        // what can be used again says so
        if (waits && seen) Picture.Get<TweenScale>()!.Play();
        Cap.Dimmed = waits = !seen;
        Light.Alpha = waits ? 0 : Lit * (1 - quiet);
        if (waits) Picture.Object.LocalScale = new(WaitingSize);

        var told = texts.Find(label => label.Object.Active && label.Text != "");
        Read(told ? told.Text : "");
        Magazine.Object.On = Amount.Object.On = gauge && Text.Text != "";
        if (gauge)
        {
            (Amount.Fill, Amount.Tint) = (gauge.Fill, gauge.Tint);
            Text.Tint = gauge.Fill < Low ? warning : told ? told.Tint : Color.White;
        }
        else Text.Tint = waits ? waiting : Color.White;
        widest = Text.Text == "" ? 0 : Math.Max(widest, Text.Width);
        widestTotal = Total.Text == "" ? 0 : Math.Max(widestTotal, Total.Width);
        Place();
    }

    void StepBack(bool isReady)
    {
        if (Cap.Action is not { } action) return;
        int count = presses.GetValueOrDefault(action);
        if (count < Learned && Input.WentDown(action)) presses[action] = ++count;
        float to = count >= Learned && !(isReady && IsNeeded(action)) ? 1 : 0, step = Clock.RealDelta / FadeSeconds;
        quiet = Math.Clamp(to, quiet - step, quiet + step);
    }

    /// <summary>A bandage when he is hurt, and whoever comes to help.</summary>
    static bool IsNeeded(InputAction action) => action == Actions.Companion
        || action == Actions.UseItem && Manager.Instance.sc_Player is { } player && player && player.CurrentHp < player.MostHp * Hurt
            && player.ItemInHand == Consumable.Bandage && !UnitPlayer.OnMission(Info.StageMission_NoBandage);

    /// <summary>"12 / 30" is a large 12 with a small "/ 30" behind it.</summary>
    void Read(string text)
    {
        if (text == read) return;
        read = text;
        int end = gauge ? text.IndexOf(" / ", StringComparison.Ordinal) : -1;
        Text.Text = end < 0 ? text : text[..end];
        if (end < 0) Total.Text = "";
        else if (!text.AsSpan(end + 1).SequenceEqual(Total.Text)) Total.Text = text[(end + 1)..];
    }

    /// <summary>A number that gets shorter moves nothing.</summary>
    void Place()
    {
        float total = widestTotal > 0 ? Gap / 2 + widestTotal : 0, told = widest > 0 ? Gap + widest + total : 0;
        Width = Cap.Width + Gap + Picture.Width + told;
        float left = -Width / 2;
        MoveTo(Cap.Object, left + Cap.Width / 2);
        MoveTo(Light.Object, left + Cap.Width / 2);
        Light.Width = Cap.Width + 2 * LitEdge;
        MoveTo(Picture.Object, left + Cap.Width + Gap + Picture.Width / 2);
        MoveTo(Text.Object, left + Width - total - (total > 0 ? Text.Width : widest) / 2);
        MoveTo(Total.Object, left + Width - widestTotal / 2);
        if (!gauge || widest == 0) return;
        Magazine.Width = Amount.Width = widest + total;
        MoveTo(Magazine.Object, left + Width - Magazine.Width / 2);
        MoveTo(Amount.Object, left + Width - Magazine.Width / 2);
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
