using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Icons that say more than "here": damage, drops, hints, keys, bullets and times.</summary>
public sealed partial class IconList
{
    const int TextTimeLeft = 305;

    public AttachUi[] AttachUi_GunLoad = [];
    public AttachUi? AttachUi_BulletZero;
    public Icon_ItemKey? sc_Icon_ItemKey;
    public AttachUi? AttachUi_ResurrectionTime;
    public Label? Label_ResurrectionTime;
    public ui_IngameTimer? sc_ui_IngameTimer;
    /// <summary>Names the companion to who doesn't have her yet.</summary>
    public AttachUi? sc_CompanionLater;
    /// <summary>Over first aid that he can't have yet.</summary>
    public AttachUi? sc_NotYet;
    public ui_IngameBulletCount? sc_BulletCount;

    /// <summary>The number stands over the head of who was hit, or else over the hit.</summary>
    public void ShowIconDamage(TYPE damageType, Vector3 pos, string damageText, bool x2, in DamageOf hit = default)
    {
        if (damageType is not (TYPE.Damage or TYPE.Damage_WeakPoint or TYPE.Damage_Shadow or TYPE.Damage_WeakPoint_Shadow)) return;
        int n = ShowIcon(TYPE.Damage, FOLLOWTYPE.Pos, pos, -1);
        if (n < 0) return;
        DamageLabel_List[n].Show(damageType, damageText, x2);
        if (hit.Head) DamageLabel_List[n].BelongTo(hit);
        DamageLabel_List[n].StandClear(DamageLabel_List);
    }

    [Agreed]
    public int ShowIconMineCount(int showNum, Vector3 pos, int mineCount)
    {
        int n = ShowIcon(TYPE.Mine, FOLLOWTYPE.Pos, pos, Math.Max(showNum, -1));
        if (n >= 0 && GetIcon_SceneObject(TYPE.Mine, n).GetBelow<Label>() is { } label) label.Text = mineCount.ToString();
        return n;
    }

    public int ShowDropItem(int type, int grade, Vector3 pos, int iconNum)
    {
        int n = ShowIcon(TYPE.DropItem, FOLLOWTYPE.Pos, pos, iconNum);
        if (n >= 0) sc_DropItem_IconType_List[n].ShowIcon(type, grade);
        return n;
    }

    public ui_Hint ShowIconHint(int n, out int uiNum)
    {
        uiNum = n == -1 ? Math.Max(sc_Hint_List.FindIndex(static hint => !hint.Object.On), 0) : n;
        return sc_Hint_List[uiNum];
    }

    /// <summary>A ring beside the unit, left for gun button 0.</summary>
    public void ShowIconGunLoad(int btnNum, SceneObject tm, float sizeY, float time)
    {
        if (AttachUi_GunLoad.Length == 0) return;
        var ring = AttachUi_GunLoad.FirstOrDefault(static ring => !ring.GetActive(), AttachUi_GunLoad[0]);
        ring.SetTarget(tm, sizeY);
        ring.SetActive(true);
        ring.Get<Icon_GunLoad>()!.Show(btnNum == 0 ? DIR.Left : DIR.Right, time);
    }

    [Agreed]
    public void ShowIconBulletZero(SceneObject tm, float sizeY)
    {
        if (!AttachUi_BulletZero) return;
        AttachUi_BulletZero.SetTarget(tm, sizeY);
        AttachUi_BulletZero.SetActive(true);
    }

    [Agreed]
    public void ShowIconItemKey(TRIGGERITEMKEY key, SceneObject tm)
    {
        if (sc_Icon_ItemKey) sc_Icon_ItemKey.Show(key, tm);
    }

    [Agreed]
    public void ShowTimer(SceneObject tm, float timer, float offsetY)
    {
        if (!sc_ui_IngameTimer) return;
        sc_ui_IngameTimer.Get<AttachUi>()!.SetTarget(tm, offsetY);
        sc_ui_IngameTimer.OnStart(timer);
    }

    public void ShowResurrectionTime(float time, SceneObject tm)
    {
        if (!AttachUi_ResurrectionTime || !Label_ResurrectionTime) return;
        string caption = SystemText(TextTimeLeft);
        Label_ResurrectionTime.Text = $"{caption}\n{Num.Text(time)}";
        AttachUi_ResurrectionTime.SetTarget(tm, 0);
        AttachUi_ResurrectionTime.SetActive(true);
    }

    public bool isResurrectionTime() => AttachUi_ResurrectionTime && AttachUi_ResurrectionTime.GetActive();

    // the bullet gauge over the gunner
    public void SetBulletAmount_Init(int attackBtnNum, int totalCount) => Gauge?.SetTotalBulletAmount(attackBtnNum, totalCount);
    public void ShowIconBulletCount(SceneObject tmTarget, float offsetY, int attackBtnNum, int currentCount) =>
        Gauge?.BulletCount_Update(tmTarget, offsetY, attackBtnNum, currentCount);
    public void ShowIconGunLoad(SceneObject tm, float offsetY, int attackBtnNum, int currentCount, float loadTime) =>
        Gauge?.Bullet_GunLoad(tm, offsetY, attackBtnNum, currentCount, loadTime);
    public void SetHammerGunLoad_Init(bool state) => Gauge?.SetHammerGunLoad_Init(state);
    public void SetHammerGunLoad(int amount) => Gauge?.SetHammerGunLoad(amount);

    public void HideIconGunLoad()
    {
        if (sc_BulletCount) sc_BulletCount.Object.On = false;
    }

    [Living] ui_IngameBulletCount? Gauge => sc_BulletCount ? sc_BulletCount : null;
}
