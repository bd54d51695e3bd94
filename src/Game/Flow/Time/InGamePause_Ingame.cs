using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The pause of a stage, where the player can also choose how finely the world is drawn, and look up a key that he has forgotten.</summary>
public sealed class InGamePause_Ingame : InGamePause
{
    public SceneObject go_GriphicLv = null!, go_Keys = null!;
    public SceneObject[] go_Label_GriphicLv = [];
    public Label[] Label_GriphicLv_Bg = [];
    public Button[] img_btn_GriphicLv_Bg = [];

    public override void Shown()
    {
        go_GriphicLv.On = go_Keys.On = false;
        GriphicLv_Update();
        ShowLesson(false);
    }

    public override void Hidden() => ShowLesson(true);

    /// <summary>A lesson that waits behind the pause would look out at its sides.</summary>
    static void ShowLesson(bool state)
    {
        if (Manager.Instance.sc_Tuto is not { } tuto || !tuto) return;
        foreach (var hint in tuto.go_TutoList)
            if (hint && hint.Get<Panel>() is { } panel) panel.Alpha = state ? 1 : 0;
    }

    public void btn_Keys() => go_Keys.On = true;

    public void btn_Keys_Close() => go_Keys.On = false;

    public void btn_GriphicLv() => go_GriphicLv.On = !go_GriphicLv.On;

    /// <summary>The names of the buttons count from -2.</summary>
    public void btn_GriphicLv_Chage(SceneObject _go)
    {
        _go.Replay();
        csKey.SetInt(csKey.PP_GRIPHICLV, Info.GetSceneObjectNametoNum(_go.Name) + 2);
        GriphicLv_Update();
    }

    public void GriphicLv_Update() => Option_View.ShowLevel(go_Label_GriphicLv, Label_GriphicLv_Bg, img_btn_GriphicLv_Bg);
}
