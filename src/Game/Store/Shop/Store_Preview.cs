using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Suggests a costume that suits one of the gunner's guns.</summary>
public sealed class Store_Preview : Component
{
    public SceneObject tm_MeshUiPos = null!;
    /// <summary>The guns worn.</summary>
    public Label[] Label_Name = [], Label_NameNext = [];
    /// <summary>What the costume gives while it is worn, and for owning it.</summary>
    public Label[] Label_Power = [];

    /// <summary>False, and nothing changed, for who wears a costume already, or owns those that suit his guns.</summary>
    public bool Preview_CostumeStat()
    {
        var manager = Manager.Instance;
        if (manager.GetBaseInfo(EnumList.BASEINFOTYPE.CostumeNum) != 0) return false;
        int[] guns = [manager.Gunner.GetGunNum(0), manager.Gunner.GetGunNum(1)];
        int[] costumes = [.. guns.Where(gun => gun >= 0).DefaultIfEmpty(-1).Select(GetCostumeNum)
            .Where(number => !Costume_Manager.IsOwned(Costume_View.COSTUMETYPE_Cloth, number))];
        if (costumes.Length == 0) return false;
        int costume = costumes[costumes.Length > 1 ? Rng.Int(0, costumes.Length) : 0];
        for (int slot = 0; slot < guns.Length; slot++)
        {
            string name = guns[slot] < 0 ? "" : ZItem.GetItemName(0, guns[slot]);
            Label_Name[slot].Text = name;
            if (slot < Label_NameNext.Length) Label_NameNext[slot].Text = name;
        }
        Label_Power[0].Text = Costume_Manager.Instance.GetAbility_Equip(0, costume, 0);
        Label_Power[1].Text = Costume_Manager.Instance.GetAbility_Have(0, costume, 0);
        tm_MeshUiPos.DestroyChildren();
        var figure = SpawnPfList.Instance.go_MeshUi_Costume[costume].Copy(tm_MeshUiPos);
        figure.ResetLocal();
        figure.On = true;
        return true;
    }

    public int GetCostumeNum(int _gunNum) => _gunNum switch
    {
        Info.GUNNUM_SHOTGUN => 2,
        Info.GUNNUM_LAZER => 3,
        _ => 1
    };
}
