using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What a box of the ground is made of, as far as shots can tell.</summary>
public sealed class Surface : Component
{
    /// <summary>The effect of a shot that meets it.</summary>
    public string Struck = "fx_weapon0_hit";
}
