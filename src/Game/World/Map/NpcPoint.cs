using Nightward.Engine;

namespace Nightward.Game;

/// Puts one special unit into the stage when the gunner comes near.
public sealed class NpcPoint : Component
{
    public int NpcNum;
    public SceneObject? tm_SpawnPoint;
    public bool Spawn;
    public bool bShowStar = true;
    public int StarNum;

    /// Takes over the star that the mark carries.
    public void Star_Check()
    {
        var star = Get<Star>();
        bShowStar = star;
        if (star) StarNum = star.StarNum;
    }

    public void NpcSpawn() => throw new NotImplementedException();
}
