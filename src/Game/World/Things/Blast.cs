using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What bombs and mines do when they go off.</summary>
static class Blast
{
    /// <summary>Hits zombies of the same floor and room: a closed door shields them. From the last to the first, since whoever dies leaves the list.</summary>
    internal static void Hurt(float x, float reach, int floor, int room, Kb_BicInt least, Kb_BicInt most, float stun)
    {
        var zombies = Manager.Instance.ZombieList;
        for (int i = zombies.Count - 1; i >= 0; i--)
        {
            if (i >= zombies.Count) continue;
            var zombie = zombies[i];
            if (zombie.FloorNum == floor && zombie.GetDist(x) < reach && zombie.BlockNum == room)
            {
                zombie.ZombieDamage(x, Kb_BicInt.GetRandom(least, most), stun, IconList.TYPE.Damage, false);
                zombie.EndBy(ZombieFigure.ByFire);
            }
        }
    }

    internal static void Show(string effect, Vector3 place)
    {
        PoolManager.Instance.Show_ObjectPool(effect, place);
        Sound.Instance.Play(Sound.SOUNDMENU.Weapon2_Cast);
        Manager.Instance.OnCameraShake(EnumList.CAMERASHAKE.verystrong, true);
    }
}
