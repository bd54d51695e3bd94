namespace Nightward.Game;

/// Who sells products for real money. All of them are used up, so each can be bought again.
public interface IPurchaseStore
{
    /// The listener hears OnInitialized or OnInitializeFailed.
    void Initialize(IReadOnlyList<string> productIds, InAppPurchaser listener);

    bool Offers(string productId);

    /// The listener hears OnPurchaseCompleted or OnPurchaseFailed.
    void Buy(string productId);
}
