using Nightward.Engine;

namespace Nightward.Game;

/// <summary>The named challenge: the round's few strong enemies must fall in time.</summary>
public sealed partial class Ingame_ChallengeNamed : ChallengeRound
{
    public SceneObject? tm_EnemyRoot;
    /// <summary>One group of enemies a round.</summary>
    public SceneObject[] go_EnemyArray = [];
    public Info_ShowInfo? show_Start;

    public override void Started() => Show();

    public override void Step()
    {
        Mission_Init();
        ZombieCheck();
    }

    public void Show()
    {
        int round = Math.Min(Data_Manager.Instance.ChallengeRound, go_EnemyArray.Length);
        Info.SceneObjectArray_Active(round, go_EnemyArray);
        if (round == go_EnemyArray.Length) return;
        var group = go_EnemyArray[round];
        for (int i = 0; i < group.ChildCount; i++)
        {
            if (group.Child(i).Get<UnitZombie>() is not { } zombie) continue;
            zombie.Object.On = true;
            if (show_Start != null) zombie.OnShowPlay(show_Start, 0);
        }
    }

    public void Mission_Init() => Begin(0, Quest_Challenge.Time_Challenge_0);

    public void ZombieCheck() => CheckWin(true);
}
