using Nightward.Engine;

namespace Nightward.Game;

/// Starts another show.
public sealed partial class ShowData_NextShow
{
    [NotAuthored] public SHOWPLAY_STATE State;
    public Info_ShowInfo? Info_Show;
    public EnumList.TARGETTPYE TargetType;
    public float StartTime;
}
