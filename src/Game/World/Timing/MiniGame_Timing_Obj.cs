using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A spot of the timing game. Its ring shows while the gunner is near and the spot's group is live; one try uses it up.</summary>
public sealed partial class MiniGame_Timing_Obj : Component
{
    [NotAuthored] public float Icon_ShowDist = 4;
    public SceneObject tm_Ui_IconPos = null!;
    /// <summary>Its group.</summary>
    public int ShowNum;
    [NotAuthored] public int IconNum = -1;
    [NotAuthored] public MiniGame_Timing_Ui? sc_MiniGame_Timing_Ui;
    public MiniGame_Timing.REWARD Reward;
    [NotAuthored] public bool bState;

    public SceneObject Tm => Object;

    public void Use() => bState = true;

    public override void Shown() => IconNum = -1;

    public override void Hidden() => HideRing();

    public override void Step()
    {
        if (bState)
        {
            Object.On = false;
            return;
        }
        var manager = Manager.Instance;
        if (!manager.isGamePlay() || !manager.GetMiniGameActive(MINIGAME_TYPE.Timing) || !manager.sc_MiniGame_Timing) return;
        if (ShowNum != manager.sc_MiniGame_Timing.GetMiniGame_TimingNum() || manager.Gunner.GetDist(Tm.Position.X) >= Icon_ShowDist)
        {
            HideRing();
            return;
        }
        NearIcon.Show(IconList.TYPE.TimingUi, tm_Ui_IconPos.Position, ref IconNum);
        if (sc_MiniGame_Timing_Ui || IconNum < 0) return;
        sc_MiniGame_Timing_Ui = manager.Icons!.GetIcon_SceneObject(IconList.TYPE.TimingUi, IconNum).GetBelow<MiniGame_Timing_Ui>();
        if (sc_MiniGame_Timing_Ui) sc_MiniGame_Timing_Ui.Init(this);
    }

    void HideRing()
    {
        NearIcon.Hide(IconList.TYPE.TimingUi, ref IconNum);
        sc_MiniGame_Timing_Ui = null;
    }
}
