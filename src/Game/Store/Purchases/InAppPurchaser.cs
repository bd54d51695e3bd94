using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The products for real money, and the way to the store that sells them. A purchase
/// is granted, saved and then confirmed, whenever it comes.</summary>
public sealed class InAppPurchaser : Component
{
    public enum INAPP
    {
        Pk_Costume_0, Pk_Costume_1, Pk_Costume_2, Cash_2400, Cash_7000, Cash_16000, Cash_35000, Discount_50, Discount_100,
        Discount_200, Discount_400, Discount_750
    }

    /// <summary>So long a panel waits for a store that says nothing.</summary>
    public const float LongestWait = 20;

    const int ShortestId = 4;

    static InAppPurchaser? instance_;

    /// <summary>Of each product slot.</summary>
    public string[] ProductID = [];
    public int[] ItemCount = [], Price_Kr = [], Price_En = [];
    public TrialStore? sc_TrialStore;
    public SceneObject? go_Failed, go_NoAnswer, go_NeedsRoom, go_Arrived;

    /// <summary>Paid for and not yet granted.</summary>
    readonly List<(int Slot, string Receipt)> owed = [];
    IPurchaseStore? StoreClient;
    /// <summary>The panel that asks next, and the one that waits.</summary>
    Delegate_Void_SetInt? dg_PurchaseEvent, buyer;
    /// <summary>The product that is waited for.</summary>
    string? awaited;
    float waited, untilRetry;

    public static InAppPurchaser Instance => Services.Get(ref instance_, "7_InApp");

    /// <summary>Which sign stands beside a price: 0 the won, 1 the other currency.</summary>
    public static int Currency => Manager.Instance.Text_LanguageNum == Info.LANGUAGE_KOREA ? 0 : 1;

    /// <summary>Filled while the game loads, read in the menu.</summary>
    public override void Created() => Object.Kept = true;

    /// <summary>In the currency of the player's language, without its sign.</summary>
    public string PriceText(int slot) => Num.Grouped((Currency == 0 ? Price_Kr : Price_En)[slot]);

    /// <summary>Only developers have a store.</summary>
    public void InitializePurchasing()
    {
        if (Session.Developer && sc_TrialStore) InitializePurchasing(sc_TrialStore);
    }

    public void InitializePurchasing(IPurchaseStore store)
    {
        if (!IsInitialized()) store.Initialize([.. ProductID.Where(id => id is { Length: >= ShortestId })], this);
    }

    /// <summary>Without a store no offer for real money is shown.</summary>
    public bool IsInitialized() => StoreClient is not null;

    /// <summary>Told 1 when the goods have been granted; -1 when the purchase was refused, failed or takes too long.</summary>
    public void SetPurchaseEvent(Delegate_Void_SetInt _event) => dg_PurchaseEvent = _event;

    /// <summary>A pack of cash at its usual price.</summary>
    public void BuyProductID(string productId)
    {
        int slot = Array.IndexOf(ProductID, productId);
        if (slot < 0 || ItemCount[slot] <= 0) Refuse("no such product on sale");
        else BuyProductID(productId, Store_Order.Cash(slot), Store_Purchase_Cash.NameOf(slot));
    }

    /// <summary>The player gets what he ordered, even if its sale ends before the store answers. The goods are its name for him.</summary>
    public void BuyProductID(string productId, Store_Order order, string goods)
    {
        if (awaited is not null) Refuse("another one is running");
        else if (StoreClient is null) Refuse("the store is not ready");
        else if (!StoreClient.Offers(productId)) Refuse("no such product on sale");
        else
        {
            Log.Info($"Purchase started: {productId}");
            PurchaseBook.Note(Array.IndexOf(ProductID, productId), order);
            (awaited, buyer, waited) = (productId, dg_PurchaseEvent, 0);
            StoreClient.Buy(productId, goods);
        }
    }

    void Refuse(string why)
    {
        Log.Info("Purchase refused: " + why);
        if (awaited is null) Tell(go_Failed);
        dg_PurchaseEvent?.Invoke(-1);
    }

    public void OnInitialized(IPurchaseStore store)
    {
        Log.Info("Store ready");
        StoreClient = store;
    }

    public void OnInitializeFailed(string reason) => Log.Info("Store not available: " + reason);

    public void OnPurchaseCompleted(string productId, string receipt)
    {
        int slot = Array.IndexOf(ProductID, productId);
        if (owed.Contains((slot, receipt))) return;
        if (PurchaseBook.IsHonoured(receipt)) Run(IE_Confirm(receipt));
        else if (productId == awaited && Deliver(slot, receipt)) Answer(1);
        else
        {
            owed.Add((slot, receipt));
            if (productId != awaited) return;
            Tell(go_NeedsRoom);
            Answer(-1);
        }
    }

    public void OnPurchaseFailed(string productId, string reason)
    {
        Log.Info($"Purchase failed: {productId}, {reason}");
        if (reason != IPurchaseStore.Cancelled) Tell(go_Failed);
        if (productId == awaited) Answer(-1);
    }

    public override void Step()
    {
        if (awaited is not null && !StoreClient!.IsAsking && (waited += Clock.RealDelta) > LongestWait)
        {
            Tell(go_NoAnswer);
            Answer(-1);
        }
        if (owed.Count > 0 && (untilRetry -= Clock.RealDelta) < 0) DeliverOwed();
    }

    /// <summary>What no panel waits for is handed over in the menu, as soon as it finds room.</summary>
    void DeliverOwed()
    {
        Menu? menu = Manager.Instance.sc_Menu;
        if (!menu || Manager.Instance.GetMode() == EnumList.MENU.Loading) return;
        untilRetry = 1;
        if (owed.RemoveAll(paid => Deliver(paid.Slot, paid.Receipt)) == 0) return;
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet);
        Tell(go_Arrived);
        menu.ui_Goods_Update();
        menu.ui_StageKeyCount_Update();
        if (menu.sc_Store_View && menu.sc_Store_View.Object.On) menu.sc_Store_View.ui_Money_Update();
    }

    bool Deliver(int slot, string receipt)
    {
        if (PurchaseBook.OrderOf(slot) is not { } order || !order.Grant()) return false;
        PurchaseBook.Honour(receipt);
        Run(IE_Confirm(receipt));
        return true;
    }

    /// <summary>The goods and their receipt are written with the end of this frame; only then may the store forget them.</summary>
    IEnumerator<Wait> IE_Confirm(string receipt)
    {
        yield return Wait.Real(0.1f);
        StoreClient!.Confirm(receipt);
    }

    void Answer(int state)
    {
        awaited = null;
        buyer?.Invoke(state);
    }

    /// <summary>One notice at a time.</summary>
    void Tell(SceneObject? notice)
    {
        foreach (var other in (ReadOnlySpan<SceneObject?>)[go_Failed, go_NoAnswer, go_NeedsRoom, go_Arrived])
            if (other) other.On = false;
        if (notice) notice.On = true;
    }
}
