using Nightward.Engine;

namespace Nightward.Game;

/// The extra pools of one stage.
public sealed class PoolManager_Sub : Component
{
    /// Two lists of the same order.
    [NotAuthored] public readonly List<string> PoolName = [];
    [NotAuthored] public readonly List<ObjectPool> PoolObj = [];

    /// Ambushes fill as soon as they are shown.
    public override void Created() => PoolManager.Instance.SetManagerSub(this);

    public int GetContains(string _name) => PoolName.IndexOf(_name);
}
