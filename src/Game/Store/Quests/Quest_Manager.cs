using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Counts what the player does for his quests. Kills and seconds are saved with the stage and by the menu, all else with its deed.</summary>
public sealed class Quest_Manager : Component
{
    const int WeakPoint_Damage = (int)QUESTLIST.WeakPoint_Damage, WeakPoint_Death = (int)QUESTLIST.WeakPoint_Death;

    static readonly int[] KillZomibeQuestArray = [0, 1, 2], CollectQuestArray = [10, 11, 12, 13, 14, 15], TimeQuestArray = [20, 21, 22];
    static readonly QuestInfo missing = new();
    static Quest_Manager? instance;

    [NotAuthored] public Sequence? co_PlayTimeCheck;

    public static Quest_Manager Instance => Services.Get(ref instance, "0_QuestManager");

    static Data_Manager Data => Data_Manager.Instance;

    public void Init()
    {
        QuestDataLoad();
        TimeQuestCheck();
    }

    public void QuestDataLoad() => SaveRecord.Quest.Load(Data);

    public void TimeQuestCheck()
    {
        Stop(co_PlayTimeCheck);
        co_PlayTimeCheck = Run(IE_TimeQuestCheck(1));
    }

    static IEnumerator<Wait> IE_TimeQuestCheck(float _delay)
    {
        while (true)
        {
            yield return Wait.Real(_delay);
            Add(TimeQuestArray);
        }
    }

    /// <summary>The counter of this number.</summary>
    public int GetQuestValue(int _questNum) => _questNum < Data.quest.Length ? Data.quest[_questNum] : 0;

    public void SetQuestValue(int _questNum, int _value, bool _save)
    {
        Data.quest[_questNum] = _value;
        if (_save) Data.Save_QuestData();
    }

    // the chart
    /// <summary>The quest's target.</summary>
    public static int GetQuestValue(QUESTLIST _quest) => Row(_quest).TargetCount;
    public static int GetCompensationType(QUESTLIST _quest) => Row(_quest).MoneyType;
    public static int GetCompentationCount(QUESTLIST _quest) => Row(_quest).Compensation;
    public static string GetQuestText(QUESTLIST _quest) => SystemText(Row(_quest).QuestTextNum);

    /// <summary>The first row stands in for a quest that the chart doesn't have.</summary>
    public static int GetQuestDataNum(int _questNum) => Math.Max(Array.FindIndex(Data.Info_Quest, row => row.Quest == _questNum), 0);

    static QuestInfo Row(QUESTLIST quest) => Data.Info_Quest.Length > 0 ? Data.Info_Quest[GetQuestDataNum((int)quest)] : missing;

    /// <summary>A counter of the kills (1), of the gear found (2) or of the time played (3) has reached its target.</summary>
    [Agreed]
    public bool GetAlarm_Check(int _menuType)
    {
        int[] group = _menuType switch { 1 => KillZomibeQuestArray, 2 => CollectQuestArray[..^1], 3 => TimeQuestArray, _ => [] };
        return group.Any(quest => GetQuestValue(quest) >= GetQuestValue((QUESTLIST)quest));
    }

    // deeds
    public void AddZombieKill() => Add(KillZomibeQuestArray);
    public void AddZombieDamage_Weakpoint() => Add(WeakPoint_Damage);
    public void AddZombieKill_Weakpoint() => Add(WeakPoint_Death);

    /// <summary>Each call counts as one.</summary>
    public void AddHunter(QUESTLIST _itemType, int count)
    {
        if (_itemType is not (QUESTLIST.SpeedClear or QUESTLIST.Card3 or QUESTLIST.Card5)) return;
        Add((int)_itemType);
        Data.Save_QuestData();
    }

    /// <summary>An item type, or one of the collect quests from 16 to 19 itself.</summary>
    public void AddCollectQuest(int _itemType, int count)
    {
        if (_itemType is >= 0 and <= 6) Data.quest[CollectQuestArray[Math.Max(_itemType - 1, 0)]] += count;
        else if (_itemType is >= 16 and <= 19) Data.quest[_itemType] += count;
        Data.Save_QuestData();
    }

    static void Add(params ReadOnlySpan<int> quests)
    {
        foreach (int quest in quests) Data.quest[quest]++;
    }
}
