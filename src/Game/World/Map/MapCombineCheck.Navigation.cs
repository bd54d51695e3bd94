namespace Nightward.Game;

public sealed partial class MapCombineCheck
{
    /// <summary>Numbers the nodes below the navigation root and links each with its neighbours.</summary>
    public void OnNaviObj_Init()
    {
        sc_NaviObj_List.Clear();
        if (!tm_Navigation) return;
        for (int i = 0; i < tm_Navigation.ChildCount; i++)
        {
            if (tm_Navigation.Child(i).Get<NaviObj>() is not { } node) continue;
            node.Map = this;
            node.NaviNum = sc_NaviObj_List.Count;
            sc_NaviObj_List.Add(node);
            node.Init();
        }
        foreach (var node in sc_NaviObj_List) node.OnNextNaviObjSearch();
    }
}
