using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The developers' store: it asks whether to buy, and takes no money. Like a real one it remembers a purchase until it is confirmed.</summary>
public sealed class TrialStore : SystemWindow, IPurchaseStore
{
    const string OpenKey = "TRIALSTORE_OPEN";

    public Label Label_Product = null!;
    /// <summary>One that fails declines the payment; a late one tells of it only after so many seconds.</summary>
    public StandIn Conduct;
    public float LateSeconds = 45;

    IReadOnlyList<string> products = [];
    InAppPurchaser? purchaser;

    /// <summary>The product that it was last asked for.</summary>
    public string Asked { get; private set; } = "";

    public bool IsAsking => Object.On;

    /// <summary>Receipts, each a number, a colon and the product.</summary>
    public static string[] Unconfirmed
    {
        get => Preferences.GetText(OpenKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        private set => Preferences.SetText(OpenKey, string.Join(' ', value));
    }

    public void Initialize(IReadOnlyList<string> productIds, InAppPurchaser listener)
    {
        (products, purchaser) = (productIds, listener);
        if (Conduct == StandIn.Unavailable)
        {
            listener.OnInitializeFailed("closed");
            return;
        }
        listener.OnInitialized(this);
        foreach (string receipt in Unconfirmed) Tell(receipt);
    }

    public bool Offers(string productId) => Conduct != StandIn.Unavailable && products.Contains(productId);

    public void Buy(string productId, string goods)
    {
        (Asked, Label_Product.Text) = (productId, goods);
        Open();
    }

    public void Confirm(string receipt) => Unconfirmed = [.. Unconfirmed.Where(open => open != receipt)];

    public void btn_Confirm()
    {
        if (!Close()) return;
        if (Conduct == StandIn.Fails)
        {
            purchaser!.OnPurchaseFailed(Asked, "declined");
            return;
        }
        string receipt = $"{Manager.Instance.GetCurrentTime_Second()}-{Rng.Int(0, int.MaxValue)}:{Asked}";
        Unconfirmed = [.. Unconfirmed, receipt];
        if (Conduct == StandIn.Late) purchaser!.Run(IE_TellLate(receipt));
        else Tell(receipt);
    }

    public void btn_Cancel()
    {
        if (Close()) purchaser!.OnPurchaseFailed(Asked, IPurchaseStore.Cancelled);
    }

    IEnumerator<Wait> IE_TellLate(string receipt)
    {
        yield return Wait.Real(LateSeconds);
        Tell(receipt);
    }

    void Tell(string receipt) => purchaser!.OnPurchaseCompleted(receipt.Split(':', 2)[1], receipt);
}
