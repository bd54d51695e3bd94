using static Nightward.Game.EnumList;

namespace Nightward.Game;

/// <summary>Writes its keys once when somebody walks in, or is a switch that every blow of the hammer turns over.</summary>
public sealed partial class Trigger_EventKey : TriggerBase
{
    public UNITTYPE UnitType;
    public TRIGGERITEMKEY Type;
    public bool bState = true;

    public override void Shown()
    {
        Area_Init();
        FloorNum = Info.GetFloorNum(Tm.Position.Y);
        if (Type != TRIGGERITEMKEY.Switch) return;
        for (int i = 0; i < EventKeyNum.Length; i++) EventKeyValue[i] = EventKeyNum[i].Get_Bool();
    }

    public override void Step()
    {
        if (!bState || Type != TRIGGERITEMKEY.KeyNum) return;
        var manager = Manager.Instance;
        if (UnitType == UNITTYPE.Player)
        {
            if (manager.sc_Player && IsIn(manager.sc_Player)) Enter();
        }
        else if (UnitType == UNITTYPE.Npc)
            for (int i = 0; i < manager.GetNpcCount(NPCTYPE.Human); i++)
                if (manager.GetNpc(NPCTYPE.Human, i) is { SkillNpc: false } human && IsIn(human)) Enter();
    }

    void Enter()
    {
        bState = false;
        SetKeys();
        Object.On = false;
    }

    /// <summary>A blow on the switch.</summary>
    public void OnTouch()
    {
        if (!bState) return;
        for (int i = 0; i < EventKeyNum.Length; i++)
        {
            EventKeyNum[i].Set(!EventKeyNum[i].Get_Bool());
            EventKeyValue[i] = EventKeyNum[i].Get_Bool();
        }
    }

    /// <summary>One that no longer does anything isn't in the hammer's way either.</summary>
    public void Active(bool state)
    {
        if (Type != TRIGGERITEMKEY.Switch) return;
        bState = state;
        if (Coll_TriggerArea) Coll_TriggerArea.Enabled = state;
    }
}
