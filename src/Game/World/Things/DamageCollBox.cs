using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Strikes once, a set time after it is on: gunner and humans for some damage, or zombies for good.</summary>
[Agreed]
public sealed partial class DamageCollBox : StrikeBox
{
    public UNITTYPE TargetType;
    [NotAuthored] public bool bHit;
    /// <summary>Least and most damage.</summary>
    public int[] Power = [0, 0];

    /// <summary>Arms it anew.</summary>
    public void Set(float _hitTime, int _powerMin, int _powerMax)
    {
        bHit = false;
        ShowTime = 0;
        EndTime = _hitTime;
        Power = [_powerMin, _powerMax];
    }

    public void Set(DIR _dir, float _speed, float _hitTime, int _powerMin, int _powerMax) => Set(_hitTime, _powerMin, _powerMax);

    public float GetDist(float _x) => Object.Position.X - _x;

    public override void Step()
    {
        var player = Manager.Instance.sc_Player;
        if (player && GetDist(player.Tm.Position.X) < -Info.ZombieHideDist) Object.On = false;
        if (bHit) return;
        ShowTime += Clock.Delta;
        if (ShowTime > EndTime) OnHit();
    }

    public void OnHit()
    {
        bHit = true;
        if (TargetType is not (UNITTYPE.Player or UNITTYPE.Npc))
        {
            KillZombies();
            return;
        }
        var manager = Manager.Instance;
        if (manager.sc_Player && Touches(manager.GetPlayerCollBoxSize())) manager.Damage(DrawPower(), AwayFrom(manager.GetPlayerPosX()), true);
        StrikeHumans(manager, NPCTYPE.Human);
        StrikeHumans(manager, NPCTYPE.Enemy);
    }

    void StrikeHumans(Manager manager, NPCTYPE type)
    {
        for (int i = 0; i < manager.GetNpcCount(type); i++)
            if (manager.GetNpcActive(type, i) && Touches(manager.GetNpcCollBoxSize(type, i)))
                manager.NpcDamage(type, i, DrawPower(), AwayFrom(manager.GetNpcPosX(type, i)));
    }

    int DrawPower() => Rng.Int(Power[0], Power[1] + 1);

    DIR AwayFrom(float x) => Object.Position.X < x ? DIR.Right : DIR.Left;
}
