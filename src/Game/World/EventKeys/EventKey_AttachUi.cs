using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The same for who stands near: the shows stop when he leaves and begin anew when he comes back.</summary>
public sealed partial class EventKey_AttachUi : EventKey_PlayShow
{
    const float Near = 2;

    /// <summary>Goes for good when the first show starts.</summary>
    public SceneObject? go_AttachUi;

    public override void Shown() => Init();

    public override void Step() => run_Check();

    public override void run_Check()
    {
        var manager = Manager.Instance;
        if (!manager.sc_Player) return;
        if (manager.sc_Player.GetDist(Object.Position.X) >= Near)
        {
            if (State != -1) ShowStop();
            State = -1;
            return;
        }
        int value = EventKey.Get_Int();
        if (value == State) return;
        HideUi();
        Play(value == 1, null);
        State = EventKey.Get_Int();
    }

    public override void Play_True_Ing_Show()
    {
        HideUi();
        if (bShow_True_Ing) base.Play_True_Ing_Show();
    }

    public override void Play_False_Ing_Show()
    {
        HideUi();
        if (bShow_False_Ing) base.Play_False_Ing_Show();
    }

    void HideUi()
    {
        if (go_AttachUi) go_AttachUi.On = false;
        go_AttachUi = null;
    }
}
