using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>While keys or a gamepad play, a slim row takes the place of the stick and the buttons, which only a hand needs. A
/// finger brings them back, and the mouse once the keys rest. They go on working unseen: a key presses the very same control.</summary>
public sealed class KeyRow : Component, IAnimated
{
    const float Gap = 19, Margin = 14, FadeSeconds = 0.15f;
    /// <summary>How far up the row goes while saving fails, which a strip at the picture's foot tells.</summary>
    internal const float OverWarning = 15;
    /// <summary>How far the mouse has to go at once to be meant, in interface units, and how much of that is forgotten in a second.</summary>
    const float Nudge = 60, Calm = 120;
    /// <summary>Who walks by keys and clicks on a button now and then keeps the buttons: seconds without the pointer until keys hide them.</summary>
    const float Rest = 1.5f;
    /// <summary>Seconds without a key until the mouse is a hand on the controls again, and not the trigger of who walks by keys. Shots
    /// prolong them, but no further than this: who hit a key by accident has only the mouse.</summary>
    const float KeysRest = 3, MostRest = 6;
    /// <summary>Seconds for which a moved mouse is seen beside the row: it may be on its way to the pause button.</summary>
    const float Pointing = 2;

    /// <summary>Everything for hands, and the row.</summary>
    public Panel Controls = null!, Row = null!;
    public Sprite RowPlate = null!;
    /// <summary>Beside the row, so that it moves nothing as it comes and goes.</summary>
    public WayKey Way = null!;
    /// <summary>How high each of them reaches above the picture's lower edge.</summary>
    public float ControlsHeight = 198, RowHeight = 62;

    readonly List<KeyHint> hints = [];
    readonly List<RowKey> keys = [];
    Vector2 mouse;
    float way, rest, pointing, sinceKey, sinceShot;
    /// <summary>Some key was pressed since the pointer was used last.</summary>
    bool keyed;
    bool clicked, walked;

    /// <summary>The controls are there, and not the row.</summary>
    public bool Hands { get; private set; } = true;

    /// <summary>Since the game began he has pressed the controls themselves, and never walked by keys or gamepad.</summary>
    internal bool MouseAlone => clicked && !walked;

    /// <summary>Interface units at the picture's foot in which the floor can't be seen.</summary>
    public float Height => Hands ? ControlsHeight : RowHeight;

    /// <summary>Where the player sees this part of a control.</summary>
    public SceneObject SeenPlace(SceneObject part)
    {
        if (Hands) return part;
        foreach (var key in keys)
            if (key.Shows(part)) return key.Object;
        return part;
    }

    /// <summary>Where the player sees the control that this key presses, and how large. False while it isn't there.</summary>
    public bool Find(Key key, out SceneObject place, out Vector2 size)
    {
        (place, size) = (Object, default);
        if (!Hands)
        {
            if (Way.Shows(key))
            {
                (place, size) = (Way.Object, new(Way.Plate.Width, Way.Plate.Height));
                return true;
            }
            if (keys.Find(listed => listed.Cap.Key == key && listed.Stands) is not { } shown) return false;
            (place, size) = (shown.Object, new(shown.Width, RowPlate.Height));
        }
        else
        {
            if (hints.Find(hint => hint.Key == key && hint.Object.Active) is not { } hint || hint.Object.GetAbove<Button>() is not { } button) return false;
            (place, size) = (button.Object, new(button.Width, button.Height));
        }
        return true;
    }

    public override void Started()
    {
        Controls.Object.AllBelow(hints);
        foreach (var hint in hints.OrderBy(hint => hint.Object.Position.X))
        {
            // everybody knows how to walk
            if (hint.Object.Parent!.Get<Ctl_Button>() is not { Moves: false } control) continue;
            var key = Content.Template("windows/Hud/RowKey")!.Copy(Row.Object).Get<RowKey>()!;
            key.Follow(control.Object, hint);
            keys.Add(key);
        }
    }

    public override void Shown()
    {
        // a click on "Start" is no hand on the controls: who played by keys goes on so, as does who has used nothing yet
        Hands &= Input.UsesPointer;
        (mouse, way, rest, pointing, sinceKey, keyed) = (Input.Mouse, 0, 0, 0, MostRest, false);
        Controls.Alpha = Hands ? 1 : 0;
    }

    public override void Hidden() => Window.HidesMouse = false;

    public override void Step()
    {
        float moved = Vector2.Distance(Input.Mouse, mouse) * Interface.Height / Screen.Height;
        mouse = Input.Mouse;
        way = Math.Max(way - Calm * Clock.RealDelta, 0) + moved;
        pointing -= Clock.RealDelta;
        NoteKeys();
        if (way > Nudge)
        {
            (way, pointing) = (0, Pointing);
            if (!PlaysByKeys) (Hands, keyed) = (true, false);
        }
        if (IsPressed()) (Hands, keyed, rest, clicked) = (true, false, Rest, true);
        rest -= Clock.RealDelta;
        if (keyed && rest <= 0) Hands = false;
        Controls.LetsMouseThrough = Row.LetsMouseThrough = !Hands && PlaysByKeys;
        Window.HidesMouse = !Hands && pointing <= 0;
    }

    bool PlaysByKeys => sinceKey < MostRest && sinceShot < KeysRest;

    void NoteKeys()
    {
        sinceKey += Clock.RealDelta;
        sinceShot += Clock.RealDelta;
        walked |= MoveKeys.Left || MoveKeys.Right;
        if (Input.AnyKey) (keyed, sinceKey, sinceShot) = (true, 0, 0);
        else if (PlaysByKeys && Input.AnyPointer) sinceShot = 0;
    }

    /// <summary>A click into the stage is a shot, and brings no controls.</summary>
    static bool IsPressed()
    {
        var pointers = Input.Pointers;
        for (int i = 0; i < pointers.Count; i++)
            if (pointers[i].Taken) return true;
        return false;
    }

    public void Animate(float delta, float realDelta)
    {
        Controls.Alpha = Math.Clamp(Controls.Alpha + (Hands ? realDelta : -realDelta) / FadeSeconds, 0, 1);
        Row.Alpha = 1 - Controls.Alpha;
        Row.Object.On = Row.Alpha > 0;
        if (Row.Object.On) LineUp();
    }

    void LineUp()
    {
        Row.Object.LocalPosition = new(0, SaveWarning.IsInPlay ? OverWarning : 0, 0);
        float length = -Gap;
        foreach (var key in keys)
        {
            key.Object.On = key.Stands;
            if (!key.Stands) continue;
            key.Copy();
            length += key.Width + Gap;
        }
        float at = -length / 2;
        foreach (var key in keys)
        {
            if (!key.Stands) continue;
            key.Object.LocalPosition = new(at + key.Width / 2, 0, 0);
            at += key.Width + Gap;
        }
        RowPlate.Object.On = length > 0;
        RowPlate.Width = length + 2 * Margin;
        Way.Copy(-RowPlate.Width / 2 - Margin);
    }
}
