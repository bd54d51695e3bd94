using Nightward.Engine;

namespace Nightward.Game;

/// Plays a sound.
public sealed partial class ShowData_Sound
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public Sound.SOUNDMENU SoundFx;
    public float StartTime, EndTime;
    public bool PlayerDist_Check = true;
}
