using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Things of the menu's world that change when the player has reached their stage, up to eight groups of them.</summary>
public sealed class Menu_TreeMeshCtl : Component
{
    public List<Mesh_AniCtl> sc_Mesh_AniCtl_List_0 = [], sc_Mesh_AniCtl_List_1 = [], sc_Mesh_AniCtl_List_2 = [], sc_Mesh_AniCtl_List_3 = [],
        sc_Mesh_AniCtl_List_4 = [], sc_Mesh_AniCtl_List_5 = [], sc_Mesh_AniCtl_List_6 = [], sc_Mesh_AniCtl_List_7 = [];
    [NotAuthored] public Dictionary<int, List<Mesh_AniCtl>> dic_Mesh_AniCtl = [];
    [NotAuthored] public bool bInit;

    List<Mesh_AniCtl>[] Lists =>
        [sc_Mesh_AniCtl_List_0, sc_Mesh_AniCtl_List_1, sc_Mesh_AniCtl_List_2, sc_Mesh_AniCtl_List_3,
            sc_Mesh_AniCtl_List_4, sc_Mesh_AniCtl_List_5, sc_Mesh_AniCtl_List_6, sc_Mesh_AniCtl_List_7];

    public void Init()
    {
        if (bInit) return;
        bInit = true;
        for (int i = 0; i < Lists.Length; i++) dic_Mesh_AniCtl[i] = Lists[i];
    }

    public void SetGetTree(int _groupNum, int _maxStage)
    {
        if (!dic_Mesh_AniCtl.TryGetValue(_groupNum, out var things)) return;
        for (int i = 0; i < things.Count; i++) things[i].Play(i > _maxStage ? 1 : 0);
    }

    /// <summary>Files the children by the number between "@" and "#" in their names.</summary>
    [Agreed]
    public void EDIT_GetSearchScript()
    {
        var lists = Lists;
        foreach (var list in lists) list.Clear();
        for (int i = 0; i < Object.ChildCount; i++)
        {
            var child = Object.Child(i);
            int at = child.Name.IndexOf('@'), end = at < 0 ? -1 : child.Name.IndexOf('#', at);
            if (end > 0 && child.Get<Mesh_AniCtl>() is { } thing && Num.Parse(child.Name.AsSpan(at + 1, end - at - 1), out int group)
                && group >= 0 && group < lists.Length) lists[group].Add(thing);
        }
    }
}
