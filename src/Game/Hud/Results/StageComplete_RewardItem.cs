using Nightward.Engine;

namespace Nightward.Game;

/// <summary>One box of the reward pick.</summary>
public sealed partial class StageComplete_RewardItem : Component
{
    public enum MESHUI
    {
        Tuto_Gun_ArmorBody, Tuto_Gun_ArmorPanth, Tuto_Gun_Shotgun, Tuto_Gun_ShotLaser, Cash, BlueStone, RedStone, Bolt,
        RUNE_Attack, RUNE_Def, RUNE_Hp, RUNE_Heal_Death, RUNE_Heal_Hit, RUNE_Double
    }

    public Label Label_Count = null!, Label_Lv = null!, Label_Name = null!;
    /// <summary>What it is good for, in a line.</summary>
    public Label Label_Does = null!;
    public SceneObject go_Alarm_Lack = null!;
    public SceneObject[] go_MeshUi_Array = [];

    /// <summary>Gems, stones and bolts have one level only: nobody is to see it.</summary>
    public void ShowMesh(MESHUI kind)
    {
        Label_Lv.Alpha = kind is >= MESHUI.Cash and <= MESHUI.Bolt ? 0 : 1;
        for (int i = 0; i < go_MeshUi_Array.Length; i++) go_MeshUi_Array[i].On = i == (int)kind;
    }
}
