using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A button over an object of the stage that ends it as won.</summary>
public sealed class ui_StageEndBtn : Component
{
    public AttachUi sc_AttachUi = null!;

    public void Show(SceneObject _tm, float _offsetY)
    {
        sc_AttachUi.SetTarget(_tm, _offsetY);
        Object.On = true;
    }

    public void btn_StageEnd()
    {
        var manager = Manager.Instance;
        manager.EndMoveDir = EnumList.DIR.None;
        manager.GameStop();
        manager.StageComplete(0);
        manager.CameraMoveStop();
        Object.On = false;
    }
}
