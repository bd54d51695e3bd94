using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lets the player choose the name that others read.</summary>
public sealed class NickName_View : Component
{
    const int ShortestName = 2, LongestName = 8, NotAllowed = 400, Taken = 409;
    const int RuleText = 235, TakenText = 237, ErrorCodeText = 251;

    public SceneObject go_btn_Check = null!;
    public InputBox Label_Input = null!;
    public SceneObject go_Confirm = null!;
    public Label Label_Confirm_Nickname = null!;
    public ui_Shake sc_Shake = null!;
    public Label Label_Warning = null!;
    [NotAuthored] public Delegate_Void? Event_Close;
    [NotAuthored] public string Nickname = "", oldNickname = "";
    /// <summary>The service has taken the name: the question follows in the next frame.</summary>
    [NotAuthored] public bool bConfirmOpen;

    public void Open(Delegate_Void? _close)
    {
        Object.On = true;
        Event_Close = _close;
        bConfirmOpen = false;
        Nickname = Label_Input.Text = "";
        go_Confirm.On = false;
        go_btn_Check.On = true;
        Label_Warning.Text = SystemText(RuleText);
        oldNickname = BackEnd_Manager.Instance.Nickname;
        InputBox.Write(Label_Input);
    }

    public void SetInput() => Nickname = Label_Input.Text.Trim();

    public void btn_Check()
    {
        // Enter reaches this also while the answer is awaited
        if (!go_btn_Check.On) return;
        if (!IsName(Nickname))
        {
            OnWarning(0);
            return;
        }
        go_btn_Check.On = false;
        BackEnd_Manager.Instance.SetMyNickname_Update(Nickname, EventState);
    }

    /// <summary>Brackets would colour the lists in which others read the name.</summary>
    static bool IsName(string name)
    {
        if (name.Length is < ShortestName or > LongestName) return false;
        foreach (char c in name)
            if (char.IsControl(c) || c is '[' or ']') return false;
        return true;
    }

    public void EventState(int _state)
    {
        if (!this) return;
        bConfirmOpen = _state == 1;
        if (bConfirmOpen || !Object.Active) return;
        go_btn_Check.On = true;
        if (_state == Taken) OnWarning(1);
        else Warn(_state == NotAllowed ? StartText.Find("NicknameRefused") : $"{SystemText(ErrorCodeText)}{Languages.Colon}{_state}");
    }

    public override void Step()
    {
        if (!bConfirmOpen) return;
        bConfirmOpen = false;
        Open_Confirm();
    }

    public void Open_Confirm()
    {
        InputBox.Write(null);
        go_Confirm.On = true;
        // not where they cancelled the last name
        go_Confirm.GetBelow<Button>()!.TakeKeys();
        ShowName();
        Label_Confirm_Nickname.Text = BackEnd_Manager.Instance.Nickname;
    }

    /// <summary>The old name comes back, here and at the service; who had none gets a new temporary one.</summary>
    public void Close_Confirm()
    {
        var server = BackEnd_Manager.Instance;
        if (IsName(oldNickname)) server.SetMyNickname_Update(oldNickname, EventState_Nickname_Clear);
        else
        {
            // he may be gone before the answer comes
            Data_Manager.Instance.SecretData.NicknameActive = 0;
            server.MyNickname_Clear(EventState_Nickname_Clear);
        }
        go_Confirm.On = false;
        go_btn_Check.On = true;
        InputBox.Write(Label_Input);
    }

    static void ShowName()
    {
        string name = BackEnd_Manager.Instance.Nickname;
        var data = Data_Manager.Instance;
        int rank = data.Rank_My.Rank;
        if (rank >= 1 && rank <= data.Rank_List.Length) data.Rank_List[rank - 1].Nickname = data.Rank_My.Nickname = name;
    }

    public void EventState_Nickname_Clear(int _state) => ShowName();

    public void btn_SetNickname() => btn_Close();

    public void btn_Close()
    {
        Event_Close?.Invoke();
        Object.On = false;
    }

    public void OnWarning(int _n) => Warn(SystemText(_n == 1 ? TakenText : RuleText));

    void Warn(string text)
    {
        Label_Warning.Text = text;
        sc_Shake.OnShake();
        InputBox.Write(Label_Input);
    }
}
