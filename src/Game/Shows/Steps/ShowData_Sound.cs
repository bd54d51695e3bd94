using Nightward.Engine;

namespace Nightward.Game;

/// Plays a sound.
public sealed class ShowData_Sound : ShowStep
{
    public Sound.SOUNDMENU SoundFx;
    public bool PlayerDist_Check = true;
}
