using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Makes a window one of the town's stalls: painted boards, a striped cloth over them, as wide as the widget that it hangs on, and somebody of the night who keeps it.</summary>
public sealed class Awning : Component
{
    const string Greets = "pose_wave";
    const float Widest = 42, Overhang = 8, Above = 20;
    /// <summary>The window's own rim with its line and screws stays free.</summary>
    const float Rim = 15;
    /// <summary>How much of the window's colour its boards have: the night takes the rest.</summary>
    const float Paint = 0.25f;

    static readonly Color cream = new(0.93f, 0.85f, 0.73f), night = new(0.09f, 0.075f, 0.1f);

    /// <summary>The window's own colour; without one there is no cloth.</summary>
    public Color Cloth = Color.Clear;
    /// <summary>Several windows side by side are one stall: each has its painted boards, and one cloth hangs over them all.</summary>
    public bool HasBoards = true, HasCloth = true;
    /// <summary>Where the keeper stands from the middle, and how far it is lifted: some stoop.</summary>
    public float KeeperAt, Lift;
    /// <summary>What the colour throws on the window's head, and one strip of it, which is copied for the others.</summary>
    public Sprite Light = null!, Strip = null!;
    /// <summary>Behind all that the window shows.</summary>
    public Sprite Board = null!;
    /// <summary>Where the keeper leans: it goes from one side of the frame to the other.</summary>
    public Sprite Counter = null!;
    /// <summary>Ends above what the window shows: its keeper leans out there, before the cloth.</summary>
    public Panel Booth = null!;
    /// <summary>The keeper. Without a body there is none.</summary>
    public Figure Who = null!;

    public override void Shown()
    {
        Fit();
        if (Who.Get<FigureAnimator>() is { PlayOnShow: Greets } body) Run(IE_Greet(body));
    }

    /// <summary>Waves once, when the window opens.</summary>
    static IEnumerator<Wait> IE_Greet(FigureAnimator body)
    {
        const float ArmDown = 1.2f;
        yield return Manager.WaitForSecondsIgnoreTimeScale(ArmDown);
        body.Play("idle01", 0, 0.1f);
    }

    public override void Created()
    {
        if (Cloth.A == 0 || Object.GetAbove<Widget>() is not { } window)
        {
            Object.On = false;
            return;
        }
        // what stands beside the stall belongs to it too
        window.Paint = Cloth;
        if (Object.GetAbove<Panel>() is { } all) all.Paint = Cloth;
        float width = window.Width + 2 * Overhang, top = window.Height / 2;
        Light.Tint = Cloth.WithAlpha(0.45f);
        Light.Object.LocalScale = new((window.Width - 8) / Light.Width, 1, 1);
        Light.Object.LocalPosition = new(0, top - 3 - Light.Height / 2, 0);
        (Board.Width, Board.Height, Board.Tint) = (window.Width - 2 * Rim, window.Height - 2 * Rim, new(night.R + Paint * Cloth.R, night.G + Paint * Cloth.G, night.B + Paint * Cloth.B));
        ShowKeeper(window.Width - 2 * Rim, top);
        Light.Object.On = Board.Object.On = HasBoards;
        Strip.Object.On = HasCloth;
        if (!HasCloth) return;
        // the first and the last strip have the window's colour
        int strips = (int)MathF.Ceiling(width / Widest) | 1;
        for (int i = 0; i < strips; i++)
        {
            var strip = i == 0 ? Strip : Strip.Object.Copy(Object).Get<Sprite>()!;
            // a little over the next one, or the window's head would show between two of them
            strip.Width = width / strips + 1;
            strip.Tint = i % 2 == 0 ? Cloth : cream;
            strip.Object.LocalPosition = new((i + 0.5f) * width / strips - width / 2, top + Above - strip.Height / 2, 0);
        }
    }

    /// <summary>After the window's height has changed: the cloth and the keeper stay at its upper edge, and the boards fill it.</summary>
    public void Fit()
    {
        if (Cloth.A == 0 || Object.GetAbove<Widget>() is not { } window) return;
        float higher = (window.Height - 2 * Rim - Board.Height) / 2;
        Board.Height += 2 * higher;
        Object.LocalPosition += new Vector3(0, higher, 0);
        Board.Object.LocalPosition -= new Vector3(0, higher, 0);
    }

    void ShowKeeper(float inside, float top)
    {
        if (Who.Body.Length == 0) return;
        Counter.Width = inside;
        Counter.Object.LocalPosition = new(0, top - 73, 0);
        Counter.Object.On = true;
        Booth.Object.LocalPosition = new(KeeperAt, top - 74 + Booth.Height / 2, 0);
        Who.Object.LocalPosition += new Vector3(0, Lift, 0);
        // the dead only look
        if (Who.Get<FigureAnimator>() is { } body && body.Has(Greets)) body.PlayOnShow = Greets;
        Booth.Object.On = true;
    }
}
