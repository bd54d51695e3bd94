using Nightward.Engine;

namespace Nightward.Game;

/// Counts what the player does for his quests.
public sealed partial class Quest_Manager : Component
{
    static Quest_Manager? instance;

    public static Quest_Manager Instance => Services.Get(ref instance, "0_QuestManager");

    /// An item type, or one of the collect quests from 16 to 19 itself.
    public void AddCollectQuest(int _itemType, int count)
    {
        int quest = _itemType switch
        {
            0 or 1 => (int)EnumList.QUESTLIST.Collect_Gun,
            >= 2 and <= 6 => (int)EnumList.QUESTLIST.Collect_Hammer + _itemType - 2,
            >= 16 and <= 19 => _itemType,
            _ => -1
        };
        if (quest >= 0) Data_Manager.Instance.quest[quest] += count;
    }
}
