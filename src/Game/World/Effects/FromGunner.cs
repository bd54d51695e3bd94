using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Turns an effect as it begins, so that what it throws to the right flies away from the gunner.</summary>
public sealed class FromGunner : Component
{
    bool turned;

    public override void Shown() => turned = false;

    /// <summary>Whoever showed it has placed it by now.</summary>
    public override void LateStep()
    {
        if (turned || Manager.Living is not { } manager || !manager.sc_Player) return;
        turned = true;
        Object.Rotation = Info.GetRotationDir(manager.GetPlayerPosX() > Object.Position.X ? EnumList.DIR.Left : EnumList.DIR.Right);
    }
}
