using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Tells what is short, how much of it, and where more comes from.</summary>
public sealed class Shortage : Component, IHearsOfMoney
{
    const int MoneyText = 116, KeysText = 141;

    public Label Label_Short = null!, Label_Source = null!;
    public Caption Text_Money = null!, Text_Bolt = null!, Text_StoneBlue = null!, Text_StoneRed = null!, Text_StageKey = null!, Text_Cash = null!;

    ETC_ITEMTYPE shown;
    int asked;

    public void MoneyCame() => Show(shown, asked);

    /// <summary>Where nothing is asked for it only counts.</summary>
    public void Show(ETC_ITEMTYPE item, int needed)
    {
        (shown, asked) = (item, needed);
        Label_Short.Text = CountText(item, needed);
        Label_Source.Text = (item switch
        {
            ETC_ITEMTYPE.Money => Text_Money,
            ETC_ITEMTYPE.Bolt => Text_Bolt,
            ETC_ITEMTYPE.Ston_Blue => Text_StoneBlue,
            ETC_ITEMTYPE.Ston_Red => Text_StoneRed,
            ETC_ITEMTYPE.StageKey => Text_StageKey,
            _ => Text_Cash
        }).Text;
    }

    /// <summary>"Coins : 12 / 40", the first number red while it is too small.</summary>
    internal static string CountText(ETC_ITEMTYPE item, int needed)
    {
        int held = Wallet.Held(item);
        return $"{NameOf(item)}{Languages.Colon}{(held < needed ? "[FF5A6A]" : "")}{Num.Grouped(held)}{(needed > 0 ? $"[FFFFFF] / {Num.Grouped(needed)}" : "")}";
    }

    static string NameOf(ETC_ITEMTYPE item) => item switch
    {
        ETC_ITEMTYPE.Money => SystemText(MoneyText),
        ETC_ITEMTYPE.StageKey => SystemText(KeysText),
        _ => ZItem.GetItemName((int)EQUIPWEAPON.Etc, (int)item)
    };
}
