using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A spot of a stage that a bubble points at. The bubble is borrowed from the icons.</summary>
public sealed class Hint : Component
{
    const int None = -1;

    public SceneObject go_Hint = null!, tm_UiPos = null!, tm_HintPoint = null!;
    [NotAuthored] public ui_Hint? sc_ui_Hint;
    [NotAuthored] public int UiNum = None;

    public void Show()
    {
        go_Hint.On = true;
        if (Manager.Instance.Icons is not { sc_Hint_List.Count: > 0 } icons) return;
        sc_ui_Hint = icons.ShowIconHint(UiNum, out UiNum);
        sc_ui_Hint.Active(true);
        sc_ui_Hint.Init(tm_UiPos, tm_HintPoint);
    }

    public void Hide()
    {
        UiNum = None;
        if (sc_ui_Hint) sc_ui_Hint.Active(false);
        sc_ui_Hint = null;
        go_Hint.On = false;
    }
}
