using Nightward.Engine;

namespace Nightward.Game;

public sealed partial class InAppPurchaser
{
    public enum INAPP
    {
        Pk_Costume_0, Pk_Costume_1, Pk_Costume_2, Cash_2400, Cash_7000, Cash_16000, Cash_35000, Discount_50, Discount_100,
        Discount_200, Discount_400, Discount_750
    }

    [NotAuthored] public Delegate_Void_SetInt? dg_PurchaseEvent;

    public void InitializePurchasing() { }
    public bool IsInitialized() => false;
    /// Told 1 for a completed purchase, -1 for a failed one.
    public void SetPurchaseEvent(Delegate_Void_SetInt _event) => dg_PurchaseEvent = _event;

    /// Without a store nothing comes back.
    public void BuyProductID(string productId)
    {
        if (!IsInitialized()) Log.Info("Purchase refused: the store is not ready");
    }
}
