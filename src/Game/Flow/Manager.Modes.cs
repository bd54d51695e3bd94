using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The mode decides which cameras and interface roots are shown.</summary>
public sealed partial class Manager
{
    const float MapCameraSize = 1.5f, SaveDelay = 5;
    internal const int WorldCamera = 0, UiCamera = 1, GameRoot = 0, BagRoot = 2, SkillRoot = 3;

    /// <summary>Everything off while the login page shows.</summary>
    public void Login() => ModeChange(EnumList.MENU.Login);

    public EnumList.MENU GetMode() => Mode;

    public void ModeChange(EnumList.MENU _mode)
    {
        PayMoneyToCome();
        // the stage has ended later in the frame in which he paused
        if (sc_InGamePause && sc_InGamePause.Object.On && _mode is EnumList.MENU.YouDie or EnumList.MENU.Logo or EnumList.MENU.StageComplete) sc_InGamePause.btn_Play();
        Mode = _mode;
        if (_mode == EnumList.MENU.Bag_GamePlay) HoldTime(TimeHolder.Bag);
        else ReleaseTime(TimeHolder.Bag);
        Storage.Delay = _mode == EnumList.MENU.GamePlay ? SaveDelay : 0;
        foreach (Camera camera in go_Camera)
            if (camera) camera.Object.On = false;
        HideAll(go_Ui);
        HideAll(go_UiRoot);
        switch (_mode)
        {
            case EnumList.MENU.Map:
                SetWorldSize(MapCameraSize);
                ShowCamera(UiCamera);
                Show(go_UiRoot, GameRoot);
                IconsActive(true);
                break;
            case EnumList.MENU.GamePlay:
                SetWorldSize(Info.CameraSize);
                ShowCamera(WorldCamera);
                ShowCamera(UiCamera);
                Show(go_UiRoot, GameRoot);
                Show(go_Ui, 0);
                IconsActive(true);
                break;
            case EnumList.MENU.StageComplete or EnumList.MENU.YouDie or EnumList.MENU.Logo:
                ShowCamera(WorldCamera);
                ShowCamera(UiCamera);
                Show(go_UiRoot, GameRoot);
                IconsActive(false);
                break;
            case EnumList.MENU.Bag_GamePlay:
                ShowCamera(WorldCamera);
                ShowCamera(UiCamera);
                Show(go_UiRoot, BagRoot);
                break;
            case EnumList.MENU.Bag_Menu: Show(go_UiRoot, BagRoot); break;
            case EnumList.MENU.Skill: Show(go_UiRoot, SkillRoot); break;
        }
    }

    /// <summary>For windows that fill the menu's screen: true holds the menu still, false gives it back.</summary>
    public void Mode_Loading(bool _state)
    {
        if (!_state) Mode = OldMode;
        else if (Mode != EnumList.MENU.Loading)
        {
            OldMode = Mode;
            Mode = EnumList.MENU.Loading;
        }
    }

    public void Ui_Active(int _num, bool _state)
    {
        if (_num < go_Ui.Length && go_Ui[_num]) go_Ui[_num].On = _state;
    }

    public void SetEffectCameraActive(bool _state)
    {
        foreach (SceneObject camera in go_EffectCamera)
            if (camera) camera.On = _state;
    }

    void SetWorldSize(float size)
    {
        if (go_Camera.Length > WorldCamera && go_Camera[WorldCamera]) go_Camera[WorldCamera].Size = size;
    }

    void ShowCamera(int n)
    {
        if (n < go_Camera.Length && go_Camera[n]) go_Camera[n].Object.On = true;
    }

    static void Show(SceneObject[] list, int n)
    {
        if (n < list.Length && list[n]) list[n].On = true;
    }

    static void HideAll(SceneObject[] list)
    {
        foreach (SceneObject o in list)
            if (o) o.On = false;
    }

    void IconsActive(bool state)
    {
        if (sc_IconList) sc_IconList.Active(state);
    }
}
