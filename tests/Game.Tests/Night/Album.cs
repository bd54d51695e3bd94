using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game.Tests;

/// <summary>Takes pictures of a night while it is played, for whoever wants to see what the player saw. No other frame is drawn.
/// A name tells the order, the stage that is chosen or played, the place, the seconds there, and what the player presses next.</summary>
sealed class Album : IDisposable
{
    const float OfPlay = 4, OfFilms = 2;

    readonly string folder;
    string place = "", buttons = "";
    double came, next;
    int count;

    public Album(string folder)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        Window.Open(1280, 720, "Nightward", devices: false);
        Loop.Draw = null;
        GameRun.Watcher = Look;
    }

    public void Dispose()
    {
        GameRun.Watcher = null;
        Window.Close();
    }

    void Look()
    {
        string now = Place(out float every);
        if (now != place) (place, came, next) = (now, Clock.RealTime, Clock.RealTime + every / 4);
        if (Pressed() is { } press)
        {
            string shown = string.Join(' ', World.All<Button>().Select(button => button.Object.Name));
            if (shown != buttons) Take("-" + press);
            buttons = shown;
        }
        else if (Clock.RealTime >= next) Take("");
        else return;
        next = Clock.RealTime + every;
    }

    static string? Pressed() =>
        Input.Pointers.FirstOrDefault(pointer => pointer.WentDown) is { Position: var at } ? Widgets.At(at.X, Screen.Height - at.Y)?.Object.Name
        : Input.WentDown(Key.Escape) ? "back" : null;

    void Take(string press) => Window.Shot(Path.Combine(folder, $"{++count:0000}-{place}-{Clock.RealTime - came:000}s{press}.jpg"));

    static string Place(out float every)
    {
        every = OfFilms;
        if (Manager.Living is not { } game || !BackEnd_Manager.Instance.Init_End) return "start";
        string mode = game.GetMode().ToString();
        if (World.First<FilmFrame>()) mode = "Film";
        else if (game.GetMode() != MENU.Loading) every = OfPlay;
        if (game.isGamePlay() && game.ZombieList.Exists(zombie => zombie.bBoss)) mode = "Boss";
        int group = game.GetGroupNum();
        return $"{(group == 1 ? "hell" : "stage")}{Menu.GetPlayStageSceneNum(game.GetCurrentStageNum(), group):00}-{mode}";
    }
}
