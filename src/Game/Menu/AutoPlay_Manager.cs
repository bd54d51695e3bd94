using Nightward.Engine;

namespace Nightward.Game;

/// The gunner earns money while the menu is open.
public sealed partial class AutoPlay_Manager : Component
{
    public void SetActive(bool _state) => Object.On = _state;
}
