using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A line of the ranking. Its name carries its place in the list.</summary>
public sealed class Rank_RankBar : Component
{
    public Label Label_Rank = null!, Label_Nickname = null!, Label_Score = null!;
    public SceneObject go_img_Arrow = null!;
    [NotAuthored] public Delegate_Void_SetInt? event_Click;

    public void Set(int _rank, string _nickname, string _socre, bool _myRank)
    {
        Label_Rank.Text = Num.Text(_rank);
        Label_Nickname.Text = Rank_View.GetShownName(_nickname);
        Label_Score.Text = _socre;
        go_img_Arrow.On = _myRank;
    }

    public void btn_Info() => event_Click?.Invoke(Info.GetSceneObjectNametoNum(Object.Name));
}
