using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The root of a stage: its scenery in blocks, its walkable spans, stars, spawners and navigation nodes.</summary>
[Runs(Late = RunsAttribute.Map)]
public sealed partial class MapCombineCheck : Component
{
    public const string strObjName = "Combine_Obj@", strWallName = "Combine_Wall@", strRoadName = "Combine_Road@", strBgName = "BG_Coll@",
        strBgBack = "Combine_Back@", strBgOut = "Out@", strNearObj = "NearObj@";

    /// <summary>Width of a map block.</summary>
    public const float BlockSize = 8;

    /// <summary>Position in a list is the number of the block.</summary>
    public List<SceneObject> Combine_Out_List = [], Combine_Back_List = [], Combine_Wall_List = [],
        Combine_Obj_List = [], Combine_Road = [], NearObj_List = [], Bg_Coll_List = [];
    public List<MapCombine> sc_MapCombine_List = [];
    public List<ZombieSpawnObj> sc_ZombieSpawnObj_List = [];
    public List<Trigger_CashBox> CashBoxList = [];
    public SceneObject? tm_NearObjParent, tm_Navigation;

    /// <summary>Normal stars by x, then the rare one, and their numbers.</summary>
    public List<Star> StarList = [];
    public int[] StarNumList = new int[4];

    /// <summary>In the order of their numbers.</summary>
    public List<NaviObj> sc_NaviObj_List = [];

    /// <summary>The block around which the stage is shown.</summary>
    public int ShowNum = -10;

    /// <summary>How many zombies wait in the stage, in all and of each of the first ten kinds.</summary>
    public int ZombieCount;
    public int[] ZombieCountList = new int[10];

    /// <summary>Start and end x of the stretches of each floor that a unit can walk without meeting a wall.</summary>
    public List<Vector2> FloorBlockList_0 = [], FloorBlockList_1 = [], FloorBlockList_2 = [],
        FloorBlockList_3 = [], FloorBlockList_4 = [], FloorBlockList_5 = [];
    public int RayLoopEnd;

    readonly int[] shownBlocks = new int[5];
    int alsoNum = -10;

    /// <summary>All boxes of the stage stand by now, and nothing else has begun.</summary>
    public override void Shown()
    {
        if (FloorBlockList_0.Count == 0) OnBlockCheck();
        OnCombine();
    }

    public override void LateStep()
    {
        var game = Manager.Instance;
        if (!game.isGamePlay() || !game.sc_Player) return;
        OnShowMap(game.PlayerBlockNum);
        run_NearObj_Move(game.GetPlayerPos());
    }

    public void OnCombine()
    {
        foreach (var combine in sc_MapCombine_List)
            if (combine) combine.OnCombine();
    }

    /// <summary>Shows the blocks around this one and hides all others.</summary>
    public void OnShowMap(int _num)
    {
        if (_num == ShowNum) return;
        ShowNum = _num;
        ShowScenery(_num);
        ShowMap_Block(Bg_Coll_List, shownBlocks);
    }

    /// <summary>Only what can be seen: before play begins, nothing that lives may be switched.</summary>
    public void ShowScenery(int _num)
    {
        alsoNum = _num;
        for (int i = 0; i < shownBlocks.Length; i++) shownBlocks[i] = _num - 2 + i;
        ShowScenery(shownBlocks);
    }

    /// <summary>For a camera that leaves the gunner: what stands around this block, besides what stands around him.</summary>
    public void ShowSceneryAlso(int _num)
    {
        if (_num == alsoNum) return;
        alsoNum = _num;
        ShowScenery([.. Enumerable.Range(ShowNum - 2, 5), .. Enumerable.Range(_num - 2, 5)]);
    }

    void ShowScenery(int[] blocks)
    {
        ShowMap_Block(Combine_Back_List, blocks);
        ShowMap_Block(Combine_Wall_List, blocks);
        ShowMap_Block(Combine_Obj_List, blocks);
        ShowMap_Block(Combine_Road, blocks);
        ShowMap_Block(Combine_Out_List, blocks);
    }

    public static void ShowMap_Block(List<SceneObject> _list, int[] _blocks)
    {
        for (int i = 0; i < _list.Count; i++) _list[i].On = Array.IndexOf(_blocks, i) >= 0;
    }

    /// <summary>The layer nearest to the viewer passes at a speed of its own.</summary>
    public void run_NearObj_Move(Vector3 _playerPos)
    {
        if (tm_NearObjParent) tm_NearObjParent.Position = new(_playerPos.X * 0.1f, _playerPos.Y * -0.1f, 0);
    }

    /// <summary>The block of a place.</summary>
    public static int GetParentNum(Vector3 _pos) => Math.Max((int)(_pos.X / BlockSize), 0);
}
