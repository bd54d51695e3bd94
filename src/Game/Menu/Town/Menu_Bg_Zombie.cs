using Nightward.Engine;

namespace Nightward.Game;

/// One of the dead in the background.
public sealed class Menu_Bg_Zombie : Component;
