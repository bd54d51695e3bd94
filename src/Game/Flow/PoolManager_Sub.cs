using Nightward.Engine;

namespace Nightward.Game;

/// The extra pools of one stage.
public sealed partial class PoolManager_Sub : Component;
