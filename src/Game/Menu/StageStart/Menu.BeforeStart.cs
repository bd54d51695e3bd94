using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The window before a stage: places that the player could still fill, cards that he could play, and the stage's mission.</summary>
public sealed partial class Menu
{
    const float PanelX = 300;

    static readonly Color wornColor = Color.White, emptyColor = Info.GetColor(84, 84, 84), fillableColor = new(1, 0.4f, 0.36f);

    public SceneObject go_win_Alarm_NoEquipAnCard = null!;
    /// <summary>0 the equipment, 1 the cards.</summary>
    public SceneObject[] tm_win_Alarm_NoEquipAndCard = null!;
    /// <summary>One for each place, in their order.</summary>
    public Sprite[] img_Alarm_NoEquip = null!;
    /// <summary>In the place of the icon, the model of what he wears there.</summary>
    public SceneObject[] tm_Alarm_Worn = null!;
    /// <summary>The mark that the bag gives to what fits a free place: red alone is lost on dark icons.</summary>
    public SceneObject[] go_Alarm_CanEquip = null!;
    /// <summary>Above the equipment: some place is free, or he would go out with a hammer only.</summary>
    public SceneObject go_FreePlace = null!, go_NoGun = null!;
    public SceneObject go_btn_NoEquipAndCard_Bag = null!, go_fx_NoEquipAndCard_Start = null!;
    public StageMission sc_StageMission = null!;
    /// <summary>The place and the stage's number: large where no panel stands, else in the corner with the mode.</summary>
    public Label Label_StartPlace = null!, Label_StartStage = null!, Label_StartName = null!, Label_StartTitle = null!, Label_StartMode = null!;
    public SceneObject go_StartHeading = null!;
    /// <summary>The place itself, behind the window.</summary>
    public PlacePicture sc_StagePlace = null!;

    public bool GetStartCheck_NoEquip() => !GetCutscene(CurrentNum, CurrentGroupNum) && CanEquip;

    public bool GetStartCheck_Card() => Game.GetBaseInfo(EnumList.BASEINFOTYPE.CardMul2) > 0 || Game.GetBaseInfo(EnumList.BASEINFOTYPE.CardMul3) > 0;

    public void win_Alarm_NoEquipAndCard_Open()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.SpeechBubbleOpen);
        WinMode(true, true);
        bool equipment = GetStartCheck_NoEquip(), cards = GetStartCheck_Card();
        ShowPanel(0, equipment, cards ? PanelX : 0);
        ShowPanel(1, cards, equipment ? -PanelX : 0);
        go_btn_NoEquipAndCard_Bag.On = equipment;
        go_fx_NoEquipAndCard_Start.On = !equipment && !cards;
        go_StartHeading.On = equipment || cards;
        int scene = GetPlayStageSceneNum(CurrentNum, CurrentGroupNum);
        Label_StartPlace.Text = Label_StartName.Text = StageSign.Of(SceneName(scene)).In(Game.Text_LanguageNum);
        Label_StartStage.Text = Label_StartTitle.Text = Label_ChosenStage.Text;
        Label_StartMode.Text = SystemText(modeTexts[CurrentGroupNum & 1]);
        if (equipment) ui_Alarm_StartNoEquipItem();
        go_win_Alarm_NoEquipAnCard.On = true;
        go_win_Alarm_NoEquipAnCard.GetBelow<Button>()!.TakeKeys();
        sc_StagePlace.Open(SceneName(scene));
        sc_StageMission.Show(CurrentGroupNum, CurrentNum, scene);
    }

    void ShowPanel(int n, bool state, float x)
    {
        var panel = tm_win_Alarm_NoEquipAndCard[n];
        panel.LocalPosition = new(x, 0, 0);
        panel.On = state;
    }

    public void win_Alarm_NoEquipAndCard_Close()
    {
        ForgetStart();
        // a speed clear may have filled bags and mailbox
        CloseWindow();
    }

    /// <summary>The card and the mission that were chosen go with the window.</summary>
    void ForgetStart()
    {
        go_win_Alarm_NoEquipAnCard.On = sc_StagePlace.Object.On = false;
        Game.ItemDropMul = 0;
        Game.SetStageMission(false);
    }

    public void btn_ignoreNoEquip_Start() => OnGamePlay();

    /// <summary>White is worn, red could be filled, grey has nothing that fits.</summary>
    public void ui_Alarm_StartNoEquipItem()
    {
        go_FreePlace.On = !(go_NoGun.On = Bag.HandsAreEmpty);
        int slots = ZItem.GetBag_Inventory_ItemCount(Skill_Manager.GetTotalLv(0));
        for (int part = 0; part < img_Alarm_NoEquip.Length; part++)
        {
            int slot = Game.GetItemEquipInfo((EnumList.EQUIPWEAPON)part);
            bool worn = slot >= 0, fillable = !worn && CanFill((EnumList.EQUIPWEAPON)part, slots);
            int number = worn ? Game.GetInventory(ZItem.GetItemInvenType(part), slot, Info.ITEMINFO_ItemNum) : -1;
            ItemPicture.Place(SpawnPfList.Instance.GetItemModel(part, number), tm_Alarm_Worn[part]);
            img_Alarm_NoEquip[part].Object.On = !worn;
            img_Alarm_NoEquip[part].Tint = worn ? wornColor : fillable ? fillableColor : emptyColor;
            go_Alarm_CanEquip[part].On = fillable;
        }
    }

    static bool CanFill(EnumList.EQUIPWEAPON part, int slots)
    {
        int bag = ZItem.GetItemInvenType((int)part);
        for (int slot = 0; slot < slots; slot++)
        {
            int type = Game.GetInventory(bag, slot, Info.ITEMINFO_ItemType), number = Game.GetInventory(bag, slot, Info.ITEMINFO_ItemNum);
            bool fits = part switch
            {
                EnumList.EQUIPWEAPON.Gun_0 => IsGun(type) && IsOtherGun(EnumList.EQUIPWEAPON.Gun_1, slot, number),
                EnumList.EQUIPWEAPON.Gun_1 => IsGun(type) && IsOtherGun(EnumList.EQUIPWEAPON.Gun_0, slot, number),
                EnumList.EQUIPWEAPON.Etc => type == (int)part && number == (int)EnumList.ETC_ITEMTYPE.Bandage,
                _ => type == (int)part
            };
            if (fits) return true;
        }
        return false;
    }

    static bool IsGun(int type) => type is 0 or 1;

    /// <summary>Two guns of one kind are never worn together.</summary>
    static bool IsOtherGun(EnumList.EQUIPWEAPON place, int slot, int number)
    {
        int worn = Game.GetItemEquipInfo(place);
        if (worn < 0) return true;
        const int bag = (int)EnumList.BAGMENU.Weapon;
        return worn != slot && (!IsGun(Game.GetInventory(bag, worn, Info.ITEMINFO_ItemType)) || Game.GetInventory(bag, worn, Info.ITEMINFO_ItemNum) != number);
    }
}
