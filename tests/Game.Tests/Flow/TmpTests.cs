using Nightward.Engine;
namespace Nightward.Game.Tests;
public sealed class TmpTests
{
    [Fact] public void T()
    {
        var w = new StreamWriter("/tmp/flow/log.txt");
        Log.Written = w.WriteLine;
        var game = new GameRun();
        GameRun.Tap("btn_Login_SetDeviceId");
        GameRun.Until(() => Scenes.Current == "1_Menu", 60, "the menu");
        GameRun.Run(1);
        game.Dispose();
        Log.Written = null; w.Dispose();
    }
}
