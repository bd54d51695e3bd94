using Nightward.Engine;

namespace Nightward.Game;

/// The small store that opens when something is short.
public sealed partial class Store_Mini : Component;
