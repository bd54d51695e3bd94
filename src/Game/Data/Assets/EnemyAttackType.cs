using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// One attack of a zombie: the show that plays it, when it is chosen and where it hits.
public sealed class EnemyAttackType : DataAsset
{
    public Info_ShowInfo Show_Main = null!;
    /// Follows when a dash ends at a wall.
    public Info_ShowInfo? Show_Sub;
    public int ActionPage;
    public EnumList.ENEMYATTACK AttackType;
    public EnumList.ENEMYACTION ActionType;
    public int Rank;
    /// Nearest and farthest.
    public Vector2 Dist;
    public Vector2 HitBoxOffset, HitBoxSize;
    public bool Ignore_NoDamageCheck;
    /// Instead of striking it throws what this pool holds, from this bone.
    public string Shot = "";
    public EnumList.BIP ShotBone;
}
