using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The cutscenes of the map: the opening before the first stage, and those whose markers stand between stages.</summary>
public sealed partial class Menu
{
    /// <summary>0 the frame around a cutscene, 1 its closing button, 2 that of the ending.</summary>
    public SceneObject[] go_btn_Cutscene = null!;
    public ct_CutsceneList? sc_ct_CutsceneList;
    /// <summary>Holds what a show puts on the interface.</summary>
    public SceneObject tm_ct_Ui = null!;

    /// <summary>Those of the films at the end of a chapter.</summary>
    public Menu_MeshStageNum[] ChapterFilms = [];

    IEnumerable<Menu_MeshStageNum> Markers => MeshStageNum.Concat(ChapterFilms);

    bool IsFilmChosen => Select_MeshStage && Select_MeshStage.IsFilm;

    /// <summary>`SeenKept`, and a bit for each film that he has seen.</summary>
    static int FilmsSeen
    {
        get => Game.GetBaseInfo(EnumList.BASEINFOTYPE.FilmsSeen);
        set
        {
            Game.SetBaseInfo(EnumList.BASEINFOTYPE.FilmsSeen, value, false);
            Data.Save_BaseInfo();
        }
    }

    const int SeenKept = 1;

    int SeenBit(Menu_MeshStageNum film) => 2 * SeenKept << Array.IndexOf(ChapterFilms, film);

    /// <summary>He has come to a film that he hasn't seen.</summary>
    bool IsNews(Menu_MeshStageNum film) => (FilmsSeen & SeenBit(film)) == 0 && film.Num <= Game.GetMaxStageNum(film.GroupNum);

    /// <summary>In saves from before the signs, films played by themselves as their chapters ended. Only the newest may have been left out.</summary>
    void ChapterFilms_Init()
    {
        if (FilmsSeen != 0) return;
        int reached = Math.Max(Progress, HellProgress);
        bool waits = csKey.GetInt(csKey.PP_FILM) == reached;
        FilmsSeen = SeenKept | (csKey.HasKey(csKey.PP_FILMSEEN) ? 2 * SeenKept * csKey.GetInt(csKey.PP_FILMSEEN)
            : ChapterFilms.Where(film => waits ? film.Num < reached : film.Num <= reached).Sum(SeenBit));
    }

    /// <summary>Watching the newest cutscene opens the stage behind it. True when the chosen marker is a stage.</summary>
    public bool GetGamePlayCutscene_Check()
    {
        if (!IsFilmChosen && !GetCutscene(CurrentNum, CurrentGroupNum)) return true;
        int stage = Game.GetCurrentStageNum();
        if (IsFilmChosen) FilmsSeen |= SeenBit(Select_MeshStage!);
        else if (Game.GetMaxStageNum(CurrentGroupNum) == stage) Game.SetStageMaxNum(CurrentGroupNum, stage + 1);
        if (!sc_ct_CutsceneList)
        {
            btn_SceneClose();
            return false;
        }
        ShowCutscene(ChosenCutscene(), CurrentGroupNum);
        StopMap();
        go_Notice.On = false;
        return false;
    }

    int ChosenCutscene()
    {
        int place = IsFilmChosen ? Select_MeshStage!.Num : CurrentNum;
        return GetCutSceneNum(place, CurrentGroupNum) + ChapterFilms.Count(film => film.Num < place);
    }

    public void ShowCutscene(int _cutsceneNum, int _group)
    {
        ModeChange(EnumList.MENU.Cutscene);
        sc_TouchCamera.SetMoveLock(true);
        if (sc_ct_CutsceneList) sc_ct_CutsceneList.Show(_cutsceneNum, _group);
    }

    public void ShowCutscene_StartScene()
    {
        ModeChange(EnumList.MENU.Cutscene);
        if (sc_ct_CutsceneList) sc_ct_CutsceneList.ShowStart();
        sc_TouchCamera.SetMoveLock(true);
        StopMap();
    }

    void StopMap()
    {
        OnTouchCamera_Active(false);
        Active_Blur(true);
        if (sc_AutoPlay_Manager) sc_AutoPlay_Manager.SetActive(false);
    }

    /// <summary>Back to the map, to the stage behind the cutscene. Behind the ending there is none, and choosing it again would play it again.</summary>
    public void btn_SceneClose()
    {
        sc_TouchCamera.SetMoveLock(false);
        OnTouchCamera_Active(true);
        if (sc_AutoPlay_Manager) sc_AutoPlay_Manager.SetActive(true);
        int next = IsFilmChosen ? Select_MeshStage!.Num : LastMarker(Game.GetCurrentStageNum() + 1);
        if (next != CurrentNum) SelectStage(next, CurrentGroupNum);
        else ui_ChosenStage_Update();
        Game.TimeScale_Init();
        ModeChange(EnumList.MENU.Map);
        HideCharacters();
        ui_StageBtn_Update();
        GetStageStar_Update();
        ShowMapSelect(CurrentNum, CurrentGroupNum);
        Active_Blur(false);
        AfterStory_Check();
    }

    /// <summary>A show has ended that starts no stage.</summary>
    public void ShowBtnSceneClose() => SceneEnded(ui_CutsceneClose);

    public void ShowBtnSceneEnding() => SceneEnded(ui_CutsceneEnding);

    void SceneEnded(Action buttons)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
        buttons();
        CutsceneUiHide();
    }

    public void ui_CutsceneHide() => ShowCutsceneButtons(false, false, false);
    public void ui_CutsceneShow() => ShowCutsceneButtons(true, false, false);
    public void ui_CutsceneClose() => ShowCutsceneButtons(true, true, false);
    public void ui_CutsceneEnding() => ShowCutsceneButtons(true, false, true);

    void ShowCutsceneButtons(bool frame, bool close, bool ending)
    {
        go_btn_Cutscene[0].On = frame;
        go_btn_Cutscene[1].On = close;
        go_btn_Cutscene[2].On = ending;
    }

    public void CutsceneUiHide()
    {
        tm_ct_Ui.DestroyChildren();
        if (Game.sc_IconList) Game.sc_IconList.IconHideAll();
    }
}
