using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What goes on in the game, for scripts and bots.</summary>
public static class GameState
{
    public static string Mode => Manager.Living is { } game ? game.Mode.ToString() : "";

    public static string ToJson(int fps)
    {
        var game = Manager.Living;
        var player = game && game.sc_Player ? game.sc_Player : null;
        var data = game ? World.First<Data_Manager>() : null;
        var at = player ? player.Object.Position : default;
        var (health, most) = player ? (player.h_CurrentHp, player.Hp) : default;
        FormattableString[] members =
        [
            $"\"scene\":\"{Scenes.Current}\"", $"\"mode\":\"{Mode}\"", $"\"playing\":{(game && game.bGamePlay ? "true" : "false")}",
            $"\"time\":{Clock.RealTime:0.###}", $"\"x\":{at.X:0.###}", $"\"y\":{at.Y:0.###}",
            $"\"hp\":{health}", $"\"hpMax\":{most}", $"\"zombies\":{(game ? game.GetZombieCount() : 0)}",
            $"\"money\":{Record(data, BASEINFOTYPE.Money)}", $"\"cash\":{Record(data, BASEINFOTYPE.CashCount)}",
            $"\"stars\":{Stars(game, data)}", $"\"stage\":{(data ? game!.GetCurrentStageNum() : 0)}", $"\"fps\":{fps}"
        ];
        return $"{{{string.Join(',', members.Select(FormattableString.Invariant))}}}";
    }

    static int Record(Data_Manager? data, BASEINFOTYPE kind) => data ? data.basedata[(int)kind] : 0;

    /// <summary>Stars of the stage that is played or selected.</summary>
    static int Stars(Manager? game, Data_Manager? data) =>
        game && data ? Info.GetStar_bool(data.GetStageStar(game.GetGroupNum(), game.GetCurrentStageNum())).Count(star => star) : 0;
}
