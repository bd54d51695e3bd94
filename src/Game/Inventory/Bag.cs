using Nightward.Engine;

namespace Nightward.Game;

/// The bag window.
public sealed partial class Bag : Component;
