using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The way into a stage of the past series, and back to its window.</summary>
public sealed partial class Menu
{
    public Past_View? sc_Past_View;

    /// <summary>Pays what the stage itself pays, and costs no keys. The dead are as strong as those of the player's newest stage.</summary>
    public void OnPastPlay(int _place)
    {
        if (leaves) return;
        Leave();
        int stage = Data.Info_Past.StageNum[_place];
        Data.PastPlace = _place;
        Game.SetGroupNum(0);
        Game.SetCurrentStageNum(stage);
        csKey.SetInt(csKey.PP_STAGEMODE, csKey.STAGEMODE_NORMAL);
        csKey.SetInt(csKey.PP_SCENENUM, GetMaxStage_SceneNum());
        csKey.SetInt(csKey.PP_PASTMODE_STAGE, _place);
        csKey.SetInt(csKey.PP_STAR_MESH, 1);
        Run(IE_Start(StartSeconds, SceneName(GetPlayStageSceneNum(stage, 0))));
    }

    void ArriveFromPast()
    {
        Data.PastPlace = null;
        // they belong to the series
        Game.ObtainStar_Init();
        Game.SetCurrentStageNum(Progress);
        // after the shop, which the player may have asked for when he fell
        GoOn(() =>
        {
            if (sc_Past_View && IsMapFree) sc_Past_View.Open();
        }, 0.35f);
    }
}
