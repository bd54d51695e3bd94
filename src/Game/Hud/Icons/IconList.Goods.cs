using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Coins, cash, stones and bullets that fly to the display. They tell when they arrive or
/// are hidden on their way; `Manager.Goods.cs` knows what they pay.</summary>
public sealed partial class IconList
{
    public MoveMoneyCtl? sc_MoveMoney;

    /// <summary>They land where the number has its place, on the picture beside it, which hops.</summary>
    static void ArmFliers(List<AttachUi> icons, Func<ui_InGameInfo, Label> counter, int picture, Delegate_Void pay)
    {
        if (Manager.Instance.Display is not { } display) return;
        var target = counter(display).Object;
        var hop = display.img_GoodsIcon[picture].Object.Get<TweenScale>()!;
        Delegate_Void arrival = () =>
        {
            pay();
            hop.Play();
        };
        var fliers = new List<MoveMoney>();
        foreach (AttachUi icon in icons)
        {
            fliers.Clear();
            icon.Object.AllBelow(fliers);
            foreach (MoveMoney flier in fliers) flier.SetMove(icon.Object, target, arrival);
            icon.SetActive(false);
        }
    }

    /// <summary>Arming hides the icon, so it is shown afterwards.</summary>
    public void ShowIconBullet(Vector3 startPos, SceneObject tmEnd, Delegate_Void deathEvent)
    {
        if (Pool(TYPE.Bullet) is not { } pool) return;
        int n = pool.GetFree();
        sc_MoveMoney_BulletList[n].SetMove(pool.AttachUi_List[n].Object, tmEnd, deathEvent);
        pool.Attach(FOLLOWTYPE.Pos, n, startPos);
    }

    [Agreed]
    public void ShowMoveMoney(Vector3 startPos, SceneObject tmEnd, Delegate_Void deathEvent)
    {
        if (sc_MoveMoney) sc_MoveMoney.Show(startPos, tmEnd, deathEvent);
    }

    public void OnMoneyAddOne() => Manager.Instance.PayMoney(1);
    public void OnCashAddOne() => Manager.Instance.PayCash();
    public void OnStoneRedAddOne() => Manager.Instance.PayStoneRed();
}
