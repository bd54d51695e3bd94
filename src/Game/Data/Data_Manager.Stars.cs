using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The stars of every stage, one star code each, and how far the player got in each stage group.
/// Groups 0 and 1 are normal and hell stages, 2 and 3 their missions, 4 stands alone.</summary>
public sealed partial class Data_Manager
{
    const int StarBlocks = Info.StageMaxCount / Info.StageBlockDataCount;

    /// <summary>The place of the past series that is being played: then the stars belong to it, not to the stage.</summary>
    [NotAuthored] public int? PastPlace;

    /// <summary>The code of the stars that were won before this play.</summary>
    public int GetOwnedStar(int _group, int _stage) => PastPlace is { } place ? Info_Past.StageInfo[place] : GetStageStar(_group, _stage);

    public int GetStageStar(int _group, int _stage)
    {
        int group = Math.Max(_group, 0), number = Math.Max(_stage, 0);
        return IsStage(group, number) ? stage[group, number] : 0;
    }

    /// <summary>A play begins: the stars won before are held from the start.</summary>
    public void CurrentStar_Init(int _group, int _stage)
    {
        csKey.SetInt(csKey.STARNUM, 0);
        StageTmpStar = Info.GetStar_bool(GetOwnedStar(_group, _stage));
        StageObtainStar = new bool[StageTmpStar.Length];
        bGetObtainStar = true;
    }

    /// <summary>Gives the code of all stars held in this play.</summary>
    public int AddStar(int _group, int _stage, int _starNum)
    {
        if (_starNum >= StageTmpStar.Length)
        {
            Log.Error("Error AddStar Count : " + _starNum);
        }
        else
        {
            StageTmpStar[_starNum] = true;
            if (!Info.GetStar_bool(GetOwnedStar(_group, _stage))[_starNum]) StageObtainStar[_starNum] = true;
        }
        return Info.GetStar_Int(StageTmpStar);
    }

    public bool GetStageTmpStar(int _num) => StageTmpStar[_num];
    public bool[] GetObtainStarInfo() => StageObtainStar;
    public bool GetObtainStar() => bGetObtainStar;
    public void SetObtainStar(bool _state) => bGetObtainStar = _state;

    public void ObtainStar_Init()
    {
        StageObtainStar = new bool[StageTmpStar.Length];
        bGetObtainStar = false;
    }

    /// <summary>A place of the past series that is won opens the next.</summary>
    public void Save_StageStar(int _group, int _stage)
    {
        if (PastPlace is { } place)
        {
            Info_Past.MaxStage = Math.Max(Info_Past.MaxStage, place + 1);
            Save_PastStar(place);
        }
        else Local_Save_StageStar(_group, _stage, Info.GetStar_Int(StageTmpStar));
    }

    /// <summary>The stars of this play count, not the value.</summary>
    public void Save_StageStar(int _group, int _stage, int _value) => Save_StageStar(_group, _stage);

    /// <summary>The stars of this play, for one of the replayed stages.</summary>
    public void Save_PastStar(int _stage)
    {
        Info_Past.StageInfo[_stage] = Info.GetStar_Int(StageTmpStar);
        BackEnd_Manager.Instance.SaveData_Past(null);
    }

    public void Local_Save_StageStar(int _group, int _stage, int _star)
    {
        if (!IsStage(_group, _stage))
        {
            Log.Error($"no stars kept: there is no stage {_stage} in group {_group}");
            return;
        }
        stage[_group, _stage] = _star;
        WriteStars(_group, _stage / Info.StageBlockDataCount);
    }

    /// <summary>Every block that a save has from the start, and those that came later.</summary>
    public void Local_Save_StageStar_All()
    {
        for (int group = 0; group < Info.StageGroupCount; group++)
            for (int block = 0; block < StarBlocks; block++)
                if (block < Info.GetGroupBlockCount(group) || FileSaveLoad.GetFileExists_StageStar(ChrNum, group, block)) WriteStars(group, block);
    }

    void WriteStars(int group, int block) => SaveRecord.StageStar.Save(this, SaveRecord.StarFile(group, block));

    Span<int> Stars(int group, int block) => Row(stage, group).Slice(block * Info.StageBlockDataCount, Info.StageBlockDataCount);

    [Agreed] public void Load_StageStar() => SaveRecord.StageStar.Load(this);

    [Agreed]
    public void SetStageBlockStar(int _group, int _block, int[] _star) =>
        _star.AsSpan(0, Info.StageBlockDataCount).CopyTo(Stars(_group, _block));

    /// <summary>Hell stages turn the two kinds round: their three normal stars count as rare ones, their rare star as a normal one.</summary>
    public int GetStageStarNormal_Total(bool _stageMission)
    {
        var types = Manager.Instance.Info_StageType.Type;
        int total = 0;
        for (int group = 0; group < CountedGroups(_stageMission); group++)
            for (int i = 0; i < Reached(group); i++)
            {
                if (i < types.Count && types[i] != Menu_MeshStageNum.TYPE.Stage) continue;
                total += IsHell(group) ? Info.GetStarRare_int_Count(stage[group, i]) : Info.GetStarNormal_int_Count(stage[group, i]);
            }
        return total;
    }

    public int GetStageStarRare_Total(bool _stageMission)
    {
        int total = 0;
        for (int group = 0; group < CountedGroups(_stageMission); group++)
            for (int i = 0; i < Reached(group); i++)
                total += IsHell(group) ? Info.GetStarNormal_int_Count(stage[group, i]) : Info.GetStarRare_int_Count(stage[group, i]);
        return total;
    }

    static int CountedGroups(bool missions) => missions ? 4 : 2;

    static bool IsHell(int group) => group % 2 == 1;

    /// <summary>Missions are open as far as their stages.</summary>
    int Reached(int group) => Math.Min(stagemaxnum[group % 2], Info.StageMaxCount);

    public int GetStageMaxNum(int _group) => stagemaxnum[_group];

    public void SetStageMaxNum(int _group, int _value)
    {
        stagemaxnum[_group] = _value;
        Local_Save_StageMaxNum();
    }

    public void Local_Save_StageMaxNum() => SaveRecord.MaxStage.Save(this);

    public void Load_StageMaxNum() => SaveRecord.MaxStage.Load(this);

    static bool IsStage(int group, int number) => (uint)group < Info.StageGroupCount && (uint)number < Info.StageMaxCount;
}
