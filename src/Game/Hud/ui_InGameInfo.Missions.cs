using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// <summary>What the stage asks for beyond its end, and what the companion says about it.</summary>
public sealed partial class ui_InGameInfo
{
    const int TextTimeLeft = 305, TextTime = 143, TextEnemies = 144, TextHunt = 145, TextWave = 146;
    const int HurryTime = 20;
    const float TalkSeconds = 3, TalkBelow = 0.1f;

    public SceneObject go_StageMissionName = null!;
    /// <summary>The time left, then the mission's name.</summary>
    public Label[] Label_StageMissionName = [];
    public SceneObject go_ChallengeName = null!;
    /// <summary>Title, time, enemies left.</summary>
    public Label[] Label_ChallengeAmount = [];
    public SceneObject go_Img_Npc02 = null!;

    /// <summary>Its place is shown in every stage, and mostly empty.</summary>
    internal bool TellsOfMission => go_StageMissionName.On && (Label_StageMissionName[0].Text != "" || Label_StageMissionName[1].Text != "");

    public void StageMission_Active(bool _state) => go_StageMissionName.On = _state;

    /// <summary>Writes so many lines, the time only where it runs. In the last seconds the time appears anew with each of them.</summary>
    public void ui_StageMission_Update(int _count)
    {
        var manager = Manager.Instance;
        if (manager.StageMission_Time < HurryTime) Label_StageMissionName[0].Object.Replay();
        Label_StageMissionName[0].Text = _count > 0 && manager.StageMission_Time > 0 ? $"{SystemText(TextTimeLeft)}{Languages.Colon}{manager.StageMission_Time}" : "";
        Label_StageMissionName[1].Text = _count > 1 ? Info.GetStageMissionName(manager.StageMission_Type, manager.StageMission_TargetCount) : "";
        go_StageMissionName.Get<KeepClear>()!.Enabled = TellsOfMission;
    }

    public void QuestChallenge_Active(bool _state) => go_ChallengeName.On = _state;

    /// <summary>Type 0 hunts a named zombie, any other a wave.</summary>
    public void QuestChallenge_Init(int _type)
    {
        bool hunt = _type == 0;
        Label_ChallengeAmount[0].Text = SystemText(hunt ? TextHunt : TextWave);
        Label_ChallengeAmount[2].Object.On = !hunt;
        if (hunt) ui_QuestChallenge_Update(25);
        else ui_QuestChallenge_Update(60, 100);
    }

    public void ui_QuestChallenge_Update(float _time) => Label_ChallengeAmount[1].Text = $"{SystemText(TextTime)}{Languages.Colon}{Num.Text(_time, "F0")}";

    public void ui_QuestChallenge_Update(float _time, int _enemyCount)
    {
        ui_QuestChallenge_Update(_time);
        Label_ChallengeAmount[2].Text = $"{SystemText(TextEnemies)}{Languages.Colon}{_enemyCount}";
    }

    /// <summary>Dee looks on, from the butcher's shop to the Four Hundred Steps.</summary>
    public void ui_Img_NpcUpdate() => go_Img_Npc02.On = Manager.Instance.GetCurrentStageNum() is >= 16 and <= 24 or >= 34;

    [Agreed] public void ui_Img_NpcActive(bool _state) => go_Img_Npc02.On = _state;

    [Agreed] public void ui_Img_NpcTalk(EnumList.SPEECHBUBBLETYPE _type, EnumList.TALK _talk, float _delayTime) => Run(IE_ui_Img_NpcTalk(_type, _talk, _delayTime));

    /// <summary>A line of talk, in the stages where she looks on: over her, or beside her face when she isn't there.</summary>
    public void DeeSays(int line)
    {
        const float Above = 0.3f, Seconds = 2.4f;
        if (!go_Img_Npc02.Active || !Manager.Instance.isGamePlay()) return;
        if (Manager.Instance.sc_D is { } dee && dee.Object.Active) dee.ShowSpeech(line, Above, Seconds);
        else Manager.Instance.Icons?.ShowSpeech_Ui(line, go_Img_Npc02.Get<Sprite>()!);
    }

    IEnumerator<Wait> IE_ui_Img_NpcTalk(EnumList.SPEECHBUBBLETYPE type, EnumList.TALK talk, float delay)
    {
        yield return Wait.Seconds(delay);
        var manager = Manager.Instance;
        if (!manager.isGamePlay()) yield break;
        var portrait = go_Img_Npc02.Position;
        manager.Icons?.ShowIconSpeechBubble_Ui(type, talk, EnumList.DIR.Down, new Vector3(portrait.X, portrait.Y - TalkBelow, 0), TalkSeconds);
    }
}
