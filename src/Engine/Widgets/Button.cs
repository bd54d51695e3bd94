using System.Numerics;

namespace Nightward.Engine;

/// <summary>A sprite that can be pressed. Code presses it by `Tap`.</summary>
public sealed class Button : Sprite, IAnimated
{
    const float SinkSeconds = 0.07f, SwellSteps = 3;

    /// <summary>Nobody sees what a press did and decides on the next one in less time.</summary>
    const float Glance = 0.2f;

    /// <summary>The pointer went down on it.</summary>
    public readonly Handlers Press = new();
    /// <summary>The pointer that pressed it went up, wherever it is then.</summary>
    public readonly Handlers Release = new();
    /// <summary>Pressed and released on it.</summary>
    public readonly Handlers Click = new();
    /// <summary>The player led the keys here, and may want to see what it is about.</summary>
    public readonly Handlers Reached = new();

    /// <summary>The game's sound for clicks that make none by themselves.</summary>
    public static Action? Soundless { get; set; }

    /// <summary>Without it the button takes the press, but nothing happens.</summary>
    [Authored] public bool CanClick { get; set; } = true;

    /// <summary>Looks as if it couldn't be clicked, and can be.</summary>
    [Authored] public bool Grey { get; set; }

    /// <summary>Its colour at rest, multiplied with the tint of the moment.</summary>
    [Authored] public Color DefaultColor { get; set; } = Color.White;

    /// <summary>What it takes is gone, or its next press undoes what it did: keys begin on another button, and it is pressed again only by who can have seen what he got.</summary>
    [Authored] public bool Spends { get; set; }

    /// <summary>Its window was opened for it: keys begin here although it spends, and their first press only readies it.</summary>
    [Authored] public bool Offer { get; set; }

    /// <summary>Interface units around the picture that take the press too.</summary>
    [Authored] public float Reach { get; set; }

    /// <summary>How far it has given way, 0 to 1; below 0 it swells.</summary>
    internal float Sunk;
    /// <summary>It has clicked while it was held, so letting it go is no further click.</summary>
    internal bool ClickedHeld;
    /// <summary>By a pointer or by its key.</summary>
    public bool Held { get; internal set; }

    /// <summary>The one whose press or click is being answered.</summary>
    public static Button? Answering { get; private set; }

    /// <summary>The last click of all. A pointer's has a place: its double may fall on what came there.</summary>
    static (Button? Button, double Time, Vector2 Place) last;

    bool keyed, unseen;

    internal override bool IsDrawn => true;
    internal override bool TakesPress => true;
    internal bool HeldByKey => keyed;
    internal bool Usable => CanClick && Enabled;

    public bool Answers
    {
        get
        {
            for (var above = Object.Parent; above is not null; above = above.Parent)
                if (above.Get<Panel>() is { Closing: true }) return false;
            return Usable;
        }
    }

    /// <summary>Keys that walk stand on it now, as long as it is shown in their window.</summary>
    public void TakeKeys() => Focus.GoTo(this);

    /// <summary>Who presses the tab of an open page by key wants to get into it: keys go on at its first button.</summary>
    public static void LeadInto(SceneObject page)
    {
        if (!Input.UsesKeys && !Input.UsesPad) return;
        List<Button> inside = [];
        page.AllBelow(inside);
        inside.Find(static b => b.Object.Active && b.Answers)?.TakeKeys();
    }

    public void Animate(float delta, float realDelta)
    {
        float way = Held ? 1 : 0;
        if (Sunk != way) Sunk = Math.Clamp(way, Sunk - realDelta / SinkSeconds, Sunk + realDelta / SinkSeconds);
    }

    /// <summary>Shows and tells that the next press counts.</summary>
    internal void Swell()
    {
        Sunk = -SwellSteps;
        Soundless?.Invoke();
    }

    /// <summary>Whoever presses decides now: how long he holds it doesn't count. Takes when it came under the key that presses it.</summary>
    internal void GoDown(double since = double.MinValue)
    {
        Held = true;
        ClickedHeld = false;
        bool again = last.Button == this || Widgets.Pointer is { } pointer && Vector2.Distance(pointer.Start, last.Place) < Widgets.Slack;
        unseen = Clock.RealTime - (again ? Math.Max(last.Time, since) : since) is >= 0 and < Glance;
        if (!Spends || !unseen) Answer(Press);
    }

    /// <summary>A click, whoever it comes from.</summary>
    public void Tap()
    {
        if (Click.IsEmpty || Spends && unseen || ClickedHeld) return;
        RaiseClick();
    }

    /// <summary>A click without a release. False when letting go wouldn't click either.</summary>
    internal bool ClickHeld()
    {
        if (!Answers || !Widgets.IsHolding(this)) return false;
        bool byKey = keyed;
        ClickedHeld = true;
        RaiseClick();
        // the click may have hidden and shown it
        if (this && Object.Active) (Held, keyed) = (true, byKey);
        return true;
    }

    void RaiseClick()
    {
        last = (this, Clock.RealTime, Widgets.Pointer is { } pointer ? pointer.Start : new(float.NaN));
        long asked = Audio.Asked;
        Answer(Click);
        if (Audio.Asked == asked) Soundless?.Invoke();
    }

    void Answer(Handlers what)
    {
        var outer = Answering;
        Answering = this;
        try { what.Call(Object); }
        finally { Answering = outer; }
    }

    /// <summary>For a button with a key of its own: while it is held, all is as under a finger. What lies over the button keeps the key off too.</summary>
    public void HearKey(bool wentDown, bool held)
    {
        if (keyed && !held)
        {
            keyed = Held = false;
            Release.Call(Object);
            if (this && Answers && Object.Active) Tap();
        }
        else if (wentDown && !Held && Answers && Widgets.CenterOf(this) is var at && Widgets.At(at.X, at.Y) == this)
        {
            keyed = true;
            GoDown();
        }
    }

    public override void Hidden()
    {
        Sunk = 0;
        Held = keyed = false;
    }
}
