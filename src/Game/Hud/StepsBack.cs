using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A part of the display over a stage that goes while what matters more has its room there. Nothing else sends it away: for who walks behind it only its ground is see-through.</summary>
public sealed class StepsBack : Component
{
    const float Seconds = 0.3f;

    /// <summary>It goes for a mission, and not for a boss.</summary>
    public bool ForMission;

    float alpha = 1;

    public override void Shown() => Get<Panel>()!.Alpha = alpha = MakesRoom ? 0 : 1;

    public override void Step()
    {
        float to = MakesRoom ? 0 : 1;
        if (alpha == to) return;
        float step = Clock.RealDelta / Seconds;
        Get<Panel>()!.Alpha = alpha = to < alpha ? MathF.Max(alpha - step, to) : MathF.Min(alpha + step, to);
    }

    bool MakesRoom => Manager.Instance.Display is { } display && (ForMission ? display.TellsOfMission : display.TellsOfBoss || Manager.Instance.sc_BossName is { HoldsRow: true });
}
