using Nightward.Engine;

namespace Nightward.Game;

/// The equipment that a figure wears on its bones.
public sealed partial class ItemAttach : Component;
