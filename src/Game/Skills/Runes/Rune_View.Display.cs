using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the rune window shows: sockets, the list of the bag's runes, what is chosen and what all add up to.</summary>
public sealed partial class Rune_View
{
    public enum STATE { Show, None, Lock }

    const int StageText = 67, EmptyText = 84, LockedText = 92;
    const string Raised = "[00FF00]";

    static readonly Color shut = new(1, 0.35f, 0.42f);
    static readonly int[] totalsOrder =
        [Info.RuneNum_Attack, Info.RuneNum_Hp, Info.RuneNum_Def, Info.RuneNum_Heal_Death, Info.RuneNum_Heal_Hit, Info.RuneNum_DoublePower];

    /// <summary>One page of the list.</summary>
    public Rune_RuneListBox[] sc_RuneListBox = null!;
    /// <summary>Back and on.</summary>
    public SceneObject[] go_btn_RuneListChagne = null!;
    public SceneObject go_RuneInfo = null!, go_NoRunes = null!, go_NoTotals = null!;
    public Sprite img_RuneInfoBg = null!;
    public Label Label_RuneInfo = null!, Label_TotalInfo = null!, Label_UpgradeRundCount = null!, Label_Page = null!;
    public Label[] Label_btn_Action = null!;
    public Caption Text_Choose = null!;

    [NotAuthored] public int RuneListPage;
    /// <summary>The slots of the bag that this page shows.</summary>
    [NotAuthored] public int[] InvenNum = [];

    int LastPage => Math.Max(RuneSlots().Count() - 1, 0) / sc_RuneListBox.Length;

    public void Init()
    {
        for (int socket = 0; socket < SocketCount; socket++) RuneSocket_Update(socket);
        RuneList_Update();
        RuneListBtn_Update();
        ui_Choice_Update();
        ui_TotalInfo_Update();
        ui_Alarm_RuneViewChange_Update();
    }

    void RuneSocket_Update(int number)
    {
        var socket = sc_Rune_Socket[number];
        var state = !GetUnLock(number) ? STATE.Lock : InUse(number) ? STATE.Show : STATE.None;
        int rune = state == STATE.Show ? RuneIn(number) : -1, grade = state == STATE.Lock ? 0 : Runes.RuneInfo[number, Info.RUNEINFO_Grade];
        ui_SoketState_Update(socket, state);
        socket.img_Bg.Tint = GradeColor(grade).WithAlpha(state == STATE.Lock ? 0.55f : 1);
        socket.go_Alarm.On = state == STATE.Show && rune < 0;
        ShowPicture(socket.tm_MeshUipos, rune);
        ui_SocketLv_Update(socket, rune, grade, Runes.RuneInfo[number, Info.RUNEINFO_Lv]);
    }

    static void ui_SoketState_Update(Rune_Socket socket, STATE state)
    {
        socket.go_Lock.On = state == STATE.Lock;
        Info.SceneObjectArray_Active(state == STATE.None ? 1 : 0, socket.go_img_Bg);
    }

    static void ui_SocketLv_Update(Rune_Socket socket, int rune, int grade, int lv) =>
        socket.Label_Lv.Text = rune < 0 ? "" : $"{Mark(rune)}{LevelWord} {grade + lv + Bonus(rune) + 1}{(grade > 0 ? $"(+{grade})" : "")}";

    void RuneList_Update()
    {
        RuneListPage = Math.Min(RuneListPage, LastPage);
        InvenNum = [.. RuneSlots().Skip(RuneListPage * sc_RuneListBox.Length).Take(sc_RuneListBox.Length)];
        if (Select_RuneSelectNum >= InvenNum.Length) Select_RuneSelectNum = -1;
        for (int entry = 0; entry < sc_RuneListBox.Length; entry++)
        {
            var box = sc_RuneListBox[entry];
            box.Object.On = entry < InvenNum.Length;
            if (!box.Object.On) continue;
            int slot = InvenNum[entry], rune = Field(slot, Info.ITEMINFO_ItemNum), count = Field(slot, Info.ITEMINFO_ItemCount);
            ShowPicture(box.tm_RuneMeshUi, rune);
            box.Label_RuneLv.Text = $"{Mark(rune)}{LevelWord}{Field(slot, Info.ITEMINFO_ItemLv) + Bonus(rune) + 1}";
            box.Label_RuneCount.Text = count >= 100 ? "+99" : Num.Text(count);
            box.go_Alarm.On = count >= Info.RuneUpgrade_Price;
        }
        go_NoRunes.On = InvenNum.Length == 0;
    }

    void RuneListBtn_Update()
    {
        go_btn_RuneListChagne[0].On = RuneListPage > 0;
        go_btn_RuneListChagne[1].On = RuneListPage < LastPage;
        Label_Page.Text = LastPage == 0 ? "" : $"{RuneListPage + 1} / {LastPage + 1}";
    }

    public void btn_RuneList_Next() => TurnPage(1);

    public void btn_RuneList_Back() => TurnPage(-1);

