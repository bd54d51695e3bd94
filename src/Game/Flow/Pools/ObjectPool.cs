using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Copies of one template, lent in turn. A copy is free while it is switched off.
public sealed class ObjectPool
{
    public readonly List<SceneObject> PoolList = [];

    /// The copy that is looked at first.
    public int num;

    public bool HasFree => PoolList.Exists(static copy => copy && !copy.On);

    public void Add(SceneObject _go) => PoolList.Add(_go);

    /// Takes every copy back.
    public void Hide(SceneObject _parent)
    {
        foreach (SceneObject copy in PoolList)
        {
            if (!copy) continue;
            copy.On = false;
            copy.SetParent(_parent, false);
            copy.LocalPosition = default;
        }
    }

    /// When all are busy, the one lent last starts again at the new place.
    public SceneObject? Spawn(Vector3 _pos, bool _show)
    {
        SceneObject? last = null;
        for (int looked = 0; looked < PoolList.Count; looked++)
        {
            last = PoolList[num];
            num = (num + 1) % PoolList.Count;
            if (!last || last.On) continue;
            last.Position = _pos;
            if (_show) last.On = true;
            return last;
        }
        if (!last) return null;
        last.Position = _pos;
        last.On = false;
        last.On = true;
        return last;
    }
}
