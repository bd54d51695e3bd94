using Nightward.Engine;

namespace Nightward.Game;

/// Marks the place of a summary of all tables; it has no fields of its own.
public sealed class Nightward2_TotalData : DataAsset;
