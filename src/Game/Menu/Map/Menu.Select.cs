using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Choosing a stage on the map. Who chooses the chosen one again starts it.</summary>
public sealed partial class Menu
{
    const string MarkerTag = "MENU_STAGENUM";
    const int StageText = 67;

    /// <summary>The chosen stage: its place in the stage list and its group. -1 until the menu has started.</summary>
    [NotAuthored] public int CurrentNum = -1, CurrentGroupNum = -1;
    [NotAuthored] public Menu_MeshStageNum? Select_MeshStage;
    /// <summary>Tells which stage would start, also while its marker is out of sight.</summary>
    public Label Label_ChosenStage = null!, Label_ChosenFilm = null!, Label_Start = null!;
    /// <summary>Tells which film would be shown.</summary>
    public SceneObject go_ChosenFilm = null!;
    /// <summary>In place of the start, on a film that has been seen.</summary>
    public SceneObject go_WatchAgain = null!;
    /// <summary>In place of the start, where the story waits for a stage of hell.</summary>
    public SceneObject go_ToHell = null!;
    /// <summary>What a start costs: cutscenes are free.</summary>
    public SceneObject go_StartCost = null!;
    /// <summary>Shines at the newest stage while another one is chosen: there the way goes on.</summary>
    public SceneObject go_NextStage = null!;
    /// <summary>The next choice leaves the camera where it is.</summary>
    [NotAuthored] public bool bCameraFirstPos;
    /// <summary>Taps on the map may choose markers.</summary>
    [NotAuthored] public bool bStageClickState = true;

    /// <summary>How many stages with a scene come before this place of the stage list: the number of its own scene.</summary>
    public static int GetPlayStageSceneNum(int stageNum, int group) => CountBefore(stageNum, Menu_MeshStageNum.TYPE.Stage);

    public static bool GetCutscene(int _stageNum, int _group)
    {
        var types = Game.Info_StageType.Type;
        return _stageNum >= 0 && _stageNum < types.Count && types[_stageNum] == Menu_MeshStageNum.TYPE.Cutscene;
    }

    public static int GetCutSceneNum(int _stageNum, int _group) => CountBefore(_stageNum, Menu_MeshStageNum.TYPE.Cutscene);

    static int CountBefore(int stageNum, Menu_MeshStageNum.TYPE type)
    {
        var types = Game.Info_StageType.Type;
        int count = 0;
        for (int i = Math.Min(stageNum, types.Count) - 1; i >= 0; i--)
            if (types[i] == type) count++;
        return count;
    }

    public static int GetMaxStage_SceneNum() => Math.Max(GetPlayStageSceneNum(Progress, 0), GetPlayStageSceneNum(Progress - 1, 0));

    /// <summary>Normal and hell stages share their markers.</summary>
    public Menu_MeshStageNum? GetMeshStage(int _num, int _group)
    {
        int i = IndexOf(Math.Max(_num, 0), Math.Max(_group, 0));
        return i < 0 ? null : MeshStageNum[i];
    }

    /// <summary>0 when there is none.</summary>
    public int GetMeshStageNum(int _num, int _group) => Math.Max(IndexOf(_num, _group), 0);

    int IndexOf(int num, int group)
    {
        for (int i = 0; i < MeshStageNum.Length; i++)
        {
            var marker = MeshStageNum[i];
            if (group is 0 or 1 ? marker.Num == num : marker.SubNum == num && marker.GroupNum == group) return i;
        }
        return -1;
    }

    public void SelectStage(int _num, int _group)
    {
        SetStage(GetMeshStage(LastMarker(_num), _group));
        ui_StarCount_Update();
    }

    /// <summary>Beyond the end of the map stands its last marker.</summary>
    int LastMarker(int num) => Math.Min(num, MeshStageNum.Length - 1);

    internal Menu_MeshStageNum? NewestMarker => GetMeshStage(LastMarker(Progress), 0);

    /// <summary>As the player left the map. Where he can't be any more he stands at the last stage that he reached.</summary>
    void SelectSaved()
    {
        SetStage(GetMeshStage(LastMarker(Game.GetCurrentStageNum()), Game.GetGroupNum()));
        if (CurrentNum < 0) SetStage(GetMeshStage(LastMarker(Game.GetMaxStageNum(Game.GetGroupNum())), Game.GetGroupNum()));
    }

    public void SetStage(Menu_MeshStageNum? _stage)
    {
        if (!_stage) return;
        int num = _stage.StageNum;
        if (num > Game.GetMaxStageNum(_stage.GroupNum)) return;
        bool again = Select_MeshStage == _stage;
        Select_MeshStage = _stage;
        if (_stage.IsFilm)
        {
            if (again) btn_GamePlayStart();
            else ShowChoice(-1, _stage);
            return;
        }
        num = LastMarker(num);
        Game.SetGroupNum(_stage.GroupNum);
        Game.SetCurrentStageNum(num);
        if (num == CurrentNum && _stage.GroupNum == CurrentGroupNum)
        {
            btn_GamePlayStart();
            return;
        }
        ShowChoice(num, _stage);
    }

