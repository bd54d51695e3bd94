using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Solid things that belong to a window.</summary>
[Agreed]
public sealed class MeshUi_WinCtl : Component;
