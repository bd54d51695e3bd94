using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Gives the markers of the map what they show: stars, and a warning where zombies hit hard.</summary>
public sealed partial class Menu
{
    const int MarkersAtOnce = 5, NeverWarned = 15;

    [NotAuthored] public bool bStageWarning_Check;
    [NotAuthored] public int StageWarning_CheckNum;
    /// <summary>A hit of this much is a danger.</summary>
    [NotAuthored] public int StageWarning_CheckHp;

    public void MeshStageNum_Init()
    {
        foreach (var marker in Markers)
        {
            marker.Init(MenuRay_Camera, MenuUi_Camera, Shake_GameCamera);
            marker.SetStageClickEvent(marker.IsFilm ? (_, _) => SetStage(marker) : SelectStage);
            if (marker.Type != Menu_MeshStageNum.TYPE.Stage && !marker.IsFilm) Game.AddCutSceneNum(marker.Num);
        }
    }

    /// <summary>The stars of each stage and of its mission; -1 where the player hasn't been.</summary>
    public void GetStageStar_Update()
    {
        foreach (var marker in MeshStageNum)
        {
            bool reached = Game.GetMaxStageNum(marker.GroupNum) >= marker.Num;
            var shown = MeshStageNum[GetMeshStageNum(marker.Num, marker.GroupNum)];
            // what was hidden while the stage was closed comes back
            if (reached) shown.ui_StageMesh_Update();
            shown.SetStage_Update(reached ? Game.GetStageStar(marker.GroupNum, marker.Num) : -1);
            shown.SetStageMission_Update(reached ? Game.GetStageStar(marker.GroupNum + 2, marker.Num) : -1);
        }
        LightTown();
    }

    public void ui_StageWarning_Init()
    {
        StageWarning_CheckHp = Game.sc_Player ? (int)(Game.sc_Player.Hp * 0.1f) : 0;
        StageWarning_CheckNum = 0;
        bStageWarning_Check = true;
    }

    /// <summary>A few markers each frame.</summary>
    public void Loop_StageWaring_Update()
    {
        for (int n = 0; n < MarkersAtOnce && bStageWarning_Check; n++)
        {
            int i = StageWarning_CheckNum++;
            if (i >= MeshStageNum.Length) bStageWarning_Check = false;
            else MeshStageNum[i].ui_Warning_Active(i >= NeverWarned && IsDangerous(i));
        }
    }

    bool IsDangerous(int stage)
    {
        Info.GetZombieLvPower(0, Game.GetGroupNum(), (int)(GetPlayStageSceneNum(stage, 0) * 0.5f), out int most, out _);
        return most >= StageWarning_CheckHp;
    }
}
