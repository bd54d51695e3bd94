using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The top of a moving platform: who stands on it rides along.</summary>
public sealed partial class Trigger_Link : TriggerBase
{
    /// <summary>Only the gunner rides.</summary>
    public UNITTYPE TargetType;
    /// <summary>The platform.</summary>
    public SceneObject tm_Center = null!;

    public new SceneObject Tm => tm_Center;

    public override void Shown() => Area_Init();

    public override void Step()
    {
        Area_Init();
        var player = Manager.Instance.sc_Player;
        if (TargetType is not (UNITTYPE.All or UNITTYPE.Player) || !player) return;
        var box = player.GetCollBoxSize();
        bool inside = GetAreaEnter(box.X, box.Y);
        if (inside && player.FloorNum == FloorNum) player.OnLink(Tm);
        // a jump can take him to another floor before it takes him out
        else if (!inside && player.isLink(Tm)) player.OnLink_Off();
    }
}
