using Nightward.Engine;

namespace Nightward.Game;

/// The products that can be bought: store id, amount of cash and prices of each product slot.
public sealed partial class InAppPurchaser : Component
{
    static InAppPurchaser? instance_;

    public string[] ProductID = [];
    public int[] ItemCount = [], Price_Kr = [], Price_En = [];

    public static InAppPurchaser Instance => Services.Get(ref instance_, "7_InApp");

    /// Filled while the game loads, read in the menu.
    public override void Created() => Object.Kept = true;
}
