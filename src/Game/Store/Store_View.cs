using Nightward.Engine;

namespace Nightward.Game;

/// The shop window.
public sealed partial class Store_View : Component
{
    /// What the two kinds of free box cost in blue stones.
    public const int FreePrice = 10, FreeLvHeightPrice = 30;

    public void Open(Delegate_Void _closeEvent) => throw new NotImplementedException();
    public void ui_Money_Update() { }
    public void Show_Alarm_Lack() { }
    public bool Alarm_Tap_Exchange_Money_Update() => false;
    public bool Pachage_Costume_DeadLine() => false;
}
