namespace Nightward.Game;

/// <summary>Who sells products for real money. All of them are used up, so each can be bought again.</summary>
public interface IPurchaseStore
{
    /// <summary>The reason of a purchase that the player broke off himself.</summary>
    const string Cancelled = "cancelled";

    /// <summary>Its own window is before the player.</summary>
    bool IsAsking { get; }

    /// <summary>The listener hears OnInitialized or OnInitializeFailed, and OnPurchaseCompleted for each purchase that was never confirmed.</summary>
    void Initialize(IReadOnlyList<string> productIds, InAppPurchaser listener);

    bool Offers(string productId);

    /// <summary>The listener hears OnPurchaseCompleted or OnPurchaseFailed, sooner or later. The goods are named for the player.</summary>
    void Buy(string productId, string goods);

    /// <summary>The player has what he paid for.</summary>
    void Confirm(string receipt);
}
