using Nightward.Engine;

namespace Nightward.Game;

/// The two running missions.
public sealed partial class Quest_Mission : Component
{
    public enum TYPE
    {
        Item_Disassemble, RuneUpgrade, ItemUp, RuneChange, StageClear, Bandange, ItemSet, SkillGroupLv, ItemUpgrade, RuneEquip,
        GunEquip, HammerEquip, HatEquip, BodyEquip, PanthEquip, StageClear_Hell, SpeedClear, Card3, Card5, Merge, Merge_Nor,
        Merge_Magic, Merge_Rare, None = 9999
    }

    /// Reports a deed; the first running mission of its kind takes it.
    public static void SetQuestMission(TYPE _type, int _lv, int _value, bool _add)
    {
        var data = Data_Manager.Instance;
        for (int slot = 0; slot < 2; slot++)
        {
            int number = data.GetBaseInfo(EnumList.BASEINFOTYPE.QuestMission_Num0 + slot);
            if (number < 0 || number >= data.Info_QuestMission.Length) continue;
            var mission = data.Info_QuestMission[number];
            if (mission.Quest != (int)_type) continue;
            if (mission.TargetLv >= 1 && _lv < mission.TargetLv) return;
            data.QuestMissionValue[slot] = _add ? data.QuestMissionValue[slot] + _value : _value;
            data.Save_QuestMission();
            return;
        }
    }

    public void Mission_Update() { }
}
