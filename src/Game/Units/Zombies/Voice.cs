using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What one hears of a zombie before one sees it: its own sound now and then and before it strikes, louder the nearer it is.</summary>
public sealed class Voice : Component, INamesContent
{
    const float Hearing = 7, Silence = 1.6f;

    /// <summary>Only one speaks at a time, so that a crowd never drones.</summary>
    static double spokeAt = -Silence;

    /// <summary>Name of a recipe below content/sounds.</summary>
    public string Recipe = "Voice_Dead";
    /// <summary>Seconds between two sounds, more or less.</summary>
    public float Pause = 7;

    UnitBase? unit;
    double at;
    bool struck;

    /// <summary>In play it is silent.</summary>
    public string? Unresolved() => Content.IsChecked && !Content.Exists($"sounds/{Recipe}.sound")
        ? $"no sound \"{Recipe}\"{Spelling.Hint(Recipe, Content.Names("sounds", ".sound"))} in content/sounds"
        : null;

    public override void Created() => unit = Object.GetAbove<UnitBase>();

    public override void Shown() => at = Clock.Time + Rng.Float(0.2f, Pause);

    public override void Step()
    {
        if (!unit) return;
        if (unit.bAttack && !struck) at = Clock.Time;
        struck = unit.bAttack;
        if (Clock.Time < at) return;
        var manager = Manager.Instance;
        var player = manager.sc_Player;
        if (!manager.isGamePlay() || !player || unit.MainState is UNITACTION.death or UNITACTION.sleep) return;
        float near = 1 - Info.FastDistance(Object.Position, player.Tm.Position) / Hearing;
        if (near <= 0 || Math.Abs(Clock.Time - spokeAt) < Silence) return;
        at = Clock.Time + Pause * Rng.Float(0.6f, 1.4f);
        spokeAt = Clock.Time;
        Sound.Instance.Say(Recipe, 0.25f + 0.75f * near);
    }
}
