using Nightward.Engine;

namespace Nightward.Game;

/// The developers' store: it asks whether to buy, and takes no money.
public sealed class TrialStore : SystemWindow, IPurchaseStore
{
    public Label Label_Product = null!;

    IReadOnlyList<string> products = [];
    InAppPurchaser? purchaser;
    string asked = "";

    public void Initialize(IReadOnlyList<string> productIds, InAppPurchaser listener)
    {
        (products, purchaser) = (productIds, listener);
        listener.OnInitialized(this);
    }

    public bool Offers(string productId) => products.Contains(productId);

    public void Buy(string productId)
    {
        Label_Product.Text = asked = productId;
        Open();
    }

    public void btn_Confirm()
    {
        if (Close()) purchaser!.OnPurchaseCompleted();
    }

    public void btn_Cancel()
    {
        if (Close()) purchaser!.OnPurchaseFailed(asked, "cancelled");
    }
}
