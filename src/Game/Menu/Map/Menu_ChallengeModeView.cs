using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the map shows in challenge mode.</summary>
[Agreed]
public sealed class Menu_ChallengeModeView : Component;
