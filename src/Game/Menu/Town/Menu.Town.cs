namespace Nightward.Game;

/// <summary>The town is lit as far as the player has come.</summary>
public sealed partial class Menu
{
    const int WakingClip = 2;

    int litPlace = -1;

    void LightTown()
    {
        if (litPlace == Progress) return;
        litPlace = Progress;
        sc_TreeMeshCtl.Init();
        sc_TreeMeshCtl.SetGetTree(0, Progress);
        var places = sc_TreeMeshCtl.sc_Mesh_AniCtl_List_0;
        for (int i = (Game.SeenProgress ?? Progress) + 1; i <= Progress && i < places.Count; i++) places[i].Play(WakingClip);
        Game.SeenProgress = Progress;
        Morning_Update();
    }

    /// <summary>In the morning only the lighthouse, the last of them, still burns; hell has no morning.</summary>
    void Daylight_Update()
    {
        var places = sc_TreeMeshCtl.sc_Mesh_AniCtl_List_0;
        for (int i = 0; i < places.Count - 1; i++)
            if (places[i].Object.Get<PlaceLights>() is { } lights) lights.Day = go_Morning.On;
    }
}
