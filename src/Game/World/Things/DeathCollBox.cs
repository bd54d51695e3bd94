using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Kills every zombie that touches it while it is on.</summary>
public sealed partial class DeathCollBox : StrikeBox
{
    public override void Step() => run_CollCheck();

    public void run_CollCheck()
    {
        ShowTime += Clock.Delta;
        if (ShowTime > EndTime) Active(false);
        else KillZombies();
    }
}
