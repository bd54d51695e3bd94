using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The settings that stay on this machine: their keys, first values and typed access.</summary>
public static class csKey
{
    public enum GAMEMODE { None, Test, Showcase, Key }
    public enum VIDETIMELIST { MoneyMul, StartReset }

    [Agreed] public const int PLATFORM_NONE = 0, PLATFORM_GUEST = 1, PLATFORM_GAMES = 2, PLATFORM_FEDERATED = 3, PLATFORM_FEDERATED_2 = 4;
    public const int STAGEMODE_NORMAL = 0, STAGEMODE_HELL = 1, STAGEMODE_CHALLENGE = 10;

    // options
    public const string PP_NOTIFICATION = nameof(PP_NOTIFICATION);
    public const string PP_CTL = nameof(PP_CTL);
    public const string PP_SCREEN_WIDTH = nameof(PP_SCREEN_WIDTH);
    public const string PP_SCREEN_HEIGHT = nameof(PP_SCREEN_HEIGHT);
    /// <summary>0 is the machine's own resolution, 1 to 3 are steps below it.</summary>
    public const string PP_GRIPHICLV = nameof(PP_GRIPHICLV);
    public const string PP_SOUNDBGM = nameof(PP_SOUNDBGM);
    public const string PP_SOUNDEFFECT = nameof(PP_SOUNDEFFECT);
    public const string PP_FPS = nameof(PP_FPS);

    // the machine, whoever plays on it
    public const string PP_LANGUAGE = nameof(PP_LANGUAGE);
    public const string PP_VOLUMEBGM = nameof(PP_VOLUMEBGM);
    public const string PP_VOLUMEEFFECT = nameof(PP_VOLUMEEFFECT);

    // the stage being played
    public const string PP_SCENENUM = nameof(PP_SCENENUM);
    public const string PP_STAGEMODE = nameof(PP_STAGEMODE);
    /// <summary>1 exchanges the looks of normal and rare stars.</summary>
    public const string PP_STAR_MESH = nameof(PP_STAR_MESH);
    public const string PP_COMPLETE_STATE = nameof(PP_COMPLETE_STATE);
    /// <summary>Read from old saves alone: the films at the end of a chapter that he had seen on this machine.</summary>
    public const string PP_FILMSEEN = nameof(PP_FILMSEEN);
    /// <summary>Read from old saves alone: the newest place, from when it was won open until the film that stood there had played.</summary>
    public const string PP_FILM = nameof(PP_FILM);
    public const string PP_PASTMODE = nameof(PP_PASTMODE);
    public const string PP_PASTMODE_STAGE = nameof(PP_PASTMODE_STAGE);
    public const string STARNUM = nameof(STARNUM);

    // badges and windows of the menu
    public const string PP_BAGALARM_WEAPON = nameof(PP_BAGALARM_WEAPON);
    public const string PP_BAGALARM_ARMOR = nameof(PP_BAGALARM_ARMOR);
    public const string PP_BAGALARM_ETC = nameof(PP_BAGALARM_ETC);
    public const string PP_ALARM_COSTUME = nameof(PP_ALARM_COSTUME);
    public const string PP_SKILLBONUS_SHOW = nameof(PP_SKILLBONUS_SHOW);
    public const string PP_SKILLBONUS_ALARM = nameof(PP_SKILLBONUS_ALARM);
    public const string ALRAM_UPGREAD = nameof(ALRAM_UPGREAD);
    public const string PP_FIRSTSTART = nameof(PP_FIRSTSTART);
    public const string PP_REVIEWNUM = nameof(PP_REVIEWNUM);
    public const string PP_NOTICE = nameof(PP_NOTICE);
    public const string PP_CHATTING_ACTIVE = nameof(PP_CHATTING_ACTIVE);
    public const string PP_ADS_STEAGEEND = nameof(PP_ADS_STEAGEEND);
    public const string PP_GO_STORE = nameof(PP_GO_STORE);
    public const string PP_GO_BAG = nameof(PP_GO_BAG);

    // account and build
    public const string PP_LOGIN_PLATFORM = nameof(PP_LOGIN_PLATFORM);
    public const string PP_GAMEMODE = nameof(PP_GAMEMODE);
    public const string PP_TEST_SERVER_ID = nameof(PP_TEST_SERVER_ID);
    public const string PP_TEST_SERVER_ID_NUM = nameof(PP_TEST_SERVER_ID_NUM);
    public const string TESTGUESTNUM = nameof(TESTGUESTNUM);
    public const string TEST_PLAYTIME = nameof(TEST_PLAYTIME);

    // play information and timers
    public const string NIGHTWARD = nameof(NIGHTWARD);
    public const string STAGE_LV = nameof(STAGE_LV);
    public const string PP_WINUPGREAD = nameof(PP_WINUPGREAD);
    public const string PP_PROLOGUE = nameof(PP_PROLOGUE);
    public const string PP_PLAYINFO = nameof(PP_PLAYINFO);
    public const string PP_FREEBOXTIME = nameof(PP_FREEBOXTIME);
    public const string PP_ADBOXTIME = nameof(PP_ADBOXTIME);
    public const string PP_ALARMSHOPLIST = nameof(PP_ALARMSHOPLIST);
    public const string PP_VIDEO = nameof(PP_VIDEO);

