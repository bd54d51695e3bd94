namespace Nightward.Game;

/// <summary>Stars and stages, as the screens ask for them. A negative stage is the first one.</summary>
public sealed partial class Manager
{
    public Info_Star info_Star = new();
    [Engine.NotAuthored] public int[] AchievementsData = new int[Info.AchievementsCount];
    /// <summary>Stage numbers that are cut scenes, as the menu met them.</summary>
    [Engine.NotAuthored] public List<int> CutsceneNumList = [];

    public int GetGroupNum() => GetBaseInfo(EnumList.BASEINFOTYPE.Current_GroupNum);
    public void SetGroupNum(int _n) => SetBaseInfo(EnumList.BASEINFOTYPE.Current_GroupNum, _n, false);
    public int GetCurrentStageNum() => Math.Max(GetBaseInfo(EnumList.BASEINFOTYPE.Current_0_Stage), 0);
    public void SetCurrentStageNum(int _n) => SetBaseInfo(EnumList.BASEINFOTYPE.Current_0_Stage, _n, false);
    public int GetStageLv() => GetBaseInfo(EnumList.BASEINFOTYPE.StageLv_0);
    [Agreed] public void SetStageLv(int _n) => SetBaseInfo(EnumList.BASEINFOTYPE.StageLv_0, _n, false);
    public int GetMaxStageNum(int _groupNum) => Data_Manager.Instance.GetStageMaxNum(_groupNum);
    public void SetStageMaxNum(int _groupNum, int _n) => Data_Manager.Instance.SetStageMaxNum(_groupNum, _n);
    public void Load_StageMaxNum() => Data_Manager.Instance.Load_StageMaxNum();

    /// <summary>With those that costumes give.</summary>
    public int GetStageStarNormal_Total(int _chrNum, bool _stageMission) =>
        Data_Manager.Instance.GetStageStarNormal_Total(_stageMission) + Costume_Manager.GetCostumeStarCount_Nor();

    public int GetStageStarRare_Total(int _chrNum, bool _stageMission) =>
        Data_Manager.Instance.GetStageStarRare_Total(_stageMission) + Costume_Manager.GetCostumeStarCount_Rare();

    /// <summary>The stars of this play become those of the stage.</summary>
    public void Save_StageStar() => Data_Manager.Instance.Save_StageStar(GetGroupNum(), GetCurrentStageNum());
    public void Save_StageStar(int _chrNum, int _group, int _stage, int _starNum) => Data_Manager.Instance.Save_StageStar(_group, _stage);

    public int GetStageStar(int _group, int _stage) => Data_Manager.Instance.GetStageStar(_group, _stage);
    public int GetStageStar(int _chrNum, int _group, int _stage) => GetStageStar(_group, _stage);
    public int GetCurrentStageStar() => Data_Manager.Instance.GetOwnedStar(GetGroupNum(), GetCurrentStageNum());

    public void StageStar_Init() => Data_Manager.Instance.CurrentStar_Init(GetGroupNum(), GetCurrentStageNum());

    public void AddStar(int _n)
    {
        int code = Data_Manager.Instance.AddStar(GetGroupNum(), GetCurrentStageNum(), _n);
        Display?.ShowStageStar(code);
        // those of a stage that is won are saved already; when he leaves its result, the next one is chosen
        if (!IsWon || QuestChallenge || GetCurrentStageNum() != wonStage) return;
        Save_StageStar();
        if (sc_StageComplete) sc_StageComplete.ShowLateStar(_n);
    }

    public bool GetStageTmpStar(int _num) => Data_Manager.Instance.GetStageTmpStar(_num);
    public bool GetObtainStar() => Data_Manager.Instance.GetObtainStar();
    public void SetObtainStar(bool _state) => Data_Manager.Instance.SetObtainStar(_state);
    public bool[] GetObtainStarInfo() => Data_Manager.Instance.GetObtainStarInfo();
    public void ObtainStar_Init() => Data_Manager.Instance.ObtainStar_Init();
    [Agreed] public bool GetRareStar(int _n) => _n < info_Star.RareStart.Count && info_Star.RareStart[_n];

    public void Achievemets_Init() => SaveRecord.Achievements.Read(ref AchievementsData);

    [Agreed] public void SetAchievements(EnumList.ACHIEVEMENTS _type, int _value, bool _add) { }
    [Agreed] public void SaveAchievements() => SaveRecord.Achievements.Write(AchievementsData);

    public void AddCutSceneNum(int _n)
    {
        if (!CutsceneNumList.Contains(_n)) CutsceneNumList.Add(_n);
    }

    /// <summary>The stage's number among those that are played.</summary>
    public int GetLoadSceneNum(int _num)
    {
        int number = _num;
        foreach (int cutscene in CutsceneNumList)
            if (cutscene < _num) number--;
        return number;
    }

    public bool GetCutscene(int _num) => CutsceneNumList.Contains(_num);
    [Agreed] public int GetCutsceneNum(int _num) => Math.Max(CutsceneNumList.IndexOf(_num), 0);
}
