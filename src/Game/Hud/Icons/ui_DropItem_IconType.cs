using Nightward.Engine;

namespace Nightward.Game;

/// The picture of a dropped item.
public sealed partial class ui_DropItem_IconType : Component
{
    public SceneObject[] go_DropType = [];
    public Sprite[] img_Weapon = [], img_Armor = [];
    public SceneObject go_RearFx = null!;

    public void ShowIcon(int type, int grade) { }
}
