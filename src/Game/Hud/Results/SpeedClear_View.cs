using Nightward.Engine;

namespace Nightward.Game;

/// Clears a stage with three stars for stage keys.
public sealed partial class SpeedClear_View : Component
{
    public const int Price_SpeedClear = 6;

    public SceneObject[] go_Btn = [];
    public SceneObject go_Description = null!;
    public SceneObject[] go_Description_Star_Nor = [], go_Description_Star_Rare = [];
    public SceneObject go_Check = null!;
    public Label Label_StageKey = null!;
    public SceneObject go_Alarm = null!;
    public ui_Shake Shake_StageKey = null!;
    public CardMul_View sc_CardMul_View = null!;
    public SceneObject go_win_Complete = null!, go_btn_Complete_Close = null!;
    public Label[] Label_Count = [];
    public SceneObject[] go_BagLack = [], go_fx_GetItem = [], go_GoodsType = [];

    public void Active(bool _state) { }
    public void ui_Alarm_Check() { }
    public void btn_win_Check_Open() => throw new NotImplementedException();
    public void btn_Sceneobject_Hide(SceneObject _go) => _go.On = false;
    public void btn_Start() => throw new NotImplementedException();
    public void btn_Complete_Close() => throw new NotImplementedException();
}
