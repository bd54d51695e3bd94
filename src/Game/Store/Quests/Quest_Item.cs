using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>One row of the quest window: how far its quest is, and the button that pays it.</summary>
public sealed class Quest_Item : Component
{
    /// <summary>Loop begins anew after each claim. One counts its claims, and asks for as many stars more each time.</summary>
    public enum TYPE { Loop, One }

    /// <summary>In the order of the chart's reward kinds.</summary>
    internal static readonly ETC_ITEMTYPE[] Kinds =
    [
        ETC_ITEMTYPE.Money, ETC_ITEMTYPE.Cash, ETC_ITEMTYPE.Ston_Blue, ETC_ITEMTYPE.Ston_Red,
        ETC_ITEMTYPE.Bolt, ETC_ITEMTYPE.StageKey, ETC_ITEMTYPE.Card_0, ETC_ITEMTYPE.Card_1
    ];

    public TYPE Type;
    public QUESTLIST Quest = QUESTLIST.None;
    public Label Label_cm = null!, Label_Count = null!, Label_Compensation = null!;
    public Sprite img_Amount = null!;
    public Button btn_GetBtn = null!;
    /// <summary>A picture for each reward kind.</summary>
    public SceneObject[] go_MeshUi = null!;
    public SceneObject go_Alarm = null!, go_fx_Get = null!, go_NoRoom = null!;
    public SceneObject? go_fx_Compensation;

    [NotAuthored] public int TotalCount, CurrentCount;
    [NotAuthored] public Delegate_Void? event_Compensation;

    public bool IsDone => CurrentCount >= TotalCount;

    ETC_ITEMTYPE Goods => GetCompensationType() is >= 0 and var kind && kind < Kinds.Length ? Kinds[kind] : ETC_ITEMTYPE.None;

    int Amount => Goods == ETC_ITEMTYPE.Money ? Rewards.Money(GetCompentationCount()) : GetCompentationCount();

    public override void Shown()
    {
        go_fx_Get.On = false;
        if (go_fx_Compensation) go_fx_Compensation.On = false;
    }

    public void SetCompesationEvent(Delegate_Void _event) => event_Compensation = _event;

    public int GetQuestValue() => Quest_Manager.GetQuestValue(Quest);
    public int GetCompensationType() => Quest_Manager.GetCompensationType(Quest);
    public int GetCompentationCount() => Quest_Manager.GetCompentationCount(Quest);

    public int GetQuestTypeOne_Value() => Quest switch
    {
        QUESTLIST.Collect_StarNor => Manager.Instance.GetStageStarNormal_Total(0, true),
        QUESTLIST.Collect_StarRare => Manager.Instance.GetStageStarRare_Total(0, true),
        _ => 0
    };

    public void QuestUpdate() => QuestUpdate(Quest_Manager.Instance.GetQuestValue((int)Quest));

    public void QuestUpdate(int _currentValue)
    {
        bool loop = Type == TYPE.Loop;
        int step = GetQuestValue(), from = loop ? 0 : _currentValue * step;
        TotalCount = from + step;
        CurrentCount = loop ? _currentValue : GetQuestTypeOne_Value();
        Check();
        Label_Compensation.Text = Num.Grouped(Amount);
        Label_cm.Text = Quest_Manager.GetQuestText(Quest);
        Label_Count.Text = $"{(loop ? Math.Min(CurrentCount, TotalCount) : CurrentCount)}/{TotalCount}";
        img_Amount.Fill = Math.Clamp((CurrentCount - from) / (float)Math.Max(step, 1), 0, 1);
        Info.SceneObjectArray_Active(GetCompensationType(), go_MeshUi);
    }

    public void Check() => ui_GetbtnActive(IsDone);

    public void ui_GetbtnActive(bool _state)
    {
        Rewards.Light(btn_GetBtn, Label_Compensation, _state);
        btn_GetBtn.CanClick = go_Alarm.On = _state;
    }

    public void btn_Compensation()
    {
        if (!IsDone || !Rewards.Fits(Goods, Amount, go_NoRoom)) return;
        Sound.Instance.Play(Sound.SOUNDMENU.GetMoney_0);
        Wallet.Grant(Goods, Amount);
        if (Type == TYPE.One)
        {
            AddCollectQuest_One();
            Data_Manager.Instance.Save_QuestData();
        }
        else Quest_Manager.Instance.SetQuestValue((int)Quest, 0, true);
        QuestUpdate();
        btn_GetBtn.Object.Replay();
        if (go_fx_Compensation) go_fx_Compensation.Replay();
        go_fx_Get.Replay();
        Manager.Instance.Menu.OnShake(0.2f, 15);
        event_Compensation?.Invoke();
    }

    public void AddCollectQuest_One()
    {
        if (Quest is QUESTLIST.Collect_StarNor or QUESTLIST.Collect_StarRare) Quest_Manager.Instance.AddCollectQuest((int)Quest, 1);
    }
}
