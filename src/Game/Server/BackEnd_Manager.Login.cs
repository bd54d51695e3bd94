using System.Globalization;
using System.Text.Json;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// <summary>The calls of the start-up: service, time, version, login, nickname and notice.</summary>
public sealed partial class BackEnd_Manager
{
    const string GamesFederation = "games";
    const string KeptNickname = FileSaveLoad.AccountFolder + "/Nickname";
    const string NicknameLetters = "abcdefghilmnjkopqe1234567890";
    const int TemporaryNicknameLength = 20, LongestNickname = 11, ShortestNotice = 6;
    const int BadId = 400, WrongPassword = 403, UnknownId = 404, Taken = 409;

    /// <summary>How a login ends that the operators don't allow, and one that came after too many others.</summary>
    public const int ShutOut = -403, TooManyLogins = 429;

    /// <summary>Seconds to wait where the service names none, and the longest that it is believed.</summary>
    const double UsualWait = 60, LongestWait = 3600;

    public bool CurrentTimeUpdate;
    public DateTime CurrentTime = new(2018, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    public int VersionState = -1, ServerVersion, CurrentVersionState = -1;

    /// <summary>A call of the start-up has failed and is being repeated: the loading screen says so.</summary>
    public bool bServiceAway;

    /// <summary>Seconds until the service takes another login from this address; 0 while it takes them.</summary>
    public int LoginWait => (int)Math.Ceiling(Math.Max(loginsFrom - Clock.RealTime, 0));

    /// <summary>Hears how a guest login ended that can't succeed: another password, an id that is taken, or an account that is shut out.</summary>
    public Delegate_Void_SetInt? event_LoginRefused;

    public static string AppVersion { get; set; } = typeof(BackEnd_Manager).Assembly.GetName().Version!.ToString(3);

    /// <summary>The game's clock has had a time to begin with.</summary>
    bool timeKnown;
    bool timeAsked;

    /// <summary>In real time.</summary>
    double loginsFrom;

    public void Initialize()
    {
        Engine.Log.Info("Backend Initialize");
        if (service.Started) return;
        Ask(s => s.Start(), Init_State);
        OnTryActive(OwnEntry, TRY_TYPE.Initialize);
    }

    void Init_State(ServiceResult result)
    {
        bServiceAway = !result.Success;
        // a server may be up a moment later
        if (!result.Success && service.IsRemote) Engine.Log.Once($"the server does not answer and will be asked again: {result}");
        else if (!result.Success) Engine.Log.Error($"the service does not start: {result}");
        else if (service.DamagedCopy is { } copy) Engine.Log.Error($"the service's store is damaged and was kept as {copy}; it gets this device's copies");
    }

    /// <summary>The service's time, or the last one known while it gives none. A server is not
    /// waited for: the game's clock, which follows it, answers.</summary>
    public static DateTime GetCurrentTime()
    {
        BackEnd_Manager link = Instance;
        if (link.service.IsRemote && link.timeKnown) return Manager.Instance.GetCurrentTime();
        link.AskSoon(s => s.GetTime(), result =>
        {
            if (!link.TakeTime(result)) link.CurrentTime_Update();
        });
        return link.CurrentTime;
    }

    public void CurrentTime_Update()
    {
        CurrentTimeUpdate = false;
        OnTryActive(OwnEntry, TRY_TYPE.CurrentTime_Check);
    }

    public void CurrentTime_Check()
    {
        CurrentTimeUpdate = false;
        if (timeAsked) return;
        timeAsked = true;
        Ask(s => s.GetTime(), result =>
        {
            timeAsked = false;
            CurrentTimeUpdate = TakeTime(result);
            if (!timeKnown) CurrentTime_Update();
        });
    }

    [Agreed] public void ShowTimeCheck() { }

    bool TakeTime(ServiceResult result)
    {
        if (!result.Success || !TryReadDate(Member(result, "utcTime"), out DateTime time)) return false;
        if (!timeKnown) Manager.Instance.ServerTime = time;
        (CurrentTime, timeKnown) = (time, true);
        return true;
    }

    static bool TryReadDate(string text, out DateTime time) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out time);

    static string DateText(DateTime time) => time.ToString(CultureInfo.InvariantCulture);

    public void Version_Check()
    {
        CurrentVersionState = -1;
        AskSoon(s => Whole(s.GetLatestVersion(), latest => Member(latest, "version") != ""), TakeVersion);
    }

