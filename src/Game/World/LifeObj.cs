/*
 * Keeps the settings and the running state of an obstacle. isOpen and GetPosX answer from stored
 * fields, so code that opens or moves the obstacle has to keep bAction and v3_Pos up to date.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// An obstacle that blows or a key open.
public sealed partial class LifeObj : Component
{
    public EnumList.LIFEOBJTYPE Type;
    public IconList.TYPE IconType = IconList.TYPE.Jump;
    public SceneObject? tm_Center;
    public int WallBlackCount = 2;
    public SceneObject[] go_WallBlack = [], go_HideColl = [];
    public float HideColl_DelayTime = 0.1f;
    public int Hp = 2;
    /// <summary>
    /// Starts at 0, not at Hp, so it means nothing until it has been set.
    /// </summary>
    [NotAuthored] public int CurrentHp;
    public SceneObject tm_Ui_IconPos = null!, tm_Ui_HpPos = null!;
    public float Icon_ShowDist = 2;
    [NotAuthored] public int FloorNum, BlockNum;
    [NotAuthored] public bool bAction;
    public bool BlockCombine, ShowTriggerItem;
    public EnumList.TRIGGERITEMKEY ItemType;
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? Show_Damage, Show_Idle, Show_Death;
    [NotAuthored] public Vector3 v3_Pos;
    [NotAuthored] public bool bDeath;
    public bool DeathHide;

    public void Damage(int _n) => throw new NotImplementedException();
    public void Open() => throw new NotImplementedException();
    public bool ItemKeyCheck() => throw new NotImplementedException();
    /// <summary>
    /// Reads bAction alone; bDeath has no say in it.
    /// </summary>
    public bool isOpen() => bAction;
    /// <summary>
    /// Moving the scene object doesn't change this until v3_Pos is written too.
    /// </summary>
    public float GetPosX() => v3_Pos.X;
    public void OnResurrection() { }
    public void OnBoom(float _scaleX, float _powerX) { }
}
