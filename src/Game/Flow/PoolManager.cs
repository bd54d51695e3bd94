using Nightward.Engine;

namespace Nightward.Game;

/// Copies of effects, zombies and things, lent by name.
public sealed partial class PoolManager : Component
{
    static PoolManager? instance_;

    /// The star that hangs over a zombie.
    public SceneObject? go_SpawnStar;
    public SceneObject? tm_Unit;
    [NotAuthored] public PoolManager_Sub? sc_PoolManager_Sub;

    public static PoolManager Instance => Services.Get(ref instance_, "1_ObjectPool");

    /// A copy at the place, none when there is no pool of the name.
    public SceneObject? Show_ObjectPool_Go(string name, float x, float y, float z) => null;
    public void Show_ObjectPool(string name, float x, float y, float z) => Show_ObjectPool_Go(name, x, y, z);
    public void Show_ObjectPool_Link(string name, SceneObject tm) { }
    public void HideAll() { }
    public void SetManagerSub(PoolManager_Sub sub) => sc_PoolManager_Sub = sub;
}
