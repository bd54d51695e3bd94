using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The rune window: choose a socket and a rune, then put it in, take it out, or make five into a better one.</summary>
public sealed partial class Rune_View : Component
{
    public const int SocketCount = 12;

    const int Etc = (int)EnumList.BAGMENU.Etc, EtcType = (int)EnumList.EQUIPWEAPON.Etc, MostOfAKind = 2, Use = 0, Upgrade = 1, Remove = 2;
    const float HideDelay = 0.5f;

    /// <summary>The stages that open the sockets from the third on.</summary>
    public static readonly int[] UnLockStateNum = [10, 30, 60, 100, 150, 250, 350, 450, 300, 400];

    public Rune_Socket[] sc_Rune_Socket = null!;
    /// <summary>Use, upgrade, remove.</summary>
    public Button[] btn_Action = null!;
    public SceneObject go_Alarm_RuneEquip = null!, go_Alarm_BagInven = null!, go_btn_Close = null!, go_fx_Upgrade = null!;
    public Menu_TweenPos[] sc_TweenPos = null!;
    public Store_Mini sc_Store_Mini = null!;

    [NotAuthored] public Delegate_Void? event_Close;
    [NotAuthored] public int Select_SocketNum = -1, Select_RuneSelectNum = -1;

    static Manager Game => Manager.Instance;
    static Rune_Manager Runes => Rune_Manager.Instance;

    bool EmptySocketChosen => Select_SocketNum >= 0 && RuneIn(Select_SocketNum) < 0;
    bool FullSocketChosen => Select_SocketNum >= 0 && RuneIn(Select_SocketNum) >= 0;

    static int RuneIn(int socket) => Runes.RuneInfo[socket, Info.RUNEINFO_Num];
    static bool InUse(int socket) => Runes.RuneInfo[socket, Info.RUNEINFO_Active] > 0;

    static void Click() => Sound.Instance.Play(Sound.SOUNDMENU.Btn_Samll);

    public static bool GetUnLock(int socketNum) =>
        socketNum >= 0 && (socketNum < 2 || Menu.GetPlayStageSceneNum(Game.GetMaxStageNum(0), 0) >= UnLockStateNum[socketNum - 2]);

    public void btn_Open(Delegate_Void closeEvent)
    {
        event_Close = closeEvent;
        Select_SocketNum = Select_RuneSelectNum = -1;
        go_win_RuneChange.On = go_Alarm_RuneEquip.On = go_Alarm_BagInven.On = go_fx_Upgrade.On = false;
        go_btn_Close.On = true;
        sc_Store_Mini.Active(false);
        foreach (var socket in sc_Rune_Socket) socket.SetEvent(Select_Socket);
        fx_Socket_Show(-1);
        fx_RunsSocketChange_Active(false);
        Object.On = true;
        Init();
        ui_Choice_Info();
    }

    public void btn_Close()
    {
        if (!go_btn_Close.On) return;
        Menu.Uncover(this);
        Click();
        sc_Store_Mini.Active(false);
        Game.Mode_Loading(true);
        go_btn_Close.On = false;
        foreach (var panel in sc_TweenPos) panel.OnTween(Menu_TweenPos.TWEENDIR.Start, 0);
        Later(HideDelay, Hide);
    }

    void Hide()
    {
        Game.Mode_Loading(false);
        event_Close?.Invoke();
        Object.On = false;
    }

    /// <summary>There is a rune, and an open socket for it.</summary>
    public bool Alarm_RuneView() => ZItem.GetRuneCount() > 0 && Enumerable.Range(0, SocketCount).Any(socket => GetUnLock(socket) && RuneIn(socket) < 0);

    public bool Alarm_RuneUpgrade() => RuneSlots().Any(slot => Field(slot, Info.ITEMINFO_ItemCount) >= Info.RuneUpgrade_Price);

    public void Select_Socket(int n)
    {
        Click();
        if (!GetUnLock(n))
        {
            ui_SocketUnLock_Info(n);
            return;
        }
        Select_SocketNum = n;
        ui_Choice_Update();
        ui_Socket_Info();
    }

    public void btn_RuneList_Select(SceneObject pressed)
    {
        Click();
        Select_RuneSelectNum = Info.GetSceneObjectNametoNum(pressed.Name);
        ui_Choice_Update();
        ui_Choice_Info();
    }

    /// <summary>False when two sockets hold this kind.</summary>
    public static bool RuneEquip_Check(int runeNum) =>
        Enumerable.Range(0, SocketCount).TakeWhile(InUse).Count(socket => RuneIn(socket) == runeNum) < MostOfAKind;

    public void btn_Use()
    {
        if (!EmptySocketChosen || Select_RuneSelectNum < 0) return;
        int slot = InvenNum[Select_RuneSelectNum];
        int[] rune = Game.GetInventory(Etc, slot);
        if (!RuneEquip_Check(rune[Info.ITEMINFO_ItemNum]))
        {
            Click();
            go_Alarm_RuneEquip.On = true;
            return;
        }
        Quest_Mission.SetQuestMission(Quest_Mission.TYPE.RuneEquip, rune[Info.ITEMINFO_ItemLv], 1, true);
        if (--rune[Info.ITEMINFO_ItemCount] == 0) Select_RuneSelectNum = -1;
        int number = rune[Info.ITEMINFO_ItemNum], level = rune[Info.ITEMINFO_ItemLv];
        Game.SetInventoryItem(Etc, slot, rune);
        Game.Save_Inventory(0, Etc);
        Fill(number, level);
        Game.Menu.OnShake(0.3f, 30);
    }

    public void btn_Del()
    {
        if (!FullSocketChosen) return;
        int number = RuneIn(Select_SocketNum), level = Runes.RuneInfo[Select_SocketNum, Info.RUNEINFO_Lv];
        if (Game.AddItem_Etc(EtcType, number, level, 1)) Fill(-1, -1);
        else go_Alarm_BagInven.On = true;
    }

    /// <summary>What the chosen socket holds from now on.</summary>
    void Fill(int number, int level)
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Rune);
        (Runes.RuneInfo[Select_SocketNum, Info.RUNEINFO_Num], Runes.RuneInfo[Select_SocketNum, Info.RUNEINFO_Lv]) = (number, level);
        Runes.RuneValue_Init();
        Runes.Save();
        fx_Socket_Show(Select_SocketNum);
        Init();
        ui_Socket_Info();
    }

    public void btn_Upgrade()
    {
        Sound.Instance.Play(Sound.SOUNDMENU.Create);
        if (Select_RuneSelectNum < 0) return;
        var chosen = StackIn(InvenNum[Select_RuneSelectNum]);
        if (!Bag.RuneUpgrade(InvenNum[Select_RuneSelectNum]))
        {
            go_Alarm_BagInven.On = true;
            return;
        }
        go_fx_Upgrade.Position = sc_RuneListBox[Select_RuneSelectNum].Object.Position;
        go_fx_Upgrade.Replay();
        // the stacks have moved up: the choice goes with what is left of its own, or ends
        RuneList_Update();
        Select_RuneSelectNum = Array.FindIndex(InvenNum, slot => StackIn(slot) == chosen);
        Init();
        ui_Choice_Info();
    }

    static (int Rune, int Level) StackIn(int slot) => (Field(slot, Info.ITEMINFO_ItemNum), Field(slot, Info.ITEMINFO_ItemLv));

    public void btn_Alarm_RuneEquip_Close()
    {
        Click();
        go_Alarm_RuneEquip.On = false;
    }

    public void btn_Alarm_BagInven_Close()
    {
        Click();
        go_Alarm_BagInven.On = false;
    }
}
