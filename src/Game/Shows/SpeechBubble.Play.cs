using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Where a line is shown while one plays: it covers nobody.</summary>
public sealed partial class SpeechBubble
{
    const float LongestTail = 36;

    bool inPlay;
    /// <summary>How far it has gone up to be above all heads. It doesn't come down again: it would go up and down with each who passes.</summary>
    float rise;
    /// <summary>So far it would go for who speaks alone.</summary>
    float ownRise;

    /// <summary>Where others have sent it up, its tail reaches down to who speaks.</summary>
    float Longer => 1 + Math.Clamp(rise - ownRise, 0, LongestTail) / TailLength;

    /// <summary>Above everybody who stands under it, with his health bar.</summary>
    void RiseOverHeads(KeepClear own)
    {
        const float Time = 0.08f, WithBar = 26, Bare = 10;
        if (!inPlay || Type != EnumList.FOLLOWTYPE.Target) return;
        var game = Manager.Instance;
        var (low, high) = own.Corners(this);
        float to = 0;
        ownRise = rise;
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
        // who stands on a floor above has nothing to do with it, nor who flies past
        if (!unit.Object.Active || foot.Y > AttachPos.Y || unit.isJump()) return 0;
        Vector3 at = GetAttacPos(foot), top = GetAttacPos(foot + new Vector3(unit.Size.X / 2, unit.Size.Y, 0));
        float half = top.X - at.X + Beside * Object.Scale.X;
        float way = at.X + half < low.X || at.X - half > high.X ? 0 : Math.Clamp((top.Y - low.Y) / Object.Scale.Y + room, 0, Most);
        if (Tm_Target && unit.GetTm(EnumList.BIP.Head) == Tm_Target) ownRise = way;
        return way;
    }

    /// <summary>From its upper edge to the face over its left end.</summary>
    void PointUp()
    {
        const float Edges = 13, Left = 34;
        if (!inPlay) return;
        Img_Tail!.Object.LocalPosition = new(Left - Img_SpeechBubbleBg.Width / 2, Img_SpeechBubbleBg.Height - Edges, 0);
        Img_Tail.Object.LocalRotation = Turn.Degrees(0, 0, 180);
        if (straight.Length > 0) Img_Tail.Image = straight;
    }
}
