using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>A hint in the stage that goes once the player needs it no more.</summary>
public sealed partial class Tuto_Obj_Active : Component
{
    const int CompanionScene = 8;

    public TUTOLIST Tuto = TUTOLIST.None;
    /// <summary>Looks all the time, not only when it is shown.</summary>
    public bool Runtime;

    public override void Shown()
    {
        if (Tuto == TUTOLIST.None) Enabled = false;
        else Check();
    }

    public override void FixedStep()
    {
        if (Runtime) Check();
    }

    void Check()
    {
        if (IsDone()) Object.On = false;
    }

    bool IsDone()
    {
        var manager = Manager.Instance;
        int highest = manager.GetMaxStageNum(0);
        return Tuto switch
        {
            TUTOLIST.GetItemBox_Hammer => ZItem.GetHammerCount() > 0,
            TUTOLIST.GetItemBox_Gun => ZItem.GetGunCount() > 0,
            TUTOLIST.GetD => Menu.GetPlayStageSceneNum(highest, 0) >= CompanionScene,
            TUTOLIST.Climb => highest <= 1 && manager.sc_Player && !manager.sc_Player.isClimb() && manager.sc_Player.MainState != UNITACTION.moveLerp,
            _ => false
        };
    }
}
