using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Small services on scene objects.</summary>
public static partial class Info
{
    public static void TransformLocalReset(SceneObject _tm) => _tm.ResetLocal();

    /// <summary>The first one of that name below the object, each child before its own children.</summary>
    public static SceneObject? GetFindTm(string _name, SceneObject _tm) => _tm.Find(_name);

    /// <summary>The child of that name, made when there is none.</summary>
    [Agreed]
    public static SceneObject CreateChildGo(SceneObject _tm, string _findName)
    {
        for (int i = 0; i < _tm.ChildCount; i++)
            if (_tm.Child(i).Name == _findName) return _tm.Child(i);
        return new SceneObject(_findName, _tm);
    }

    [Agreed] public static void OnChildDestroy(SceneObject _parent) => _parent.DestroyChildren();

    /// <summary>A copy of the template takes the place of all that hung on the anchor; without a template it stays empty.</summary>
    public static SceneObject? HangCopy(SceneObject _anchor, SceneObject? _template)
    {
        _anchor.DestroyChildren();
        if (!_template) return null;
        var copy = _template.Copy(_anchor);
        copy.ResetLocal();
        return copy;
    }

    /// <summary>Shows one of the objects and hides the others.</summary>
    public static void SceneObjectArray_Active(int _showNum, SceneObject[] _goArray)
    {
        for (int i = 0; i < _goArray.Length; i++) _goArray[i].On = i == _showNum;
    }

    /// <summary>The lower left and upper right corner of a box that stands at a pivot.</summary>
    public static void GetAreaPos(Box _2dBoxColl, SceneObject _tmPivot, out Vector2 _outStartPos, out Vector2 _outEndPos)
    {
        Vector3 center = _tmPivot.Position + _2dBoxColl.Center, half = _2dBoxColl.Size * 0.5f;
        _outStartPos = new(center.X - half.X, center.Y - half.Y);
        _outEndPos = new(center.X + half.X, center.Y + half.Y);
    }
}
