using System.Numerics;

namespace Nightward.Engine;

/// <summary>The doors through which devices and scripts alike bring input in. It takes effect in the next frame, in the order in which it came.</summary>
public sealed class InputFeed
{
    internal readonly List<InputEvent> Waiting = [];
    internal string Typed = "";
    internal float Turned;

    internal InputFeed() { }

    public void KeyDown(Key key) => Waiting.Add(new(InputEvent.Kind.KeyDown, (int)key));
    public void KeyUp(Key key) => Waiting.Add(new(InputEvent.Kind.KeyUp, (int)key));

    /// <summary>Pixels from the upper left corner.</summary>
    public void PointerDown(int id, float x, float y) => Waiting.Add(new(InputEvent.Kind.PointerDown, id, new(x, y)));
    public void PointerMove(int id, float x, float y) => Waiting.Add(new(InputEvent.Kind.PointerMove, id, new(x, y)));
    public void PointerUp(int id) => Waiting.Add(new(InputEvent.Kind.PointerUp, id));

    /// <summary>Signs for the input box that is being written in.</summary>
    public void Text(string text) => Typed += text;

    /// <summary>Away from the user is positive.</summary>
    public void Wheel(float notches) => Turned += notches;

    internal void Clear()
    {
        Waiting.Clear();
        Typed = "";
        Turned = 0;
    }
}
