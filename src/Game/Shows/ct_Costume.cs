using Nightward.Engine;

namespace Nightward.Game;

/// Dresses a model in a costume.
public sealed partial class ct_Costume : Component
{
    public bool AutoUpdate = true;
    public int HatNum, BodyNum, PantsNum, BagNum;

    public void CurrentCostumeNum_Update() { }
    public void Costume_Update() { }
    public void OnPart_Change(EnumList.EQUIPWEAPON part, int num) { }
    public SceneObject? tm_GetBone(string name) => throw new NotImplementedException();
}
