using Nightward.Engine;

namespace Nightward.Game;

/// A ring that fills while a gun reloads.
public sealed partial class Icon_GunLoad : Component
{
    public Sprite img_Amount = null!;

    public void Show(EnumList.DIR dir, float time) { }
}
