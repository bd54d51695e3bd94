using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The left or right limit of every unit's way.</summary>
public sealed class StageWidth : Component
{
    public EnumList.DIR Dir = EnumList.DIR.Left;

    public override void Shown()
    {
        if (Dir is not (EnumList.DIR.Left or EnumList.DIR.Right)) return;
        Manager.Instance.StageWidth[Dir == EnumList.DIR.Left ? 0 : 1] = Object.Position.X;
    }
}
