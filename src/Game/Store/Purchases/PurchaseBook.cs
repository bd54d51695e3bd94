using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the progress remembers of purchases over a restart: what each product was
/// last ordered for, and the receipts that have been honoured.</summary>
static class PurchaseBook
{
    const string Honoured = "PurchaseReceipts", Order = "PurchaseOrder_";
    /// <summary>A store repeats only what it has no confirmation for, which is the last few at most.</summary>
    const int Kept = 50;

    static string[] Receipts => FileSaveLoad.Load_Binary(Honoured).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    public static void Note(int slot, Store_Order order) =>
        FileSaveLoad.Save_Binary(Order + Num.Text(slot), FileSaveLoad.GetSaveString([(int)order.Kind, order.Number, order.Bar]), true);

    public static Store_Order? OrderOf(int slot)
    {
        string text = slot < 0 ? "" : FileSaveLoad.Load_Binary(Order + Num.Text(slot));
        if (text.Length == 0) return Store_Order.Of(slot);
        int[] values = SaveText.ReadAll(Order, text, 3);
        return new((Store_Order.KIND)values[0], values[1], values[2]);
    }

    public static bool IsHonoured(string receipt) => Receipts.Contains(receipt);

    public static void Honour(string receipt) => FileSaveLoad.Save_Binary(Honoured, string.Join('\n', Receipts.Append(receipt).TakeLast(Kept)), true);
}
