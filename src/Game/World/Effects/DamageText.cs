using Nightward.Engine;

namespace Nightward.Game;

/// A damage number.
public sealed partial class DamageText : Component
{
    public SceneObject[] go_Type = [];
    public Label[] Label_Damage = [];

    public void Show(IconList.TYPE _type, string _damage, bool _X2) { }
}
