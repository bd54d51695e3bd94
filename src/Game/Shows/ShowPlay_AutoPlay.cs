using Nightward.Engine;

namespace Nightward.Game;

/// Plays a copy of its show whenever it is shown.
public sealed partial class ShowPlay_AutoPlay : Component
{
    public Info_ShowInfo ShowInfo = null!;
    public ShowPlay? sc_ShowPlay;
}
