using Nightward.Engine;

namespace Nightward.Game;

/// The small store that opens when something is short.
public sealed partial class Store_Mini : Component
{
    /// Offers one or two kinds of item; a second type below 0 stands for none. The event gets 1 when it closes.
    public void Show(int _itemType0, int _needCount0, int _itemType1, int _needCount1, Delegate_Void_SetInt _event) => throw new NotImplementedException();
    public void Active(bool _state) => Object.On = _state;
}
