using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One socket of the rune window. Its number stands after the @ of its name.</summary>
public sealed class Rune_Socket : Component
{
    const float ShowsAgain = 0.7f, ChangeEnds = 0.8f;

    public SceneObject go_Main = null!, tm_MeshUipos = null!, go_Lock = null!, go_Check = null!, go_fx = null!, go_Alarm = null!, go_fx_Change = null!;
    /// <summary>In use, and not.</summary>
    public SceneObject[] go_img_Bg = null!;
    public Sprite img_Bg = null!;
    public Label Label_Lv = null!;

    [NotAuthored] public Delegate_Void_SetInt? event_Click;
    [NotAuthored] public float ChangeFx_Time;
    [NotAuthored] public bool bChangeFx;

    int Number => Info.GetSceneObjectNametoNum(Object.Name);

    public override void Step()
    {
        if (bChangeFx) run_FxChange_Update();
    }

    public void SetEvent(Delegate_Void_SetInt _event) => event_Click = _event;

    public void btn_Select() => event_Click?.Invoke(Number);

    /// <summary>Its colour whirls before the new one shows.</summary>
    public void OnFxChangeActive(bool state)
    {
        (bChangeFx, ChangeFx_Time) = (state, 0);
        go_Main.On = !state;
        go_fx_Change.On = state;
    }

    void run_FxChange_Update()
    {
        ChangeFx_Time += Clock.Delta;
        go_Main.On = ChangeFx_Time > ShowsAgain;
        if (ChangeFx_Time <= ChangeEnds) return;
        OnFxChangeActive(false);
        go_fx.Replay();
        if (Number == 0) Sound.Instance.Play(Sound.SOUNDMENU.Rune);
    }
}
