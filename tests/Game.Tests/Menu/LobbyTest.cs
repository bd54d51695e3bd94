using Nightward.Engine;

namespace Nightward.Game.Tests;

/// A typical player on the map.
[Trait("Speed", "Slow")]
public abstract class LobbyTest : IDisposable
{
    private protected readonly GameRun game = new();

    protected LobbyTest(int stage, bool developer = false)
    {
        if (developer)
        {
            game.Quit();
            game.Start(developer);
        }
        GameRun.Tap("btn_Login_SetDeviceId");
        ReachMenu();
        Visit(stage);
    }

    protected static Manager Manager => Manager.Instance;
    protected static Data_Manager Data => Data_Manager.Instance;
    protected static Menu Menu => Manager.sc_Menu!;

    protected static int Of(EnumList.BASEINFOTYPE counter) => Manager.GetBaseInfo(counter);

    protected static void Visit(int stage)
    {
        Assert.True(StageVisit.EnterMenu(stage));
        GameRun.Run(1);
    }

    protected static void ReachMenu()
    {
        GameRun.Until(() => Scenes.Current == "1_Menu" && Manager.GetMode() == EnumList.MENU.Map, 60, "the menu");
        GameRun.Run(1);
    }

    protected void Restart()
    {
        game.Quit();
        game.Start();
        ReachMenu();
    }

    protected static void Press(Key key) => GameRun.Hit(key, held: 0.05f, after: 0.05f);

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }
}
