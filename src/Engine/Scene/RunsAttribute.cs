namespace Nightward.Engine;

/// <summary>The place of a component's steps within a phase of the frame: lower runs earlier.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RunsAttribute : Attribute
{
    public const int First = 0, Controls = 1, Units = 2, Map = 1, Cameras = 2, Lights = 3, Attached = 4, Rest = 5;

    public int Step { get; set; } = Rest;
    public int Late { get; set; } = Rest;
}
