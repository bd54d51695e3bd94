using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One of the five places of a series of past stages. Its lists of stars hold the three common ones first, then the special one.</summary>
public sealed class Past_Stage : Component
{
    public enum STATE { Open, Lock, Select }

    public const int NormalStars = 1, RareStars = 2;

    [NotAuthored] public STATE State = STATE.Lock;
    /// <summary>The open look and the locked one.</summary>
    public SceneObject[] go_State = null!;
    [Agreed] public Material[] mtl_Color = [];
    /// <summary>The stars of each kind of place, and the hollows that they lie in.</summary>
    public SceneObject[] go_Star_Nor = null!, go_Star_Rare = null!, go_Star_Nor_None = null!, go_Star_Rare_None = null!;
    public Label Label_Stage = null!;
    public SceneObject go_Done = null!, go_Chosen = null!;

    public void SetState(STATE _state, int _starTypeNum)
    {
        State = _state;
        Show(_state == STATE.Open && _starTypeNum == NormalStars, go_Star_Nor, go_Star_Nor_None);
        Show(_state == STATE.Open && _starTypeNum == RareStars, go_Star_Rare, go_Star_Rare_None);
        if (_state != STATE.Select) Info.SceneObjectArray_Active((int)_state, go_State);
    }

    static void Show(bool state, SceneObject[] stars, SceneObject[] hollows)
    {
        foreach (var star in stars.Concat(hollows)) star.On = state;
    }

    /// <summary>After `SetState`: takes the stars that aren't won out of their hollows. The stage is a secret until it has been drawn.</summary>
    public void ShowPlayed(int stage, int starCode, bool done)
    {
        bool[] won = Info.GetStar_bool(starCode);
        for (int i = 0; i < won.Length; i++)
            if (!won[i]) go_Star_Nor[i].On = go_Star_Rare[i].On = false;
        Label_Stage.Text = stage > 0 ? Num.Text(Menu.GetPlayStageSceneNum(stage, 0) + 1) : "?";
        go_Done.On = done;
    }
}
