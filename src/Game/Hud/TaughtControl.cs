using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A frame around the real control that a lesson is about, in whatever shape the player sees it.</summary>
public sealed class TaughtControl : Component, IAnimated
{
    const float Gap = 12;

    public Sprite Lit = null!;
    /// <summary>The lesson's own.</summary>
    public KeyHint KeyHint = null!;

    public void Animate(float delta, float realDelta)
    {
        if (Manager.Instance.Display is not { } display || !display.sc_KeyRow.Find(KeyHint.Key, out var place, out var size))
        {
            Lit.Object.On = false;
            return;
        }
        Lit.Object.On = true;
        Lit.Image = size.X == size.Y ? "Ring" : "Selection";
        (Lit.Width, Lit.Height) = (size.X + Gap, size.Y + Gap);
        Lit.Object.Position = place.Position;
    }
}
