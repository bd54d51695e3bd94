using System.Globalization;
using System.Text.Json;
using Nightward.Engine;
using Nightward.Service;

namespace Nightward.Game;

/// The calls of the start-up: service, time, version, login, nickname and notice.
public sealed partial class BackEnd_Manager
{
    const string GamesFederation = "games";
    const string KeptNickname = FileSaveLoad.AccountFolder + "/Nickname";
    const string NicknameLetters = "abcdefghilmnjkopqe1234567890";
    const int TemporaryNicknameLength = 20, LongestNickname = 11, ShortestNotice = 6;
    const int BadId = 400, WrongPassword = 403, UnknownId = 404, Taken = 409;

    public bool CurrentTimeUpdate;
    public DateTime CurrentTime = new(2018, 1, 1, 0, 0, 0, DateTimeKind.Utc);
    public int VersionState = -1, ServerVersion, CurrentVersionState = -1;

    /// A call of the start-up has failed and is being repeated: the loading screen says so.
    public bool bServiceAway;

    /// Hears the status code of a guest login that can't succeed: another password, or an id that is taken.
    public Delegate_Void_SetInt? event_LoginRefused;

    public static string AppVersion { get; set; } = typeof(BackEnd_Manager).Assembly.GetName().Version!.ToString(3);

