using Nightward.Engine;

namespace Nightward.Game;

/// The window that shows what a cleared stage brought.
public sealed partial class StageComplete : Component
{
    public SceneObject go_StageUi_Root = null!;
    public SceneObject[] go_Star_None = [], go_Star_Root = [], go_Star_Nor = [], go_Star_Rare = [], go_Star_RareRoot = [];
    public SceneObject go_btn_GoMenu = null!;
    public SceneObject[] go_fx_GetStar = [], go_GoodsType = [];
    public Label Label_GetMoney = null!, Label_StoneRed = null!, Label_AddMoneyPercent = null!;
    public SceneObject tm_Cash = null!, go_fx_Money = null!, go_FadeOut = null!;
    public SceneObject[] go_fx_MoneyToBolt = [];
    public Label Label_CompleteTime = null!;
    public SceneObject[] tm_MoneyMulPos = [];
    public Label Label_MoneyX2 = null!;
    public SceneObject go_MoneyX2 = null!;
    public StageComplete_Reward sc_StageComplete_Reward = null!;

    public void Show() => throw new NotImplementedException();
    public void btn_GoMenu() => throw new NotImplementedException();
    public void btn_img_CashShake() { }
    public void fx_MoneyToBolt_Active(bool _state) { }
    public void ShowFx_GetStar_None(SceneObject _go) { }
    public void ShowFx_GetStar_Nor(SceneObject _go) { }
    public void ShowFx_GetStar_Rare(SceneObject _go) { }
}
