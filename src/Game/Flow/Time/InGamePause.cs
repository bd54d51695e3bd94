using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Stops a stage while it is shown. In the menu it is the root of the options, and time goes on.</summary>
public class InGamePause : Component
{
    public enum TYPE { Game, Menu }

    static readonly Color off = new(0.5f, 0.5f, 0.5f);
    const float OffScale = 0.8f;

    public TYPE Type;
    public Blur? sc_Blur;
    public Material? Mtl_MenuBlur;
    /// <summary>0 the screen's own interface, 1 that of the pause.</summary>
    public SceneObject[] go_UiRoot = [];
    public SceneObject? go_win_Ingame_Exit;
    /// <summary>0 music, 1 effects.</summary>
    public Sprite[] img_SoundLine = [], img_btn_Sound = [];
    public SceneObject go_btn_Bgm = null!, go_btn_Sound = null!;
    public SceneObject tm_Scale_Bgm = null!, tm_Scale_Sound = null!;
    public SceneObject? go_btn_GoMenu, go_BlackScreen;
    /// <summary>For developers, with the name of the build mode.</summary>
    public SceneObject? go_Developer;
    public Label? Label_Test_GameMode;

    /// <summary>A scripted scene had put the screen's own interface away.</summary>
    bool wasBare;

    public override void Step()
    {
        if (Input.Back && Manager.Instance.GetAndoid_Back()) Manager.Instance.OnAndroid_Back();
    }

    public void UiRoot_Change(bool _state)
    {
        if (go_UiRoot.Length < 2) return;
        go_UiRoot[0].On = !_state;
        go_UiRoot[1].On = _state;
    }

    public void btn_Open_Game()
    {
        var manager = Manager.Instance;
        if (manager.sc_Ui_InGameInfo) manager.sc_Ui_InGameInfo.Hide_Fade_OutandIn();
        manager.HoldTime();
        if (!Object.On) wasBare = go_UiRoot is [{ On: false }, ..];
        Object.On = true;
        if (go_win_Ingame_Exit) go_win_Ingame_Exit.On = false;
        if (go_BlackScreen) go_BlackScreen.On = false;
        if (go_btn_GoMenu) go_btn_GoMenu.On = true;
        Open();
    }

    public void btn_Open_Menu() => Open();

    public void Open()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Blur_Active(true);
        UiRoot_Change(true);
        ui_BgmColor_Update(Sound.Instance.GetBgmActive());
        ui_SoundColor_Update(Sound.Instance.GetSoundActive());
        if (go_Developer) go_Developer.On = Session.Developer;
        ui_GameMode_Update();
    }

    void Close()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Blur_Active(false);
        UiRoot_Change(false);
        Manager.Instance.ReleaseTime();
    }

    public void btn_Play()
    {
        Close();
        if (wasBare) go_UiRoot[0].On = false;
        Object.On = false;
        Manager.Instance.SetEffectCameraActive(true);
    }

    public void btn_Exit_Menu() => Close();

    public void btn_win_IngameExit_Open()
    {
        if (go_win_Ingame_Exit) go_win_Ingame_Exit.On = true;
    }

    public void btn_win_IngameExit_Close()
    {
        if (go_win_Ingame_Exit) go_win_Ingame_Exit.On = false;
    }

    public void btn_ShowBlackScreen()
    {
        if (go_btn_GoMenu) go_btn_GoMenu.On = false;
        if (go_BlackScreen) go_BlackScreen.On = true;
    }

    /// <summary>Gives the stage up. Stars that it had given are not celebrated.</summary>
    public void btn_Exit_Game()
    {
        Close();
        var manager = Manager.Instance;
        manager.TimeScale_Init();
        manager.SetGamePlayActive(false);
        manager.btn_GoMenu();
        manager.SetObtainStar(false);
    }

    public void Blur_Active(bool _state)
    {
        if (Type == TYPE.Menu) Mtl_MenuBlur?.Set("_AllBlur", _state ? 1 : 0);
        else if (sc_Blur) sc_Blur.Enabled = _state;
    }

    public void btn_Bgm()
    {
        bool state = !Sound.Instance.GetBgmActive();
        ui_BgmColor_Update(state);
        Sound.Instance.SetBgmActive(state);
        // whoever came here without music has the track of another place in mind, or none
        Sound.Instance.Bgm(Type == TYPE.Menu ? Sound.BGMLIST.Menu : Sound.BGMLIST.Bettle);
        Sound.Instance.SaveBgmActive(state);
        go_btn_Bgm.Replay();
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
    }

    public void btn_Sound()
    {
        bool state = !Sound.Instance.GetSoundActive();
        ui_SoundColor_Update(state);
        Sound.Instance.SetSoundActive(state);
        Sound.Instance.SaveSoundActive(state);
        go_btn_Sound.Replay();
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
    }

    public void ui_BgmColor_Update(bool _state) => ShowSwitch(0, tm_Scale_Bgm, _state);
    public void ui_SoundColor_Update(bool _state) => ShowSwitch(1, tm_Scale_Sound, _state);

    void ShowSwitch(int n, SceneObject size, bool state)
    {
        Color color = state ? Color.White : off;
        if (n < img_SoundLine.Length) img_SoundLine[n].Tint = color;
        if (n < img_btn_Sound.Length) img_btn_Sound[n].Tint = color;
        size.LocalScale = new(state ? 1 : OffScale);
    }

    public void EDITOR_btn_GameModeChnage()
    {
        if (!Session.Developer) return;
        int mode = csKey.GetInt(csKey.PP_GAMEMODE) + 1;
        csKey.SetInt(csKey.PP_GAMEMODE, mode > (int)csKey.GAMEMODE.Showcase ? 0 : mode);
        ui_GameMode_Update();
    }

    void ui_GameMode_Update()
    {
        if (Label_Test_GameMode) Label_Test_GameMode.Text = ((csKey.GAMEMODE)csKey.GetInt(csKey.PP_GAMEMODE)).ToString();
    }

    public void btn_Test_Complete()
    {
        if (!Session.Developer) return;
        btn_Play();
        var manager = Manager.Instance;
        for (int star = 0; star < 3; star++) manager.AddStar(star);
        manager.StageComplete(0);
    }
}
