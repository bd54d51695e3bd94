namespace Nightward.Engine;

/// <summary>Holds a group of widgets together. It lies as a whole before or behind its neighbours, by its depth;
/// its alpha counts for all of it, and it can clip that to its box.</summary>
public class Panel : Widget
{
    [Authored] public bool Clip { get; set; }

    /// <summary>Arrow keys and gamepad move between its buttons while no other such panel lies above it.</summary>
    [Authored] public bool Walk { get; set; }

    /// <summary>It opens by itself, while the player does something else. Who used no keys yet hasn't seen where they stand in it: the first one only shows it.</summary>
    [Authored] public bool Unasked { get; set; }

    /// <summary>It is on its way out: until it is hidden its buttons keep their look and take nothing, not even the release of a held one.</summary>
    public bool Closing { get; set; }

    /// <summary>The mouse presses what lies behind it. Keys go on pressing its buttons.</summary>
    public bool LetsMouseThrough { get; set; }

    public override void Hidden() => Closing = false;
}
