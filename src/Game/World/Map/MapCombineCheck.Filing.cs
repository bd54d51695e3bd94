using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Files loose scenery into groups: one for each kind and block of 8 units, so that blocks can be shown and hidden.
public sealed partial class MapCombineCheck
{
    public const string GroupTag = "GROUP", OutTag = "BG_OUT";

    /// What scenery hangs from: each kind by its tag, with the list and the name of its groups.
    (string Tag, List<SceneObject> Groups, string Prefix)[] Kinds =>
    [
        ("BG_OBJ", Combine_Obj_List, strObjName),
        ("BG_WALL", Combine_Wall_List, strWallName),
        ("BG_BACK", Combine_Back_List, strBgBack),
        ("Road", Combine_Road, strRoadName),
        (OutTag, Combine_Out_List, strBgOut),
        ("BG_COLL", Bg_Coll_List, strBgName),
        ("BG_COLL_PUSH", Bg_Coll_List, strBgName),
        ("CLIMB", Bg_Coll_List, strBgName),
        ("CLIMB_FRONT", Bg_Coll_List, strBgName),
        ("NearObj", NearObj_List, strNearObj)
    ];

    /// The group of a kind of scenery in a block, made when there is none.
    public SceneObject GetParent(string _name, int _num) => throw new NotImplementedException();

    /// Puts a piece into a group, which takes its place at the left of its block. The piece stays where it is.
    public static void AddParentTm(SceneObject _group, SceneObject _piece, int _num)
    {
        var place = new Vector3(_num * BlockSize, 0, 0);
        if (_group.Position != place)
        {
            Vector3 way = place - _group.Position;
            _group.Position = place;
            for (int i = 0; i < _group.ChildCount; i++) _group.Child(i).Position -= way;
        }
        _piece.SetParent(_group);
    }
}
