/*
 * Flies a cube along a curve and, for an item, tries to put it in the bag. SetNewItem chooses item
 * and look and calls OnMove, which fixes start, curve and rate; Step then runs Fly until
 * H_MoveTime reaches 1. There Type decides: Move_Player goes to AddItem, Move_Bullet to PlayDeath,
 * and Down leaves Step to call PlayerCheck until the gunner is close enough. `taken` keeps a cube
 * from paying twice and stays set until SetNewItem clears it.
 */
using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A small cube that brings an item to the gunner, or bullets to their gauge.</summary>
public sealed partial class Item_Cube : Component
{
    /// <summary>Flies to the gunner; lands and waits for him; flies to the bullets' gauge.</summary>
    public enum TYPE { Move_Player, Down, Move_Bullet }

    const float PickUpDistance = 0.4f, RareTime = 1.5f, GaugeDepth = -3;
    const int Rare = 2, Etc = (int)EnumList.EQUIPWEAPON.Etc, BagIsFull = 52;

    static readonly Vector3 endDir = new(0, 1, -1);

    public TYPE Type;
    /// <summary>Flies whenever it is shown.</summary>
    public bool AutoPlay;
    public Vector3 MoveDir = Vector3.UnitY;
    [NotAuthored] public Vector3 H_moveDir;
    public Vector2 MoveDirX_Random, MoveDirY_Random;
    public float MovePower = 1;
    public Vector2 MovePower_Random;
    /// <summary>Seconds of a flight.</summary>
    public float MoveTime = 1;
    /// <summary>
    /// H_MoveTime is the part of the flight that is done, from 0 to 1; MoveTimeMul is the part that
    /// passes in a second.
    /// </summary>
    [NotAuthored] public float MoveTimeMul, H_MoveTime;
    /// <summary>One look a grade.</summary>
    public SceneObject[] go_Img = [];
    [NotAuthored] public Vector3 StartPos, DownPos;
    [NotAuthored] public bool bMove;
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? Show_Death;
    /// <summary>The bag of its item.</summary>
    [NotAuthored] public int IconType;
    public float Icon_ShowDist = 1.5f;
    [NotAuthored] public int IconNum = -1;
    [NotAuthored] public int NewItemType = -1, NewItemNum = -1, NewItemLv = -1, Grade;

    /// <summary>It has been taken, or thrown out anew.</summary>
    bool taken;

    public SceneObject Tm => Object;

    /// <summary>Loads an item, -1 for any, and flies off.</summary>
    public void SetNewItem(bool _setGrade, int _itemType, int _itemNum, int _grade, float _addPosX)
    {
        int type = _itemType == -1 ? ZItem.GetRandomItemType(_setGrade) : _itemType;
        int[] item = ZItem.GetNewItem(type, ZItem.GetItemLv(Manager.Instance.GetCurrentStageNum()));
        // With `drawn`, type and number come from the draw, else from the caller. The grade is
        // drawn only for type -1 without _setGrade: type 3 with _setGrade redraws type and number
        // but keeps _grade, type 3 without it takes just the level from the draw.
        bool drawn = _itemType == -1 || _setGrade;
        NewItemType = drawn ? item[Info.ITEMINFO_ItemType] : _itemType;
        NewItemNum = drawn ? item[Info.ITEMINFO_ItemNum] : _itemNum;
        NewItemLv = item[Info.ITEMINFO_ItemLv];
        Grade = drawn && !_setGrade ? item[Info.ITEMINFO_Grade] : _grade;
        // Has to come before bag and look are chosen, as these read the folded type and grade.
        if (NewItemType >= Etc) (NewItemType, Grade) = (Etc, 0);
        IconType = ZItem.GetItemInvenType(NewItemType);
        Info.SceneObjectArray_Active(Grade, go_Img);
        taken = false;
        OnMove(_addPosX);
    }

    public void OnMove(float _addPosX)
    {
        H_MoveTime = 0;
        StartPos = Tm.Position;
        // MoveTime 1 gives 1 a second, or 1 / 1.5 = 0.67 for a Rare grade, which so flies half as
        // long again.
        MoveTimeMul = 1 / (Grade == Rare ? MoveTime * RareTime : MoveTime);
        var direction = MoveDir + new Vector3(Rng.Float(MoveDirX_Random.X, MoveDirX_Random.Y), Rng.Float(MoveDirY_Random.X, MoveDirY_Random.Y), 0);
        // _addPosX adds to the power of the throw, not to a position: with MovePower 1 and a zero
        // range, 0 gives factor 1 and AutoPlay's 1 gives 2.
        H_moveDir = direction * (_addPosX + MovePower + Rng.Float(MovePower_Random.X, MovePower_Random.Y));
        if (Type == TYPE.Down)
        {
            int side = Rng.Int(0, 2) == 0 ? -1 : 1;
            // The ray slants to one side, 0.1 to 0.6 across for each 1 down, so cubes dropped at
            // one place spread. Without a hit the curve leads back to the start.
            DownPos = Rays.Cast(StartPos, new(side * Rng.Float(0.1f, 0.6f), -1, 0), 5, Info.CollType_Bg, out var floor) ? floor.Point : StartPos;
        }
        bMove = true;
    }

