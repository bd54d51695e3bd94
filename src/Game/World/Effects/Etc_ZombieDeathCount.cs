using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Shows developers how near the next find is.</summary>
[Agreed]
public sealed partial class Etc_ZombieDeathCount : Component
{
    public Label Label_Fps = null!;

    int shown = int.MinValue;

    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.isGamePlay() || manager.ZombieDeath_ItemDropNum == shown) return;
        shown = manager.ZombieDeath_ItemDropNum;
        Label_Fps.Text = Num.Text(shown);
    }
}
