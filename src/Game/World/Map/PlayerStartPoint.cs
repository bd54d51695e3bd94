using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Where the gunner enters the stage. Runs the first second of a stage and then switches play on.</summary>
public sealed class PlayerStartPoint : Component
{
    /// <summary>What jumps, blows and triggers need, however slow the machine.</summary>
    const float LongestTurn = 1 / 30f;

    /// <summary>Places the gunner a little above the mark.</summary>
    public bool StartPosY_Offset = true;
    public BgMtlManager? sc_bgMtlManager;
    public MapCombineCheck? sc_MapCombineCheck;

    /// <summary>Story event keys that are set as the stage begins, and their values.</summary>
    public EventKey_Check[] EventKeyNum = [];
    public bool[] EventKeyValue = [];

    public override void Started()
    {
        Clock.LongestTurn = LongestTurn;
        Manager.Instance.GameStart_Loading();
        Run(IE_GamePlay_Init());
    }

    public IEnumerator<Wait> IE_GamePlay_Init()
    {
        var game = Manager.Instance;
        Vector3 start = new(Object.Position.X, Object.Position.Y + (StartPosY_Offset ? 0.1f : 0), 0);
        game.sc_MapCombineCheck = sc_MapCombineCheck;
        if (sc_MapCombineCheck)
        {
            sc_MapCombineCheck.StarNum_Init();
            sc_MapCombineCheck.ShowScenery(MapCombineCheck.GetParentNum(start));
        }
        game.StageCamera.Init(start);
        Place(game.Gunner, start);
        yield return Wait.Seconds(0.5f);

        game.GamePlay_Init(start);
        if (sc_bgMtlManager) sc_bgMtlManager.tm_Target = game.Gunner.Object;
        else Log.Error("bgMtlManager Null");
        for (int i = 0; i < EventKeyNum.Length; i++) EventKeyNum[i].Set(EventKeyValue[i]);
        yield return Wait.Seconds(0.5f);

        // else the first frame of play shows the left end of the stage
        game.PlayerBlockNum = MapCombineCheck.GetParentNum(start);
        game.SetGamePlayActive(true);
        if (game.sc_Ui_InGameInfo) game.sc_Ui_InGameInfo.go_btn_Pause.On = true;
        Object.On = false;
    }

    static void Place(UnitPlayer player, Vector3 start)
    {
        player.MainState = EnumList.UNITACTION.idle;
        player.SetUnitPos(start);
        player.Object.Position = start;
        player.SetDIr(EnumList.DIR.Right);
        player.Init();
    }
}
