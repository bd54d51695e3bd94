using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One attack of a zombie: the show that plays it, when it is chosen and where it hits.</summary>
public sealed class EnemyAttackType : DataAsset, INamesContent
{
    const int Farthest = 20;
    const string Shots = "templates/Prefab/Shot";

    public Info_ShowInfo Show_Main = null!;
    /// <summary>Follows when a dash ends at a wall.</summary>
    public Info_ShowInfo? Show_Sub;
    public int ActionPage;
    public EnumList.ENEMYATTACK AttackType;
    public EnumList.ENEMYACTION ActionType;
    public int Rank;
    /// <summary>Nearest and farthest.</summary>
    public Vector2 Dist;
    public Vector2 HitBoxOffset, HitBoxSize;
    /// <summary>Only for a gunner who is in the air as it begins.</summary>
    public bool InAir;
    public bool Ignore_NoDamageCheck;
    /// <summary>Instead of striking it throws what this pool holds, from this bone.</summary>
    public string Shot = "";
    public EnumList.BIP ShotBone;

    public string? Unresolved()
    {
        if (Show_Main is null) return "an attack needs the show that plays it: Show_Main=\"shows/zombie/attack01\"";
        if (Content.IsChecked && InVain() is { } reason) return reason;
        return Shot.Length == 0 || Content.Exists($"{Shots}/{Shot}.xml")
            ? null
            : $"no shot \"{Shot}\"{Spelling.Choices(Shot, Content.Names(Shots, ".xml"))} in content/{Shots}";
    }

    /// <summary>Why it would never come, or never hit.</summary>
    string? InVain()
    {
        if (MathF.Max(Dist.Y, MathF.Max(HitBoxSize.X, HitBoxSize.Y)) > Farthest) return $"no attack is {Farthest} units wide: two gunners are 1 high";
        if (ActionType != EnumList.ENEMYACTION.TargetDist) return "this attack is never chosen: it needs ActionType=\"TargetDist\"";
        if (Rank < 1 && !InAir) return "this attack is chosen before all others, again and again: it needs Rank=\"1\"";
        bool hits = Show_Main.ZombieEventKey.Exists(step => step.EventKey == EnumList.SHOWZOMBIEEVENTKEY.Zombie_AttackHit);
        bool hurts = Shot.Length > 0 || HitBoxSize != default;
        if (hurts && Dist.X >= Dist.Y) return "this attack is never chosen: it needs Dist=\"-0.1 0.8\", how near and how far in front somebody has to stand";
        if (hits == hurts) return null;
        return hits ? "this attack hits nobody: it needs HitBoxOffset= and HitBoxSize=, where it hits, or a Shot="
            : $"this attack hits nobody: its show {Show_Main.Name} needs a step such as \"0.5-0.7 zombie Zombie_AttackHit\"";
    }
}
