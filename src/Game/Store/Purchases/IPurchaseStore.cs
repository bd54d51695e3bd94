namespace Nightward.Game;

/// Who sells products for real money. All of them are used up, so each can be bought again.
public interface IPurchaseStore
{
    /// The reason of a purchase that the player broke off himself.
    const string Cancelled = "cancelled";

    /// Its own window is before the player.
    bool IsAsking { get; }

    /// The listener hears OnInitialized or OnInitializeFailed, and OnPurchaseCompleted for each purchase that was never confirmed.
    void Initialize(IReadOnlyList<string> productIds, InAppPurchaser listener);

    bool Offers(string productId);

    /// The listener hears OnPurchaseCompleted or OnPurchaseFailed, sooner or later. The goods are named for the player.
    void Buy(string productId, string goods);

    /// The player has what he paid for.
    void Confirm(string receipt);
}
