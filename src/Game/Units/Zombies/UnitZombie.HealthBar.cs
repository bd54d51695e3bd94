using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The bar over its head, borrowed at the first hit near the gunner.</summary>
public sealed partial class UnitZombie
{
    const float BarDistance = 4;

    [NotAuthored] public ui_HpBar? sc_HpBar;

    /// <summary>From the neck to above the head and what is on it.</summary>
    float BarHeight
    {
        get
        {
            const float Clear = 0.05f, Bare = 0.5f;
            return Figure.Crown > 0 ? Figure.Crown + Clear : Bare * Size.Y;
        }
    }

    public void ui_HpUpdate()
    {
        var manager = Manager.Instance;
        if (bBoss)
        {
            manager.BossHp_Update(CurrentHp);
            return;
        }
        if (!bLv_Height && (!manager.sc_Player || GetDist(manager.GetPlayerPosX()) > BarDistance) || GetTm(BIP.Head) is not { } head) return;
        if (!sc_HpBar || !sc_HpBar.IsOf(head))
        {
            int number = HpList.Instance.HpInit(head, BarHeight);
            if (number < 0) return;
            sc_HpBar = HpList.Instance.GetHpBar(number);
        }
        if (bLv_Height) sc_HpBar.SetDeapthNum(0);
        sc_HpBar.HpUpdate(bLv_Height ? ui_HpBar.TYPE.LV_Height : ui_HpBar.TYPE.LV, head, BarHeight, HpAmount * CurrentHp.GetHp(), LV);
    }

    void DropHpBar()
    {
        if (sc_HpBar && GetTm(BIP.Head) is { } head && sc_HpBar.IsOf(head)) sc_HpBar.Hide();
        sc_HpBar = null;
    }
}
