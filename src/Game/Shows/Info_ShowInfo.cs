using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A show: a timeline of timed steps that a unit or scene object plays. Many players may play the same one at once.</summary>
public sealed class Info_ShowInfo : DataAsset
{
    internal const int Tracks = 11;

    public bool Loop;
    /// <summary>Skips the first frame after the start.</summary>
    public bool OneFrameJump;
    /// <summary>Seconds of one pass.</summary>
    public float Length = 1;
    public List<ShowData_Animation> AnimationList = [];
    public List<ShowData_SpawnObjetPool> SpawnObjetPoolList = [];
    public List<ShowData_ShowUi> ShowUiList = [];
    public List<ShowData_EventKey> EventKey = [];
    public List<ShowData_PcEventKey> PcEventKey = [];
    public List<ShowData_ZombieEventKey> ZombieEventKey = [];
    public List<ShowData_NpcEventKey> NpcEventKey = [];
    public List<ShowData_Sound> Sound = [];
    public List<ShowData_NextShow> NextShow = [];
    public List<ShowData_Fx> Fx = [];
    public List<ShowData_Cutscene> CutsceneObj = [];

    /// <summary>Where it begins in a table of shows.</summary>
    internal StageLine? Line { get; init; }

    /// <summary>The tracks in the order in which a player runs them.</summary>
    internal IReadOnlyList<ShowStep> Track(int number) => number switch
    {
        0 => AnimationList,
        1 => SpawnObjetPoolList,
        2 => Sound,
        3 => ShowUiList,
        4 => NextShow,
        5 => ZombieEventKey,
        6 => NpcEventKey,
        7 => PcEventKey,
        8 => Fx,
        9 => CutsceneObj,
        _ => EventKey
    };

    /// <summary>Brings the steps of each track into the order in which they happen.</summary>
    public void Sort()
    {
        Sort(AnimationList);
        Sort(SpawnObjetPoolList);
        Sort(ShowUiList);
        Sort(EventKey);
        Sort(PcEventKey);
        Sort(ZombieEventKey);
        Sort(NpcEventKey);
        Sort(Sound);
        Sort(CutsceneObj);
        NextShow.Sort((a, b) => GetSortValue(a.StartTime, 0).CompareTo(GetSortValue(b.StartTime, 0)));
        Fx.Sort((a, b) => GetSortValue(a.StartTime, 0).CompareTo(GetSortValue(b.StartTime, 0)));
    }

    static void Sort<T>(List<T> steps) where T : ShowStep =>
        steps.Sort((a, b) => GetSortValue(a.StartTime, a.EndTime).CompareTo(GetSortValue(b.StartTime, b.EndTime)));

    public static int GetSortValue(float _startTime, float _endTime) => (int)(_startTime * 1000 + _endTime * 10);
}
