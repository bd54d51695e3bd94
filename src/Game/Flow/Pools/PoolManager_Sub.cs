using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The extra pools of one stage.</summary>
public sealed class PoolManager_Sub : Component
{
    /// <summary>Two lists of the same order.</summary>
    [NotAuthored] public readonly List<string> PoolName = [];
    [NotAuthored] public readonly List<ObjectPool> PoolObj = [];

    /// <summary>Ambushes fill as soon as they are shown.</summary>
    public override void Created() => PoolManager.Instance.SetManagerSub(this);

    public int GetContains(string _name) => PoolName.IndexOf(_name);
}
