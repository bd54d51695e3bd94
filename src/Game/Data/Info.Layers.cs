using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The sets of layers that rays ask for.</summary>
public static partial class Info
{
    public static readonly int CollType_Bg = Layers.Mask("BG");
    public static readonly int CollType_Zombie = Layers.Mask("Zombie");
    public static readonly int CollType_Enemy = Layers.Mask("EnemyNpc", "Zombie");
    public static readonly int CollType_CreateLine = Layers.Mask("EnemyNpc", "Zombie", "BG");
    public static readonly int CollType_Hint = Layers.Mask("Hint");
    public static readonly int CollType_Trigger = Layers.Mask("Trigger");
    public static readonly int CollType_CheckBox = Layers.Mask("CheckBox");
    /// <summary>Where the gunner and the humans stand.</summary>
    public static readonly int CollType_IgnoreRay = Layers.Mask("Ignore Raycast");
    public static readonly int Colltype_Human_Zombie = Layers.Mask("Zombie", "Ignore Raycast");
    public static readonly int Colltype_Human_Bg = Layers.Mask("BG", "Ignore Raycast");

    /// <summary>A layer's number, not a set.</summary>
    public static readonly int LayerType_Fx = Layers.Number("FX");
}
