using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The scene that a stage opens with, once in a player's life. It can be left at any moment, and always gives the stage back as it was.</summary>
public sealed class Opening : Component
{
    /// <summary>Display groups of the stage: its controls, and the frame of a scripted scene.</summary>
    const int Controls = 0, Frame = 1;
    const float CameraReturn = 0.6f, FirstSteps = 0.5f;
    const int WorldCamera = 0;

    /// <summary>What plays: it is shown for as long as the scene lasts, and its components start with it.</summary>
    public SceneObject Scene = null!;
    /// <summary>Seconds.</summary>
    public float Length = 10;
    /// <summary>Story event key that is set when the scene is over, or was seen before: it asks him to run. Who has run on by then may have the next lesson before him.</summary>
    public EventKey_Check? Over;
    /// <summary>How much of the stage is in the picture, compared with the whole one.</summary>
    public float Closer = 0.76f;

    float time, share, freedAt;
    bool runs, ended;

    static Manager Game => Manager.Instance;

    public override void Step()
    {
        // who pauses before it gets his controls back first, and the scene puts them away
        if (!Game.isGamePlay() || Clock.Scale == 0) return;
        if (!runs) Begin();
        else if (!ended && (time += Clock.Delta) > Length) End();
        if (runs) run_Camera();
    }

    /// <summary>Somebody leaves the stage meanwhile: the gunner has to act again in the next one.</summary>
    public override void Hidden()
    {
        if (runs && !ended && Manager.Living is { } game && game.sc_Player && game.sc_Player.sc_ShowPlay is { } shows) shows.Enabled = true;
    }

    /// <summary>Comes near, and back again at the end.</summary>
    void run_Camera()
    {
        share += ((ended ? 0 : 1) - share) * (1 - MathF.Exp(-3 * Clock.Delta));
        if (ended && share < 0.008f)
        {
            share = 0;
            Enabled = false;
            if (MathF.Abs(Game.GetPlayerPosX() - freedAt) < FirstSteps) Over?.Set(true);
        }
        if (Game.go_Camera.Length > WorldCamera && Game.go_Camera[WorldCamera].Get<FightFocus>() is { } focus) focus.Film(Closer, share);
    }

    void Begin()
    {
        Enabled = runs = !FileSaveLoad.GetTuto(TUTOLIST.Prologue);
        if (!runs)
        {
            Over?.Set(true);
            return;
        }
        Game.SetCtlActive(false);
        Game.Display?.Hide_Fade_OutandIn();   // else the rest of the stage's name would follow the scene
        Game.Ui_Active(Controls, false);
        Game.Ui_Active(Frame, true);
        if (Game.go_Ui.Length > Frame && Game.go_Ui[Frame].Get<FilmFrame>() is { } frame) frame.SetSkip(End, true);
        Scene.On = true;
    }

    public void End()
    {
        if (!runs || ended) return;
        ended = true;
        Scene.On = false;
        Game.PlayTime = 0;   // watching isn't playing
        FileSaveLoad.SetTuto(TUTOLIST.Prologue, true);
        if (Game.Icons is { } icons) icons.HideSpeech_All();
        if (Game.sc_Camera) Game.sc_Camera.OnCameraOffSet(0, 0, CameraReturn);
        Game.Ui_Active(Frame, false);
        Game.Ui_Active(Controls, true);
        Game.SetCtlActive(true);
        if (Game.Gunner.sc_ShowPlay is { } shows) shows.Enabled = true;
        Game.Gunner.SetUpdateActive(true);
        Game.Gunner.OnShowPlay("idle01", true);
        freedAt = Game.GetPlayerPosX();
    }
}
