using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// One of the four stars of a stage: it lies there, or a unit carries it.
public sealed class Star : Component
{
    /// Inert: neither taken nor carried.
    public bool Hide;
    public bool Rare;

    /// A pooled one that a spawned unit carries.
    public bool Zombie;

    /// A human has it and gives it away himself.
    public bool Npc;

    /// 0 to 2, the rare one 3.
    public int StarNum;
    public SceneObject? tm_Center;

    /// From the carrier's neck.
    public Vector3 AttachOffset;
    public bool bFollow;
    public SceneObject? tm_Follow, TargetGo;

    /// Its looks: normal, already owned, rare.
    public SceneObject[] go_Star = [];
    public Vector3 FollowPos;

    public void SetStarNum(int _num) => throw new NotImplementedException();
    public void ShowStar() => throw new NotImplementedException();
    public void OnFollow(int _starNum, SceneObject _target) => throw new NotImplementedException();
    public void Acquire_Star() => throw new NotImplementedException();
}
