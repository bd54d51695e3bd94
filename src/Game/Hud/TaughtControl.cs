using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A frame around the real control that a lesson is about, in whatever shape the player sees it.</summary>
public sealed class TaughtControl : Component, IAnimated
{
    const float Gap = 12;

    public Sprite Lit = null!;
    /// <summary>The lesson's own.</summary>
    public KeyHint KeyHint = null!;
    /// <summary>The control's key once more, or the frame would lie over it.</summary>
    public KeyHint? Cap;

    public void Animate(float delta, float realDelta)
    {
        if (Manager.Instance.Display is not { } display || !display.sc_KeyRow.Find(KeyHint.Key, out var place, out var size))
        {
            Lit.Object.On = false;
            if (Cap) Cap.Object.On = false;
            return;
        }
        Lit.Object.On = true;
        Lit.Image = size.X == size.Y ? "Ring" : "Selection";
        (Lit.Width, Lit.Height) = (size.X + Gap, size.Y + Gap);
        Lit.Object.Position = place.Position;
        if (!Cap) return;
        var covered = place.GetBelow<KeyHint>();
        Cap.Object.On = covered;
        if (covered) (Cap.Action, Cap.Object.Position) = (KeyHint.Action, covered.Object.Position);
    }
}
