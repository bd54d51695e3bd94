using System.Numerics;
using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>The hundred best players, and a look at what one of them wears.</summary>
public sealed class Rank_View : SlidingWindow
{
    const int StageRanking = 1, BarStep = 90, LongestName = 11;
    const int ScoreText = 122, RankText = 123, NamelessText = 236, UnrankedText = 248;
    const float CloseDelay = 0.4f;

    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    public SceneObject go_Root_RankView = null!, tm_Root_RankBar = null!, go_pf_SpawnRankBar = null!,
        go_win_Waiting = null!, go_win_Error = null!, go_NoRanks = null!;
    public Vector3 v3_RankBarPos_Offset;
    public ScrollPanel sc_List = null!;
    /// <summary>The first three.</summary>
    public Rank_StageBar[] sc_Podium = null!;
    /// <summary>The tabs carry the number of their ranking in their names.</summary>
    public Sprite[] img_TypeBg = null!;
    public Label[] Label_Type = null!;
    public Label Label_MyRank = null!, Label_MyScore = null!;

    public SceneObject go_win_PlayerInfo = null!;
    public Rank_StageBar sc_PlayerInfo_Head = null!;
    public ct_Costume sc_PlayerInfo_Model = null!;
    /// <summary>In the order of the equipment's places.</summary>
    public Rank_PlayerInfo_ItemBox[] sc_PlayerInfo_ItemBox = null!;
    public Sprite[] img_Parts = null!;
    public Label Label_PlayerInfo_ItemInfo = null!, Label_Hp = null!;
    public Label[] Label_GunName = null!, Label_Power = null!;

    [NotAuthored] public List<Rank_RankBar> sc_RankBar_List = [];
    [NotAuthored] public int RankTypeNum;
    /// <summary>What a ranker wears has arrived, and waits to be shown.</summary>
    [NotAuthored] public bool UserInfo_Update;

    /// <summary>The place in the list of who was asked for; answers about others come too late.</summary>
    int asked = -1;

    static Data_Manager Data => Data_Manager.Instance;

    /// <summary>Shows the medal of a place that is counted from 0.</summary>
    public static void ui_MeshUi_Rank(int _rank, ref SceneObject[] _goArray) =>
        Info.SceneObjectArray_Active(_rank switch { <= 2 => Math.Max(_rank, 0), < 50 => 3, _ => 4 }, _goArray);

    /// <summary>Who has chosen no name has a long one from the service.</summary>
    public static string GetShownName(string _nickname) => _nickname.Length is 0 or > LongestName ? SystemText(NamelessText) : _nickname;

    public override void FixedStep() => run_serInfo_Update();

    public void Open(Delegate_Void _closeEvent)
    {
        if (sc_RankBar_List.Count == 0) Create_RankBar();
        Rank_Update(StageRanking);
        SetEvent_StageBarClick();
        go_win_Waiting.On = go_win_Error.On = false;
        win_UserInfo_Close();
        SlideIn(_closeEvent);
        sc_List.Reset();
    }

    public void Close() => SlideOut(CloseDelay);

    public void Create_RankBar()
    {
        sc_RankBar_List.Clear();
        tm_Root_RankBar.DestroyChildren();
        for (int i = 0; i < Data.Rank_List.Length; i++)
        {
            var bar = go_pf_SpawnRankBar.Copy(tm_Root_RankBar);
            bar.ResetLocal();
            (bar.Name, bar.LocalPosition) = ($"Widget_RankBar@{i}", new Vector3(0, -BarStep * i, 0) + v3_RankBarPos_Offset);
            sc_RankBar_List.Add(bar.Get<Rank_RankBar>()!);
        }
    }

    public void SetEvent_StageBarClick()
    {
        foreach (var bar in sc_RankBar_List) bar.event_Click = win_UserInfo_Open;
        foreach (var step in sc_Podium) step.event_Click = win_UserInfo_Open;
    }

    public void btn_RankType(SceneObject _go)
    {
        int type = Info.GetSceneObjectNametoNum(_go.Name);
        if (type != RankTypeNum) Rank_Update(type);
    }

    public void Rank_Update(int _n)
    {
        RankTypeNum = _n;
        foreach (var (tab, label) in img_TypeBg.Zip(Label_Type))
            tab.Tint = label.Tint = Info.GetSceneObjectNametoNum(tab.Object.Name) == _n ? Color.White : grey;
        RankList_Update(_n);
        MyRank_Update(_n);
    }

