using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks the place of a summary of all tables; it has no fields of its own.</summary>
[Agreed]
public sealed class Nightward2_TotalData : DataAsset;
