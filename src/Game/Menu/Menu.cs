using Nightward.Engine;

namespace Nightward.Game;

/// The controller of the menu scene.
public sealed partial class Menu : Component
{
    public SceneObject go_ui_Menu = null!, go_UiRoot = null!, go_UiPauseRoot = null!, go_ScreenBlack = null!;
    public Camera MenuUi_Camera = null!, MenuRay_Camera = null!, MenuCutscene_Camera = null!;
    public TouchCamera sc_TouchCamera = null!;
    public ui_Shake shake_MenuUi = null!;
    public Menu_MeshStageNum[] MeshStageNum = [];
    public Store_View sc_Store_View = null!;
    public Rune_View sc_Rune_View = null!;
    public Rank_View sc_Rank_View = null!;
    public Quest_View sc_Quest_View = null!;
    public Costume_View sc_Costume_View = null!;
    public Quest_Mission_MiniWin sc_QuestMini = null!;
    public ct_CutsceneList sc_ct_CutsceneList = null!;
    /// The stage that is chosen on the map.
    [NotAuthored] public int CurrentNum = -1, CurrentGroupNum = -1;

    /// How many stages with a scene come before this place of the stage list.
    public static int GetPlayStageSceneNum(int stageNum, int group)
    {
        var types = Manager.Instance.Info_StageType.Type;
        int scene = 0;
        for (int i = Math.Min(stageNum, types.Count) - 1; i >= 0; i--)
            if (types[i] == Menu_MeshStageNum.TYPE.Stage) scene++;
        return scene;
    }

    public void ModeChange(EnumList.MENU menu) { }
    public void OnGamePlay() => throw new NotImplementedException();
    public void btn_GamePlayStart() => throw new NotImplementedException();
    public void ShowBtnSceneClose() { }
    public void ShowBtnSceneEnding() { }
    public void ShowCutscene(int cutsceneNum, int group) { }
    public void ShowCutscene_StartScene() { }
    public void ShowError(EnumList.ERROR error) { }

    public void ui_Goods_Update() { }
    public void ui_StageKeyCount_Update() { }
    public void ui_btn_Active_Update() { }
    public void Alarm_Quest() { }
    public void OnShake(float time, float power) => shake_MenuUi.OnShake(time, power);
    public void QuestMission_Check() { }
    public void LocalPush_Init() { }

    public void btn_Quest_Open() => throw new NotImplementedException();
    public void btn_Quest_Open_Challenge() => throw new NotImplementedException();
    public void btn_Rank_Open() => throw new NotImplementedException();
    public void btn_Nickname_View_Open() => throw new NotImplementedException();
}
