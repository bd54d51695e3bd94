using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Which buttons of the menu are open, and the badges on them that tell that something
/// can be done. One badge is looked at every tenth of a second.</summary>
public sealed partial class Menu
{
    enum Slot { Store, Skill, Bag, Rune, Quest, Costume, Rank, Chat }

    const float BadgeDelay = 0.1f;
    const int MedalScore = 3, MedalLast = 49;
    /// <summary>The scenes from which on buttons are open. The first gun lies in the scene before the bag's.</summary>
    const int BagScene = 2, SkillScene = 2, QuestScene = 4, RuneScene = 5, RankScene = 7;

    /// <summary>The buttons in the order of Slot, and what stands in the place of each while it is locked.</summary>
    public SceneObject[] go_btn_MenuList = null!, go_btn_MenuList_Lock = null!;
    /// <summary>On the locked ones: the stage that opens each.</summary>
    public Label[] Label_OpensAt = null!;
    public SceneObject go_Alarm_RuneView = null!, go_Alarm_Quest = null!, go_Alarm_Bag = null!,
        go_Alarm_Store = null!, go_Alarm_Equip = null!, go_Alarm_BagFull = null!,
        go_Alarm_Upgrade = null!, go_Alarm_Skill = null!, go_Alarm_Rank = null!, go_Alarm_StageKey = null!,
        go_Alarm_Costume = null!, go_Alarm_Email = null!, go_Alarm_Store_DeadLine = null!;
    /// <summary>Medals beside the own place: 3 for the places 3 to 49, 4 for all others.</summary>
    public SceneObject[] go_Alarm_Rank_MeshUi = [];
    public Label Label_Alarm_Rank_Num = null!, Label_Alarm_StageKeyCount = null!;
    public SceneObject go_btn_Community = null!;
    /// <summary>Where the badges of the bag line up.</summary>
    public SceneObject[] tm_Bag_AlarmPos = null!;

    [NotAuthored] public int Alarm_Bag_Count;
    [NotAuthored] public Sequence? co_Loop_Alarm_Check;
    [NotAuthored] public int AlarmCheck_Num;

    internal static bool SkillsLocked => Progress <= 1;

    internal static bool BagLocked => ZItem.GetGunCount() + ZItem.GetHammerCount() == 0;

    internal static bool QuestsLocked => GetPlayStageSceneNum(Progress, 0) < QuestScene;

    internal static string QuestsOpenAt => StageName(QuestScene);

    /// <summary>He has come to the stage that opens the runes, and crafting with them.</summary>
    internal static bool HasRunes => GetPlayStageSceneNum(Progress, 0) >= RuneScene;

    /// <summary>Locks what the player hasn't reached, and leaves out what the scene has no window for.</summary>
    public void ui_btn_Active_Update()
    {
        for (int slot = 0; slot < go_btn_MenuList.Length; slot++) ui_btn_MenuActive(slot, true);
        go_btn_Community.On = WebPages.Set.Community != "";
        int scene = GetPlayStageSceneNum(Progress, 0);
        if (BagLocked)
        {
            Lock(BagScene, Slot.Bag, Slot.Costume);
            go_Alarm_Bag.On = false;
        }
        if (SkillsLocked) Lock(SkillScene, Slot.Skill);
        if (sc_QuestMini) sc_QuestMini.Active(Progress > 1);
        if (QuestsLocked) Lock(QuestScene, Slot.Quest);
        if (!HasRunes) Lock(RuneScene, Slot.Rune);
        if (scene < RankScene) Lock(RankScene, Slot.Rank, Slot.Chat);
        for (int slot = 0; slot < go_btn_MenuList.Length; slot++)
            if (!HasWindow((Slot)slot)) go_btn_MenuList[slot].On = go_btn_MenuList_Lock[slot].On = false;
    }

    bool HasWindow(Slot slot) => slot switch
    {
        Slot.Store => sc_Store_View,
        Slot.Skill => Skills,
        Slot.Bag => Game.sc_Bag,
        Slot.Rune => sc_Rune_View,
        Slot.Quest => sc_Quest_View,
        Slot.Costume => sc_Costume_View,
        Slot.Rank => sc_Rank_View,
        _ => sc_Chatting_View
    };

    void Lock(int untilScene, params ReadOnlySpan<Slot> slots)
    {
        foreach (int slot in slots)
        {
            ui_btn_MenuActive(slot, false);
            if (slot < Label_OpensAt.Length) Label_OpensAt[slot].Text = StageName(untilScene);
        }
    }

    public void ui_btn_MenuActive(int _num, bool _state)
    {
        go_btn_MenuList[_num].On = _state;
        go_btn_MenuList_Lock[_num].On = !_state;
    }

    public void Alarm_Check()
    {
        AlarmCheck_Num = 0;
        Loop_Alarm_Check();
    }

    public void Loop_Alarm_Check()
    {
        Stop(co_Loop_Alarm_Check);
        co_Loop_Alarm_Check = Run(IE_Loop_Alarm_Check(BadgeDelay, AlarmCheck_Num));
        AlarmCheck_Num++;
    }