    void TakeVersion(ServiceResult result)
    {
        bServiceAway = !result.Success;
        if (!result.Success || !int.TryParse(Member(result, "type"), CultureInfo.InvariantCulture, out VersionState))
        {
            OnTryActive(CodeOf(result), TRY_TYPE.Version_Check);
            return;
        }
        ServerVersion = GetVersionNum(Member(result, "version"));
        CurrentVersionState = ServerVersion < GetVersionNum(AppVersion) ? 0 : VersionState;
    }

    /// <summary>"1.2.3" as one number; parts that are missing or no numbers count as 0.</summary>
    public int GetVersionNum(string _version)
    {
        string[] parts = _version.Split('.');
        int Part(int i) => i < parts.Length && int.TryParse(parts[i], NumberStyles.None, CultureInfo.InvariantCulture, out int n) ? n : 0;
        return Part(0) * 100000 + Part(1) * 100 + Part(2);
    }

    public int GetVersionState() => CurrentVersionState;

    /// <summary>Takes the account of this machine's guest for the next guest login.</summary>
    public void SetGuestAccount() => (Id, Pw) = GuestAccount.Get();

    /// <summary>A guest whose id is lost may still have his session. The answer is true when it has let him in.</summary>
    public void Login_LostGuest(Action<bool> answer)
    {
        if (GuestAccount.Mend()) answer(false);
        else Login_AccessToken(state => answer(state == 1 && ledger.WayInto(account) == ""));
    }

    public void Login_Gueset()
    {
        string id = Id, password = Pw;
        AskLogin(s =>
        {
            ServiceResult login = s.LoginCustom(id, password, "");
            return CodeOf(login) is UnknownId or BadId ? s.SignUpCustom(id, password, "") : login;
        }, TakeGuest);
    }

    void TakeGuest(ServiceResult login)
    {
        bServiceAway = false;
        if (login.Success)
        {
            BeginAccount(login, (GuestAccount.Has(Id) ? GuestWay : TestWay) + Id);
            GetChartAndSave();
            GetMyNickname();
        }
        else if (CodeOf(login) is WrongPassword or Taken)
        {
            if (StateOf(login) != ShutOut) Engine.Log.Error($"guest login refused: {login}");
            event_LoginRefused?.Invoke(StateOf(login));
        }
        else
        {
            bServiceAway = LoginWait == 0;
            Login_Gueset_Delay(Math.Max(LoginWait, 1));
        }
    }

    public void Login_Gueset_Delay(float _delay) => Run(IE_Login_Gueset_Delay(_delay));

    IEnumerator<Wait> IE_Login_Gueset_Delay(float _delay)
    {
        yield return Wait.Seconds(_delay);
        Login_Gueset();
    }

    public void Login_AccessToken(Delegate_Void_SetInt _event) => LogIn(s => s.LoginWithToken(), null, _event);

    /// <summary>Logs in with an identity of the games service.</summary>
    public void Login_Federated(string _idToken, Delegate_Void_SetInt _event) =>
        LogIn(s => s.LoginFederated(_idToken, GamesFederation, GamesFederation), GamesFederation, _event);

    void LogIn(Func<IGameService, ServiceResult> question, string? way, Delegate_Void_SetInt _event) => AskLogin(question, login =>
    {
        if (login.Success) BeginAccount(login, way);
        _event(StateOf(login));
    });

    /// <summary>Lets the player's account log in through the games service from now on.</summary>
    public void ChangeToFederated(string _idToken, Delegate_Void_SetInt _event) => AskSoon(s => s.ChangeToFederated(_idToken, GamesFederation), changed =>
    {
        if (changed.Success) ledger.NoteWay(account, GamesFederation);
        _event(StateOf(changed));
    });

    /// <summary>1, or the status code, or `ShutOut`.</summary>
    static int StateOf(ServiceResult result) => result.Success ? 1 : Member(result, "reason") == ServiceResult.ShutOut ? ShutOut : CodeOf(result);

    /// <summary>All logins of an address count together: one asked too early would be taken from somebody else there.</summary>
    void NoteWait(ServiceResult login)
    {
        if (CodeOf(login) != TooManyLogins) return;
        double named = login.Wait.TotalSeconds;
        loginsFrom = Clock.RealTime + (named > 0 ? Math.Min(named, LongestWait) : UsualWait);
    }

    public void GetMyNickname() => AskSoon(s => Whole(s.GetUserInfo(), info => Has(info.Body, "row", JsonValueKind.Object)), info =>
    {
        Engine.Log.Info(info.ToString());
        if (!info.Success) GetMyNickname_Later();
        else if (info.Body.GetProperty("row").TryGetProperty("nickname", out JsonElement nickname) && nickname.ValueKind == JsonValueKind.String)
        {
            Nickname = nickname.GetString()!;
            if (Nickname.Length > LongestNickname) sc_SaveData.SecretData.NicknameActive = 0;
        }
        else CreateTemporaryNickname();
    });

