namespace Nightward.Engine;

/// <summary>A camera's filter that is run several times: into a working picture, `Repeats` times from one such picture into the next, and back.
/// The working pictures have the world's size, halved `Halvings` times; `Smooth` reads between their pixels.</summary>
public readonly record struct FilterPasses(int Halvings, int Repeats, bool Smooth);
