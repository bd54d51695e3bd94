using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What all windows share in which a reward is claimed: quests, missions, challenges, the calendar and the mailbox.</summary>
public static class Rewards
{
    static readonly Color gold = new(1, 0.71f, 0.18f), plain = new(0.1f, 0.12f, 0.19f), onGold = new(0.17f, 0.1f, 0.01f), onPlain = new(0.96f, 0.97f, 1);

    /// <summary>When the server's day began, in game seconds.</summary>
    public static int DayStart
    {
        get
        {
            DateTime now = Manager.Instance.GetCurrentTime();
            return Info.GetTime_IntToSecond(now.Year, now.Month, now.Day);
        }
    }

    /// <summary>Money rewards grow with the farthest stage.</summary>
    public static int Money(int factor) => factor * Info.GetMoneyValue(Manager.Instance.GetMaxStageNum(0));

    /// <summary>Asked before a claim, so that a full bag loses nothing: without room the notice is shown, and the reward waits.</summary>
    public static bool Fits(ETC_ITEMTYPE item, int count, SceneObject notice)
    {
        if (Wallet.Fits(new Lot(item, count))) return true;
        Click();
        notice.Replay();
        return false;
    }

    public static bool IsKnown(ETC_ITEMTYPE item) => item != ETC_ITEMTYPE.None && Enum.IsDefined(item);

    /// <summary>Its name in content/icons; a parcel for what the game doesn't know.</summary>
    public static string Picture(ETC_ITEMTYPE item) =>
        IsKnown(item) ? SpawnPfList.Instance.GetMeshUiPf((int)EQUIPWEAPON.Etc, (int)item)!.Get<Sprite>()!.Image : "DropItem";

    /// <summary>A claim button is gold only while there is something to claim.</summary>
    public static void Light(Button button, Label label, bool ready) => (button.DefaultColor, label.Tint) = ready ? (gold, onGold) : (plain, onPlain);

    internal static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
}
