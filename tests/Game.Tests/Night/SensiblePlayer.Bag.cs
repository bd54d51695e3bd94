using Nightward.Engine;
using static Nightward.Game.EnumList;
using static Nightward.Game.Tests.BagSteps;
using static Nightward.Game.Tests.MenuTest;

namespace Nightward.Game.Tests;

/// <summary>What he does in the bag.</summary>
sealed partial class SensiblePlayer
{
    /// <summary>Two kinds of guns, a hammer that belongs to one of them, and the best armour.</summary>
    static List<Piece> Best()
    {
        List<Piece> all = [.. Piece.All.OrderByDescending(piece => piece.Worth).ThenByDescending(piece => piece.IsWorn)];
        List<Piece> guns = [.. all.Where(piece => piece.IsGun).DistinctBy(gun => gun.Number).Take(2)];
        var others = all.Where(piece => !piece.IsGun).OrderBy(piece => piece.Part == EQUIPWEAPON.Hammer && !guns.Exists(gun => gun.Number == piece.Number));
        return [.. guns, .. others.DistinctBy(piece => piece.Part)];
    }

    /// <summary>Neither worn nor the best gun of its kind, which the game wouldn't let him take apart.</summary>
    static List<Piece> Spare() =>
    [
        .. Piece.All.OrderByDescending(piece => piece.IsWorn).ThenByDescending(piece => piece.Worth).GroupBy(piece => piece.IsGun ? piece.Number : -1)
            .SelectMany(kind => kind.Skip(kind.Key < 0 ? 0 : 1)).Where(piece => !piece.IsWorn)
    ];

    /// <summary>The piece whose next step is the cheapest. A plain one isn't worth more than two.</summary>
    static Piece? NextStep => Piece.Worn.Where(piece => piece.Steps < Math.Min(piece.Slots, piece.Grade == 0 ? 2 : piece.Slots)).MinBy(piece => piece.StepPrice.Money);

    /// <summary>Red stones go into what he will keep, the best first.</summary>
    static Piece? NextLevel => Piece.Worn.Where(piece => piece.Level == 0 && piece.Grade > 0 && piece.Part != EQUIPWEAPON.Hammer).MaxBy(piece => piece.Grade);

    static void OpenBag(int bag)
    {
        Press(Bags);
        Press($"img_Menu@{bag}");
    }

    static void Pick(Piece piece)
    {
        if (piece.Slot / Info.ItemCount is var page && page != TheBag.MenuPage) Press($"btn_Page@{page}");
        Choose(piece.Slot % Info.ItemCount);
    }

    static void Do(Piece piece, params string[] buttons)
    {
        OpenBag(piece.Bag);
        Pick(piece);
        Press(buttons);
    }

    static bool Wear()
    {
        var best = Best();
        if (best.Find(piece => !piece.IsWorn) is not { } better) return false;
        // both hands are full
        var worse = Piece.Worn.FirstOrDefault(piece => better.IsGun && piece.IsGun && !best.Exists(gun => gun.IsGun && gun.Number == piece.Number));
        Do(worse ?? better, "go_Btn@0");
        Leave();
        return true;
    }

    static bool Merge()
    {
        if (Spare().Where(piece => piece.Grade > 0).GroupBy(piece => (piece.Bag, piece.Grade, piece.Level))
            .FirstOrDefault(alike => alike.Count() >= Bag_Merge.Needed) is not { } alike) return false;
        OpenBag(alike.Key.Bag);
        Press("go_btn_Merge");
        foreach (var piece in alike.Take(Bag_Merge.Needed)) Pick(piece);
        Press("btn_Ok");
        GameRun.Run(1);
        Leave();
        return true;
    }

    /// <summary>Plain pieces, and all that he doesn't need from a bag into which no box fits any more.</summary>
    static bool Dismantle()
    {
        if (Spare().Where(piece => piece.Grade == 0 || !HasRoom(piece.Bag)).GroupBy(piece => piece.Bag).FirstOrDefault(bag => bag.Count() > 1) is not { } scrap) return false;
        OpenBag(scrap.Key);
        Press("btn_Dismantle");
        foreach (var piece in scrap) Pick(piece);
        Press("btn_Disassemble");
        if (Widgets.FindShown("btn_LoseItems")) Press("btn_LoseItems");
        Leave();
        return true;
    }

    bool RaiseLevel()
    {
        if (NextLevel is not { } piece || piece.LevelPrice > Red) return false;
        Do(piece, "go_btn_LvUp");
        Press(Widgets.FindShown("go_NowUp") ? "go_NowUp" : "btn_LvUp");
        GameRun.Run(2);
        return Paid();
    }

    bool Upgrade()
    {
        if (NextStep is not { } piece || piece.StepPrice.Money > Money || piece.StepPrice.Bolts > Held(ETC_ITEMTYPE.Bolt)) return false;
        Do(piece, "go_Btn@1", "btn_Upgrade");
        GameRun.Run(2);
        return Paid();
    }

    /// <summary>With money that no step waits for, and red stones that no level waits for.</summary>
    bool UpgradeAccount()
    {
        var currency = NextLevel is null && Red >= Cheapest(ETC_ITEMTYPE.Ston_Red).Price ? ETC_ITEMTYPE.Ston_Red : ETC_ITEMTYPE.Money;
        var (kind, price) = Cheapest(currency);
        if (currency == ETC_ITEMTYPE.Money && (!Piece.Worn.Any() || price > (NextStep is null ? Money : Money / 4))) return false;
        Press(Bags, "btn_Upgrades", $"img_Tap@{(currency == ETC_ITEMTYPE.Money ? 0 : 1)}");
        Press(TheBag.sc_Bag_Upgrade_New.sc_Box[(int)kind].btn_Buy);
        return Paid();

        static (Bag_Upgrade_New.TYPE Kind, int Price) Cheapest(ETC_ITEMTYPE currency) => Enum.GetValues<Bag_Upgrade_New.TYPE>()
            .Where(kind => kind != Bag_Upgrade_New.TYPE.Hammer)
            .Select(kind => (Kind: kind, Price: Bag_Upgrade_New.GetPrice(currency, Data.GetItemUpgradeInfo(currency, kind)))).MinBy(offer => offer.Price);
    }

    bool Paid()
    {
        Bought++;
        Leave();
        return true;
    }
}
