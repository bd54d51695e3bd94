using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A box of the wardrobe, with one costume or bag.</summary>
public sealed class Costume_Item : Component
{
    public enum TYPE { Cloth, Bag }

    static readonly Color grey = new(0.36f, 0.42f, 0.58f), unowned = new(0.03f, 0.04f, 0.1f, 0.8f);

    public SceneObject tm_MeshUi = null!, go_Equip = null!, go_Lock = null!;
    public Sprite img_Bg = null!;
    public Label Label_Num = null!, Label_Lv = null!;

    [NotAuthored] public TYPE Type;
    [NotAuthored] public int Num;
    [NotAuthored] public Delegate_Void_SetInt2? event_Select, event_Reach;

    public void SetSelectEvent(Delegate_Void_SetInt2 _event) => event_Select = _event;

    public void btn_Select(SceneObject _go) => event_Select?.Invoke((int)Type, Num);

    public void btn_Reach(SceneObject _go) => event_Reach?.Invoke((int)Type, Num);

    public void Fill(int type, int number)
    {
        (Type, Num) = ((TYPE)type, number);
        Object.On = true;
        Label_Num.Text = $"- {number + 1} - ";
        go_Lock.On = !Costume_Manager.IsOwned(type, number);
        if (Info.HangCopy(tm_MeshUi, Costume_Manager.GetModel(type, number)) is { } model && go_Lock.On) model.GetBelow<Figure>()!.Flash = unowned;
    }

    public void Empty()
    {
        tm_MeshUi.DestroyChildren();
        Object.On = false;
    }

    public void ui_State_Update(int chosen, int worn)
    {
        img_Bg.Tint = Num == chosen ? Color.White : grey;
        go_Equip.On = Num == worn;
        Label_Lv.Text = go_Lock.On ? "" : LevelText(Costume_Manager.GetLevel((int)Type, Num));
    }
}
