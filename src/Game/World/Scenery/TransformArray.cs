using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lays out numbered objects in rows: "Box@7" takes place 7.</summary>
[Agreed]
public sealed class TransformArray : Component
{
    public enum TYPE { My, Child }

    public TYPE Type = TYPE.Child;

    /// <summary>Objects in a row.</summary>
    public int Horizon = 5;
    public float HeightValue = 1;
    public Vector3 Interval;
    public char CutTxt = '@';

    public void OnArray(SceneObject _go)
    {
        var parts = _go.Name.Split(CutTxt);
        if (parts.Length > 1 && Num.Parse(parts[1], out int n)) OnSort(_go, n);
    }

    public void OnChildArray(SceneObject _go)
    {
        for (int i = 0; i < _go.ChildCount; i++) OnArray(_go.Child(i));
    }

    public void OnSort(SceneObject _go, int _num) =>
        _go.LocalPosition = _num % Horizon * Interval + new Vector3(0, _num / Horizon * HeightValue, 0);
}
