using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A lesson that holds the player's hands: as long as it is seen, and until he has them free again, nothing hurts the gunner.</summary>
public sealed class Respite : Component
{
    const float HandsFree = 0.5f;

    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.sc_Player || manager.sc_Player.bResurrection_NoDamage && manager.sc_Player.Resurrection_NoDamageTime >= HandsFree) return;
        manager.sc_Player.SetResurrection_NoDamage(HandsFree);
    }
}
