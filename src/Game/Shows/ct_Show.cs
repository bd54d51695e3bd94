using Nightward.Engine;

namespace Nightward.Game;

/// A cutscene of the menu.
public sealed partial class ct_Show : Component
{
    public float ShowTime;
    public bool StartSscene, Ending;
    public Menu? sc_Menu;
    public List<ShowPlay> ShowPlayList = [];
    public List<Info_ShowInfo> ShowInfoList = [];
}
