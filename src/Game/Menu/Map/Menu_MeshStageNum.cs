using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The marker of a stage on the menu's map. It shows what it is told and knows nothing of progress.
/// Lists with one entry for each mode hold that of normal stages first, then that of hell.</summary>
public sealed partial class Menu_MeshStageNum : Component
{
    public enum TYPE { Stage, Cutscene, Random, Challenge, Main = 10, Sub }
    public enum STATE { Select, None, Lock, Cutscene }

    const int FirstSub = 1000, GroupSize = 100, MissionScene = 9;
    const float SelectScale = 1.5f;

    /// <summary>Place in the stage list. Those of side groups are 1000 + 100 for each group + the number in it.</summary>
    public int Num, SubNum, GroupNum;
    [NotAuthored] public TYPE Type;
    public TYPE GroupType = TYPE.Main;
    [NotAuthored] public STATE State = STATE.None;
    [NotAuthored] public bool Boss, MoneyIcon;
    public SceneObject[] go_MoneyIcon = [];
    public SceneObject? go_Warning;
    /// <summary>On a film that he hasn't seen.</summary>
    public SceneObject? go_New;
    [NotAuthored] public bool bInit;
    /// <summary>The three normal stars, then the rare one.</summary>
    public SceneObject[] go_StageMode_StarRoot = [], go_Star = [], go_Star_Hell = [];
    public SceneObject[] go_StageMode_StarMissionRoot = [], go_Star_Mission = [], go_Star_Mission_Hell = [];
    public Kb_MeshNum? sc_MeshNum;
    [NotAuthored] public Delegate_Void_SetInt2? event_Select;
    public Renderer[] renderer_Bg = [];
    public Material? Mtl_Bg, Mtl_Bg_None;
    public SceneObject[] go_Mesh = [], go_MeshBoss = [];
    public SceneObject? go_MeshChallenge, go_fx_Select;
    [NotAuthored] public ui_Shake? sc_Shake;
    /// <summary>Which plate changes when the stage is chosen.</summary>
    public int StageModeNum;

    /// <summary>What the progress of its group is compared with.</summary>
    internal int StageNum => GroupType == TYPE.Sub ? SubNum : Num;

    /// <summary>The film at the end of a chapter: it opens with the place of its number and has none itself, since saves count the places.</summary>
    internal bool IsFilm => GroupType == TYPE.Cutscene;

    static int Mode => csKey.GetInt(csKey.PP_STAGEMODE);

    /// <summary>Side stages stand outside the list: plain stages without boss and money.</summary>
    public override void Shown()
    {
        var list = Manager.Instance.Info_StageType;
        Type = IsFilm ? TYPE.Cutscene : Num < list.Type.Count ? list.Type[Num] : TYPE.Stage;
        Boss = Num < list.Boss.Count && list.Boss[Num];
        MoneyIcon = Num < list.Money.Count && list.Money[Num];
        if (sc_MeshNum && sc_MeshNum.tm_SpawnPoint.ChildCount == 0) sc_MeshNum.OnShowNum(Menu.GetPlayStageSceneNum(StageNum, GroupNum) + 1, (int)Type);
    }

    public void Init(Camera? gameCamera, Camera? uiCamera, ui_Shake? shake)
    {
        if (bInit) return;
        bInit = true;
        sc_Shake = shake;
        if (sc_MeshNum) sc_MeshNum.SeachMtl();
        Set(go_fx_Select, false);
    }

    public void SetStageClickEvent(Delegate_Void_SetInt2 click) => event_Select = click;

    [Agreed] public void OnClick() => event_Select?.Invoke(Num, GroupNum);

    public void SetStage(STATE state)
    {
        State = state;
        if (sc_MeshNum) sc_MeshNum.OnState(state);
        bool chosen = state == STATE.Select;
        if (chosen)
        {
            Set(go_fx_Select, false);
            Set(go_fx_Select, true);
            if (sc_Shake) sc_Shake.OnShake();
        }
        else Set(go_fx_Select, false);
        Object.LocalScale = new Vector3(chosen ? SelectScale : 1);
        if (StageModeNum < renderer_Bg.Length) renderer_Bg[StageModeNum].Material = chosen ? Mtl_Bg : Mtl_Bg_None;
    }

