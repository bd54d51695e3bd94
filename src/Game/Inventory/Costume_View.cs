using Nightward.Engine;

namespace Nightward.Game;

/// The window with the costumes.
public sealed partial class Costume_View : Component
{
    public const int COSTUMETYPE_Cloth = 0, COSTUMETYPE_Bag = 1;

    public Costume_Upgrade sc_Costume_Upgrade = null!;

    public void Open(Delegate_Void _closeEvent) => throw new NotImplementedException();
    public void Close() => throw new NotImplementedException();
}