    void TurnPage(int by)
    {
        Click();
        RuneListPage = Math.Clamp(RuneListPage + by, 0, LastPage);
        Select_RuneSelectNum = -1;
        Init();
        ui_Choice_Info();
    }

    /// <summary>The marks, and what can be done with what they stand on.</summary>
    void ui_Choice_Update()
    {
        for (int socket = 0; socket < SocketCount; socket++) sc_Rune_Socket[socket].go_Check.On = socket == Select_SocketNum;
        for (int entry = 0; entry < sc_RuneListBox.Length; entry++) sc_RuneListBox[entry].go_RuneCheck.On = entry == Select_RuneSelectNum;
        ui_btnAction_Active(Use, EmptySocketChosen && Select_RuneSelectNum >= 0);
        ui_btnAction_Active(Remove, FullSocketChosen);
        ui_btn_RuneUpgrade_Update();
    }

    void ui_btn_RuneUpgrade_Update()
    {
        int count = Select_RuneSelectNum < 0 ? 0 : Field(InvenNum[Select_RuneSelectNum], Info.ITEMINFO_ItemCount);
        const int price = Info.RuneUpgrade_Price;
        Label_UpgradeRundCount.Text = count == 0 ? "-" : count < price ? $"[FF0000]{count}/[808080]{price}" : $"{count}/{price}";
        ui_btnAction_Active(Upgrade, count >= price);
    }

    void ui_btnAction_Active(int btnNum, bool state) => btn_Action[btnNum].CanClick = state;

    void ui_Choice_Info()
    {
        if (Select_RuneSelectNum < 0) ui_Socket_Info();
        else ui_Select_Info(0, Field(InvenNum[Select_RuneSelectNum], Info.ITEMINFO_ItemLv), Field(InvenNum[Select_RuneSelectNum], Info.ITEMINFO_ItemNum));
    }

    void ui_Socket_Info()
    {
        if (Select_SocketNum < 0) ShowInfo(Text_Choose.Text, Color.White);
        else ui_Select_Info(Runes.RuneInfo[Select_SocketNum, Info.RUNEINFO_Grade],
            Runes.RuneInfo[Select_SocketNum, Info.RUNEINFO_Lv], RuneIn(Select_SocketNum));
    }

    void ui_Select_Info(int grade, int lv, int runeNum) => ShowInfo(
        runeNum >= 0 && ZItem.GetItemInfo(EtcType, runeNum, 0, grade + lv + Bonus(runeNum), 0, [], true) is var rune
            ? $"{Mark(runeNum)}{rune[0]}\n{rune[1]}"
            : SystemText(EmptyText),
        GradeColor(grade));

    void ui_SocketUnLock_Info(int socketNum) => ShowInfo($"{SystemText(LockedText)}\n{SystemText(StageText)}{Languages.Colon}{UnLockStateNum[Math.Max(socketNum - 2, 0)]}", shut);

    void ShowInfo(string text, Color color)
    {
        (Label_RuneInfo.Text, img_RuneInfoBg.Tint) = (text, color.WithAlpha(img_RuneInfoBg.Alpha));
        go_RuneInfo.Replay();
    }

    void ui_TotalInfo_Update()
    {
        const int FewLines = 4;
        string[] lines = [.. totalsOrder.Where(rune => Runes.GetRuneTotalValue(rune) > 0)
            .Select(rune => Rune_Manager.GetRuneInfo(rune, -1)).Select(rune => $"{rune[1]}{Languages.Colon}{rune[2]}")];
        (Label_TotalInfo.Text, Label_TotalInfo.Size) = (string.Join('\n', lines), lines.Length <= FewLines ? 26 : 20);
        go_NoTotals.On = lines.Length == 0;
    }

    void fx_Socket_Show(int n)
    {
        foreach (var socket in sc_Rune_Socket) socket.go_fx.On = false;
        if (n >= 0) sc_Rune_Socket[n].go_fx.On = true;
    }

    static void ShowPicture(SceneObject place, int rune)
    {
        place.DestroyChildren();
        if (rune >= 0 && SpawnPfList.Instance.GetMeshUiPf(EtcType, rune) is { } picture) Info.TransformLocalReset(picture.Copy(place));
    }

    static IEnumerable<int> RuneSlots() =>
        Enumerable.Range(0, ZItem.GetBag_Inventory_ItemCount(Manager.BagLevel))
            .Where(slot => Field(slot, Info.ITEMINFO_ItemType) >= 0 && ZItem.GetRune(Field(slot, Info.ITEMINFO_ItemNum)));

    static int Field(int slot, int field) => Game.GetInventory(Etc, slot, field);

    /// <summary>Levels from the bonuses of the skill tree.</summary>
    static int Bonus(int rune) => Skill_Manager.GetSkillBonus_ItemLv(EtcType, rune, true);

    static string Mark(int rune) => Bonus(rune) > 0 ? Raised : "";

    static Color GradeColor(int grade) => grade switch { 1 => Info.Color_Bag_Magic, 2 => Info.Color_Bag_Rare, _ => Color.White };
}
