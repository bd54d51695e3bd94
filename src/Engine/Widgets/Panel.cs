namespace Nightward.Engine;

/// Holds a group of widgets together: its alpha and depth count for everything below it, and it can clip that to its box.
public class Panel : Widget
{
    [Authored] public bool Clip { get; set; }
}
