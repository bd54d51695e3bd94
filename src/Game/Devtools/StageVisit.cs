using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Takes a new player from the menu straight into any stage, for whoever builds or tests it.</summary>
public static class StageVisit
{
    /// <summary>Stages that the map doesn't have, such as the workshop, are as hard as this one.</summary>
    const int Ordinary = 3;

    /// <summary>With what a typical player has when he gets there.</summary>
    public static void Enter(string scene, bool inHell = false)
    {
        int number = Stages.NumberOf(scene) is { } n && Mark(n) >= 0 ? n : Ordinary;
        if (inHell) ReachInHell(number);
        else Reach(number);
        if (scene.StartsWith("Challenge_", StringComparison.Ordinal)) Challenge(scene.EndsWith("_Named", StringComparison.Ordinal) ? 0 : 1);
        Scenes.Load(scene);
    }

    static List<Menu_MeshStageNum.TYPE> Marks => Manager.Instance.Info_StageType.Type;

    static int StageCount => Marks.Count(type => type == Menu_MeshStageNum.TYPE.Stage);

    /// <summary>The menu as a typical player finds it before this stage, and in the morning after the ending behind the last one.
    /// False when the map has none of this number.</summary>
    public static bool EnterMenu(int number)
    {
        if (number < 0 || number > StageCount) return false;
        Reach(number);
        // the later stages open only to who has been to hell
        WinHell((int)Menu_HellModeComplete_Check.Missing(number, 0));
        Scenes.Load("1_Menu");
        return true;
    }

    static void Reach(int number)
    {
        Data_Manager.Instance.PastPlace = null;
        Manager.Instance.SetGroupNum(0);
        csKey.SetInt(csKey.PP_STAGEMODE, csKey.STAGEMODE_NORMAL);
        int place = number < StageCount ? Mark(number) : Marks.Count;
        Manager.Instance.SetStageMaxNum(0, place);
        Manager.Instance.SetCurrentStageNum(place);
        csKey.SetInt(csKey.PP_SCENENUM, Math.Min(number, StageCount - 1));
        // he has met the calendar, which would else come up at every return to the menu
        if (number > Ordinary) Data_Manager.Instance.SecretData.AttendanceNum = Math.Max(Data_Manager.Instance.SecretData.AttendanceNum, 1);
        // a new player is lent what he needs
        if (number > 0) TypicalPlayer.At(number).Equip();
        // his skills have to be paid for
        Win(0, Math.Min(number, StageCount));
        CountSkills();
    }

    /// <summary>He goes there when the story lies behind him.</summary>
    static void ReachInHell(int number)
    {
        Reach(StageCount + number);
        WinHell(number);
        Manager.Instance.SetGroupNum(1);
        csKey.SetInt(csKey.PP_STAGEMODE, csKey.STAGEMODE_HELL);
        Manager.Instance.SetCurrentStageNum(Mark(number));
        csKey.SetInt(csKey.PP_SCENENUM, number);
    }

    static void WinHell(int stages)
    {
        Manager.Instance.SetStageMaxNum(1, Mark(stages));
        Win(1, stages);
        CountSkills();
    }

    /// <summary>As the menu does before each stage.</summary>
    static void CountSkills()
    {
        Skill_Manager.Instance.EquipSkill_Update();
        if (Skill_Manager.Instance.sc_Skill_View is { } tree && tree) tree.ui_Skill_Bouns_Update();
    }

    /// <summary>All stars of the first stages, of the story or of hell.</summary>
    static void Win(int group, int stages)
    {
        for (int stage = 0; stage < stages; stage++) Data_Manager.Instance.Local_Save_StageStar(group, Mark(stage), Info.GetStar_Int([true, true, true, true]));
    }

    /// <summary>The first round.</summary>
    static void Challenge(int type)
    {
        csKey.SetInt(csKey.PP_STAGEMODE, csKey.STAGEMODE_CHALLENGE);
        Manager.Instance.QuestChallenge = true;
        (Data_Manager.Instance.ChallengeRound, Data_Manager.Instance.ChallengeType) = (0, type);
        Data_Manager.Instance.ChallengeValue[type] = 0;
        Data_Manager.Instance.Save_Challenge();
    }

    /// <summary>Its place on the map, or -1.</summary>
    internal static int Mark(int number) => Marks
        .FindIndex(type => type == Menu_MeshStageNum.TYPE.Stage && number-- == 0);

    /// <summary>Puts the gunner somewhere in the running stage.</summary>
    public static void Stand(float x, float y)
    {
        var game = Manager.Instance;
        var place = new Vector3(x, y, 0);
        game.Gunner.SetUnitPos(place);
        game.Gunner.Object.Position = place;
        game.StageCamera.Init(place);
    }
}
