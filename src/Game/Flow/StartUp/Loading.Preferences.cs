namespace Nightward.Game;

/// <summary>The settings that a player starts with, and those that begin anew with every start.</summary>
public sealed partial class Loading
{
    static readonly (string Key, int Value)[] first =
    [
        (csKey.PP_REVIEWNUM, 20), (csKey.PP_SCENENUM, 0), (csKey.PP_SOUNDBGM, 1), (csKey.PP_SOUNDEFFECT, 1), (csKey.PP_FPS, 0),
        (csKey.PP_BAGALARM_WEAPON, 0), (csKey.PP_BAGALARM_ARMOR, 0), (csKey.PP_BAGALARM_ETC, 0), (csKey.PP_GAMEMODE, 0),
        (csKey.PP_LOGIN_PLATFORM, 0), (csKey.PP_STAR_MESH, 0), (csKey.PP_TEST_SERVER_ID_NUM, 0), (csKey.PP_ALARM_COSTUME, 0),
        (csKey.PP_CHATTING_ACTIVE, 1), (csKey.PP_COMPLETE_STATE, 0), (csKey.PP_NOTIFICATION, 1), (csKey.PP_CTL, 0)
    ];

    static readonly (string Key, int Value)[] always =
        [(csKey.PP_NOTICE, 1), (csKey.PP_FIRSTSTART, 1), (csKey.PP_ADS_STEAGEEND, 0), (csKey.PP_GO_STORE, 0), (csKey.PP_GO_BAG, 0), (csKey.PP_STAGEMODE, 0)];

    public void Prefs_Init()
    {
        csKey.PlayInfo_Init();
        csKey.VideoTime_Init();
        foreach (var (key, value) in first)
            if (!csKey.HasKey(key)) csKey.SetInt(key, value);
        foreach (var (key, value) in always) csKey.SetInt(key, value);
    }
}
