using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Copies of one template, lent in turn. A copy is free while it is switched off.</summary>
public sealed class ObjectPool
{
    public readonly List<SceneObject> PoolList = [];

    /// <summary>The copy that is looked at first.</summary>
    public int num;

    /// <summary>Where copies hang that nobody has hung elsewhere.</summary>
    SceneObject? home;

    public bool HasFree => PoolList.Exists(static copy => copy && !copy.On);

    public void Add(SceneObject _go)
    {
        if (!home) home = _go.Parent;
        PoolList.Add(_go);
    }

    /// <summary>Takes every copy back.</summary>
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

    /// <summary>When all are busy, the one lent last starts again at the new place.</summary>
    public SceneObject? Spawn(Vector3 _pos, bool _show)
    {
        SceneObject? last = null;
        for (int looked = 0; looked < PoolList.Count; looked++)
        {
            last = PoolList[num];
            num = (num + 1) % PoolList.Count;
            if (!last || last.On) continue;
            Place(last, _pos);
            if (_show) last.On = true;
            return last;
        }
        if (!last) return null;
        last.On = false;
        Place(last, _pos);
        last.On = true;
        return last;
    }

    /// <summary>It may still hang on whom it was lent for before: it would go with him, and vanish with him.</summary>
    void Place(SceneObject copy, Vector3 place)
    {
        if (home && copy.Parent != home)
        {
            copy.SetParent(home, false);
            copy.ResetLocal();
        }
        copy.Position = place;
    }
}
