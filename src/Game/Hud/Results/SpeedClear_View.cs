using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Clears a stage at once for stage keys, when its stars were won before.</summary>
public sealed partial class SpeedClear_View : Component
{
    public const int Price_SpeedClear = 6;

    const int AllNormalStars = 11, AllStars = 15, FirstScene = 2, CounterCount = 4;
    const int TextNeeds = 395, TextNeedsX3 = 695, TextNeedsX5 = 696, TextLocked = 601;
    const float AboveStars = 72, Alone = 30;

    /// <summary>Looks of the button: 0 usable, 1 locked.</summary>
    public SceneObject[] go_Btn = [];
    public Button btn_Usable = null!, btn_Pay = null!;
    public Sprite img_FastSign = null!;
    /// <summary>What is needed, with the stars of normal stages or of hell.</summary>
    public SceneObject go_Description = null!;
    public SceneObject[] go_Description_Star_Nor = [], go_Description_Star_Rare = [];
    /// <summary>What every card asks for beyond the three: in normal stages, in hell.</summary>
    public SceneObject[] go_Description_Star_Fourth = [];
    public SceneObject go_Needed = null!;
    public Label Label_Description = null!;
    public SceneObject go_Check = null!;
    public Label Label_StageKey = null!;
    /// <summary>Some of the loot would have no room.</summary>
    public SceneObject go_NoRoom = null!;
    public SceneObject go_Alarm = null!;
    public ui_Shake Shake_StageKey = null!;
    public CardMul_View? sc_CardMul_View;
    public SceneObject go_win_Complete = null!, go_btn_Complete_Close = null!;
    /// <summary>Weapons, armour, other items, goods.</summary>
    public Label[] Label_Count = [];
    public SceneObject[] go_BagLack = [], go_fx_GetItem = [];
    public SceneObject[] go_GoodsType = [];

    static Manager Game => Manager.Instance;
    static Data_Manager Data => Data_Manager.Instance;
    static int Keys => Game.GetBaseInfo(EnumList.BASEINFOTYPE.StageKey);
    static int Stars(int group) => Game.GetStageStar(group, Game.GetCurrentStageNum());

    public override void Shown()
    {
        int group = Game.GetGroupNum();
        foreach (var star in go_Description_Star_Nor) star.On = group is 0 or 2;
        foreach (var star in go_Description_Star_Rare) star.On = group is 1 or 3;
        go_Description.On = go_Check.On = go_win_Complete.On = false;
        Active(true);
    }

    /// <summary>While stars are missing, which depends on the card too, the button only tells which.</summary>
    public override void Step()
    {
        bool allowed = IsAllowed();
        btn_Usable.Grey = !allowed;
        img_FastSign.Image = allowed ? "Fast" : "Lock";
    }

    public void Active(bool _state)
    {
        int stage = Game.GetCurrentStageNum();
        var bosses = Game.Info_StageType.Boss;
        bool boss = stage < bosses.Count && bosses[stage];
        bool usable = _state && !boss && Menu.GetPlayStageSceneNum(Game.GetMaxStageNum(0), 0) >= FirstScene;
        Info.SceneObjectArray_Active(usable ? 0 : 1, go_Btn);
        ui_Alarm_Check();
    }

    public void ui_Alarm_Check() => go_Alarm.On = Stars(Game.GetGroupNum()) is AllNormalStars or AllStars && Keys >= Price_SpeedClear;

    /// <summary>The better the card, the more stars it asks for.</summary>
    static bool IsAllowed()
    {
        int group = Game.GetGroupNum(), stars = Stars(group);
        return Game.ItemDropMul switch
        {
            Info.Card_Mul_0 => stars == AllStars,
            Info.Card_Mul_1 => stars == AllStars && Info.GetStarNormal_int_Count(Stars(group + 2)) == 3,
            _ => stars is AllNormalStars or AllStars
        };
    }