    public IEnumerator<Wait> IE_Loop_Alarm_Check(float _delay, int _step)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        switch (_step)
        {
            case 0: Alarm_Quest(); break;
            case 1: ui_Alarm_Bag_Check(); break;
            case 2: ui_Alarm_Skill(); break;
            case 3:
                ui_Alarm_Store();
                ui_Alarm_Store_Deadline_Check();
                break;
            case 4: ui_Alarm_RuneView(); break;
            case 5: ui_Alarm_Rank_Update(); break;
            case 6: btn_Alarm_StageKey_Close(); break;
            case 7: ui_Alarm_BagInfo(); break;
            case 8: ui_Alarm_Costume_Check(); break;
            case 9: ui_Alarm_Coupon_Check(); break;
            default: yield break;
        }
        Loop_Alarm_Check();
    }

    /// <summary>All at once, with the buttons that they are on and the stars beside them.</summary>
    void Badges_Update()
    {
        StarCount_Update();
        ui_StarCount_Update();
        // a first gun opens the bag
        ui_btn_Active_Update();
        Alarm_Quest();
        ui_Alarm_Bag_Check();
        ui_Alarm_Skill();
        ui_Alarm_Store();
        ui_Alarm_Store_Deadline_Check();
        ui_Alarm_RuneView();
        ui_Alarm_Rank_Update();
        ui_Alarm_BagInfo();
        ui_Alarm_Costume_Check();
        ui_Alarm_Coupon_Check();
    }

    public void ui_Alarm_AllHide()
    {
        foreach (var badge in (ReadOnlySpan<SceneObject>)[go_Alarm_RuneView, go_Alarm_Quest, go_Alarm_Bag,
            go_Alarm_Store, go_Alarm_Equip, go_Alarm_BagFull, go_Alarm_Upgrade,
            go_Alarm_Skill, go_Alarm_Rank, go_Alarm_StageKey, go_Alarm_Costume, go_Alarm_Email, go_Alarm_Store_DeadLine]) badge.On = false;
    }

    public void Alarm_Quest()
    {
        bool any = false;
        if (sc_Quest_View)
            for (int tab = 0; tab < Info.QuestTypeCount && !any; tab++) any = sc_Quest_View.Alarm_Complete(tab);
        go_Alarm_Quest.On = any;
    }

    /// <summary>An empty place that something in the bags would fill, or what a death told him to wear.</summary>
    static bool CanEquip => Bag.Get_Alarm_Menu(0) || Bag.Get_Alarm_Menu(1) || Bag.Get_Alarm_Menu(2) || Bag.Advised.HasValue;

    public void ui_Alarm_Bag_Check() => go_Alarm_Bag.On = CanEquip;

    public void ui_Alarm_Skill() => go_Alarm_Skill.On = Skills is { } skills && skills.Get_Alarm_SkillView();

    public void ui_Alarm_Store() =>
        go_Alarm_Store.On = sc_Store_View
            && (ZItem.GetItemKeepCount((int)EnumList.EQUIPWEAPON.Etc, (int)EnumList.ETC_ITEMTYPE.Ston_Blue, 0, false) >= Store_View.FreePrice
            || sc_Store_View.Alarm_Tap_Exchange_Money_Update());

    public void ui_Alarm_Store_Deadline_Check() => go_Alarm_Store_DeadLine.On = sc_Store_View && sc_Store_View.Pachage_Costume_DeadLine();

    public void ui_Alarm_RuneView() => go_Alarm_RuneView.On = sc_Rune_View && (sc_Rune_View.Alarm_RuneView() || sc_Rune_View.Alarm_RuneUpgrade());

    public void ui_Alarm_Rank_Update()
    {
        int place = Data.Rank_My.Rank;
        go_Alarm_Rank.On = sc_Rank_View && place >= 0 && GetPlayStageSceneNum(Progress, 0) >= RankScene;
        if (!go_Alarm_Rank.On) return;
        Info.SceneObjectArray_Active(place is >= MedalScore and <= MedalLast ? 3 : 4, go_Alarm_Rank_MeshUi);
        Label_Alarm_Rank_Num.Text = Num.Grouped(place);
    }

    public void ui_Alarm_BagInfo()
    {
        Alarm_Bag_Count = 0;
        ui_Alarm_Equip();
        ui_Alarm_Full();
    }

    public void ui_Alarm_Equip() => LineUp(go_Alarm_Equip, CanEquip);

    public void ui_Alarm_Full() => LineUp(go_Alarm_BagFull, Skill_Manager.GetTotalLv(0) > 0 && Bag.Get_Alarm_BagFull(-1));

    [Agreed] public void ui_Alarm_Upgrade() => LineUp(go_Alarm_Upgrade, Bag.ui_Alarm_Upgrade_Update());

    void LineUp(SceneObject badge, bool state)
    {
        badge.On = state;
        if (state && Alarm_Bag_Count < tm_Bag_AlarmPos.Length) badge.Position = tm_Bag_AlarmPos[Alarm_Bag_Count++].Position;
    }

    public void ui_Alarm_Costume_Check() =>
        go_Alarm_Costume.On = sc_Costume_View && (csKey.GetInt(csKey.PP_ALARM_COSTUME) == 1 || sc_Costume_View.sc_Costume_Upgrade.GetAlarm());

    public void ui_Alarm_Coupon_Check() => go_Alarm_Email.On = sc_Coupon_View && sc_Coupon_View.ShowCouponList();

    [Agreed] public void ui_Alarm_Backend_Save(int _state) { }
}
