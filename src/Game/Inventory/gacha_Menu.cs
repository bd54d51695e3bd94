using Nightward.Engine;

namespace Nightward.Game;

/// Shows what a box held.
public sealed partial class gacha_Menu : Component
{
    public void Show() => throw new NotImplementedException();
    public void btn_Close() => Object.On = false;
}
