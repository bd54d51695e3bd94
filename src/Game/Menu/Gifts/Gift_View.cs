using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The choice that a win gives, for who didn't make it where his stage ended.</summary>
public sealed class Gift_View : MenuWindow
{
    const float Low = 420, High = 500;

    public StageComplete_Reward sc_Boxes = null!;
    public Sprite GiftFrame = null!;

    public void Offer()
    {
        Open();
        GiftFrame.Object.On = true;
        sc_Boxes.Event_Taken = Taken;
        sc_Boxes.Event_Close = btn_GoMenu;
        sc_Boxes.Open(EarlyGift.Owed);
        // there may be buttons below the boxes
        GiftFrame.Height = sc_Boxes.go_GetAll[1].On || sc_Boxes.go_btn_GoMenu.On ? High : Low;
        GiftFrame.Object.GetBelow<Awning>()!.Fit();
    }

    /// <summary>Nothing waits any more: only what he chose is seen, on its way into the bag.</summary>
    void Taken() => GiftFrame.Object.On = false;

    /// <summary>What he didn't take is offered again when he comes back to the map.</summary>
    public void btn_GoMenu()
    {
        Close();
        sc_Menu.Tuto_Skill_Bag_Check();
    }
}