    /// <summary>A code below 0 marks a stage that isn't reached yet.</summary>
    public void SetStage_Update(int starCode)
    {
        if (starCode < 0 || Type == TYPE.Cutscene)
        {
            Star_AllHide();
            return;
        }
        ShowStars(starCode, go_Star);
        ShowStars(starCode, go_Star_Hell);
    }

    public void SetStageMission_Update(int starCode)
    {
        if (starCode < 0 || Type == TYPE.Cutscene)
        {
            Star_AllHide();
            return;
        }
        ShowStars(starCode, go_Star_Mission);
        ShowStars(starCode, go_Star_Mission_Hell);
    }

    static void ShowStars(int code, SceneObject[] stars)
    {
        bool[] won = Info.GetStar_bool(code);
        for (int i = 0; i < stars.Length; i++) stars[i].On = won[i];
    }

    public void Star_AllHide()
    {
        Only(go_StageMode_StarRoot, -1);
        Only(go_StageMode_StarMissionRoot, -1);
        Only(go_MoneyIcon, -1);
    }

    public void OnGroupNum_Update(int mode)
    {
        if (GroupNum is 0 or 1) GroupNum = mode == 0 ? 0 : 1;
    }

    /// <summary>Body, marks and stars of the current mode.</summary>
    public void ui_StageMesh_Update()
    {
        int mode = Mode;
        Set(go_MeshChallenge, mode >= 2);
        int body = mode < 2 ? mode : -1, marks = Type == TYPE.Cutscene ? -1 : body;
        Only(go_Mesh, body);
        Only(go_MeshBoss, Boss ? marks : -1);
        Only(go_MoneyIcon, MoneyIcon ? marks : -1);
        Only(go_StageMode_StarRoot, marks);
        if (mode < 2) Only(go_StageMode_StarMissionRoot, HasMission(mode) ? marks : -1);
    }

    /// <summary>Missions begin with the tenth stage, for stages whose normal stars are all won.</summary>
    bool HasMission(int mode)
    {
        var game = Manager.Instance;
        return Info.GetStarNormal_int_Count(game.GetStageStar(mode, Num)) == 3 && Menu.GetPlayStageSceneNum(game.GetMaxStageNum(0), 0) > MissionScene;
    }

    public void ui_Warning_Active(bool state) =>
        Set(go_Warning, state && Type != TYPE.Cutscene && !MoneyIcon && State is STATE.Select or STATE.None);

    [Agreed] public void SubStageNum_Init() => GroupType = TYPE.Main;

    /// <summary>How an author names the marker. Its number tells whether it belongs to a side group.</summary>
    [Agreed]
    public string EDIT_GetNumtoName(bool _plain)
    {
        string name;
        if (Num < FirstSub)
        {
            GroupType = TYPE.Main;
            name = Num.ToString("000");
        }
        else
        {
            GroupType = TYPE.Sub;
            GroupNum = (Num - FirstSub) / GroupSize;
            SubNum = Num - FirstSub - GroupSize * GroupNum;
            name = $"{GroupNum:000}_{SubNum}";
        }
        if (!_plain && Boss) name += "\n Boss";
        return Type == TYPE.Cutscene ? name + "-Cut" : name;
    }

    [Agreed]
    public int EDITOR_GetStageNum() =>
        Content.Asset<info_StageType>("assets/Info_StageType")?.Type.Take(Num + 1).Count(type => type == TYPE.Stage) ?? 0;

    static void Set(SceneObject? o, bool state)
    {
        if (o) o.On = state;
    }

    static void Only(SceneObject[] list, int shown) => Info.SceneObjectArray_Active(shown, list);
}
