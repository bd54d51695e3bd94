using Nightward.Engine;

namespace Nightward.Game;

/// The controller of the menu scene.
public sealed partial class Menu : Component;
