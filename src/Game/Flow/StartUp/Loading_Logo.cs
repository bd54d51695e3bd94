using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The first scene: the logos of those who made the game.</summary>
public sealed class Loading_Logo : Component
{
    public Sprite img_Log_Brightwell = null!, img_Log_Backend = null!;
    [NotAuthored] public float LogoTime;

    public override void Created() => Loading.FadeLogos(0, img_Log_Brightwell, img_Log_Backend);

    public override void Started()
    {
        Manager.ScreenSize_Note();
        Manager.ScreenSize_Apply();
    }

    public override void Step()
    {
        LogoTime = Loading.NextLogoTime(LogoTime);
        Loading.FadeLogos(LogoTime, img_Log_Brightwell, img_Log_Backend);
        // a game that can't open its data folder would take its player for a new one
        if (LogoTime > Loading.LogoSeconds && !Storage.IsAwaited) Scenes.Load("0_Loading");
    }
}
