using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>What the buttons of the developers' panel do. Only its key asks whether a developer plays.</summary>
public sealed partial class Menu
{
    const int TestRuneLevel = 3, TestRunes = 900, TestProgress = 400;

    public TestOption? sc_TestOption;

    void run_TestKey()
    {
        if (Session.Developer && Input.WentUp(Key.F1) && sc_TestOption && IsMapFree) sc_TestOption.Open();
    }

    /// <summary>A forgotten save is only seen at the next start, when nobody knows any more who forgot it.</summary>
    static void TellUnsaved()
    {
        foreach (string number in Data.Unsaved()) Log.Error($"Somebody forgot to save {number}");
    }

    /// <summary>In memory only.</summary>
    public void btn_TestStar()
    {
        Game.SetBaseInfo(BASEINFOTYPE.CashCount, 5000, false);
        Game.SetBaseInfo(BASEINFOTYPE.Money, 500000, true);
    }

    public void btn_Test0()
    {
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Rune_Attack, TestRuneLevel, TestRunes);
        Game.AddItem_Etc((int)EQUIPWEAPON.Etc, ETC_ITEMTYPE.Rune_Hp, TestRuneLevel, TestRunes);
    }

    public void btn_TestChallengeReset()
    {
        Array.Clear(Data.ChallengeValue);
        Array.Clear(Data.ChallengeTime);
        Data.AdTime = new int[Info.AdTimeCount];
        Game.SetBaseInfo(BASEINFOTYPE.ChallengeNum, FirstChallenge, false);
        Data.Save_BaseInfo();
        Data.Save_Challenge();
        Data.Save_ChallengeTime();
        Data.Save_AdTime();
    }

    public void btn_TestStage() => Game.btn_TestStage();

    public void btn_TestMode_ScreenSize(SceneObject _go) => Manager.SetScreenSize(Info.GetSceneObjectNametoNum(_go.Name));

    public void Btn_Test_Fps_ShowChange()
    {
        csKey.SetInt(csKey.PP_FPS, csKey.GetInt(csKey.PP_FPS) == 1 ? 0 : 1);
        Test_Fps_Check();
    }

    public void Btn_Test_StageMax()
    {
        Game.SetStageMaxNum(0, TestProgress);
        Scenes.Load("1_Menu");
    }

    public void btn_TestMode_GameReset() => Game.btn_GameReset();

    /// <summary>The sprite turns red when the service keeps the rows.</summary>
    public void btn_Test_ServerReset(SceneObject _sprite)
    {
        if (Link.GameInfoReset()) Game.btn_GameReset();
        else _sprite.Get<Sprite>()!.Tint = new(1, 0, 0);
    }

    /// <summary>For the next visitor of an exhibition: a fresh game on the next numbered test account.</summary>
    public void btn_Test_ShowCase_NextId()
    {
        string id = csKey.GetString(csKey.PP_TEST_SERVER_ID);
        int number = csKey.GetInt(csKey.PP_TEST_SERVER_ID_NUM);
        Game.btn_GameReset();
        csKey.SetInt(csKey.PP_GAMEMODE, (int)csKey.GAMEMODE.Showcase);
        csKey.SetString(csKey.PP_TEST_SERVER_ID, id);
        csKey.SetInt(csKey.PP_TEST_SERVER_ID_NUM, number + 1);
    }

    /// <summary>The button is named like its scene.</summary>
    public void TEST_BTN_SCENE(SceneObject _go) => Scenes.Load(_go.Name);

    public void TEST_btn_WidgetDebugClear() => Log.Clear();

    [Agreed] public void btn_SelectLevel(SceneObject _go) => Click();
    [Agreed] public void btn_ChrSelection(SceneObject _go) { }
    [Agreed] public void btn_TestItem() { }
    [Agreed] public void btn_Test_AllReset() { }
    [Agreed] public void NextStage(DIR _dir) { }
}
