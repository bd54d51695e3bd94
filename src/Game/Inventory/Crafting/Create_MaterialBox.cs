using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One material of a craft: how many the player has, and how many it takes.</summary>
public sealed class Create_MaterialBox : Component
{
    public SceneObject tm_MeshUi = null!;
    public Sprite img_Bg = null!;
    public Label Label_Name = null!, Label_Lv = null!, Label_Count = null!;

    public void Show(int type, int number, int level, int needed)
    {
        int held = ZItem.GetItemKeepCount(type, number, level, true);
        Object.On = true;
        img_Bg.Tint = held >= needed ? Color.White : Bag.Grey;
        Label_Name.Text = ZItem.GetItemName(type, number);
        Label_Lv.Text = LevelText(level);
        Label_Count.Text = held >= needed ? $"{held}/{needed}" : $"[FF0000]{held}[FFFFFF]/{needed}";
        Info.HangCopy(tm_MeshUi, SpawnPfList.Instance.GetItemModel(type, number));
    }
}
