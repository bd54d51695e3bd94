using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What is picked up in a stage, and the player's counters.
/// Goods reach him by one road: who drops some calls a `Spawn…`, icons fly to the display, and each calls its `Pay…` when it arrives or is hidden.</summary>
public sealed partial class Manager
{
    const int GoodsMoney = 0, GoodsStoneRed = 1, GoodsOfSkill = 2;

    public int ObtainCash;
    /// <summary>By kind: 0 money, 1 red stones, 2 what the money skill has added.</summary>
    public int[] ObtainMoney = new int[5];
    public int OneMoneyValue = 1, OneStoneRedValue = 1;
    /// <summary>Red stones held when the stage began.</summary>
    public int CurrentStoneRedCount;

    /// <summary>Coins that were dropped and haven't come out yet, and the sequences that bring them, one for each drop.</summary>
    int moneyToCome;
    readonly List<Sequence> moneySpawns = [];

    public int GetBaseInfo(EnumList.BASEINFOTYPE _type) => Data_Manager.Instance.GetBaseInfo(_type);

    /// <summary>Whoever changes a counter saves the record.</summary>
    public void SetBaseInfo(EnumList.BASEINFOTYPE _type, int _value, bool _add) => Data_Manager.Instance.SetBaseInfo(_type, _value, _add);

    public void AddObtainCash(int _value) => ObtainCash += _value;
    [Agreed] public int GetObtatinCash() => ObtainCash;
    public void AddObtainGoods(int _goodsType, int _value) => ObtainMoney[_goodsType] += _value;
    public int GetObtatinGoods(int _goodsType) => ObtainMoney[_goodsType];
    public int GetMoneyValue() => OneMoneyValue;
    public int GetStoneRedValue() => OneStoneRedValue;

    /// <summary>The first coin comes at once, the others one by one, each where the target is then.</summary>
    public void SpawnMoney(int _count, float _interval, SceneObject _tm, Vector3 _offset)
    {
        Fly(IconList.TYPE.Money, _tm.Position + _offset);
        if (_count <= 1) return;
        moneyToCome += _count - 1;
        moneySpawns.RemoveAll(static s => !s.Alive);
        if (Mode == EnumList.MENU.GamePlay) moneySpawns.Add(Run(IE_SpawnMoney(_count - 1, _interval, _tm, _offset)));
        else PayMoneyToCome();
    }

    /// <summary>All at once from one place.</summary>
    public void SpawnMoney(int count, Vector3 place)
    {
        for (; count > 0; count--) Fly(IconList.TYPE.Money, place);
    }

    IEnumerator<Wait> IE_SpawnMoney(int count, float interval, SceneObject tm, Vector3 offset)
    {
        Vector3 last = tm.Position;
        for (; count > 0; count--)
        {
            yield return Wait.Seconds(interval);
            if (tm) last = tm.Position;
            moneyToCome--;
            Fly(IconList.TYPE.Money, last + offset);
        }
    }

    /// <summary>Where the play stops, nobody waits for the rest of a drop.</summary>
    void PayMoneyToCome()
    {
        foreach (Sequence spawn in moneySpawns) Stop(spawn);
        moneySpawns.Clear();
        if (moneyToCome == 0) return;
        int coins = moneyToCome;
        moneyToCome = 0;
        PayMoney(coins);
    }

    public void SpawnStoneRed(SceneObject _tm, Vector3 _offset) => Fly(IconList.TYPE.Stone_Red, _tm.Position + _offset);

    /// <summary>The icons are always the same ones: what an earlier box gave arrives first.</summary>
    public void SpawnCash(Vector3 place)
    {
        for (int n = 0; n < Info.CashBoxValue; n++)
        {
            Icons?.IconHide(IconList.TYPE.Cash, n, false);
            Fly(IconList.TYPE.Cash, place, n);
        }
    }

    /// <summary>While a window hides the icons, the goods arrive at once.</summary>
    void Fly(IconList.TYPE type, Vector3 from, int number = -1)
    {
        if (Icons is { Object.Active: true } icons) icons.ShowIcon(type, EnumList.FOLLOWTYPE.Pos, from, number);
        else if (type == IconList.TYPE.Money) PayMoney(1);
        else if (type == IconList.TYPE.Cash) PayCash();
        else
        {
            PayStoneRed();
            // the bag has got those of a stage that is won
            if (IsWon && !QuestChallenge) StoreStoneRed(GetStoneRedValue());
        }
    }

    public void PayMoney(int coins)
    {
        int value = coins * GetMoneyValue();
        SetBaseInfo(EnumList.BASEINFOTYPE.Money, value, true);
        AddObtainGoods(GoodsMoney, value);
        ui_IngameGoodsUpdate();
        Data_Manager.Instance.Save_BaseInfo();
    }

    /// <summary>What the money skill adds to the stage's money, as far as he hasn't got it yet. Whoever calls saves.</summary>
    internal void PayMoneySkill()
    {
        const int skill = (int)Skill_Manager.SKILL.Money;
        int level = Skill_Manager.GetTotalLv(skill);
        if (level < 1) return;
        int more = (int)(GetObtatinGoods(GoodsMoney) * Skill_Manager.GetSKillValue(Skill_Manager.SKILL.Money, skill, level)) - GetObtatinGoods(GoodsOfSkill);
        SetBaseInfo(EnumList.BASEINFOTYPE.Money, more, true);
        AddObtainGoods(GoodsOfSkill, more);
    }

    public void PayCash()
    {
        SetBaseInfo(EnumList.BASEINFOTYPE.CashCount, 1, true);
        AddObtainCash(1);
        ui_IngameCashUpdate();
        Data_Manager.Instance.Save_BaseInfo();
    }

    /// <summary>Red stones reach the bag when the stage is won.</summary>
    public void PayStoneRed()
    {
        AddObtainGoods(GoodsStoneRed, GetStoneRedValue());
        ui_IngameGoodsUpdate();
    }

    static int StoneRedHeld => Wallet.Held(EnumList.ETC_ITEMTYPE.Ston_Red);

    /// <summary>Puts red stones into the bag and tells how many found room. The others wait in the mailbox.</summary>
    public int StoreStoneRed(int count)
    {
        int before = StoneRedHeld;
        AddItem_Etc((int)EnumList.EQUIPWEAPON.Etc, EnumList.ETC_ITEMTYPE.Ston_Red, 0, count);
        int stored = StoneRedHeld - before;
        if (stored == count) return stored;
        SetBaseInfo(EnumList.BASEINFOTYPE.StoneRedMail, count - stored, true);
        Data_Manager.Instance.Save_BaseInfo();
        return stored;
    }

    // how many stages ended since the last advertisement
    public void AddAds_StageEndNum() => csKey.SetInt(csKey.PP_ADS_STEAGEEND, GetAds_StageEndNum() + 1);
    public int GetAds_StageEndNum() => csKey.GetInt(csKey.PP_ADS_STEAGEEND);
    public void Ads_StageEndNum_Init() => csKey.SetInt(csKey.PP_ADS_STEAGEEND, 0);
    public void Ads_StageEnd_Active(bool _state) => bAds_StageEnd = _state;
    public bool GetAds_StageEnd() => bAds_StageEnd;
}
