using Nightward.Engine;

namespace Nightward.Game;

/// The mailbox with gifts.
public sealed partial class Coupon_View : Component
{
    public void Open(Delegate_Void _eventClose) => throw new NotImplementedException();
    /// True when there is something to take.
    public bool ShowCouponList() => false;
}
