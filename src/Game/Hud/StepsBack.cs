using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The parts of the display over a stage that matter least: each goes while somebody of the dead is behind it, high up, and while a boss has
/// his display there. All else stays as solid as it is: pale, neither of the two could be read. What it covers, its `KeepClear` tells.</summary>
public sealed class StepsBack : Component
{
    const float Seconds = 0.3f, NewsTime = 2;
    const float Chest = 0.6f;

    /// <summary>It goes only where a mission needs its room, and nobody behind it sends it away.</summary>
    public bool OnlyForRoom;

    float alpha = 1, news;

    /// <summary>Something has changed on it, and is seen for a moment.</summary>
    internal void ShowNews() => news = NewsTime;

    public override void Shown() => Get<Panel>()!.Alpha = alpha = 1;

    public override void Step()
    {
        // a boss's name stands there, and would be covered
        bool waits = !OnlyForRoom && Manager.Instance.sc_BossName is { HoldsRow: true };
        if (!waits) news -= Clock.Delta;
        float to = waits || news <= 0 && (MakesRoom || !OnlyForRoom && HidesSomebody()) ? 0 : 1;
        if (alpha == to) return;
        float step = Clock.RealDelta / Seconds;
        Get<Panel>()!.Alpha = alpha = to < alpha ? MathF.Max(alpha - step, to) : MathF.Min(alpha + step, to);
    }

    bool MakesRoom => Manager.Instance.Display is { } display && (OnlyForRoom ? display.TellsOfMission : display.TellsOfBoss);

    bool HidesSomebody() => Get<KeepClear>() is { } covers && covers.Corners() is var (low, high) && HidesSomebody(low, high);

    /// <summary>Whether one of the dead is behind this part of the interface with his chest, or with what is over it up to this part of his height. Who walks on the floor above only reaches it with a tall hat, and of others
    /// only the feet are in the picture.</summary>
    internal static bool HidesSomebody(Vector3 low, Vector3 high, float upTo = Chest)
    {
        var game = Manager.Instance;
        if (!game.HasCameras) return false;
        for (int i = 0; i < game.GetZombieCount(); i++)
        {
            var zombie = game.GetZombie(i);
            if (!zombie.isLife() || !zombie.Object.Active) continue;
            Vector3 foot = zombie.Tm.Position, at = game.GetInGameWorldPosToUiPos(foot), head = game.GetInGameWorldPosToUiPos(foot + new Vector3(zombie.Size.X / 2, zombie.Size.Y, 0));
            float half = head.X - at.X;
            if (at.X + half > low.X && at.X - half < high.X && Blend.Lerp(at.Y, head.Y, upTo) > low.Y && Blend.Lerp(at.Y, head.Y, Chest) < high.Y) return true;
        }
        return false;
    }
}
