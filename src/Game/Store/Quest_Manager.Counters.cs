using Nightward.Engine;

namespace Nightward.Game;

/// The counters of hunts and of the time played.
public sealed partial class Quest_Manager
{
    [NotAuthored] public Sequence? co_PlayTimeCheck;

    public void Init()
    {
        QuestDataLoad();
        TimeQuestCheck();
    }

    public void QuestDataLoad()
    {
        string text = FileSaveLoad.Load_Quest();
        if (text.Length > 0) SaveText.Read("Quest", text, Data_Manager.Instance.quest);
    }

    public void TimeQuestCheck()
    {
        Stop(co_PlayTimeCheck);
        co_PlayTimeCheck = Run(IE_TimeQuestCheck(1));
    }

    IEnumerator<Wait> IE_TimeQuestCheck(float _delay)
    {
        while (true)
        {
            yield return Wait.Real(_delay);
            Add(EnumList.QUESTLIST.Time10, EnumList.QUESTLIST.Time40, EnumList.QUESTLIST.Time150);
        }
    }

    public int GetQuestValue(int _questNum) =>
        _questNum < Data_Manager.Instance.quest.Length ? Data_Manager.Instance.quest[_questNum] : 0;

    public void SetQuestValue(int _questNum, int _value, bool _save)
    {
        Data_Manager.Instance.quest[_questNum] = _value;
        if (_save) Data_Manager.Instance.Save_QuestData();
    }

    public void AddZombieKill() => Add(EnumList.QUESTLIST.Kill_Z80, EnumList.QUESTLIST.Kill_Z500, EnumList.QUESTLIST.Kill_Z1300);
    public void AddZombieDamage_Weakpoint() => Add(EnumList.QUESTLIST.WeakPoint_Damage);
    public void AddZombieKill_Weakpoint() => Add(EnumList.QUESTLIST.WeakPoint_Death);

    public void AddHunter(EnumList.QUESTLIST _itemType, int count)
    {
        if (_itemType is EnumList.QUESTLIST.SpeedClear or EnumList.QUESTLIST.Card3 or EnumList.QUESTLIST.Card5) Add(_itemType);
    }

    static void Add(params ReadOnlySpan<EnumList.QUESTLIST> quests)
    {
        foreach (var quest in quests) Data_Manager.Instance.quest[(int)quest]++;
    }
}
