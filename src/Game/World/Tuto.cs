using Nightward.Engine;

namespace Nightward.Game;

/// The hints and the prologue within a stage.
public sealed partial class Tuto : Component
{
    public SceneObject[] go_TutoList = [], go_PrologueList = [];
    public SceneObject? go_PrologueBg;

    public void ShowTuto(EnumList.TUTOLIST tuto) { }
    public void ShowTuto_Hide() { }
    public void ShowPrologue() { }
    public void btn_NextPrologue() => throw new NotImplementedException();
    public void btn_CloseTuto_0() => throw new NotImplementedException();
    public void btn_CloseTuto_1() => throw new NotImplementedException();
    public void btn_CloseTuto_2() => throw new NotImplementedException();
    public void btn_Move(SceneObject go) => throw new NotImplementedException();
    public void btn_Attack(SceneObject go) => throw new NotImplementedException();
    public void btn_Jump(SceneObject go) => throw new NotImplementedException();
    public void btn_Hammer(SceneObject go) => throw new NotImplementedException();
    public void btn_Bag(SceneObject go) => throw new NotImplementedException();
    public void btn_D(SceneObject go) => throw new NotImplementedException();
    public void btn_Tuto_Climb_Jump_R(SceneObject go) => throw new NotImplementedException();
    public void btn_D_CreateTree(SceneObject go) => throw new NotImplementedException();
    public void btn_VideoWeakpoint() => throw new NotImplementedException();
}
