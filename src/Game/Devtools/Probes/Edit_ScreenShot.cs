using Nightward.Engine;

namespace Nightward.Game;

/// Marks an object that is set up for a picture. It does nothing.
public sealed class Edit_ScreenShot : Component;
