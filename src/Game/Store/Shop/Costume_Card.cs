using Nightward.Engine;

namespace Nightward.Game;

/// <summary>A costume as the shop shows it: its figure, its name, and what it gives when it is new.</summary>
public sealed class Costume_Card : Component
{
    const int Cloth = Costume_View.COSTUMETYPE_Cloth;

    public SceneObject tm_MeshUi = null!;
    public Label Label_Name = null!, Label_EquipInfo = null!, Label_HaveInfo = null!, Label_Stars = null!;

    public void Show(int number)
    {
        Info.HangCopy(tm_MeshUi, Costume_Manager.GetModel(Cloth, number));
        Label_Name.Text = Costume_Manager.GetName(Cloth, number);
        Label_EquipInfo.Text = Costume_Manager.Instance.GetAbility_Equip(Cloth, number, 0);
        Label_HaveInfo.Text = Costume_Manager.Instance.GetAbility_Have(Cloth, number, 0);
        Label_Stars.Text = $"+ {Costume_Manager.GetStars(Cloth, number, 0)}";
    }
}
