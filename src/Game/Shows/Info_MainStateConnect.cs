using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A smaller form of a show that authors may keep; nothing plays it.</summary>
[Agreed]
public sealed class Info_MainStateConnect : DataAsset
{
    public bool Loop;
    /// <summary>Seconds.</summary>
    public float Length = 1;
    public List<ShowData_Animation> AnimationList = [];
    public List<ShowData_SpawnObjetPool> SpawnObjetPoolList = [];
    public List<ShowData_ShowUi> ShowUiList = [];
    public List<ShowData_EventKey> EventKey = [];
    public List<ShowData_Sound> Sound = [];
    public List<ShowData_NextShow> NextShow = [];

    public void Sort()
    {
        Sort(AnimationList);
        Sort(SpawnObjetPoolList);
        Sort(ShowUiList);
        Sort(EventKey);
        Sort(Sound);
        Sort(NextShow);
    }

    static void Sort<T>(List<T> steps) where T : ShowStep => steps.Sort((a, b) => a.StartTime.CompareTo(b.StartTime));
}
