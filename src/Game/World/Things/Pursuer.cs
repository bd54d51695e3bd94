using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A machine that rolls to the right after the gunner and over the dead. It never passes him:
/// whom it catches it throws ahead. Its nose is where its object is.</summary>
public sealed class Pursuer : Component
{
    const float Reach = 0.2f, Hurry = 3, Recoil = 0.15f, ThrowSpeed = 2.4f, ThrowHeight = 0.6f, RingsEvery = 4;

    /// <summary>Sets it going.</summary>
    public EventKey_Check Key = null!;
    /// <summary>The x at which it stops for good.</summary>
    public float Until;
    public float Speed = 0.75f;
    /// <summary>Farther behind than this it makes up ground, so that it stays in the picture.</summary>
    public float Lead = 1.9f;
    /// <summary>Of the gunner's full health.</summary>
    public int DamagePercent = 10;
    /// <summary>Seconds that he has to get up again.</summary>
    public float Rest = 2.5f;
    /// <summary>Name of a recipe below content/sounds.</summary>
    public string Bell = "";
    /// <summary>Shown while it rolls.</summary>
    public SceneObject? Rolling;
    /// <summary>Played when it has come to its end.</summary>
    public Info_ShowInfo? Crash;

    float rests, rings;

    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.isGamePlay() || !manager.sc_Player || !Key.Get_Bool()) return;
        float nose = Object.Position.X, gap = manager.GetPlayerPosX() - nose;
        rests -= Clock.Delta;
        float speed = rests > 0 ? -Recoil : Speed + Hurry * MathF.Max(gap - Lead, 0);
        nose = MathF.Min(nose + speed * Clock.Delta, Until);
        Object.Position = Object.Position with { X = nose };
        if (Rolling) Rolling.On = nose < Until;
        RunOver(manager, nose);
        Ring();
        if (nose >= Until) Stop();
        else if (rests <= 0 && gap < Reach) Strike(manager.sc_Player);
    }

    /// <summary>From the last to the first, since whoever dies leaves the list.</summary>
    void RunOver(Manager manager, float nose)
    {
        int floor = Info.GetFloorNum(Object.Position.Y);
        for (int i = manager.GetZombieCount() - 1; i >= 0; i--)
            if (i < manager.GetZombieCount() && manager.GetZombieFloor(i) == floor && MathF.Abs(manager.GetZombie(i).Tm.Position.X - nose) < 2 * Reach)
                manager.ZombieDamageKill(i);
    }

    void Ring()
    {
        rings -= Clock.Delta;
        if (rings > 0 || Bell == "") return;
        rings = RingsEvery;
        Sound.Instance.Say(Bell, 1);
    }

    /// <summary>His defence is added since it will be taken off again.</summary>
    void Strike(UnitPlayer gunner)
    {
        rests = Rest;
        gunner.Damage(gunner.Def + (int)(gunner.Hp * 0.01f * DamagePercent), DIR.Right, true);
        gunner.OnDamageFly(Object.Position.X - 1, ThrowSpeed, ThrowHeight, false);
    }

    void Stop()
    {
        Enabled = false;
        if (Crash != null && Get<ShowPlay>() is { } player) player.OnShowPlay(Crash);
    }
}
