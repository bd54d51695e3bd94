using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Plays a list of events, once, when the gunner or the first human of the stage walks in.</summary>
public sealed partial class Trigger_IngameEventKey : TriggerBase
{
    public UNITTYPE Type;
    public IngameEventList? info_Evenet;
    public bool bActive = true;

    public override void Started()
    {
        bActive = true;
        Area_Init();
    }

    public override void FixedStep()
    {
        if (!bActive || !IsEntered(Manager.Instance)) return;
        bActive = false;
        Manager.Instance.OnIngameEvent(Object, info_Evenet, 0);
    }

    bool IsEntered(Manager manager) => Type switch
    {
        UNITTYPE.Player => manager.sc_Player && GetAreaEnter(manager.GetPlayerPos_Vector2()),
        UNITTYPE.Npc => manager.sc_NpcList.Find(static human => !human.SkillNpc) is { } first && GetAreaEnter(first.Tm.Position.X, first.Tm.Position.Y),
        _ => false
    };
}
