using System.Globalization;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// What goes on in the game, for scripts and bots.
public static class GameState
{
    public static string Mode => Manager.Living is { } game ? game.Mode.ToString() : "";

    public static string ToJson(int fps)
    {
        var game = Manager.Living;
        var player = game is not null && game.sc_Player ? game.sc_Player : null;
        var data = game is not null && World.First<Data_Manager>() is { } found ? found : null;
        var at = player ? player.Object.Position : default;
        return string.Create(CultureInfo.InvariantCulture,
            $$"""{"scene":"{{Scenes.Current}}","mode":"{{Mode}}","playing":{{(game is { bGamePlay: true } ? "true" : "false")}},"time":{{Clock.RealTime:0.###}},"x":{{at.X:0.###}},"y":{{at.Y:0.###}},"hp":{{player?.h_CurrentHp ?? 0}},"hpMax":{{player?.Hp ?? 0}},"zombies":{{game?.GetZombieCount() ?? 0}},"money":{{Record(data, BASEINFOTYPE.Money)}},"cash":{{Record(data, BASEINFOTYPE.CashCount)}},"stars":{{Stars(game, data)}},"stage":{{(data is null ? 0 : game!.GetCurrentStageNum())}},"fps":{{fps}}}""");
    }

    static int Record(Data_Manager? data, BASEINFOTYPE kind) => data?.basedata[(int)kind] ?? 0;

    /// Stars of the stage that is played or selected.
    static int Stars(Manager? game, Data_Manager? data) =>
        game is null || data is null ? 0 : Info.GetStar_bool(data.GetStageStar(game.GetGroupNum(), game.GetCurrentStageNum())).Count(star => star);
}