    void GetMyNickname_Later()
    {
        if (!bERROR) Later(1, GetMyNickname);
    }

    void CreateTemporaryNickname()
    {
        sc_SaveData.SecretData.NicknameActive = 0;
        string temporary = GetTmeNickname();
        AskSoon(s => s.CreateNickname(temporary), created =>
        {
            if (created.Success) Nickname = temporary;
            else if (CodeOf(created) == Taken) GetMyNickname();
            else GetMyNickname_Later();
        });
    }

    /// <summary>Longer than any name that a player may choose, and no hint at the account behind it.</summary>
    public string GetTmeNickname()
    {
        Span<char> name = stackalloc char[TemporaryNicknameLength];
        foreach (ref char letter in name) letter = NicknameLetters[Rng.Int(0, NicknameLetters.Length)];
        return new(name);
    }

    /// <summary>The event gets 1 when the name is saved, or the status code: 409 for a name that is taken, 400 for one that is not allowed.</summary>
    public void SetMyNickname_Update(string _nickname, Delegate_Void_SetInt _event) => AskSoon(s => s.UpdateNickname(_nickname, false), result =>
    {
        if (!result.Success)
        {
            _event(CodeOf(result));
            return;
        }
        DeviceNote.Write(KeptNickname, _nickname);
        TakeNickname(_nickname, true, _event);
    });

    public void MyNickname_Clear(Delegate_Void_SetInt _event)
    {
        string temporary = GetTmeNickname();
        AskSoon(s => s.UpdateNickname(temporary, false), result =>
        {
            if (result.Success) TakeNickname(temporary, false, _event);
            else _event(-1);
        });
    }

    void TakeNickname(string name, bool chosen, Delegate_Void_SetInt _event)
    {
        Nickname = name;
        sc_SaveData.SecretData.NicknameActive = chosen ? 1 : 0;
        SaveData_Secret(_event);
    }

    /// <summary>A service that has lost the chosen name gets it back; otherwise the device notes the service's.</summary>
    void SettleNickname(string known, bool deviceIsNewer)
    {
        if (sc_SaveData.SecretData.NicknameActive != 1) return;
        bool chosen = known.Length is > 0 and <= LongestNickname;
        if ((!chosen || deviceIsNewer) && DeviceNote.Read(KeptNickname) is [[var kept]] && kept != known) RestoreNickname(kept, chosen);
        else if (chosen) DeviceNote.Write(KeptNickname, known);
    }

    void RestoreNickname(string name, bool hasAnother) => Ask(s => s.UpdateNickname(name, false), result =>
    {
        if (result.Success) Nickname = name;
        else if (bERROR) return;
        else if (CodeOf(result) is not (Taken or BadRequest)) Later(1, () => RestoreNickname(name, hasAnother));
        else if (!hasAnother)
        {
            Engine.Log.Once($"the nickname {name} is no longer free");
            Tell("NicknameLost");
            sc_SaveData.SecretData.NicknameActive = 0;
            SaveData_Secret(null);
        }
    });

    public void Notice_Check() => Ask(Listing(s => s.GetNotices()), result =>
    {
        NoticeInfo notice = sc_SaveData.NoticeInfo_Data;
        if (!result.Success) notice.Active = false;
        else if (ServerRow.First(result.Body, out ServerRow row))
        {
            string text = row.Text("content");
            notice.Active = text.Length >= ShortestNotice;
            if (notice.Active) notice.Text = text;
        }
    });

    public static string GetGamesHash() => Instance.service.GetSignInHash() is { Success: true } result ? Member(result, "hash") : "";

    /// <summary>What still waits is sent first, within the one deadline that ends this link.</summary>
    public void Logout()
    {
        service.BeginClosing();
        SendUnsent();
        // what is saved from here on waits on the device for the next login
        SetPauseState(true);
        calls.Wait(Patience, s => s.Logout());
    }

    /// <summary>Leaves the screen that stopped the game because the session had ended, and begins with a new login. Saves that wait are kept.</summary>
    public void Login_Again()
    {
        Manager.Instance.SaveCounters();
        bERROR = errorShown = false;
        Manager.Instance.TimeScale_Init();
        csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_NONE);
        Manager.StartAnew();
    }
}
