using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lays out the children of a container in a row or column that the player drags. Children are named with their number: "Slot@3".</summary>
[Agreed]
public sealed class Kb_ScrollView : Component
{
    public enum MOVETYPE { Horizontal, Vertical }
    public enum HIDETYPE { Rotation, Hide, SizeZero }

    const float Reach = 1000;

    /// <summary>None: the own object.</summary>
    public SceneObject? Tm;
    public MOVETYPE MoveType;
    public Camera Cam = null!;
    /// <summary>The box that must be under the finger. None: the own one.</summary>
    public Box? Coll;
    /// <summary>Its sign says which way the row follows the finger.</summary>
    public float MoveSpeed = 1;
    public float Size;
    public string Sort_CutTxt = "@";
    public float Interval = 10;

    [NotAuthored] public float Pos;
    [NotAuthored] public SceneObject[] ItemList = [];
    /// <summary>Where each item rests when nothing is scrolled.</summary>
    [NotAuthored] public Vector3[] ItemPos = [];

    Vector2? oldTouchPosition;

    SceneObject Row => Tm ? Tm : Object;

    public override void Shown() => Init();

    public override void Step() => run_Move();

    public void Init()
    {
        if (!Coll) Coll = Get<Box>();
        Pos = 0;
        ItemList_Update();
        OnChildArray();
    }

    public void ItemList_Update()
    {
        ItemList = new SceneObject[Row.ChildCount];
        ItemPos = new Vector3[ItemList.Length];
        for (int i = 0; i < ItemList.Length; i++) ItemList[GetItemNum(Row.Child(i).Name)] = Row.Child(i);
    }

    public void OnChildArray()
    {
        for (int i = 0; i < ItemList.Length; i++) OnSort(ItemList[i], i);
    }

    public void OnSort(SceneObject _tm, int _num)
    {
        Vector3 start = Row.Position;
        float way = _num * Interval - Size * 0.5f;
        ItemPos[_num] = MoveType == MOVETYPE.Horizontal
            ? new(start.X + way, _tm.Position.Y, start.Z)
            : new(start.X, start.Y + way, start.Z);
        _tm.LocalPosition = ItemPos[_num];
    }

    public int GetItemNum(string _itemName) =>
        _itemName.Split(Sort_CutTxt) is [_, var number, ..] ? int.Parse(number) : 0;

    public void ItemPos_Update()
    {
        Vector3 offset = MoveType == MOVETYPE.Horizontal ? new(Pos, 0, 0) : new(0, Pos, 0);
        for (int i = 0; i < ItemList.Length; i++) ItemList[i].LocalPosition = ItemPos[i] + offset;
    }

    public void run_Move()
    {
        if (Input.Pointers is not [{ IsHeld: true, Taken: false } pointer, ..])
        {
            oldTouchPosition = null;
            return;
        }
        Cam.ScreenRay(pointer.Position, out Vector3 start, out Vector3 direction);
        if (Rays.Cast(start, direction, Reach, Layers.All, out Hit hit) && hit.Box == Coll)
        {
            if (oldTouchPosition is { } old)
            {
                Vector2 way = (old - pointer.Position) * (Cam.Size / Screen.Height);
                Vector3 moved = Vector3.Transform(new Vector3(way, 0), Row.Rotation) * MoveSpeed;
                Pos += MoveType == MOVETYPE.Horizontal ? moved.X : moved.Y;
            }
            oldTouchPosition = pointer.Position;
        }
        ItemPos_Update();
    }
}
