using Nightward.Engine;

namespace Nightward.Game;

/// A show: a timeline of timed steps that a unit or scene object plays.
public sealed partial class Info_ShowInfo : DataAsset
{
    public bool Loop;
    /// Skips the first frame after the start.
    public bool OneFrameJump;
    /// Seconds of one pass.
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
}
