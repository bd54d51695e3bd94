using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Bandages, magazines and mines, healing, and doors that a key opens.</summary>
public partial class UnitPlayer
{
    const int BandageEntry = 0, SpeechNoBandage = 101;
    const float ItemPause = 0.2f, CountdownStep = 0.1f;

    /// <summary>The selected item, if one is left.</summary>
    internal Consumable? ItemInHand =>
        EtcItem >= 0 && EtcItem < EtcItem_List.Count && Consumable.Of(EtcItem_List[EtcItem]) is { } item && item.Left(this) > 0 ? item : null;

    /// <summary>Uses the selected item.</summary>
    public void OnItem()
    {
        if (bItem) return;
        bItem = true;
        KB_StartCoroutine(IE_EtcItemState(ItemPause, false));
        if (ItemInHand is not { } item || !item.Use(this)) return;
        item.Left(this)--;
        Handle("use_item");
        Manager.Instance.ui_EtcItemCount_Update();
    }

    internal bool UseMine()
    {
        Vector3 place = GetPosition();
        if (PoolManager.Instance.Show_ObjectPool_Obj<Item_Mine>("Item_Mine_0", place + new Vector3(0, 0.5f, 0)) is { } mine)
            mine.ShowMine(EtcItem_Mine_PowerMin, EtcItem_Mine_PowerMax, place);
        return true;
    }

    internal bool UseMagazine()
    {
        if (Skill_Etc_SpeedMul) return false;
        OnAttackSpeedMul();
        return true;
    }

    internal bool UseBandage()
    {
        if (OnMission(Info.StageMission_NoBandage))
        {
            if (Speech_UiNum < 0) Complain(SpeechNoBandage);
            return false;
        }
        if (EtcItem_Time_List[BandageEntry] > 0) return false;
        float time = Skill_Manager.GetBandageTime();
        EtcItem_Time_List[BandageEntry] = time;
        Heal((int)(Hp * Skill_Manager.GetBandageValue()), true);
        Display?.OnItemTimer(BandageEntry, time);
        KB_StopCoroutine(co_Item);
        co_Item = KB_StartCoroutine(IE_ItemState(BandageEntry, CountdownStep));
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.Bandange, 0, 1, true);
        return true;
    }

    public IEnumerator<Wait> IE_EtcItemState(float _delay, bool _state)
    {
        yield return Wait.Seconds(_delay);
        bItem = _state;
    }

    /// <summary>Counts down until the item can be used again.</summary>
    public IEnumerator<Wait> IE_ItemState(int _etcItemNum, float _delay)
    {
        do
        {
            double before = Clock.Time;
            yield return Wait.Seconds(_delay);
            if (_etcItemNum >= EtcItem_Time_List.Count) yield break;
            // a frame seldom ends just then
            EtcItem_Time_List[_etcItemNum] -= (float)(Clock.Time - before);
            if (_etcItemNum == EtcItem) Display?.SetItemTimer(_etcItemNum, EtcItem_Time_List[_etcItemNum]);
        }
        while (EtcItem_Time_List[_etcItemNum] > 0);
    }

    /// <summary>Small heals show now and then only.</summary>
    public void Heal(int _power, bool _fx)
    {
        CurrentHp = Math.Min(h_CurrentHp + _power, Hp);
        Manager.Instance.Hp_Update(h_CurrentHp);
        if (!_fx && Rng.Int(0, 4) != 0) return;
        Sound.Instance.Play(Sound.SOUNDMENU.Heal);
        PoolManager.Instance.Show_ObjectPool_Link("fx_Heal01", Tm);
    }

    /// <summary>What killed and struck zombies give back.</summary>
    public void Heal_Rune(int _runeNum)
    {
        if (_runeNum == Info.RuneNum_Heal_Death) Heal(Rune_Heal_Deat, false);
        else if (_runeNum == Info.RuneNum_Heal_Hit) Heal(Rune_Heal_Hit, false);
    }

    /// <summary>Opens the door behind the gunner when he has its key.</summary>
    public void TriggerItemAction()
    {
        var start = GetPosition() + new Vector3(Dir == DIR.Right ? -0.1f : 0.1f, FrontRayList[4], 0);
        if (!Rays.Cast(start, Vector3.UnitZ, 10, Info.CollType_Trigger, out RayHit3D)) return;
        if (OwnerOfHit<LifeObj>() is not { Type: LIFEOBJTYPE.Key } door) return;
        bAttack = false;
        if (door.ItemKeyCheck()) door.Open();
        MoveStop();
        SetDIr(Dir, Info.GetRotationDir(DIR.Up));
    }
}
