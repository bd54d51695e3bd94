using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The window in which the player leaves his account. His saves stay; settings begin anew.</summary>
public sealed class Logout : Component
{
    const int Chat = 0, UnsavedText = 382;

    /// <summary>The menu's own roots.</summary>
    public SceneObject?[] go_Hide = [];
    /// <summary>The question; it changes when the service lacks some of the progress.</summary>
    public Label? Message;

    bool warned;

    public override void Shown() => warned = false;

    public void btn_Logout()
    {
        Manager.Instance.SaveCounters();
        if (!warned && !BackEnd_Manager.Instance.SendAll() && Message)
        {
            warned = true;
            Message.Text = SystemText(UnsavedText);
            return;
        }
        if (Manager.Instance.sc_Menu) Manager.Instance.sc_Menu.Enabled = false;
        foreach (SceneObject? o in go_Hide)
            if (o) o.On = false;
        var server = BackEnd_Manager.Instance;
        if (Manager.IsSwitchedOn(Chat)) server.LeaveChannel();
        StopAll();
        foreach (AttachUi widget in World.All<AttachUi>()) widget.Object.On = false;
        Manager.Instance.Mode_Loading(true);
        if (csKey.GetInt(csKey.PP_LOGIN_PLATFORM) == csKey.PLATFORM_GAMES) Games_Login.Logout();
        server.Logout();
        Manager.Instance.TimeScale_Init();
        Later(0.5f, OnLogOut);
    }

    public void OnLogOut()
    {
        csKey.DeleteAll();
        csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_NONE);
        Manager.StartAnew();
    }
}
