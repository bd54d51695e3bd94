using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A part of the display over a stage that turns to glass while somebody of the dead walks behind it, on an upper floor. What it covers, its `KeepClear` tells.</summary>
public sealed class StepsBack : Component
{
    const float Glass = 0.36f, Seconds = 0.3f;

    float alpha = 1;

    public override void Shown() => Get<Panel>()!.Alpha = alpha = 1;

    public override void Step()
    {
        float to = HidesSomebody() ? Glass : 1;
        if (alpha == to) return;
        float step = Clock.RealDelta * (1 - Glass) / Seconds;
        Get<Panel>()!.Alpha = alpha = to < alpha ? MathF.Max(alpha - step, to) : MathF.Min(alpha + step, to);
    }

    bool HidesSomebody()
    {
        var game = Manager.Instance;
        if (!game.HasCameras || Get<KeepClear>() is not { } covers) return false;
        var (low, high) = covers.Corners();
        for (int i = 0; i < game.GetZombieCount(); i++)
        {
            var zombie = game.GetZombie(i);
            if (!zombie.isLife() || !zombie.Object.Active) continue;
            Vector3 foot = zombie.Tm.Position, at = game.GetInGameWorldPosToUiPos(foot), head = game.GetInGameWorldPosToUiPos(foot + new Vector3(zombie.Size.X / 2, zombie.Size.Y, 0));
            float half = head.X - at.X;
            if (at.X + half > low.X && at.X - half < high.X && head.Y > low.Y && at.Y < high.Y) return true;
        }
        return false;
    }
}
