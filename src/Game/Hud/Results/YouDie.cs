using Nightward.Engine;

namespace Nightward.Game;

/// The window after a death, which offers to rise again.
public sealed partial class YouDie : Component
{
    public SceneObject go_btn_GoMenu = null!, go_BlackScreen = null!, go_Win = null!, go_Win_Resurrection = null!;
    public Label[] Label_StarCount = [];
    public Store_Preview sc_Store_Priview = null!;
    public SceneObject go_Root_Start = null!;
    public Label[] Label_ResurrectionPrice = [], Label_ResurrectionInfo = [];
    public SceneObject go_Ads = null!;
    public Store_Mini sc_Store_Mini = null!;
    public Label Label_ResurrectionCount = null!;

    public void Show() => throw new NotImplementedException();
    public void Init() => throw new NotImplementedException();
    public void btn_Resurrection(SceneObject _go) => throw new NotImplementedException();
    public void OnResurrection(int _n) => throw new NotImplementedException();
    public void btn_GoMenu() => throw new NotImplementedException();
    public void btn_ShowBlackScreen() => throw new NotImplementedException();
    public void btn_Go_Store() => throw new NotImplementedException();
}
