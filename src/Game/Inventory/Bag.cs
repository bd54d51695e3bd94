using Nightward.Engine;

namespace Nightward.Game;

/// The bag window.
public sealed partial class Bag : Component
{
    public void Open_GamePlay() => throw new NotImplementedException();
    public void Open_Menu() => throw new NotImplementedException();
    public void btn_Close() => throw new NotImplementedException();
    /// The hint that a second gun can be worn.
    public void Tuto_GunEquip() { }

    public static bool Get_Alarm_Menu(int bag) => false;
    /// -1 stands for the bags of weapons and armour.
    public static bool Get_Alarm_BagFull(int bag) => false;
    public static bool ui_Alarm_Upgrade_Update() => false;

    /// Five runes of one slot become one of the next level.
    public static bool RuneUpgrade(int slot) => throw new NotImplementedException();
    public void OnShake_BagUi(float time, float power) { }
}
