using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What every player of this machine shares: its language, its screen and its keys.</summary>
public sealed partial class Option_View
{
    public Label Label_Language = null!;
    public SceneObject go_Language = null!, go_Keys = null!;
    /// <summary>Each language in its own words.</summary>
    public Label[] Label_Language_List = [];
    public Button[] img_btn_Language = [];
    /// <summary>0 off, 1 on.</summary>
    public SceneObject[] go_Label_FullScreen = [];

    /// <summary>A key of the window changes it too.</summary>
    public override void Step() => Info.SceneObjectArray_Active(Window.FullScreen ? 1 : 0, go_Label_FullScreen);

    public void btn_Language()
    {
        OpenList(go_Language);
        if (go_Language.On) img_btn_Language[Manager.Instance.Text_LanguageNum].TakeKeys();
    }

    /// <summary>Texts are written when they are shown, so all are shown anew.</summary>
    public void btn_Language_Change(SceneObject _go)
    {
        Session.Speak(Info.GetSceneObjectNametoNum(_go.Name));
        if (Manager.Instance.sc_Menu) Manager.Instance.sc_Menu.ui_Language_Update();
        Object.Replay();
        go_Language.On = true;
    }

    void ui_Language_Update()
    {
        int language = Manager.Instance.Text_LanguageNum;
        Label_Language.Text = Label_Language_List[language].Text;
        for (int i = 0; i < img_btn_Language.Length; i++) Label_Language_List[i].Tint = img_btn_Language[i].Tint = i == language ? Color.White : off;
    }

    public void btn_FullScreen() => Window.FullScreen = !Window.FullScreen;

    public void btn_Keys() => go_Keys.On = true;

    public void btn_Keys_Close() => go_Keys.On = false;
}