    /// <summary>A film has no place in the stage list: then none is chosen there.</summary>
    void ShowChoice(int num, Menu_MeshStageNum marker)
    {
        CurrentNum = num;
        CurrentGroupNum = marker.GroupNum;
        ui_StageBtn_Update();
        if (marker.IsFilm) marker.SetStage(Menu_MeshStageNum.STATE.Select);
        ShowMapSelect(CurrentNum, CurrentGroupNum);
        ui_ChosenStage_Update();
        sc_PixelLight_Ctl.SetSelectPos(marker.Object.Position);
        if (bCameraFirstPos) bCameraFirstPos = false;
        else GoTo(marker);
    }

    void GoTo(Menu_MeshStageNum marker) => sc_TouchCamera.OnCameraMove(marker.Object.Position with { Y = 0 });

    /// <summary>After the progress or the gunner has changed behind the map's back.</summary>
    void Map_Update()
    {
        ui_Mode_Update();
        SetColor(StageMode);
        Game.SetGroupNum(StageMode == csKey.STAGEMODE_HELL ? 1 : 0);
        GetStageStar_Update();
        // a new choice, never the second tap that starts
        CurrentNum = -1;
        SelectSaved();
        Game.PlayerWeaponInfo_Init();
        ui_StageWarning_Init();
    }

    void ui_ChosenStage_Update()
    {
        bool stage = !IsFilmChosen && !GetCutscene(CurrentNum, CurrentGroupNum);
        int scene = GetPlayStageSceneNum(CurrentNum, CurrentGroupNum);
        int missing = stage && CurrentGroupNum == 0 ? (int)Menu_HellModeComplete_Check.Missing(scene, GetPlayStageSceneNum(HellProgress, 1)) : 0;
        go_ToHell.On = missing > 0;
        go_StartCost.On = stage && missing == 0;
        go_WatchAgain.On = !stage && (IsFilmChosen ? !IsNews(Select_MeshStage!) : Game.GetMaxStageNum(CurrentGroupNum) > CurrentNum);
        Label_Start.Object.On = !go_WatchAgain.On && missing == 0;
        // in the middle, or beside what it costs
        Label_Start.Object.LocalPosition = new(stage ? -34 : 0, 16, 0);
        go_ChosenFilm.On = !stage;
        if (!stage) Label_ChosenFilm.Text = ct_CutsceneList.Episode(ChosenCutscene());
        Label_ChosenStage.Text = missing > 0 ? StageName(missing - 1) : stage ? StageName(scene) : "";
        Label_ChosenStage.Object.LocalPosition = Label_ChosenStage.Object.LocalPosition with { X = missing > 0 ? 0 : -34 };
    }

    static string StageName(int scene) => $"{SystemText(StageText)} {Num.Text(scene + 1)}";

    public void run_StageClick_Check()
    {
        if (!bStageClickState || Game.GetMode() == EnumList.MENU.Loading) return;
        foreach (var pointer in Input.Pointers)
        {
            // a second finger makes the picture larger or smaller
            if (pointer is not { Id: 0, WentDown: true, Taken: false }) continue;
            MenuRay_Camera.ScreenRay(pointer.Position, out var start, out var direction);
            if (!Rays.Cast(start, direction, MenuRay_Camera.Far, Layers.All, out var hit) || hit.Tag != MarkerTag) return;
            Sound.Instance.Play(Sound.SOUNDMENU.StageSelect);
            SetStage(hit.Object!.GetAbove<Menu_MeshStageNum>());
            return;
        }
    }

    /// <summary>Which markers of the group are open.</summary>
    public void ui_StageBtn_Update()
    {
        int reached = Game.GetMaxStageNum(CurrentGroupNum);
        foreach (var marker in Markers)
            if (marker.GroupNum == CurrentGroupNum) marker.SetStage(reached < marker.StageNum ? Menu_MeshStageNum.STATE.Lock : Menu_MeshStageNum.STATE.None);
        foreach (var film in ChapterFilms) film.go_New!.On = IsNews(film);
    }

    public void ShowMapSelect(int _num, int _group)
    {
        if (_num >= 0) MeshStageNum[GetMeshStageNum(_num, _group)].SetStage(Menu_MeshStageNum.STATE.Select);
        int newest = Game.GetMaxStageNum(_group);
        var next = newest < MeshStageNum.Length ? GetMeshStage(newest, _group) : null;
        go_NextStage.On = next && next.State == Menu_MeshStageNum.STATE.None;
        if (go_NextStage.On) go_NextStage.Position = next!.Object.Position;
    }
}
