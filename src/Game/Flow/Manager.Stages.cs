using Nightward.Engine;

namespace Nightward.Game;

public sealed partial class Manager
{
    public info_StageType Info_StageType = new();

    public void btn_GoMenu() => Scenes.Load("1_Menu");
}
