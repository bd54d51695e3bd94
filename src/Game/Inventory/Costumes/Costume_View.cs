using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The wardrobe: costumes and bags, what each is good for, and the gunner who tries them on.</summary>
public sealed class Costume_View : SlidingWindow
{
    public const int COSTUMETYPE_Cloth = 0, COSTUMETYPE_Bag = 1, ViewMax = 4;

    const float CloseDelay = 0.5f, CheerSeconds = 1.4f, Front = 165, Back = 25, TurnSpeed = 520;
    const int WearText = 456, WornText = 457;

    static readonly Color grey = new(0.6f, 0.6f, 0.6f);

    public Costume_Upgrade sc_Costume_Upgrade = null!;
    public Costume_Item[] Costuem_Item_Array = null!;
    public ScrollPanel sc_Boxes = null!;
    public Sprite[] img_Type = null!;
    public Label Label_Name = null!, Label_EquipInfo = null!, Label_HaveInfo = null!, Label_TotalInfo = null!, Label_Equip = null!, Label_StarCount = null!;
    /// <summary>Normal, then rare.</summary>
    public Label[] Label_TotalStarCount = null!;
    /// <summary>By kind: the sign of its stars, and where one that he lacks is to be had.</summary>
    public SceneObject[] go_Star = null!, go_Source = null!;
    public SceneObject go_Info = null!, go_NoChoice = null!, go_Pages = null!, go_fx_Equip = null!;
    public Button img_btn_Equip = null!;
    public ct_Costume sc_Model = null!;
    public FigureAnimator sc_Pose = null!;

    [NotAuthored] public int ViewType, ViewNum, CostumeMax = 1;
    /// <summary>The place on its page of what is chosen, and the box that holds it.</summary>
    [NotAuthored] public int SelectNum_ItemBoxNum = -1, SelectCostumeNum = -1;

    float turn;
    Sequence? co_Cheer;

    static Data_Manager Data => Data_Manager.Instance;

    int Chosen => SelectNum_ItemBoxNum < 0 ? -1 : ViewNum * Info.CostumeCount + SelectNum_ItemBoxNum;

    int Worn => Game.GetBaseInfo(Costume_Manager.WornField(ViewType));

    bool CanWear => Chosen >= 0 && Chosen != Worn && Costume_Manager.IsOwned(ViewType, Chosen);

    int LastPage =>
        Math.Min((ViewType == COSTUMETYPE_Bag ? Array.FindLastIndex(Data.Info_CostumeBag_Data, bag => bag.Show != 0) : CostumeMax) / Info.CostumeCount,
            ViewMax);

    public override void Created()
    {
        foreach (var box in Costuem_Item_Array)
        {
            box.SetSelectEvent(btn_Select);
            box.event_Reach = TryOn;
        }
    }

    /// <summary>He shows his back while bags are looked at.</summary>
    public override void Step()
    {
        float way = (ViewType == COSTUMETYPE_Bag ? Back : Front) - turn, most = TurnSpeed * Clock.RealDelta;
        turn += Math.Clamp(way, -most, most);
        sc_Model.Object.LocalRotation = Turn.Degrees(0, turn, 0);
    }

    public void Open(Delegate_Void _closeEvent)
    {
        (ViewType, turn) = (COSTUMETYPE_Cloth, Front);
        sc_Costume_Upgrade.Object.On = go_fx_Equip.On = false;
        SlideIn(_closeEvent);
        CostumeMax_Check();
        ui_Update();
        ui_Totals_Update();
    }

    public void Close()
    {
        Click();
        Costume_Manager.Instance.OnAbility_Update();
        SlideOut(CloseDelay);
    }

    /// <summary>The wardrobe ends before the first costume whose sale hasn't begun.</summary>
    public void CostumeMax_Check()
    {
        int now = Game.GetCurrentTime_Second();
        int begun = Data.Info_Costume_Data.TakeWhile(row => row.Sale_Date_Start != -1 && row.Sale_Date_Start <= now).Count();
        if (begun > 0) CostumeMax = begun - 1;
    }

    public void btn_CostumeType(SceneObject _go)
    {
        Click();
        ViewType = Info.GetSceneObjectNametoNum(_go.Name);
        ui_Update();
    }

    public void btn_ViewNext() => TurnPage(ViewNum < LastPage ? ViewNum + 1 : 0);

    public void btn_ViewBack() => TurnPage(Math.Max(ViewNum - 1, 0));

    void TurnPage(int page)
    {
        Click();
        ShowPage(page);
    }

    public void ui_Update()
    {
        for (int type = 0; type < img_Type.Length; type++) img_Type[type].Tint = type == ViewType ? Color.White : grey;
        go_Pages.On = LastPage > 0;
        ShowPage(0);
    }

    void ShowPage(int page)
    {
        ViewNum = page;
        SelectNum_ItemBoxNum = SelectCostumeNum = -1;
        CostumeItem_Update();
        sc_Boxes.Reset();
        ui_Choice_Update();
    }

    public void CostumeItem_Update()
    {
        foreach (var box in Costuem_Item_Array) box.Empty();
        int next = 0;
        foreach (int number in Enumerable.Range(ViewNum * Info.CostumeCount, Info.CostumeCount).Where(HasBox))
            Costuem_Item_Array[next++].Fill(ViewType, number);
    }

