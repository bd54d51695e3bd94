using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The jump button forgives: a press just before the landing counts at the landing, one just behind a ledge as if made on it.</summary>
public partial class UnitPlayer
{
    const float EarlyPress = 0.12f, LatePress = 0.1f;

    float earlyPress, sinceFloor = float.PositiveInfinity;

    private protected override void JumpInAir()
    {
        if (sinceFloor < LatePress) JumpFromFloor();
        else earlyPress = EarlyPress;
    }

    void run_JumpPatience()
    {
        bool stands = MainState is UNITACTION.idle or UNITACTION.run && GetPosition_Y() <= FallEndPosY + 0.02f;
        if (stands) sinceFloor = 0;
        else if (MainState == UNITACTION.fall) sinceFloor += Clock.Delta;
        else sinceFloor = float.PositiveInfinity;
        if (earlyPress <= 0) return;
        earlyPress -= Clock.Delta;
        if (!stands) return;
        earlyPress = 0;
        if (!MeetsCeiling()) JumpFromFloor();
    }
}
