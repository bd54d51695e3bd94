using Nightward.Engine;

namespace Nightward.Game;

/// Hides when an obstacle is opened.
public sealed partial class Obj_Active_LifeObj : Component
{
    public enum TYPE { None, Hp_Zero_Hide }

    public TYPE Type;
    public LifeObj sc_LifeObj = null!;
}
