using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// The name that appears over a boss.
public sealed partial class BossName : Component
{
    public enum BOSSNAME { K, A, B, MB }

    public List<SceneObject> tm_MeshUi_BossText = [], tm_MeshUi_Point = [], go_NameArray = [];

    public void Init(SceneObject target, int name, Vector3 offset) { }
    public void SetActive(bool state) => Object.On = state;
    public void ShowMeshUi_Name(int name) { }
    public void ShowText(int piece) { }
}
