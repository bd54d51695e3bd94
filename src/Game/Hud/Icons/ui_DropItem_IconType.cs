using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The picture of a dropped item, in the colour of its grade.</summary>
public sealed class ui_DropItem_IconType : Component
{
    const int Weapon = 0, Armor = 1, Rare = 2;

    /// <summary>By kind of the drop.</summary>
    public SceneObject[] go_DropType = [];
    public Sprite[] img_Weapon = [], img_Armor = [];
    public SceneObject go_RearFx = null!;

    public void ShowIcon(int type, int grade)
    {
        go_RearFx.On = grade == Rare && type is Weapon or Armor;
        for (int i = 0; i < go_DropType.Length; i++) go_DropType[i].On = i == type;
        if (grade is < 0 or > Rare) return;
        Color color = grade switch { 0 => Color.White, 1 => Info.Color_Bag_Magic, _ => Info.Color_Bag_Rare };
        foreach (Sprite part in type == Weapon ? img_Weapon : type == Armor ? img_Armor : []) part.Tint = color;
    }
}
