using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The picture and the name of a kind of goods.</summary>
public sealed class Store_Goods : Component
{
    public Sprite img_Goods = null!;
    public Label Label_Goods = null!;
    public Caption Text_Card_0 = null!, Text_Card_1 = null!, Text_Card_Cash = null!;

    public void Show(ETC_ITEMTYPE item) => (img_Goods.Image, Label_Goods.Text) = item switch
    {
        ETC_ITEMTYPE.Money => ("Money", SystemText(116)),
        ETC_ITEMTYPE.Cash => ("Cash", SystemText(117)),
        ETC_ITEMTYPE.StageKey => ("StageKey", SystemText(141)),
        ETC_ITEMTYPE.Ston_Blue => ("Stone_Blue", SystemText(74)),
        ETC_ITEMTYPE.Ston_Red => ("Stone_Red", SystemText(118)),
        ETC_ITEMTYPE.Card_0 => ("Card_X3", Text_Card_0.Text),
        ETC_ITEMTYPE.Card_1 => ("Card_X5", Text_Card_1.Text),
        ETC_ITEMTYPE.Card_Cash => ("Card_Cash", Text_Card_Cash.Text),
        _ => (ZItem.GetRune((int)item) ? $"Rune_{item - ETC_ITEMTYPE.Rune_Attack}" : $"img_item{(int)item}", ZItem.GetItemName((int)EQUIPWEAPON.Etc, (int)item))
    };
}
