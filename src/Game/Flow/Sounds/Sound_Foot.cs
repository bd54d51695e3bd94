using Nightward.Engine;

namespace Nightward.Game;

/// <summary>On a figure whose run clips call it at each footfall.</summary>
public sealed class Sound_Foot : Component
{
    public bool SoundActive;

    public void OnSoundFoot()
    {
        var manager = Manager.Instance;
        if (SoundActive && manager.isGamePlay()) Sound.Instance.Play(manager.GetFootSound());
    }
}