    public void RankList_Update(int _type)
    {
        if (_type != StageRanking) return;
        for (int i = 0; i < sc_RankBar_List.Count; i++)
        {
            var entry = Data.Rank_List[i];
            sc_RankBar_List[i].Object.On = entry.Rank > 0;
            if (entry.Rank > 0) sc_RankBar_List[i].Set(entry.Rank, entry.Nickname, entry.Score, Data.Rank_My.Rank == i + 1);
            if (i < sc_Podium.Length) Fill(sc_Podium[i], i);
        }
        go_NoRanks.On = Data.Rank_List[0].Rank <= 0;
    }

    static void Fill(Rank_StageBar bar, int place)
    {
        var entry = Data.Rank_List[place];
        bar.Object.On = entry.Rank > 0;
        bar.SetRank(place);
        bar.SetName(GetShownName(entry.Nickname));
        bar.SetScore(entry.Score);
    }

    public void MyRank_Update(int _type)
    {
        if (_type != StageRanking) return;
        var own = Data.Rank_My;
        Label_MyRank.Text = $"{SystemText(RankText)}{Languages.Colon}{(own.Rank < 0 ? SystemText(UnrankedText) : Num.Grouped(own.Rank))}";
        Label_MyScore.Text = $"{SystemText(ScoreText)}{Languages.Colon}{(own.Score == "" ? "0" : own.Score)}";
    }

    public void win_UserInfo_Open(int _num)
    {
        asked = _num;
        // now, for the list may change before the answer comes
        Fill(sc_PlayerInfo_Head, _num);
        btn_win_Waiting_Open();
        BackEnd_Manager.Instance.LoadData_UserInfo(_num, EventState_UserInfo);
    }

    public void EventState_UserInfo(int _state, int _rankNum)
    {
        if (!this || _rankNum != asked) return;
        if (_state == 1) UserInfo_Update = true;
        else btn_win_Error_Open();
    }

    public void run_serInfo_Update()
    {
        if (!UserInfo_Update) return;
        UserInfo_Update = false;
        ShowInPlace(go_win_PlayerInfo);
        var ranker = BackEnd_Manager.Instance.Rank_UserInfo;
        Rank_Ranker.Dress(sc_PlayerInfo_Model, ranker.CostumeNum, ranker.CostumeBagNum);
        foreach (var (part, item) in BackEnd_Manager.Instance.RankerItems().Index()) SetInfoView_PartColor(part, sc_PlayerInfo_ItemBox[part].SetItemInfo(item));
        Label_Hp.Text = ranker.Stat_Hp ?? "";
        for (int gun = 0; gun < Label_GunName.Length; gun++)
        {
            var box = sc_PlayerInfo_ItemBox[gun];
            Label_GunName[gun].Text = box.Active ? $"{ZItem.GetItemName((int)EQUIPWEAPON.Gun_0, box.ItemInfo[Info.ITEMINFO_ItemNum])}{Languages.Colon}" : "";
            Label_Power[gun].Text = box.Active ? (gun == 0 ? ranker.Stat_GunPower_0 : ranker.Stat_GunPower_1) ?? "" : "";
        }
        Describe(0);
    }

    public void SetInfoView_PartColor(int _num, bool _state) => img_Parts[_num].Tint = _state ? Color.White : grey;

    public void btn_UserInfo_ItemBox(SceneObject _go)
    {
        Click();
        _go.Replay();
        Label_PlayerInfo_ItemInfo.Object.Replay();
        Describe(Info.GetSceneObjectNametoNum(_go.Name));
    }

    void Describe(int part)
    {
        for (int i = 0; i < sc_PlayerInfo_ItemBox.Length; i++) sc_PlayerInfo_ItemBox[i].SelectState(i == part);
        var box = sc_PlayerInfo_ItemBox[part];
        Label_PlayerInfo_ItemInfo.Text = "";
        if (!box.Active) return;
        var (_, name, lines) = BagWords.Describe(box.ItemInfo, false);
        Label_PlayerInfo_ItemInfo.Text = string.Join('\n', [name, .. lines]);
    }

    public void win_UserInfo_Close()
    {
        asked = -1;
        UserInfo_Update = go_win_PlayerInfo.On = false;
        go_Root_RankView.On = true;
    }

    public void btn_win_Waiting_Open()
    {
        Click();
        ShowInPlace(go_win_Waiting);
    }

    public void btn_win_Error_Open()
    {
        Click();
        ShowInPlace(go_win_Error);
    }

    public void btn_win_Waiting_Close() => BackToList(go_win_Waiting);

    public void btn_win_Error_Close() => BackToList(go_win_Error);

    public void btn_win_PlayerInfo_Close() => BackToList(go_win_PlayerInfo);

    void ShowInPlace(SceneObject window)
    {
        go_Root_RankView.On = go_win_Waiting.On = false;
        window.On = true;
    }

    void BackToList(SceneObject window)
    {
        Click();
        window.On = false;
        win_UserInfo_Close();
    }
}
