using Nightward.Engine;

namespace Nightward.Game;

/// The window with the rune sockets.
public sealed partial class Rune_View : Component
{
    public void btn_Open(Delegate_Void closeEvent) => throw new NotImplementedException();
    public bool Alarm_RuneView() => false;
    public bool Alarm_RuneUpgrade() => false;
}
