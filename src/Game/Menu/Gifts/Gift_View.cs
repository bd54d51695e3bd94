using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The choice of an early gift, for who didn't make it where his stage ended.</summary>
public sealed class Gift_View : MenuWindow
{
    public StageComplete_Reward sc_Boxes = null!;

    public void Offer()
    {
        Open();
        sc_Boxes.Event_Close = btn_GoMenu;
        sc_Boxes.Open(EarlyGift.Owed);
    }

    /// <summary>What he didn't take is offered again when he comes back to the map.</summary>
    public void btn_GoMenu()
    {
        Close();
        sc_Menu.Tuto_Skill_Bag_Check();
    }
}
