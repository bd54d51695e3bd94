using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A zombie that only decorates: it plays one of its shows each time it appears.</summary>
public sealed class UnitAuto : Component
{
    public EnumList.UNITTYPE Type = EnumList.UNITTYPE.None;
    public ShowPlay sc_ShowPlay = null!;
    public Info_ShowInfo[] show_Idle = [];

    public override void Shown()
    {
        if (Type == EnumList.UNITTYPE.Zombie && show_Idle.Length > 0) sc_ShowPlay.OnShowPlay(show_Idle[Rng.Int(0, show_Idle.Length)]);
    }
}
