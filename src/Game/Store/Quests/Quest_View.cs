using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The window with four tabs: missions, hunter quests, collect quests and challenge rounds.</summary>
public sealed class Quest_View : Component, IHearsOfMoney
{
    const int Missions = 0, Hunter = 1, Collect = 2, Challenges = 3;
    /// <summary>Up to this stage there are only missions.</summary>
    const int LastLockedScene = 4;
    const float CloseDelay = 0.5f;

    static readonly Color greyTab = new(0.55f, 0.55f, 0.6f), greyText = new(0.72f, 0.77f, 0.87f);

    /// <summary>The rows of time are some of the others, and count on behind the challenges.</summary>
    public Quest_Item[] Quest_Hunter = null!, Quest_Collect = null!, Quest_Time = null!;
    /// <summary>Of each tab: its page, button, caption and badge.</summary>
    public SceneObject[] Quest_Type = null!;
    public Button[] btn_QuestType = null!;
    public Label[] Label_QuestType = null!;
    public SceneObject[] go_Alarm = null!;
    public Quest_Mission sc_Mission = null!;
    public Quest_Challenge sc_Challenge = null!;
    public Menu_TweenPos sc_TweenPos = null!;
    public SceneObject go_btn_Close = null!, go_NoRoom = null!;
    /// <summary>The tabs that open later, and what stands in their places until then.</summary>
    public SceneObject[] go_Tap_Hide = null!, go_Tap_Lock = null!;
    public Label Label_Money = null!, Label_Cash = null!;

    [NotAuthored] public int SelectMenu;
    [NotAuthored] public Delegate_Void? event_Close;

    static Manager Game => Manager.Instance;

    public bool bQuestLock => Menu.GetPlayStageSceneNum(Game.GetMaxStageNum(0), 0) <= LastLockedScene;

    public override void Step() => run_TimeQuest_Update();

    public void Open(Delegate_Void _closeEvent, int _openTapNum)
    {
        event_Close = _closeEvent;
        foreach (var tab in go_Tap_Hide) tab.On = !bQuestLock;
        foreach (var cover in go_Tap_Lock) cover.On = bQuestLock;
        go_NoRoom.On = false;
        SelectMenu = _openTapNum;
        ui_QuestList_Update(SelectMenu);
        Claimed();
        Object.On = go_btn_Close.On = true;
    }

    public void btn_Close()
    {
        if (!go_btn_Close.On || Game.GetMode() == EnumList.MENU.Loading) return;
        Menu.Uncover(this);
        go_btn_Close.On = false;
        Game.Mode_Loading(true);
        sc_TweenPos.OnTween(Menu_TweenPos.TWEENDIR.Start, 0);
        Later(CloseDelay, Hide);
    }

    public void Hide()
    {
        Object.On = false;
        event_Close?.Invoke();
    }

    public void btn_QuestType_Select(SceneObject _go)
    {
        Rewards.Click();
        SelectMenu = Info.GetSceneObjectNametoNum(_go.Name);
        ui_QuestList_Update(SelectMenu);
    }

    public void ui_QuestList_Update(int _menu)
    {
        Info.SceneObjectArray_Active(_menu, Quest_Type);
        for (int tab = 0; tab < btn_QuestType.Length; tab++)
            (btn_QuestType[tab].Tint, Label_QuestType[tab].Tint) = tab == _menu ? (Color.White, Color.White) : (greyTab, greyText);
        switch (_menu)
        {
            case Missions: sc_Mission.Init(Claimed); break;
            case Hunter: Refresh(Quest_Hunter); break;
            case Collect: Refresh(Quest_Collect); break;
            case Challenges: sc_Challenge.SetRewardEvent(Claimed); break;
        }
    }

    /// <summary>True when a row can be claimed.</summary>
    bool Refresh(Quest_Item[] rows)
    {
        foreach (var row in rows)
        {
            row.SetCompesationEvent(Claimed);
            row.QuestUpdate();
        }
        return rows.Any(row => row.IsDone);
    }

    void Claimed()
    {
        MoneyCame();
        Label_Cash.Text = Num.Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.CashCount));
        ui_Alarm_Update();
    }

    public void MoneyCame() => Label_Money.Text = Num.Grouped(Game.GetBaseInfo(EnumList.BASEINFOTYPE.Money));

    public void ui_Alarm_Update()
    {
        for (int tab = 0; tab < go_Alarm.Length; tab++) go_Alarm[tab].On = Alarm_Complete(tab);
    }

    /// <summary>Whether the tab has a reward to claim; the window needn't have been open.</summary>
    public bool Alarm_Complete(int _num)
    {
        if (_num == Missions)
        {
            sc_Mission.ui_Alarm_Update();
            return sc_Mission.bAlarmState.Contains(true);
        }
        return !bQuestLock && _num switch
        {
            Hunter => Refresh(Quest_Hunter),
            Collect => Refresh(Quest_Collect),
            Challenges => sc_Challenge.GetAlarm_Tap(),
            _ => false
        };
    }

    /// <summary>The other tabs stay as they were opened.</summary>
    public void run_TimeQuest_Update()
    {
        if (SelectMenu != Challenges) return;
        foreach (var row in Quest_Time)
            if (row.CurrentCount != Quest_Manager.Instance.GetQuestValue((int)row.Quest)) row.QuestUpdate();
    }
}
