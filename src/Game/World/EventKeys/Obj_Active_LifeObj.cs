using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Goes with an obstacle that was broken.</summary>
public sealed partial class Obj_Active_LifeObj : Component
{
    public enum TYPE { None, Hp_Zero_Hide }

    public TYPE Type;
    public LifeObj? sc_LifeObj;

    public override void FixedStep()
    {
        if (sc_LifeObj && Type == TYPE.Hp_Zero_Hide && sc_LifeObj.CurrentHp <= 0) Object.On = false;
    }
}
