using Nightward.Engine;

namespace Nightward.Game;

/// The gunner in the bag window.
public sealed partial class Bag_ChrInfo : Component
{
    public void Equip_Update() { }
    public void EquipStat_Update() { }
    public void Select_Equip(int bag, int slot) { }
    public void Active(bool state) => Object.On = state;
}
