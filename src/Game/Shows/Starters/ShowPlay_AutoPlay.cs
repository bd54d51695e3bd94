using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Plays its show from the start whenever it is shown.</summary>
public sealed class ShowPlay_AutoPlay : Component
{
    public Info_ShowInfo ShowInfo = null!;
    public ShowPlay? sc_ShowPlay;

    public override void Shown()
    {
        if (!sc_ShowPlay) sc_ShowPlay = Get<ShowPlay>();
        if (!sc_ShowPlay) return;
        sc_ShowPlay.ShowStop(false);
        sc_ShowPlay.OnShowPlay(ShowInfo);
    }
}
