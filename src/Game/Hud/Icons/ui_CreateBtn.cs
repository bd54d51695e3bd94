using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The button that makes the companion build. The first time, the stage nearly stops until it is pressed.</summary>
public sealed class ui_CreateBtn : Component
{
    const int LastLesson = 9;
    const float LessonSpeed = 0.1f;

    public SceneObject go_Create_LadderUp = null!;
    public SceneObject? go_fx_Click_Create_LadderUp;
    public SceneObject go_Tuto = null!;

    public override void Shown() => Show();

    public void Show()
    {
        var manager = Manager.Instance;
        if (!manager.isGamePlay()) return;
        if (go_fx_Click_Create_LadderUp) go_fx_Click_Create_LadderUp.On = false;
        go_Create_LadderUp.On = true;
        go_Tuto.On = manager.GetMaxStageNum(0) <= LastLesson && !FileSaveLoad.GetTuto(EnumList.TUTOLIST.CreateTree);
        if (go_Tuto.On) Clock.Scale = LessonSpeed;
    }

    public void btn_Create_LadderUp()
    {
        if (Manager.Instance.sc_D) Manager.Instance.sc_D.btn_Create_LadderUp(0);
        Object.On = false;
    }

    public void btn_Tuto_CreateTree()
    {
        Clock.Scale = 1;
        FileSaveLoad.SetTuto(EnumList.TUTOLIST.CreateTree, true);
        btn_Create_LadderUp();
    }
}
