using Nightward.Engine;

namespace Nightward.Game;

/// The groups of the named challenge.
public sealed partial class Ingame_ChallengeNamed : Component
{
    public SceneObject? tm_EnemyRoot;
    public SceneObject[] go_EnemyArray = [];
    public Info_ShowInfo? show_Start;

    public void Show() { }
}
