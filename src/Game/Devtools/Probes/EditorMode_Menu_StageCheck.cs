using Nightward.Engine;

namespace Nightward.Game;

/// Marks the place where the markers of the map are checked. It does nothing.
public sealed class EditorMode_Menu_StageCheck : Component;
