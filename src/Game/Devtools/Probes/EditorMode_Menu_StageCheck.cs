using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks the place where the markers of the map are checked. It does nothing.</summary>
[Agreed]
public sealed class EditorMode_Menu_StageCheck : Component;
