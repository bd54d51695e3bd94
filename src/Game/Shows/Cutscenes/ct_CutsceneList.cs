using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The stage on which the menu plays its cutscenes, one at a time. While it is shown the map is not drawn.</summary>
public sealed class ct_CutsceneList : Component
{
    /// <summary>What is played before the first stage.</summary>
    public SceneObject go_Start = null!;
    public SceneObject[] go_List = [];
    public Label Label_CutsceneNum = null!;

    public override void Shown() => ShowMap(false);

    public override void Hidden() => ShowMap(true);

    static void ShowMap(bool state)
    {
        if (Manager.Living is { sc_Menu: { } menu } && menu && menu.MenuRay_Camera) menu.MenuRay_Camera.Object.On = state;
    }

    public void ShowStart() => Show(-1, 0);

    /// <summary>As the player counts them: what is played before the first stage is the first one.</summary>
    internal static string Episode(int n) => Num.Text(n + 2);

    public void Show(int n, int group)
    {
        Label_CutsceneNum.Text = Episode(n);
        Object.On = true;
        if (n < 0) go_Start.On = true;
        for (int i = 0; i < go_List.Length; i++) go_List[i].On = i == n;
    }

    public void Hide() => Object.On = false;
}