    public void btn_win_Check_Open()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        bool allowed = IsAllowed();
        if (!allowed) ui_Description_Update();
        go_Description.On = !allowed;
        go_Check.On = allowed;
        go_NoRoom.On = Enumerable.Range((int)EnumList.BAGMENU.Weapon, 3).Any(bag => Wallet.FreeSlots(bag) == 0);
        btn_Pay.Grey = Keys < Price_SpeedClear;
        Label_StageKey.Text = Keys < Price_SpeedClear ? $"[FF0000]{Keys}[FFFFFF]/{Price_SpeedClear}" : $"{Keys}/{Price_SpeedClear}";
    }

    /// <summary>No stars open it here: not for a boss, a mission or the first stages.</summary>
    public void btn_Locked()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);
        Describe(TextLocked);
        go_Description.On = true;
    }

    void ui_Description_Update()
    {
        int text = Game.ItemDropMul switch { Info.Card_Mul_0 => TextNeedsX3, Info.Card_Mul_1 => TextNeedsX5, _ => TextNeeds };
        Describe(text);
        Info.SceneObjectArray_Active(text == TextNeeds ? -1 : Game.GetGroupNum() & 1, go_Description_Star_Fourth);
    }

    void Describe(int text)
    {
        Label_Description.Text = SystemText(text);
        go_Needed.On = text != TextLocked;
        Label_Description.Object.LocalPosition = new(0, text == TextLocked ? Alone : AboveStars, 0);
    }

    public void btn_Sceneobject_Hide(SceneObject _go) => _go.On = false;
    public void btn_Description_Close() => btn_Sceneobject_Hide(go_Description);
    public void btn_Check_Close() => btn_Sceneobject_Hide(go_Check);

    /// <summary>All that it takes and gives is saved together, before the first counter shows anything.</summary>
    public void btn_Start()
    {
        if (Keys < Price_SpeedClear)
        {
            Shake_StageKey.OnShake(0.3f, 30);
            return;
        }
        Game.SetAndroid_Back_Active(false);
        go_Check.On = false;
        go_win_Complete.On = true;
        Complete_Calculator();
        Card_Reset();
        go_btn_Complete_Close.On = false;
        Wallet.Pay(EnumList.ETC_ITEMTYPE.StageKey, Price_SpeedClear);
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.SpeedClear, 0, 1, true);
        Quest_Manager.Instance.AddHunter(EnumList.QUESTLIST.SpeedClear, 1);
        Data.Save_BaseInfo();
        Data.Save_Inventory_All();
        foreach (var o in go_BagLack) o.On = false;
        foreach (var o in go_fx_GetItem) o.On = false;
        OnComplete_GetItem();
        int group = Game.GetGroupNum();
        Info.SceneObjectArray_Active(group is 2 or 3 ? group - 2 : Math.Min(group, 2), go_GoodsType);
    }

    void Card_Reset()
    {
        if (Game.ItemDropMul == Info.Card_Mul_0) Wallet.Pay(EnumList.ETC_ITEMTYPE.Card_0, 1);
        else if (Game.ItemDropMul == Info.Card_Mul_1) Wallet.Pay(EnumList.ETC_ITEMTYPE.Card_1, 1);
    }

    void OnComplete_GetItem()
    {
        for (int i = 0; i < CounterCount; i++)
        {
            Label_Count[i].Text = "";
            Run(IE_co_ItemGet(i * 0.2f + 0.5f, i));
        }
        go_btn_Complete_Close.On = true;
    }

    IEnumerator<Wait> IE_co_ItemGet(float _delay, int _num)
    {
        yield return Manager.WaitForSecondsIgnoreTimeScale(_delay);
        go_fx_GetItem[_num].On = true;
        Sound.Instance.Play(Sound.SOUNDMENU.SpeedClear);
        yield return Manager.WaitForSecondsIgnoreTimeScale(0.1f);
        Label_Count[_num].Text = $"X {Complete_GetItemCount[_num]}";
        if (Game.sc_Menu is { } menu) menu.shake_MenuUi.OnShake(_num * 0.1f + 0.2f, _num * 10 + 20);
        go_BagLack[_num].On = Complete_BagLack[_num];
    }

    public void btn_Complete_Close()
    {
        go_win_Complete.On = false;
        Game.ItemDropMul = 0;
        if (Game.sc_Menu is { } menu)
        {
            menu.ui_StageKeyCount_Update();
            menu.ui_Goods_Update();
        }
        if (sc_CardMul_View) sc_CardMul_View.Init();
        ui_Alarm_Check();
        Game.SetAndroid_Back_Active(true);
    }
}
