using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// Coins, cash, stones and bullets that fly to the display. What they are worth counts, and is saved, when they arrive, or when they are hidden on their way.
public sealed partial class IconList
{
    public MoveMoneyCtl? sc_MoveMoney;

    static void ArmFliers(List<AttachUi> icons, Func<ui_InGameInfo, Label> counter, Delegate_Void arrival)
    {
        if (Manager.Instance.Display is not { } display) return;
        var target = counter(display).Object;
        var fliers = new List<MoveMoney>();
        foreach (AttachUi icon in icons)
        {
            fliers.Clear();
            icon.Object.AllBelow(fliers);
            foreach (MoveMoney flier in fliers) flier.SetMove(icon.Object, target, arrival);
            icon.SetActive(false);
        }
    }

    /// Arming hides the icon, so it is shown afterwards.
    public void ShowIconBullet(Vector3 startPos, SceneObject tmEnd, Delegate_Void deathEvent)
    {
        if (Pool(TYPE.Bullet) is not { } pool) return;
        int n = pool.GetFree();
        sc_MoveMoney_BulletList[n].SetMove(pool.AttachUi_List[n].Object, tmEnd, deathEvent);
        pool.Attach(FOLLOWTYPE.Pos, n, startPos);
    }

    public void ShowMoveMoney(Vector3 startPos, SceneObject tmEnd, Delegate_Void deathEvent)
    {
        if (sc_MoveMoney) sc_MoveMoney.Show(startPos, tmEnd, deathEvent);
    }

    public void OnMoneyAddOne()
    {
        var manager = Manager.Instance;
        int value = manager.GetMoneyValue();
        manager.SetBaseInfo(BASEINFOTYPE.Money, value, true);
        manager.AddObtainGoods(0, value);
        manager.ui_IngameGoodsUpdate();
        Data_Manager.Instance.Save_BaseInfo();
    }

    public void OnCashAddOne()
    {
        var manager = Manager.Instance;
        manager.SetBaseInfo(BASEINFOTYPE.CashCount, 1, true);
        manager.AddObtainCash(1);
        manager.ui_IngameCashUpdate();
        Data_Manager.Instance.Save_BaseInfo();
    }

    /// They reach the bag when the stage is won.
    public void OnStoneRedAddOne()
    {
        var manager = Manager.Instance;
        manager.AddObtainGoods(1, manager.GetStoneRedValue());
        manager.ui_IngameGoodsUpdate();
    }
}
