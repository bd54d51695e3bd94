using Nightward.Engine;

namespace Nightward.Game;

/// The window with missions, quests and challenges.
public sealed partial class Quest_View : Component
{
    public Quest_Mission sc_Mission = null!;
    public Quest_Challenge sc_Challenge = null!;

    public void Open(Delegate_Void _closeEvent, int _openTapNum) => throw new NotImplementedException();
    public bool Alarm_Complete(int tab) => false;
}
