using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Gets out of the way: back from a big one's tell and from who is about to burst, over a
/// charge and what is thrown. Common blows he takes, as people do.</summary>
sealed class BotDodge(BotKeys keys, BotLegs legs, BotFoes foes, BotNerves nerves)
{
    /// <summary>A jump protects for a moment: it begins so many seconds before the blow.</summary>
    const float Lead = 0.12f, Margin = 0.3f, Respect = 1.3f, Breath = 0.9f, Weak = 0.3f, Escape = 1.2f;

    enum Tell { None, Blow, Charge }

    /// <summary>For each tell and each shot, whether he has missed it.</summary>
    readonly Dictionary<Component, bool> missed = [];
    float escape;
    int escapeWay;

    /// <summary>Any blow may be his last.</summary>
    static bool IsFrail => Manager.Instance.Gunner is var gunner && gunner.CurrentHp < gunner.Hp * Weak || UnitPlayer.OnMission(Info.StageMission_OneKill);

    float X => legs.At.X;

    /// <summary>True when it takes his legs.</summary>
    internal bool Evade(float delta)
    {
        foreach (var gone in missed.Keys)
            if (!gone || !gone.Object.Active || gone is UnitZombie { sc_ShowPlay: { } play } && play.PlayTime < nerves.Delay) missed.Remove(gone);
        JumpShots();
        bool backs = false;
        int way = 0;
        foreach (var zombie in foes.Seen)
        {
            Tell tell = BotFoes.IsBig(zombie) || IsFrail ? Read(zombie) : Tell.None;
            // the jump is timed from a stand
            if (tell == Tell.Charge) return true;
            if (tell == Tell.None && zombie.GetDist(X) >= Distance(zombie)) continue;
            int away = X < zombie.Tm.Position.X ? -1 : 1;
            // between two there is nowhere to go
            way = backs && away != way ? 0 : away;
            backs = true;
        }
        foreach (var zombie in Manager.Instance.ZombieList)
            if (Swells(zombie)) way = X < zombie.Tm.Position.X ? -1 : 1;
        if ((escape -= delta) > 0 && legs.StepTo(X + escapeWay)) return true;
        if (way == 0) return keys.Wants(BotKeys.Jump);
        if (legs.StepTo(X + way)) return true;
        if (foes.Target is not { } foe || !BotFoes.IsBig(foe) || foe.GetDist(X) > Breath) return keys.Wants(BotKeys.Jump);
        // cornered: past him, to where there is room
        (escape, escapeWay) = (Escape, -way);
        return legs.StepTo(X - way);
    }

    void JumpShots()
    {
        if (UnitPlayer.OnMission(Info.StageMission_DamageJump)) return;
        foreach (var shot in World.All<ZombieShot>())
            if (MathF.Abs(shot.Object.Position.X - X) < shot.Size + 0.1f + shot.Speed * Lead && MathF.Abs(shot.Object.Position.Y - legs.At.Y) < 0.9f
                && Sees(shot)) keys.Tap(BotKeys.Jump);
    }

    /// <summary>True when one is about to burst beside him. Jumps in the last moment, if he is still there.</summary>
    bool Swells(UnitZombie zombie)
    {
        if (zombie is not { BurstReach: > 0, MainState: UNITACTION.death, sc_ShowPlay: { ShowData.Fx: [var burst, ..] } play }) return false;
        float gap = zombie.GetDist(X) - zombie.BurstReach, left = burst.StartTime - play.PlayTime;
        if (gap > Margin || left < -Lead || zombie.FloorNum != Manager.Instance.GetPlayerFloorNum() || play.PlayTime < nerves.Delay || !Sees(zombie))
            return false;
        if (left < Lead && gap < Margin / 2) keys.Tap(BotKeys.Jump);
        return true;
    }

    /// <summary>How far he wants one to stay.</summary>
    float Distance(UnitZombie zombie)
    {
        var gunner = Manager.Instance.Gunner;
        // on his knees he can't shoot, and would crawl to and fro for ever
        if (zombie != foes.Target || !zombie.bMove || legs.Crouches || BotFoes.ShieldsHimself(zombie)) return 0;
        if (zombie.bBoss) return Respect;
        return IsFrail || !BotArms.IsLoaded && gunner.GunBulletRechargeState.Contains(true) ? Breath : 0;
    }

    /// <summary>What is coming at him. Jumps in the last moment, if he is still in its way.</summary>
    Tell Read(UnitZombie zombie)
    {
        if (!zombie.bAttack || zombie.sc_ShowPlay is not { ShowData: { } show } play || play.PlayTime < nerves.Delay || !Sees(zombie)) return Tell.None;
        var blow = show.ZombieEventKey.Find(step => step.EventKey == SHOWZOMBIEEVENTKEY.Zombie_AttackHit && step.EndTime >= play.PlayTime);
        if (blow is null || zombie.CurrentEndArea_R.X <= 0 || zombie.HitState[0]) return Tell.None;
        // over his head, as long as he stays down
        if (zombie.CurrentStartArea_R.Y > Manager.Instance.Gunner.Size.Y) return Tell.None;
        var dash = show.ZombieEventKey.Find(step =>
            step.EventKey == SHOWZOMBIEEVENTKEY.Zombie_Dash && step.StartTime < blow.EndTime && step.EndTime > blow.StartTime);
        float ahead = (X - zombie.Tm.Position.X) * (zombie.Dir == DIR.Left ? -1 : 1), gap = ahead - zombie.CurrentEndArea_R.X - 0.1f;
        float speed = (dash?.Value ?? 0) * 0.1f;
        if (ahead < zombie.CurrentStartArea_R.X - 0.1f || gap > speed * blow.Duration + Margin) return Tell.None;
        float contact = gap <= 0 ? 0 : dash is null ? float.MaxValue : MathF.Max(dash.StartTime - play.PlayTime, 0) + gap / speed;
        if (MathF.Max(contact, blow.StartTime - play.PlayTime) < Lead) keys.Tap(BotKeys.Jump);
        return speed > Manager.Instance.Gunner.MoveSpeed ? Tell.Charge : Tell.Blow;
    }

    bool Sees(Component danger)
    {
        if (!missed.TryGetValue(danger, out bool misses)) missed[danger] = misses = nerves.Misses();
        return !misses;
    }
}
