using Nightward.Engine;

namespace Nightward.Game;

/// The products for real money, and the way to the store that sells them. What a purchase gives is up to the panel that asked for it.
public sealed class InAppPurchaser : Component
{
    public enum INAPP
    {
        Pk_Costume_0, Pk_Costume_1, Pk_Costume_2, Cash_2400, Cash_7000, Cash_16000, Cash_35000, Discount_50, Discount_100,
        Discount_200, Discount_400, Discount_750
    }

    const int ShortestId = 4;

    static InAppPurchaser? instance_;

    /// Of each product slot.
    public string[] ProductID = [];
    public int[] ItemCount = [], Price_Kr = [], Price_En = [];
    public TrialStore? sc_TrialStore;

    IPurchaseStore? StoreClient;
    Delegate_Void_SetInt? dg_PurchaseEvent;
    bool buying;

    public static InAppPurchaser Instance => Services.Get(ref instance_, "7_InApp");

    /// Which sign stands beside a price: 0 the won, 1 the other currency.
    public static int Currency => Manager.Instance.Text_LanguageNum == Info.LANGUAGE_KOREA ? 0 : 1;

    /// Filled while the game loads, read in the menu.
    public override void Created() => Object.Kept = true;

    /// In the currency of the player's language, without its sign.
    public string PriceText(int slot) => Num.Text((Currency == 0 ? Price_Kr : Price_En)[slot], "#,##0");

    /// Only developers have a store.
    public void InitializePurchasing()
    {
        if (Session.Developer && sc_TrialStore) InitializePurchasing(sc_TrialStore);
    }

    public void InitializePurchasing(IPurchaseStore store)
    {
        if (!IsInitialized()) store.Initialize([.. ProductID.Where(id => id is { Length: >= ShortestId })], this);
    }

    /// Without a store no offer for real money is shown.
    public bool IsInitialized() => StoreClient is not null;

    /// Told 1 for a completed purchase, -1 for one that failed or was refused. A running purchase keeps the panel that asked for it.
    public void SetPurchaseEvent(Delegate_Void_SetInt _event)
    {
        if (!buying) dg_PurchaseEvent = _event;
    }

    public void BuyProductID(string productId)
    {
        if (buying) return;
        if (StoreClient is null) Refuse("the store is not ready");
        else if (!StoreClient.Offers(productId)) Refuse("no such product on sale");
        else
        {
            Log.Info($"Purchase started: {productId}");
            buying = true;
            StoreClient.Buy(productId);
        }
    }

    /// The panel waits behind an overlay until it has an answer.
    void Refuse(string why)
    {
        Log.Info("Purchase refused: " + why);
        dg_PurchaseEvent?.Invoke(-1);
    }

    public void OnInitialized(IPurchaseStore store)
    {
        Log.Info("Store ready");
        StoreClient = store;
    }

    public void OnInitializeFailed(string reason) => Log.Info("Store not available: " + reason);

    public void OnPurchaseCompleted() => Answer(1);

    public void OnPurchaseFailed(string productId, string reason)
    {
        Log.Info($"Purchase failed: {productId}, {reason}");
        Answer(-1);
    }

    void Answer(int state)
    {
        if (!buying) return;
        buying = false;
        dg_PurchaseEvent?.Invoke(state);
    }
}
