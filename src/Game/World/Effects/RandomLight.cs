using Nightward.Engine;

namespace Nightward.Game;

/// Lights to choose from by chance, for authors.
public sealed class RandomLight : Component
{
    public SceneObject[] go_PfList = [];

    public void Child_Del() => Object.DestroyChildren();

    /// -1 without one.
    public int GetRandomLightNum()
    {
        if (go_PfList.Length == 0) return -1;
        int number = Rng.Int(0, go_PfList.Length);
        return go_PfList[number] ? number : -1;
    }
}
