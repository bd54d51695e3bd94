using Nightward.Engine;

namespace Nightward.Game;

/// The marker of a stage on the menu's map.
public sealed partial class Menu_MeshStageNum : Component
{
    public enum TYPE { Stage, Cutscene, Random, Challenge, Main = 10, Sub }
    public enum STATE { Select, None, Lock, Cutscene }
}
