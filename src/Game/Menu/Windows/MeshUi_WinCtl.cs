using Nightward.Engine;

namespace Nightward.Game;

/// Solid things that belong to a window.
public sealed class MeshUi_WinCtl : Component;
