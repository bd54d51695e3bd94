using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>How it takes a blow that it survives.</summary>
sealed partial class ZombieFigure
{
    /// <summary>Seconds of stun from which on a blow is a heavy one.</summary>
    const float HeavyBlow = 0.3f;
    /// <summary>Hits from the front after which a boss takes an arm before his face.</summary>
    const int Bears = 6;
    /// <summary>How far behind it there has to be room, or a heavy blow doesn't take it off its feet.</summary>
    const float Flight = 0.6f;
    const string Shields = "shield01", Reels = "reel01", InTheHead = "blow_front_high", InTheBelly = "blow_front_low";
    static readonly string[] inTheChest = ["blow_front", "blow_front_left", InTheBelly];

    /// <summary>Along x: how far a blow has pushed the body, and how much of that is seen yet.</summary>
    float pushed, recoil;
    int hits;

    Vector3 Struck()
    {
        const float Push = 0.025f, ComeBack = 0.16f;
        pushed = Approach(pushed, 0, ComeBack);
        recoil = Approach(recoil, pushed, Push);
        return new(recoil, 0, 0);
    }

    /// <summary>Until the blow arrives it is seen as it was. Who has to turn to it does so at once.</summary>
    internal void Await(float from, float seconds)
    {
        if (acts && IsFront(from)) acts.Freeze(seconds);
    }

    bool IsFront(float from) => (from - Object.Position.X) * unit.GetUse_Dir(unit.Dir, false) >= 0;

    /// <summary>Each hit is seen on chest and head, whatever the body does. It gives way as the blow went, too, the bigger the harder, but a boss doesn't. The height goes from 0 at its feet to 1.</summary>
    internal void Flinch(float from, float weight, float height = 0.6f, float lost = 0)
    {
        const float Bullet = 18, Blow = 24, LightPush = 0.06f, HeavyPush = 0.14f, Slim = 0.2f;
        if (unit.bTree) return;
        bool heavy = weight >= HeavyBlow, front = IsFront(from);
        if (unit.bBoss)
        {
            Stagger(from, heavy, front, height, lost);
            return;
        }
        pushed = MathF.CopySign((heavy ? HeavyPush : LightPush) / MathF.Sqrt(MathF.Max(unit.Size.X / Slim, 1)), Object.Position.X - from);
        if (!acts) return;
        acts.Wince((heavy ? Blow : Bullet) * (front ? 1 : -1), height, false);
        if (unit.isClimb()) return;
        if (heavy) acts.Jolt(unit.IsWallWithin(MathF.CopySign(Flight, pushed)) ? front ? "blow_front_firm" : "blow_back_firm" : front ? "blow_front_heavy" : "blow_back_heavy");
        else acts.Jolt(front ? Answer(height) : "blow_back");
    }

    string Answer(float height)
    {
        const float Neck = 0.74f, Belt = 0.36f;
        return height > Neck ? InTheHead : height < Belt ? InTheBelly : inTheChest[hits++ % inTheChest.Length];
    }

    /// <summary>Each hit throws a boss's head, shoulders and belly along its way, the more the more health it costs him. He takes it worse as long as he doesn't strike; and while he does he doesn't even lean: arms and feet carry his blow on.</summary>
    void Stagger(float from, bool heavy, bool front, float height, float lost)
    {
        const float Bullet = 6.5f, Blow = 13, Shove = 7, Unready = 1.7f, Least = 3.4f, PerRoot = 36, Most = 11;
        int way = front ? 1 : -1;
        if (body) body.Throw(MathF.CopySign(MathF.Min(Least + PerRoot * MathF.Sqrt(MathF.Max(lost, 0)), Most), Object.Position.X - from), height);
        if (!acts) return;
        acts.Wince(way * (heavy ? Blow : Bullet) * (unit.bAttack ? 1 : Unready), height, true);
        // a heavy one turns his shoulder away and costs him half a step, if his feet have nothing else to do
        if (front && TakesIt && (heavy || ++hits % Bears == 0)) Lay(heavy ? Reels : Shields);
        if (heavy) acts.Shove(way * Shove, !unit.bAttack);
    }
}
