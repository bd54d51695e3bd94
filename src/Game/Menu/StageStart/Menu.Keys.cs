using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The map without a pointer: arrows or the gamepad's cross walk from marker to marker, Enter or A starts the stage.
/// Up and down lead on to the buttons around the map; the back key, or a pointer, leads back.</summary>
public sealed partial class Menu
{
    const float RepeatAfter = 0.4f, RepeatEvery = 0.16f;

    /// <summary>Hints at the keys that hold only while the arrows walk on the map.</summary>
    public SceneObject[] go_MapKeys = [];
    /// <summary>On the button that opens the options.</summary>
    public Android_BackKey btn_Options = null!;

    /// <summary>`waits` while a direction is held that led through something else: it counts from its next press.</summary>
    bool walks, waits;
    float nextWalk;

    /// <summary>The back key opens the options when it has nothing to close or to leave. Whatever lies over the map, and in whatever order it came, is first.</summary>
    void run_BackKey()
    {
        bool isMap = go_ui_Menu.Active && bStageClickState && !leaves && !go_ui_Menu.Get<Panel>()!.Walk;
        btn_Options.Hears = isMap && Game.Android_Back.Count == (btn_Options.Hears ? 1 : 0);
    }

    void run_Keys()
    {
        bool open = Select_MeshStage && bStageClickState && go_ui_Menu.Active && Game.GetMode() != EnumList.MENU.Loading;
        var buttons = go_ui_Menu.Get<Panel>()!;
        // who comes back from a window goes on where he opened it
        buttons.Walk &= (open || !go_ui_Menu.Active) && (Input.UsesKeys || Input.UsesPad) && !Input.Back;
        foreach (var hint in go_MapKeys) hint.On = open && !buttons.Walk;
        var way = Input.Way;
        bool start = Input.WentDown(InputAction.Confirm);
        if (way == Vector2.Zero) walks = waits = false;
        if (!open || buttons.Walk) waits = way != Vector2.Zero;
        if (!open || buttons.Walk || way == Vector2.Zero && !start) return;
        if (IsCovered)
        {
            waits = true;
            return;
        }
        if (start)
        {
            Sound.Instance.Play(Sound.SOUNDMENU.StageSelect);
            btn_GamePlayStart();
            return;
        }
        if (waits) return;
        nextWalk -= Clock.RealDelta;
        if (walks && nextWalk > 0) return;
        nextWalk = walks ? RepeatEvery : RepeatAfter;
        walks = true;
        if (Neighbour(way) is not { } next)
        {
            buttons.Walk = way.Y != 0;
            // the map may show another part of the town, as after the start
            if (way.X != 0 && !sc_TouchCamera.bCameraMove) GoTo(Select_MeshStage!);
            // where the hint at this key stands
            if (way.Y < 0) go_btn_MenuList[0].Get<Button>()!.TakeKeys();
            return;
        }
        Sound.Instance.Play(Sound.SOUNDMENU.StageSelect);
        SetStage(next);
    }

    /// <summary>A window lies over the map when something takes presses in its middle.</summary>
    static bool IsCovered => Widgets.At(Screen.Width / 2f, Screen.Height / 2f);

    bool IsMapFree => bStageClickState && go_ui_Menu.Active && !leaves && !IsCovered;

    /// <summary>The nearest open marker in this direction; what lies aside counts as farther away.</summary>
    Menu_MeshStageNum? Neighbour(Vector2 way)
    {
        Menu_MeshStageNum? best = null;
        float least = float.MaxValue;
        Vector3 from = Select_MeshStage!.Object.Position;
        foreach (var marker in Markers)
        {
            if (marker == Select_MeshStage || marker.GroupNum != CurrentGroupNum || marker.StageNum > Game.GetMaxStageNum(marker.GroupNum)) continue;
            Vector3 step = marker.Object.Position - from;
            float along = step.X * way.X + step.Y * way.Y, aside = MathF.Abs(step.X * way.Y - step.Y * way.X);
            if (along < 0.1f || aside > along * 3 || along + aside * 2 >= least) continue;
            (best, least) = (marker, along + aside * 2);
        }
        return best;
    }
}
