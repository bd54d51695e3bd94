/*
 * Declares what a dropped cube is set up with: its kind of flight, the ranges for direction and
 * power, its looks and the item it carries.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// An item that a zombie or box dropped.
public sealed partial class Item_Cube : Component
{
    public enum TYPE { Move_Player, Down, Move_Bullet }

    public TYPE Type;
    public bool AutoPlay;
    public Vector3 MoveDir = Vector3.UnitY;
    public Vector2 MoveDirX_Random, MoveDirY_Random;
    public float MovePower = 1;
    public Vector2 MovePower_Random;
    public float MoveTime = 1;
    public SceneObject[] go_Img = [];
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? Show_Death;
    public float Icon_ShowDist = 1.5f;
    /// <summary>
    /// Grade starts at 0, which is also a real grade, so test the type for -1 to see whether an
    /// item was set.
    /// </summary>
    [NotAuthored] public int NewItemType = -1, NewItemNum = -1, NewItemLv = -1, Grade;

    public void SetNewItem(bool _setGrade, int _itemType, int _itemNum, int _grade, float _addPosX) => throw new NotImplementedException();
    public void OnMove(float _addPosX) { }
}