    public override void Created()
    {
        if (Show_Death is null) Log.Info("Show_Death Null");
    }

    public override void Shown()
    {
        if (AutoPlay) OnMove(1);
        IconNum = -1;
    }

    public override void Hidden()
    {
        if (Type == TYPE.Down) IconHide();
        if (sc_ShowPlay) sc_ShowPlay.ShowStop(false);
    }

    public override void Step()
    {
        if (bMove) Fly();
        else if (Type == TYPE.Down) PlayerCheck();
    }

    void Fly()
    {
        if (Clock.Scale == 0) return;
        H_MoveTime += Clock.Delta * MoveTimeMul;
        // The step that reaches 1 moves nothing, so the cube stops at its last place before the
        // end.
        if (H_MoveTime < 1)
        {
            // Gunner and gauge are looked up at each step, so the curve bends after them; DownPos
            // stays as OnMove set it.
            Tm.Position = Type switch
            {
                TYPE.Move_Player => Info.GetBezier_Dir_Vec3(StartPos, H_moveDir, Manager.Instance.Gunner.GetTm_Pos(EnumList.BIP.Pelvis), endDir, H_MoveTime),
                TYPE.Down => Info.GetBezier_Dir_Vec3(StartPos, H_moveDir, DownPos, endDir, H_MoveTime),
                _ => Info.GetBezier_Dir_Vec3(StartPos, H_moveDir, GaugePos(), Vector3.Zero, H_MoveTime)
            };
            return;
        }
        bMove = false;
        if (Type == TYPE.Move_Player) AddItem();
        else if (Type == TYPE.Move_Bullet) PlayDeath();
    }

    /// <summary>The bullets' gauge as the stage's camera sees it.</summary>
    Vector3 GaugePos()
    {
        var manager = Manager.Instance;
        if (manager.Display is not { img_BulletEnergy: [{ } gauge, ..] } display || manager.go_Camera is not [{ } world, { } ui, ..]) return StartPos;
        // The gauge is seen by the second camera, so its place goes through the viewport into the
        // first one's world. Z is the distance from that camera to the plane at -3: a camera at
        // -10 gives 7.
        return world.FromViewport(ui.ToViewport(display.sc_KeyRow.SeenPlace(gauge.Object).Position) with { Z = GaugeDepth - world.Object.Position.Z });
    }

    /// <summary>Waits on the floor for the gunner.</summary>
    public void PlayerCheck()
    {
        var manager = Manager.Instance;
        if (taken || !manager.sc_Player) return;
        if (manager.sc_Player.GetDist(Tm.Position.X) >= Icon_ShowDist)
        {
            IconHide();
            return;
        }
        if (manager.Icons is { } icons)
        {
            const float Small = 0.5f;
            IconNum = icons.ShowDropItem(IconType, Grade, Tm.Position, IconNum);
            if (IconNum >= 0) icons.sc_DropItem_IconType_List[IconNum].Object.LocalScale = new(StandsSomebody(manager.ZombieList) ? Small : 1);
        }
        if (Info.FastDistance(manager.GetPlayerPos(), Tm.Position) < PickUpDistance) AddItem();
    }

    /// <summary>A large picture would cover who fights there.</summary>
    bool StandsSomebody(List<UnitZombie> zombies)
    {
        const float Wide = 0.25f, High = 0.5f;
        foreach (var zombie in zombies)
            if (zombie && zombie.Object.Active && zombie.isLife() && zombie.GetDist(Tm.Position.X) < Wide + zombie.SizeHalf.X && MathF.Abs(zombie.Tm.Position.Y - Tm.Position.Y) < High) return true;
        return false;
    }

    public void IconHide() => NearIcon.Hide(IconList.TYPE.DropItem, ref IconNum);

    /// <summary>False when the bag is full: then a new cube is thrown out here.</summary>
    public bool AddItem()
    {
        if (taken) return false;
        // Set before the rest, because a death show can leave the cube stepping, and PlayerCheck
        // would then add the item again.
        taken = true;
        IconHide();
        var manager = Manager.Instance;
        bool fits = manager.GetEmpty(0, ZItem.GetItemInvenType(NewItemType));
        if (fits) manager.AddNewItem(NewItemType, NewItemNum, NewItemLv, Grade);
        else manager.ShowItemCubeDown(NewItemType, NewItemNum, Grade, Tm.Position, 0);
        PlayDeath();
        if (!fits) manager.Gunner.ShowSpeech(BagIsFull, 0.3f, 3);
        return fits;
    }

    /// <summary>The show takes the cube out of play.</summary>
    void PlayDeath()
    {
        if (Show_Death != null && sc_ShowPlay) sc_ShowPlay.OnShowPlay(Show_Death);
        else Object.On = false;
    }
}