    bool HasBox(int number) => ViewType == COSTUMETYPE_Bag
        ? number < Data.Info_CostumeBag_Data.Length && Data.Info_CostumeBag_Data[number].Show != 0
        : number < Data.Info_Costume_Data.Length && number <= CostumeMax;

    public void btn_Select(int _type, int _num)
    {
        Click();
        TryOn(_type, _num);
        // keys have shown it to him already
        var next = CanWear ? img_btn_Equip : sc_Costume_Upgrade.img_btn_Open;
        if ((Input.UsesKeys || Input.UsesPad) && !next.Grey) next.TakeKeys();
    }

    /// <summary>Keys try on what they come to.</summary>
    void TryOn(int type, int number)
    {
        SelectNum_ItemBoxNum = number % Info.CostumeCount;
        SelectCostumeNum = Array.FindIndex(Costuem_Item_Array, box => box.Object.On && box.Num == number);
        if (SelectCostumeNum >= 0) Costuem_Item_Array[SelectCostumeNum].Object.Replay();
        ui_Choice_Update();
        go_Info.Replay();
    }

    public void btn_Equip(SceneObject _go)
    {
        if (!CanWear) return;
        Sound.Instance.Play(Sound.SOUNDMENU.ItemGet_Cloth);
        Game.SetBaseInfo(Costume_Manager.WornField(ViewType), Chosen, false);
        Data.Save_BaseInfo();
        ui_Choice_Update();
        ui_Totals_Update();
        foreach (var part in (ReadOnlySpan<SceneObject>)[_go, Label_TotalInfo.Object, Costuem_Item_Array[SelectCostumeNum].Object, go_fx_Equip]) part.Replay();
        Stop(co_Cheer);
        co_Cheer = Run(IE_Cheer());
    }

    IEnumerator<Wait> IE_Cheer()
    {
        sc_Pose.Play("pose_cheer", fade: 0.15f);
        yield return Manager.WaitForSecondsIgnoreTimeScale(CheerSeconds);
        sc_Pose.Play(sc_Pose.PlayOnShow, fade: 0.3f);
    }

    public void btn_Upgrade_Open() => sc_Costume_Upgrade.Init(ViewType, ViewNum, SelectNum_ItemBoxNum, EventState_UpgreadClose);

    public void EventState_UpgreadClose(int _viewType, int _selectBoxNum)
    {
        ui_Choice_Update();
        ui_Totals_Update();
    }

    void ui_Choice_Update()
    {
        ui_CostumeItemState_Update();
        ui_SelectInfo_Update(ViewNum, SelectNum_ItemBoxNum);
        ui_btn_Equip_Update();
        sc_Costume_Upgrade.ui_btn_State(ViewType, ViewNum, SelectNum_ItemBoxNum);
        sc_Model.CurrentCostumeNum_Update();
        if (Chosen >= 0 && ViewType == COSTUMETYPE_Bag) sc_Model.BagNum = Chosen;
        else if (Chosen >= 0) sc_Model.HatNum = sc_Model.BodyNum = sc_Model.PantsNum = Chosen;
        sc_Model.Costume_Update();
    }

    public void ui_CostumeItemState_Update()
    {
        foreach (var box in Costuem_Item_Array)
            if (box.Object.On) box.ui_State_Update(Chosen, Worn);
    }

    public void ui_SelectInfo_Update(int _costumePageNum, int _boxNum)
    {
        go_Info.On = _costumePageNum >= 0 && _boxNum >= 0;
        go_NoChoice.On = !go_Info.On;
        if (!go_Info.On) return;
        int number = _costumePageNum * Info.CostumeCount + _boxNum, level = Costume_Manager.GetLevel(ViewType, number);
        Label_Name.Text = Costume_Manager.GetName(ViewType, number);
        Label_EquipInfo.Text = Costume_Manager.Instance.GetAbility_Equip(ViewType, number, level);
        Label_HaveInfo.Text = Costume_Manager.Instance.GetAbility_Have(ViewType, number, level);
        Label_StarCount.Text = $"+ {Costume_Manager.GetStars(ViewType, number, level)}";
        Info.SceneObjectArray_Active(ViewType, go_Star);
        Info.SceneObjectArray_Active(Costume_Manager.IsOwned(ViewType, number) ? -1 : ViewType, go_Source);
    }

    public void ui_btn_Equip_Update()
    {
        img_btn_Equip.Grey = !CanWear;
        Label_Equip.Text = SystemText(Chosen == Worn ? WornText : WearText);
    }

    void ui_Totals_Update()
    {
        Costume_Manager.Instance.OnAbility_Update();
        ui_TotalInfo_Update();
        ui_Have_StarCount_Update();
    }

    public void ui_TotalInfo_Update() => Label_TotalInfo.Text = string.Join('\n', Enumerable.Range(0, Info.Costume_AbilityCount)
        .Where(kind => Data.Costume_Ability[kind] > 0).Select(Costume_Manager.Instance.GetTotalAbility_Have).Where(line => line != ""));

    public void ui_Have_StarCount_Update()
    {
        Label_TotalStarCount[0].Text = $"+ {Costume_Manager.GetCostumeStarCount_Nor()}";
        Label_TotalStarCount[1].Text = $"+ {Costume_Manager.GetCostumeStarCount_Rare()}";
    }
}