    const string EncryptCode = "6hW-9xc$HBtDq!bO1z4XMj_Zwf5+vQYm%sJ@L0R2P=CSNiek*lrAnUa8K^Iyp3EVougF7d&TG";
    const int VideoTimers = 5, LongestVideoTime = 2000;

    /// <summary>What a developer has left switched on doesn't count for a player.</summary>
    public static int GetInt(string _key) => _key is PP_GAMEMODE or PP_FPS && !Session.Developer ? 0 : Preferences.GetInt(_key);
    public static void SetInt(string _key, int _value) => Preferences.SetInt(_key, _value);
    public static float GetFloat(string _key) => Preferences.GetFloat(_key);
    public static void SetFloat(string _key, float _value) => Preferences.SetFloat(_key, _value);
    public static string GetString(string _key) => Preferences.GetText(_key);

    /// <summary>An empty text leaves the key as it was.</summary>
    public static void SetString(string _key, string _value)
    {
        if (_value != "") Preferences.SetText(_key, _value);
    }

    public static bool HasKey(string _key) => Preferences.Has(_key);
    public static void DeleteKey(string _key) => Preferences.Delete(_key);

    /// <summary>What belongs to the machine stays.</summary>
    public static void DeleteAll() => Preferences.DeleteAll(PP_LANGUAGE, PP_VOLUMEBGM, PP_VOLUMEEFFECT);

    public static void PlayInfo_Init()
    {
        First(NIGHTWARD, 0);
        First(STAGE_LV, 0);
        First(STARNUM, 0);
        First(PP_WINUPGREAD, 0);
        First(PP_PROLOGUE, 0);
        if (!HasKey(PP_PLAYINFO)) SetString(PP_PLAYINFO, "0/0/400/0/0/0/0/0/0/0/0");
        First(PP_FREEBOXTIME, 300);
        First(PP_ADBOXTIME, 0);
        First(PP_ALARMSHOPLIST, 0);
    }

    public static void VideoTime_Init()
    {
        if (!HasKey(PP_VIDEO)) SetString(PP_VIDEO, "900/900/0/0/0");
    }

    static void First(string key, int value)
    {
        if (!HasKey(key)) SetInt(key, value);
    }

    public static int GetFreeBoxTime() => GetInt(PP_FREEBOXTIME);
    [Agreed] public static void SetFreeBoxTime(int _n, bool _add) => SetInt(PP_FREEBOXTIME, _add ? GetFreeBoxTime() + _n : _n);
    [Agreed] public static bool GetAdBoxTime() => GetInt(PP_ADBOXTIME) != 0;
    [Agreed] public static void SetAdBoxTime(bool _show) => SetInt(PP_ADBOXTIME, _show ? 1 : 0);
    [Agreed] public static bool GetAlarmShopList() => GetInt(PP_ALARMSHOPLIST) != 0;
    [Agreed] public static void SetAlarmShopList(bool _state) => SetInt(PP_ALARMSHOPLIST, _state ? 1 : 0);

    [Agreed] public static int GetVideoTime(VIDETIMELIST _type) => VideoTimes(VideoTimers)[(int)_type];

    [Agreed]
    public static void AddVideoTime(int _value)
    {
        int[] times = VideoTimes(VideoTimers);
        for (int i = 0; i < times.Length; i++)
            if (times[i] <= LongestVideoTime) times[i] += _value;
        SetString(PP_VIDEO, Info.GetArrayToString(times));
    }

    [Agreed]
    public static void ZeroVideoTime(VIDETIMELIST _type)
    {
        int[] times = VideoTimes(VideoTimers);
        times[(int)_type] = 0;
        SetString(PP_VIDEO, Info.GetArrayToString(times));
    }

    // a second use of the same key: how many videos were seen, and the sum of their values
    [Agreed] public static void GetShowVideo_Init() => SetString(PP_VIDEO, "0/0");

    [Agreed]
    public static void AddVideoData(int _n)
    {
        int[] seen = VideoTimes(2);
        SetString(PP_VIDEO, $"{seen[0] + 1}/{seen[1] + _n}");
    }

    [Agreed] public static bool GetShowVideo() => VideoTimes(2) is [> 4, >= 500];

    static int[] VideoTimes(int count)
    {
        int[] times = Info.GetStringToArray(GetString(PP_VIDEO), '/');
        Array.Resize(ref times, count);
        return times;
    }

    public static string GetNewCode(int _count)
    {
        Span<char> code = stackalloc char[_count];
        foreach (ref char c in code) c = EncryptCode[Rng.Int(0, EncryptCode.Length)];
        return new(code);
    }

    public static int GetKeyNum() => Rng.Int(40, 200);
    [Agreed] public static int GetEncryptCode(string _char) => _char.Length == 1 ? EncryptCode.IndexOf(_char[0]) : -1;

    // Save texts pass through here on their way out and in. They are kept readable.
    public static string encrypt(string _data) => _data;
    public static ReadOnlySpan<char> encrypt(ReadOnlySpan<char> _data) => _data;
    public static string decrypt(string _data) => _data;
    [Agreed] public static string Local_Encrypt(string _data) => _data;
    [Agreed] public static string Local_Decrypt(string _data) => _data;
}
