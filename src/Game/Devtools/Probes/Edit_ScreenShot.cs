using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Marks an object that is set up for a picture. It does nothing.</summary>
[Agreed]
public sealed class Edit_ScreenShot : Component;
