using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The chain of missions, of which two run at a time, and the tab that shows them. A slot
/// whose number lies beyond the chart has come to the chain's end.</summary>
public sealed class Quest_Mission : Component
{
    public enum TYPE
    {
        Item_Disassemble, RuneUpgrade, ItemUp, RuneChange, StageClear, Bandange, ItemSet, SkillGroupLv, ItemUpgrade, RuneEquip,
        GunEquip, HammerEquip, HatEquip, BodyEquip, PanthEquip, StageClear_Hell, SpeedClear, Card3, Card5, Merge, Merge_Nor,
        Merge_Magic, Merge_Rare, None = 9999
    }

    const int Slots = 2, FirstName = 262;

    /// <summary>One of each for a slot.</summary>
    public Label[] Label_Name = null!, Label_Count = null!, Label_RewardItemCount = null!;
    public Sprite[] img_Amount = null!, img_Kind = null!, img_Reward = null!;
    public Button[] img_btn_Bg = null!;
    public SceneObject[] go_fx_Get = null!, go_Alarm = null!, go_Running = null!, go_Ended = null!;
    public SceneObject go_NoRoom = null!;
    /// <summary>A picture for each kind of mission.</summary>
    public string[] Signs = [];

    [NotAuthored] public bool[] bAlarmState = new bool[Slots];
    [NotAuthored] public Delegate_Void? Event_ItemGet;

    static Data_Manager Data => Data_Manager.Instance;

    /// <summary>The chart row that runs in a slot.</summary>
    public static int NumberIn(int slot) => Data.GetBaseInfo(BASEINFOTYPE.QuestMission_Num0 + slot);

    public static QuestMission_Data? MissionIn(int slot) => Data.Info_QuestMission.ElementAtOrDefault(NumberIn(slot));

    public static bool IsDone(int slot) => MissionIn(slot) is { } mission && GetCurrentCount(slot) >= mission.TargetCount;

    public static float Share(int slot) => MissionIn(slot) is { } mission ? Math.Min(GetCurrentCount(slot) / (float)Math.Max(mission.TargetCount, 1), 1) : 0;

    /// <summary>The progress of a slot.</summary>
    public static int GetCurrentCount(int _missionNum) => Data.QuestMissionValue[_missionNum];

    public static string GetMissionName(int _missionNum) => SystemText(FirstName + Data.Info_QuestMission[_missionNum].Quest);

    public static string GetCount(int _valueNum, int _missionNum)
    {
        var mission = Data.Info_QuestMission[_missionNum];
        string count = $"{Math.Min(GetCurrentCount(_valueNum), mission.TargetCount)}/{mission.TargetCount}";
        return mission.TargetLv < 1 ? count : $"{LevelText(mission.TargetLv)}{Languages.Colon}{count}";
    }

    /// <summary>Reports a deed: the first running mission of its kind takes it. A value that isn't added
    /// tells how far he has come, and every mission of the kind takes that.</summary>
    public static void SetQuestMission(TYPE _type, int _lv, int _value, bool _add)
    {
        for (int slot = 0; slot < Slots; slot++)
        {
            if (MissionIn(slot) is not { } mission || mission.Quest != (int)_type) continue;
            if (mission.TargetLv >= 1 && _lv < mission.TargetLv) return;
            Data.QuestMissionValue[slot] = _add ? Data.QuestMissionValue[slot] + _value : _value;
            Data.Save_QuestMission();
            if (_add) return;
        }
    }

    public override void Shown()
    {
        foreach (var effect in go_fx_Get) effect.On = false;
    }

    public void Init(Delegate_Void _event_ItemGet)
    {
        Event_ItemGet = _event_ItemGet;
        Mission_Update();
    }

    public void Mission_Update()
    {
        for (int slot = 0; slot < Slots; slot++)
        {
            go_Running[slot].On = MissionIn(slot) is not null;
            go_Ended[slot].On = !go_Running[slot].On;
            if (go_Ended[slot].On) continue;
            Name_Update(slot, NumberIn(slot));
            ui_Count_Update(slot, NumberIn(slot));
            ui_RewardItemCount_Update(slot, NumberIn(slot));
            ui_btn_State(slot);
        }
        ui_Alarm_Update();
    }

    void Name_Update(int _missionBarNum, int _missionNum)
    {
        Label_Name[_missionBarNum].Text = GetMissionName(_missionNum);
        img_Kind[_missionBarNum].Image = Signs.ElementAtOrDefault(Data.Info_QuestMission[_missionNum].Quest) ?? "";
    }

    void ui_Count_Update(int _barNum, int _missionNum)
    {
        Label_Count[_barNum].Text = GetCount(_barNum, _missionNum);
        img_Amount[_barNum].Fill = Share(_barNum);
    }

    void ui_RewardItemCount_Update(int _barNum, int _missionNum)
    {
        var mission = Data.Info_QuestMission[_missionNum];
        Label_RewardItemCount[_barNum].Text = Num.Grouped(mission.RewardItemCount);
        img_Reward[_barNum].Image = Rewards.Picture((ETC_ITEMTYPE)mission.RewardType);
    }

    void ui_btn_State(int _barNum) => Rewards.Light(img_btn_Bg[_barNum], Label_RewardItemCount[_barNum], IsDone(_barNum));

    public void ui_Alarm_Update()
    {
        for (int slot = 0; slot < Slots; slot++) go_Alarm[slot].On = bAlarmState[slot] = IsDone(slot);
    }

    public void btn_GetRewardItem(SceneObject _go)
    {
        int slot = Info.GetSceneObjectNametoNum(_go.Name);
        if (!IsDone(slot) || MissionIn(slot) is not { } mission || !Rewards.Fits((ETC_ITEMTYPE)mission.RewardType, mission.RewardItemCount, go_NoRoom)) return;
        Menu menu = Manager.Instance.Menu;
        Sound.Instance.Play(Sound.SOUNDMENU.UnLock);
        go_Running[slot].Replay();
        go_fx_Get[slot].Replay();
        menu.OnShake(0.3f, 10);
        OnReward(mission.RewardType, mission.RewardItemCount);
        Data.SetBaseInfo(BASEINFOTYPE.QuestMission_Num0 + slot, Math.Max(NumberIn(0), NumberIn(1)) + 1, false);
        Data.Save_BaseInfo();
        Data.QuestMissionValue[slot] = 0;
        Data.Save_QuestMission();
        menu.QuestMission_Check();
        Mission_Update();
        Event_ItemGet?.Invoke();
    }

    static void OnReward(int _itemNum, int _count) => Wallet.Grant((ETC_ITEMTYPE)_itemNum, _count);
}
