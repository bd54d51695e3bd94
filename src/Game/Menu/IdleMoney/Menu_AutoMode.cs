using Nightward.Engine;

namespace Nightward.Game;

/// The place of the gunner while he earns money.
public sealed class Menu_AutoMode : Component;
