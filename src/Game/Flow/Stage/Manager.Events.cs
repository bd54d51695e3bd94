using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Small sequences that stage designers attach to triggers and traps, and the story's keys.</summary>
public sealed partial class Manager
{
    internal const int HealKey = 10, ElectricKey = 11, KeyKey = 12;

    public void SetEventKey(int _num, int _n) => Data_Manager.Instance.SetEventKey(_num, _n);
    public int GetEventKey(int _num) => Data_Manager.Instance.GetEventKey(_num);

    /// <summary>Plays the list from a step on. It ends when its object is hidden.</summary>
    public void OnIngameEvent(SceneObject? _go, IngameEventList? _list, int _n)
    {
        if (_go && _go.On && _list != null && _n < _list.HitTime.Length) Run(IE_IngameEvent(_go, _list, _n));
    }

    IEnumerator<Wait> IE_IngameEvent(SceneObject go, IngameEventList list, int n)
    {
        for (; n < list.HitTime.Length && n < list.EventList.Length; n++)
        {
            yield return Wait.Seconds(list.HitTime[n]);
            if (!go || !go.On) yield break;
            IngameEvent(go, list.EventList[n]);
            if (n < list.SoundList.Length) Sound.Instance.Play(list.SoundList[n]);
        }
    }

    void IngameEvent(SceneObject go, EnumList.EVENTLIST what)
    {
        switch (what)
        {
            case EnumList.EVENTLIST.StageComplete: StageComplete(0); break;
            case EnumList.EVENTLIST.ItemKey_Heal: SetEventKey(HealKey, 1); break;
            case EnumList.EVENTLIST.ItemKey_Electric: SetEventKey(ElectricKey, 1); break;
            case EnumList.EVENTLIST.ItemKey_Key: SetEventKey(KeyKey, 1); break;
            case EnumList.EVENTLIST.CashBox: SpawnCash(go.Position); break;
            case EnumList.EVENTLIST.NpcOn: bNpcActive = true; break;
            case EnumList.EVENTLIST.NpcOff: bNpcActive = false; break;
        }
    }
}
