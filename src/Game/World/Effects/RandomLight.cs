using Nightward.Engine;

namespace Nightward.Game;

/// <summary>Lights to choose from by chance, for authors.</summary>
[Agreed]
public sealed class RandomLight : Component
{
    public SceneObject[] go_PfList = [];

    public void Child_Del() => Object.DestroyChildren();

    /// <summary>-1 without one.</summary>
    public int GetRandomLightNum()
    {
        if (go_PfList.Length == 0) return -1;
        int number = Rng.Int(0, go_PfList.Length);
        return go_PfList[number] ? number : -1;
    }
}
