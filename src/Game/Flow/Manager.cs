using Nightward.Engine;

namespace Nightward.Game;

/// The game itself: its mode, the stage being played and what all screens share.
public sealed partial class Manager : Component
{
    static Manager? instance_;

    public bool bGamePlay;
    public int Text_LanguageNum = Info.LANGUAGE_KOREA;

    public static Manager Instance => Services.Get(ref instance_, "0_Manager");

    public override void Created() => Object.Kept = true;

    public bool isGamePlay() => bGamePlay;

    public int GetGroupNum() => Data_Manager.Instance.basedata[(int)EnumList.BASEINFOTYPE.Current_GroupNum];

    public int GetMaxStageNum(int group) => Data_Manager.Instance.stagemaxnum[group];
}
