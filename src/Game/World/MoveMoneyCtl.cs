using System.Numerics;
using Nightward.Engine;

namespace Nightward.Game;

/// Reward icons that fly together.
public sealed partial class MoveMoneyCtl : Component
{
    public List<MoveMoney> sc_ui_MoveMoneyList = [];

    public void Show(Vector3 _startPos, SceneObject _tmEnd, Delegate_Void _deathEvent) { }
    public void Hide() { }
}
