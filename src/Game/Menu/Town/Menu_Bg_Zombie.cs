using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One of the dead in the background.</summary>
[Agreed]
public sealed class Menu_Bg_Zombie : Component;
