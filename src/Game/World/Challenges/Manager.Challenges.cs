using Nightward.Engine;

namespace Nightward.Game;

public sealed partial class Manager
{
    public SceneObject? go_ChallengeWon;

    public void ShowChallengeWon()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.UnLock);
        if (go_ChallengeWon) go_ChallengeWon.Replay();
    }
}
