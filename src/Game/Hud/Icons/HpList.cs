using Nightward.Engine;

namespace Nightward.Game;

/// The health bars of zombies and humans, borrowed by index.
public sealed partial class HpList : Component
{
    static HpList? instance_;

    /// The bar of zombies, then that of humans.
    public SceneObject[] go_SpawnHpbar = [];
    [NotAuthored] public List<ui_HpBar> ui_HpBarList = [], ui_NpcHpBarList = [];

    public static HpList Instance => Services.Get(ref instance_, "1_HpBarList");

    /// The number of the borrowed bar, -1 when none is free.
    public int HpInit(SceneObject tm, float sizeY) => -1;
    public ui_HpBar GetHpBar(int num) => ui_HpBarList[num];
    public int NpcHpInit(SceneObject tm, float sizeY) => -1;
    public ui_HpBar GetNpcHpBar(int num) => ui_NpcHpBarList[num];
}
