using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Time that goes on at its own pace while the game is slowed or paused.</summary>
public static class RealTime
{
    public static float deltaTime => Clock.RealDelta;
    public static float time => (float)Clock.RealTime;
}
