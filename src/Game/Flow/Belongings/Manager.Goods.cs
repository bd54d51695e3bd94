using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// What is picked up in a stage, and the player's counters.
public sealed partial class Manager
{
    const int GoodsMoney = 0, GoodsStoneRed = 1;

    public int ObtainCash;
    /// By kind: 0 money, 1 red stones.
    public int[] ObtainMoney = new int[5];
    public int OneMoneyValue = 1, OneStoneRedValue = 1;
    /// Red stones held when the stage began.
    public int CurrentStoneRedCount;

    /// The coins that still come, one sequence for each call.
    readonly List<Sequence> moneySpawns = [];

    public int GetBaseInfo(EnumList.BASEINFOTYPE _type) => Data_Manager.Instance.GetBaseInfo(_type);

    /// Whoever changes a counter saves the record.
    public void SetBaseInfo(EnumList.BASEINFOTYPE _type, int _value, bool _add) => Data_Manager.Instance.SetBaseInfo(_type, _value, _add);

    public void AddObtainCash(int _value) => ObtainCash += _value;
    public int GetObtatinCash() => ObtainCash;
    public void AddObtainGoods(int _goodsType, int _value) => ObtainMoney[_goodsType] += _value;
    public int GetObtatinGoods(int _goodsType) => ObtainMoney[_goodsType];
    public int GetMoneyValue() => OneMoneyValue;
    public int GetStoneRedValue() => OneStoneRedValue;

    static int StoneRedHeld => Wallet.Held(EnumList.ETC_ITEMTYPE.Ston_Red);

    /// Puts red stones into the bag and tells how many found room.
    public int StoreStoneRed(int count)
    {
        int before = StoneRedHeld;
        AddItem_Etc((int)EnumList.EQUIPWEAPON.Etc, EnumList.ETC_ITEMTYPE.Ston_Red, 0, count);
        return StoneRedHeld - before;
    }

    /// The first coin comes at once, the others one by one, each where the target is then.
    public void SpawnMoney(int _count, float _interval, SceneObject _tm, Vector3 _offset)
    {
        ShowGoods(IconList.TYPE.Money, _tm, _offset);
        moneySpawns.RemoveAll(static s => !s.Alive);
        if (_count > 1) moneySpawns.Add(Run(IE_SpawnMoney(_count - 1, _interval, _tm, _offset)));
    }

    IEnumerator<Wait> IE_SpawnMoney(int count, float interval, SceneObject tm, Vector3 offset)
    {
        Vector3 last = tm.Position;
        for (; count > 0; count--)
        {
            yield return Wait.Seconds(interval);
            // who has left the stage gets the rest at once: no coins fly over the map
            if (Scenes.Current == MenuScene && sc_IconList)
            {
                for (; count > 0; count--) sc_IconList.OnMoneyAddOne();
                yield break;
            }
            if (tm) last = tm.Position;
            ShowGoods(IconList.TYPE.Money, last + offset);
        }
    }

    void MoneySpawn_Stop()
    {
        foreach (Sequence spawn in moneySpawns) Stop(spawn);
        moneySpawns.Clear();
    }

    public void SpawnStoneRed(SceneObject _tm, Vector3 _offset) => ShowGoods(IconList.TYPE.Stone_Red, _tm, _offset);

    void ShowGoods(IconList.TYPE type, SceneObject tm, Vector3 offset) => ShowGoods(type, tm.Position + offset);

    void ShowGoods(IconList.TYPE type, Vector3 pos)
    {
        if (sc_IconList) sc_IconList.ShowIcon(type, EnumList.FOLLOWTYPE.Pos, pos, -1);
    }

    // how many stages ended since the last advertisement
    public void AddAds_StageEndNum() => csKey.SetInt(csKey.PP_ADS_STEAGEEND, GetAds_StageEndNum() + 1);
    public int GetAds_StageEndNum() => csKey.GetInt(csKey.PP_ADS_STEAGEEND);
    public void Ads_StageEndNum_Init() => csKey.SetInt(csKey.PP_ADS_STEAGEEND, 0);
    public void Ads_StageEnd_Active(bool _state) => bAds_StageEnd = _state;
    public bool GetAds_StageEnd() => bAds_StageEnd;
}
