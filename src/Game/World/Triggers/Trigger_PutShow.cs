using Nightward.Engine;
using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Starts a show and writes keys when somebody walks in.</summary>
public sealed partial class Trigger_PutShow : TriggerBase
{
    public bool Oneshot = true;
    public UNITTYPE UnitType;
    /// <summary>`Target`: who walks in plays the show; `My`: the trigger's own player does, aimed at him; `Player`: nobody.</summary>
    public TARGETTPYE ShowPlay = TARGETTPYE.Target;
    public ShowPlay? sc_ShowPlay;
    public Info_ShowInfo? Show;
    public bool bState = true, Floor_Check = true;
    /// <summary>It waits until the gunner lacks so many percent of the health that he can have.</summary>
    public int Lacking;
    /// <summary>Humans who have been in.</summary>
    [NotAuthored] public List<SceneObject> EnterTargetList = [];

    public override void Shown()
    {
        bState = true;
        Area_Init();
        EnterTargetList.Clear();
        FloorNum = Info.GetFloorNum(Tm.Position.Y);
    }

    public override void Step()
    {
        var manager = Manager.Instance;
        if (!manager.isGamePlay() || Oneshot && !bState) return;
        switch (UnitType)
        {
            case UNITTYPE.Player:
                // who has fallen may rise again, and needs what lies there then
                if (manager.Gunner.MainState != UNITACTION.death && IsIn(manager.Gunner, !Floor_Check) && IsLacking(manager.Gunner)) Enter(manager.Gunner);
                break;
            case UNITTYPE.Npc:
                for (int i = 0; i < manager.GetNpcCount(NPCTYPE.Human); i++)
                {
                    var human = manager.GetNpc(NPCTYPE.Human, i);
                    // the companion who is called would use up what waits for a human of the stage
                    if (human.SkillNpc || !IsIn(human, !Floor_Check) || EnterTargetList.Contains(human.Tm)) continue;
                    Enter(human);
                    EnterTargetList.Add(human.Tm);
                }
                break;
            case UNITTYPE.Zombie:
                for (int i = 0; i < manager.GetZombieCount(); i++)
                    if (IsIn(manager.GetZombie(i), !Floor_Check)) Enter(manager.GetZombie(i));
                break;
        }
    }

    /// <summary>He could have it if he were hurt more.</summary>
    internal bool WaitsFor(UnitPlayer gunner) => bState && !IsLacking(gunner);

    bool IsLacking(UnitPlayer gunner) => Lacking == 0 || 100L * (gunner.MostHp - gunner.h_CurrentHp) >= (long)Lacking * gunner.MostHp;

    void Enter(UnitBase unit)
    {
        if (Show != null)
        {
            if (ShowPlay == TARGETTPYE.Target) unit.OnShowPlay(Show, 0);
            else if (ShowPlay == TARGETTPYE.My && sc_ShowPlay) sc_ShowPlay.OnShowPlay(Show, unit.Tm);
        }
        SetKeys();
        bState = false;
    }
}
