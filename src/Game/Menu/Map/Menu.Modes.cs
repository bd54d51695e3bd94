using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Normal and hell stages on the same map. The player's choice holds until the program ends.</summary>
public sealed partial class Menu
{
    /// <summary>From this stage on there is a choice.</summary>
    const int ModeStage = 10;

    static readonly int[] modeTexts = [5, 6, 121];

    public SceneObject go_btn_StageModeChange = null!, go_Alarm_Story = null!;
    /// <summary>Where he is, and where the button leads.</summary>
    public Label Label_Mode = null!, Label_OtherMode = null!;
    /// <summary>What the world looks like in each mode, besides its colours.</summary>
    public SceneObject[] go_Mode_MeshUi = null!;
    public Material mtl_Background = null!;
    public Renderer render_Background = null!;
    /// <summary>The colour of the background and that of its fog.</summary>
    public Color[] Color_NormalMode = [Color.White, Color.White], Color_HellMode = [Color.White, Color.White], Color_ChallengeMode = [Color.White, Color.White];
    /// <summary>What replaces the night of the normal stages once the ending has been seen.</summary>
    public SceneObject go_Morning = null!;
    public Color[] Color_Morning = [Color.White, Color.White];

    [NotAuthored] public int CurrentmStageModeNum;
    [NotAuthored] public Material? InstantiateMtl;

    static int StageMode => csKey.GetInt(csKey.PP_STAGEMODE);

    /// <summary>The ending has been watched.</summary>
    bool IsStoryOver => Progress >= MeshStageNum.Length;

    /// <summary>He stands in hell, and has won there what the newest stage of the story asked for.</summary>
    bool StoryGoesOn
    {
        get
        {
            int next = GetPlayStageSceneNum(Progress, 0);
            return StageMode == csKey.STAGEMODE_HELL && !IsStoryOver
                && Menu_HellModeComplete_Check.Missing(next, 0) > Menu_HellModeComplete_Check.Missing(next - 1, 0)
                && GetHellModeComplete_Check(next, GetPlayStageSceneNum(HellProgress, 1));
        }
    }

    public void ui_Mode_Update()
    {
        bool choice = Progress >= ModeStage;
        go_btn_StageModeChange.On = choice;
        go_Alarm_Story.On = StoryGoesOn;
        if (!choice) csKey.SetInt(csKey.PP_STAGEMODE, csKey.STAGEMODE_NORMAL);
        CurrentmStageModeNum = StageMode;
        if (choice && CurrentmStageModeNum < modeTexts.Length)
        {
            Label_Mode.Text = SystemText(modeTexts[CurrentmStageModeNum]);
            Label_OtherMode.Text = $"→ {SystemText(modeTexts[CurrentmStageModeNum == csKey.STAGEMODE_NORMAL ? 1 : 0])}";
        }
        Info.SceneObjectArray_Active(CurrentmStageModeNum, go_Mode_MeshUi);
        Daylight_Update();
        foreach (var marker in Markers)
        {
            marker.OnGroupNum_Update(CurrentmStageModeNum);
            marker.ui_StageMesh_Update();
        }
    }

    public void BackgroundColor_Init()
    {
        InstantiateMtl = mtl_Background.Copy();
        render_Background.Material = InstantiateMtl;
        SetColor(StageMode);
    }

    public void SetColor(int _mode)
    {
        Color[]? colors = _mode switch { 0 => Color_NormalMode, 1 => Color_HellMode, 2 => Color_ChallengeMode, _ => null };
        if (colors is null || InstantiateMtl is null) return;
        InstantiateMtl.Set("_Color", colors[0]);
        InstantiateMtl.Set("_FogColor", colors[1]);
    }

    void Morning_Update()
    {
        if (!IsStoryOver || go_Mode_MeshUi[0] == go_Morning) return;
        go_Mode_MeshUi[0].On = false;
        go_Mode_MeshUi[0] = go_Morning;
        Color_NormalMode = Color_Morning;
        SetColor(StageMode);
        Info.SceneObjectArray_Active(StageMode, go_Mode_MeshUi);
        Daylight_Update();
    }

    public void btn_ModeChange(SceneObject _go)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.StageSelect);
        _go.On = false;
        _go.On = true;
        // what is told about the one mode doesn't stand over the other
        HideTuto();
        int group = 0;
        switch (StageMode)
        {
            case csKey.STAGEMODE_NORMAL:
                sc_HellModeComplete_Check.btn_Close();
                csKey.SetInt(csKey.PP_STAGEMODE, csKey.STAGEMODE_HELL);
                group = 1;
                break;
            case 1 or 2:
                csKey.SetInt(csKey.PP_STAGEMODE, csKey.STAGEMODE_NORMAL);
                break;
        }
        SetColor(group);
        int reached = LastMarker(Game.GetMaxStageNum(group));
        Game.SetCurrentStageNum(reached);
        Game.SetGroupNum(group);
        ui_StageWarning_Init();
        ui_Mode_Update();
        GetStageStar_Update();
        // a new choice, never the second tap that starts
        CurrentNum = -1;
        SetStage(GetMeshStage(reached, group));
        FirstHell_Check();
    }
}
