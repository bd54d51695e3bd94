using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The developers' panel in the menu. It sets how far the player has come; its other buttons are the menu's.</summary>
public sealed class TestOption : MenuWindow
{
    const int ThreeStars = 11, BlueStones = 9999;

    /// <summary>For each button: the stages won in the groups 0 to 3.</summary>
    static readonly int[][] progress = [[20, 5, 10, 0], [40, 10, 20, 5], [60, 15, 30, 10], [80, 80, 40, 80], [100, 25, 50, 20], [120, 80, 60, 80]];

    /// <summary>The buttons of `progress`, and the pages.</summary>
    public SceneObject[] go_Stage_Array = null!, go_Change_Array = null!;
    public Label Label_Log = null!;
    public Sprite img_Recorder = null!;

    static SceneObject Recorder => Manager.Instance.Object.GetBelow<TestVideoGamePlay>()!.Object;
    static List<Menu_MeshStageNum.TYPE> Marks => Manager.Instance.Info_StageType.Type;

    public override void Shown()
    {
        Fold();
        ShowRecorder();
    }

    public override void Step() => Label_Log.Text = Log.FirstError is { } first ? $"{Num.Text(Log.Errors)} errors, first: {first.Split('\n')[0]}" : "No errors";

    void Fold()
    {
        foreach (var part in go_Stage_Array.Concat(go_Change_Array)) part.On = false;
    }

    public void btn_StageList()
    {
        foreach (var button in go_Stage_Array) button.On = true;
    }

    public void btn_ShowChange(SceneObject _go)
    {
        var page = go_Change_Array[Info.GetSceneObjectNametoNum(_go.Name)];
        page.On = !page.On;
    }

    public void btn_Change(SceneObject _go)
    {
        Fold();
        var data = Data_Manager.Instance;
        int[] won = progress.ElementAtOrDefault(Info.GetSceneObjectNametoNum(_go.Name)) ?? new int[4];
        for (int group = 0; group < won.Length; group++)
        {
            int reached = StageVisit.Mark(won[group]) is >= 0 and var mark ? mark : won[group];
            data.SetStageMaxNum(group, reached);
            for (int i = 0; i < Math.Min(reached, Marks.Count); i++)
                if (Marks[i] == Menu_MeshStageNum.TYPE.Stage) data.stage[group, i] = ThreeStars;
        }
        data.Local_Save_StageStar_All();
        Manager.Instance.AddItem_Etc((int)EnumList.EQUIPWEAPON.Etc, EnumList.ETC_ITEMTYPE.Ston_Blue, 0, BlueStones);
        Manager.Instance.Save_Inventory(0, (int)EnumList.BAGMENU.Etc);
    }

    /// <summary>Stages are played with the recorder's keys from now on, or no longer.</summary>
    public void btn_Recorder()
    {
        Recorder.On = !Recorder.On;
        ShowRecorder();
    }

    void ShowRecorder() => img_Recorder.Tint = Recorder.On ? new(0.5f, 1, 0.5f) : Color.White;
}
