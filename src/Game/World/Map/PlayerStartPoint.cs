using Nightward.Engine;

namespace Nightward.Game;

/// Where the gunner enters the stage. Runs the first second of a stage and then switches play on.
public sealed class PlayerStartPoint : Component
{
    public bool ShowPrologue;

    /// Places the gunner a little above the mark.
    public bool StartPosY_Offset = true;
    public BgMtlManager? sc_bgMtlManager;
    public MapCombineCheck? sc_MapCombineCheck;

    /// Story event keys that are set as the stage begins, and their values.
    public EventKey_Check[] EventKeyNum = [];
    public bool[] EventKeyValue = [];

    public IEnumerator<Wait> IE_GamePlay_Init() => throw new NotImplementedException();
}