    /// The game's clock has had a time to begin with.
    bool timeKnown;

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
        if (!result.Success) Engine.Log.Error($"the service does not start: {result}");
        else if (service.DamagedCopy is { } copy) Engine.Log.Error($"the service's store is damaged and was kept as {copy}; it gets this device's copies");
    }

    /// The service's time, or the last one known while it gives none.
    public static DateTime GetCurrentTime()
    {
        BackEnd_Manager link = Instance;
        if (TryReadTime(link.service.GetTime(), out DateTime time)) (link.CurrentTime, link.timeKnown) = (time, true);
        else link.CurrentTime_Update();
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
        Ask(s => s.GetTime(), result =>
        {
            if (TryReadTime(result, out DateTime time))
            {
                CurrentTime = time;
                CurrentTimeUpdate = true;
                if (!timeKnown) Manager.Instance.ServerTime = time;
                timeKnown = true;
            }
            else if (!timeKnown) CurrentTime_Update();
        });
    }

    public void ShowTimeCheck() { }

    static bool TryReadTime(ServiceResult result, out DateTime time)
    {
        time = default;
        return result.Success && TryReadDate(Member(result, "utcTime"), out time);
    }

    static bool TryReadDate(string text, out DateTime time) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out time);

    static string DateText(DateTime time) => time.ToString(CultureInfo.InvariantCulture);

    public void Version_Check()
    {
        CurrentVersionState = -1;
        ServiceResult result = service.GetLatestVersion();
        bServiceAway = !result.Success;
        if (!result.Success || !int.TryParse(Member(result, "type"), CultureInfo.InvariantCulture, out VersionState))
        {
            OnTryActive(CodeOf(result), TRY_TYPE.Version_Check);
            return;
        }
        ServerVersion = GetVersionNum(Member(result, "version"));
        CurrentVersionState = ServerVersion < GetVersionNum(AppVersion) ? 0 : VersionState;
    }

    /// "1.2.3" as one number; parts that are missing or no numbers count as 0.
    public int GetVersionNum(string _version)
    {
        string[] parts = _version.Split('.');
        int Part(int i) => i < parts.Length && int.TryParse(parts[i], NumberStyles.None, CultureInfo.InvariantCulture, out int n) ? n : 0;
        return Part(0) * 100000 + Part(1) * 100 + Part(2);
    }

    public int GetVersionState() => CurrentVersionState;

    /// Takes the account of this machine's guest for the next guest login.
    public void SetGuestAccount() => (Id, Pw) = GuestAccount.Get();

    /// A guest whose id is lost may still have his session. True when it has let him in.
    public bool Login_LostGuest()
    {
        if (GuestAccount.Mend() || service.LoginWithToken() is not { Success: true } login) return false;
        BeginAccount(login, null);
        return ledger.WayInto(account) == "";
    }

    public void Login_Gueset()
    {
        ServiceResult login = service.LoginCustom(Id, Pw, "");
        if (CodeOf(login) is UnknownId or BadId) login = service.SignUpCustom(Id, Pw, "");
        bServiceAway = false;
        if (login.Success)
        {
            BeginAccount(login, (GuestAccount.Has(Id) ? GuestWay : TestWay) + Id);
            GetChartAndSave();
            GetMyNickname();
        }
        else if (CodeOf(login) is WrongPassword or Taken)
        {
            Engine.Log.Error($"guest login refused: {login}");
            event_LoginRefused?.Invoke(CodeOf(login));
        }
        else
        {
            bServiceAway = true;
            Login_Gueset_Delay(1);
        }
    }

    public void Login_Gueset_Delay(float _delay) => Run(IE_Login_Gueset_Delay(_delay));

    IEnumerator<Wait> IE_Login_Gueset_Delay(float _delay)
    {
        yield return Wait.Seconds(_delay);
        Login_Gueset();
    }

    public void Login_AccessToken(Delegate_Void_SetInt _event)
    {
        ServiceResult login = service.LoginWithToken();
        if (login.Success) BeginAccount(login, null);
        _event(login.Success ? 1 : CodeOf(login));
    }

    /// Logs in with an identity of the games service. 1, or the status code.
    public int Login_Federated(string _idToken)
    {
        ServiceResult login = service.LoginFederated(_idToken, GamesFederation, GamesFederation);
        if (!login.Success) return CodeOf(login);
        BeginAccount(login, GamesFederation);
        return 1;
    }

    /// Lets the player's account log in through the games service from now on.
    public int ChangeToFederated(string _idToken)
    {
        ServiceResult changed = service.ChangeToFederated(_idToken, GamesFederation);
        if (!changed.Success) return CodeOf(changed);
        ledger.NoteWay(account, GamesFederation);
        return 1;
    }

    public void GetMyNickname()
    {
        ServiceResult info = service.GetUserInfo();
        Engine.Log.Info(info.ToString());
        if (!info.Success)
        {
            Later(1, GetMyNickname);
            return;
        }
        if (info.Body.GetProperty("row").TryGetProperty("nickname", out JsonElement nickname) && nickname.ValueKind == JsonValueKind.String)
        {
            Nickname = nickname.GetString()!;
            if (Nickname.Length > LongestNickname) sc_SaveData.SecretData.NicknameActive = 0;
            return;
        }
        sc_SaveData.SecretData.NicknameActive = 0;
        string temporary = GetTmeNickname();
        ServiceResult created = service.CreateNickname(temporary);
        if (created.Success) Nickname = temporary;
        else if (CodeOf(created) == Taken) GetMyNickname();
        else Later(1, GetMyNickname);
    }

    /// Longer than any name that a player may choose, and no hint at the account behind it.
    public string GetTmeNickname()
    {
        Span<char> name = stackalloc char[TemporaryNicknameLength];
        foreach (ref char letter in name) letter = NicknameLetters[Rng.Int(0, NicknameLetters.Length)];
        return new(name);
    }

    /// 1, or the status code: 409 for a name that is taken.
    public int SetMyNickname_Update(string _nickname, Delegate_Void_SetInt _event)
    {
        ServiceResult result = service.UpdateNickname(_nickname, false);
        if (!result.Success) return CodeOf(result);
        sc_SaveData.SecretData.NicknameActive = 1;
        DeviceNote.Write(KeptNickname, _nickname);
        SaveData_Secret(_event);
        return 1;
    }

    public void MyNickname_Clear(Delegate_Void_SetInt _event)
    {
        string temporary = GetTmeNickname();
        if (!service.UpdateNickname(temporary, false).Success)
        {
            _event(-1);
            return;
        }
        Nickname = temporary;
        sc_SaveData.SecretData.NicknameActive = 0;
        SaveData_Secret(_event);
    }

    /// A service that has lost the chosen name gets it back; otherwise the device notes the service's.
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
        else if (CodeOf(result) is not (Taken or BadRequest)) Later(1, () => RestoreNickname(name, hasAnother));
        else if (!hasAnother)
        {
            Engine.Log.Once($"the nickname {name} is no longer free");
            Tell("NicknameLost");
            sc_SaveData.SecretData.NicknameActive = 0;
            SaveData_Secret(null);
        }
    });

    public void Notice_Check() => Ask(s => s.GetNotices(), result =>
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

    /// What still waits is sent first.
    public void Logout()
    {
        SendUnsent();
        // what is saved from here on waits on the device for the next login
        SetPauseState(true);
        service.Logout();
    }

    /// Leaves the screen that stopped the game because the session had ended, and begins with a new login. Saves that wait are kept.
    public void Login_Again()
    {
        bERROR = errorShown = false;
        Manager.Instance.TimeScale_Init();
        csKey.SetInt(csKey.PP_LOGIN_PLATFORM, csKey.PLATFORM_NONE);
        Manager.StartAnew();
    }
}
