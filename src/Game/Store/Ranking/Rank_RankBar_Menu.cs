using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The name plate over a ranker in the town.</summary>
public sealed class Rank_RankBar_Menu : Component
{
    const float Padding = 25, NumberGap = 30;

    public SceneObject tm_RankNum = null!;
    public Label Label_Rank = null!, Label_Nickname = null!;
    public Sprite bg_Nickname = null!;

    public void Set(int _rank, string _nickName)
    {
        Label_Rank.Text = Num.Text(_rank);
        Label_Nickname.Text = Rank_View.GetShownName(_nickName);
        bg_Nickname.Width = Label_Nickname.Width + Padding;
        tm_RankNum.LocalPosition = new(-(bg_Nickname.Width / 2 + NumberGap), 0, 0);
    }
}
