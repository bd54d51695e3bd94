using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The timing game: a press on the spot, and none on the way there, where it would count as a miss.</summary>
sealed class BotTiming(BotKeys keys, List<MiniGame_Timing_Obj> spots)
{
    const float OnSpot = 0.18f, Close = 1.15f;

    /// <summary>A jump counts too, but better a miss than a fall.</summary>
    static readonly Key[] counted = [BotKeys.Gun(0), BotKeys.Gun(1), BotKeys.Hammer];

    /// <summary>He can't fight from here.</summary>
    internal bool IsClose => Distance() < Close;

    internal static bool IsLive(MiniGame_Timing_Obj spot) =>
        !spot.bState && Manager.Instance.GetMiniGameActive(MINIGAME_TYPE.Timing)
            && Manager.Instance.sc_MiniGame_Timing is { } game && game && game.GetMiniGame_TimingNum() == spot.ShowNum;

    /// <summary>After all else has been pressed.</summary>
    internal void Play()
    {
        float distance = Distance();
        if (distance < OnSpot) keys.Tap(BotKeys.Gun(0));
        else if (distance < Close)
            foreach (Key key in counted) keys.Spare(key);
    }

    float Distance()
    {
        float least = float.MaxValue;
        foreach (var spot in spots)
            if (IsLive(spot) && Info.GetFloorNum(spot.Tm.Position.Y) == Manager.Instance.GetPlayerFloorNum())
                least = MathF.Min(least, MathF.Abs(Manager.Instance.Gunner.GetTm_Pos(BIP.Pelvis).X - spot.Tm.Position.X));
        return least;
    }
}
