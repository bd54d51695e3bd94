using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Tells in the ending what the night was: his stages, the zombies that stood in them, and his stars.</summary>
public sealed class EndingTitles : Component
{
    public Label Label_Stages = null!, Label_Dead = null!, Label_Stars = null!;

    public override void Shown()
    {
        var data = Data_Manager.Instance;
        int stages = Menu.GetPlayStageSceneNum(Manager.Instance.GetMaxStageNum(0), 0);
        Label_Stages.Text = Num.Grouped(stages);
        Label_Dead.Text = Num.Grouped(data.Info_StageZombieCount.Take(stages).Sum());
        Label_Stars.Text = Num.Grouped(data.GetStageStarNormal_Total(false) + data.GetStageStarRare_Total(false));
    }
}
