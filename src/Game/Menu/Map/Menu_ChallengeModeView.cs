using Nightward.Engine;

namespace Nightward.Game;

/// What the map shows in challenge mode.
public sealed class Menu_ChallengeModeView : Component;
