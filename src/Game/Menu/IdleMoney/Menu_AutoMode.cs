using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The place of the gunner while he earns money.</summary>
[Agreed]
public sealed class Menu_AutoMode : Component;
