using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A ranker with his medal. Places are counted from 0.</summary>
public sealed class Rank_StageBar : Component
{
    public Label Label_Rank = null!, Label_Score = null!, Label_Name = null!;
    /// <summary>Gold, silver, bronze, among the first fifty, all others.</summary>
    public SceneObject[] go_MeshUi_StageBg = null!;
    [NotAuthored] public int RankNum;
    [NotAuthored] public Delegate_Void_SetInt? event_Click;

    public void SetRank(int _rank) => SetMeshUi_Num(RankNum = _rank);

    public void SetMeshUi_Num(int _n)
    {
        Label_Rank.Text = Num.Text(_n + 1);
        Rank_View.ui_MeshUi_Rank(_n, ref go_MeshUi_StageBg);
    }

    public void SetName(string _name) => Label_Name.Text = _name;

    public void SetScore(string _score) => Label_Score.Text = _score;

    public void Select(SceneObject _go) => event_Click?.Invoke(Info.GetSceneObjectNametoNum(_go.Name));
}
