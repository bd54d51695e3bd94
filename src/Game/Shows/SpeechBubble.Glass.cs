using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>How a line is shown while one plays: nothing of it is brighter than the fight, and it covers nobody.</summary>
public sealed partial class SpeechBubble
{
    const float PaperLetters = 24, GlassLetters = 27, ThreadWidth = 20, ThreadLength = 27;

    string paper = "", paperTail = "";
    Vector2 tailSize;
    bool isGlass;
    /// <summary>How far it has gone up to be above all heads. It doesn't come down again: it would go up and down with each who passes.</summary>
    float rise;

    void TakeLook() => TakeLook(Manager.Instance.isGamePlay());

    void TakeLook(bool glass)
    {
        if (!Img_Glass || !Img_Tail) return;
        if (paper.Length == 0) (paper, paperTail, tailSize) = (Img_SpeechBubbleBg.Image, Img_Tail.Image, new(Img_Tail.Width, Img_Tail.Height));
        isGlass = glass;
        Img_Glass.Object.On = glass;
        Img_SpeechBubbleBg.Image = glass ? "" : paper;
        Label_Speech.Size = glass ? GlassLetters : PaperLetters;
        Img_Tail.Image = glass ? "BubbleThread" : paperTail;
        (Img_Tail.Width, Img_Tail.Height) = glass ? (ThreadWidth, ThreadLength) : (tailSize.X, tailSize.Y);
        Img_Tail.Pivot = new(0.5f, glass ? 1 : 0.5f);
    }

    /// <summary>The glass stays dark, and a colour is seen in the letters.</summary>
    bool PaintGlass(Color color)
    {
        const float Pale = 0.45f;
        if (!isGlass) return false;
        Img_Tail!.Tint = Color.White;
        Label_Speech.Tint = new(Blend.Lerp(color.R, 1, Pale), Blend.Lerp(color.G, 1, Pale), Blend.Lerp(color.B, 1, Pale));
        return true;
    }

    /// <summary>Above everybody who stands under it, with his health bar.</summary>
    void RiseOverHeads(KeepClear own)
    {
        const float Time = 0.08f, WithBar = 42, Bare = 18;
        if (!isGlass || Type != EnumList.FOLLOWTYPE.Target) return;
        var game = Manager.Instance;
        var (low, high) = own.Corners(this);
        float to = 0;
        foreach (var zombie in game.ZombieList)
            if (zombie.isLife() && !zombie.bBoss) to = MathF.Max(to, WayOver(zombie, WithBar, low, high));
        foreach (var human in game.sc_NpcList) to = MathF.Max(to, WayOver(human, WithBar, low, high));
        if (game.sc_Player) to = MathF.Max(to, WayOver(game.Gunner, Bare, low, high));
        if (to > rise) rise = ShowTime <= Clock.Delta * 2 ? to : Blend.Lerp(to, rise, MathF.Exp(-Clock.Delta / Time));
        Object.LocalPosition += new Vector3(0, rise, 0);
        Snap(Object);
    }

    float WayOver(UnitBase unit, float room, Vector3 low, Vector3 high)
    {
        const float Beside = 12, Most = 150;
        Vector3 foot = unit.Tm.Position;
        // who stands on a floor above has nothing to do with it
        if (!unit.Object.Active || foot.Y > AttachPos.Y) return 0;
        Vector3 at = GetAttacPos(foot), top = GetAttacPos(foot + new Vector3(unit.Size.X / 2, unit.Size.Y, 0));
        float half = top.X - at.X + Beside * Object.Scale.X;
        return at.X + half < low.X || at.X - half > high.X ? 0 : Math.Clamp((top.Y - low.Y) / Object.Scale.Y + room, 0, Most);
    }

    /// <summary>From its upper edge to the face over its left end.</summary>
    void PointUp()
    {
        const float Edge = 2, Left = 30;
        if (!isGlass) return;
        Img_Tail!.Object.LocalPosition = new(Left - Img_SpeechBubbleBg.Width / 2, Img_SpeechBubbleBg.Height + Edge, 0);
        Img_Tail.Object.LocalRotation = Turn.Degrees(0, 0, 180);
    }

    /// <summary>From the lower edge of the glass towards who speaks.</summary>
    bool HangThread(float reach, float aside)
    {
        const float Edge = 16, MostTurn = 50;
        if (!isGlass) return false;
        float x = Math.Clamp(aside, -reach, reach), way = float.RadiansToDegrees(MathF.Atan2(aside - x, ThreadLength + rise / 2));
        Img_Tail!.Object.LocalPosition = new(x, Edge, 0);
        Img_Tail.Object.LocalRotation = Turn.Degrees(0, 0, Math.Clamp(way, -MostTurn, MostTurn));
        return true;
    }
}
