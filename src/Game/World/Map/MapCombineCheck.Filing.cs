using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Scenery hangs in groups, one for each kind and block of 8 units, so that blocks can be shown and hidden.</summary>
public sealed partial class MapCombineCheck
{
    public const string GroupTag = "GROUP";

    /// <summary>Always shown: the ground, and what must work from afar.</summary>
    public const string strNone = "BG_None@";

    /// <summary>The one layer that passes at a speed of its own.</summary>
    public const string strNearObj_Move = "NearObj_Move@";

    readonly Dictionary<string, SceneObject> groups = [];

    /// <summary>Hangs a piece into the group of its kind, named by the group's prefix, and of its block. The piece stays where it is.</summary>
    public void File(SceneObject _piece, string _prefix) =>
        _piece.SetParent(GetParent(_prefix, _prefix is strNone or strNearObj_Move ? 0 : GetParentNum(_piece.Position)));

    /// <summary>The group of a kind of scenery in a block, made when there is none.</summary>
    public SceneObject GetParent(string _name, int _num)
    {
        if (groups.TryGetValue(_name + _num, out var group)) return group;
        group = new SceneObject(_name + _num, Object) { Tag = GroupTag, LocalPosition = new(_num * BlockSize, 0, 0) };
        groups.Add(group.Name, group);
        List(_name)?.Add(group);
        if (_name == strNearObj_Move) tm_NearObjParent = group;
        if (_name == strBgName) group.Add<MapCombine_Road>();
        else if (_name != strNone) group.Add<MapCombine>();
        return group;
    }

    List<SceneObject>? List(string prefix) => prefix switch
    {
        strObjName => Combine_Obj_List,
        strWallName => Combine_Wall_List,
        strRoadName => Combine_Road,
        strBgBack => Combine_Back_List,
        strBgOut => Combine_Out_List,
        strBgName => Bg_Coll_List,
        strNearObj => NearObj_List,
        _ => null
    };

    /// <summary>Call it when all scenery hangs: fills gaps and orders the groups, so that position in a list is the number of the block.</summary>
    public void Check(int _lastBlock)
    {
        foreach (string prefix in new[] { strObjName, strWallName, strRoadName, strBgBack, strBgOut, strBgName })
        {
            for (int i = 0; i <= _lastBlock; i++) GetParent(prefix, i);
            GoListLineUp(List(prefix)!);
        }
        OnSearchScript_MapCombine();
    }

    /// <summary>Orders groups by the number after the "@" of their names.</summary>
    public static void GoListLineUp(List<SceneObject> _list) =>
        _list.Sort(static (a, b) => Info.GetSceneObjectNametoNum(a.Name).CompareTo(Info.GetSceneObjectNametoNum(b.Name)));

    /// <summary>Near scenery isn't melted: nothing would show its groups again.</summary>
    void OnSearchScript_MapCombine()
    {
        sc_MapCombine_List.Clear();
        foreach (var (name, group) in groups)
        {
            if (name.StartsWith("Near", StringComparison.Ordinal) || group.Get<MapCombine>() is not { } combine) continue;
            combine.FloorCheck();
            sc_MapCombine_List.Add(combine);
        }
    }
}
